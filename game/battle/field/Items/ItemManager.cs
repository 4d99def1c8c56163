/*
 * Creates the pieces, treasures and buff items of a floor from the pool and ties them to shared
 * references for when to take off and where to fly. Initialize must run first, as it binds those
 * references to the hero and the enemies. Each fixed step stores the hero's position before the
 * items move. Sums over the live list tell what has not been collected yet.
 */
namespace Tessaron.Battle.Item;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Define;

/// <summary>
/// What fallen enemies and forgotten chests leave to the hero. It lies on the ground while enemies live and comes flying once
/// the floor is clear.
/// </summary>
public class ItemManager : BaseItemManager
{
    /// <summary>The most pieces into which one amount falls.</summary>
    const int GoldAndExpMaxObjectCount = 4;

    const float GoldOfPiece = 20, ExperienceOfPiece = 1;

    /// <summary>Made before the battle begins, of each kind.</summary>
    const int ReadyPieces = 24;

    public GatheringItemObject goldItemObject, expItemObject;
    public TreasureItemObject treasureItemObject;
    public BuffItem buffItem;

    readonly PickupSound pickupSound = new();
    /// <summary>
    /// Reads the stored targetPosition, so the items of one step aim at the same point and the
    /// hero's centre is looked up once.
    /// </summary>
    readonly Reference<Vector2> target;
    Vector2 targetPosition;

    public ItemManager() => target = new(() => targetPosition);

    /// <summary>Whether pieces may take off.</summary>
    public Reference<bool> GatheringFlag { get; } = new();

    public Reference<Vector2> TargetPosition { get; } = new();

    public void Initialize(PlayerObject playerObject, EnemyManager enemyManager)
    {
        TargetPosition.SetReference(() => playerObject.Center);
        // Evaluated when read, so items dropped earlier also take off once no enemy exists.
        GatheringFlag.SetReference(() => !enemyManager.IsExist());
        playerObject.OnLandingHighSpeedDrop += () => OnBlowAway(playerObject.Position);
        // Uses the same KeyOf as ItemInstantiate, so the pieces made here are the ones handed out
        // later.
        foreach (var template in new[] { goldItemObject, expItemObject })
            objectPool.GenerateRequest(KeyOf(template), template, ReadyPieces, parent: null);
        BattleUtility.I.objectPoolList.Add(objectPool);
    }

    public override void ObjectFixedUpdate()
    {
        // Must come before the base call, or items would fly towards the position of the step
        // before.
        targetPosition = TargetPosition;
        base.ObjectFixedUpdate();
    }

    public T GenerateGatheringItemObject<T>(T template) where T : GatheringItemObjectBase
    {
        // Items are bound anew each time they are handed out; buff items and treasures get the
        // same flag and target, but only pieces get the shared sound.
        var item = ItemInstantiate(template);
        (item.GatheringFlag, item.TargetPosition) = (GatheringFlag, target);
        if (item is GatheringItemObject piece)
            piece.PickupSound = pickupSound;
        return item;
    }

    /// <summary>Pieces that are worth so much together.</summary>
    public List<GatheringItemObject> GenerateMoneyObject(float gold) =>
        Divide(goldItemObject, GatheringItemObject.ValueType.Gold, gold, GoldOfPiece);

    /// <summary>
    /// The pieces come without a place; the caller has to set one, for instance through Firing.
    /// </summary>
    public List<GatheringItemObject> GenerateExperiencePointObject(float experiencePoint) =>
        Divide(expItemObject, GatheringItemObject.ValueType.ExperiencePoint, experiencePoint, ExperienceOfPiece);

    public TreasureItemObject GenerateTreasureItemObject(TreasureData treasureData, Vector2 position)
    {
        var item = GenerateGatheringItemObject(treasureItemObject);
        item.Position = position;
        item.SetTreasureData(treasureData);
        return item;
    }

    public BuffItem GenerateBuffItem(ItemKind itemKind)
    {
        var item = GenerateGatheringItemObject(buffItem);
        item.SetStatus(itemKind);
        return item;
    }

    /// <summary>
    /// Pieces already paid out but still fading are in the list with a value of 0, so they add
    /// nothing.
    /// </summary>
    public float GetGold() => Sum(GatheringItemObject.ValueType.Gold);

    public float GetExperiencePoint() => Sum(GatheringItemObject.ValueType.ExperiencePoint);

    public List<TreasureData> GetTreasureDataList() => [.. itemObjectList.OfType<TreasureItemObject>().Select(item => item.TreasureData)];

    /// <summary>The hero came down hard here.</summary>
    public void OnBlowAway(Vector2 playerPosition)
    {
        // Only velocities change here, so the list can be walked directly.
        foreach (var item in itemObjectList)
            (item as GatheringItemObject)?.OnBlowAway(playerPosition);
    }

    protected override void OnDestroyed()
    {
        // Lets go of the delegates that hold the enemy manager and the hero.
        GatheringFlag.ClearReference();
        TargetPosition.ClearReference();
    }

    float Sum(GatheringItemObject.ValueType type) => itemObjectList.OfType<GatheringItemObject>().Where(item => item.Type == type).Sum(item => item.Value);

    /// <summary>Small amounts fall into pieces of a fixed worth, larger ones into as many as there may be.</summary>
    List<GatheringItemObject> Divide(GatheringItemObject template, GatheringItemObject.ValueType type, float amount, float worth)
    {
        var pieces = new List<GatheringItemObject>(GoldAndExpMaxObjectCount);
        // Gold of 50 gives 20, 20 and 10; gold of 200 exceeds 4 × 20 and gives four pieces of 50.
        float part = amount <= worth * GoldAndExpMaxObjectCount ? worth : amount / GoldAndExpMaxObjectCount;
        // Zero or less gives an empty list. The count limit also stops a fifth piece when rounding
        // leaves a tiny rest.
        for (float left = amount; left > 0 && pieces.Count < GoldAndExpMaxObjectCount; left -= part)
        {
            var piece = GenerateGatheringItemObject(template);
            // The last piece takes only what is left, so small amounts are not rounded up to a
            // full piece.
            piece.SetValue(Math.Min(part, left), type);
            pieces.Add(piece);
        }
        return pieces;
    }
}

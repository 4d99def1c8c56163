/*
 * Counts down while the battle runs and, at the end of each wait, throws a recovery item from one
 * of the registered positions. Initialize must come before the updates, as it sets the first wait
 * and the generator; without positions nothing is thrown. AppearanceBuffItem is also open to
 * callers who want another kind, side or force.
 */
namespace Tessaron.Pvp.Gimmick;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Pvp.Item;

/// <summary>Throws a bun into the match from time to time.</summary>
public class PvpBuffItemAppearanceManager : GimmickObject
{
    const float Downwards = -90;

    static readonly (float Min, float Max) itemAppearanceTime = (20, 40), firingForce = (0.5f, 1.5f), firingAngle = (30, 60);

    readonly List<Vector2> appearancePositionList = [];
    BattleRandom random = new();
    float itemAppearanceTimer;
    Reference<bool> isPlayBattle = new(static () => true);
    Func<PvpBuffItemObject>? generateItemObject;

    public override GimmickType GimmickType => GimmickType.ItemAppearance;

    public void Initialize(Func<PvpBuffItemObject> generateItemObject, Reference<bool> isPlayBattle, BattleRandom random)
    {
        (this.generateItemObject, this.isPlayBattle, this.random) = (generateItemObject, isPlayBattle, random);
        itemAppearanceTimer = random.Range(itemAppearanceTime.Min, itemAppearanceTime.Max);
    }

    public void AddPosition(Vector2 position) => appearancePositionList.Add(position);

    public void ClearPosition() => appearancePositionList.Clear();

    public override void ObjectFixedUpdate()
    {
        // The timer is counted down last in the condition, so it stands still outside the battle
        // and while there are no positions.
        if (!isPlayBattle || appearancePositionList.Count == 0 || (itemAppearanceTimer -= BattleUtility.I.Time.DeltaTime) > 0)
            return;
        // Wait, angle, side and force are drawn in this order from the given generator; another
        // order would give other throws for the same seed.
        itemAppearanceTimer = random.Range(itemAppearanceTime.Min, itemAppearanceTime.Max);
        float angle = random.Range(firingAngle.Min, firingAngle.Max);
        // An angle of 45 becomes -45 or -135 degrees, slanting down to one side or the other.
        var direction = BattleUtility.GetVector(angle * random.Select<int>([1, -1]) + Downwards);
        AppearanceBuffItem(ItemKind.PvpOverSlightRecovery, MemberType.None, direction * random.Range(firingForce.Min, firingForce.Max));
    }

    /// <param name="firing">Units a second.</param>
    public void AppearanceBuffItem(ItemKind itemKind, MemberType memberType, Vector2 firing)
    {
        // Positions are checked first, so that no item is generated without a place to put it.
        if (appearancePositionList.Count == 0 || generateItemObject?.Invoke() is not { } item)
            return;
        item.SetItemData(itemKind, memberType, firing);
        item.Position = random.Select(appearancePositionList);
        item.Object.Place.Jump();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        generateItemObject = null;
    }
}

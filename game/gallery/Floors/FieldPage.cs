/*
 * Sets a hero among traps, chests and a gate, and lets gold and stars fall around him in a
 * repeating cycle. OnStarted connects hero and items and calls LoadFloor, which leads to Begin
 * once the map stands; Begin places everything relative to the hero. From then on OnStep moves
 * heroes, gimmicks and items and advances timer. This one timer rules the cycle: it decides when
 * items may be gathered, when the gate may open and when Rain starts over.
 */
namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Item;
using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// A hero among everything that stands on floors: the arrow keys steer him. Gold and stars rain down again and again, lie for a
/// while and fly to him.
/// </summary>
public sealed class FieldPage : HeroPage
{
    /// <summary>
    /// RestTime must stay below RainInterval, or nothing would ever be gathered: the pieces lie for
    /// 1.5 seconds and have the other 2.5 to fly to the hero.
    /// </summary>
    const float RainInterval = 4, RestTime = 1.5f, WayFromStart = 5;

    public BaseGimmickManager Gimmicks;
    public ItemManager Items;
    public StageGate Gate;
    public TreasureChest Chest;

    /// <summary>From the left to the right, so far from the hero's first place.</summary>
    static readonly (GimmickType Type, float Way, float Height, float[] Values)[] things =
    [
        (GimmickType.RollingIronBall, -4.6f, 1.8f, [90, 15, 10]), (GimmickType.Stone, -3, 0, [30]), (GimmickType.Needle, -2.2f, 0, [10]),
        (GimmickType.RollingRod, 2, 3, [90, 15]), (GimmickType.JumpPad, 4, 0, [30]),
    ];

    readonly BattleRandom random = new();
    float timer;

    protected override void OnStarted()
    {
        Initialize(new(), new());
        Items.Initialize(Hero, Foes);
        // A function is handed over, not a value, so the answer follows timer and turns false
        // again with each rain.
        Items.GatheringFlag.SetReference(() => timer > RestTime);
        LoadFloor();
    }

    protected override void OnStep()
    {
        if (!IsReady)
            return;
        Heroes.ObjectFixedUpdate();
        Gimmicks.ObjectFixedUpdate();
        Items.ObjectFixedUpdate();
        if ((timer += Time.Delta) > RainInterval)
            Rain();
    }

    protected override void Begin(Tessaron.CreateStage.StageData stage)
    {
        var start = stage.GimmickDataList.First(gimmick => gimmick.GimmickType == GimmickType.StartPosition);
        // The hero enters first because all places below are measured from his position. Five
        // units of room keep even the leftmost thing, at -4.6, to the right of the start.
        Enter(new(start.PosX + WayFromStart, start.PosY));
        var floor = new FloorData(World, stageId: 1, stageCount: 1, Floor, isBeforeBossStage: false, isBattleStartDirection: false);
        // Each thing needs at least one value; missing second and third ones become 0, so the
        // rod's [90, 15] is passed on as 90, 15, 0.
        Gimmicks.GenerateGimmick([.. things.Select(thing => new SetGimmickData
        {
            Type = (int)thing.Type, PosX = Hero.Position.X + thing.Way, PosY = Hero.Position.Y + thing.Height,
            CommonOne = thing.Values[0], CommonTwo = thing.Values.ElementAtOrDefault(1), CommonThree = thing.Values.ElementAtOrDefault(2),
        })], floor);
        // The chests stand one unit apart because the number of the rarity is part of the
        // distance: value 1 stands at 1.2, value 2 at 2.2.
        for (var rare = DropRare.Normal; rare <= DropRare.SuperRare; rare++)
            Place(rare, Hero.Position + new Vector2(0.2f + (int)rare, 0));
        Gate.Position = Hero.Position - new Vector2(1, 0);
        Gate.OpenFlag = new(() => timer > RestTime);
    }

    void Place(DropRare rare, Vector2 position)
    {
        var chest = Chest.Object.Copy(Gimmicks.Object).Get<TreasureChest>()!;
        // A copy takes over the state of its pattern, so it is switched on here in case the
        // pattern is inactive.
        chest.Object.IsActiveSelf = true;
        chest.SetStatus(position, new(rare, ItemType.Money, 0, 100, isTreasureBox: true, isGetting: false));
        Gimmicks.AddGimmickObject(chest);
    }

    void Rain()
    {
        // Set back before the new pieces exist, so that they lie for a while instead of flying to
        // the hero at once.
        timer = 0;
        Gate.CloseGate();
        // Three heaps fall, at -1.5, 0 and 1.5 from the hero's centre, each with its own gold and
        // stars.
        for (int foe = -1; foe <= 1; foe++)
            foreach (var piece in Items.GenerateMoneyObject(80).Concat(Items.GenerateExperiencePointObject(2)))
                piece.Firing(Hero.Center + new Vector2(foe * 1.5f, 0.3f), random);
    }

    protected override void OnFrame() => Gate.GateOpenCheck();
}

/*
 * Places a hero and three targets on level ground and lists the hero's shots, the enemy's shots
 * and the effects as buttons. OnStarted readies the battle hub and loads the floor; Begin then
 * places the units and fills the kinds, which Show reads by index for each cell. A tap and the
 * repeating routine both end in SetOff, which remembers the name so that the list can mark it.
 */
namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// Sets off at a tap whatever flies, bursts and glows in a battle, against some targets. "Shots/Meteor" begins with this one and
/// sets it off again and again.
/// </summary>
public sealed class ShotPage : FloorPage
{
    const float RepeatSeconds = 3;

    /// <summary>From the hero to the targets.</summary>
    static readonly float[] distances = [1.6f, 2.6f, 3.6f];

    public RecyclingList Kinds;
    public TargetDummy Hero;

    /// <summary>From which the targets are copied.</summary>
    public TargetDummy Target;

    readonly List<TargetDummy> targets = [];
    (string Name, Action SetOff)[] kinds = [];
    string chosen = "";

    protected override void OnStarted()
    {
        Hub.Initialize();
        // Units that search for an opponent through the hub get an answer from the targets of this
        // page.
        Hub.BattleUnit.SearchUnitLocalMethod = FindNearest;
        Hub.Sound.AddLoadingSe(BattleSounds.Needed);
        LoadFloor();
    }

    protected override void OnStep() => Hub.BattleUnit.ObjectFixedUpdate();

    protected override void Begin(CreateStage.StageData stage)
    {
        Place(Hero, FindLevelGround());
        foreach (float distance in distances)
        {
            // The order of the distances is kept: targets[1] stands 2.6 from the hero, targets[^1]
            // 3.6.
            targets.Add(Target.Copy(Object));
            Place(targets[^1], Hero.Position.X + distance);
        }
        Hub.MainCamera.Position = Hero.Position + new Vector2(distances[0], 1.6f);
        // The hero aims at the middle target, while the farthest one plays the enemy that fires
        // back at him.
        var range = new ShotRange(Hub, Hero, targets[1]);
        kinds = [.. range.Shots, .. new EnemyShotRange(Hub, targets[^1], Hero).Shots, .. range.Effects];
        // Only after the kinds are there, since the length and Show both depend on them.
        Kinds.Fill(kinds.Length, Show);
        // Where no name fits, Find gives a default tuple whose SetOff is null, and the pattern
        // turns that away.
        if (Array.Find(kinds, kind => kind.Name == GalleryMenu.FirstPage) is { SetOff: not null } wanted)
            StartRoutine(Repeat(wanted));
    }

    void Show(CanvasRect cell, int index)
    {
        cell.Object.Find("On")!.IsActiveSelf = kinds[index].Name == chosen;
        cell.Object.GetBelow<Label>()!.Text = kinds[index].Name;
        // Assigned, not added, so a cell that is filled again for another index sets off only the
        // new kind.
        cell.Get<Button>()!.Clicked = () => SetOff(kinds[index]);
    }

    void SetOff((string Name, Action SetOff) kind)
    {
        chosen = kind.Name;
        kind.SetOff();
        Kinds.Refresh();
    }

    IEnumerator<Wait> Repeat((string, Action) kind)
    {
        while (true)
        {
            SetOff(kind);
            yield return Wait.Seconds(RepeatSeconds);
        }
    }

    /// <summary>
    /// Null if no target is nearer than the range. The side asked for plays no part, as only
    /// targets are searched.
    /// </summary>
    ISoldierUnit? FindNearest(Vector2 position, float range, AttackerType targetType, ISoldierUnit? ignoreUnit) =>
        targets.Where(target => target != ignoreUnit && Vector2.Distance(target.Center, position) < range).MinBy(target => Vector2.Distance(target.Center, position));

    void Place(TargetDummy dummy, float x)
    {
        dummy.Position = Ground(x);
        dummy.Object.IsActiveSelf = true;
    }

    /// <summary>Where the hero can see all targets.</summary>
    float FindLevelGround()
    {
        const float step = 0.32f;
        var stage = Hub.Stage.NormalCollider2D.Bounds;
        // Begins anew wherever the height changes and stops once more than 4.6 is level, which is
        // after 15 steps, at 4.8. The hero then stands one step in, at 0.32, and the farthest
        // target at 3.92, still on the level. If no stretch is long enough, the last one tried is
        // taken.
        float start = stage.Min.X + 2, wanted = distances[^1] + 1;
        for (float x = start; x < stage.Max.X; x += step)
            if (Ground(x).Y != Ground(start).Y)
                start = x;
            else if (x - start > wanted)
                break;
        return start + step;
    }
}

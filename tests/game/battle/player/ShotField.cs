/*
 * Builds a walled room in which shots of the hero can be tested against dummies. The constructor
 * makes the ground first, as the hero dummy and the unit manager need it, then replaces the search
 * for targets and adds a component that steps the units. Tests call Add for dummies, Take for a
 * shot and Run to let time pass.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>
/// A battle in which shots fly at targets that stand still. The room within its walls reaches from 0.64, 0.64 to 9.6, 5.76; a
/// platform at the right lies 4.48 high.
/// </summary>
sealed class ShotField : IDisposable
{
    /// <summary>
    /// Top row first, in cells of 0.64: the platform is the seventh row from below, so its top is
    /// at 7 * 0.64 = 4.48.
    /// </summary>
    static readonly string[] room =
    [
        "################",
        "#              #",
        "#              #",
        "#         =====#",
        .. Enumerable.Repeat("#              #", 5),
        "################",
    ];

    readonly BattleField ground;

    public ShotField(params ReadOnlySpan<(string File, string Rows)> tables)
    {
        ground = new(room, tables);
        Hero = Add(new(2, 2), AttackerType.Player);
        // Finds the nearest enemy dummy closer than the range, leaving out the ignored one, or
        // null if there is none. It reads the list at the time of the search, so dummies added or
        // moved later count.
        Units.SearchUnitLocalMethod = (position, range, _, ignored) =>
            Targets.Where(target => target != ignored && Vector2.Distance(target.Center, position) < range).MinBy(target => Vector2.Distance(target.Center, position));
        new SceneObject("Steps").Add<Steps>();
    }

    public BattleUtility Hub => ground.Hub;
    public BattleUnitManager Units => Hub.BattleUnit;
    public TargetDummy Hero { get; }
    public List<TargetDummy> Targets { get; } = [];

    /// <summary>Half a unit wide.</summary>
    public TargetDummy Add(Vector2 position, AttackerType side = AttackerType.Enemy)
    {
        var made = new SceneObject(side.ToString()) { Position = position, Tag = side.ToString(), Layer = Layer.GetLayerID(side.ToString()) };
        // Kinematic, so that it doesn't fall and stays where a test puts it.
        made.Add<Body>().Kind = BodyKind.Kinematic;
        var box = made.Add<BoxCollider>();
        box.Size = new(0.5f);
        var dummy = made.Add<TargetDummy>();
        (dummy.Side, dummy.Body, dummy.Middle) = (side, box, default);
        // Only enemies can be searched for; dummies of other sides can still be touched.
        if (side == AttackerType.Enemy)
            Targets.Add(dummy);
        return dummy;
    }

    /// <summary>One that the hero has released against enemies.</summary>
    public T Take<T>(BattleUnitType type = BattleUnitType.None) where T : BaseBattleUnit => Units.GetBattleUnit<T>(Hero, AttackerType.Enemy, type)!;

    public void Run(int steps = 1) => ground.Run(steps);

    public void Dispose() => ground.Dispose();

    sealed class Steps : Component
    {
        protected internal override void OnStep() => BattleUtility.I.BattleUnit.ObjectFixedUpdate();
    }
}

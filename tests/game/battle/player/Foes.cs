/*
 * Supplies the targets for weapon tests: `Add` builds a foe through `Place`, gives it a box to be
 * hit and lists it, and `Search` picks from that list in place of the game's own search. Each foe
 * notes damage and time of a hit instead of suffering it, so tests can read them afterwards.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Enemies that stand still, live for ever and remember their hits.</summary>
sealed class Foes
{
    /// <summary>
    /// In the order of adding, on which tests rely when they compare hits by position.
    /// </summary>
    public List<Foe> All { get; } = [];

    public Foe Add(float x, float y)
    {
        var foe = Place<Foe>("Enemy", new(x, y));
        foe.boundingBoxFollower = foe.Object.Add<EnlargementBoundingBoxFollower>();
        // A box of 0.6 by 0.6 around the centre.
        foe.boundingBoxFollower.SetPoints([new(-0.3f, -0.3f), new(0.3f, -0.3f), new(0.3f, 0.3f), new(-0.3f, 0.3f)]);
        All.Add(foe);
        return foe;
    }

    /// <summary>The nearest one, however far it is.</summary>
    public ISoldierUnit? Search(Vector2 position, float distance, AttackerType targetType, ReadOnlySpan<ISoldierUnit?> ignoreList)
    {
        // Distance and target type are not looked at. Of two that are equally near the one added
        // first wins, and the result is null if there are none or all are ignored.
        Foe? nearest = null;
        foreach (var foe in All)
            if (!ignoreList.Contains(foe) && (nearest == null || Vector2.Distance(foe.Center, position) < Vector2.Distance(nearest.Center, position)))
                nearest = foe;
        return nearest;
    }

    /// <summary>Somebody with a body that only stands there.</summary>
    public static T Place<T>(string kind, Vector2 position) where T : BaseSoldierUnit, new()
    {
        // Stays inactive until unit, body and wall collider are joined, so that nothing wakes up
        // with one of them missing. `kind` serves as name, tag and layer, and so must be a layer
        // that exists.
        var place = new SceneObject(kind) { IsActiveSelf = false, Position = position, Tag = kind, Layer = Layer.GetLayerID(kind) };
        var unit = place.Add<T>();
        unit.rigidbody2d = place.Add<Body>();
        unit.rigidbody2d.Kind = BodyKind.Kinematic;
        unit.wallCollider = new SceneObject("Wall", place) { Layer = Layer.GetLayerID(Layer.NoneCollision) }.Add<BoxCollider>();
        place.IsActiveSelf = true;
        return unit;
    }

    public sealed class Foe : EnemyObject
    {
        public List<(float Damage, float Time)> Hits { get; } = [];

        public override bool IsAlive => true;

        /// <summary>
        /// The base is not called, so a hit costs no life and has no other effect.
        /// </summary>
        public override void ReceiveAttack(AttackRelay attackRelay) => Hits.Add((attackRelay.Damage, (float)Time.Now));
    }
}

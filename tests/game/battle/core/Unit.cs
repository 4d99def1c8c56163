/*
 * Gives tests a soldier body that runs at whatever horizontal speed they set. Make puts the object
 * together with its body and colliders and hands it back ready to step; from then on OnStep copies
 * Speed into velocityX and lets ObjectMovement carry it out.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Engine;

/// <summary>A body that runs as it is told.</summary>
sealed class Unit : BaseSoldierUnit
{
    static readonly Vector2 center = new(0, 0.4f);

    public float Speed;
    public MoveType Kind = MoveType.Normal;

    public override Vector2 Center { get => Position + center; set => Position = value - center; }
    public override MoveType UnitMoveType => Kind;
    public override bool IsAntiTimeStop => false;

    public static Unit Make(Vector2 position, string layer = Layer.Player)
    {
        // Inactive while it is put together: it is switched on only after Initialize and the shape
        // of its collider.
        var place = new SceneObject("Unit") { IsActiveSelf = false, Layer = Layer.GetLayerID(layer), Position = position };
        var unit = place.Add<Unit>();
        unit.rigidbody2d = place.Add<Body>();
        unit.wallCollider = new SceneObject("Wall", place) { Layer = Layer.GetLayerID(Layer.GroundCheck) }.Add<BoxCollider>();
        var body = place.Add<PolygonCollider>();
        body.Points = [new(-0.2f, 0), new(0.2f, 0), new(0.2f, 0.8f), new(-0.2f, 0.8f)];
        unit.Initialize();
        unit.SetNormalShapeCollider(body, Vector2.Zero);
        place.IsActiveSelf = true;
        unit.GroundCheck();
        return unit;
    }

    protected internal override void OnStep()
    {
        // Set anew in each step, so no other change of velocityX outlasts the next one.
        velocityX = Speed;
        ObjectMovement();
    }
}

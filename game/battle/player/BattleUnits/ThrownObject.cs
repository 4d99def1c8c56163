namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Engine;

/// <summary>What is thrown, bounces off walls and comes to lie on the ground.</summary>
public abstract class ThrownObject : BaseAttackObject
{
    /// <summary>A surface that looks up less is a wall.</summary>
    const float FloorNormal = 0.5f;

    /// <summary>Degrees for each unit that it flies sideways.</summary>
    const float Spin = 100;

    protected Vector2 velocity;

    readonly List<ContactPoint> contacts = [];

    public override Vector2 AttackVelocity => IsGround ? Vector2.Zero : velocity;

    protected bool IsGround { get; private set; }

    /// <summary>What touches the ground.</summary>
    protected abstract Collider GroundCollider { get; }

    /// <summary>What spins as it flies.</summary>
    protected abstract SceneObject Picture { get; }

    public override void ContentClear()
    {
        base.ContentClear();
        (IsGround, velocity, Picture.LocalRotation) = (false, Vector2.Zero, 0);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Picture.Place.MovesInSteps = true;
    }

    protected void Fly()
    {
        if (IsGround)
            return;
        GroundCollider.GetContacts(contacts);
        var sum = Vector2.Zero;
        int count = 0;
        foreach (var contact in contacts)
        {
            if (Vector2.Dot(velocity, contact.Normal) > 0)
                continue;
            if (contact.Normal.Y > FloorNormal && Land(contact))
                return;
            sum += BattleUtility.Reflection(velocity, contact.Normal, 1);
            count++;
        }
        if (count > 0)
            velocity = sum / count;
        Picture.LocalRotation += velocity.X * Spin * LocalDeltaTime;
        velocity.Y += BattleUtility.Gravity * LocalDeltaTime;
        Position += velocity * LocalDeltaTime;
    }

    /// <summary>Puts it on the floor.</summary>
    /// <param name="point">Of the floor, nearest to where it is.</param>
    protected abstract void LieDown(Vector2 point, Vector2 normal);

    bool Land(in ContactPoint floor)
    {
        if (!Physics.Raycast(Position, -floor.Normal, 1, 1 << floor.Other.Object.Layer, out var hit) || hit.Collider != floor.Other)
            return false;
        IsGround = true;
        LieDown(floor.Other.ClosestPoint(Position), hit.Normal);
        return true;
    }
}

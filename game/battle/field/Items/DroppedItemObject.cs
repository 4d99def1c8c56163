namespace Tessaron.Battle.Item;

using System.Numerics;
using Tessaron.Engine;

/// <summary>One that falls to the ground first, and takes off only when it has come to rest.</summary>
public abstract class DroppedItemObject : GatheringItemObjectBase
{
    /// <summary>Whoever rises or falls more slowly lies still.</summary>
    protected const float NoneMoveCheckLine = 0.1f;

    public CircleCollider dropCircleCollider2D;
    public Body rigidbody2d;

    /// <summary>Whether it has touched the ground since it was thrown.</summary>
    protected bool IsBounding { get; private set; }

    protected bool IsResting => Math.Abs(rigidbody2d.Velocity.Y) <= NoneMoveCheckLine;

    public override void ObjectFixedUpdate()
    {
        if (rigidbody2d.Kind == BodyKind.Dynamic && Position.Y < BattleUtility.I.Stage.NormalCollider2D.Bounds.Min.Y)
            WaitBelow();
        base.ObjectFixedUpdate();
    }

    public override void ContentClear()
    {
        base.ContentClear();
        (rigidbody2d.Kind, rigidbody2d.Velocity) = (BodyKind.Dynamic, Vector2.Zero);
        dropCircleCollider2D.Enabled = true;
        IsBounding = false;
    }

    protected override bool IsGatheringStart() => GatheringFlag && IsBounding && IsResting;

    protected override void StartGathering()
    {
        base.StartGathering();
        (rigidbody2d.Kind, rigidbody2d.Velocity) = (BodyKind.Kinematic, Vector2.Zero);
        dropCircleCollider2D.Enabled = false;
    }

    /// <summary>It meets nothing but what carries it, be it the ground or a block on it.</summary>
    protected override void OnContactEnter(Contact contact) => IsBounding = true;

    /// <summary>What fell between boughs isn't lost: it flies up with all others.</summary>
    void WaitBelow()
    {
        (rigidbody2d.Kind, rigidbody2d.Velocity) = (BodyKind.Kinematic, Vector2.Zero);
        IsBounding = true;
    }
}

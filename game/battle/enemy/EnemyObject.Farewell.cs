namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Engine;

// Nobody slays those whose figure can let go of its stalk. Beaten, they want to be picked.
public partial class EnemyObject
{
    const string AnimationLetGo = "LetGo";

    /// <summary>Its light shines behind the ground.</summary>
    const int OrderBehindGround = -42;

    bool isTakingLeave;

    /// <summary>It can do no harm any more, though it still has hit points.</summary>
    public event Action? OnDisarmedCallback;

    /// <summary>It is beaten and will not die. Whoever listens leads it on; its mind and its body rest from now on.</summary>
    public event Action<EnemyObject>? OnFarewellCallback;

    /// <summary>Whether its old form is still seen.</summary>
    public bool IsChanging => changingLook?.IsPlaying == true;

    /// <summary>For everybody else its fight is over; it stays to be seen, and no time stop holds it any more.</summary>
    public void LeaveFight()
    {
        OnDeathEndCallback?.Invoke(this);
        ContentClear();
        SetTimeScale();
        skeletonAnimation.Player.Speed = LocalTimeScale;
    }

    /// <summary>Floats on in this step, through whatever is in the way, and looks at the hero.</summary>
    public void FloatTo(Vector2 place, float speed)
    {
        var way = place - Position;
        float step = speed * Time.Delta;
        bool isThere = way.Length() <= step;
        Position = isThere ? place : Position + way.Normalized() * step;
        LastPosition = Center;
        TargetDirection();
        SetAnimation(isThere ? AnimationWait : AnimationRun, isLoop: true);
    }

    /// <summary>Plays a motion once, and gives its seconds.</summary>
    public float PlayOnce(string motion)
    {
        skeletonAnimation.Player.Set(motion, isLoop: false);
        return skeletonAnimation.Data.GetLength(motion) ?? 0;
    }

    void TakeLeave()
    {
        if (OnFarewellCallback == null || !IsAnimationExist(AnimationLetGo))
            return;
        (isTakingLeave, HitPoint) = (true, 0);
        receiveAttackList.Clear();
        Velocity = Vector2.Zero;
        rigidbody2d.IsSimulated = false;
        PolygonCollider2D.Object.IsActiveSelf = wallCollider.Object.IsActiveSelf = false;
        skeletonAnimation.MeshRenderer.SortingLayer = SortingLayers.Default;
        skeletonAnimation.MeshRenderer.Order = OrderBehindGround;
        RaiseHitPointRate();
        OnFarewellCallback(this);
    }
}

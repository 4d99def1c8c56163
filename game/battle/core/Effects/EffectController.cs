namespace Tessaron.Battle.Effect;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// The caller's hold on one effect. It may be set up before its object exists and then hands everything on.
/// </summary>
// To come: the object behind it.
public sealed class EffectController
{
    public event Action? EndCallBack;

    public EffectType EffectType { get; internal set; }
    public Vector2 Position { get; set; }

    /// <summary>Followed in each frame while there is one.</summary>
    public Reference<Vector2>? TargetPosition { get; set; }

    /// <summary>Whose way to look it takes over.</summary>
    public Reference<float>? Direction { get; set; }

    public Vector2 Scale { get; set; }

    /// <summary>In degrees.</summary>
    public float Angle { get; set; }

    public float TimeScale { get; set; } = 1;

    /// <summary>Whether it is seen.</summary>
    public bool IsActive { get; set; }

    /// <summary>Whether somebody keeps it for longer; letting go ends it.</summary>
    public bool IsUse { get; set; }

    /// <summary>Whether it ends with its animation.</summary>
    public bool IsAutoEnd { get; set; } = true;

    public bool IsRotate { get; set; } = true;
    public bool IsLoop { get; set; }
    public string AnimationName => "";
    public EnlargementSkeletonAnimation? SkeletonAnimation => null;

    /// <summary>It stays there from now on.</summary>
    public void SetPosition(Vector2 position) => (Position, TargetPosition) = (position, null);

    public void SetSortingOrder(int order) { }

    public void SetAnimation(string animationName, bool isLoop, bool isClear = false) { }

    public void SetAnimationEventCallback(string eventName, Action callback) { }

    /// <summary>Called when its object is there: at once, if it is.</summary>
    public void SetEffectCallback(Action callback) { }

    public void ClearEndCallBack() => EndCallBack = null;

    public void UseEnd() => EndCallBack?.Invoke();
}

namespace Tessaron.Battle.Effect;

using Tessaron.Engine;

/// <summary>A short visual from the pool.</summary>
[ExecutionOrder(AfterBodies)]
public sealed class Effect : BaseReuseObject
{
    /// <summary>It goes where others have gone before.</summary>
    const int AfterBodies = 2000;

    public EnlargementSkeletonAnimation skeletonAnimation;

    public EffectController EffectController { get; internal set; } = null!;

    public override void ContentClear() => EffectController.Clear();

    /// <summary>Makes it one of this kind, if it isn't yet.</summary>
    internal void Initialize(EffectManager manager, EffectKind kind)
    {
        if (EffectController != null)
            return;
        Object.Name = kind.Type.ToString();
        EffectController = new(manager, kind) { Effect = this };
        skeletonAnimation.Initialize(kind.Data);
        skeletonAnimation.CompleteCallback = _ => EffectController.OnComplete();
        skeletonAnimation.EventCallback = (_, name) => EffectController.OnEvent(name);
    }

    protected override void OnEnabled() => EffectController?.OnShown();

    protected override void OnAfterFrame() => EffectController.Follow();
}

/*
 * Keeps the settings of one pooled effect and passes each on to the effect's object once there is
 * one. EffectManager hands out either the controller of a ready object or a new one whose object
 * is still to be made, for which SetEffect later repeats the stored values. Effect calls OnShown
 * when it is enabled, Follow from OnAfterFrame, and OnComplete and OnEvent from the skeleton's
 * callbacks. UseEnd hides the effect, tells EndCallBack and gives it back to the manager; Clear,
 * reached through Effect.ContentClear, wipes it for the next use.
 */
namespace Tessaron.Battle.Effect;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// The caller's hold on one effect. It may be set up before its object exists and then hands everything on. When the effect
/// has ended, others get the same hold: let go of it then.
/// </summary>
public sealed class EffectController
{
    public const string UsualAnimation = "animation";

    readonly EffectManager manager;
    readonly List<(string Name, Action Callback)> eventCallbackList = [];
    Reference<Vector2>? targetPosition;
    Vector2 position, scale = Vector2.One;
    float angle, timeScale = 1;
    int sortingOrder;
    string sortingLayer = SortingLayers.Effects;
    bool isActive, isUse, isLoop;
    AnimationClock updateType;
    AnimationPace updateKind;
    Action? setEffectCallback;

    internal EffectController(EffectManager manager, EffectKind kind) => (this.manager, Kind) = (manager, kind);

    public event Action? EndCallBack;

    public EffectType EffectType => Kind.Type;

    /// <summary>Null until its object is made.</summary>
    public Effect? Effect { get; internal set; }

    public EnlargementSkeletonAnimation? SkeletonAnimation => Effect?.skeletonAnimation;

    public Vector2 Position
    {
        get => position;
        set
        {
            position = value;
            if (Effect != null)
                Effect.Position = value;
        }
    }

    /// <summary>Followed while there is one.</summary>
    public Reference<Vector2>? TargetPosition
    {
        get => targetPosition;
        set
        {
            targetPosition = value;
            // Moves there at once instead of at the next Follow; null leaves it where it stands.
            if (value != null)
                Position = value;
        }
    }

    /// <summary>Whose way to look it takes over.</summary>
    public Reference<float>? Direction { get; set; }

    public Vector2 Scale
    {
        get => scale;
        set
        {
            scale = value;
            if (Effect != null)
                Effect.Object.LocalScale = value;
        }
    }

    /// <summary>In degrees.</summary>
    public float Angle
    {
        get => angle;
        set
        {
            angle = value;
            if (Effect != null)
                Effect.Object.Rotation = value;
        }
    }

    public float TimeScale
    {
        get => timeScale;
        set
        {
            timeScale = value;
            if (SkeletonAnimation is { } skeleton)
                skeleton.Player.Speed = value;
        }
    }

    public AnimationClock UpdateType
    {
        get => updateType;
        set
        {
            updateType = value;
            if (SkeletonAnimation is { } skeleton)
                skeleton.Clock = value;
        }
    }

    public AnimationPace UpdateKind
    {
        get => updateKind;
        set
        {
            updateKind = value;
            if (SkeletonAnimation is { } skeleton)
                skeleton.Pace = value;
        }
    }

    /// <summary>Whether it is seen.</summary>
    public bool IsActive
    {
        // The object has the last word, since it can be switched without this setter; the field
        // counts only until there is one.
        get => Effect?.Object.IsActiveSelf ?? isActive;
        set
        {
            isActive = value;
            if (Effect != null)
                Effect.Object.IsActiveSelf = value;
        }
    }

    /// <summary>Whether somebody keeps it for longer; letting go ends it.</summary>
    public bool IsUse
    {
        get => isUse;
        set
        {
            isUse = value;
            // A false ends it even if it was false before. A true spares it from
            // EffectManager.AllInactive, but not from OnComplete.
            if (!value)
                UseEnd();
        }
    }

    /// <summary>Whether it ends with its animation.</summary>
    public bool IsAutoEnd { get; set; } = true;

    /// <summary>Off, it stays upright.</summary>
    public bool IsRotate { get; set; } = true;

    public bool IsLoop
    {
        get => isLoop;
        set
        {
            // Without an object only the field changes; OnShown hands it to Play later.
            isLoop = value;
            if (SkeletonAnimation?.FirstItem is { } playing)
                playing.IsLoop = value;
        }
    }

    public string AnimationName => SkeletonAnimation?.FirstItem?.Name ?? "";

    internal EffectKind Kind { get; }

    /// <summary>It stays there from now on.</summary>
    public void SetPosition(Vector2 position) => (Position, TargetPosition) = (position, null);

    public void SetSortingOrder(int order)
    {
        sortingOrder = order;
        if (SkeletonAnimation is { } skeleton)
            skeleton.MeshRenderer.Order = order;
    }

    /// <summary>For this use alone.</summary>
    public void SetSortingLayer(string layer)
    {
        sortingLayer = layer;
        if (SkeletonAnimation is { } skeleton)
            skeleton.MeshRenderer.SortingLayer = layer;
    }

    /// <param name="isClear">Whether nothing of the last animation shows.</param>
    public void SetAnimation(string animationName, bool isLoop, bool isClear = false)
    {
        this.isLoop = isLoop;
        if (isClear)
            SkeletonAnimation?.Player.Clear();
        SkeletonAnimation?.Player.Set(animationName, isLoop);
    }

    /// <summary>Takes the place of what the event called before.</summary>
    public void SetAnimationEventCallback(string eventName, Action callback)
    {
        // One callback for a name, as OnEvent stops at the first match.
        eventCallbackList.RemoveAll(known => known.Name == eventName);
        eventCallbackList.Add((eventName, callback));
    }

    /// <summary>Called when its object is there: at once, if it is.</summary>
    public void SetEffectCallback(Action callback)
    {
        // There is room for one waiting callback: a second one set before the object comes
        // replaces the first.
        if (Effect != null)
            callback();
        else
            setEffectCallback = callback;
    }

    public void ClearEndCallBack() => EndCallBack = null;

    public void UseEnd()
    {
        IsActive = false;
        // Taken out before the call, so that the callbacks aren't called twice if one of them
        // comes back to UseEnd.
        var ended = EndCallBack;
        EndCallBack = null;
        ended?.Invoke();
        // If the object is still missing, the manager strikes this from the waiting list, and the
        // next in line gets what is being made.
        if (manager.IsAlive())
            manager.ReturnEffectController(this);
    }

    /// <summary>Hands everything on to the object that it waited for.</summary>
    internal void SetEffect(Effect effect)
    {
        Effect = effect;
        // The object came with a controller of its own from Effect.Initialize. This one replaces
        // it, for later uses too.
        effect.EffectController = this;
        // Each value goes through its setter again, which now reaches the object. IsActive comes
        // last, so the object has its looks before it is enabled. The loop isn't among them:
        // OnShown hands it to Play.
        SetSortingOrder(sortingOrder);
        SetSortingLayer(sortingLayer);
        (Position, Scale, Angle, TimeScale) = (position, scale, angle, timeScale);
        (UpdateType, UpdateKind, IsActive) = (updateType, updateKind, isActive);
        JoinGroup();
        OnShown();
        // After OnShown, so that an animation which the callback sets isn't replaced by the usual
        // one.
        setEffectCallback?.Invoke();
        setEffectCallback = null;
    }

    internal void JoinGroup()
    {
        if (Kind.IsGroup && SkeletonAnimation is { } skeleton)
            Kind.GroupParent.AddGroup(skeleton);
    }

    /// <summary>Forgets everything about its last use, without telling anybody.</summary>
    internal void Clear()
    {
        // Resets what EffectManager.GetEffect doesn't set anew for each use, such as time scale,
        // angle and layer; order, scale and loop keep their old values until then. TimeScale and
        // Angle go through their setters to reach the object, whereas isUse is written directly
        // because its setter would call UseEnd.
        if (Kind.IsGroup && SkeletonAnimation is { } skeleton)
            Kind.GroupParent.RemoveGroup(skeleton, meshEnabled: false);
        (targetPosition, Direction, EndCallBack, setEffectCallback) = (null, null, null, null);
        eventCallbackList.Clear();
        (isUse, IsAutoEnd, TimeScale, Angle) = (false, true, 1, 0);
        SetSortingLayer(SortingLayers.Effects);
    }

    internal void OnShown()
    {
        // A figure without the usual animation plays its first motion instead.
        if (SkeletonAnimation is { IsChild: false } skeleton)
            skeleton.Play(skeleton.FindAnimation(UsualAnimation) ? UsualAnimation : Kind.Data.MotionNames.FirstOrDefault(UsualAnimation), isLoop);
        // At once, so that it doesn't start out where it stood before its target moved.
        Follow();
    }

    internal void OnComplete()
    {
        if (!isLoop && IsAutoEnd)
            UseEnd();
    }

    internal void OnEvent(string name)
    {
        for (int i = 0; i < eventCallbackList.Count; i++)
            if (eventCallbackList[i].Name == name)
            {
                eventCallbackList[i].Callback();
                return;
            }
    }

    internal void Follow()
    {
        // Abs keeps the mirroring from undoing itself: with a scale of 1.5 and a direction of -1,
        // X becomes -1.5 and stays so at the next call. A direction of 0 counts as positive.
        if (Direction is { } direction)
            Scale = new(MathF.Abs(scale.X) * (direction >= 0 ? 1 : -1), scale.Y);
        if (targetPosition is { } target)
            Position = target;
        // Overrides an angle that a caller has set, so Angle has a lasting effect only while
        // IsRotate is on.
        if (!IsRotate)
            Angle = 0;
    }
}

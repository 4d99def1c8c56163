namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Battle.Effect;
using Tessaron.Engine;
using Tessaron.Util;

// How it looks, and the shape that its figure gives its body.
public partial class EnemyObject
{
    public const string AnimationWait = "Wait", AnimationSleep = "Sleep", AnimationRun = "Run", AnimationRunDash = "RunDash", AnimationHitback = "Hitback";
    public const string AnimationAttack = "Attack", AnimationAttackStart = "Attack_Start", AnimationAttackEnd = "Attack_End";
    public const string AnimationChargeAttack = "ChargeAttack", AnimationChargeAttackStart = "ChargeAttack_Start", AnimationChargeAttackEnd = "ChargeAttack_End";

    public const float EnemyDefaultMass = 1000;

    /// <summary>Of the largest ones, who stand behind the others.</summary>
    public const int LastOrder = 30;

    const float FigureMixTime = 0.1f;
    const float BossMassRate = 3.5f, StageBossMassRate = 5;

    const float OrderPerArea = 10;

    /// <summary>A hit lets it swell and shrink four times, in so many steps.</summary>
    const int PulseSteps = 16;

    const float PulseScale = 1.075f;

    public EnlargementSkeletonAnimation skeletonAnimation;
    public FixedBoneFollower mainBone, hitPointBone;

    /// <summary>Of the line round it while it winds up for a blow, as round all that hurts.</summary>
    public Color warningColor;

    /// <summary>Where it can be hit, and where its blows reach.</summary>
    public EnlargementBoundingBoxFollower boundingBoxFollower, attackBoxFollower;

    /// <summary>They feel what is below and beside it.</summary>
    public Notice feetNotice, sideNotice;

    int changeScaleCount = PulseSteps;
    ChangingLook? changingLook;
    StruckLook? struckLook;
    bool isSetSkeleton;

    /// <summary>It needs another figure, whose name it tells.</summary>
    public event Action<Action<FigureData>, string>? SetSkeletonData;

    public event Action<bool>? HideCallback;

    event Action<EnemyObject>? SetSkeletonCallback;

    public EnlargementSkeletonAnimation SkeletonAnimation => skeletonAnimation;
    public FixedBoneFollower MainBone => mainBone;
    public FixedBoneFollower HitPointBoneFollower => hitPointBone;
    public EnlargementBoundingBoxFollower AttackBoxFollower => attackBoxFollower;
    public Notice AttackNotice => attackBoxFollower.Notice;
    public Notice FeetNotice => feetNotice;
    public Notice SideNotice => sideNotice;
    public PolygonCollider PolygonCollider2D => boundingBoxFollower.CurrentPolygonCollider2D;
    public Collider Collider => PolygonCollider2D;

    /// <summary>Hits and warps change its size. Null when its figure has no such bone.</summary>
    public FigureBone? ChangeScaleBoneByHit { get; private set; }

    /// <summary>Of the box around its body.</summary>
    public float ColliderArea { get; private set; }

    /// <summary>Its centre, read anew at each use.</summary>
    public Reference<Vector2> LiveCenter { get; }

    public override Vector2 Center
    {
        get => boundingBoxFollower is { Points.Length: > 0 } body ? body.CenterPosition() : Position;
        set => Position += value - Center;
    }

    /// <summary>Its centre as it is drawn, also while it rolls.</summary>
    public Vector2 DrawnCenter => boundingBoxFollower is { Points.Length: > 0 } body ? body.DrawnCenter() : Object.Place.Drawn.Origin;

    public Vector2 CenterOffset => Center - Position;
    public float Direction => Object.LocalScale.X >= 0 ? 1 : -1;

    public bool IsHide
    {
        get;
        protected set
        {
            field = value;
            HideCallback?.Invoke(value);
        }
    }

    /// <summary>Called when its figure is there: at once, if it is.</summary>
    public void AddSetSkeletonCallback(Action<EnemyObject> callback)
    {
        if (isSetSkeleton)
            callback(this);
        else
            SetSkeletonCallback += callback;
    }

    /// <param name="isOverride">Begins anew even with the same figure.</param>
    public void SetAnimationData(FigureData skeletonDataAsset, bool isOverride)
    {
        // Nobody could see or hit it, and the gate would stay shut for ever.
        if (skeletonDataAsset == FigureData.Empty)
        {
            EnforceDelete();
            return;
        }
        if (isOverride || skeletonAnimation.Data != skeletonDataAsset)
            skeletonAnimation.Initialize(skeletonDataAsset);
        changingLook ??= new(skeletonAnimation);
        struckLook ??= new(skeletonAnimation, changingLook);
        skeletonDataAsset.SetMix(AnimationWait, AnimationRun, FigureMixTime);
        skeletonDataAsset.SetMix(AnimationRun, AnimationWait, FigureMixTime);
        ChangeScaleBoneByHit = skeletonAnimation.GetBone("HitScale");
        skeletonAnimation.CompleteCallback = OnAnimationComplete;
        SetAnimation(AnimationWait, isLoop: true);
        boundingBoxFollower.BoxUpdate();
        attackBoxFollower.BoxUpdate();
        attackBoxFollower.Object.IsActiveSelf = false;
        mainBone.BoneUpdate();
        hitPointBone.BoneUpdate();
        SetBody();
        isSetSkeleton = true;
        var callbacks = SetSkeletonCallback;
        SetSkeletonCallback = null;
        callbacks?.Invoke(this);
        ConditionManager.SetSkeletonData(skeletonAnimation);
        ConditionManager.SetArea(PolygonCollider2D);
    }

    /// <summary>One that another has turned into looks like that one at first, if there is a motion for it.</summary>
    public void GrowFrom(EnemyObject former)
    {
        var before = former.skeletonAnimation.Data;
        if (ChangingLook.FindEnding(before) == null)
            return;
        former.skeletonAnimation.MeshRenderer.Enabled = false;
        AddSetSkeletonCallback(enemy => enemy.changingLook!.TurnFrom(before, static () => { }));
    }

    /// <summary>Plays it, unless it plays already or doesn't fit to what it does now.</summary>
    /// <param name="isActionStartAnimation">Begins anew in any case.</param>
    public void SetAnimation(string animationName, bool isLoop, bool isActionStartAnimation = false)
    {
        if (animationName == AnimationAttackStart && IsMoveAction && !ActionPattern.Move.IsAttackMotion)
            return;
        var playing = skeletonAnimation.FirstItem;
        if (animationName == AnimationAttackEnd && playing?.Name != GetExclusiveAnimationName(AnimationAttack))
            return;
        string exclusive = GetExclusiveAnimationName(animationName);
        if (playing?.Name == exclusive && !isActionStartAnimation)
            return;
        float head = (playing == null ? null : GetDefaultAnimationName(playing.Name), animationName) switch
        {
            (AnimationAttackStart, AnimationAttack) => playing!.Overrun,
            (AnimationAttack, AnimationAttackEnd) => LocalDeltaTime,
            _ => 0,
        };
        var next = skeletonAnimation.Player.Set(exclusive, isLoop);
        if (head > 0)
            next.Time = head;
    }

    /// <summary>Some figures sleep until they notice somebody, or ram in another way than they strike.</summary>
    public string GetExclusiveAnimationName(string animationName)
    {
        if (animationName == AnimationWait && !isNotice && IsAnimationExist(AnimationSleep))
            return AnimationSleep;
        if (ActionPattern.Attack is not EnemyCharge)
            return animationName;
        string charge = animationName switch
        {
            AnimationAttack => AnimationChargeAttack,
            AnimationAttackStart => AnimationChargeAttackStart,
            AnimationAttackEnd => AnimationChargeAttackEnd,
            _ => animationName,
        };
        return IsAnimationExist(charge) ? charge : animationName;
    }

    public string GetDefaultAnimationName(string animationName) => animationName switch
    {
        AnimationSleep => AnimationWait,
        AnimationChargeAttack => AnimationAttack,
        AnimationChargeAttackStart => AnimationAttackStart,
        AnimationChargeAttackEnd => AnimationAttackEnd,
        _ => animationName,
    };

    public bool IsAnimationExist(string animationName) => skeletonAnimation.FindAnimation(animationName);

    /// <summary>Turns to the sign of the number; 0 changes nothing.</summary>
    public void SetDirection(float direction)
    {
        if (direction != 0)
            Object.LocalScale = Object.LocalScale with { X = MathF.CopySign(Object.LocalScale.X, direction) };
    }

    public void TargetDirection() => SetDirection(TargetPosition.Value.X - Position.X);

    /// <summary>Turns it about its centre.</summary>
    public void SetAngle(float angle)
    {
        var center = Center;
        Object.Rotation = angle;
        Center = center;
    }

    /// <summary>It goes on, but nobody sees or touches it.</summary>
    public void Hide() => SetPresence(false);

    public void Show() => SetPresence(true);

    public override void SetGrayScale(float grayScale)
    {
        base.SetGrayScale(grayScale);
        skeletonAnimation.GrayAmount = grayScale;
    }

    /// <summary>The scale at which an effect covers its body.</summary>
    /// <param name="smallest">What counts for small bodies.</param>
    public float GetEffectFit(Figure effect, float smallest = 0, float largest = float.MaxValue) =>
        EffectFit.Of(PolygonCollider2D, effect, smallest, largest);

    void SetPresence(bool isPresent)
    {
        IsHide = !isPresent;
        skeletonAnimation.MeshRenderer.Enabled = PolygonCollider2D.Enabled = rigidbody2d.IsSimulated = isPresent;
        // Colliders that were absent have forgotten whom they ignored.
        ResettingIgnoreCollision();
    }

    void SetBody()
    {
        var bounds = Bounds.Around(PolygonCollider2D.Points);
        var scale = Vector2.Abs(Object.Place.Scale);
        ColliderArea = bounds.Size.X * scale.X * bounds.Size.Y * scale.Y;
        rigidbody2d.Mass = Math.Max(ColliderArea, 0.5f) * EnemyDefaultMass
            * (IsInitialize ? (IsBoss ? BossMassRate : 1) * (IsStageBoss ? StageBossMassRate : 1) * Math.Max(EnemyData.WeightRate, 1) : 1);
        // Small ones stand before large ones.
        skeletonAnimation.MeshRenderer.SortingLayer = SortingLayers.Foes;
        skeletonAnimation.MeshRenderer.Order = -(int)Math.Min(ColliderArea * OrderPerArea, LastOrder);
        SetNormalShapeCollider(PolygonCollider2D, mainBone.Object.LocalPosition);
        if (feetNotice.Collider2D is BoxCollider feet)
            feet.Size = feet.Size with { X = RayStartPointArray[1].X - RayStartPointArray[0].X - GroundColliderOffset };
        if (sideNotice.Collider2D is not BoxCollider side)
            return;
        side.Size = side.Size with { Y = bounds.Max.Y * scale.Y - 3 * GroundColliderOffset };
        side.Object.LocalPosition = new((wallCollider.Size.X + side.Size.X) / 2, side.Size.Y / 2 + 2 * GroundColliderOffset);
    }

    void BoneScaleChange()
    {
        if (changeScaleCount < PulseSteps)
            changeScaleCount++;
        var scale = new Vector2(changeScaleCount % 4 >= 2 ? PulseScale : 1);
        if (ChangeScaleBoneByHit is { } bone && bone.Scale != scale)
            bone.Scale = scale;
    }

    void ClearFigureCallbacks()
    {
        SetSkeletonData = null;
        SetSkeletonCallback = null;
        HideCallback = null;
    }
}

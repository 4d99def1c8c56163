namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// A beam of an enemy. A thin line shows where it will come; then it hides until the enemy has wound up, burns and fades.
/// </summary>
public partial class EnemyLaserObject : BaseEnemyAttackObject
{
    public const string AnimationNameShot = "Shoot", AnimationNameLoop = "Roop";

    const float DefaultLaserSpriteHeight = 0.32f;

    /// <summary>Seconds in which the line is shown.</summary>
    const float PredictionTime = 1;

    /// <summary>When the muzzle lets the beam out, in seconds after it has begun to flash.</summary>
    const float ShotEventTiming = 0.33333334f;

    /// <summary>The sound comes so many seconds before the flash.</summary>
    const float LaserSeEffectStartInterval = 0.1f;

    /// <summary>Pictures flicker while the game runs, whatever slows the battle.</summary>
    static readonly Reference<float> flickerClock = new(static () => Time.Delta);

    /// <summary>Where it comes out, and where it ends on something.</summary>
    public EnlargementSkeletonAnimation firingPortAnimation, laserWallHitAnimation;

    public BoxCollider boxCollider2D;

    /// <summary>The beam, what is drawn over it, and the line that announces it; each with its pictures in turn.</summary>
    public EnlargementSpriteRenderer laserLineRenderer, frontLaserLineRenderer, predictionLineRenderer;
    public List<Sprite> laserSpriteList = [], frontLaserSpriteList = [], predictionSpriteList = [];

    /// <summary>How thick it still is, over the seconds of its fading.</summary>
    public Curve fadeCurve;

    readonly BeamReach reach;

    Reference<float> timeScale = new(static () => 1), attackAnimationTimer = new();
    Reference<bool> enemyAttackFlag = new();
    Reference<Vector2> firingPosition = new(), targetPosition = new();
    EnlargementSpriteRenderer[] lines = [];
    SceneObject? firingObject;
    Action? predictionEndCallback, shotEndCallback;
    float attackAnimationEndTime, rotationSpeed, scale, gapAngle, predictionTimer, flashTimer, fadeTimer;
    float height = DefaultLaserSpriteHeight;
    bool isPursuing;

    public EnemyLaserObject() => reach = new(MegalithHitTerms);

    /// <summary>What it is doing.</summary>
    public enum LaserType
    {
        Prediction,
        Attack,
        Hide,
        /// <summary>It is about to come out.</summary>
        Effect,
        /// <summary>It fades.</summary>
        Convergence,
    }

    public LaserType Type { get; private set; }

    public override BattleUnitType BattleUnitType => BattleUnitType.EnemyLaser;
    public override Collider Collider2D => boxCollider2D;

    /// <summary>Its enemy's clock.</summary>
    /// <param name="attackAnimationEndTime">How long the wind-up of the enemy is.</param>
    /// <param name="attackAnimationTimer">How far it is.</param>
    /// <param name="enemyAttackFlag">Whether the enemy is winding up.</param>
    public void SetStatus(
        Reference<float> timeScale, Attribute attribute, float attackAnimationEndTime, Reference<float> attackAnimationTimer, Reference<bool> enemyAttackFlag)
    {
        (this.timeScale, this.attackAnimationEndTime) = (timeScale, attackAnimationEndTime);
        (this.attackAnimationTimer, this.enemyAttackFlag) = (attackAnimationTimer, enemyAttackFlag);
        SetAttribute(attribute);
    }

    /// <summary>Shows the line.</summary>
    /// <param name="firingObject">It ends with this one.</param>
    /// <param name="existenceTimer">Seconds in which it burns.</param>
    /// <param name="hitback">How hard it knocks back.</param>
    /// <param name="isPursuing">Whether it turns to its target; otherwise it sweeps on while it burns.</param>
    /// <param name="predictionEndCallback">Called once, as the other one, whatever ends it.</param>
    public void SetStatus(
        SceneObject firingObject, Reference<Vector2> firingPosition, float angle, float scale, float existenceTimer, float damage, float hitback,
        bool isPursuing, float rotationSpeed, bool isWallIgnore, bool isDestroy, Reference<Vector2> targetPosition,
        Action? predictionEndCallback, Action? shotEndCallback)
    {
        (this.firingObject, this.firingPosition, this.targetPosition) = (firingObject, firingPosition, targetPosition);
        (this.scale, this.existenceTimer, this.damage, this.hitback) = (scale, existenceTimer, damage, hitback);
        (this.isPursuing, this.rotationSpeed, this.isWallIgnore, this.isDestroy) = (isPursuing, rotationSpeed, isWallIgnore, isDestroy);
        (this.predictionEndCallback, this.shotEndCallback) = (predictionEndCallback, shotEndCallback);
        (Position, Object.Rotation, Object.LocalScale) = (firingPosition, angle, new(scale));
        (Type, predictionTimer) = (LaserType.Prediction, PredictionTime);
        firingPortAnimation.Play(AnimationNameShot);
        ShowPort(false);
        SetObjectStatusByLaserType();
        SetLaserRange();
        foreach (var line in lines)
            line.Object.Place.Jump();
    }

    /// <summary>Takes everything from the first beam of a fan, but for the direction.</summary>
    /// <param name="gapAngle">From that one to this one.</param>
    public void SetParentLaser(EnemyLaserObject enemyLaserObject, float gapAngle, Action? predictionEndCallback, Action? shotEndCallback)
    {
        var first = enemyLaserObject;
        this.gapAngle = gapAngle;
        SetStatus(
            first.firingObject!, first.firingPosition, first.Object.Rotation + gapAngle, first.scale, first.existenceTimer, first.Damage, first.hitback,
            first.isPursuing, first.rotationSpeed, first.isWallIgnore, first.isDestroy, first.targetPosition, predictionEndCallback, shotEndCallback);
        SetStatus(first.timeScale, first.attribute, first.attackAnimationEndTime, first.attackAnimationTimer, first.enemyAttackFlag);
    }

    /// <summary>The lines of all have been seen long enough.</summary>
    public void ChangeHideType() => Change(LaserType.Hide);

    public void ChangeAttackType() => Change(LaserType.Attack);

    /// <summary>The enemy has wound up, or didn't need to: who waits for that comes out now.</summary>
    public void EndWaiting()
    {
        if (Type == LaserType.Hide)
            BeginEffect(overTime: 0);
    }

    public override void ObjectFixedUpdate()
    {
        if (!firingObject.IsAlive())
        {
            Destroy();
            return;
        }
        Position = firingPosition;
        firingPortAnimation.Player.Speed = timeScale;
        GoOn();
        Turn();
        SetLaserRange();
    }

    /// <summary>Whoever counts on it is told in any case.</summary>
    public override void Destroy()
    {
        PredictionEndCallback();
        ShotEndCallback();
        base.Destroy();
    }

    public void PredictionEndCallback() => CallOnce(ref predictionEndCallback);

    public void ShotEndCallback() => CallOnce(ref shotEndCallback);

    public override bool Cancelout(CanceloutLevel canceloutLevel) => canceloutLevel == CanceloutLevel.Almighty && base.Cancelout(canceloutLevel);

    public override void ContentClear()
    {
        base.ContentClear();
        (firingObject, isPursuing, rotationSpeed, scale, gapAngle) = (null, false, 0, 0, 0);
        (predictionEndCallback, shotEndCallback, height) = (null, null, DefaultLaserSpriteHeight);
        SetPortAlpha(1);
    }

    /// <summary>Whether a boulder holds it up.</summary>
    protected virtual bool MegalithHitTerms(MegalithObject megalithObject) => BattleDefine.IsAttacker(TargetAttacker, megalithObject.AttackerType);

    protected virtual void OnPlayerEnter(PlayerObject playerObject)
    {
        if (IsTarget(playerObject))
            Hit(playerObject);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        laserWallHitAnimation.Object.Place.MovesInSteps = true;
        lines = [laserLineRenderer, frontLaserLineRenderer, predictionLineRenderer];
        foreach (var line in lines)
            line.Object.Place.MovesInSteps = true;
        firingPortAnimation.SelfDeltaTime = laserWallHitAnimation.SelfDeltaTime = new(() => EnemyAttackSpeedDeltaTime);
        firingPortAnimation.EventCallback = (_, name) =>
        {
            if (name == AnimationNameShot)
                ChangeAttackType();
        };
        firingPortAnimation.CompleteCallback = ended =>
        {
            if (!ended.IsLoop)
                firingPortAnimation.Play(AnimationNameLoop, isLoop: true);
        };
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (Type != LaserType.Attack)
            return;
        var components = BattleUtility.I.Component;
        if (other.Object.Tag == "Player" && components.GetComponent<PlayerObject>(other.MainObject()) is { } player)
            OnPlayerEnter(player);
        else if (isDestroy && other.Object.Tag == "Gimmick" && components.GetComponent<GimmickObject>(other.MainObject()) is { IsObstacle: true } obstacle)
            obstacle.ReceiveAttack(Damage);
    }

    protected override void OnDestroyed()
    {
        (timeScale, attackAnimationTimer, enemyAttackFlag, firingPosition, targetPosition) = (new(), new(), new(), new(), new());
        (predictionEndCallback, shotEndCallback) = (null, null);
    }

    void Change(LaserType type)
    {
        if (Type == type)
            return;
        Type = type;
        SetObjectStatusByLaserType();
    }

    void GoOn()
    {
        if (Type == LaserType.Prediction)
            Announce();
        else if (Type == LaserType.Hide)
            AwaitFiring();
        else if (Type == LaserType.Effect)
            AwaitFlash();
        else if (Type == LaserType.Attack)
            Burn();
        else
            Fade();
    }

    void Announce()
    {
        predictionTimer -= LocalDeltaTime * timeScale;
        if (predictionTimer <= 0)
            PredictionEndCallback();
    }

    /// <summary>It comes out just after the enemy's wind-up has ended, so the flash begins before.</summary>
    void AwaitFiring()
    {
        float left = attackAnimationEndTime - attackAnimationTimer, speed = timeScale;
        // A frozen enemy doesn't get to the end.
        if (enemyAttackFlag && speed > 0 && left <= ShotEventTiming + LaserSeEffectStartInterval)
            BeginEffect((ShotEventTiming - left) / speed);
    }

    /// <param name="overTime">Seconds since the flash would best have begun.</param>
    void BeginEffect(float overTime)
    {
        Type = LaserType.Effect;
        flashTimer = LaserSeEffectStartInterval - overTime;
        firingPortAnimation.Player.Advance(Math.Max(-flashTimer, 0));
        BattleUtility.I.Sound.PlaySe3D(SeDefine.EnemyLaser, Object);
        if (flashTimer <= 0)
            ShowPort(true);
    }

    void AwaitFlash()
    {
        flashTimer -= LocalDeltaTime;
        if (flashTimer <= 0)
            ShowPort(true);
    }

    void Burn()
    {
        existenceTimer -= LocalDeltaTime;
        if (existenceTimer > 0)
            return;
        fadeTimer = 0;
        Change(LaserType.Convergence);
    }

    void Fade()
    {
        fadeTimer += LocalDeltaTime;
        height = fadeCurve.At(fadeTimer) * DefaultLaserSpriteHeight;
        float end = fadeCurve.Keys[^1].Time;
        SetPortAlpha(Math.Max(1 - fadeTimer / end, 0));
        if (fadeTimer >= end)
            Destroy();
    }

    static void CallOnce(ref Action? callback)
    {
        var called = callback;
        callback = null;
        called?.Invoke();
    }
}

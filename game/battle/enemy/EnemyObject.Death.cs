namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

// Its last action, the flight away from whoever struck it down, and the end.
public partial class EnemyObject
{
    /// <summary>A stage boss dies in slow motion and bursts so many seconds before the end of its flight.</summary>
    const float EnemyBossCrushingTimeScale = 0.3f, EnemyBossCrushingDrawEffectTiming = 0.61f;

    /// <summary>In slow motion the burst plays at its usual pace.</summary>
    const float BossExplosionTimeScale = 3.3333333f;

    const float MinBossExplosionSize = 1, MaxBossExplosionSize = 3, BossDarkness = 0.75f;
    const float MinBlowAwayRange = 0.5f, MaxBlowAwayRange = 1;

    /// <summary>By the number of its voice in the tables.</summary>
    static readonly SeDefine[][] enemyVoicePresetList =
    [
        [SeDefine.EnemyDeathVoice0, SeDefine.EnemyDeathVoice1, SeDefine.EnemyDeathVoice2],
        [SeDefine.EnemyDeathVoice0, SeDefine.EnemyDeathVoice1, SeDefine.EnemyDeathVoice2, SeDefine.EnemyDeathVoice3],
        [SeDefine.EnemyDeathVoice4, SeDefine.EnemyDeathVoice9],
        [SeDefine.EnemyDeathVoice5, SeDefine.EnemyDeathVoice6],
        [SeDefine.EnemyDeathVoice7, SeDefine.EnemyDeathVoice8, SeDefine.EnemyDeathVoice10],
    ];

    static readonly SeDefine[] deathDeleteSounds = [SeDefine.EnemyDeathDelete1, SeDefine.EnemyDeathDelete2, SeDefine.EnemyDeathDelete3];

    /// <summary>How high it flies, until the time of the last key, whose value is a factor of all others.</summary>
    public Curve deadlyMotionMove;

    bool isDead, isBossDeadlyEffect;
    Vector2 deadlyCauseAttackPoint, deadlyMotionStartPosition;
    float blowAwayRange, deadlyMotionStopWatch;

    /// <summary>It begins to fly away; it is gone.</summary>
    public event Action<EnemyObject>? OnStartDeathMotionCallback, OnDeathEndCallback;

    public static IReadOnlyList<IReadOnlyList<SeDefine>> EnemyVoicePresetList => enemyVoicePresetList;

    public bool IsDeadlyMotion { get; protected set; }

    /// <summary>Dies now, whatever it does and however many hit points it has.</summary>
    public void EnforceDeadlyMotion()
    {
        if (IsDeadlyMotion)
            return;
        ActionForceEnd();
        ConditionManager.Clear();
        isDead = true;
        Show();
        deadlyCauseAttackPoint = TargetPosition;
        blowAwayRange = Random.Range(MinBlowAwayRange, MaxBlowAwayRange);
        StartDeadlyMotion();
    }

    /// <summary>Is gone at once, unseen and unheard.</summary>
    public void EnforceDelete()
    {
        if (!Object.IsAlive())
            return;
        ConditionManager.Destroy();
        OnDeathEndCallback?.Invoke(this);
        Object.Destroy();
    }

    void SetLastAction()
    {
        ConditionManager.Clear();
        isDead = true;
        if (BattleUtility.I.GetEnemyData(lastAction.AfterId) is { } after && after != EnemyData)
            TurnInto(after);
        SetActionPattern(lastAction, isPossibleChangeAction: false);
        SetAnimation(AnimationWait, isLoop: true);
        TakeLeave();
    }

    void StartDeadlyMotion()
    {
        var center = Center;
        if (deadlyCauseAttackPoint == Vector2.Zero)
            deadlyCauseAttackPoint = center;
        SetDirection(TargetPosition.Value.X - center.X);
        // Its feet may lie beside its middle, which stays where it is.
        Center = center;
        Object.Place.Jump();
        deadlyMotionStartPosition = center;
        skeletonAnimation.Player.Clear();
        SetAnimation(AnimationHitback, isLoop: true);
        IsDeadlyMotion = true;
        rigidbody2d.IsSimulated = false;
        PolygonCollider2D.Object.IsActiveSelf = wallCollider.Object.IsActiveSelf = false;
        IsHide = true;
        ActionForceEnd();
        OnStartDeathMotionCallback?.Invoke(this);
        if (!IsStageBoss)
            PlayOneOf(enemyVoicePresetList[Math.Clamp(EnemyData.EnemyVoiceIndex, 0, enemyVoicePresetList.Length - 1)]);
    }

    void DeadlyMotion()
    {
        deadlyMotionStopWatch += LocalDeltaTime;
        var last = deadlyMotionMove.Keys[^1];
        float progress = deadlyMotionStopWatch / last.Time, width = 1, height = 1;
        foreach (var point in PolygonCollider2D.Points)
            (width, height) = (Math.Max(width, 2 * Math.Abs(point.X)), Math.Max(height, point.Y));
        float side = deadlyCauseAttackPoint.X >= deadlyMotionStartPosition.X ? 1 : -1;
        SetAngle(side * 180 * progress);
        Center = deadlyMotionStartPosition
            + new Vector2(-width * side * blowAwayRange * progress, height * last.Value * deadlyMotionMove.At(deadlyMotionStopWatch));
        if (IsStageBoss)
            BurstSlowly(last.Time - deadlyMotionStopWatch);
        else if (deadlyMotionStopWatch >= last.Time)
            EnemyDeath();
    }

    /// <param name="timeLeft">Of its flight.</param>
    void BurstSlowly(float timeLeft)
    {
        // While time stands still for it, slow motion would only make the stop longer.
        if (!isBossDeadlyEffect)
            BattleUtility.I.Time.SetTimeScale(Object, LocalTimeScale > 0 ? EnemyBossCrushingTimeScale : 1);
        if (timeLeft > EnemyBossCrushingDrawEffectTiming)
            return;
        if (!isBossDeadlyEffect)
            StartBossExplosion();
        float light = 1 - Math.Clamp((1 - timeLeft / EnemyBossCrushingDrawEffectTiming) * BossDarkness, 0, 1);
        skeletonAnimation.MeshRenderer.Color = new(light, light, light);
    }

    void StartBossExplosion()
    {
        isBossDeadlyEffect = true;
        bool isAttached = true;
        var effect = BattleUtility.I.Effect.GetEffect(EffectType.EnemyBossExplosionEffect, SeenCenter);
        effect.TimeScale = BossExplosionTimeScale;
        effect.SetAnimationEventCallback("Explosion", Burst);
        effect.EndCallBack += Burst;
        effect.SetEffectCallback(() => effect.Scale = new(GetEffectFit(effect.SkeletonAnimation!, MinBossExplosionSize, MaxBossExplosionSize)));
        OnDeathEndCallback += _ =>
        {
            BattleUtility.I.Time.ResetTimeScale(Object);
            effect.TimeScale = 1;
        };

        void Burst()
        {
            if (!isAttached)
                return;
            isAttached = false;
            effect.SetPosition(effect.Position);
            EnemyDeath();
        }
    }

    void EnemyDeath()
    {
        if (!Object.IsAlive())
            return;
        var center = SeenCenter.Value;
        ConditionManager.Destroy();
        OnDeathEndCallback?.Invoke(this);
        if (!IsStageBoss)
        {
            BattleUtility.I.Effect.GetEffect(EffectType.EnemyDelete, center);
            PlayOneOf(deathDeleteSounds);
        }
        Object.Destroy();
    }

    void PlayOneOf(SeDefine[] sounds) => BattleUtility.I.Sound.PlaySe3D(Random.Select<SeDefine>(sounds), Object);
}

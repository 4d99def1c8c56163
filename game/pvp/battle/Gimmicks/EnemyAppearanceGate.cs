/*
 * Turns a wave of enemy ids into enemies that fly out one at a time. SetEnemyIdList fills the
 * queues and starts the opening motion; OnComplete then alternates opening and closing, and each
 * finished opening calls Release for one enemy, until the queue is empty and the gate returns to
 * its loop. A released enemy waits in actionCheckEnemyList until its push has ended, when
 * StartAction hands it the shared permission to act. Initialize has to come first: it supplies the
 * generator, the seeds and the figures, and starts the flight.
 */
namespace Tessaron.Pvp.Gimmick;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>A gate on wings that lets the enemies of its side into the match, one each time that it opens.</summary>
public partial class EnemyAppearanceGate : GimmickObject, IPvpMode
{
    const string AnimationNameWing = "Wing", AnimationNameLoop = "Roop", AnimationNameOpen = "Open", AnimationNameClose = "Close";

    const float HitbackAmount = 1.5f;
    const int PositionDigits = 2;

    static readonly Rect effectArea = Rect.FromCorners(new(-0.34f, -0.26f), new(0.37f, 0.5f));

    public EnlargementSkeletonAnimation wingSkeletonAnimation, gateSkeletonAnimation;

    /// <summary>The figures of the side that is watched, and of the other one.</summary>
    public string playerGateDataAsset, matchPlayerGateDataAsset;

    /// <summary>
    /// Runs in step with experiencePointDivideList: both are filled, cleared and dequeued together,
    /// so the heads belong to the same enemy.
    /// </summary>
    readonly Queue<int> generateEnemyIdList = [];
    readonly Queue<float> experiencePointDivideList = [];

    /// <summary>Those still on their way out.</summary>
    readonly List<EnemyObject> actionCheckEnemyList = [];

    readonly BattleRandom enemyRandom = new();
    readonly Action<BaseSoldierUnit> startAction;
    /// <summary>
    /// Runs on from wave to wave; a new wave doesn't set it back.
    /// </summary>
    int uniqueId = 1;
    float firingAngle, addAngle;
    Func<int, MemberType, EnemyObject>? generateEnemy;
    Action<float> getExperiencePoint = static _ => { };
    Reference<Vector2> effectPosition = new();
    Reference<bool> isEnemyAction = new(), isPlayBattle = new();

    public EnemyAppearanceGate() => startAction = StartAction;

    public override GimmickType GimmickType => GimmickType.EnemyAppearanceGate;

    [Derived] public MemberType MemberType { get; private set; }

    /// <summary>Some of the wave are still inside.</summary>
    public bool IsReleasing => generateEnemyIdList.Count > 0;

    public AreaConditionManager ConditionManager { get; } = new();

    /// <summary>
    /// Zero while frozen or shocked. The figures run on the gate's local time, so an opening halts
    /// too, and with it the release of the next enemy.
    /// </summary>
    public override float LocalTimeScale => ConditionManager.IsFreeze() || ConditionManager.IsElectricShock() ? 0 : base.LocalTimeScale;

    /// <param name="getExperiencePoint">Gives experience to the hero whom its enemies are after.</param>
    /// <param name="effectPosition">Where that one is.</param>
    public void Initialize(
        Func<int, MemberType, EnemyObject> generateEnemy, int seed, MemberType memberType, WatchPlayerType watchPlayer, Action<float> getExperiencePoint,
        Reference<Vector2> effectPosition, Reference<bool> isEnemyAction, Reference<bool> isPlayBattle)
    {
        (this.generateEnemy, this.getExperiencePoint, this.effectPosition) = (generateEnemy, getExperiencePoint, effectPosition);
        (this.isEnemyAction, this.isPlayBattle, MemberType) = (isEnemyAction, isPlayBattle, memberType);
        var look = FigureKit.Find(PvpDefine.IsWatchMember(watchPlayer, memberType) ? playerGateDataAsset : matchPlayerGateDataAsset);
        Show(wingSkeletonAnimation, look, AnimationNameWing);
        Show(gateSkeletonAnimation, look, AnimationNameLoop);
        gateSkeletonAnimation.CompleteCallback = OnComplete;
        enemyRandom.SetSeed(seed);
        // Seeded from enemyRandom, so it must follow the line above and precede the flight
        // routine, which draws from it. With a generator of its own, the flight doesn't shift the
        // seeds that enemies get.
        moveRandom.SetSeed(enemyRandom);
        Object.Place.MovesInSteps = true;
        StartRoutine(FloatAbout());
        ConditionManager.Initialize(null);
        ConditionManager.SetSkeletonData(wingSkeletonAnimation, gateSkeletonAnimation);
        ConditionManager.SetArea(effectArea);
    }

    /// <summary>A wave begins; whoever hasn't come out yet stays away.</summary>
    public void SetEnemyIdList(PvpWaveData pvpWaveData)
    {
        generateEnemyIdList.Clear();
        experiencePointDivideList.Clear();
        // An empty wave only empties the queues: no opening starts, and the division by the count
        // isn't reached.
        if (pvpWaveData.EnemyIdList.Count == 0)
            return;
        pvpWaveData.EnemyIdList.ForEach(generateEnemyIdList.Enqueue);
        foreach (float share in BattleEnemyManager.DivideExperience(pvpWaveData.WaveExperience, pvpWaveData.EnemyIdList.Count))
            experiencePointDivideList.Enqueue(share);
        (firingAngle, addAngle) = (0, 360f / pvpWaveData.EnemyIdList.Count);
        gateSkeletonAnimation.Play(AnimationNameOpen);
        // However long it has waited, from here on each match looks the same.
        wingSkeletonAnimation.Play(AnimationNameWing, isLoop: true);
    }

    /// <summary>Somebody freezes or shocks the whole field.</summary>
    public void ReceiveAbnormalIgnoreImmunity(AttackRelay attackRelay)
    {
        if (!isPlayBattle)
            return;
        foreach (var condition in attackRelay.ConditionDataList)
            ConditionManager.SetIgnoreImmunity(condition, Object, null);
    }

    public override void ObjectFixedUpdate()
    {
        // Takes OwnTimeScale, because LocalTimeScale is 0 during a freeze and would keep the
        // freeze from running out.
        ConditionManager.Update(OwnTimeScale * BattleUtility.I.Time.DeltaTime);
        // Backwards, since StartAction removes the entry at hand. This catches enemies whose push
        // is over without their callback having come.
        for (int i = actionCheckEnemyList.Count - 1; i >= 0; i--)
            if (!actionCheckEnemyList[i].IsHitback)
                StartAction(actionCheckEnemyList[i]);
    }

    public override void SetGray(float grayAmount) => wingSkeletonAnimation.GrayAmount = gateSkeletonAnimation.GrayAmount = grayAmount;

    public override void SetGrayScale(float grayScale) => SetGray(grayScale);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // A release after this finds no generator and does nothing.
        generateEnemy = null;
        ConditionManager.Destroy();
    }

    void Show(EnlargementSkeletonAnimation figure, FigureData look, string motion)
    {
        figure.Initialize(look);
        figure.SelfDeltaTime = new(() => LocalDeltaTime);
        figure.Play(motion, isLoop: true);
    }

    /// <summary>
    /// Two enemies give open, release, close, open, release, close, loop. Only the last motion
    /// repeats; a looping open or close would break the chain.
    /// </summary>
    void OnComplete(PlayingMotion motion)
    {
        if (motion.Name == AnimationNameOpen)
        {
            gateSkeletonAnimation.Play(AnimationNameClose);
            Release();
        }
        else if (motion.Name == AnimationNameClose)
            gateSkeletonAnimation.Play(generateEnemyIdList.Count > 0 ? AnimationNameOpen : AnimationNameLoop, isLoop: generateEnemyIdList.Count == 0);
    }

    /// <summary>The first one flies straight up, the others turn round the gate with the clock. None acts before it has flown out.</summary>
    void Release()
    {
        // The queue can be empty even after an opening, when an empty wave has cleared it in the
        // meantime.
        if (generateEnemy == null || !generateEnemyIdList.TryDequeue(out int enemyId))
            return;
        var enemy = generateEnemy(enemyId, MemberType);
        var position = Rounded(Position);
        enemy.Center = position;
        enemy.Random.SetSeed(enemyRandom);
        float angle = firingAngle * MathF.PI / 180;
        // The push goes away from a point one unit behind the flight direction. With four enemies
        // the step is 90 degrees: at 0 the point lies below and the enemy flies up, at 90 it lies
        // to the left and the enemy flies right.
        var origin = Rounded(position - new Vector2(Trigonometry.Sin(angle), Trigonometry.Cos(angle)));
        enemy.ReceiveHitback(HitbackAmount, origin, isKeepForceVector: true, isIgnoreHitbackRate: true);
        // Taken now and kept by the callback below, so an enemy still pays its share if it dies
        // after the next wave has cleared the queue.
        float experience = experiencePointDivideList.Dequeue();
        enemy.OnDeathEndCallback += _ =>
        {
            getExperiencePoint(experience);
            BattleUtility.I.Effect.GetEffect(EffectType.GoldAndExpGettingEffect, effectPosition);
        };
        // Holds it still until StartAction puts the shared isEnemyAction in this place.
        enemy.IsAction = new(static () => false);
        enemy.HitbackCallback += startAction;
        enemy.SetEnemyUniqueId(uniqueId++);
        actionCheckEnemyList.Add(enemy);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.PvpEnemyAppearance, Object);
        firingAngle += addAngle;
    }

    /// <summary>
    /// Reached by the hitback callback or by the check in ObjectFixedUpdate, whichever comes first.
    /// Leaving the list and unsubscribing together keep the other way from starting the same enemy
    /// again.
    /// </summary>
    void StartAction(BaseSoldierUnit unit)
    {
        if (unit is not EnemyObject enemy)
            return;
        actionCheckEnemyList.Remove(enemy);
        enemy.IsAction = isEnemyAction;
        enemy.HitbackCallback -= startAction;
    }

    static Vector2 Rounded(Vector2 point) => new(BattleUtility.Round(point.X, PositionDigits), BattleUtility.Round(point.Y, PositionDigits));
}

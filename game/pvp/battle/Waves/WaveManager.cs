/*
 * Runs the waves of a match from the seed that Initialize gets: NextWave draws a row and raises
 * WaveStartCallback, and ObjectFixedUpdate measures the time until the next draw. Each foe removed
 * leads to UpdateWaveTime, which finds out whether a side is through, hands out the lead and notes
 * in updateWaveType how fast it went. That note decides the length of the following wave.
 * Initialize must come first, then LoadEnemyData, then FirstWaveStart, because loading and drawing
 * take numbers from the same random.
 */
namespace Tessaron.Pvp.Wave;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Item;
using Tessaron.Data;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;
using Tessaron.Pvp.Item;

/// <summary>
/// Sends wave after wave: both sides get the same foes. The sooner they are gone, the sooner the next ones come; who is first
/// takes the lead and gets strength for knacks.
/// </summary>
public sealed class WaveManager : Component
{
    const string AnimatorName = "TakenTheLead";
    const int FirstGroupKillPoint = 10;
    /// <summary>
    /// The first wave lasts 20 seconds. Later ones move by at most one second at a time between 1
    /// and 30, and only waves that nobody clears lead beyond 20.
    /// </summary>
    const float DefaultWaveTime = 20, DefaultHalfWaveTime = 10, UpperLimitWaveTime = 30, ShortestWaveTime = 1;

    [Field] Animator? takenTheLead1P, takenTheLead2P;

    /// <summary>
    /// Equal seeds give equal waves only while the draws keep their order and number. An additional
    /// draw anywhere shifts all that follow.
    /// </summary>
    readonly BattleRandom random = new();
    List<PvpWaveData> pvpWaveDataList = [];
    bool isPlayerFirstGroupKillBonus, isOpponentFirstGroupKillBonus, isFirstGroupKill;
    Vector2 pvpBattleBossPosition;
    UpdateWaveType updateWaveType;
    PvpPlayerManager pvpPlayerManager = null!;
    PvpEnemyManager pvpEnemyManager = null!;
    PvpItemManager pvpItemManager = null!;
    Reference<bool> isPlayBattle = new();

    /// <summary>Raised with the number of the wave and its row.</summary>
    public event Action<int, PvpWaveData>? WaveStartCallback;

    /// <summary>0 before the first.</summary>
    public int NowWave { get; private set; }

    /// <summary>Seconds that the current one lasts at most.</summary>
    public float WaveTime { get; private set; } = DefaultWaveTime;

    /// <summary>Seconds since it began.</summary>
    public float WaveStopWatch { get; private set; }

    /// <summary>Whether foes of a side are still to come out of its gate.</summary>
    [Derived] public Func<MemberType, bool> IsReleasing { get; set; } = static _ => false;

    /// <summary>All who may come.</summary>
    public IEnumerable<int> EnemyIdList => pvpWaveDataList.SelectMany(row => row.EnemyIdList).Distinct();

    /// <summary>Whether the lead is worth anything to anybody.</summary>
    public bool IsFirstGroupKillAction => isPlayerFirstGroupKillBonus || isOpponentFirstGroupKillBonus;

    public void Initialize(
        PvpPlayerManager pvpPlayerManager, PvpEnemyManager pvpEnemyManager, PvpItemManager pvpItemManager, Reference<bool> isPlayBattle, int seed,
        PvpStageNameData pvpStageNameData)
    {
        (this.pvpPlayerManager, this.pvpEnemyManager, this.pvpItemManager, this.isPlayBattle) = (pvpPlayerManager, pvpEnemyManager, pvpItemManager, isPlayBattle);
        updateWaveType = UpdateWaveType.WaveStartStillEnemyExist;
        (WaveTime, WaveStopWatch) = (DefaultWaveTime, 0);
        isPlayerFirstGroupKillBonus = HasKnacks(pvpPlayerManager.PvpMainPlayer);
        isOpponentFirstGroupKillBonus = HasKnacks(pvpPlayerManager.MatchPlayer);
        // Sorting by Pattern gives NextWave a fixed order to walk through, so that the same number
        // drawn hits the same row.
        pvpWaveDataList =
            [.. DataStore.Stage.LoadPvpMaster(pvpStageNameData.WaveId).Where(row => row.EnemyAttribute == pvpStageNameData.EnemyAttribute).OrderBy(row => row.Pattern)];
        random.SetSeed(seed);
        pvpEnemyManager.RemoveEnemyCallback += UpdateWaveTime;
        takenTheLead1P?.Object.IsActiveSelf = false;
        takenTheLead2P?.Object.IsActiveSelf = false;

        static bool HasKnacks(PvpPlayerObject player) => player.CharacterData.TechnicalAttackDataList.Count > 0;
    }

    /// <summary>For a replay in which the opponent stands at the left.</summary>
    public void ExchangeBanners() => (takenTheLead1P, takenTheLead2P) = (takenTheLead2P, takenTheLead1P);

    /// <summary>Loads the figures of all waves and puts the referee in its place.</summary>
    public void LoadEnemyData(Action onComplete)
    {
        pvpEnemyManager.LoadEnemySkeletonAssets([.. EnemyIdList]);
        pvpEnemyManager.SetLoadEnemySkeletonCompleteAction(() =>
        {
            // Drawn even if no referee is found, so that the waves after it don't depend on that.
            int seed = random.Range(int.MinValue, int.MaxValue);
            // Pattern 0 marks the referee's row, of which only the first id is used. NextWave
            // leaves this row out.
            if (pvpWaveDataList.Find(row => row.Pattern == 0) is { EnemyIdList: [var referee, ..] })
                pvpEnemyManager.GeneratePvpBossEnemy(referee, pvpBattleBossPosition, seed);
            onComplete();
        });
    }

    /// <summary>The count has ended for the first time.</summary>
    public void FirstWaveStart()
    {
        // Once waves are running a further call changes nothing. Otherwise it would draw a wave
        // too early and move random on.
        if (NowWave >= 1)
            return;
        NowWave = 0;
        NextWave();
    }

    /// <summary>Draws the next one by weight.</summary>
    public void NextWave()
    {
        isFirstGroupKill = false;
        NowWave++;
        // Only rows with a Pattern above 0 count. With rates of 20, 30 and 50 the number lies
        // between 1 and 100. For 45 the first row leaves 25, the second brings it to -5, and so
        // the second is taken.
        int left = random.Range(1, pvpWaveDataList.Sum(row => row.Pattern > 0 ? row.RateValue : 0) + 1);
        foreach (var row in pvpWaveDataList)
        {
            if (row.Pattern <= 0 || (left -= row.RateValue) > 0)
                continue;
            WaveStartCallback?.Invoke(NowWave, row);
            return;
        }
    }

    public void ObjectFixedUpdate()
    {
        if (!isPlayBattle)
            return;
        WaveStopWatch += BattleUtility.I.Time.DeltaTime;
        if (WaveStopWatch < WaveTime)
            return;
        // From 20 seconds, a wave cleared early leads to 19 and one that nobody cleared to 21.
        // Clearing in the later half adds a second, too, but not beyond 20: 17 becomes 18, and 20
        // stays. After a wave of 25 seconds that was cleared the next has 24.
        WaveTime = updateWaveType switch
        {
            UpdateWaveType.TookHalfTimeAllEliminate => Math.Min(DefaultWaveTime, WaveTime + 1),
            UpdateWaveType.WaveStartStillEnemyExist => Math.Min(UpperLimitWaveTime, WaveTime + 1),
            _ => Math.Max(ShortestWaveTime, WaveTime - 1),
        };
        // WaveTime is set before this, so those who hear WaveStartCallback read the length of the
        // new wave. WaveStopWatch still holds the old time then.
        NextWave();
        WaveStopWatch = 0;
        updateWaveType = UpdateWaveType.WaveStartStillEnemyExist;
    }

    /// <summary>One of the foes has gone.</summary>
    public void UpdateWaveTime(EnemyObject enemyObject)
    {
        // The sides are crossed: the player is through when no foes of MatchPlayer are left, and
        // the opponent when none of Player are.
        bool isMatchPlayerClear = IsClear(MemberType.Player), isPlayerClear = IsClear(MemberType.MatchPlayer);
        // NextWave resets the flag, so the lead is taken once a wave at most. If both are through
        // at the same call, the player gets it.
        if (!isFirstGroupKill && IsFirstGroupKillAction)
        {
            if (isPlayerClear)
                TakeTheLead(takenTheLead1P, pvpPlayerManager.PvpMainPlayer, isPlayerFirstGroupKillBonus, enemyObject);
            else if (isMatchPlayerClear)
                TakeTheLead(takenTheLead2P, pvpPlayerManager.MatchPlayer, isOpponentFirstGroupKillBonus, enemyObject);
        }
        // Nobody has to wait any longer: the next ObjectFixedUpdate during play reaches the limit
        // and starts another wave.
        if (isPlayerClear && isMatchPlayerClear)
            WaveStopWatch = WaveTime;
        // The first side to be through settles the type, and the second can't change it. In a wave
        // of 20 seconds, 8 seconds give HalfTimeAllEliminate and 12 give TookHalfTimeAllEliminate.
        if ((isPlayerClear || isMatchPlayerClear) && updateWaveType == UpdateWaveType.WaveStartStillEnemyExist)
            updateWaveType = WaveTime > DefaultWaveTime ? UpdateWaveType.DefaultOverAndAllEliminate
                : WaveStopWatch < DefaultHalfWaveTime ? UpdateWaveType.HalfTimeAllEliminate
                : UpdateWaveType.TookHalfTimeAllEliminate;
    }

    public void SetPvpBattleBossPosition(Vector2 position) => pvpBattleBossPosition = position;

    protected override void OnDestroyed() => (WaveStartCallback, IsReleasing) = (null, static _ => false);

    /// <summary>
    /// An empty ground isn't enough: if the first foe falls before the second has left the gate,
    /// the side isn't through yet.
    /// </summary>
    bool IsClear(MemberType side) => !pvpEnemyManager.IsExist(side) && !IsReleasing(side);

    void TakeTheLead(Animator? banner, PvpPlayerObject player, bool isBonus, EnemyObject lastEnemy)
    {
        isFirstGroupKill = true;
        banner?.Object.IsActiveSelf = true;
        banner?.Play(AnimatorName, 0, 0);
        // A side without knacks still gets the banner and uses up the lead of this wave, but no
        // strength flies to it.
        if (!isBonus)
            return;
        var strength = pvpItemManager.TechnicalAttackPointObject();
        strength.SetValue(FirstGroupKillPoint, GatheringItemObject.ValueType.TechnicalAttackPoint);
        strength.StartGathering(lastEnemy.Center, player, random);
    }
}

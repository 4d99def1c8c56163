/*
 * Connects the match to what is shown of it. Initialize pairs each hero with its boons, deck and
 * user data, puts the watched pair first, and then hands out references that the gauges poll and
 * callbacks that the match raises. The pause and the result are only kept as delegates there, and
 * built when Pause is first read or ResultStart is called. IsResult closes the match for this
 * class: from then on no pause starts and no second result is shown.
 */
namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;
using Tessaron.Pvp.Skill;
using Tessaron.Pvp.Wave;
using Tessaron.Util;

/// <summary>
/// Everything that is written and drawn over a match. The watched side stands at the left, whichever it is. Nothing in the match
/// is changed from here.
/// </summary>
public sealed partial class PvpUIManager : Component
{
    /// <summary>With the arrow that tells whose hero is whose.</summary>
    const float HeroBarsHeight = 0.68f;

    public DamageNotationManager damageNotationManager;
    public PvpStartDirection pvpStartDirection;

    [Field] PanelVeil backBlack;
    [Field] EnemyTargetting enemyTargetting;
    [Field] PvpPlayerStatus playerStatus, matchPlayerStatus;
    [Field] EnemyPositionTagManager enemyPositionTagManager;
    [Field] FocusSign focusSign;
    [Field] EnemyLevelGauge enemyLevelGauge;
    [Field] PvpGameTimeAnimation pvpGameTimeAnimation;
    [Field] WaveGauge waveGauge;
    [Field] ComboAnimation comboAnimation;
    [Field] PauseButton pauseButton;
    [Field] CharacterDetailDialog characterDetailDialog;
    [Field] WeaponDetailDialog weaponDetailDialog;

    // Both are built when they are needed for the first time.
    [Field] PvpPause pvpPause;
    [Field] PvpResult pvpResult;

    PvpPause? pause;
    Func<PvpPause> buildPause = null!;
    Action showResult = null!;

    /// <summary>The result begins; its screen stands already.</summary>
    public event Action? ResultStartCallback;

    public DamageNotationManager DamageNotationManager => damageNotationManager;
    /// <summary>
    /// Reading this builds the pause if there is none yet, and fails before Initialize has set
    /// buildPause.
    /// </summary>
    public PvpPause Pause => pause ??= buildPause();
    /// <summary>
    /// Looks at the field and not at Pause, so that asking doesn't build one.
    /// </summary>
    public bool IsPause => pause is { Object.IsActive: true };
    public bool IsResult { get; private set; }

    [Derived] public Reference<bool> IsPlayBattle { get; set; } = new(static () => true);

    public void Initialize(
        PvpPlayerObject playerObject, PvpPlayerObject matchPlayerObject, PvpEnemyManager enemyManager, WaveManager waveManager, CameraMove cameraMove,
        PvpSpecialSkillManager playerSpecialSkillManager, PvpSpecialSkillManager matchPlayerSpecialSkillManager, PlayerWeaponDeckManager playerWeaponDeckManager,
        PlayerWeaponDeckManager matchPlayerWeaponDeckManager, StartCountDown startCountDown, PvpGameTimer pvpGameTimer, Reference<bool> isPlayBattle,
        PvpReplayLogData pvpBattleData, WatchPlayerType watchPlayer, bool isPractice, bool isRematch, bool isReplay)
    {
        // Each hero is bound to its own data before the sides are put in order, so that changing
        // places can't mix them up. Below, first is the watched side and second the other one.
        var own = new ShownSide(playerObject, playerSpecialSkillManager, playerWeaponDeckManager, pvpBattleData.OwnData);
        var other = new ShownSide(matchPlayerObject, matchPlayerSpecialSkillManager, matchPlayerWeaponDeckManager, pvpBattleData.MatchPlayerData);
        var (first, second) = PvpDefine.PutWatchedFirst(watchPlayer, own, other);
        BattleUtility.I.HeroRoom.BarsHeight = HeroBarsHeight;
        if (watchPlayer == WatchPlayerType.MatchPlayer)
            waveManager.ExchangeBanners();
        (IsPlayBattle, this.watchPlayer) = (isPlayBattle, watchPlayer);
        // OnAddEnemyObject chooses colours and bars by watchPlayer, so that field has to be set
        // before the first enemy is announced.
        enemyManager.AddEnemyCallback += OnAddEnemyObject;
        damageNotationManager.IsFaint = IsOthersHit;
        // Kept for ResultStart, so the hearts are read when the match ends and not now.
        showResult = () =>
        {
            var result = pvpResult.Copy(Object);
            result.Initialize(pvpBattleData, watchPlayer, isPractice, isRematch, isReplay);
            result.ResultStart(first.Player.GetHitPointRate(), second.Player.GetHitPointRate());
        };
        buildPause = () => BuildPause(first, pvpBattleData.PvpStageNameData, startCountDown, isPractice, isReplay);
        enemyTargetting.Initialize(
            (position, range) => first.Player.SearchUnit(position, range, AttackerType.Enemy, []), new(() => first.Player.Center), new(() => first.Player.Distance),
            first.Player.PlayerWeaponManager.PlayerWeaponInformationList);
        enemyLevelGauge.Initialize(new(() => enemyManager.EnemyLevel));
        characterDetailDialog.Initialize(first.Player);
        Connect(playerStatus, MemberType.Player, first);
        Connect(matchPlayerStatus, MemberType.MatchPlayer, second);
        // Rounded up, so 9.2 seconds show as 10, and 0 appears only when no time is left.
        pvpGameTimeAnimation.Initialize(new(() => (int)MathF.Ceiling(pvpGameTimer.GameTimer)));
        waveGauge.Initialize(new(() => waveManager.WaveStopWatch));
        // The wave that is already running is set by hand; the callback below brings the ones that
        // start later.
        waveGauge.SetWaveTime(waveManager.NowWave, waveManager.WaveTime);
        waveManager.WaveStartCallback += (wave, _) => waveGauge.SetWaveTime(wave, waveManager.WaveTime);
        comboAnimation.Initialize(first.Player.ComboManager);
        enemyPositionTagManager.Initialize(enemyManager, cameraMove);
        focusSign.Initialize((PvpCameraMove)cameraMove, second.Player, second.Data.Name);
        pauseButton.Initialize(() => Pause.PauseStart(), new(() => IsPause || IsResult));
        pvpStartDirection.Dye2P = second.Player.Dye;
        pvpStartDirection.Initialize(first.Data.Name, first.Deck, first.Player.CharacterData, second.Data.Name, second.Deck, second.Player.CharacterData);
        var time = BattleUtility.I.Time;
        time.GameStopCallback += SetBackBlack;
        time.PauseScreenSwitchingCallback += SetBackBlack;
        time.GameRestartCallback += () => backBlack.IsDark = false;
    }

    public void StartPvpAnimation(Action callback) => pvpStartDirection.StartAnimation(callback);

    public void PauseStart()
    {
        // Checked before Pause is read, so that no pause is built once the result has begun.
        if (!IsResult)
            Pause.PauseStart();
    }

    /// <summary>Once: the clock and a fall may come in the same step.</summary>
    public void ResultStart()
    {
        if (IsResult)
            return;
        // Set before anything is shown, so that a further call made meanwhile by the result or a
        // listener turns back above.
        IsResult = true;
        // Showing the result stops the game, and the veil stays out of sight even if SetBackBlack
        // is called for it.
        backBlack.Object.IsActiveSelf = false;
        showResult();
        ResultStartCallback?.Invoke();
    }

    /// <summary>All but what has stopped the match turns dark.</summary>
    public void SetBackBlack(SceneObject? stopper)
    {
        // What is gone or doesn't lie on a canvas has no place among siblings, so the veil is left
        // as it is.
        if (!stopper.IsAlive() || stopper.Get<CanvasRect>() == null)
            return;
        backBlack.IsDark = true;
        backBlack.Object.SetParent(stopper.Parent, keepWorldPlace: false);
        // The order matters: the veil goes last among the siblings and then the stopper goes
        // behind it in the list, which leaves the veil over all others and under the stopper
        // alone. The other way round it would cover the stopper, too.
        backBlack.Object.SiblingIndex = int.MaxValue;
        stopper.SiblingIndex = int.MaxValue;
    }

    protected override void OnDestroyed()
    {
        // Lets go of the reference that was handed in, and with it of whatever that reads from.
        IsPlayBattle = new();
        ResultStartCallback = null;
    }

    /// <summary>
    /// Needs IsPlayBattle to be set already, for the status takes the reference as it is now.
    /// </summary>
    void Connect(PvpPlayerStatus status, MemberType memberType, ShownSide side)
    {
        var (player, boons) = (side.Player, side.Boons.SkillManager);
        status.Initialize(side.Data.Name, memberType, player, IsPlayBattle);
        player.PlayerWeaponManager.HaveWeaponUpdateCallback += status.WeaponWaitManager.OnHaveWeaponUpdate;
        player.PlayerWeaponManager.HaveExceptionalWeaponUpdateCallback += status.WeaponWaitManager.OnHaveWeaponUpdate;
        player.HitPointRate += status.PlayerGauge.GaugeUpdate;
        // The jump gauge is told to show only while there are points left.
        player.JumpPointRate += (most, now) => status.PlayerGauge.jumpGauge.GaugeUpdate(most, now, now > 0);
        // The whole list is passed on at each change, repeated boons included; SkillUpdate finds
        // out by itself which ones are new.
        side.Boons.ChangeSkillCallback += _ => status.SkillUpdate([.. boons.SkillControllerList.Select(static controller => controller.SpecialSkillData!)]);
        player.OnReceiveDamageCallback += damage =>
        {
            // Only a loss shakes the heart; callbacks with another sign leave it still.
            if (damage.ValueSign == ValueSign.Minus)
                status.HeartVibration();
        };
    }

    /// <summary>
    /// Runs once, from the first reading of Pause, and ties the copy to the watched hero. The level
    /// is passed as a reference, so a pause that was built early still shows the present one.
    /// </summary>
    PvpPause BuildPause(ShownSide side, PvpStageNameData stage, StartCountDown startCountDown, bool isPractice, bool isReplay)
    {
        var (player, built) = (side.Player, pvpPause.Copy(Object));
        var hero = player.CharacterData.Data;
        UIManager.InitializeWeaponIcons(built.Object, player.CharacterData);
        built.Object.GetBelow<CharaSkeletonGraphicView>()?.SetSkeleton(hero.ModelName, hero.AdjustScale, hero.AdjustMix);
        built.Initialize(
            player.CharacterData, new(() => player.BattleLevel), player.PlayerWeaponManager.PlayerWeaponInformationList, characterDetailDialog, weaponDetailDialog,
            side.Boons.GettingSpecialSkillList, stage, pvpGameTimeAnimation);
        // A replay is asked about first, so one of a practice match still gets the words for
        // watching.
        built.LeaveTerm = isReplay ? "Duel_StopWatching" : isPractice ? "Duel_LeavePractice" : "BackToPvpTop";
        // Also keeps out a pause that was built before the result and is started afterwards.
        built.CanPause.SetReference(() => !IsResult);
        built.RestartCallback += () =>
        {
            // IsDirection is true once the opening scene is over. A pause during that scene needs
            // no count, because the scene watches the stopped time itself and runs on. A replay
            // passes isCountSkip.
            if (pvpStartDirection.IsDirection)
                startCountDown.CountStart(isTimePause: true, isCountSkip: isReplay);
        };
        return built;
    }

    /// <summary>
    /// Holds together all that belongs to one hero, so that PutWatchedFirst can exchange both sides
    /// in one go.
    /// </summary>
    readonly record struct ShownSide(PvpPlayerObject Player, PvpSpecialSkillManager Boons, PlayerWeaponDeckManager Deck, PvpUserData Data);
}

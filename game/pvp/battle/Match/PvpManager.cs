/*
 * Sets up a match from its record and ties the managers together. Initialize seeds the random
 * streams, has ManagerInitialize give the managers their partners and seeds, and then starts
 * loading behind a dark screen. From there the callbacks wired in ConnectStage carry control on:
 * the field is cleared, the enemies are loaded and the curtain opens on the entrance and the
 * count. The end of a count comes back to BeginPlay, which sets the field going, and the end of
 * the game timer starts the result. Seeds are drawn one after another from a single stream, so the
 * order of the calls here is part of what a record relies on.
 */
namespace Tessaron.Pvp;

using Tessaron.Battle;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;
using Tessaron.Pvp.Input;
using Tessaron.Pvp.Item;
using Tessaron.Pvp.Replay;
using Tessaron.Pvp.Route;
using Tessaron.Pvp.Skill;
using Tessaron.Pvp.Stage;
using Tessaron.Pvp.UI;
using Tessaron.Pvp.Wave;
using Tessaron.Util;

/// <summary>
/// A match from its hand-over to its result. All chances come from the seed of its record, and everything that decides moves in
/// its steps, so that the record alone leads to the same end again.
/// </summary>
[ExecutionOrder(int.MinValue + 1)]
public sealed partial class PvpManager : BaseBattleManager
{
    /// <summary>Seconds by the real clock after which a match ends that somebody has left standing.</summary>
    public const int BattleLimitTime = 1500;

    /// <summary>Of the decks that matches send.</summary>
    public const int PvpVersion = 3;

    /// <summary>Of the records that are made here.</summary>
    public const int ReplayVersion = PvpReplayCheck.ReplayVersion;

    /// <summary>Of a record that can't be seen again.</summary>
    public const int UnreplayableVersion = -1;

    /// <summary>What only replays have.</summary>
    public SceneObject replayOption;

    /// <summary>
    /// These are used without a null check from Initialize on, so they have to be in place before
    /// it runs.
    /// </summary>
    public PvpPlayerManager playerManager;
    public PvpEnemyManager enemyManager;
    public PvpGimmickManager gimmickManager;
    public PvpItemManager itemManager;
    public PvpInputManager inputManager;
    public PvpUIManager uIManager;
    public RoutePointManager routePointManager;
    public WaveManager waveManager;
    public ReplayManager replayManager;
    public StartCountDown startCountDown;
    public BackgroundScroll backgroundScroll;

    PvpStageManager stageManager = null!;
    /// <summary>
    /// OnStep does nothing until isEndStageLoad is set, and nothing more once isBattleLimitTime is.
    /// isFadeIn turns true only when the fade has ended, and until then neither the time limit nor
    /// a pause from ApplicationPause can strike.
    /// </summary>
    bool isFadeIn, isPractice, isReplay, isRematch, isEndStageLoad, isBattleLimitTime;
    /// <summary>
    /// OnFrame compares this with the current time: after 1500 seconds the match still goes on,
    /// after 1501 it ends. Practice and replay are exempt.
    /// </summary>
    long entryTime;
    WatchPlayerType watchPlayer;
    PvpReplayLogData pvpBattleData = new();

    public PlayerWeaponDeckManager MatchPlayerWeaponDeckManager { get; } = new();
    public PvpSpecialSkillManager PlayerSpecialSkillManager { get; } = new();
    public PvpSpecialSkillManager MatchPlayerSpecialSkillManager { get; } = new();
    public PvpGameTimer PvpGameTimer { get; } = new();
    /// <summary>
    /// Already read in ManagerInitialize before playerManager.Initialize is called, so
    /// playerManager must have both heroes by then.
    /// </summary>
    public PvpPlayerObject PlayerObject => playerManager.PvpMainPlayer;
    public PvpPlayerObject MatchPlayerObject => playerManager.MatchPlayer;
    public bool IsReplay => isReplay;

    /// <summary>It can be seen: the entrance begins.</summary>
    public bool IsFadeIn => isFadeIn;

    /// <summary>The record of this match; whole as soon as its result begins.</summary>
    public PvpReplayLogData PvpBattleData => pvpBattleData;

    /// <summary>
    /// OnStep moves the game timer on only while this is true, whereas heroes, enemies and items
    /// are already stepped during the count.
    /// </summary>
    public override bool IsPlayBattle => startCountDown.IsCountEnd && !isBattleLimitTime;

    static BattleUtility Hub => BattleUtility.I;

    public override void Initialize()
    {
        // The flag is static and would outlast the match, so OnDestroyed takes it back.
        BattleRandom.IsSeedNeeded = true;
        SetData();
        // The record's seed starts the global generator. Its first draw seeds
        // BattleUtility.Random, and the next one starts the stream of seeds in ManagerInitialize.
        // A further draw in between would change everything that follows for the same record.
        RandomGenerator.Global.Seed(pvpBattleData.Seed);
        BattleUtility.Random.SetSeed(RandomGenerator.Global.Range(int.MinValue, int.MaxValue));
        ManagerInitialize();
        Hub.Time.GameRestartCallback += ListenToBackKey;
        SetFieldAction(false);
        // A stop also halts gimmicks and enemies. BeginPlay releases them again at the end of the
        // next count.
        Hub.Time.GameStopCallback += _ => SetFieldAction(false);
        startCountDown.CountEndCallback += BeginPlay;
        Hub.Sound.AddLoadingSe(PvpSounds.Needed);
        Hub.Sound.RegisterBgm([BgmDefine.PvpResultWin, BgmDefine.PvpResultLose, pvpBattleData.PvpStageNameData.Bgm]);
        ListenToBackKey();
        // The pause is already registered, but the key stays off until the entrance animation is
        // over or ApplicationPause turns it on.
        Director.I.BackKey.SetEnabled(false);
        PvpGameTimer.IsPlayBattle.CopyReference(IsPlayBattleFunc);
        // Comes after sounds and pools have been requested and the stage hangs on
        // AwakeResourceCallback, so that loading finds them all registered.
        Hub.AwakeResourceLoadStart();
        // With a time of 0 the screen is dark at once, and it stays so until OpenCurtain fades in.
        Director.I.Fade.FadeOut(null, 0, isMark: true);
        Director.I.Fade.SetEnableRaycast(false);
        replayOption.IsActiveSelf = isReplay;
    }

    /// <summary>Connects everybody with everybody. The order decides who draws which chance.</summary>
    public void ManagerInitialize()
    {
        // Each NextSeed takes one number from this stream: first the two skill managers, then
        // players, enemies, gimmicks and, after the stage, the waves. A draw added, dropped or
        // moved gives every later one another seed.
        var seeds = new BattleRandom(RandomGenerator.Global.Range(int.MinValue, int.MaxValue));
        stageManager = (PvpStageManager)Hub.Stage;
        PlayerSpecialSkillManager.Initialize(NextSeed(), pvpBattleData.SpecialSkillIdList, pvpBattleData.SpecialSkillAcquisitionType);
        MatchPlayerSpecialSkillManager.Initialize(NextSeed(), pvpBattleData.SpecialSkillIdList, pvpBattleData.SpecialSkillAcquisitionType);
        // Only the hero who isn't watched gets a dye here; the watched one is left as he is.
        var (watched, other) = PvpDefine.PutWatchedFirst(watchPlayer, (User: pvpBattleData.OwnData, Hero: PlayerObject), (User: pvpBattleData.MatchPlayerData, Hero: MatchPlayerObject));
        other.Hero.Dye = TwinLivery.Find(watched.User, other.User);
        playerManager.Initialize(
            enemyManager, gimmickManager, uIManager, inputManager, waveManager, cameraMove, PlayerSpecialSkillManager, MatchPlayerSpecialSkillManager, IsPlayBattleFunc,
            pvpBattleData, PlayerWeaponDeckManager, MatchPlayerWeaponDeckManager, isReplay, NextSeed());
        enemyManager.Initialize(PlayerObject, MatchPlayerObject, uIManager, IsPlayBattleFunc, isReplay, NextSeed());
        gimmickManager.Initialize(
            PlayerObject, MatchPlayerObject, enemyManager, itemManager, waveManager, PlayerWeaponDeckManager, MatchPlayerWeaponDeckManager, IsPlayBattleFunc, NextSeed(),
            watchPlayer, pvpBattleData.WeaponAppearanceType);
        ((PvpBattleUnitManager)Hub.BattleUnit).Initialize(PlayerObject, MatchPlayerObject, enemyManager, watchPlayer);
        ConnectStage(seeds);
        inputManager.Initialize(playerManager, enemyManager, itemManager, routePointManager, pvpBattleData, watchPlayer, isReplay, IsPlayBattleFunc);
        waveManager.Initialize(playerManager, enemyManager, itemManager, IsPlayBattleFunc, NextSeed(), pvpBattleData.PvpStageNameData);
        // Joined before BeginPlay, which Initialize adds after this method, so the first wave
        // starts before the field is set going. Counts after a pause don't start it again.
        startCountDown.CountEndCallback += isFirst =>
        {
            if (isFirst)
                waveManager.FirstWaveStart();
        };
        uIManager.Initialize(
            PlayerObject, MatchPlayerObject, enemyManager, waveManager, cameraMove, PlayerSpecialSkillManager, MatchPlayerSpecialSkillManager, PlayerWeaponDeckManager,
            MatchPlayerWeaponDeckManager, startCountDown, PvpGameTimer, IsPlayBattleFunc, pvpBattleData, watchPlayer, isPractice, isRematch, isReplay);
        replayManager.Initialize(playerManager, enemyManager, inputManager, uIManager, PvpGameTimer, pvpBattleData, isReplay);
        ((PvpCameraMove)cameraMove).Initialize(PlayerObject, MatchPlayerObject, inputManager.PvpInputController, backgroundScroll, isReplay, watchPlayer);
        PvpGameTimer.TimeEndCallback += uIManager.ResultStart;
        uIManager.ResultStartCallback += () =>
            Log.Info($"<color=#ffff00>Game End : Enemy Level {enemyManager.EnemyLevel} Total Damage {enemyManager.AccumulationDamage}</color>");
        FillPools();
        // Whatever every match needs has to be connected above this return.
        if (!isReplay)
            return;
        inputManager.TechnicalAttackButtonManager1P.OnTechnicalAttackAnimation += LockCamera;
        inputManager.TechnicalAttackButtonManager2P.OnTechnicalAttackAnimation += LockCamera;

        int NextSeed() => seeds.Range(int.MinValue, int.MaxValue);
    }

    /// <summary>
    /// The cast throws if the scene's camera is of another kind.
    /// </summary>
    public void LockCamera(bool isLock) => ((PvpCameraMove)cameraMove).SetLockCamera(isLock);

    /// <summary>The player went away.</summary>
    public override void ApplicationPause()
    {
        if (uIManager.IsPause || uIManager.IsResult || !isFadeIn || Director.I.Ad.videoMain.IsPlayingVideo)
            return;
        uIManager.Pause.PauseStart();
        // PauseStart may decline. Cover and back key are then left alone, or the entrance could be
        // tapped through.
        if (!uIManager.IsPause)
            return;
        // The next one begins when the player comes back.
        if (startCountDown.IsCountDown)
            startCountDown.CountReset();
        // Entrance and count keep fingers and the back key off, also from the panel.
        Director.I.Overlay.SetEnableCover(false);
        Director.I.BackKey.SetEnabled(true);
        uIManager.Pause.AnimationComplete();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        BattleRandom.IsSeedNeeded = false;
        // The timer and both skill managers are created by this object, so it has to end them
        // itself.
        PvpGameTimer.Destroy();
        PlayerSpecialSkillManager.Destroy();
        MatchPlayerSpecialSkillManager.Destroy();
    }

    /// <summary>
    /// The listeners are joined before Initialize, so that whatever the stage raises from then on
    /// finds them. Loading itself waits for AwakeResourceCallback.
    /// </summary>
    void ConnectStage(BattleRandom seeds)
    {
        stageManager.NoneLoad += startCountDown.CountReset;
        stageManager.StartLoadStageCallback += StartLoadStage;
        stageManager.EndStageLoadCallback += OnEndStageLoad;
        stageManager.GenerateGimmick += gimmickManager.GenerateGimmick;
        stageManager.GenerateRoutePoint += routePointManager.GenerateRoutePoint;
        // The stage gets the stream itself, not a seed, so any draws it makes here come before the
        // seed of waveManager.
        stageManager.Initialize(pvpBattleData.PvpStageNameData, seeds);
        Hub.AwakeResourceCallback += stageManager.AwakeLoadStage;
    }

    /// <summary>
    /// Reads both decks and the great moves of each player, so it has to follow the managers'
    /// initialization. Duplicates stay in: a weapon type that is in both decks is requested twice.
    /// </summary>
    void FillPools()
    {
        PlayerWeaponData[] weapons = [.. PlayerWeaponDeckManager.PlayerWeaponDeckList, .. MatchPlayerWeaponDeckManager.PlayerWeaponDeckList];
        Hub.WeaponObject.InitialGenerateWeapon(weapons.Select(weapon => weapon.WeaponType));
        Hub.BattleUnit.InitialGenerateRequest(
            [.. playerManager.PlayerObjectList.SelectMany(player => player.TechnicalAttackManager.TechnicalAttackOperationDataList).Select(attack => attack.TechnicalAttackType)],
            [.. weapons.Select(weapon => weapon.WeaponData)]);
    }

    /// <summary>
    /// Runs at the end of every count. Only the first one starts heroes, enemies and music; after a
    /// pause the field is merely released.
    /// </summary>
    void BeginPlay(bool isFirst)
    {
        SetFieldAction(true);
        if (!isFirst)
            return;
        PlayerObject.StartPvpBattle();
        MatchPlayerObject.StartPvpBattle();
        enemyManager.StartPvpBattle();
        Hub.Sound.PlayBgm(pvpBattleData.PvpStageNameData.Bgm);
    }

    void SetFieldAction(bool isAction)
    {
        gimmickManager.SetGimmickAction(isAction);
        enemyManager.SetEnemyAction(isAction);
    }

    void ListenToBackKey()
    {
        // Cleared first, since this runs again at each restart and would otherwise pile up
        // handlers for the pause.
        Director.I.BackKey.ClearList();
        Director.I.BackKey.AddKeyCallback(Object, () => uIManager.Pause.PauseStart(), isEnabled: true);
    }
}

/*
 * Runs a battle: Initialize chooses between a saved battle and a new one, connects the managers
 * and starts the loading. Once the resources are there, OnStep moves the fighting objects and
 * OnFrame counts the play time, both governed by stageTransitionPhase. Managers ask for the phase
 * and for isLoadSuspendData through functions handed to them, so they see later changes as well.
 * The last floor or a retreat sets the phase to End. ResumeOrBegin has to come before
 * ManagerInitialize, which takes the choice of the main menu out of TempData and passes on the
 * items in use.
 */
namespace Tessaron.Battle;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Item;
using Tessaron.Battle.Npc;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Stage;
using Tessaron.Battle.UI;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// A battle of stories and events, from its first floor or from where it was broken off to its result. Everything that fights
/// moves in its steps and nowhere else, so that the same input leads to the same end.
/// </summary>
public partial class BattleManager : BaseBattleManager
{
    /// <summary>
    /// These managers have to be set before Initialize, which uses them without asking for null.
    /// </summary>
    public PlayerManager playerManager;
    public BattleEnemyManager enemyManager;
    public GimmickManager gimmickManager;
    public InputManager inputManager;
    public ItemManager itemManager;
    public UIManager uIManager;
    public NpcManager npcManager;
    public EnemyBossAppearanceDirection enemyBossAppearanceDirection;

    protected BattleStageManager worldStageManager = null!;
    protected StageTransitionPhase stageTransitionPhase = StageTransitionPhase.PlayBattle;

    public SpecialSkillManager SpecialSkillManager { get; } = new();
    public BattlePlayerObject PlayerObject => (BattlePlayerObject)playerManager.MainPlayer;
    public StageTransitionPhase StageTransitionPhase => stageTransitionPhase;

    public override bool IsPlayBattle => stageTransitionPhase == StageTransitionPhase.PlayBattle;

    /// <summary>What is loaded before the battle begins.</summary>
    public virtual IReadOnlyList<SeDefine> BattleNeedSeDefineList => BattleSounds.Needed;

    static BattleUtility Hub => BattleUtility.I;

    /// <summary>Nothing may interrupt the last minute with somebody who isn't slain.</summary>
    bool isFarewell;

    public override void Initialize()
    {
        SetDeckData(Data.DataStore.Weapon.GetDeckIndex());
        RandomGenerator.Global.Seed(Time.Date.Millisecond);
        worldStageManager = (BattleStageManager)Hub.Stage;
        // What a saved battle restores is registered here, ahead of AwakeLoadStage in
        // ManagerInitialize. Callbacks run in the order in which they were added, so the stage is
        // loaded with the saved state in place.
        ResumeOrBegin();
        ManagerInitialize();
        Hub.Time.GameRestartCallback += () =>
        {
            Hub.ClearMultiTouchList();
            ListenToBackKey();
        };
        Hub.Sound.AddLoadingSe(BattleNeedSeDefineList);
        Hub.Sound.RegisterBgm(BgmDefine.BattleResult);
        ListenToBackKey();
        // Stays off until the callback below turns it on, so that the key opens no pause while the
        // managers still wait for their state.
        Director.I.BackKey.SetEnabled(false);
        Hub.AwakeResourceCallback += () =>
        {
            Director.I.BackKey.SetEnabled(true);
            // AwakeLoadStage and other callbacks added earlier have run by now; a phase that one
            // of them has set is kept.
            if (stageTransitionPhase == StageTransitionPhase.ResorceLoading)
                stageTransitionPhase = StageTransitionPhase.PlayBattle;
        };
        stageTransitionPhase = StageTransitionPhase.ResorceLoading;
        Hub.AwakeResourceLoadStart();
        Director.I.Fade.FadeOut(null, 0, isMark: true);
        Director.I.Fade.SetEnableRaycast(false);
    }

    /// <summary>Connects everybody with everybody, in an order on which they rely.</summary>
    public virtual void ManagerInitialize()
    {
        var temporary = Director.I.TempData;
        bool isMainMenu = temporary.Exists(TempKey.MainMenuToBattle);
        // Without a choice from the main menu, the stage manager's own world, difficulty and kind
        // count. The key is removed after reading, so the choice serves one battle.
        var world = temporary.Get(TempKey.MainMenuToBattle, (worldStageManager.WorldId, worldStageManager.DifficultyLevel, worldStageManager.WorldKind));
        temporary.Remove(TempKey.MainMenuToBattle);
        if (isMainMenu)
            StageReset();
        worldStageManager.StartLoadStageCallback += OnStartLoadStage;
        worldStageManager.EndStageLoadCallback += () => OnEndStageLoad(null);
        // The last argument reads the flag whenever it is called: after RestoreFloor has cleared
        // it, the answer is false.
        worldStageManager.Initialize(enemyManager, gimmickManager, world, isMainMenu, OnWorldEnd, new(() => isLoadSuspendData));
        Hub.AwakeResourceCallback += worldStageManager.AwakeLoadStage;
        playerManager.Initialize(
            enemyManager, gimmickManager, inputManager, cameraMove, SpecialSkillManager, IsPlayBattleFunc, PlayerWeaponDeckManager, userItemDataList);
        enemyManager.Initialize(PlayerObject, gimmickManager, itemManager, uIManager, npcManager, cameraMove, IsPlayBattleFunc);
        enemyManager.FarewellCallback += guest => StartRoutine(TakeLeave(guest));
        gimmickManager.Initialize(PlayerObject, enemyManager, itemManager, uIManager, npcManager, PlayerWeaponDeckManager);
        Hub.BattleUnit.Initialize(PlayerObject, enemyManager);
        itemManager.Initialize(PlayerObject, enemyManager);
        worldStageManager.fallingLeaves.Goal = () => enemyManager.IsExist() ? null : gimmickManager.GetGatePosition();
        // The ids of the items are copied at this moment, so userItemDataList must be filled by
        // now; for a new battle Begin has done that.
        uIManager.Initialize(
            PlayerObject, enemyManager, worldStageManager, inputManager, cameraMove, IsPlayBattleFunc, SpecialSkillManager, PlayerWeaponDeckManager,
            userItemDataList.ConvertAll(item => item.Id), retireCallback: () => stageTransitionPhase = StageTransitionPhase.End);
        // A revival is written down at once, with its count and the wounds, and so outlasts a
        // battle that is broken off right after it.
        uIManager.RevivalCallback += SaveSuspendDataPlayerReceiveDamageOnly;
        // Input also counts outside the PlayBattle phase while the hero strolls, which Farewell
        // switches on for its walk and off again when the guest has reached him.
        inputManager.Initialize(PlayerObject, gimmickManager, worldStageManager, new(() => IsPlayBattle || PlayerObject.IsStrolling));
        cameraMove.Initialize(PlayerObject, CameraFocusTarget.Player);
        npcManager.Initialize(
            PlayerObject, gimmickManager, uIManager, worldStageManager.WorldData, PlayerWeaponDeckManager, SpecialSkillManager, new(() => !enemyManager.IsExist()));
        var deck = PlayerWeaponDeckManager.PlayerWeaponDeckList;
        // One request for each type, but below one entry for each weapon: two swords and a bow
        // give two types and three entries of weapon data.
        Hub.WeaponObject.InitialGenerateWeapon([.. deck.Select(weapon => weapon.WeaponType).Distinct()]);
        Hub.BattleUnit.InitialGenerateRequest(
            [.. PlayerObject.TechnicalAttackManager.TechnicalAttackOperationDataList.Select(attack => attack.TechnicalAttackType)],
            [.. deck.Select(weapon => weapon.WeaponData)]);
    }

    /// <summary>Pauses, unless that has happened already. Before all is loaded, nobody knows the floor, the weapons and the wounds of a saved battle.</summary>
    public override void ApplicationPause()
    {
        if (!Hub.IsResourceLoadComplete || Hub.Time.IsPause || isFarewell)
            return;
        // Comes before the question about the video: while one plays, the wounds are kept although
        // no pause is opened.
        SaveSuspendDataPlayerReceiveDamageOnly();
        if (Director.I.Ad.videoMain.IsPlayingVideo)
            return;
        uIManager.Pause.PauseStart();
        uIManager.Pause.AnimationComplete();
    }

    /// <summary>The one place from which everything in the battle is moved on.</summary>
    protected override void OnStep()
    {
        // The comparison relies on the order of the enum: LoadStage and whatever is declared
        // before it stand still. A new phase has to be put on the right side of it.
        if (!Hub.IsResourceLoadComplete || Hub.Time.IsStop || stageTransitionPhase <= StageTransitionPhase.LoadStage)
            return;
        playerManager.ObjectFixedUpdate();
        enemyManager.ObjectFixedUpdate();
        Hub.WeaponObject.ObjectFixedUpdate();
        Hub.BattleUnit.ObjectFixedUpdate();
        gimmickManager.ObjectFixedUpdate();
        itemManager.ObjectFixedUpdate();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // The clock also runs while the screen fades out towards the next floor, but neither
        // during loading nor after the end.
        if (stageTransitionPhase is StageTransitionPhase.PlayBattle or StageTransitionPhase.GotoNextFadeOut)
            uIManager.UpdatePlayTime();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The manager is created by this class, so it is also ended here.
        SpecialSkillManager.Destroy();
    }

    /// <summary>The last floor was left: the result has the word from now on.</summary>
    void OnWorldEnd()
    {
        // With the phase at End, IsPlayBattle is false and the play time stands still. What
        // itemManager still holds, such as gold not yet counted for the player, is handed over
        // before the result starts.
        stageTransitionPhase = StageTransitionPhase.End;
        itemManager.AllItemReflectOnPlayer(PlayerObject);
        PlayerObject.TreasureAllGetting();
        uIManager.ResultStart();
    }

    void ListenToBackKey()
    {
        // Emptied first, because this runs again after each restart of the game and GoBack would
        // otherwise be listed several times.
        Director.I.BackKey.ClearList();
        Director.I.BackKey.AddKeyCallback(Object, GoBack, isEnabled: true);
    }

    /// <summary>Leaves whoever offers something, if he can be refused; otherwise there is a pause.</summary>
    void GoBack()
    {
        // While time runs, PressBack isn't even asked and the pause opens. When time is stopped,
        // it gets the key first, and the pause opens only if it returns false.
        if (!Hub.Time.IsStop || !KeyFocus.PressBack())
            uIManager.Pause.PauseStart();
    }
}

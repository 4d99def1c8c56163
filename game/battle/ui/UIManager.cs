/*
 * Ties the widgets of a battle to the hero, the enemies, the stage and the clock, mostly through
 * callbacks and functions that read the present state. Initialize must come first: it sets the
 * fields that the Connect methods and all later calls rely on. After that, events drive the
 * widgets, while the pause and the revival panel are built on first use and kept. A fallen hero
 * leads to RevivalChoose, which ends in Revival or in ResultStart. When the battle stops, panels
 * are lent shared widgets, which are taken back when it goes on.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Stage;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Option;

/// <summary>Everything that is written and drawn over a battle: connects it with the hero, the enemies and the clock.</summary>
public partial class UIManager : Component
{
    /// <summary>Seconds that a hit costs where the rules say so.</summary>
    const float TimeForDamage = 3;

    /// <summary>The share of hit points with which a video calls the hero back.</summary>
    const float VideoRevivalRate = 0.5f;

    public PlayerStatus playerStatus;
    public LevelUpSkillManager levelUpSkillManager;
    public EnemyBossHitPoint enemyBossHitPoint;
    public DamageNotationManager damageNotationManager;
    public PlayerGauge playerGauge;
    public PlayTimeObject playTimeObject;
    public WeaponChoose weaponChoose;
    public WeaponExchange weaponExchange;
    [Field] CharacterDetailDialog characterDetailDialog;
    [Field] EnemyCount enemyCount;
    [Field] EnemyTargetting enemyTargetting;
    [Field] EnemyPositionTagManager enemyPositionTagManager;
    [Field] WeaponWaitManager weaponSlotManager;
    [Field] ComboAnimation comboAnimation;
    [Field] EventChangeFlagMessage eventChangeFlagMessage;
    [Field] BattleStageProgress battleStageProgress;

    [Field] PauseButton pauseButton;

    /// <summary>All that lies over the battle while it runs.</summary>
    [Field] List<CanvasGroup> liveParts = [];

    // These are built when they are needed for the first time.
    [Field] BattlePause pauseTemplate;
    [Field] RevivalChoose revivalTemplate;
    [Field] Result resultTemplate;
    [Field] StaffRoll castTemplate;

    /// <summary>
    /// Stays null until somebody asks for Pause. IsPause looks at this field and not at the
    /// property, so that merely asking doesn't build the panel.
    /// </summary>
    BattlePause? pause;
    RevivalChoose? revivalChoose;
    /// <summary>
    /// Set in Initialize, because the panel needs what is handed over there; Pause can't be used
    /// before.
    /// </summary>
    Func<BattlePause> buildPause = null!;
    BattlePlayerObject player = null!;
    BattleStageManager worldStageManager = null!;

    /// <summary>The one that is always seen.</summary>
    [Field] UIPlayerHitPoint playerCard;

    /// <summary>Where the gauges of enemies hang, and the pattern for them.</summary>
    [Field] SceneObject enemyHitPointParent;
    [Field] Gauge enemyHitPoint;

    public DamageNotationManager DamageNotationManager => damageNotationManager;
    public PlayerStatus PlayerStatus => playerStatus;
    public PlayerGauge PlayerGauge => playerGauge;
    public EnemyBossHitPoint EnemyBossHitPoint => enemyBossHitPoint;
    public EnemyCount EnemyCount => enemyCount;
    public WeaponChoose WeaponChoose => weaponChoose;
    public WeaponExchange WeaponExchange => weaponExchange;

    /// <summary>Seconds that were really played, and those that were added.</summary>
    public float PlayTime => playTimeObject.PlayTime;

    /// <summary>
    /// Sets the price of the next revival: 100 gems at 0, 150 at 1, and 995 from 18 on. The video
    /// is offered only at 0. A saved battle brings its count along, so that the price goes on from
    /// there.
    /// </summary>
    public int RevivalCount { get; protected set; }

    /// <summary>The hero was called back.</summary>
    public event Action? RevivalCallback;

    public Pause Pause => pause ??= buildPause();
    public bool IsPause => pause is { Object.IsActive: true };
    /// <summary>
    /// Once true it stays so: it bars the pause and a second result.
    /// </summary>
    public bool IsResult { get; private set; }

    /// <summary>Connects everything with everything. Whoever is connected first is told first.</summary>
    public virtual void Initialize(
        BattlePlayerObject playerObject, BattleEnemyManager enemyManager, BattleStageManager worldStageManager, InputManager inputManager, CameraMove cameraMove,
        Reference<bool> isPlayBattle, SpecialSkillManager specialSkillManager, PlayerWeaponDeckManager playerWeaponDeckManager,
        IReadOnlyList<int> userItemIdList, Action retireCallback)
    {
        (player, this.worldStageManager) = (playerObject, worldStageManager);
        // HeroRoom works out from this hero where numbers and bars may stand; without him it
        // leaves them where they are.
        BattleUtility.I.HeroRoom.Hero = playerObject;
        var (world, time) = (worldStageManager.WorldData!, BattleUtility.I.Time);
        enemyCount.EnemyList = enemyManager.EnemyList;
        ConnectWeaponPanels(playerWeaponDeckManager, specialSkillManager);
        bool isPlayTimeDisplay = ConnectClock(world);
        // Only stores how to build the pause. ConnectClock has to run before, since its answer
        // goes into the panel.
        buildPause = () => BuildPause(specialSkillManager, isPlayTimeDisplay, retireCallback);
        levelUpSkillManager.Initialize(specialSkillManager, playerObject.CharacterData.SpecialSkillLvList);
        // Behind the last foe there is only the gate out of the world.
        levelUpSkillManager.IsTooLate.SetReference(() => worldStageManager.StageId == worldStageManager.EndStage && !enemyManager.IsExist());
        ConnectEnemyMarks(enemyManager);
        ConnectWeaponWaits();
        playerStatus.Initialize(playerObject, levelUpSkillManager, isPlayBattle);
        playerStatus.SetUseItemIcon(userItemIdList);
        enemyManager.AddEnemyCallback += OnAddEnemyObject;
        // The condition is worked out anew at each reading. It holds while the pause is open, from
        // the result on, and after Vanish, which leaves liveParts empty.
        pauseButton.Initialize(() => Pause.PauseStart(), new(() => IsPause || IsResult || liveParts.Count == 0));
        InitializeLentWidgets();
        enemyPositionTagManager.Initialize(enemyManager, cameraMove);
        playerObject.OnDeathCallback += RevivalChoose;
        playerObject.OnReceiveDamageCallback += damage => damageNotationManager.GenerateDamageNumber(playerObject, damage);
        ConnectHitPoints();
        // PauseAction is added to both events before SetBackBlack, so a panel has its card, purse
        // and counters before the dark is laid behind it.
        time.PauseScreenSwitchingCallback += PauseAction;
        time.GameStopCallback += PauseAction;
        time.GameRestartCallback += TakeBackLentWidgets;
        comboAnimation.Initialize(playerObject.ComboManager);
        // Reaches the icons that exist below this object now. Panels made later get theirs in
        // Build.
        InitializeWeaponIcons(Object, playerObject.CharacterData);
        eventChangeFlagMessage.Initialize(world);
        time.GameStopCallback += SetBackBlack;
        time.PauseScreenSwitchingCallback += SetBackBlack;
        time.GameRestartCallback += TakeBackBlack;
        battleStageProgress.Initialize(new(() => worldStageManager.FloorDataList), new(() => worldStageManager.StageId));
    }

    /// <inheritdoc cref="EnemyPositionTagManager.PointToGate"/>
    public void PointToGate(StageGate gate, Func<bool> isAwaited) => enemyPositionTagManager.PointToGate(gate, isAwaited);

    /// <summary>Takes up what a saved battle knew.</summary>
    public void SetSuspendData(SuspendBattleData suspendBattleData)
    {
        RevivalCount = suspendBattleData.RevivalCount;
        // Adds to the clock instead of setting it, so this must come once and after Initialize,
        // which puts the clock to zero.
        playTimeObject.AddPlayTime(suspendBattleData.PlayTime, isDisplay: false);
        playerStatus.SetUseItemIcon(suspendBattleData.UseItemIdList);
        levelUpSkillManager.SetSuspendData(suspendBattleData);
        playerStatus.playerLevelManager.SetSuspendData(suspendBattleData);
    }

    public void OnAddEnemy(EnemyObject enemy)
    {
        // Concerns the boss's bar and the count alone. The gauge over a common enemy is made in
        // OnAddEnemyObject, which listens to AddEnemyCallback.
        enemyBossHitPoint.SettingBossHitPoint(enemy);
        enemyCount.CountUpdate(isJumping: false);
    }

    public void OnRemoveEnemy(EnemyObject enemy)
    {
        enemyCount.CountUpdate(isJumping: true);
        enemyBossHitPoint.OnEnemyDeadCallback();
    }

    public void OnEnemyDamage(DamageData damageData, EnemyObject enemy) => damageNotationManager.GenerateDamageNumber(enemy, damageData);

    /// <summary>
    /// Adds the unscaled time of one frame, so it is to be called once in each frame that counts as
    /// played. The clock's own OnFrame only draws the digits.
    /// </summary>
    public void UpdatePlayTime() => playTimeObject.UpdatePlayTime();

    /// <summary>A floor stands.</summary>
    public void OnEndLoadStage()
    {
        comboAnimation.ComboReset(isAnimation: false);
        eventChangeFlagMessage.OnEndLoadStage();
        battleStageProgress.SetStageIcon();
    }

    /// <summary>Nothing of the last floor is shown any longer.</summary>
    public void Clear()
    {
        enemyBossHitPoint.Clear();
        damageNotationManager.AllHide();
    }

    /// <summary>Takes away every bar, button and number, so that nothing is seen but the battle.</summary>
    public void Vanish(float seconds)
    {
        damageNotationManager.AllHide();
        // Fade keeps the list it is given here. The field then gets a new list; emptying the old
        // one instead would leave the routine nothing to fade.
        StartRoutine(Fade(liveParts, seconds));
        // Panels that close from now on don't bring them back.
        liveParts = [];
    }

    /// <summary>Lets all who belong to the game go by.</summary>
    /// <param name="next">Comes when they have, or when the player has seen enough; the screen is covered then.</param>
    public void ShowCast(Action next) => castTemplate.Copy(Object.Parent).Next = next;

    /// <summary>The battle is over, won or lost, and can't be taken up again.</summary>
    public void ResultStart()
    {
        // Giving up, a fall without revival and retiring all lead here; only the first of them
        // builds a result.
        if (IsResult)
            return;
        IsResult = true;
        var result = resultTemplate.Copy(Object.Parent);
        // The time is handed over as a function, so the result reads it when it needs it. A hero
        // who retires alive hasn't fallen.
        result.Initialize(player.CharacterData, worldStageManager, new(() => PlayTime), hasFallen: !player.IsAlive);
        result.ResultStart(player.GetResultTreasureData(), (int)player.GettingGold, (int)player.GettingExperiencePoint);
    }

    /// <summary>The hero has fallen: the player may call it back, or the climb is over.</summary>
    public void RevivalChoose()
    {
        if (worldStageManager.WorldData!.IsImpossibleContinue)
        {
            ResultStart();
            return;
        }
        // Kept after the first fall and started anew at each later one, with the count of that
        // moment.
        revivalChoose ??= Build(revivalTemplate);
        revivalChoose.StartRevivalChoose(RevivalCount, ResultStart, Revival);
    }

    static IEnumerator<Wait> Fade(List<CanvasGroup> parts, float seconds)
    {
        // With a Delta of 0.02 and half a second, each frame takes 0.04, which makes about 25
        // frames. Zero seconds end the loop after its first frame.
        for (float alpha = 1; alpha > 0; alpha -= Time.Delta / seconds)
        {
            foreach (var part in parts)
                part.Alpha = alpha;
            yield return Wait.NextFrame;
        }
        // The loop leaves the last value above zero behind: in steps of 0.3 it sets 1, 0.7, 0.4
        // and 0.1, and only this makes the parts vanish wholly.
        foreach (var part in parts)
            part.Alpha = 0;
    }

    void Revival(bool isGem)
    {
        // Counted before the event, so that listeners already see the new number. RevivalChoose
        // calls this method first and closes its panel afterwards.
        RevivalCount++;
        player.Revival(isGem ? 1 : VideoRevivalRate, isTechnicalMax: true);
        RevivalCallback?.Invoke();
    }

    /// <summary>Who hasn't cleared a stage yet isn't hurried.</summary>
    /// <returns>Whether there may be a clock at all.</returns>
    bool ConnectClock(WorldData world)
    {
        // A stage without a record counts as not cleared, as the pattern doesn't match null.
        bool isPlayTimeDisplay = world.IsFirstTimeDisplay
            || DataStore.Stage.GetStage(worldStageManager.WorldKind, worldStageManager.WorldId, worldStageManager.DifficultyLevel) is { ClearCount: > 0 };
        playTimeObject.Initialize();
        ShowClock();
        if (world.IsAddTimeByDamage)
            player.OnReceiveDamageCallback += damage =>
            {
                // Other kinds of damage cost no time. A normal hit at 58.5 seconds leads to 61.5,
                // and the player is shown what was added.
                if (damage.DamageType == DamageType.NormalDamage)
                    playTimeObject.AddPlayTime(TimeForDamage, isDisplay: true);
            };
        // The player's setting is read again whenever the battle goes on, so a change made
        // meanwhile shows at once. A hidden clock still counts.
        BattleUtility.I.Time.GameRestartCallback += ShowClock;
        return isPlayTimeDisplay;

        void ShowClock() => playTimeObject.Object.IsActiveSelf = isPlayTimeDisplay && DataStore.Battle.IsPlayTimeDisplay();
    }

    void ConnectWeaponPanels(PlayerWeaponDeckManager deck, SpecialSkillManager boons)
    {
        var ring = player.PlayerWeaponManager;
        // The hero's own slots are counted once, here, while those from boons are counted at each
        // reading, as boons are gained during the battle. One of his own and two from boons make
        // three.
        int ownSlots = CountSlots(player.SkillManager!.SkillControllerList);
        weaponExchange.GetWeaponCallback += weapon => ring.GettingWeapon(weapon);
        weaponExchange.DropWeaponCallback += ring.DropWeapon;
        weaponExchange.Initialize(deck, ring.PlayerWeaponInformationList, new(() => ownSlots + CountSlots(boons.SkillManager.SkillControllerList)));
        weaponChoose.GetWeaponCallback += weapon => ring.GettingWeapon(weapon);
        // True when the ring is full, worked out at each reading, since both the weapons and the
        // slots can change.
        weaponChoose.Initialize(deck, new(() => ring.PlayerWeaponInformationList.Count >= ring.WeaponSlot));
    }

    BattlePause BuildPause(SpecialSkillManager boons, bool isPlayTimeDisplay, Action retireCallback)
    {
        // Hangs directly below this object and not below the other panels, because the pause hides
        // those.
        var built = Build(pauseTemplate, Object);
        built.Initialize(
            player, boons.GettingSpecialSkillList, worldStageManager.WorldData!, new(() => worldStageManager.StageId), worldStageManager.FloorDataList.Count,
            isPlayTimeDisplay, characterDetailDialog, weaponDetailDialog, () =>
            {
                // The caller's callback runs before the result, which reads the hero's treasure,
                // gold and experience as they are after it.
                retireCallback();
                ResultStart();
            });
        built.CanPause.SetReference(() => !IsResult);
        return built;
    }

    void ConnectEnemyMarks(BattleEnemyManager enemies)
    {
        // Range and places are given as functions, so that the search follows the hero as he moves
        // and his weapon's reach as it changes.
        enemyTargetting.Initialize(
            (position, range) => enemies.GetNearEnemyInRange(position, range), new(() => player.Center),
            new(() => player.CharacterWeaponManager.UniqueWeaponDistance), player.PlayerWeaponManager.PlayerWeaponInformationList);
        // A function, because the floor changes during the battle while the bar stays the same.
        enemyBossHitPoint.FloorData = new(() => worldStageManager.FloorData);
        enemyBossHitPoint.Initialize();
    }

    void ConnectWeaponWaits()
    {
        var ring = player.PlayerWeaponManager;
        weaponSlotManager.PlayerWeaponInformationList = ring.PlayerWeaponInformationList;
        weaponSlotManager.ExceptionalWeaponInformationList = ring.ExceptionalWeaponInformationList;
        // Both kinds of weapons report to the same handler, so a change in either list reaches the
        // waiting display.
        ring.HaveWeaponUpdateCallback += weaponSlotManager.OnHaveWeaponUpdate;
        ring.HaveExceptionalWeaponUpdateCallback += weaponSlotManager.OnHaveWeaponUpdate;
    }

    void ConnectHitPoints()
    {
        // No dialog here, so a tap on this portrait opens no details. The lent card gets the
        // dialog in InitializeLentWidgets.
        playerCard.Initialize(null, player.CharacterData);
        player.HitPointRate += playerGauge.GaugeUpdate;
        // Only this card hears of each change. The lent one gets its numbers in LendCard, each
        // time a panel receives it.
        player.HitPointRate += playerCard.SetNowHitPoint;
        player.JumpPointRate += (most, now) => playerGauge.jumpGauge.GaugeUpdate(most, now, now > 0);
        playerGauge.SetTargetObject(player.hitPointBone.Object);
    }

    /// <summary>
    /// Each value is cut to a whole number before it is added: two skills of 1.5 give 2 slots and
    /// not 3. Without such skills the sum is 0.
    /// </summary>
    static int CountSlots(IReadOnlyList<SkillController> skills) =>
        skills.Where(static skill => skill.SkillData.SkillType == SkillType.AddWeaponSlot).Sum(static skill => (int)skill.SkillData.FirstValue);

    /// <summary>Tells the icons of all panels whom weapons should suit.</summary>
    internal static void InitializeWeaponIcons(SceneObject panels, BattleCharacterData character)
    {
        var icons = new List<WeaponIcon>();
        panels.CollectBelow(icons);
        foreach (var icon in icons)
            icon.Initialize(character.CharacterMagicSkillDataList, BattleUtility.I.MagicSkillDataList, character.WeaponData);
    }

    /// <summary>Bosses have a bar of their own.</summary>
    void OnAddEnemyObject(EnemyObject enemy)
    {
        if (enemy.IsStageBoss)
            return;
        var gauge = enemyHitPoint.Object.Copy(enemyHitPointParent).Get<Gauge>()!;
        gauge.IsShow = new(() => !enemy.IsHide);
        gauge.SetTargetObject(enemy.hitPointBone.Object);
        // Fills the gauge at once, so that it is right before the enemy's hit points change for
        // the first time.
        gauge.GaugeUpdate(enemy.MaxHitPoint, enemy.HitPoint);
        enemy.HitPointRateCallback += gauge.GaugeUpdate;
        // The gauge hangs below enemyHitPointParent and not below the enemy, so it has to be
        // destroyed on its own when the death has ended.
        enemy.OnDeathEndCallback += _ => gauge.Object.Destroy();
    }
}

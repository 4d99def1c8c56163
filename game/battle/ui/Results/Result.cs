/*
 * Shows how a climb ended and has it paid out. Initialize must come first: it keeps the battle's
 * state and draws rank and experience as they stood before the payment. ResultStart then stops the
 * battle, lets Settlement save the winnings and fills the screen from it, while ShownWealth leads
 * the counters in the head. Drawing gives the player nothing; only the time rewards are given
 * later, when their dialog closes. StartAnimation waits until the resources are loaded and
 * RankUpdate has dealt with a changed rank.
 */
namespace Tessaron.Battle.UI;

using System.Globalization;
using Tessaron.Battle.Stage;
using Tessaron.Character;
using Tessaron.Cooperation;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;
using Tessaron.Util.Header;
using Define = Tessaron.Define.Define;
using TreasureData = Tessaron.Battle.Item.TreasureData;

/// <summary>The end of a climb, won or lost: pays all of it out, and then shows it.</summary>
public partial class Result : Component
{
    const int FallenRecordFontSize = 15, RecordFontSize = 19;

    static readonly Color stageClearNumberColor = new(1, 1, 0.3f);

    [Field] HeaderManager headerManager;
    [Field] CooperationBackgroundManager cooperationBackgroundManager;
    [Field] Label worldNameText, titleText;
    [Field] Image ribbon;
    [Field] ProgressBar stageGauge;
    [Field] Label arrivalStageNumber, gettingGoldNumber, gettingExpNumber, rankNumber;
    [Field] ProgressBar rankGauge;

    /// <summary>What is seen after a clear, and what after a fall.</summary>
    [Field] List<SceneObject> clearObjects, fallObjects;

    [Field] CharaSkeletonGraphicView character;

    [Field] SceneObject recordGroup;
    [Field] Label nowRecordText, lastRecordText;
    [Field] Image nowRecordImage, lastRecordImage;
    [Field] SceneObject newMedalMark, newRecordMark, recordRewardIcon;
    [Field] CommonButton timeAttackInfoButton;

    /// <summary>Copied for each find.</summary>
    [Field] ResultReward resultReward;
    [Field] SceneObject findParent;
    [Field] SceneObject noneExistItemText;

    [Field] HintDialog hintDialog;
    [Field] CommonButton hintButton;

    // These lie over the result and are built when they are needed.
    [Field] TimeAttackDialog timeAttackDialogPfb;
    [Field] RankUpDialog rankUpDialogPfb;
    [Field] WeaponDetailDialog weaponDetailDialogPfb;

    readonly List<ResultReward> resultRewardList = [];
    BattleStageManager worldStageManager = null!;
    Reference<float> playTime = new();
    /// <summary>
    /// Like wealth below, null until ResultStart sets it, so nothing that reads either may run
    /// earlier.
    /// </summary>
    Settlement settlement = null!;
    ShownWealth wealth = null!;
    TimeAttackDialog? timeAttackDialog;
    RankUpDialog? rankUpDialog;
    WeaponDetailDialog? weaponDetailDialog;
    int gettingGold, gettingExp;
    bool hasFallen;

    /// <summary>Whether this climb's time counts.</summary>
    protected virtual bool IsRecord => IsClear;

    bool IsClear => worldStageManager.IsClear();

    /// <summary>
    /// The floor of the current StageId does not count as done: StageId 8 gives 7.
    /// </summary>
    int Floors => worldStageManager.StageId - 1;

    static BattleUtility Hub => BattleUtility.I;

    static ResourceManager Resources => Director.I.Resource;

    /// <param name="hasFallen">Otherwise the hero has reached the end, or goes home of his own will.</param>
    public void Initialize(BattleCharacterData characterData, BattleStageManager worldStageManager, Reference<float> playTime, bool hasFallen)
    {
        (this.worldStageManager, this.playTime, this.hasFallen) = (worldStageManager, playTime, hasFallen);
        worldNameText.Text = worldStageManager.WorldData!.WorldName;
        // Reads the stored rank and experience, so it has to run before Settlement pays. The bar
        // starts from there, and ResultStart finds a new rank by comparing with userRank.
        BeginRank();
        ShowFloors(0);
        ShowGold(0);
        ShowExperience(0);
        var figure = characterData.Data;
        character.SetSkeleton(figure.ModelName, figure.AdjustScale, figure.AdjustMix);
        ConnectButtons();
    }

    /// <param name="gettingTreasureDataList">Only what is really the player's.</param>
    public virtual void ResultStart(IReadOnlyList<TreasureData> gettingTreasureDataList, int gettingGold, int gettingExp)
    {
        (this.gettingGold, this.gettingExp) = (gettingGold, gettingExp);
        Hub.Sound.StopSe(SeDefine.LowHitPoint);
        Hub.Sound.PlayBgm(BgmDefine.BattleResult);
        Hub.Time.GameStop(Object);
        Director.I.BackKey.ClearList();
        Director.I.Overlay.SetEnableCover(false);
        Hub.SetSaveSuspendDataFunction(null);
        // Takes the player's stored sums as its start. Made after Pay, it would hold the winnings
        // already and then count them a second time as they are shown.
        wealth = new(headerManager);
        ShowBoosts();

        // Reads the old best time and clear count before Pay changes them. Without a time that
        // counts it gets null, and then there is neither a new record nor a record to show.
        settlement = new(new(worldStageManager.WorldKind, worldStageManager.WorldData!, Floors, IsClear, IsRecord ? playTime.Value : null));
        // Also marks which treasures are new to the player, which ShowRewards needs further down.
        settlement.Pay(gettingTreasureDataList, gettingGold, gettingExp);
        // Has to be asked after Pay, which raises the clear count: the first clear of world 5 at
        // difficulty 1 turns it from 0 to 1, and only then is there a mission. Nothing here waits
        // for the update.
        if (settlement.SharedMission != MyCooperationMissionKind.None)
            _ = cooperationBackgroundManager.UpdateCooperationAchievement_Background();

        // BeginRank read this sum before the payment, so the gain is added just once: 100 and 30
        // won make 130. The bar itself stays where it was until RaiseRank moves it.
        targetExp += gettingExp;
        ShowOutcome();
        ShowRecord();
        ShowRewards(gettingTreasureDataList);
        hintButton.Object.IsActiveSelf = !IsClear;
        if (!IsClear)
            hintDialog.Initialize();
        Resources.SetCompletedAll(() =>
        {
            // userRank is still the rank from before Pay, as only SetRank changes it. A difference
            // means that the stored rank must be reported first.
            if (DataStore.User.GetUserRank() == userRank)
                StartAnimation();
            else
                RankUpdate(StartAnimation);
        }, this);
        Resources.StartLoadAll();
    }

    /// <summary>Tells the server about new ranks. Players without an account have nobody to tell.</summary>
    protected virtual void RankUpdate(Action callback)
    {
        // An override has to see to the callback as well, for the animation starts from it.
        if (DataStore.User.GetId() == "")
            callback();
        else
            UserRestClient.UpdateRank(DataStore.User.GetUserRank(), callback, null, isBackGround: false);
    }

    protected override void OnDestroyed()
    {
        // The dialogs are copied into the overlay and not under this object, so they are destroyed
        // by hand. Those that were never needed are null.
        foreach (var dialog in new Component?[] { timeAttackDialog, rankUpDialog, weaponDetailDialog })
            if (dialog.IsAlive())
                dialog.Object.Destroy();
    }

    void ShowOutcome()
    {
        foreach (var one in clearObjects)
            one.IsActiveSelf = IsClear;
        foreach (var one in fallObjects)
            one.IsActiveSelf = !IsClear;
        ribbon.Piece = IsClear ? "ribbon" : "ribbon-night";
        // A clear comes before hasFallen; without either, the player left by himself.
        titleText.Term = IsClear ? "Battle/Result_Clear" : hasFallen ? "Battle/Result_Fall" : "Battle/Result_Leave";
    }

    void ShowRecord()
    {
        // Hidden first, so that both early returns below leave them hidden.
        recordGroup.IsActiveSelf = timeAttackInfoButton.Object.IsActiveSelf = false;
        if (!settlement.IsTimed)
            return;
        timeAttackDialog = timeAttackDialogPfb.Copy(Director.I.Overlay.Content);
        var world = worldStageManager.WorldData!;
        // An event's quest goes before the world's ordinary stage.
        if (world.EventStageNameData is { } quest)
            timeAttackDialog.SetStageData(quest, settlement.Record.BestClearTime);
        else if (world.StageNameData is { } stage)
            timeAttackDialog.SetStageData(stage, settlement.Record.BestClearTime);
        if (!timeAttackDialog.IsExistData)
            return;
        recordGroup.IsActiveSelf = timeAttackInfoButton.Object.IsActiveSelf = true;
        nowRecordText.Text = Define.PlayTimeRecord(playTime.Value, RecordFontSize);
        // Record already holds the new best time, so the former one comes from LastBestTime. After
        // 80 seconds before and 70 now, 70 stands beside 80.
        lastRecordText.Text = Define.PlayTimeRecord(settlement.LastBestTime, FallenRecordFontSize);
        ShowMedal(nowRecordImage, settlement.Medal);
        ShowMedal(lastRecordImage, settlement.LastMedal);
        timeAttackDialog.SetAlreadyDirection(settlement.Record);
        recordRewardIcon.IsActiveSelf = timeAttackDialog.IsPossibleGetReward(settlement.Record);
        if (recordRewardIcon.IsActiveSelf)
            timeAttackDialog.SetCloseAction(ClaimTimeRewards);
    }

    static void ShowMedal(Image image, ClearMedal medal) => image.Piece = medal switch
    {
        ClearMedal.Gold => "icon-medal-gold",
        ClearMedal.Silver => "icon-medal-silver",
        ClearMedal.Bronze => "icon-medal-bronze",
        _ => "icon-clock",
    };

    void ClaimTimeRewards()
    {
        // Taken off first, so that closing the dialog again claims nothing more.
        timeAttackDialog!.SetCloseAction(null);
        recordRewardIcon.IsActiveSelf = false;
        // Serves only the counters in the head; the giving itself goes through Winnings.Give
        // below.
        var owed = timeAttackDialog.GetReward(settlement.Record);
        timeAttackDialog.Receive(settlement.Record, Winnings.Give);
        ShowInHead(owed);
    }

    void ShowRewards(IReadOnlyList<TreasureData> treasures)
    {
        noneExistItemText.IsActiveSelf = treasures.Count == 0;
        foreach (var treasure in treasures)
        {
            var reward = resultReward.Copy(findParent);
            reward.SetStatus(treasure, OpenNextTreasure, ShowWeapon);
            resultRewardList.Add(reward);
            // What lies in a chest is saved too, but is not counted here while the chest is still
            // shut.
            if (!treasure.IsTreasureBox)
                wealth.Add(treasure.ItemType, treasure.ItemID, treasure.Quantity);
        }
    }

    void ShowWeapon(int id)
    {
        // Built at the first click and used again for each later weapon.
        weaponDetailDialog ??= weaponDetailDialogPfb.Copy(Director.I.Overlay.Content);
        weaponDetailDialog.SetWeaponData(id, 1, 0, 0, isDummy: false, blackCavar: true, Hub.IsResources, WeaponDetailDialog.LockType.None);
    }

    /// <summary>
    /// Moves only the counters; the things must be given elsewhere.
    /// </summary>
    void ShowInHead(List<ItemPatternData> things)
    {
        foreach (var thing in things)
            wealth.Add(thing.Type, thing.Id, thing.Quantity);
    }

    void ShowFloors(int floors)
    {
        arrivalStageNumber.Text = string.Create(CultureInfo.InvariantCulture, $"{floors}/{worldStageManager.EndStage}");
        // Coloured only when the count arrives at the final floor, not on the way there.
        if (IsClear && floors == Floors)
            arrivalStageNumber.Color = stageClearNumberColor;
        // 3 of 10 floors give 0.3. Without the cast, whole-number division would leave the bar at
        // 0 until the last floor.
        stageGauge.Value = (float)floors / worldStageManager.EndStage;
        stageGauge.Jump();
    }

    void ShowGold(int gold) => gettingGoldNumber.Text = $"+{Thousands.Write(gold)}";

    void ShowExperience(int experience) => gettingExpNumber.Text = $"+{Thousands.Write(experience)}";
}

/*
 * Compares a best time with the three targets of a stage and plays the medals won since the last
 * look. SetStageData must come first, since it loads the master lists and fills the targets;
 * SetAlreadyDirection then tells which medals are old, and OpenDialog shows that state. The open
 * action runs Stamp as a routine for new medals, and isPresenting blocks closing until their gifts
 * were shown. Showing gives nothing: Receive works apart from it, from the same IsClear of the
 * targets and the flags in the record.
 */
namespace Tessaron.Util;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>
/// The three times to beat on a stage, with a medal and a gift each. New medals are stamped one after the other, then their gifts
/// are presented; <see cref="Receive"/> gives them.
/// </summary>
public sealed class TimeAttackDialog : CommonDialog
{
    /// <summary>The time of a stage that wasn't cleared yet.</summary>
    public const float NoneData = -1;

    const int BestTimeUnitFontSize = 19;

    // Seconds.
    const float StampInterval = 0.3f, StampSoundDelay = 0.3f, RewardDelay = 0.5f;

    [Field] TimeTarget gold, silver, bronze;
    [Field] UtilCommonItemDialog gettingItemDialog;
    [Field] Label stageNameText, difficultyNameText, bestTimeText;
    [Field] Image difficultyNameBackImage, difficultyBackImage;
    [Field] CommonButton snsSharingButton;
    [Field] Screenshot screenshot;

    /// <summary>
    /// Null until the first SetStageData; LoadMasters fills them once, and later stages reuse the
    /// same lists.
    /// </summary>
    List<WeaponData>? weaponDataList;
    List<CharacterData>? characterDataList;
    List<ItemData>? itemDataList;
    string sharedStage = "";
    float bestTime = NoneData;
    /// <summary>
    /// Kept in a field so that OnDisabled can end it when the dialog goes away in the middle of
    /// stamping.
    /// </summary>
    InputPause stamping;
    /// <summary>
    /// True from the start of Stamp until the last gift dialog has closed; CloseDialog does nothing
    /// meanwhile.
    /// </summary>
    bool isPresenting;

    /// <summary>Whether there is anything to beat here.</summary>
    public bool IsExistData => gold.IsExist || silver.IsExist || bronze.IsExist;

    /// <summary>Whether pictures wait until somebody starts the queue.</summary>
    public bool IsRegistar { get; set; }

    /// <param name="bestTime">In seconds, or <see cref="NoneData"/>.</param>
    public void SetStageData(StageNameData stage, float bestTime) => SetStageData(
        stage.NowTextStageName, stage.DifficultyLevel, stage.NowTextDifficulty, stage.DifficultyColorOne, stage.DifficultyColorTwo, stage.DifficultyColorThree,
        stage.GoldClearTimeRewardData, stage.SilverClearTimeRewardData, stage.BronzeClearTimeRewardData, bestTime);

    /// <inheritdoc cref="SetStageData(StageNameData, float)"/>
    public void SetStageData(EventStageNameData stage, float bestTime) => SetStageData(
        stage.NowTextStageName, stage.DifficultyLevel, stage.NowTextDifficulty, stage.DifficultyColorOne, stage.DifficultyColorTwo, stage.DifficultyColorThree,
        stage.GoldClearTimeRewardData, stage.SilverClearTimeRewardData, stage.BronzeClearTimeRewardData, bestTime);

    /// <summary>
    /// The other overloads end here. IsRegistar must be set before, because the icons take it over
    /// in SetTarget. The seen flags of the targets stay as they were, so a dialog used for another
    /// stage needs SetAlreadyDirection again.
    /// </summary>
    public void SetStageData(
        string stageName, int difficultyLevel, string difficultyName, Color difficultyTextColor, Color difficultyTextBackColor, Color difficultyBackColor,
        ClearTimeRewardData goldData, ClearTimeRewardData silverData, ClearTimeRewardData bronzeData, float bestTime)
    {
        // Stored before the targets are filled, because SetTarget reads the field.
        this.bestTime = bestTime;
        (stageNameText.Text, difficultyNameText.Text) = (stageName, difficultyName);
        (difficultyNameText.Color, difficultyNameBackImage.Color, difficultyBackImage.Color) = (difficultyTextColor, difficultyTextBackColor, difficultyBackColor);
        bestTimeText.Text = Define.PlayTimeRecord(bestTime, BestTimeUnitFontSize);
        // Level 1 is shared by stage name alone; from level 2 on the difficulty follows, as in
        // "Forest Hard".
        sharedStage = difficultyLevel > 1 ? $"{stageName} {difficultyName}" : stageName;
        // Has to precede the gift dialog and the targets, which are handed these lists.
        LoadMasters();
        gettingItemDialog.Initialize(weaponDataList, characterDataList, itemDataList, false);
        gettingItemDialog.Object.IsActiveSelf = false;
        SetTarget(gold, goldData);
        SetTarget(silver, silverData);
        SetTarget(bronze, bronzeData);
        // Without a cleared time there is nothing to share. The exact comparison works because
        // NoneData is a marker that is passed on unchanged, not calculated.
        snsSharingButton.Object.IsActiveSelf = bestTime != NoneData;
    }

    /// <summary>Medals whose gift was received were seen already.</summary>
    public void SetAlreadyDirection(UserStageData record) =>
        SetAlreadyDirection(record.IsTimeAttackGoldReward, record.IsTimeAttackSilverReward, record.IsTimeAttackBronzeReward);

    /// <summary>
    /// Decides what OpenDialog shows as won and what Stamp plays. True for a time that isn't beaten
    /// has no effect, since the targets also ask for IsClear.
    /// </summary>
    public void SetAlreadyDirection(bool isGold, bool isSilver, bool isBronze) =>
        (gold.IsAlreadyDirection, silver.IsAlreadyDirection, bronze.IsAlreadyDirection) = (isGold, isSilver, isBronze);

    /// <summary>Which times are beaten.</summary>
    public void GetClearFlag(out bool isGoldClear, out bool isSilverClear, out bool isBronzeClear) =>
        (isGoldClear, isSilverClear, isBronzeClear) = (gold.IsClear, silver.IsClear, bronze.IsClear);

    /// <summary>Whether a gift is owed.</summary>
    public bool IsPossibleGetReward(UserStageData record) => GetReward(record).Count > 0;

    public bool IsPossibleGetReward(bool isGoldReceived, bool isSilverReceived, bool isBronzeReceived) =>
        GetReward(isGoldReceived, isSilverReceived, isBronzeReceived).Count > 0;

    /// <summary>The gifts that are owed.</summary>
    public List<ItemPatternData> GetReward(UserStageData record) =>
        GetReward(record.IsTimeAttackGoldReward, record.IsTimeAttackSilverReward, record.IsTimeAttackBronzeReward);

    /// <summary>
    /// Needs the best time from SetStageData. With targets of 40, 60 and 90 seconds and a best time
    /// of 50, silver and bronze are clear; if bronze was received, only the silver gift is
    /// returned.
    /// </summary>
    public List<ItemPatternData> GetReward(bool isGoldReceived, bool isSilverReceived, bool isBronzeReceived) =>
    [
        .. new[] { (gold, isGoldReceived), (silver, isSilverReceived), (bronze, isBronzeReceived) }
            .Where(static target => target.Item1.IsClear && !target.Item2)
            .Select(static target => target.Item1.Reward),
    ];

    /// <summary>Gives what is owed and notes it in the record, both or neither.</summary>
    /// <param name="give">Where gifts take another road than that of the menu.</param>
    public void Receive(UserStageData record, Action<List<ItemPatternData>>? give = null)
    {
        // Taken before the flags change: afterwards the same call would find nothing owed.
        var owed = GetReward(record);
        if (owed.Count == 0)
            return;
        var before = (record.IsTimeAttackGoldReward, record.IsTimeAttackSilverReward, record.IsTimeAttackBronzeReward);
        try
        {
            ItemPatternBehaviourManager.CommitAnywhere(() =>
            {
                // Or-ing keeps a flag that was set earlier, even if the target isn't clear by the
                // time now shown.
                record.IsTimeAttackGoldReward |= gold.IsClear;
                record.IsTimeAttackSilverReward |= silver.IsClear;
                record.IsTimeAttackBronzeReward |= bronze.IsClear;
                // Whoever looks at medals has been told of his first clear, also if this record was read before that.
                record.IsGetRewardDialog = false;
                DataStore.Stage.SaveStage(record);
                (give ?? ItemPatternBehaviourManager.I.AddItemToUser)(owed);
            });
        }
        catch
        {
            // Screens go on with this record and save it again.
            (record.IsTimeAttackGoldReward, record.IsTimeAttackSilverReward, record.IsTimeAttackBronzeReward) = before;
            // Passed on, so that the caller learns that the gifts weren't given.
            throw;
        }
    }

    public override void OpenDialog()
    {
        base.OpenDialog();
        // New medals appear as not won here, which leaves their winning animation to Stamp; old
        // ones jump to its end.
        gold.ShowOpening();
        silver.ShowOpening();
        bronze.ShowOpening();
    }

    /// <summary>Not before all new gifts were seen.</summary>
    public override void CloseDialog()
    {
        // A call during the presentation is dropped, not remembered, so closing has to be asked
        // for again afterwards.
        if (!isPresenting)
            base.CloseDialog();
    }

    /// <summary>Called before new medals are stamped.</summary>
    public override void SetOpenAction(Action? action) => base.SetOpenAction(action + OpenDialogAction);

    protected override void OnCreated()
    {
        base.OnCreated();
        // Even with null the override adds OpenDialogAction, so medals are stamped when no caller
        // sets an action of its own.
        SetOpenAction(null);
        snsSharingButton.SetClick(Share);
    }

    protected override void OnDisabled()
    {
        // The routine may be cut off before its own clean-up. Without these resets the input would
        // stay held and CloseDialog would go on refusing.
        base.OnDisabled();
        stamping.End();
        isPresenting = false;
    }

    void LoadMasters()
    {
        weaponDataList ??= DataStore.Weapon.LoadMaster();
        characterDataList ??= DataStore.Character.LoadMaster();
        itemDataList ??= DataStore.Item.LoadMaster();
    }

    /// <summary>
    /// The icon gets its lists before the data, because SetData looks up the gift through it.
    /// </summary>
    void SetTarget(TimeTarget target, ClearTimeRewardData data)
    {
        target.InitializeIcon(weaponDataList!, characterDataList!, itemDataList!, IsRegistar);
        target.SetData(data, bestTime, IsKnown(data.Type, data.Id));
    }

    /// <summary>
    /// A gift missing from the master lists makes its target count as absent: it is hidden, can't
    /// be clear and is never owed. Money, gems and experience need no entry.
    /// </summary>
    bool IsKnown(ItemType type, int id) => type switch
    {
        ItemType.Money or ItemType.Gem or ItemType.Experience => true,
        ItemType.Weapon => weaponDataList!.Exists(weapon => weapon.Id == id),
        ItemType.Character => characterDataList!.Exists(character => character.Id == id),
        _ => itemDataList!.Exists(item => item.Id == id),
    };

    /// <summary>From the easiest on, so that the best one comes last.</summary>
    void OpenDialogAction()
    {
        // With bronze seen before and silver and gold newly beaten, this yields silver, then gold.
        TimeTarget[] won = [.. new[] { bronze, silver, gold }.Where(static target => target.IsClear && !target.IsAlreadyDirection)];
        // With nothing to stamp the picture for sharing is taken at once; otherwise Stamp takes it
        // at its end, when the new medals are in place.
        if (won.Length == 0)
            screenshot.TakeScreenShot(null);
        else
            StartRoutine(Stamp(won));
    }

    IEnumerator<Wait> Stamp(TimeTarget[] won)
    {
        isPresenting = true;
        stamping.HoldCover();
        stamping.HoldBackKey();
        foreach (var target in won)
        {
            // The wait comes before the first medal too, so three stamps start after about 0.3,
            // 0.6 and 0.9 seconds, and each sound follows its stamp by another 0.3.
            yield return Wait.RealSeconds(StampInterval);
            target.Stamp();
            Director.I.Sound.PlaySe(SeDefine.LoginStamp, StampSoundDelay);
        }
        // The stamps may overlap, so all of them are awaited here instead of one by one in the
        // loop above.
        while (!Array.TrueForAll(won, static target => target.IsStamped))
            yield return Wait.NextFrame;
        yield return Wait.RealSeconds(RewardDelay);
        // Released before the gift dialogs open, since the player has to close those himself.
        stamping.End();
        // SetCondition below needs these flags to colour the won times. The list of new medals is
        // fixed already, so it doesn't shrink.
        SetAlreadyDirection(true, true, true);
        foreach (var target in won)
        {
            // Declared inside the loop, so each gift waits for its own closing; the close action
            // is set before opening so that none is missed.
            bool isClosed = false;
            gettingItemDialog.SetData(target.Reward);
            gettingItemDialog.SetCloseAction(() => isClosed = true);
            gettingItemDialog.OpenDialog();
            while (!isClosed)
                yield return Wait.NextFrame;
        }
        // Only after the gifts do the times change colour and the rays go out.
        foreach (var target in won)
            target.SetCondition();
        isPresenting = false;
        screenshot.TakeScreenShot(null);
    }

    /// <summary>
    /// Sends the picture taken after opening or after the last gift, with the time written without
    /// the font size that the label uses for its units.
    /// </summary>
    void Share()
    {
        string message = string.Format(
            CultureInfo.InvariantCulture, Common("TimeAttackMessage"), sharedStage, Define.PlayTimeRecord(bestTime), Common("ShareGameTitleEnglish"), Common("ShareGameTitleLocalize"), UrlDefine.ShareCommon);
        _ = new SnsShare().Share(message, screenshot.ScreenshotTexture, null);
    }

    static string Common(string term) => Localization.GetText(LocalizeSheet.Common, term, -1);
}

/*
 * Shows the selected world on the menu's home page and leads from there to the battle
 * confirmation. Init loads a StageBook and the saved selection, then WorldChangeSetStage hands the
 * world's rows to the play button, which keeps the open ones and settles on a difficulty.
 * OnChangeDifficulty takes that difficulty, redraws the page through SetStage and saves it. The
 * pair nowWorldId and nowDifficulty is the key to what is drawn, so
 * LoadAndInitMasterDataAndUserSaveData has to run before the current stage is read.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;
using Tessaron.Weapon;

/// <summary>The middle page of the main menu: the chosen world with its boss, and the button that leads there.</summary>
public sealed partial class HomeManager : Component
{
    public const int StartId = StageBook.StartId, StartDifficultyLv = StageBook.StartDifficultyLv;

    [Field] MainStageSelectManager mainStageSelectManager;
    [Field] PlayButtonManager playButtonManager;
    [Field] CommonButton pvpTopButton, mainStageSelectButton, optionButton, friendButton, messageBoxButton, noticeButton, offlineRewardButton, loginBonusButton;

    /// <summary>The medal for the best time; opens the times to beat.</summary>
    [Field] CommonScrollButton recordImageButton;

    [Field] Label stageNaemText, stageProgressText;
    [Field] ClearBonusGroup clearBonusGroup;
    [Field] SceneObject newQuestImage;

    /// <summary>Holds a crown for each difficulty, seen once the world was cleared there.</summary>
    [Field] SceneObject clearCrownParent, clearCrownTemplate;

    [Field] EnemySkeletonGraphicView skeleton;
    [Field] RecordImage recordImage;

    /// <summary>Stands before the boss.</summary>
    [Field] HeroWithRing hero;
    [Field] NoticeController timeAttackNotice;
    [Field] MessageBoxManager messageBoxManager;

    /// <summary>Lies between the boss and the place where he lives.</summary>
    static readonly WidgetMaterial mist = new() { Silhouette = new(0.72f, 0.9f, 0.87f, 0.36f) };

    readonly List<SceneObject> clearCrownList = [];
    StageBook book;
    int nowWorldId, nowDifficulty;
    bool isInit;

    /// <summary>
    /// Taken from the tables at each load and 0 before the first one. It bounds the loop over
    /// difficulties in CheckMasterDtaUpDateNewWorld and the number of crowns.
    /// </summary>
    public static int EndDifficultyLv { get; private set; }

    public MessageBoxManager MessageBoxManager => messageBoxManager;

    static HeaderManager Header => CommonBehaviourManager.I.Header!;

    /// <summary>
    /// Throws if the tables have no row for the pair, so world and difficulty have to fit together
    /// before this is read.
    /// </summary>
    StageNameData NowStage => book.Worlds[(nowWorldId, nowDifficulty)];

    /// <summary>The player's own record.</summary>
    UserStageData NowRecord => RecordOf(NowStage);

    /// <summary>Opens the first world to a new player.</summary>
    public static void CreateDefaultStage()
    {
        new StageBook().Open(StartId, StartDifficultyLv);
        DataStore.Stage.SaveSelectStage(StartId);
        DataStore.Stage.SaveSelectDifficulty(StartDifficultyLv);
    }

    public IReadOnlyDictionary<(int Id, int Difficulty), StageNameData> GetDiffWorldNameDic() => book.Worlds;

    public IReadOnlyDictionary<(int Id, int Difficulty), UserStageData> GetUserStageDataDictionary() => book.WorldRecords;

    /// <summary>The player's files are there.</summary>
    public void Init()
    {
        // A second run would add ShowHero to OnCloseEvent again, and one closing would then show
        // the hero twice.
        if (isInit)
            return;
        isInit = true;
        skeleton.SetBackMaterial(mist);
        LoadAndInitMasterDataAndUserSaveData();
        mainStageSelectManager.Init(() =>
        {
            // WorldChangeSetStage reads just the world from the store, while ShowWorld looks for
            // the row of nowDifficulty. Without this line the page would look for the old
            // difficulty in the new world.
            nowDifficulty = DataStore.Stage.GetSelectDifficulty();
            WorldChangeSetStage();
        });
        mainStageSelectManager.Chosen = () => KeyFocus.GoTo(playButtonManager.StartButton.Object);
        BindButtons();
        MainMenuManager.I.BattleConfirmation.OnCloseEvent += ShowHero;
        WorldChangeSetStage();
        if (Director.I.TempData.Get(TempKey.ToMainMenu, MainMenuManager.PageIndex.Home) == MainMenuManager.PageIndex.Home)
            MainMenuManager.I.BackGround.SetColor(NowStage.DifficultyColorFive, NowStage.DifficultyColorSix);
    }

    /// <summary>
    /// Replaces the book and the selection but draws nothing; WorldChangeSetStage has to follow
    /// before the page shows the new data.
    /// </summary>
    public void LoadAndInitMasterDataAndUserSaveData()
    {
        book = new();
        EndDifficultyLv = book.EndDifficultyLv;
        nowDifficulty = DataStore.Stage.GetSelectDifficulty();
        nowWorldId = DataStore.Stage.GetSelectStage();
    }

    /// <summary>Shows the world that is selected in the player's files.</summary>
    public void WorldChangeSetStage()
    {
        // With no open row the button's list stays empty, its callbacks don't run and
        // NowStageNameData is null, which the check below looks for. The fallback to StartId
        // changes nowWorldId but doesn't save it as the selected world.
        ShowWorld(DataStore.Stage.GetSelectStage());
        // The world may be gone from the tables, or closed again.
        if (playButtonManager.NowStageNameData == null)
            ShowWorld(StartId);
    }

    public void SetStage()
    {
        var (stage, record) = (NowStage, NowRecord);
        stageNaemText.Text = $"{stage.Id}. {stage.NowTextStageName}";
        stageProgressText.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "HomeList", 0), record.Progress, stage.StageCount);
        recordImage.Show(new ClearTimes(stage).MedalFor(record.BestClearTime));
        timeAttackNotice.SetActive(CheckTimeReward(stage, record));
        clearBonusGroup.SetClearItem(stage.ClearItem1, record.IsGetReward);
        newQuestImage.IsActiveSelf = record is { ClearCount: 0, Progress: 0 };
        ShowCrowns();
        skeleton.SetSkeleton(book.Enemies[stage.BossId].ModelName, stage.ImageRate, stage.ImageX, stage.ImageY, stage.ImageMaskRate, stage.ImageMaskX, stage.ImageMaskY);
        skeleton.SetBackGround(stage.StageSelectName);
    }

    /// <summary>Shows the present hero and basket.</summary>
    public void ShowHero() => hero.Show();

    /// <summary>The sky takes the colours of the difficulty.</summary>
    public void SetBackGroundColor() => MainMenuManager.I.BackGround.SetColorAnimation(NowStage.DifficultyColorFive, NowStage.DifficultyColorSix);

    public void OnChangeDifficulty(StageNameData stage)
    {
        // Has to come first: SetStage finds its row through nowDifficulty and would otherwise draw
        // the former one.
        nowDifficulty = stage.DifficultyLevel;
        SetStage();
        DataStore.Stage.SaveSelectDifficulty(nowDifficulty);
        if (MainMenuManager.I.NowPage == MainMenuManager.PageIndex.Home)
            SetBackGroundColor();
    }

    public void OnClickStartButton(StageNameData stage)
    {
        // If the weapon check refuses, stamina isn't looked at. Both checks are needed here
        // because OnDisableStartButton lets taps through when either is the obstacle.
        if (!WeaponBehaviourManager.I.CheckWeaponOverAndOpenDialog() && Header.StaminaBar.CheckStamina(stage.Stamina))
            MainMenuManager.I.BattleConfirmation.OpenAndSetData(stage, RecordOf(stage));
    }

    /// <summary>Opens the confirmation again for a player who comes back to it.</summary>
    public void BattleConfirmationPlayback(int id, int diff)
    {
        if (book.Worlds.TryGetValue((id, diff), out var stage))
            MainMenuManager.I.BattleConfirmation.Playback(stage, RecordOf(stage));
    }

    /// <summary>These answer a tap by telling what is missing.</summary>
    void OnDisableStartButton(StageNameData stage, PlayButtonManager.StartDisableType reason)
    {
        // The play button has just switched itself off and calls back afterwards, so the value set
        // here stays. Only the first refusal arrives: for a world with too many weapons and too
        // little stamina it is WeaponLimit. NoneOpen, TryLimit and RankLimitation leave the button
        // off.
        if (reason is PlayButtonManager.StartDisableType.LackingStamina or PlayButtonManager.StartDisableType.WeaponLimit
            or PlayButtonManager.StartDisableType.PunitiveForceSortie or PlayButtonManager.StartDisableType.CharacterPunitiveForceSortie)
            playButtonManager.StartButton.IsEnable = true;
    }

    UserStageData RecordOf(StageNameData stage) => book.WorldRecords.GetValueOrDefault((stage.Id, stage.DifficultyLevel)) ?? new()
    {
        Id = stage.Id, Difficulty = stage.DifficultyLevel, StageKind = StageKind.NormalStage, ResetNumber = stage.ResetNumber, TimeResetNumber = stage.TimeResetNumber,
    };

    void ShowWorld(int id)
    {
        nowWorldId = id;
        var rows = book.Worlds.Values.Where(row => row.Id == id).ToList();
        // FindIndex gives -1 if the world lacks nowDifficulty, and the button turns that into 0.
        // It also drops closed rows and limits the index to what is left: with three rows of which
        // only the first is open, index 2 becomes 0.
        playButtonManager.SetStageNameDataList(rows, rows.FindIndex(row => row.DifficultyLevel == nowDifficulty), isPossibleSelectNoneOpen: false);
    }

    void ShowCrowns()
    {
        while (clearCrownList.Count < EndDifficultyLv)
            clearCrownList.Add(clearCrownTemplate.Copy(clearCrownParent));
        // Crown i stands for difficulty i + 1: the one at index 2 shows if the record (nowWorldId,
        // 3) has a clear.
        for (int i = 0; i < clearCrownList.Count; i++)
            clearCrownList[i].IsActiveSelf = book.WorldRecords.GetValueOrDefault((nowWorldId, i + 1)) is { ClearCount: > 0 };
    }
}

/*
 * Gathers the event quests that can be played now into eventQuestGroupDataList and keeps the play
 * button, the period text and the sign in the middle in step with them. Initialzie hooks the
 * handlers into playButtonManager. SetEventData then rebuilds the list from the server's quests
 * and the player's own openings, and OnLoadEnd shows the result at the difficulty that
 * SetEventData was given. When another quest comes to the middle, ScrollContentsChange passes its
 * rows to the button, and a change of difficulty comes back through OnChangeDifficulty, which
 * redraws sign and period.
 */
namespace Tessaron.MainMenu.Event;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The quests that can be played now: those that the server holds, and those that the player has opened.</summary>
public sealed partial class HeldEventController : EventController
{
    [Field] PlayButtonManager playButtonManager;

    /// <summary>How long the quest in the middle is still there, or how often.</summary>
    [Field] Label periodText;
    /// <summary>
    /// Hidden when no quest is in the middle or TellPeriod returns null.
    /// </summary>
    [Field] SceneObject periodPanel;

    /// <summary>Leads to the quests that can be opened.</summary>
    [Field] CommonButton openEventButton;

    /// <summary>
    /// One dialog serves all held signs; EventContentInstantiate hands it to them.
    /// </summary>
    [Field] TimeAttackDialog timeAttackDialog;

    /// <summary>Seen while there is nothing to play.</summary>
    [Field] SceneObject noneEventObject;

    Action<EventStageNameData> onClickLimitQuestCallback;
    /// <summary>
    /// Null until Initialzie and again after destruction, so it is called with a null check.
    /// </summary>
    Action? requestEventData;

    /// <param name="requestEventData">Loads the list anew.</param>
    /// <param name="onClickLimitQuestCallback">Shows where the quest can be opened.</param>
    public void Initialzie(Action requestEventData, Action<EventStageNameData> onClickLimitQuestCallback)
    {
        base.Initialzie();
        (this.requestEventData, this.onClickLimitQuestCallback) = (requestEventData, onClickLimitQuestCallback);
        playButtonManager.SetClickStartButton(OnClickStartButton);
        playButtonManager.SetChangeDifficulty(OnChangeDifficulty);
        playButtonManager.SetDisableStartButton(OnDisableStartButton);
        // The middle quest is looked up at the tap, not here. With no quest in the middle there is
        // no row to read, so the callback gets a blank one.
        openEventButton.SetClick(() => onClickLimitQuestCallback(CenterEventQuestGroupData == null ? new() : NowEventContent.NowEventQuestData.EventStageNameData));
    }

    public override void OnLoadStart()
    {
        base.OnLoadStart();
        // The button stays hidden until OnLoadEnd, so nobody starts a quest from a list that is
        // being replaced.
        playButtonManager.SetActive(false);
    }

    public override void SetEventData(List<QuestEventData> questEventDataList, int eventStageId, int difficultyLevel)
    {
        (this.eventStageId, this.difficultyLevel) = (eventStageId, difficultyLevel);
        // Read once, so that both steps below judge the quests by the same rank.
        int userRank = DataStore.User.GetUserRank();
        eventQuestGroupDataList.Clear();
        DataStore.Commit(() => SettingEventQuestGroupData(questEventDataList, userRank));
        // Needs the finished list: it checks whether the quest is missing and looks for the first
        // one beyond the player's rank.
        PunitiveForceOpenQuestCheck(userRank);
        // Comes last, so that the records of a quest added by the check above are shared too.
        foreach (var difficulty in eventQuestGroupDataList.SelectMany(quest => quest.EventQuestGeneralizeDataList))
            MainMenuManager.I.BattleConfirmation.ShareRecord(difficulty.UserStageData);
    }

    public override void OnLoadEnd()
    {
        base.OnLoadEnd();
        playButtonManager.SetActive(true);
        noneEventObject.IsActiveSelf = CenterEventQuestGroupData == null;
        if (CenterEventQuestGroupData is not { } center)
        {
            // Without a quest OnChangeDifficulty isn't reached from here, so the panel must be
            // hidden directly.
            periodPanel.IsActiveSelf = false;
            return;
        }
        // The wanted difficulty counts only if the middle quest has a row for it. If 2 is wanted
        // and the quest has only 0 and 1, the quest's own SelectDifficulty is used.
        bool isThere = center.EventQuestGeneralizeDataList.Any(difficulty => difficulty.EventStageNameData.DifficultyLevel == difficultyLevel);
        playButtonManager.ChangeDifficulty(isThere ? difficultyLevel : center.UserWorldData.SelectDifficulty);
    }

    /// <summary>Lets the button play the quest in the middle.</summary>
    public void SetPlayButton()
    {
        if (CenterEventQuestGroupData is not { } center)
        {
            playButtonManager.Inactive();
            return;
        }
        playButtonManager.SetEventStageNameDataList(
            center.EventQuestGeneralizeDataList.Select(difficulty => difficulty.EventStageNameData), center.QuestEventData, center.UserOpenStageData,
            NowEventContent.NowIndex, isPossibleSelectNoneOpen: false);
    }

    /// <summary>While the rope moves, nobody can tell which quest is meant.</summary>
    public void SetButtonEnabled(bool isEnabled) => MainMenuManager.I.PunitiveForceManger.SetButtonEnabled(isEnabled);

    /// <summary>
    /// A dialog from CheckInSession may be closed after this; it then finds null and loads nothing.
    /// </summary>
    protected override void OnDestroyed() => requestEventData = null;

    protected override void EventContentInstantiate()
    {
        base.EventContentInstantiate();
        // Runs after the base call, on the signs that eventContentList holds by then.
        // SetTimeAttackDialog also wires their record button, which needs the scroll view.
        foreach (var content in eventContentList.OfType<HeldEventContent>())
            content.SetTimeAttackDialog(timeAttackDialog, eventScroll);
    }

    protected override void ScrollContentsChange()
    {
        base.ScrollContentsChange();
        // The button takes the middle quest and its index, so the base class has to handle the
        // change first.
        SetPlayButton();
    }

    /// <summary>Quests that the player has opened come first, those beyond his rank last.</summary>
    void SettingEventQuestGroupData(List<QuestEventData> held, int userRank)
    {
        // Runs before the open stages are read, so that the read sees whatever it changes in them.
        // OpenEventController keeps the same order.
        OrderlinessOpenEventData();
        // Stages without a row in EventStageNameDataList are dropped. An id that remains here also
        // shuts out the server's quest with that id below, so the player's own opening wins.
        var opened = DataStore.Stage.GetOpenStageList().FindAll(stage => IsKnown(stage.Id));
        // False sorts before true, so OrderBy puts quests within the rank first, while the
        // descending keys put true and high priority first. A quest beyond the rank with priority
        // 9 still stands behind one within it with priority 1. GroupBy keeps this order by the
        // first quest of each id. An id whose quests are all used up is left out unless one of
        // them has StaysUsedUp.
        var quests = opened.Select(stage => new EventQuestGroupData(stage, EventStageNameDataList, userRank))
            .Concat(held.Where(quest => IsKnown(quest.QuestId) && !opened.Exists(stage => stage.Id == quest.QuestId))
                .Select(quest => new EventQuestGroupData(quest, EventStageNameDataList, userRank)))
            .OrderBy(quest => quest.IsFirstQuestRankLimit).ThenByDescending(quest => quest.IsUserOpenStageData).ThenByDescending(quest => quest.Priority);
        // Of several with one number, one that can be played goes before one that is used up.
        foreach (var same in quests.GroupBy(quest => quest.QuestId))
            if ((same.LastOrDefault(quest => !quest.IsLimit) ?? same.FirstOrDefault(quest => quest.StaysUsedUp)) is { } shown)
                eventQuestGroupDataList.Add(shown);

        bool IsKnown(int id) => EventStageNameDataList.Any(row => row.Id == id);
    }

    /// <summary>The quest that opens the expeditions is there until it is cleared, whether the server holds it or not.</summary>
    void PunitiveForceOpenQuestCheck(int userRank)
    {
        const int Id = MainMenuTutorialManager.PunitiveForceQuestId;
        // The quest is added only if the tutorial check returns true, its row exists and the list
        // doesn't hold it yet. The last test keeps it from standing there twice.
        if (!MainMenuTutorialManager.I.CheckPunitiveForceQuestClear() || !EventStageNameDataList.Any(row => row.Id == Id) || eventQuestGroupDataList.Exists(quest => quest.QuestId == Id))
            return;
        // Built for the list only; this method doesn't save it among the player's open stages.
        UserOpenStageData opened = new() { Id = Id, StageKind = StageKind.EventStage, OpenTiming = Director.I.UserCommon.GetNowTime(), OpenPeriod = -1 };
        // Keeps quests beyond the rank last. If the limits read false, false, true, the place is 2
        // and the new quest goes before the third. With none beyond the rank FindIndex gives -1,
        // and the quest goes to the end.
        int place = eventQuestGroupDataList.FindIndex(quest => quest.IsFirstQuestRankLimit);
        eventQuestGroupDataList.Insert(place < 0 ? eventQuestGroupDataList.Count : place, new(opened, EventStageNameDataList, userRank));
    }

    /// <summary>
    /// Needs a quest in the middle; OnLoadEnd returns before ChangeDifficulty when there is none.
    /// </summary>
    void OnChangeDifficulty(EventStageNameData row)
    {
        // On another page the quest's colours must not replace the background that is shown there.
        if (MainMenuManager.I.NowPage == MainMenuManager.PageIndex.Event)
            MainMenuManager.I.BackGround.SetColorAnimation(row.DifficultyColorFive, row.DifficultyColorSix);
        // A negative index becomes 0, so the sign falls back to its first difficulty.
        NowEventContent.SetBannerStatus(Math.Max(NowEventContent.GetIndex(difficulty => difficulty.EventStageNameData.DifficultyLevel == row.DifficultyLevel), 0));
        string? period = TellPeriod(CenterEventQuestGroupData!);
        periodPanel.IsActiveSelf = period != null;
        periodText.Text = period ?? "";
    }

    /// <summary>Null if there is nothing to tell.</summary>
    static string? TellPeriod(EventQuestGroupData quest)
    {
        // A time limit goes before a limit of tries: a quest with both tells only its time. Once
        // used up, it tells the time until its revival, or nothing if there is none.
        if (quest.IsPeriodExistLimit)
            return quest.IsLimit
                ? quest.IsRevival ? EventContent.Format(Text("EventList", 1), UserCommonManager.GetTimeFormatDay(quest.RevivalTime)) : null
                : EventContent.Format(Text("EventList", 0), UserCommonManager.GetTimeFormatDay(quest.PeriodTime));
        if (!quest.IsTryCountExistLimit)
            return null;
        // The text has to match what is counted down, clears or tries.
        string term = quest.UserWorldData.TrackPoint == TrackPoint.Clear ? "EventRemainingClearText" : "EventRemainingTryText";
        return string.Format(Localization.GetText(LocalizeSheet.MainMenu, term), quest.RemainingTryCount);
    }

    static string Text(string term, int index) => Localization.GetText(LocalizeSheet.MainMenu, term, index);
}

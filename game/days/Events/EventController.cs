namespace Tessaron.MainMenu.Event;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>
/// Quests on a rope, one below the other; the nearest one always comes to rest in the middle and is larger than the others.
/// Five signs serve any number of quests.
/// </summary>
public abstract partial class EventController : Component
{
    const int EventContentCount = 5, ConterMaxOffsetIndex = 2;

    /// <summary>From quest to quest, in canvas units.</summary>
    [Field] int contentInterval = 205;

    [Field] protected ScrollRectListener eventScroll;

    /// <summary>At least one; the others are copies of it.</summary>
    [Field] protected List<EventContent> eventContentList;

    /// <summary>The size of a sign by its distance from the middle.</summary>
    [Field] Curve contentScaleCurve;

    [Field] CommonScrollButton upButton, downButton;

    /// <summary>One for each quest; the first one is there to be copied.</summary>
    [Field] List<Image> pageDotImageList;

    [Field] Sprite pageDotBlack, pageDotWhite;

    /// <summary>What the hero on the page says of the quest.</summary>
    [Field] Label speechText;

    protected readonly List<EventQuestGroupData> eventQuestGroupDataList = [];
    List<EventStageNameData> eventStageNameDataList = [];

    /// <summary>The quest and the difficulty for which the player has come, or 0.</summary>
    protected int eventStageId, difficultyLevel;

    /// <summary>The sign in the middle.</summary>
    int nowCenterContentIndex;

    /// <summary>Of the view, when the quests were last put in their places.</summary>
    float fittedHeight;

    public IReadOnlyList<EventStageNameData> EventStageNameDataList => eventStageNameDataList;

    /// <summary>Null for an empty list.</summary>
    public EventQuestGroupData? CenterEventQuestGroupData => eventQuestGroupDataList.ElementAtOrDefault(CenterEventQuestGroupIndex);

    public EventContent NowEventContent => eventContentList[nowCenterContentIndex];

    protected static HeaderManager Header => CommonBehaviourManager.I.Header!;

    /// <summary>Above the first quest and below the last one, so that each can come to the middle.</summary>
    int ContentTopBottomInterval => (int)MathF.Ceiling(eventScroll.Viewport.Size.Y / 2);

    float ScrollContentPositionY
    {
        get => eventScroll.Content.Offset.Y;
        set => eventScroll.Content.Offset = eventScroll.Content.Offset with { Y = value };
    }

    int CenterEventQuestGroupIndex => eventQuestGroupDataList.Count == 0
        ? -1
        : Math.Clamp((int)MathF.Floor((ScrollContentPositionY + contentInterval / 2) / contentInterval), 0, eventQuestGroupDataList.Count - 1);

    /// <summary>Called once by the page.</summary>
    public virtual void Initialzie()
    {
        eventStageNameDataList = DataStore.StageName.LoadEventMaster();
        upButton.SetClick(() => Pull(-1));
        downButton.SetClick(() => Pull(1));
        eventScroll.Changed = _ => OnScrollValueChange(isForceUpdate: false);
        // Not only when the player looks.
        EventContentInstantiate();
    }

    /// <summary>Takes drags that the rope can't follow.</summary>
    public void SetParentScroll(ScrollView scroll) => eventScroll.SetParentScroll(scroll);

    /// <summary>The quests are on their way.</summary>
    public virtual void OnLoadStart() => ShowList(false);

    /// <summary>They are here, without their pictures. The list is built in <see cref="OnLoadEnd"/>, so that no frame has to do all of it.</summary>
    /// <param name="eventStageId">The quest to begin with, or 0.</param>
    public abstract void SetEventData(List<QuestEventData> questEventDataList, int eventStageId, int difficultyLevel);

    /// <summary>And here with all their pictures.</summary>
    public virtual void OnLoadEnd()
    {
        SettingEventContent();
        SetEventCenter(eventStageId);
        ShowList(true);
    }

    /// <summary>Loads the signs of all quests.</summary>
    public void LoadSprite(Action callback)
    {
        eventQuestGroupDataList.ForEach(quest => quest.ResisterSprite());
        Director.I.Resource.SetCompletedAll(callback, this);
        Director.I.Resource.StartLoadAll();
    }

    /// <summary>Forgets openings whose time or tries are over. One that lies in the future since a clock was put back began now.</summary>
    protected void OrderlinessOpenEventData()
    {
        long now = Director.I.UserCommon.GetNowTime();
        var opened = DataStore.Stage.GetOpenStageList();
        foreach (var stage in opened.Where(stage => stage.OpenTiming > now))
        {
            stage.OpenTiming = now;
            DataStore.Stage.SaveOpenStage(stage);
        }
        if (opened.FindAll(stage => !IsStillOpen(stage)) is { Count: > 0 } over)
            DataStore.Stage.DeleteOpenStageList([.. over.Select(stage => (stage.Id, StageKind.EventStage))]);

        bool IsStillOpen(UserOpenStageData stage) => eventStageNameDataList.Find(row => row.Id == stage.Id)?.OpenType switch
        {
            ItemUseType.Time => stage.OpenTiming + stage.OpenPeriod >= now,
            ItemUseType.Count => (DataStore.Stage.GetWorldData(StageKind.EventStage, stage.Id)?.TryCount ?? 0) < stage.TryLimitCount,
            _ => false,
        };
    }

    /// <summary>Puts the quests on the rope, with the first one in the middle.</summary>
    protected void SettingEventContent()
    {
        EventContentInstantiate();
        while (pageDotImageList.Count < eventQuestGroupDataList.Count)
            pageDotImageList.Add(pageDotImageList[0].Copy(pageDotImageList[0].Object.Parent));
        for (int i = 0; i < pageDotImageList.Count; i++)
            pageDotImageList[i].Object.IsActiveSelf = i < eventQuestGroupDataList.Count;
        ResetScroll();
    }

    protected virtual void EventContentInstantiate()
    {
        while (eventContentList.Count < EventContentCount)
            eventContentList.Add(eventContentList[0].Copy(eventContentList[0].Object.Parent));
        eventContentList.ForEach(content => content.SetRope(this));
    }

    /// <summary>Brings a quest to the middle, if it is there.</summary>
    protected virtual void SetEventCenter(int id)
    {
        if (eventQuestGroupDataList.FindIndex(quest => quest.QuestId == id) is >= 0 and var index)
            Center(index);
    }

    protected virtual void ResetScroll()
    {
        eventScroll.Stop();
        eventScroll.IsVertical = eventQuestGroupDataList.Count > 1;
        for (int i = 0; i < eventContentList.Count; i++)
            eventContentList[i].Object.IsActiveSelf = i < eventQuestGroupDataList.Count;
        Center(0);
    }

    /// <summary>Another quest is in the middle.</summary>
    protected virtual void ScrollContentsChange()
    {
        int center = CenterEventQuestGroupIndex;
        for (int i = 0; i < pageDotImageList.Count; i++)
            pageDotImageList[i].Sprite = i == center ? pageDotBlack : pageDotWhite;
        if (center >= 0)
            speechText.Text = NowEventContent.NowEventQuestData.EventStageNameData.NowBannerTextBottom;
    }

    /// <summary>In a window of another height the middle is elsewhere.</summary>
    protected override void OnFrame()
    {
        if (fittedHeight != eventScroll.Viewport.Size.Y && eventScroll.Object.IsActive && eventQuestGroupDataList.Count > 0)
            Center(CenterEventQuestGroupIndex);
    }

    void ShowList(bool isShown)
    {
        eventScroll.Object.IsActiveSelf = isShown;
        pageDotImageList[0].Object.Parent!.IsActiveSelf = isShown;
    }

    void Center(int index)
    {
        fittedHeight = eventScroll.Viewport.Size.Y;
        eventScroll.Content.Size = eventScroll.Content.Size with { Y = contentInterval * (eventQuestGroupDataList.Count - 1) + 2 * ContentTopBottomInterval };
        ScrollContentPositionY = index * contentInterval;
        OnScrollValueChange(isForceUpdate: true);
    }
}

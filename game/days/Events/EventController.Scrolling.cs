namespace Tessaron.MainMenu.Event;

using Tessaron.Engine;
using Tessaron.Util;

// How the rope moves and comes to rest.
public abstract partial class EventController
{
    /// <summary>In canvas units a second: how fast it glides to the nearest quest, and from where on it does.</summary>
    const int AutoScrollSpeed = 300, FlingSpeed = 150;

    const float ButtonScrollTime = 0.5f, StillFadeTime = 0.12f;

    /// <summary>The way of a button scroll over its time, both from 0 to 1.</summary>
    [Field] Curve buttonScrollCurve;

    /// <summary>What belongs to the quest in the middle but doesn't hang on its sign. While the rope moves, it is gone.</summary>
    [Field] CanvasGroup stillPart;

    InputPause pause;
    bool isAutoScroll, isButtonScroll;
    Routine? pull;

    /// <summary>The quest that comes to the middle while the rope is pulled.</summary>
    int pulledIndex;

    /// <summary>Lets the nearest quest come to rest in the middle; called each frame while the list is seen.</summary>
    /// <returns>Whether nothing moves.</returns>
    public bool ScrollUpdate()
    {
        bool atRest = eventScroll.Velocity.Y == 0 && !eventScroll.IsDragged && !isButtonScroll;
        float fade = Time.UnscaledDelta / StillFadeTime;
        stillPart.Alpha = Math.Clamp(stillPart.Alpha + (atRest ? fade : -fade), 0, 1);
        int center = CenterEventQuestGroupIndex;
        upButton.Object.IsActiveSelf = atRest && center > 0;
        downButton.Object.IsActiveSelf = atRest && center >= 0 && center < eventQuestGroupDataList.Count - 1;
        if (eventScroll.IsDragged || isButtonScroll)
        {
            isAutoScroll = false;
            return atRest;
        }
        if (center < 0 || MathF.Abs(eventScroll.Velocity.Y) > FlingSpeed && !isAutoScroll)
            return atRest;
        float way = center * contentInterval - ScrollContentPositionY;
        isAutoScroll = MathF.Abs(way) >= Time.UnscaledDelta * AutoScrollSpeed;
        if (isAutoScroll)
            eventScroll.Velocity = new(0, MathF.CopySign(AutoScrollSpeed, way));
        else
        {
            ScrollContentPositionY = center * contentInterval;
            eventScroll.Velocity = default;
        }
        return atRest;
    }

    /// <summary>Brings a quest above or below to the middle, and gives its sign; null at the end of the rope.</summary>
    public EventContent? Pull(int quests)
    {
        int wanted = (isButtonScroll ? pulledIndex : CenterEventQuestGroupIndex) + quests;
        if (wanted < 0 || wanted >= eventQuestGroupDataList.Count)
            return null;
        pulledIndex = wanted;
        pull?.Stop();
        pull = StartRoutine(PullRoutine());
        return eventContentList[wanted % EventContentCount];
    }

    /// <summary>Brings this sign to the middle, unless it hangs there already.</summary>
    public void Center(EventContent sign)
    {
        if (sign != NowEventContent)
            Pull(eventQuestGroupDataList.IndexOf(sign.EventQuestGroupData) - CenterEventQuestGroupIndex);
    }

    protected override void OnDisabled()
    {
        isButtonScroll = false;
        pause.End();
    }

    IEnumerator<Wait> PullRoutine()
    {
        pause.HoldCover();
        isButtonScroll = true;
        float start = ScrollContentPositionY, way = pulledIndex * contentInterval - start;
        for (float time = 0; time < ButtonScrollTime; time += Time.UnscaledDelta)
        {
            ScrollContentPositionY = start + way * buttonScrollCurve.At(time / ButtonScrollTime);
            yield return Wait.NextFrame;
        }
        ScrollContentPositionY = start + way;
        isButtonScroll = false;
        pause.End();
    }

    void OnScrollValueChange(bool isForceUpdate)
    {
        int previous = nowCenterContentIndex, center = CenterEventQuestGroupIndex;
        nowCenterContentIndex = Math.Max(center, 0) % EventContentCount;
        for (int i = 0; i < eventContentList.Count; i++)
        {
            var content = eventContentList[i];
            if (!content.Object.IsActiveSelf)
                continue;
            int quest = GetContentEventQuestGroupIndex(i, center), place = -ContentTopBottomInterval - quest * contentInterval;
            if (isForceUpdate || content.PositionY != place)
            {
                content.PositionY = place;
                content.SetEventQuestGroupData(eventQuestGroupDataList[quest], -1);
            }
            content.SetScale(contentScaleCurve.At(MathF.Abs(ScrollContentPositionY + ContentTopBottomInterval + place)));
        }
        if (center >= 0)
            NowEventContent.Object.SiblingIndex = eventContentList.Count - 1;
        if (isForceUpdate || previous != nowCenterContentIndex)
            ScrollContentsChange();
        if (!isForceUpdate)
            Director.I.Sound.ScrollOnValueChanged(eventScroll);
    }

    /// <summary>Each sign shows the quest that is nearest to the middle of those that are its own: every fifth.</summary>
    int GetContentEventQuestGroupIndex(int content, int center)
    {
        int offset = (content - center % EventContentCount + EventContentCount) % EventContentCount;
        int quest = center + (offset > ConterMaxOffsetIndex ? offset - EventContentCount : offset);
        return quest < 0 ? quest + EventContentCount : quest >= eventQuestGroupDataList.Count ? quest - EventContentCount : quest;
    }
}

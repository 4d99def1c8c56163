namespace Tessaron.MainMenu.Event;

/// <summary>The sign of a quest that can be opened; it always shows the easiest difficulty.</summary>
public sealed class OpenEventConten : EventContent
{
    public override void SetBannerStatus(int index) => base.SetBannerStatus(0);

    /// <summary>It was paid for. All tries are new.</summary>
    public void OpenQuest()
    {
        EventQuestGroupData.OpenQuest(NowEventQuestData.EventStageNameData);
        EventQuestGroupData.ResetTryCount();
    }
}

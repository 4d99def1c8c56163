namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

/// <summary>What is saved of parties, and the notice that tells of their return.</summary>
static class PunitiveForceRecords
{
    /// <summary>The party stays at home, or comes home at another time than its notice says.</summary>
    public static void Save(UserPunitiveForceData party)
    {
        DataStore.PunitiveForce.AddPunitiveData(party);
        Director.I.Notice.DeleteLocalNotification(NoticeType.PunitiveComplete, NotificationManager.GetPunitiveIndex(party.Id, party.Difficulty));
    }

    /// <summary>For players who want to hear of it.</summary>
    public static void ScheduleNotice(EventStageNameData stage, long seconds)
    {
        if (!DataStore.UserFlag.GetPushPunitiveComplete())
            return;
        const string Term = "PushNotificationList";
        Director.I.Notice.AddLocalNotification(
            NoticeType.PunitiveComplete, NotificationManager.GetPunitiveIndex(stage.Id, stage.DifficultyLevel), Localization.GetText(LocalizeSheet.Common, Term, 8),
            string.Format(Localization.GetText(LocalizeSheet.Common, Term, 9), stage.NowTextStageName, stage.NowTextDifficulty), seconds);
    }

    /// <summary>For all parties that are still away.</summary>
    public static void ScheduleNotices()
    {
        long now = Director.I.UserCommon.GetNowTime();
        var quests = DataStore.StageName.LoadEventMaster();
        foreach (var party in DataStore.PunitiveForce.GetPunitiveList().Where(party => party.IsSortie && party.ReturnTime > now))
            if (quests.Find(quest => quest.Id == party.Id && quest.DifficultyLevel == party.Difficulty) is { } quest)
                ScheduleNotice(quest, party.ReturnTime - now);
    }

    /// <summary>
    /// Calls parties home from quests that are no more. Since a clock was put back, others may come home much later than they need: they set out now.
    /// </summary>
    public static void Mend(List<EventStageNameData> quests)
    {
        long now = Director.I.UserCommon.GetNowTime();
        var changed = DataStore.PunitiveForce.GetPunitiveList().FindAll(party => party.IsSortie && (FindQuest(party) == null || IsLate(party)));
        foreach (var party in changed)
        {
            party.IsSortie = FindQuest(party) != null;
            party.ReturnTime = now + party.ClearTime;
        }
        if (changed.Count > 0)
            DataStore.Commit(() => changed.ForEach(Save));
        foreach (var party in changed)
            if (FindQuest(party) is { } quest)
                ScheduleNotice(quest, party.ClearTime);

        EventStageNameData? FindQuest(UserPunitiveForceData party) => quests.Find(quest => quest.Id == party.Id && quest.DifficultyLevel == party.Difficulty);

        bool IsLate(UserPunitiveForceData party) => now > 0 && party.ReturnTime > now + party.ClearTime;
    }
}

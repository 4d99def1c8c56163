namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;

/// <summary>Which events can be played, and which news there are.</summary>
sealed class EventCalls(ServerTables tables, TimeProvider clock)
{
    /// <summary>Another one would take back what players have cleared.</summary>
    const int QuestVersion = 1;

    const int Endless = -1;
    const int DaysInWeek = 7;

    /// <summary>The news of the tables have lower numbers.</summary>
    const long WeekNews = 1_000_000;

    public void AddTo(CallTable calls)
    {
        calls.ForPlayers("GET /quests/list", _ => JsonServer.Pack(new JsonMap { ["time"] = clock.Now(), ["list"] = ListQuests() }));
        calls.Open("GET /webview", _ => JsonServer.Pack(new JsonMap { ["list"] = ListNews() }));
    }

    List<QuestEventData> ListQuests() => [.. tables.Rows<QuestOffer>().Where(row => row.Schedule.IsOpen(clock)).Select(row =>
    {
        row.Quest.RemainingTime = row.Schedule.Remaining(clock) ?? Endless;
        row.Quest.Version = QuestVersion;
        row.Quest.UpdateToken = row.Schedule.Period(clock.Today(), never: 0);
        return row.Quest;
    })];

    List<NoticeData> ListNews() => [.. tables.Rows<News>().Select(row => row.Notice).Append(TellOfWeek()).Where(notice => notice.StartDate <= clock.Now() && clock.Now() < notice.EndDate)];

    /// <summary>What the new week brings opens by itself on its first day.</summary>
    NoticeData TellOfWeek()
    {
        int today = clock.Today(), monday = today - today % DaysInWeek;
        LocalText page = new()
        {
            Japanese = WeekPage.Name, English = WeekPage.Name, Korean = WeekPage.Name, TraditionalChinese = WeekPage.Name, SimplifiedChinese = WeekPage.Name,
        };
        return new() { Id = WeekNews + monday, StartDate = clock.StartOf(monday), EndDate = clock.StartOf(monday + 1), Path = new() { NowText = page } };
    }
}

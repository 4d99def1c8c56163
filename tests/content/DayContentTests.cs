namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.MainMenu;

/// <summary>What players come back for has no holes.</summary>
[Collection("game")]
public sealed class DayContentTests
{
    [Fact]
    public void Calendars_have_every_day_once_and_go_on_for_ever()
    {
        var days = ContentTables.Read<LoginBonusData>("LoginBonus.json");
        Assert.Equal(days.Count, days.DistinctBy(day => day.Id).Count());
        var calendars = days.GroupBy(day => day.Version).ToDictionary(calendar => calendar.Key, calendar => calendar.Select(day => day.Day).Order());
        Assert.Contains(LoginBonusDialog.LoopVersion, calendars.Keys);
        Assert.All(calendars.Values, calendar => Assert.Equal(Enumerable.Range(1, calendar.Count()), calendar));
        Assert.All(days, day => Assert.InRange(day.ItemList.Count, 1, 3));
    }

    [Fact]
    public void Every_mission_can_be_reached_done_and_read()
    {
        var missions = ContentTables.Read<MissionData>("Mission.json");
        var known = missions.Select(mission => (mission.Type, mission.Category, mission.MissionId)).ToHashSet();
        Assert.Equal(missions.Count, known.Count);
        Assert.All(missions, mission =>
        {
            Assert.True(mission.TargetValue > 0 && mission.EndTime > mission.StartTime && mission.Judge != MissionJudge.None, $"Mission {mission.Id}");
            Assert.NotEmpty(mission.Condition.English);
            if (mission is not { ReleaseCategory: 0, ReleaseId: 0 })
                Assert.Contains((mission.Type, mission.ReleaseCategory, mission.ReleaseId), known);
        });
    }
}

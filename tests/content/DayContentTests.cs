/*
 * Reads the tables of login bonuses, missions, potentials and event quests and checks that their
 * rows fit together: days without gaps, missions whose forerunners exist, a price for each growth,
 * a map for each floor. Each test reads what it needs itself, so their order doesn't matter. The
 * opening list ties parts of judges' names to the ranks in MainMenuTutorialManager, and only the
 * test of later missions uses it.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.MainMenu;

/// <summary>What players come back for has no holes.</summary>
[Collection("game")]
public sealed class DayContentTests
{
    /// <summary>What has to be open for missions whose judges have this in their name.</summary>
    static readonly (string Judges, int Rank)[] opening =
    [
        ("WeaponSale", MainMenuTutorialManager.WeaponUpRank), ("WeaponLevelUp", MainMenuTutorialManager.WeaponUpRank),
        ("WeaponEvolution", MainMenuTutorialManager.WeaponUpRank), ("QuestWeekly", MainMenuTutorialManager.EventQuestRank),
        ("PotentialBoost", MainMenuTutorialManager.PotentialBoostRank), ("Pvp", MainMenuTutorialManager.PvpRank),
        ("AllianceBoost", MainMenuTutorialManager.AllianceBoostRank), ("Exchange", MainMenuTutorialManager.ItemExchangeRank),
        ("OverLimit", MainMenuTutorialManager.OverLimitRank), ("PunitiveForce", MainMenuTutorialManager.PunitiveForceRank),
    ];

    [Fact]
    public void Calendars_have_every_day_once_and_go_on_for_ever()
    {
        var days = ContentTables.Read<LoginBonusData>("LoginBonus.json");
        Assert.Equal(days.Count, days.DistinctBy(day => day.Id).Count());
        // Version tells the calendars apart. Their days are sorted here, so the rows may stand in
        // any order.
        var calendars = days.GroupBy(day => day.Version).ToDictionary(calendar => calendar.Key, calendar => calendar.Select(day => day.Day).Order());
        Assert.Contains(LoginBonusDialog.LoopVersion, calendars.Keys);
        // Days 1, 2, 4 fail against 1, 2, 3, and so do 1, 2, 2.
        Assert.All(calendars.Values, calendar => Assert.Equal(Enumerable.Range(1, calendar.Count()), calendar));
        Assert.All(days, day => Assert.InRange(day.ItemList.Count, 1, 3));
    }

    [Fact]
    public void Every_mission_can_be_reached_done_and_read()
    {
        var missions = ContentTables.Read<MissionData>("Mission.json");
        // A mission is known by all three values together. The set drops duplicates, so a smaller
        // count gives them away.
        var known = missions.Select(mission => (mission.Type, mission.Category, mission.MissionId)).ToHashSet();
        Assert.Equal(missions.Count, known.Count);
        Assert.All(missions, mission =>
        {
            Assert.True(mission.TargetValue > 0 && mission.EndTime > mission.StartTime && mission.Judge != MissionJudge.None, $"Mission {mission.Id}");
            Assert.True(mission.Condition.English != "", $"Mission {mission.Id} has no words: Mission.Texts.csv needs a row for {mission.Judge} {mission.TargetValue}.");
            // With both release values at 0 there is nothing to look up. Otherwise the mission
            // named must exist within the same Type.
            if (mission is not { ReleaseCategory: 0, ReleaseId: 0 })
                Assert.Contains((mission.Type, mission.ReleaseCategory, mission.ReleaseId), known);
        });
    }

    /// <summary>
    /// The first entry that fits decides. If none fits, the default entry gives rank 0, so missions
    /// for what is open from the start must have FromRank 0.
    /// </summary>
    [Fact]
    public void Missions_for_what_opens_later_say_when_that_is() => Faults.AssertNone(
        from mission in ContentTables.Read<MissionData>("Mission.json")
        let rank = opening.FirstOrDefault(feature => $"{mission.Judge}".Contains(feature.Judges)).Rank
        where rank != mission.FromRank
        select $"{mission.Judge} opens at rank {mission.FromRank} by Mission.Ranks.csv, but at rank {rank} by the list of this test.");

    /// <summary>Ten potentials of twenty levels.</summary>
    [Fact]
    public void Each_growth_of_a_potential_has_its_price()
    {
        var levels = ContentTables.Read<PotentialBoostStatusData>("PotentialBoostStatus.json").Select(row => row.Level).ToList();
        Assert.Equal(Enumerable.Range(0, levels.Count), levels);
        var prices = ContentTables.Read<PotentialBoostGoldData>("PotentialBoostGold.json");
        // Levels begin at 0, so 21 rows make twenty steps, and ten potentials need 200 prices,
        // counted from 0 to 199.
        Assert.Equal(Enumerable.Range(0, 10 * (levels.Count - 1)), prices.Select(row => row.Count));
        // Prices may stay the same from one growth to the next, but never fall.
        Assert.Equal(prices.Select(row => row.Gold).Order(), prices.Select(row => row.Gold));
        // The highest limit of all ranks must be the number of prices, or some growths would have
        // no price or could never be bought.
        Assert.Equal(prices.Count, ContentTables.Read<UserRankData>("UserRank.json").Max(row => row.PotentialBoostLimit));
    }

    [Fact]
    public void Quests_have_all_that_they_name()
    {
        foreach (var quest in ContentTables.Read<EventStageNameData>("EventStageName.json").GroupBy(row => row.Id))
        {
            string name = $"StageEvent{quest.Key:0000}";
            // Rows with the same Id are one quest, so they have to agree in all four values.
            Assert.True(quest.DistinctBy(row => (row.OpenType, row.OpenValue, row.OpenQuestGemCount, row.OpenQuestItemId)).Count() == 1, $"Quest {quest.Key} opens in two ways.");
            var floors = ContentTables.Read<StageData>(name + ".json");
            // Quest 12 with map 3 needs EventStageMapData_0012_0003.
            Assert.All(floors.SelectMany(floor => floor.FloorList), map => Assert.True(Engine.Assets.Exists($"StageMapData/EventStageMapData_{quest.Key:0000}_{map:0000}"), $"{name}: {map}"));
        }
    }
}

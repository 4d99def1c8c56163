/*
 * Checks the classes of the duels, the weekly sets of boons and the help page about them. Both
 * tables are read once into static fields that the tests share and only read, so a table that
 * can't be read fails them together. The page is fetched through an HttpClient on top of
 * InsideServers and then compared with the class rows.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;

/// <summary>What the lobby of the duels expects of its tables.</summary>
public sealed class LeagueContentTests
{
    static readonly List<PvpRewardData> classes = JsonRecord.Read<List<PvpRewardData>>(ContentTables.ToJson("PvpReward.json"));
    static readonly List<PresetSpecialSkillData> sets = JsonRecord.Read<List<PresetSpecialSkillData>>(ContentTables.ToJson("PvpPresetSkill.json"));

    [Fact]
    public void Each_class_has_its_row_and_a_gift_for_whoever_gets_there()
    {
        // The order counts too: rows must follow the values of the enum, without None.
        Assert.Equal(Enum.GetValues<PvpClass>().Where(pvpClass => pvpClass != PvpClass.None), classes.Select(row => (PvpClass)row.Id));
        Assert.All(classes, row => Assert.NotEmpty(row.DailyItems));
        Assert.All(classes.Where(row => row.Id > (int)PvpClass.Beginner), row => Assert.NotEmpty(row.ClassUpItems));
    }

    /// <summary>A set that ends must leave another one.</summary>
    [Fact]
    public void Each_week_has_boons_and_the_lobby_room_for_them()
    {
        // Split gives one piece more than there are matches, so this is one less than the number
        // of matches: five of them make 6 - 2 = 4 places.
        int places = File.ReadAllText(Content.PathOf("templates/league/Main.xml")).Split("<Object name=\"Boon").Length - 2;
        Assert.All(sets, set => Assert.InRange(set.SkillList.Count, 1, places));
        // A gap can only begin in week 1 or when a set ends, so these weeks are enough to look at.
        // DisableToken is the first week without the set, and below 1 it has no end: a set from 1
        // to 4 covers weeks 1 to 3, and week 4 needs another.
        Assert.All(sets.Select(set => set.DisableToken).Where(week => week > 0).Append(1), week =>
            Assert.Contains(sets, set => set.Id != 0 && set.EnableToken <= week && (set.DisableToken < 1 || week < set.DisableToken)));
    }

    /// <summary>Players read there what their class asks of them.</summary>
    [Fact]
    public async Task The_rules_tell_of_each_class_in_every_language()
    {
        using var folder = new TemporaryFolder();
        using var servers = new HttpClient(new InsideServers(folder.Path, new TestClock()));
        foreach (string language in (string[])["jp", "en", "kr", "tw", "cn"])
        {
            string page = await servers.GetStringAsync($"{ServerConfig.CloudFrontUrl}/prod/html/{language}/help/about_pvp_02.html");
            // One heading per class is expected, and the text before the first heading is the
            // piece taken off.
            Assert.Equal(classes.Count, page.Split("<h3>").Length - 1);
            Assert.All(classes.Where(row => row.AfterClassUpValue > 0), row => Assert.Contains($"{row.AfterClassUpValue}", page));
            Assert.DoesNotContain("{", page);
        }
    }
}

/*
 * Checks the tables of partners and their missions against each other, against the banner files
 * and against the texts. Each mission needs a partner and a reward, and each partner one row per
 * language. Names and descriptions are then looked up once for each language the game can be
 * switched to.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>Whoever adds another game or one of its missions forgets no language.</summary>
[Collection("game")]
public sealed class VisitContentTests : IDisposable
{
    /// <summary>
    /// Keep these in ascending order of their enum values: the rows are sorted that way before the
    /// two sequences are compared item by item.
    /// </summary>
    static readonly LocalizeType[] languages =
        [LocalizeType.Japanese, LocalizeType.English, LocalizeType.Korean, LocalizeType.TraditionalChinese, LocalizeType.SimplifiedChinese];

    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Partners_and_their_missions_have_rows_banners_and_words_in_all_languages()
    {
        var partners = ContentTables.Read<MasterCooperationAppliData>("CooperationAppli.json");
        var missions = ContentTables.Read<MasterCooperationMissionData>("CooperationMission.json");
        Assert.All(missions, mission => Assert.Contains(partners, partner => partner.Appli == mission.Appli));
        Assert.All(missions, mission => Assert.True(mission.RewardItem != CooperationMissionReward.None && mission.RewardAmount > 0, $"Mission {mission.Id} pays nothing."));
        // A missing language and a doubled one both fail: two English rows among the five
        // languages make six items against five.
        foreach (var partner in partners.GroupBy(row => row.Appli))
            Assert.Equal(languages, partner.Select(row => row.Language).Order());
        Assert.All(partners, partner => Assert.True(File.Exists(Content.PathOf($"banners/partners/{partner.TapBanner}.svg")), $"{partner.TapBanner} has no banner."));
        foreach (string language in Texts.Languages)
        {
            // The language is a static setting, so it has to be switched before the names are
            // asked for.
            Texts.Language = language;
            Assert.All(partners, partner => Assert.All([Define.GetAppliName(partner.Appli), Define.GetAppliDescription(partner.Appli)], AssertRead));
            Assert.All(missions, mission =>
                Assert.All([Define.GetMissionName(mission.Appli, mission.MissionId), Define.GetMissionDescription(mission.Appli, mission.MissionId)], AssertRead));
        }
        // An error that was merely logged during the lookups fails the test as well.
        LoggedErrors.AssertNone();
    }

    static void AssertRead(string text) => Assert.NotEqual("", text);
}

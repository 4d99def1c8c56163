/*
 * Checks the player's own values in DataStore.User: settings, milestones and gacha seeds. A test
 * writes through the setters and reads back, in two cases after PlayerFiles.Restart, so that
 * stored values are compared. Milestones arrive through the static event
 * DataStore.MilestoneReached and are gathered in a list for the length of one test.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using static Tessaron.Define.AttributionTrackingDefine;

[Collection("game")]
public sealed class UserTests : IDisposable
{
    readonly PlayerFiles files = new();
    readonly List<AttributionTrackingDefine> milestones = [];

    public UserTests() => DataStore.MilestoneReached += milestones.Add;

    public void Dispose()
    {
        // The event is static and outlives this object. Without the removal it would go on filling
        // the list of a finished test.
        DataStore.MilestoneReached -= milestones.Add;
        files.Dispose();
    }

    [Fact]
    public void Settings_survive_a_restart_and_strange_ones_are_replaced()
    {
        // Nothing is stored yet, so the defaults answer. For the stamina that is the -1 handed in
        // by the caller.
        Assert.Equal((LocalizeType.English, 1f, -1), (DataStore.User.GetLocalize(), DataStore.User.GetBgmVolume(), DataStore.User.GetStamina(-1)));
        DataStore.User.SetLocalize(LocalizeType.Korean);
        DataStore.User.SetBgmVolume(0.3f);
        // Nine and one more are read back as 5, not as 10.
        DataStore.User.SetRewardBonusCount(9);
        DataStore.User.IncrementRewardBonusCount();
        files.Restart();
        Assert.Equal((LocalizeType.Korean, 0.3f, 5), (DataStore.User.GetLocalize(), DataStore.User.GetBgmVolume(), DataStore.User.GetRewardBonusCount()));
        DataStore.User.SetLocalize((LocalizeType)9);
        Assert.Equal(LocalizeType.English, DataStore.User.GetLocalize());
    }

    [Fact]
    public void Each_milestone_is_told_when_it_is_reached()
    {
        // Rank 3 is told once although it is set twice, and rank 6 adds nothing. Of the combat
        // points, 950 is too low, 2500 passes 2000, and 2900 must not tell it again.
        DataStore.User.SetUserRank(3);
        DataStore.User.SetUserRank(3);
        DataStore.User.SetUserRank(6);
        DataStore.User.SetUserCombatPoint(950);
        DataStore.User.SetUserCombatPoint(2500);
        DataStore.User.SetUserCombatPoint(2900);
        Assert.Equal([Rank3, CP2000], milestones);
        Assert.Equal((6, 2900), (DataStore.Mission.GetJudgeData(MissionJudge.OnceRankUp), DataStore.Mission.GetJudgeData(MissionJudge.OnceMaxCombatPoint)));
    }

    [Fact]
    public void A_gacha_keeps_its_seed_until_it_is_over()
    {
        DataStore.User.SetId("123456789");
        int single = Seed("77", GachaMode.Single);
        // The seed is the sum of the player's id, the gacha's id and the 1000 passed by Seed. The
        // multi draw gets the next number.
        Assert.Equal(123456789 + 77 + 1000, single);
        Assert.Equal(single + 1, Seed("77", GachaMode.Multi));
        DataStore.User.SetGachaSeed("77", GachaMode.Single, 5, GachaTicketType.Normal);
        Assert.Equal(5, Seed("77", GachaMode.Single));

        // The ids in the list are the ones that stay. 77 isn't among them, so its stored 5 goes
        // and the sum from above is worked out again.
        DataStore.User.DeleteGachaSeedByAvailabilityId(["88"]);
        Assert.Equal(single, Seed("77", GachaMode.Single));

        int medals = DataStore.User.GetMedalGachaSeed(10);
        files.Restart();
        Assert.Equal(medals, DataStore.User.GetMedalGachaSeed(10));

        static int Seed(string gacha, GachaMode mode) => DataStore.User.GetGachaSeed(gacha, 1000, mode, GachaTicketType.Normal);
    }
}

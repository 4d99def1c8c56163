/*
 * Checks how mission counters grow, how they are stored and how they are derived from what the
 * player owns. Events are reported through SaveJudgeData, while UpdateCountMission counts
 * collections, and GetJudgeData reads both.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using static Tessaron.Define.MissionJudge;

[Collection("game")]
public sealed class MissionTests : IDisposable
{
    readonly PlayerFiles files = new();

    public void Dispose() => files.Dispose();

    /// <summary>
    /// A rank keeps its highest value, stamina adds up (5 + 3 = 8), gold adds up but stops at
    /// 999,999,999, and an invitation stays at 1. A weapon count takes nothing from events, since
    /// UpdateCountMission sets it.
    /// </summary>
    [Theory]
    [InlineData(OnceRankUp, 5, 3, 5)]
    [InlineData(OnceRankUp, 5, 7, 7)]
    [InlineData(DailyUseStamina, 5, 3, 8)]
    [InlineData(OnceGetGold, 999_999_990, 20, 999_999_999)]
    [InlineData(OnceFriendInvite, 1, 4, 1)]
    [InlineData(OnceWeaponCount, 5, 6, 0)]
    public void Each_event_counts_in_its_own_way(MissionJudge judge, int first, int second, int count)
    {
        DataStore.Mission.SaveJudgeData(judge, first);
        DataStore.Mission.SaveJudgeData(judge, second);
        // Makes the counter come from the disk and not from memory.
        files.Restart();
        Assert.Equal(count, DataStore.Mission.GetJudgeData(judge));
    }

    [Fact]
    public void Counters_stand_in_the_file_under_their_numbers()
    {
        DataStore.Mission.SaveJudgeData(OnceRankUp, 12);
        DataStore.Mission.SaveJudgeData(OnceGetGold, 45_000);
        string file = Define.SaveFileName.MissionFile, key = Define.KeyName(UserMissionKind.JudgeCountOnce);
        Assert.Equal("""{"1":12,"58":45000}""", DataStore.LoadData(file, key, ""));
        // A value that is no number reads as 0 and doesn't spoil its neighbour, which still gives
        // 3.
        DataStore.SaveData(file, key, """{"12":"x","58":3}""");
        Assert.Equal((0, 3), (DataStore.Mission.GetJudgeData(OnceWeaponGacha), DataStore.Mission.GetJudgeData(OnceGetGold)));
    }

    [Fact]
    public void Collections_are_counted_and_never_shrink()
    {
        // One row has 1 in "d" and two have 9, which gives 1 for swords and 2 for shields. Id 4
        // has no row but still counts among all 4 in the book.
        DataStore.Download.UpdateMaster("Weapon.json", """[{"a":1,"d":1},{"a":2,"d":9},{"a":3,"d":9}]""");
        DataStore.Weapon.AddWeaponBookIds([new() { Id = 1 }, new() { Id = 2 }, new() { Id = 3 }, new() { Id = 4 }]);
        DataStore.Weapon.SaveLists([new() { Index = 0 }, new() { Index = 1 }]);
        DataStore.Character.SaveCharacterLists([new() { Id = 101, Level = 12 }, new() { Id = 102, Level = 5 }]);
        DataStore.Mission.UpdateCountMission();
        DataStore.Weapon.DeleteAllList();
        // Counts again without any weapons; OnceWeaponCount must stay at 2.
        DataStore.Mission.UpdateCountMission();

        var judges = new[]
        {
            OnceWeaponCount, OnceCharacterCount, OnceCharacterLevel5Count, OnceCharacterLevel10Count, OnceCharacterLevel15Count,
            OnceWeaponSwordMaxCount, OnceWeaponShieldMaxCount, OnceWeaponAllMaxCount,
        };
        Assert.Equal([2, 2, 2, 1, 0, 1, 2, 4], judges.Select(DataStore.Mission.GetJudgeData));
    }

    [Fact]
    public void A_bought_strength_counts_for_its_own_mission()
    {
        // Saving the boost also sets the mission's counter, with no call to UpdateCountMission.
        DataStore.PotentialBoost.SavePotentialBoost(new() { Id = (int)PotentialBoostType.AvoidanceUp, Level = 4 });
        Assert.Equal(4, DataStore.Mission.GetJudgeData(OncePotentialBoostAvoidanceUpCount));
        Assert.Equal(4, DataStore.PotentialBoost.GetPotentialBoost(9)!.Level);
    }
}

/*
 * Checks the limits of the player's gold and gems, which are kept as a free and a paid part. Gold
 * has one limit for both parts together, gems are spent across both, and a failed commit takes
 * back whatever was done in it.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;

[Collection("game")]
public sealed class MoneyTests : IDisposable
{
    /// <summary>
    /// The limit for free and paid gold together, not for each.
    /// </summary>
    const long Most = 9_999_999_999;

    readonly PlayerFiles files = new();

    public void Dispose() => files.Dispose();

    /// <summary>
    /// Free gold only fills the room that is left, so 5,000 become 999. Paid gold pushes free gold
    /// out: 5 + 50 = 55 paid leave Most - 55 free. Even long.MaxValue must not overflow, and a
    /// negative gain takes away.
    /// </summary>
    [Theory]
    [InlineData(0, Most - 999, 5_000, PaymentType.Free, 999, Most - 999)]
    [InlineData(Most - 10, 5, 50, PaymentType.Paid, Most - 55, 55)]
    [InlineData(10, Most - 10, long.MaxValue, PaymentType.Paid, 0, Most)]
    [InlineData(10, 20, Most - 30, PaymentType.Free, Most - 20, 20)]
    [InlineData(10, 20, -4, PaymentType.Free, 6, 20)]
    public void What_was_bought_makes_what_was_free_give_way(long free, long paid, long gain, PaymentType type, long newFree, long newPaid)
    {
        DataStore.User.SetGold(free, PaymentType.Free);
        DataStore.User.SetGold(paid, PaymentType.Paid);
        DataStore.User.AddGold(gain, type);
        Assert.Equal((newFree, newPaid), (DataStore.User.GetGold(PaymentType.Free), DataStore.User.GetGold(PaymentType.Paid)));
    }

    [Fact]
    public void Missions_hear_of_gold_that_had_room()
    {
        DataStore.User.AddGold(2_000_000_000, PaymentType.Paid);
        Assert.Equal(999_999_999, DataStore.Mission.GetJudgeData(MissionJudge.OnceGetGold));
        DataStore.Mission.DeleteJudgeDataList(MissionType.Once);
        // Only 7,999,999,999 of this fit beside the paid gold, and a gain that is cut doesn't
        // reach the mission.
        DataStore.User.AddGold(Most, PaymentType.Free);
        Assert.Equal(0, DataStore.Mission.GetJudgeData(MissionJudge.OnceGetGold));
    }

    [Fact]
    public void Bought_gems_are_spent_first_and_nobody_spends_too_much()
    {
        DataStore.User.AddGem(100, PaymentType.Free);
        DataStore.User.AddGem(30, PaymentType.Paid);
        Assert.True(DataStore.User.UseGem(10));
        Assert.Equal((100, 20), Gems);
        // Takes the 20 paid gems that are left and 30 free ones. The 71 below are more than the 70
        // that remain, so nothing is taken at all.
        Assert.True(DataStore.User.UseGem(50));
        Assert.Equal((70, 0), Gems);
        Assert.False(DataStore.User.UseGem(71));
        Assert.Equal((70, 0), Gems);
    }

    [Fact]
    public void A_purchase_that_fails_half_way_costs_nothing()
    {
        DataStore.User.AddGem(300, PaymentType.Free);
        Assert.Throws<InvalidOperationException>(() => DataStore.Commit(() =>
        {
            Assert.True(DataStore.User.UseGem(300));
            DataStore.Weapon.SaveList(new() { WeaponId = 7 });
            DataStore.Weapon.AddWeaponBookId(7, attack: 1, level: 1, limit: 0);
            // Commit passes the exception on to the caller after undoing the gems, the weapon and
            // the book entry.
            throw new InvalidOperationException();
        }));
        Assert.Equal((300, 0), Gems);
        Assert.Empty(DataStore.Weapon.GetAllList());
        Assert.Empty(DataStore.Weapon.GetWeaponBookIds());
    }

    static (long Free, long Paid) Gems => (DataStore.User.GetGem(PaymentType.Free), DataStore.User.GetGem(PaymentType.Paid));
}

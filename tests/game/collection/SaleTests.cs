/*
 * Sells weapons in the sale scene and checks gold, stock, locks and baskets. The constructor
 * readies ten weapons, alters some and only then opens the scene. The tests choose by index
 * through WorkshopVisit, whose Chosen and Saved tell what is picked and what is owned. Sell goes
 * as far as the first question; where a second one comes, the test answers it itself.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;
using static WorkshopVisit;

[Collection("game")]
public sealed class SaleTests : IDisposable
{
    const int Sword = 1011, Rare = 1021, Legendary = 1051, Kindling = 335, BestKindling = 337, Plate = 345;

    readonly WorkshopVisit visit = new(Rare, Sword, Sword, Sword, Sword, Rare, Kindling, Plate, BestKindling, Legendary);

    public SaleTests()
    {
        // Positions count from the list above. One sword is levelled, one locked, one put into a
        // basket, and one rare weapon has a limit break, so of these two kinds only 0 and 4 are
        // left for Auto.
        var weapons = visit.Weapons;
        (weapons[1].WeaponLevel, weapons[2].IsLock, weapons[5].LimitBreak) = (2, true, 1);
        PutIntoBasket(3, weapons[3]);
        visit.Open("WeaponSale");
    }

    public void Dispose() => visit.Dispose();

    [Fact]
    public void The_plainest_weapons_are_chosen_and_none_that_somebody_could_miss()
    {
        visit.Tap("Auto");
        visit.Tap("Window/Choose");
        Assert.Equal([Sword, Rare], Chosen);
        visit.Tap("Auto");
        visit.Tap("Window/SuperRare");
        visit.Tap("Window/Choose");
        Assert.Equal([Sword, Rare, Plate], Chosen);
    }

    /// <summary>Nobody asks about plain weapons; one in a basket takes a second answer.</summary>
    [Fact]
    public void Sold_weapons_are_gold_and_leave_their_baskets()
    {
        Sell(visit.Weapons[0].Index, visit.Weapons[4].Index);
        int price = Price(Rare) + Price(Sword);
        Assert.Equal((price, 8), (DataStore.User.GetTotalGold(), Saved.Count()));
        visit.Tap("TapAnywhere");

        Sell(DataStore.Weapon.GetDeck(3)!.IndexList[0]);
        // The gold stands still because the second question is still open.
        Assert.Equal(price, DataStore.User.GetTotalGold());
        visit.Tap("Buttons/Button");
        // After a restart the check sees what was written, not what was in memory.
        visit.Game.Files.Restart();
        Assert.Equal((price + Price(Sword), 7), (DataStore.User.GetTotalGold(), Saved.Count()));
        Assert.All(DataStore.Weapon.GetDeck(3)!.IndexList, index => Assert.True(DataStore.Weapon.GetList(index)!.IsDummy));
    }

    [Fact]
    public void What_is_locked_is_no_longer_for_sale()
    {
        visit.Choose(visit.Weapons[2].Index, visit.Weapons[0].Index, visit.Weapons[4].Index);
        Assert.Equal([Rare, Sword], Chosen);
        visit.Tap("Locks");
        // With Locks on, choosing a weapon locks it, and weapon 0 drops out of the choice made
        // before.
        visit.Choose(visit.Weapons[0].Index);
        Assert.Equal([Sword], Chosen);
        Assert.True(DataStore.Weapon.GetList(visit.Weapons[0].Index)!.IsLock);
    }

    [Fact]
    public void The_wheel_marks_kinds_of_which_there_is_something_new()
    {
        Assert.True(IsMarked("Shield"));
        Sell(visit.Weapons[7].Index);
        visit.Tap("Buttons/Button");
        Assert.False(IsMarked("Shield"));
        Assert.True(IsMarked("Sword"));

        static bool IsMarked(string kind) => Scene.Find<WeaponTypeHandle>()!.Object.Find($"{kind}/New")!.IsActive;
    }

    [Fact]
    public void A_sale_that_cant_be_saved_takes_nothing()
    {
        // The sale fails in the middle, when the change of gold is announced. Gold, weapons and
        // the mission's count must be as before, and the choice is dropped.
        Director.I.UserCommon.OnGoldChanged += Fail;
        Sell(visit.Weapons[4].Index);
        Director.I.UserCommon.OnGoldChanged -= Fail;
        Assert.Equal((0, 10), (DataStore.User.GetTotalGold(), Saved.Count()));
        Assert.Equal(0, DataStore.Mission.GetJudgeData(MissionJudge.OnceWeaponSale));
        Assert.Empty(Chosen);

        static void Fail(long gold) => throw new IOException("The disk is full.");
    }

    [Fact]
    public void A_killed_game_has_the_weapons_or_the_gold()
    {
        using var saves = new SavePoints(visit.Game.Files);
        Sell(visit.Weapons[0].Index, visit.Weapons[4].Index);
        // Just two states may be found: 0 gold with ten weapons, and the full price with eight.
        // Gold beside unsold weapons, or the reverse, would be a further entry.
        Assert.Equal([(0, 10), (Price(Rare) + Price(Sword), 8)], saves.Look(() => (DataStore.User.GetTotalGold(), Saved.Count())));
    }

    static int Price(int id) => (int)WeaponBehaviourManager.I.GetWeapon(id).BaseSalePrice;

    void Sell(params int[] places)
    {
        visit.Choose(places);
        visit.Tap("OK");
        visit.Tap("SaleQuestion/Dialog/Window/Sell");
    }
}

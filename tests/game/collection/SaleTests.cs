namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Weapon;
using Tessaron.Weapon.WeaponUp;

[Collection("game")]
public sealed class SaleTests : IDisposable
{
    const int Sword = 1011, Rare = 1021, Legendary = 1051, Kindling = 335, BestKindling = 337, Plate = 345;

    readonly StartedGame game = new();
    readonly List<UserWeaponData> weapons;

    public SaleTests()
    {
        var store = Template.Find("weapons/Store").Create().Get<WeaponBehaviourManager>()!;
        NewPlayer.Create();
        store.DeleteWeapons([.. store.UserWeaponDataList.Where(weapon => !weapon.IsDummy).Select(weapon => weapon.Index)]);
        weapons = store.CreateWeaponByIdMulti([Rare, Sword, Sword, Sword, Sword, Rare, Kindling, Plate, BestKindling, Legendary], false);
        (weapons[1].WeaponLevel, weapons[2].IsLock, weapons[5].LimitBreak) = (2, true, 1);
        DataStore.Weapon.SaveLists(weapons);
        var deck = DataStore.Weapon.GetDeck(3)!;
        new DeckSlots(store, deck.IndexList).Add(weapons[3]);
        DataStore.Weapon.SaveDeckList([deck]);
        _ = Scene.Load("WeaponSale");
        game.RunUntil(() => !Scene.IsChanging && Scene.IsLoaded("WeaponSale") && WeaponUpManager.I.Stock.WeaponList != null);
        game.Run(40);
    }

    public void Dispose() => game.Dispose();

    static IEnumerable<int> Chosen => WeaponUpManager.I.MaterialsList.Select(weapon => weapon.WeaponId);

    [Fact]
    public void The_plainest_weapons_are_chosen_and_none_that_somebody_could_miss()
    {
        Tap("Auto");
        Tap("Window/Choose");
        Assert.Equal([Sword, Rare], Chosen);
        Tap("Auto");
        Tap("Window/SuperRare");
        Tap("Window/Choose");
        Assert.Equal([Sword, Rare, Plate], Chosen);
    }

    /// <summary>Nobody asks about plain weapons; one in a basket takes a second answer.</summary>
    [Fact]
    public void Sold_weapons_are_gold_and_leave_their_baskets()
    {
        Choose(weapons[0].Index, weapons[4].Index);
        Tap("OK");
        Tap("SaleQuestion/Dialog/Window/Sell");
        int price = Price(Rare) + Price(Sword);
        Assert.Equal((price, 8), (DataStore.User.GetTotalGold(), WeaponBehaviourManager.I.GetWeaponStockCount()));
        Tap("TapAnywhere");

        Choose(DataStore.Weapon.GetDeck(3)!.IndexList[0]);
        Tap("OK");
        Tap("SaleQuestion/Dialog/Window/Sell");
        Assert.Equal(price, DataStore.User.GetTotalGold());
        Tap("Buttons/Button");
        game.Files.Restart();
        Assert.Equal((price + Price(Sword), 7), (DataStore.User.GetTotalGold(), DataStore.Weapon.GetAllList().Count(weapon => !weapon.IsDummy)));
        Assert.All(DataStore.Weapon.GetDeck(3)!.IndexList, index => Assert.True(DataStore.Weapon.GetList(index)!.IsDummy));
    }

    [Fact]
    public void What_is_locked_is_no_longer_for_sale()
    {
        Choose(weapons[2].Index, weapons[0].Index, weapons[4].Index);
        Assert.Equal([Rare, Sword], Chosen);
        Tap("Locks");
        Choose(weapons[0].Index);
        Assert.Equal([Sword], Chosen);
        Assert.True(DataStore.Weapon.GetList(weapons[0].Index)!.IsLock);
    }

    static int Price(int id) => (int)WeaponBehaviourManager.I.GetWeapon(id).BaseSalePrice;

    /// <summary>Taps them in the stock.</summary>
    /// <param name="places">In the player's list.</param>
    void Choose(params int[] places)
    {
        foreach (int place in places)
            Tap($"SheetContent/{WeaponUpManager.I.Stock.WeaponList!.FindIndex(weapon => weapon.Index == place)}");
    }

    void Tap(string path)
    {
        game.RunUntil(() => game.Tap(path));
        game.Run(60);
    }
}

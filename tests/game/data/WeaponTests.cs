/*
 * Checks how DataStore.Weapon keeps owned weapons, decks, the weapon book and the chosen sort
 * order. The order of the lists is part of what is checked: a replaced entry goes to the end.
 * PlayerFiles holds the stored data for one test.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;

[Collection("game")]
public sealed class WeaponTests : IDisposable
{
    readonly PlayerFiles files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void A_saved_weapon_moves_to_the_end_and_keeps_everything()
    {
        DataStore.Weapon.SaveLists([new() { Index = 0, WeaponId = 7 }, new() { Index = 1, WeaponId = 8 }]);
        // Index 0 exists already, so it is replaced and appended, which leaves the order 1, 0. The
        // date is larger than an int can hold and must not be cut.
        DataStore.Weapon.SaveList(new() { Index = 0, WeaponId = 7, GetDate = 5_000_000_000, IsLock = true, IsNew = false });
        files.Restart();
        Assert.Equal([1, 0], DataStore.Weapon.GetListIndexes());
        Assert.True(DataStore.Weapon.GetList(0) is { WeaponId: 7, GetDate: 5_000_000_000, IsLock: true, IsNew: false });
        Assert.True(DataStore.Weapon.GetList(1) is { IsNew: true });
        // There is no weapon 9. It is passed over and doesn't keep 1 from being deleted.
        DataStore.Weapon.DeleteLists([1, 9]);
        Assert.Equal([0], DataStore.Weapon.GetListIndexes());
    }

    [Fact]
    public void A_deck_saved_under_another_number_is_a_copy()
    {
        DataStore.Weapon.SaveDeckList([new() { DeckIndex = 3, PageName = "old" }, new() { DeckIndex = 7, PageName = "seven", IndexList = [4, 2] }]);
        // The deck handed in still says 7. The stored copy must say 3 while deck 7 keeps its own
        // number, so the object given must not simply be renumbered.
        DataStore.Weapon.SaveDeck(3, DataStore.Weapon.GetDeck(7)!);
        Assert.Equal([(7, "seven"), (3, "seven")], DataStore.Weapon.GetAllDeck().Select(deck => (deck.DeckIndex, deck.PageName)));
        Assert.Equal([4, 2], DataStore.Weapon.GetDeck(3)!.IndexList);
    }

    [Fact]
    public void The_book_keeps_the_best_of_each_value()
    {
        DataStore.Weapon.AddWeaponBookId(7, attack: 90, level: 10, limit: 0);
        DataStore.Weapon.AddWeaponBookId(8, attack: 1, level: 1, limit: 0);
        DataStore.Weapon.AddWeaponBookId(7, attack: 100, level: 5, limit: 1);
        // Nothing is better than before, so 8 keeps its place, whereas 7 went to the end when it
        // improved. Its level stays 10 although the later entry had 5, because the values are
        // compared one by one.
        DataStore.Weapon.AddWeaponBookId(8, attack: 1, level: 1, limit: 0);
        Assert.Equal([(8, 1, 0, 1), (7, 10, 1, 100)],
            DataStore.Weapon.GetWeaponBookDatas().Select(entry => (entry.Id, entry.Level, entry.Limit, entry.Attack)));
    }

    [Theory]
    [InlineData(-1, WeaponSortType.None)]
    [InlineData(6, WeaponSortType.Price)]
    [InlineData(7, WeaponSortType.Attack)]
    public void An_unknown_order_is_the_first(int stored, WeaponSortType order)
    {
        // The number is written under the key directly, so that reading has to cope with it. Price
        // at 6 is still accepted, while 7 is read as Attack.
        DataStore.SaveData(Define.SaveFileName.WeaponFile, Define.KeyName(UserWeaponKind.WeaponIconSortState), stored);
        Assert.Equal(order, DataStore.Weapon.GetWeaponSortType());
    }
}

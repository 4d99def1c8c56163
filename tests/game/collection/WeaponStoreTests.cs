/*
 * Checks the store of weapons and the decks that refer to them by index. A deck has 20 slots: its
 * weapons come first and placeholders fill the rest. Deleting weapons renumbers those behind them,
 * so the decks have to be rewritten along with the list, and most of the tests look at that link
 * from some side. Edit changes the first deck through DeckSlots and saves it, IdsOf and Twigs put
 * the found and expected contents into ids, and Check holds the rules that a long random run must
 * not break.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Weapon;

[Collection("game")]
public sealed class WeaponStoreTests : IDisposable
{
    const int Sword = 1011, Greatsword = 2011, Spear = 7011, Bow = 6011, Legendary = 1051, UltraRare = 1041, Kindling = 335, Tray = 346;

    readonly StartedGame game = new();
    readonly WeaponBehaviourManager store;

    public WeaponStoreTests()
    {
        store = Template.Find("weapons/Store").Create().Get<WeaponBehaviourManager>()!;
        store.Init();
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Legendary, true)]
    [InlineData(UltraRare, false)]
    [InlineData(Kindling, false)]
    public void Only_the_dearest_new_weapons_are_locked(int id, bool isLocked)
    {
        var weapon = store.CreateWeaponById(id, isDebug: false);
        // Restarts on the files, so that the check reads what was saved and not what was still in
        // memory.
        game.Files.Restart();
        Assert.True(DataStore.Weapon.GetList(weapon.Index) is { IsNew: true, WeaponLevel: 1 } saved && saved.IsLock == isLocked && saved.WeaponId == id);
        Assert.Equal((id, 1, store.GetAttack(weapon)), DataStore.Weapon.GetWeaponBookDatas().Select(entry => (entry.Id, entry.Level, entry.Attack)).Single());
    }

    [Fact]
    public void Placeholders_take_no_room()
    {
        DataStore.Weapon.SaveListMax(2);
        store.CreateWeaponByIdMulti([Sword, Spear], false);
        store.InitUserWeaponData();
        // Two weapons at a limit of two are not over it, although the list holds placeholders too;
        // the third one is.
        Assert.False(store.CheckWeaponOver());
        store.CreateWeaponById(Bow, false);
        Assert.True(store.CheckWeaponOver());
    }

    [Fact]
    public void Whatever_stays_after_a_sale_is_still_in_its_decks()
    {
        var weapons = store.CreateWeaponByIdMulti([Sword, Spear, Bow, Greatsword, Sword], false);
        Edit(deck => weapons.ForEach(deck.Add));
        // The indexes are taken before the deletion, which renumbers weapons.
        var (spear, bow) = (weapons[1].Index, weapons[2].Index);
        var moved = store.DeleteWeapons([spear, bow]);
        game.Files.Restart();

        // The result maps old indexes to new ones. Old indexes are counted from the first weapon,
        // which stands before the deleted ones and keeps its place; the others may have been
        // renumbered by now.
        Assert.Equal([weapons[3].WeaponId, weapons[4].WeaponId], new[] { 3, 4 }.Select(old => DataStore.Weapon.GetList(moved[weapons[0].Index + old])!.WeaponId));
        // Each weapon displaces one placeholder of four per type: two swords leave 2, one
        // greatsword leaves 3, and 3 + 2 + 3 + 4 + 4 + 4 makes 20.
        Assert.Equal(
            [Sword, Greatsword, Sword, .. Twigs(2, 3, 4, 4, 4)],
            DataStore.Weapon.GetDeck(0)!.IndexList.Select(index => DataStore.Weapon.GetList(index)!.WeaponId));
    }

    /// <summary>A bow has no placeholder of its own: it takes the place of a spear's, and gives it back.</summary>
    [Fact]
    public void An_emptied_deck_is_as_good_as_new()
    {
        var bow = store.CreateWeaponById(Bow, false);
        Edit(deck => deck.Add(bow));
        Assert.Equal([Bow, .. Twigs(4, 4, 3, 4, 4)], IdsOf(0));
        store.DeleteWeapons([bow.Index]);
        Assert.Equal(Twigs(4, 4, 4, 4, 4), IdsOf(0));
    }

    [Fact]
    public void A_full_deck_has_the_best_but_no_more_than_four_of_a_type()
    {
        store.CreateWeaponByIdMulti([Sword, Tray, Kindling, Legendary, UltraRare, Sword, UltraRare, Spear], false);
        Edit(deck => deck.Fill(store.UserWeaponDataList));
        // Of the five swords four get in, so the second plain one stays out, as do Tray and
        // Kindling. TakeWhile stops at the first placeholder.
        Assert.Equal([Legendary, UltraRare, UltraRare, Sword, Spear], IdsOf(0).TakeWhile(id => id < WeaponBehaviourManager.StartIdDummy));
    }

    [Fact]
    public void A_change_that_fails_leaves_the_live_weapons_as_they_are_saved()
    {
        store.CreateWeaponByIdMulti([Sword, Spear], false);
        int[] before = [.. store.UserWeaponDataList.Select(weapon => weapon.WeaponId)];
        Assert.Throws<InvalidOperationException>(() => store.Commit(() =>
        {
            // An index equals the position in the list, so this deletes the Sword, last but one,
            // and moves the Spear down. The last check makes sure that the Spear's index is put
            // back too.
            store.DeleteWeapons([before.Length - 2]);
            throw new InvalidOperationException();
        }));
        Assert.Equal(before, store.UserWeaponDataList.Select(weapon => weapon.WeaponId));
        Assert.Equal(before.Length - 1, store.UserWeaponDataList[^1].Index);
    }

    [Fact]
    public void Nothing_that_players_do_breaks_the_order_of_weapons_and_decks()
    {
        int[] ids = [Sword, Greatsword, Spear, Bow, 3011, 4011, 5011, 8011, 9011, Legendary];
        store.CreateWeaponByIdMulti([.. ids, .. ids, .. ids, .. ids], false);
        // The fixed seed repeats the same moves in each run, so a failure can be reproduced.
        var random = new Random(17);
        for (int round = 0; round < 100; round++)
        {
            var deck = DataStore.Weapon.GetDeck(random.Next(12))!;
            var slots = new DeckSlots(store, deck.IndexList);
            for (int move = 0; move < 100; move++)
            {
                Move(slots, store.UserWeaponDataList[random.Next(store.UserWeaponDataList.Count)], random);
                Check(deck);
            }
            // Saved before the deletion, which has to renumber the indexes in saved decks.
            DataStore.Weapon.SaveDeckList([deck]);
            var own = store.UserWeaponDataList.FindAll(weapon => !weapon.IsDummy);
            // GetItems may draw a weapon twice, so repeated indexes are covered. At most four go
            // and four come, so the player never has fewer than the first 40.
            store.DeleteWeapons([.. random.GetItems(own.ToArray(), 4).Select(weapon => weapon.Index)]);
            store.CreateWeaponByIdMulti([.. random.GetItems(ids, 4)], false);
            Assert.Equal(Enumerable.Range(0, store.UserWeaponDataList.Count), store.UserWeaponDataList.Select(weapon => weapon.Index));
            Assert.All(DataStore.Weapon.GetAllDeck(), Check);
        }
    }

    static void Move(DeckSlots slots, UserWeaponData weapon, Random random)
    {
        int count = slots.FirstFree;
        switch (random.Next(20))
        {
            // A draw below 10 that can't add falls through to the next case and removes a weapon
            // instead, if the deck has any. Draws of 14 to 16 swap, perhaps a slot with itself.
            case < 10 when !weapon.IsDummy && !slots.IsFull && slots.SlotOf(weapon) < 0 && slots.HasRoomFor(slots.TypeOf(weapon)):
                slots.Add(weapon);
                break;
            case < 14 when count > 0:
                slots.Remove(random.Next(count));
                break;
            case < 17 when count > 0:
                slots.Swap(random.Next(count), random.Next(count));
                break;
            case 17:
                slots.Organize();
                break;
            case 18:
                slots.Fill(WeaponBehaviourManager.I.UserWeaponDataList);
                break;
            case 19:
                slots.Clear();
                break;
        }
    }

    void Check(WeaponDeckData deck)
    {
        var weapons = deck.IndexList.ConvertAll(store.GetUserWeapon);
        // FindIndex gives -1 for a deck without placeholders, in which case all its slots count as
        // filled.
        int count = weapons.FindIndex(weapon => weapon.IsDummy) is >= 0 and var first ? first : weapons.Count;
        Assert.Equal(20, weapons.Count);
        Assert.All(weapons[count..], weapon => Assert.True(weapon.IsDummy));
        Assert.Equal(count, weapons[..count].Distinct().Count());
        Assert.All(weapons[..count].CountBy(weapon => store.GetWeapon(weapon.WeaponId).WeaponType), type => Assert.InRange(type.Value, 1, 4));
    }

    void Edit(Action<DeckSlots> change)
    {
        // DeckSlots works on the deck's own IndexList, so saving the deck afterwards stores the
        // change.
        var deck = DataStore.Weapon.GetDeck(0)!;
        change(new(store, deck.IndexList));
        DataStore.Weapon.SaveDeckList([deck]);
    }

    IEnumerable<int> IdsOf(int deck) => DataStore.Weapon.GetDeck(deck)!.IndexList.Select(index => store.GetUserWeapon(index).WeaponId);

    /// <summary>So many of each placeholder: sword, greatsword, spear, bomb and book.</summary>
    static IEnumerable<int> Twigs(params int[] counts) => counts.SelectMany((count, type) => Enumerable.Repeat(100_001 + type, count));
}

/*
 * Plays the workshop scenes and the basket editor with random taps and checks after each move that
 * memory, store and baskets still agree. The constructor makes a player with goods; Open then
 * loads the scene and refills the weapons when they run low. Each move taps a button, an item of
 * the sheet or the back key, waits for a few frames, goes back to the scene if it was left, and
 * ends in CheckOrder.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Weapon;
using Tessaron.Weapon.WeaponUp;

/// <summary>Somebody taps whatever there is, at any moment.</summary>
[Collection("game")]
public sealed class HastyTapTests : IDisposable
{
    /// <summary>
    /// A run makes at least 400 moves and goes on until its aim was reached, but fails at 8000.
    /// Resin is the first of five item ids in a row, 4 to 8, that the player gets.
    /// </summary>
    const int Moves = 400, MostMoves = 8000, Resin = 4;

    /// <summary>Swords, planks, a shield, kindling and goods; of each there are some that have grown up.</summary>
    static readonly int[] kinds = [1011, 1012, 2011, 335, 335, 335, 345, 1051, 9011];

    static readonly string[] usualButtons = ["OK", "Auto", "Reset", "Remove", "Locks", "Window/Close", "Window/Choose", "Buttons/Button"];

    readonly StartedGame game = new();

    public HastyTapTests()
    {
        Template.Find("weapons/Store").Create();
        NewPlayer.Create();
        bool hasTime = false;
        Director.I.UserCommon.InitStamina(() => hasTime = true);
        game.RunUntil(() => hasTime);
        DataStore.Item.SaveItemLists([.. Enumerable.Range(Resin, 5).Select(id => new UserItemData { Id = id, Quantity = 300 })]);
    }

    public void Dispose() => game.Dispose();

    static WeaponBehaviourManager Store => WeaponBehaviourManager.I;

    /// <summary>
    /// The number is the seed, which gives the same draws in each run. A button written twice is
    /// drawn twice as often, since the list keeps repeated names.
    /// </summary>
    [Theory]
    [InlineData("WeaponPowerUp", 1, MissionJudge.OnceWeaponLevelUp, "Evolve", "Ok/Evolve", "Buttons/Feed", "Buttons/Feed", "FeedResult/TapAnywhere", "Evolution/TapAnywhere", "Target")]
    [InlineData("WeaponPowerUp", 2, MissionJudge.OnceWeaponEvolutionCount, "Evolve", "Ok/Evolve", "Buttons/Feed", "FeedResult/TapAnywhere", "Evolution/TapAnywhere", "Target")]
    [InlineData("WeaponOverLimit", 3, MissionJudge.OnceWeaponOverLimit, "Buttons/Graft", "Buttons/Graft", "Anywhere")]
    [InlineData("WeaponSale", 4, MissionJudge.OnceWeaponSale, "SaleQuestion/Dialog/Window/Sell", "TapAnywhere")]
    [InlineData("DeckEdit", 5, MissionJudge.OnceChangeDeckCount, "Save", "Window/OK", "Window/OK", "Window/All", "Tidy", "Clear", "Plate/Choose", "Content/1/Choose", "Window/Save", "Window/Leave", "LineContent/0", "LineContent/1")]
    public void Weapons_and_baskets_stay_in_order(string scene, int seed, MissionJudge aim, params string[] buttons)
    {
        Open(scene);
        var random = new Random(seed);
        for (int move = 0; move < Moves || DataStore.Mission.GetJudgeData(aim) == 0; move++)
        {
            Assert.True(move < MostMoves, $"{aim} never happened.");
            // Only buttons that are there now take part in the draw.
            string[] usable = [.. usualButtons.Concat(buttons).Where(button => ScriptTarget.Find(button) != null)];
            // One move in twenty goes back. Of the others a third taps one of the first 30 items,
            // and so do all of them when no button is usable.
            if (random.Next(20) == 0)
                game.PressBack();
            else if (usable.Length == 0 || random.Next(3) == 0)
                game.Tap($"SheetContent/{random.Next(30)}");
            else
                game.Tap(usable[random.Next(usable.Length)]);
            game.Run(random.Next(30));
            // A tap may have begun a change of scene, and the check below needs to know where it
            // leads.
            game.RunUntil(() => !Scene.IsChanging);
            if (!Scene.IsLoaded(scene))
                Open(scene);
            CheckOrder();
        }
    }

    static void CheckOrder()
    {
        var weapons = Store.UserWeaponDataList;
        // A weapon's index is its place in the list. Baskets and chosen materials refer to weapons
        // by it, so a gap or a shift would make them mean another weapon.
        Assert.Equal(Enumerable.Range(0, weapons.Count), weapons.Select(weapon => weapon.Index));
        Assert.Equal(Describe(weapons), Describe(DataStore.Weapon.GetAllList().OrderBy(weapon => weapon.Index)));
        // The manager is not there in every scene, and asking for its list would fail then.
        if (!WeaponUpManager.IsNull)
            Assert.All(WeaponUpManager.I.MaterialsList, weapon => Assert.Equal(weapon, weapons[weapon.Index]));
        Assert.All(weapons.Where(weapon => !weapon.IsDummy), weapon =>
        {
            var row = Store.GetWeapon(weapon.WeaponId);
            Assert.InRange(weapon.WeaponLevel, 1, row.MaxLevel);
            // Experience lies between the totals of this level and the next, both ends included.
            Assert.InRange(weapon.Experience, Store.GetTotalExp(weapon.WeaponLevel, row), Store.GetTotalExp(weapon.WeaponLevel + 1, row));
        });
        Assert.All(DataStore.Weapon.GetAllDeck(), deck =>
        {
            var slots = deck.IndexList.ConvertAll(Store.GetUserWeapon);
            int count = slots.Count(weapon => !weapon.IsDummy);
            // The filled slots come first. With weapons in slots 0 and 2 the count is 2, so slot 2
            // is looked at here and fails for not being a dummy.
            Assert.All(slots[count..], weapon => Assert.True(weapon.IsDummy));
            // No weapon may be in a basket twice.
            Assert.Equal(count, slots[..count].Distinct().Count());
            Assert.All(slots[..count].CountBy(weapon => Store.GetWeapon(weapon.WeaponId).WeaponType), type => Assert.InRange(type.Value, 1, WeaponBehaviourManager.DeckTypeLimit));
        });

        // Tuples compare by value, so weapons from memory and from the store are equal when these
        // five values are.
        static IEnumerable<object> Describe(IEnumerable<UserWeaponData> weapons) =>
            weapons.Select(weapon => (object)(weapon.WeaponId, weapon.WeaponLevel, weapon.Experience, weapon.IsLock, weapon.LimitBreak));
    }

    /// <summary>There are always enough weapons to go on, and some of them are in a basket.</summary>
    void Open(string scene)
    {
        Load(scene);
        // More than 54 weapons are enough. Otherwise 12 of each entry are added, 108 in all, of
        // which those with an index divisible by 3 are fully grown.
        if (Store.GetWeaponStockCount() > kinds.Length * 6)
            return;
        foreach (var weapon in Store.CreateWeaponByIdMulti([.. Enumerable.Repeat(kinds, 12).SelectMany(kind => kind)], false).Where(weapon => weapon.Index % 3 == 0))
        {
            var row = Store.GetWeapon(weapon.WeaponId);
            (weapon.WeaponLevel, weapon.Experience) = (row.MaxLevel, Store.GetTotalExp(row.MaxLevel, row));
        }
        // The levels were changed in memory only; without this the store would differ and
        // CheckOrder would fail.
        DataStore.Weapon.SaveAllWeaponList(Store.UserWeaponDataList);
        var deck = DataStore.Weapon.GetDeck(0)!;
        new DeckSlots(Store, deck.IndexList).Fill(Store.UserWeaponDataList);
        DataStore.Weapon.SaveDeckList([deck]);
        // The scene was loaded before the new weapons existed, so it has to be entered again to
        // show them.
        Load(scene);
    }

    /// <summary>Without lessons, which the main menu may have begun.</summary>
    void Load(string scene)
    {
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        _ = Scene.Load(scene);
        game.RunUntil(() => !Scene.IsChanging && Scene.IsLoaded(scene));
        game.Run(40);
    }
}

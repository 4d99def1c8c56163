/*
 * Plays through feeding and evolving weapons on the power-up screen, and checks what is owned,
 * saved and shown afterwards. The constructor leaves a player without real weapons; a test then
 * calls Open or OpenFullGrown to create some and load the scene, Choose to pick the weapon to
 * raise and then its food, and Feed or Tap to press the buttons. State lives in singletons and in
 * DataStore, so weapons can be looked at both live, through Store, and as stored, through Owned.
 * The game moves on while it is run, which is why the helpers wait between steps.
 */
namespace Tessaron.Tests;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Weapon;
using Tessaron.Weapon.WeaponUp;
using Tessaron.Weapon.WeaponUp.WeaponPowerUp;
using Tessaron.Weapon.WeaponUp.WeaponPowerUp.Evolution;

[Collection("game")]
public sealed class WeaponPowerUpTests : IDisposable
{
    /// <summary>
    /// Knife to Kindling are weapon ids, Resin is an item id, and Feeding is a number of steps for
    /// game.Run.
    /// </summary>
    const int Knife = 1011, BreadKnife = 1012, Plank = 2011, Boomerang = 8011, Book = 5011, Kindling = 335, Resin = 4, Feeding = 30;

    readonly StartedGame game = new();

    public WeaponPowerUpTests()
    {
        Template.Find("weapons/Store").Create();
        NewPlayer.Create();
        bool hasTime = false;
        // The answer comes through a callback, so the game has to run until it arrives.
        Director.I.UserCommon.InitStamina(() => hasTime = true);
        game.RunUntil(() => hasTime);
        // Removes what a new player starts with, so that Owned lists just what a test creates.
        // Placeholders are left in place.
        Store.DeleteWeapons([.. Store.UserWeaponDataList.Where(weapon => !weapon.IsDummy).Select(weapon => weapon.Index)]);
        // Marks the lessons as done for the tests that are not about them; the test of the
        // lesson's gift overwrites this.
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
    }

    public void Dispose() => game.Dispose();

    static WeaponBehaviourManager Store => WeaponBehaviourManager.I;
    static WeaponUpManager Hub => WeaponUpManager.I;
    /// <summary>
    /// Searched for at each use, because Open loads the scene anew and a kept reference would
    /// belong to the earlier screen.
    /// </summary>
    static WeaponPowerUpManager Screen => Scene.Find<WeaponPowerUpManager>()!;

    /// <summary>
    /// Reads the stored list, not the live one in Store, and is evaluated anew whenever it is
    /// enumerated.
    /// </summary>
    static IEnumerable<(int Id, int Level)> Owned => DataStore.Weapon.GetAllList().Where(weapon => !weapon.IsDummy).Select(weapon => (weapon.WeaponId, weapon.WeaponLevel));

    static string OwnedNow() => string.Join(' ', Owned.Select(weapon => $"{weapon.Id}:{weapon.Level}"));

    /// <summary>Levels make a difference to the half of their square, likeness to a quarter each.</summary>
    [Theory]
    [InlineData(Knife, 1, 75)]
    [InlineData(Knife, 5, 123)]
    [InlineData(Plank, 1, 63)]
    [InlineData(Kindling, 1, 125)]
    public void A_weapon_feeds_better_the_more_it_is_like_the_other_one(int food, int level, int worth)
    {
        Open(Knife, food);
        Choose(Knife);
        // Open creates weapons in the order given, so the last one is the food, even where both
        // are knives. Its level is set on the live object, and GetMaterialExp is asked directly,
        // so nothing is eaten.
        var weapon = Store.UserWeaponDataList[^1];
        weapon.WeaponLevel = level;
        Assert.Equal(worth, Screen.GetMaterialExp(weapon));
    }

    [Fact]
    public void A_weapon_eats_only_until_it_is_full_and_only_once()
    {
        Open([Knife, .. Enumerable.Repeat(Kindling, 14)]);
        Choose(Knife);
        for (int i = 0; i < 13; i++)
            Choose(Kindling);
        // A Kindling is worth 125 to a Knife, so 12 give 1500, which fills it, and the thirteenth
        // is refused. Two of the 14 are therefore left after feeding.
        Assert.Equal(12, Hub.MaterialsList.Count);
        Feed();
        Assert.Equal([(Knife, 20), (Kindling, 1), (Kindling, 1)], Owned);
        Assert.Equal(20, DataStore.Weapon.GetWeaponBookDatas().Find(entry => entry.Id == Knife)!.Level);
    }

    /// <summary>Attack grows, cooldown and spell don't; a boomerang has neither.</summary>
    [Theory]
    [InlineData(Knife, true, false)]
    [InlineData(Boomerang, true)]
    [InlineData(Book, true, false, false)]
    public void New_values_stand_beside_those_that_food_would_raise(int id, params bool[] isRaised)
    {
        Open(id, Kindling);
        Choose(id);
        Choose(Kindling);
        var rows = Screen.Object.Find("Frame/CardPlace/Card/Feeding/Growth/Values")!.Children.Where(row => row.IsActive);
        // There is one expected value for each visible row, so a row too many or too few fails as
        // well.
        Assert.Equal(isRaised, rows.Select(row => row.Find("Next")!.IsActive));
    }

    /// <summary>A book strikes several times, which its card says behind the attack.</summary>
    [Fact]
    public void An_attack_that_has_grown_is_told_as_it_was_before()
    {
        Open(Book, Kindling);
        Choose(Book);
        Choose(Kindling);
        Feed();
        Assert.True(Read("Before/Values/Value1/Amount") < Read("Grown/Grown1/Amount"));

        // The label must hold a bare number: a text such as "12 ×3" would make int.Parse throw.
        static int Read(string path) => int.Parse(ScriptTarget.FindText(path)!, CultureInfo.InvariantCulture);
    }

    [Fact]
    public void The_list_tells_how_often_a_weapon_strikes_as_the_card_beside_it_does()
    {
        Open(Book, Kindling);
        game.Tap("SheetContent/0");
        game.Run(Feeding);
        Assert.Equal("ATK 0", ScriptTarget.FindText("SheetContent/1/Icon/Value"));
        Assert.Equal("ATK 12 ×3", ScriptTarget.FindText("SheetContent/0/Icon/Value"));
        Assert.Equal("12 ×3", ScriptTarget.FindText("Detail/Window/Values/Value1/Amount"));
    }

    /// <summary>One bite is a level for a small weapon, and nothing to see for a large one.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(19, false)]
    public void The_question_promises_only_what_rises(int level, bool isRaised)
    {
        // Experience is set to the total that belongs to the level, so that the two agree when
        // food is added. Both are saved before Open loads the screen. The Plank is worth 63 to a
        // Knife, enough to leave level 1 but not level 19.
        var knife = Store.CreateWeaponById(Knife, false);
        (knife.WeaponLevel, knife.Experience) = (level, Store.GetTotalExp(level, Store.GetWeapon(Knife)));
        DataStore.Weapon.SaveList(knife);
        Open(Plank);
        Choose(Knife);
        Choose(Plank);
        Tap("OK");
        var words = Scene.Find<WeaponPowerUpDialog>()!.Object.Find("Dialog/Window/Stage/Words")!;
        Assert.Equal((isRaised, isRaised), (words.Find("Level/Next")!.IsActive, words.Find("Attack/Next")!.IsActive));
    }

    /// <summary>Before there is food, Down turns the wheel like Up.</summary>
    [Fact]
    public void Down_leads_from_the_wheel_to_the_button_below_it_once_that_can_be_pressed()
    {
        Open(Knife, Kindling);
        Choose(Knife);
        game.Press(Key.Down);
        // Steps right until a tag of the wheel has the focus, and gives up after ten presses so
        // that a broken focus can't hang the test.
        for (int i = 0; i < 10 && KeyFocus.Current?.Get<HandleWeaponTypeTag>() == null; i++)
            game.Press(Key.Right);
        game.Press(Key.Down);
        Assert.Equal("Extra", KeyFocus.Current?.Name);
        Choose(Kindling);
        game.Press(Key.Down);
        Assert.Equal("OK", KeyFocus.Current?.Name);
        game.Press(Key.Up);
        game.Press(Key.Up);
        Assert.Equal("All", KeyFocus.Current?.Name);
    }

    /// <summary>A second tap on the button, while the food is in the air, and Escape at the same time.</summary>
    [Fact]
    public void However_hastily_it_is_fed_it_is_fed_once()
    {
        Open(Knife, Kindling, Kindling);
        Choose(Knife);
        Choose(Kindling);
        Tap("OK");
        Assert.True(game.Tap("Buttons/Feed"));
        game.Run(Feeding);
        // This tap and the two strokes may hit or miss, so their results are not checked. What
        // counts is the end: one Kindling eaten, one left, and the Knife at level 3.
        game.Tap("Buttons/Feed");
        game.PressBack();
        game.PressBack();
        game.Run(200);
        Assert.Equal([(Knife, 3), (Kindling, 1)], Owned);
    }

    [Fact]
    public void Many_levels_at_once_ring_one_after_the_other_and_are_read_by_whoever_hurries_them_by_a_double_click()
    {
        Open([Knife, .. Enumerable.Repeat(Kindling, 5)]);
        Choose(Knife);
        for (int i = 0; i < 5; i++)
            Choose(Kindling);
        Tap("OK");
        Tap("Buttons/Feed");
        game.RunUntil(() => Scene.Find<WeaponPowerUpResultDialog>()?.Object.Find("Window/Scene/Rising") is { IsActive: true });
        game.Run(20);
        // Five Kindlings raise several levels, yet one player at a time may hold the level-up
        // sound.
        Assert.Single(Director.I.Sound.SeSoundPlayers, player => player.Se == SeDefine.WeaponLevelUp);
        // The double click may hurry the result along, but its second half must not close it: the
        // prompt to tap has to be there still.
        game.DoubleClick(new(300, 40));
        game.Run(60);
        Assert.NotNull(ScriptTarget.Find("FeedResult/TapAnywhere"));
    }

    [Fact]
    public void A_killed_game_has_the_food_or_the_grown_weapon()
    {
        Open(Knife, Kindling, Kindling);
        // Begins after Open, so that creating the weapons is not among the save points.
        using var saves = new SavePoints(game.Files);
        Choose(Knife);
        Choose(Kindling);
        Feed();
        // Just two states may ever be found on disk. One with a Kindling gone and the Knife still
        // at level 1 would mean that food and growth were saved apart.
        Assert.Equal(["1011:1 335:1 335:1", "1011:3 335:1"], saves.Look(OwnedNow));
    }

    [Fact]
    public void A_killed_game_has_the_resin_or_the_next_form()
    {
        OpenFullGrown(resin: 5);
        using var saves = new SavePoints(game.Files);
        Tap("Evolve");
        Tap("Ok/Evolve");
        game.Run(Feeding);
        // The step costs four resin, so five leave one, and the resin must vanish in the same save
        // that brings the new form.
        Assert.Equal(["1011:20 and 5", "1012:1 and 1"], saves.Look(() => $"{OwnedNow()} and {DataStore.Item.GetItem(Resin)!.Quantity}"));
    }

    [Fact]
    public void The_automatic_choice_spares_what_is_dear_and_stops_when_the_weapon_is_full()
    {
        Open([Knife, Knife, Knife, Plank, .. Enumerable.Repeat(Kindling, 20)]);
        // Counted from the end of the 24 new weapons: the second Knife, the third Knife and the
        // Plank.
        var (locked, inBasket, plank) = (Store.UserWeaponDataList[^23], Store.UserWeaponDataList[^22], Store.UserWeaponDataList[^21]);
        locked.IsLock = true;
        var deck = DataStore.Weapon.GetDeck(0)!;
        deck.IndexList[0] = inBasket.Index;
        DataStore.Weapon.SaveDeckList([deck]);
        // The hub has to take in the changed deck before the automatic choice can spare its
        // weapon.
        Hub.SetEditInDeckList();
        Choose(Knife);
        Screen.OnClickAutoAdd(Store.UserWeaponDataList.Where(weapon => !weapon.IsDummy));
        Assert.DoesNotContain(locked, Hub.MaterialsList);
        Assert.DoesNotContain(inBasket, Hub.MaterialsList);
        // The Plank goes first with 63. Eleven Kindlings bring that to 1438, which is not yet
        // enough, and the twelfth makes 1563, so 13 pieces are taken.
        Assert.Equal(13, Hub.MaterialsList.Count);
        Assert.Equal(plank, Hub.MaterialsList[0]);
    }

    [Fact]
    public void An_evolution_takes_its_resin_once_and_keeps_rings_and_lock()
    {
        OpenFullGrown(resin: 5);
        foreach (string icon in new[] { "Evolving/NextForm", "Then/Weapon" })
        {
            // Taps again and again until the icon can be hit, since it may not be there at once.
            game.RunUntil(() => game.Tap(icon));
            game.RunUntil(() => ScriptTarget.Find("WeaponDetails/Window/Close") != null);
            var details = Scene.Find<WeaponDetailDialog>()!;
            Assert.Equal((BreadKnife, 1, 3), (details.WeaponData.Id, details.WeaponLevel, details.LimitBreak));
            game.Run(40);
            game.PressBack();
            game.Run(40);
            // The second icon is in the evolution dialog, so that is opened after the first round.
            if (icon == "Evolving/NextForm")
                Tap("Evolve");
        }
        var dialog = Scene.Find<WeaponEvolutionDialog>()!.Object;
        // Read before evolving, to be compared with the amount that the result shows.
        string promised = dialog.Find("Then/Values/Value1/Amount")!.Get<Label>()!.Text;
        Assert.True(game.Tap("Ok/Evolve"));
        game.Run(Feeding);
        game.Tap("Ok/Evolve");
        // The weapon is now a new form at level 1, so asking again, past the buttons, must give
        // null and take no more resin.
        Assert.Null(Screen.Evolution());
        Assert.EndsWith($"</color>{dialog.Find("Result/Gain1/Amount")!.Get<Label>()!.Text}", promised);
        // Hurried by two strokes, the new form can still be read.
        game.PressBack();
        game.Run(15);
        game.PressBack();
        game.Run(60);
        Assert.True(game.Tap("Evolution/TapAnywhere"));
        game.Run(Feeding);
        var evolved = DataStore.Weapon.GetAllList()[^1];
        Assert.Equal((BreadKnife, 1, 0, 3, true, true), (evolved.WeaponId, evolved.WeaponLevel, evolved.Experience, evolved.LimitBreak, evolved.IsLock, evolved.IsNew));
        Assert.Equal(1, DataStore.Item.GetItem(Resin)!.Quantity);
        Assert.Contains(BreadKnife, DataStore.Weapon.GetWeaponBookIds());
    }

    /// <summary>For a moment its card can still be tapped.</summary>
    [Fact]
    public void The_old_form_is_looked_at_while_it_leaves_and_stays_gone()
    {
        OpenFullGrown(resin: 5);
        Tap("Evolve");
        Assert.True(game.Tap("Ok/Evolve"));
        game.RunUntil(() => game.Tap("Now/Weapon"));
        game.RunUntil(() => ScriptTarget.Find("WeaponDetails/Window/Close") != null);
        game.Run(40);
        // Changing the lock of a weapon that is already replaced must not write it back into the
        // list.
        game.Tap("Weapon/Lock");
        game.Run(40);
        Assert.Equal([(BreadKnife, 1)], Owned);
    }

    /// <summary>Two thumbs tap a small weapon and the button that was meant for the one before.</summary>
    [Fact]
    public void A_weapon_on_its_way_to_the_table_is_not_offered_what_another_one_could_do()
    {
        Store.CreateWeaponById(Plank, false);
        OpenFullGrown(resin: 5);
        // No game.Run stands between the two taps, so the button is pressed before the Plank has
        // arrived.
        Assert.True(game.Tap($"SheetContent/{Hub.Stock.WeaponList!.FindIndex(weapon => weapon.WeaponId == Plank)}"));
        Assert.True(game.Tap("Evolve"));
        game.Run(60);
        Assert.Null(ScriptTarget.Find("Ok/Evolve"));
    }

    [Theory]
    [InlineData(3, 20)]
    [InlineData(5, 19)]
    public void Without_its_resin_or_its_highest_level_no_weapon_evolves(int resin, int level)
    {
        OpenFullGrown(resin);
        Store.UserWeaponDataList[^1].WeaponLevel = level;
        Assert.Null(Screen.Evolution());
        Assert.Equal((Knife, resin), (DataStore.Weapon.GetAllList()[^1].WeaponId, DataStore.Item.GetItem(Resin)!.Quantity));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_can_not_be_saved_has_not_happened(bool isEvolution)
    {
        if (isEvolution)
            OpenFullGrown(resin: 5);
        else
        {
            Open(Knife, Kindling);
            Choose(Knife);
            Choose(Kindling);
        }
        // Copied by ToList, because Owned is a lazy query that would otherwise be read again after
        // the change and compared with itself.
        var before = Owned.ToList();
        // With the points at 0, the change under test alters them and raises the event, so Fail
        // throws in the middle of the work. Stored weapons, live weapons, resin and mission counts
        // must then all be as before.
        DataStore.User.SetUserCombatPoint(0);
        Director.I.UserCommon.OnCombatPointChanged += Fail;
        Assert.Throws<IOException>(() => _ = isEvolution ? Screen.Evolution() : Screen.PowerUp().Weapon);
        Director.I.UserCommon.OnCombatPointChanged -= Fail;
        Assert.Equal(before, Owned);
        Assert.Equal(before, Store.UserWeaponDataList.Where(weapon => !weapon.IsDummy).Select(weapon => (weapon.WeaponId, weapon.WeaponLevel)));
        Assert.Equal(isEvolution ? 5 : 0, DataStore.Item.GetItem(Resin)?.Quantity ?? 0);
        Assert.Equal(0, DataStore.Mission.GetJudgeData(MissionJudge.OnceWeaponLevelUp) + DataStore.Mission.GetJudgeData(MissionJudge.OnceWeaponEvolutionCount));
    }

    [Fact]
    public void An_evolution_that_cant_be_saved_leads_back_to_the_weapons()
    {
        OpenFullGrown(resin: 5);
        DataStore.User.SetUserCombatPoint(0);
        Tap("Evolve");
        // Attached after the dialog is open, so that the failure strikes the evolution itself.
        // Here the game has to handle it, closing the dialog and keeping the Knife, without an
        // exception reaching the test.
        Director.I.UserCommon.OnCombatPointChanged += Fail;
        Tap("Ok/Evolve");
        Director.I.UserCommon.OnCombatPointChanged -= Fail;
        Assert.Null(ScriptTarget.Find("Ok/Evolve"));
        Assert.Equal([(Knife, 20)], Owned);
    }

    [Fact]
    public void Food_comes_once_with_the_lesson_that_was_read_to_its_end()
    {
        DataStore.Tutorial.SetTutorialData(new(isDone: true) { WeaponUpTutorial = false });
        // The first visit stops after one tap and gets nothing, the second reads on and gets ten,
        // and the third must not add ten more.
        foreach (int expected in new[] { 0, 10, 10 })
        {
            Open(Knife);
            game.Tap("LessonMessage/Anywhere");
            if (expected > 0)
            {
                game.Run(30);
                game.Tap("LessonMessage/Anywhere");
            }
            Assert.Equal(expected, Owned.Count(weapon => weapon.Id == Kindling));
        }
    }

    static void Fail(int point) => throw new IOException("The disk is full.");

    void OpenFullGrown(int resin)
    {
        // Stocks five items, ids 4 to 8, with the same quantity each.
        DataStore.Item.SaveItemLists([.. Enumerable.Range(Resin, 5).Select(id => new UserItemData { Id = id, Quantity = resin })]);
        var knife = Store.CreateWeaponById(Knife, false);
        (knife.WeaponLevel, knife.Experience, knife.LimitBreak, knife.IsLock) = (20, Store.GetTotalExp(20, Store.GetWeapon(Knife)), 3, true);
        DataStore.Weapon.SaveList(knife);
        // Opens without creating more, so the grown Knife stays the last weapon in the list.
        Open();
        Choose(Knife);
    }

    void Open(params int[] weapons)
    {
        Store.CreateWeaponByIdMulti([.. weapons], false);
        _ = Scene.Load("WeaponPowerUp");
        // IsLoaded may already be true from an earlier Open, so the change of scene must be over
        // and the stock list filled as well.
        game.RunUntil(() => !Scene.IsChanging && Scene.IsLoaded("WeaponPowerUp") && Hub.Stock.WeaponList != null);
        game.Run(40);
    }

    /// <summary>Taps the first weapon of its kind that isn't chosen yet.</summary>
    void Choose(int id)
    {
        var list = Hub.Stock.WeaponList!;
        Hub.Stock.ResetInfo();
        // Skips food that is already chosen, so repeated calls take one weapon after another;
        // First throws when none is left.
        var button = Hub.Stock.WeaponBtnList.First(button => button.UserWeapon is { } weapon && weapon.WeaponId == id && !Hub.MaterialsList.Contains(weapon));
        Screen.OnClickStockWeapon(button);
        game.Run(40);
    }

    /// <summary>
    /// Expects a weapon and its food to be chosen. OK brings up the question, Feed confirms it, and
    /// the long run lets the result play out.
    /// </summary>
    void Feed()
    {
        Tap("OK");
        Tap("Buttons/Feed");
        game.Run(300);
    }

    /// <summary>
    /// Waits before and after, and fails if nothing is hit. Tests call game.Tap directly where the
    /// moment matters or a miss is allowed.
    /// </summary>
    void Tap(string path)
    {
        game.Run(40);
        Assert.True(game.Tap(path), $"{path} can't be tapped.");
        game.Run(40);
    }
}

/*
 * Drives the scene in which baskets of weapons are filled, by taps, drags, keys and the mouse
 * wheel, and checks what ends up on screen and in the save. The constructor sets up the player and
 * opens the scene, so the tests start from an empty basket. Choosing weapons changes only the
 * basket being edited, which GetDeckCount tells; WeaponsOf reads the saved one, which changes
 * after Save and its confirmation. Much of what is checked is the difference between these two.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Util;
using Tessaron.Weapon;

[Collection("game")]
public sealed class DeckEditTests : IDisposable
{
    readonly StartedGame game = new();

    /// <summary>
    /// The lesson has to be marked as done before the scene opens, or it would start there and
    /// stand in the way of the taps.
    /// </summary>
    public DeckEditTests()
    {
        Template.Find("weapons/Store").Create();
        GalleryPlayer.Create();
        DataStore.Tutorial.SetTutorialData(new() { DeckTutorial = true });
        Open();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Looked up anew at each use, because opening the scene again replaces what was there.
    /// </summary>
    static WeaponStockDeck Stock => WeaponDeckManager.I.Stock;

    [Fact]
    public void A_basket_is_filled_by_hand_and_saved()
    {
        int[] wanted = Choose(3);
        // Dropping one weapon on another swaps them, and dropping one on the stock takes it out:
        // places 0, 1, 2 become 1, 0, 2 and then 1, 0.
        Drag("LineContent/0", "LineContent/1");
        Drag("LineContent/2", "SheetContent/0");
        // Nothing is written before Save.
        Assert.Empty(WeaponsOf(0));
        Save();
        Assert.Equal([wanted[1], wanted[0]], WeaponsOf(0));
    }

    [Fact]
    public void What_is_dragged_clicks_when_it_is_put_down()
    {
        var sound = Director.I.Sound;
        sound.LoadCommonSound();
        game.RunUntil(() => sound.IsLoadedSE(SeDefine.ButtonOK));
        Choose(2);
        var place = MiddleOf("LineContent/0") - new Vector2(0, 60);
        game.Canvas.Drag(MiddleOf("LineContent/0"), place);
        // Silences what choosing and picking up have started, so that the one sound still playing
        // comes from the release.
        sound.StopSe();
        game.Canvas.Release(place.X, place.Y);
        Assert.Equal(SeDefine.ButtonOK, Assert.Single(sound.SeSoundPlayers, player => player.IsPlaying).Se);
    }

    [Theory]
    [InlineData("Save", 2, "2")]
    [InlineData("Leave", 0, "2")]
    [InlineData("Close", 0, "1")]
    public void A_changed_basket_is_saved_dropped_or_kept_open_before_another_one_comes(string answer, int saved, string shown)
    {
        Choose(2);
        // Opens the choice of baskets; taking the second one with unsaved changes brings up the
        // question that the answer belongs to.
        Tap("Plate/Choose");
        Tap("Content/1/Choose");
        Tap($"Window/{answer}");
        Assert.Equal(saved, WeaponsOf(0).Count);
        // The mission counts a change only when the basket was really saved.
        Assert.Equal(saved > 0 ? 1 : 0, DataStore.Mission.GetJudgeData(MissionJudge.OnceChangeDeckCount));
        Assert.Empty(WeaponsOf(1));
        Assert.Equal(shown, Scene.Find<WeaponDeckChange>()!.Object.Find("Choose/Face/Number")!.Get<Label>()!.Text);
    }

    /// <summary>By the time of another visit the weapons may have changed.</summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 0)]
    public void An_unsaved_basket_comes_back_from_the_heroes_but_never_later(bool isAnotherVisit, int count)
    {
        Choose(2);
        Tap("Hero");
        // The unsaved basket travels through TempData, so the test waits until it has been put
        // there.
        game.RunUntil(() => !Scene.IsChanging && Director.I.TempData.Exists(TempKey.DeckEditingData));
        // With this entry the scene is entered as from the main menu, and the basket left behind
        // must be dropped.
        if (isAnotherVisit)
            Director.I.TempData.Add(TempKey.ToDeckEdit, SceneName.MainMenu);
        Open();
        Assert.Equal(count, Scene.Find<DeckEditManager>()!.GetDeckCount());
    }

    /// <summary>Held, the way back leads home from elsewhere.</summary>
    [Fact]
    public void Whoever_holds_the_way_back_from_the_heroes_comes_back_to_a_changed_basket()
    {
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        Choose(2);
        Tap("Hero");
        game.RunUntil(() => !Scene.IsChanging && Scene.IsLoaded("CharacterSelect"));
        game.Run(60);
        Hold("Back", 40);
        game.RunUntil(() => !Scene.IsChanging && !Scene.IsLoaded("CharacterSelect"));
        // Any other scene has no DeckEditManager, and the null would fail the comparison.
        Assert.Equal(2, Scene.Find<DeckEditManager>()?.GetDeckCount());
    }

    [Fact]
    public void Keys_find_the_weapons_first_then_the_wheel_and_behind_it_the_way_on()
    {
        game.Press(Key.Down);
        Assert.Equal("0", KeyFocus.Current?.Name);
        game.Press(Key.Enter);
        game.Run(60);
        // The number of weapons in the row isn't fixed here, so Right is pressed until the focus
        // reaches the wheel, ten times at most.
        for (int i = 0; i < 10 && KeyFocus.Current?.Get<HandleWeaponTypeTag>() == null; i++)
            game.Press(Key.Right);
        Assert.Equal("All", KeyFocus.Current?.Name);
        game.Press(Key.Right);
        Assert.Equal("Save", KeyFocus.Current?.Name);
        game.Press(Key.Up);
        Assert.Equal("All", KeyFocus.Current?.Name);
    }

    /// <summary>It stayed on the wheel for ever.</summary>
    [Fact]
    public void Tab_gets_past_the_wheel()
    {
        // Collects every name the focus passes in 60 strokes; the five below must be among them,
        // in whatever order.
        var met = new HashSet<string?>();
        for (int i = 0; i < 60; i++)
        {
            game.Press(Key.Tab);
            met.Add(KeyFocus.Current?.Name);
        }
        Assert.Superset(new HashSet<string?> { "All", "Save", "Hero", "Back", "0" }, met);
    }

    [Fact]
    public void Enter_chooses_a_weapon_of_the_basket_and_Enter_again_takes_it_out()
    {
        Choose(2);
        game.Press(Key.Down);
        // Goes up until the focus is on a weapon in the basket rather than one in the stock.
        for (int i = 0; i < 10 && KeyFocus.Current?.Get<WeaponButtonDeck>() == null; i++)
            game.Press(Key.Up);
        game.Press(Key.Enter);
        game.Run(40);
        // The first Enter only chooses, so the basket still has both; the second one takes the
        // weapon out.
        Assert.Equal(2, Scene.Find<DeckEditManager>()!.GetDeckCount());
        game.Press(Key.Enter);
        game.Run(40);
        Assert.Equal(1, Scene.Find<DeckEditManager>()!.GetDeckCount());
    }

    [Fact]
    public void The_wheel_turned_right_after_a_tap_takes_no_other_weapon()
    {
        // Sixty kinds give the wheel a long list to move. The scene is opened again to show them.
        WeaponBehaviourManager.I.CreateWeaponByIdMulti([.. DataStore.Weapon.LoadMaster().Take(60).Select(row => row.Id)], false);
        Open();
        int wanted = Stock.WeaponList![0].Index;
        // Taps directly, without the 40 frames that the helper waits afterwards, so that the wheel
        // turns while the tap is still being dealt with.
        Assert.True(game.Tap("SheetContent/0"));
        InputFeed.Turn(-3);
        game.Run(60);
        Save();
        Assert.Equal([wanted], WeaponsOf(0));
    }

    /// <summary>The wheel of types may still turn when somebody taps.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_tap_on_a_weapon_that_another_one_replaces_takes_neither(bool isStillHeld)
    {
        // Only the place is remembered: after the filter changes, another weapon lies under the
        // same point.
        var at = MiddleOf("SheetContent/0");
        game.Canvas.Press(at.X, at.Y);
        if (!isStillHeld)
            game.Canvas.Release(at.X, at.Y);
        // Picks the type of the first weapon that differs from the one at place 0, so that place
        // is sure to change hands.
        Stock.SetTypeFilter(Stock.WeaponList!.Select(weapon => WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId).WeaponType).First(type => type != TypeOf(0)));
        game.Canvas.Release(at.X, at.Y);
        game.Run(60);
        Assert.Equal(0, Scene.Find<DeckEditManager>()!.GetDeckCount());
        // A tap must work again afterwards, so nothing of the broken one may be left over.
        Choose(1);
        Assert.Equal(1, Scene.Find<DeckEditManager>()!.GetDeckCount());

        static WeaponType TypeOf(int place) => WeaponBehaviourManager.I.GetWeapon(Stock.WeaponList![place].WeaponId).WeaponType;
    }

    [Fact]
    public void Refusals_change_nothing()
    {
        // One weapon of type Cane, and more swords than a basket takes of one type.
        WeaponBehaviourManager.I.CreateWeaponByIdMulti([335, 1011, 1011, 1011, 1011, 1011], false);
        Stock.SetTypeFilter(WeaponType.Cane);
        TapWeapon(335);
        Stock.SetTypeFilter(WeaponType.Sword);
        for (int i = 0; i < Stock.WeaponList!.Count; i++)
            Tap($"SheetContent/{i}");
        Save();
        // Exactly the limit is saved: had the cane been accepted too, there would be one more.
        Assert.Equal(WeaponBehaviourManager.DeckTypeLimit, WeaponsOf(0).Count);
    }

    /// <param name="frames">For which the way out is pressed. Held, it leads home from elsewhere.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(40)]
    public void A_changed_basket_survives_a_hasty_Enter_on_the_way_out(int frames)
    {
        Choose(1);
        Hold("Back", frames);
        game.Run(40);
        // Both a short and a long press have to end in the question, not in another scene.
        Assert.NotNull(NewestDialog.Find());
        // Enter goes to the answer that has the focus, and that one must keep the player and his
        // basket here.
        InputFeed.Press(Key.Enter, true);
        game.Run();
        InputFeed.Press(Key.Enter, false);
        game.Run(60);
        Assert.Null(NewestDialog.Find());
        Save();
        Assert.Single(WeaponsOf(0));
    }

    [Fact]
    public void Enter_pressed_once_too_often_saves_no_emptied_basket()
    {
        Choose(2);
        Save();
        Open();
        Tap("Clear");
        // No, and then the same question again, now from the keys.
        Enter(2);
        // Moves on to the other answer. The first of the next four strokes empties the basket; the
        // rest must neither save it nor leave the scene.
        game.Press(Key.Right);
        Enter(4);
        Assert.True(Scene.IsLoaded("DeckEdit"));
        Assert.Equal(2, WeaponsOf(0).Count);
        Assert.Equal(0, Scene.Find<DeckEditManager>()!.GetDeckCount());

        void Enter(int times)
        {
            for (int i = 0; i < times; i++)
            {
                // The pause lets a window open or close before the next stroke.
                game.Press(Key.Enter);
                game.Run(60);
            }
        }
    }

    /// <summary>Whoever is led from there to the first climb has weapons along.</summary>
    [Fact]
    public void The_lesson_comes_again_until_its_basket_is_saved()
    {
        DataStore.Tutorial.SetTutorialData(new());
        // Each visit gets as far as the question after Save. The first leaves it unanswered, so
        // the lesson isn't done and comes again; the second answers it below.
        for (int visit = 0; visit < 2; visit++)
        {
            Open();
            // Closes the words, and asks whether to quit.
            game.PressBack();
            game.Run(40);
            game.PressBack();
            game.Run(40);
            NewestDialog.Press();
            game.Follow("Auto", "BasketFill/Dialog/Window/All", "Save");
            Assert.False(DataStore.Tutorial.GetTutorialData().DeckTutorial);
        }
        Assert.True(game.Tap("Window/OK"));
        game.RunUntil(() => WeaponsOf(0).Count > 0);
        Assert.True(DataStore.Tutorial.GetTutorialData().DeckTutorial);
    }

    /// <summary>
    /// The loading isn't awaited, because the frames it needs are run here. The stock is filled
    /// later than the scene is loaded, hence the wait for its list.
    /// </summary>
    void Open()
    {
        _ = Scene.Load("DeckEdit");
        game.RunUntil(() => !Scene.IsChanging && Scene.IsLoaded("DeckEdit") && Stock.WeaponList != null);
        game.Run(40);
    }

    /// <summary>
    /// Meant for a basket with weapons in it: the wait ends when basket 0 is saved with at least
    /// one, so an empty one would never satisfy it.
    /// </summary>
    void Save()
    {
        Tap("Save");
        Assert.True(game.Tap("Window/OK"));
        game.RunUntil(() => WeaponsOf(0).Count > 0);
    }

    /// <summary>Taps the first weapons of the stock; gives their places in the player's list.</summary>
    int[] Choose(int count)
    {
        for (int i = 0; i < count; i++)
            Tap($"SheetContent/{i}");
        return [.. Stock.WeaponList!.Take(count).Select(weapon => weapon.Index)];
    }

    /// <summary>
    /// Works only for a weapon that the present filter shows; otherwise the index is -1 and the tap
    /// fails.
    /// </summary>
    void TapWeapon(int id) => Tap($"SheetContent/{Stock.WeaponList!.FindIndex(weapon => weapon.WeaponId == id)}");

    /// <summary>
    /// The frames before let earlier movement settle, those after let the tap take effect.
    /// </summary>
    void Tap(string path)
    {
        game.Run(40);
        Assert.True(game.Tap(path), $"{path} can't be tapped.");
        game.Run(40);
    }

    void Hold(string path, int frames)
    {
        var at = MiddleOf(path);
        game.Canvas.Press(at.X, at.Y);
        game.Run(frames);
        game.Canvas.Release(at.X, at.Y);
    }

    /// <summary>Out of the row first: along it the row would move.</summary>
    void Drag(string from, string to)
    {
        // Both points are taken before anything moves, as the row may shift during the drag.
        var (start, end) = (MiddleOf(from), MiddleOf(to));
        game.Canvas.Drag(start, start - new Vector2(0, 60));
        game.Canvas.Move(end.X, end.Y);
        game.Canvas.Release(end.X, end.Y);
        game.Run(40);
    }

    /// <summary>
    /// Throws when nothing is found at the path.
    /// </summary>
    static Vector2 MiddleOf(string path) => ScriptTarget.Find(path)!.Value;

    /// <summary>
    /// Baskets may also list dummies, which don't count as weapons.
    /// </summary>
    static List<int> WeaponsOf(int deck) => DataStore.Weapon.GetDeck(deck)!.IndexList.FindAll(index => !DataStore.Weapon.GetList(index)!.IsDummy);
}

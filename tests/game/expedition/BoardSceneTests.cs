/*
 * Drives the board of alliance fruits in a started game with taps, clicks and keys, and compares
 * what is on screen with what DataStore has saved. The constructor saves a known start and loads
 * the scene, and Dispose ends the game after each test. Tests that need a later state open fruits
 * on an AllianceBoard of their own and then load the scene again to have it shown. View and Purse
 * read the screen, and RunUntil carries the game on until a condition holds.
 */
namespace Tessaron.Tests;

using Tessaron.AllianceBoost;
using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>
/// Scenes, clock and saved data are static, so these tests must not run beside others that use
/// them; xUnit runs the tests of one collection in turn.
/// </summary>
[Collection("game")]
public sealed class BoardSceneTests : IDisposable
{
    const int Points = 1_000;

    readonly StartedGame game = new();

    public BoardSceneTests()
    {
        FreshTables.Take();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        DataStore.AllianceBoost.SaveParameterList(Enum.GetValues<AllianceParameter>().ToDictionary(parameter => parameter, _ => 0));
        DataStore.AllianceBoost.SaveDefaultSeed(1);
        DataStore.AllianceBoost.SaveAlliancePoint(Points);
        DataStore.Character.SaveCharacter(new() { Id = Define.CharacterStartId });
        Scene.Load("AllianceBoost");
        // View finds its strip in the loaded scene, so no test may start before the board stands
        // there with its button.
        game.RunUntil(() => ScriptTarget.Find("Ripen") != null);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Looked up at each use, because a scene loaded again or a move to another group would leave a
    /// kept result out of date.
    /// </summary>
    static AllianceGroupView View => Scene.Find<AllianceStrip>()!.Current;

    /// <summary>
    /// OfType drops the roots where the path isn't found, and Single fails if none or more than one
    /// is left.
    /// </summary>
    static string Purse => Scene.Current.Roots.Select(root => root.Find("Frame/Purse/Points/Value")).OfType<SceneObject>().Single().Get<Label>()!.Text;

    /// <summary>Somebody taps whatever can be tapped, in any moment of any motion. The board never hangs, and shows what is saved.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Impatient_fingers_lose_nothing(int seed)
    {
        var random = new Random(seed);
        // Names that stand here more often are drawn more often: of 20 entries Ripen has 2 and
        // TapAnywhere 3. The seed makes the draws the same in each run.
        string[] targets = ["Ripen", "Ripen", "TapAnywhere", "TapAnywhere", "TapAnywhere", "Window/Close", "Others", "Swap", "Info", "Learners", "Upper", "Lower", "M1", "M2", "S1", "S2", "S3", "S4", "S5", "S6"];
        DataStore.User.AddGem(100 * AllianceBoard.ResetLGemCount, PaymentType.Free);
        game.RunUntil(() =>
        {
            game.Tap(targets[random.Next(targets.Length)]);
            game.Run(random.Next(20));
            return DataStore.AllianceBoost.GetGroupNumber() == 4;
        }, 20_000);
        // The group can be saved as 4 while a window or the feast still covers the board. From
        // here only closing taps are made, until the view has caught up and can be compared.
        game.RunUntil(() =>
        {
            game.Tap("TapAnywhere");
            game.Tap("Window/Close");
            game.Run(10);
            return !StartedGame.IsCovered && ScriptTarget.Find("Info") != null && View.Group.Number == 4;
        }, 2_000);
        game.Run(100);
        Assert.Equal((0, true), (Log.ErrorCount, Director.I.BackKey.IsEnabled));
        Assert.Equal(DataStore.AllianceBoost.GetGroupList(), View.Group.List);
        // The fruit at GotLIndex isn't among the marked ones and is added by hand: with 5 marks
        // and a GotLIndex of 0 or more, the saved progress must be 6.
        Assert.Equal(DataStore.AllianceBoost.GetGroupProgress(), View.BlockList.Count(block => block.Object.Find("Face/Swelling/Mark")!.IsActiveSelf) + (View.Group.GotLIndex >= 0 ? 1 : 0));
        Assert.Equal($"{AllianceBoard.StockAp:#,0}", Purse);
    }

    /// <summary>The mouse rests on the button while the thanks are clicked away, or what somebody has looked at.</summary>
    /// <param name="fruit">Ripe by then.</param>
    [Theory]
    [InlineData("Ripen", "TapAnywhere", 1)]
    [InlineData("Info", "TapAnywhere", 0)]
    [InlineData("Learners", "Teachers/Window/Close", 0)]
    public void Whoever_clicks_once_too_often_pays_for_no_further_fruit(string opening, string closing, int fruit)
    {
        // The place is kept while the button can be found. The later clicks go to this point and
        // not to a name, so they hit whatever lies on top there.
        var ripen = ScriptTarget.Find("Ripen")!.Value;
        game.Tap(opening);
        game.RunUntil(() => ScriptTarget.Find(closing) != null);
        game.Run(60);
        // The first clicks close what was opened, and the rest fall on the button right after.
        // With Ripen the progress must stay at the 1 already paid for, with the others at 0.
        for (int click = 0; click < 8; click++)
        {
            game.Canvas.Tap(ripen.X, ripen.Y);
            game.Run(15);
        }
        Assert.Equal(fruit, DataStore.AllianceBoost.GetGroupProgress());
        // After a pause the same click must work again, or the button would have been locked for
        // good.
        game.Run(60);
        game.Canvas.Tap(ripen.X, ripen.Y);
        game.RunUntil(() => DataStore.AllianceBoost.GetGroupProgress() == fruit + 1);
    }

    /// <summary>The last fruit of a bough is ripe, and somebody goes in any moment of the feast.</summary>
    [Fact]
    public void Who_leaves_too_early_can_go_on_elsewhere()
    {
        for (int moment = 0; moment < 30; moment += 3)
        {
            var board = new AllianceBoard(new());
            // Stops one fruit short of a full bough: either 9 are open, or the next choice is a
            // fork whose lower fruit has place 9.
            while (board.Group.Progress < 9 && !(board.Group.IsForkNext && board.Group.LDown == 9))
                board.Open(board.Group.Progress);
            Director.I.TempData.Add(TempKey.ToAlliance, (SceneName.CharacterSelect, 0));
            Scene.Load("AllianceBoost");
            game.RunUntil(() => ScriptTarget.Find("Upper") != null && Scene.IsLoaded("AllianceBoost"));
            game.Run(30);
            // At a fork there is no button yet; choosing the upper fruit brings it up.
            if (ScriptTarget.Find("Ripen") == null)
                game.Tap("Upper");
            game.RunUntil(() => game.Tap("Ripen"));
            game.RunUntil(() => game.Tap("TapAnywhere"));
            // The price is already off the purse here, before the feast is over, so leaving at any
            // later moment can't change what was paid.
            Assert.Equal($"{AllianceBoard.StockAp:#,0}", Purse);
            game.Run(moment);
            game.RunUntil(() => game.Tap("TapAnywhere") || game.Tap("Back"));
            // A tap is lost if the feast begins under it.
            game.RunUntil(() => Scene.IsLoaded("CharacterSelect") || game.Tap("Back") && Scene.IsChanging, 2_000);
            game.RunUntil(() => Scene.IsLoaded("CharacterSelect") && ScriptTarget.Find("Choose") != null && !StartedGame.IsCovered, 2_000);
        }
    }

    /// <summary>Wherever on the bough the player has got to.</summary>
    [Fact]
    public void Keys_begin_at_a_fruit_that_can_be_ripened()
    {
        for (int opened = 0; opened < 12; opened++)
        {
            game.Press(Key.Right);
            game.Run(10);
            var group = View.Group;
            // At a fork either fruit may be ripened next, otherwise only the one whose place
            // equals the progress.
            int[] next = group.IsForkNext ? [group.LUp, group.LDown] : [group.Progress];
            Assert.Contains(KeyFocus.Current, next.Select(place => View.BlockList[place].Obj));
            // The point changes between x 5 and x 55, so that the mouse really moves in each round
            // and the next arrow has to find its beginning anew.
            InputFeed.Point(new(5 + opened % 2 * 50, 5));
            new AllianceBoard(new()).Open(group.Progress);
            Scene.Load("AllianceBoost");
            game.Run(100);
        }
    }

    /// <summary>The button for the price goes, and the next Enter must not lead home.</summary>
    [Fact]
    public void Keys_go_on_at_the_fork()
    {
        // Leaves a single fruit before the fork, so that one Enter on the button leads there.
        new AllianceBoard(new()).Open(View.Group.LUp - 2);
        Scene.Load("AllianceBoost");
        game.Run(100);
        foreach (var arrow in new[] { Key.Down, Key.Down, Key.Right, Key.Right })
        {
            game.Press(arrow);
            game.Run(10);
        }
        Assert.Equal("Ripen", KeyFocus.Current?.Name);
        game.Press(Key.Enter);
        game.RunUntil(() => ScriptTarget.Find("TapAnywhere") != null);
        // Enter is pressed only while the thanks are up. One stroke more would land on the board
        // and spoil what is tested.
        game.RunUntil(() =>
        {
            if (ScriptTarget.Find("TapAnywhere") != null)
                game.Press(Key.Enter);
            game.Run(20);
            return ScriptTarget.Find("TapAnywhere") == null && !StartedGame.IsCovered;
        });
        game.Run(100);
        Assert.True(KeyFocus.Current?.Name is "Upper" or "Lower", KeyFocus.Current?.Name);
    }

    /// <summary>After a duel that of the menu is no longer loaded.</summary>
    [Fact]
    public void Its_music_ends_with_it()
    {
        var music = Director.I.Sound.GetBgmPlayer(BgmType.Main);
        game.RunUntil(() => music.Bgm == AllianceBoostManager.Bgm && Director.I.Sound.IsLoadedBgm(BgmDefine.MainMenu));
        game.RunUntil(() => game.Tap("Back"));
        game.RunUntil(() => !Scene.IsLoaded("AllianceBoost"));
        Assert.Equal(BgmDefine.MainMenu, music.Bgm);
    }

    /// <summary>
    /// All kinds rise from 0 to 1 at the same moment. Two seconds later exactly one player may hold
    /// this sound, however many values have risen.
    /// </summary>
    [Fact]
    public void Ten_values_that_rise_together_ring_one_after_the_other()
    {
        var sheet = Scene.Find<AllianceParameterDialogPerformance>()!;
        var kinds = Enum.GetValues<AllianceParameter>();
        sheet.SetDataAndOpen(kinds.ToDictionary(kind => kind, _ => 0), kinds.ToDictionary(kind => kind, _ => 1), null);
        Run(2);
        Assert.Single(Director.I.Sound.SeSoundPlayers, player => player.Se == SeDefine.GettingRewardSuperRare);
    }

    /// <summary>Neither is ever cut by the edge.</summary>
    [Theory]
    [InlineData(0.5f, true)]
    [InlineData(0, false)]
    [InlineData(1, false)]
    public void The_swap_comes_and_goes_with_its_fork(float place, bool isSeen)
    {
        var strip = Scene.Find<AllianceStrip>()!;
        var fork = View.BlockList[View.Group.LUp].Trs;
        // Solves content + view + fork = place * width for the content. With a width of 1000, a
        // view at 200 and a fork at 300, place 0.5 gives 500 - 500 = 0, and the fork stands in the
        // middle.
        strip.Scroll.Content.Offset = new(place * strip.Scroll.Viewport.Size.X - View.Trs.Offset.X - fork.Offset.X, 0);
        game.Run();
        Assert.Equal(isSeen, ScriptTarget.Find("Others") != null);
    }

    /// <summary>It flashes in the first half, holds, and settles into its own colour.</summary>
    [Fact]
    public void A_fruit_ripens_in_twice_the_time_whatever_the_games_clock_does()
    {
        var fruit = View.BlockList[0];
        var body = fruit.Object.Find("Face/Swelling/Whole/Body")!.Get<Image>()!;
        // Stops the scaled clock. Run below still comes to its end, as it measures unscaled time.
        Time.Scale = 0;
        fruit.SetUnLockAnim(0.5f);
        // The colour is looked at after 0.4 and after 0.8 seconds, once in each half of a motion
        // that lasts 2 * 0.5 seconds.
        Run(0.4f);
        Assert.Equal(fruit.HighLight, body.Color);
        Run(0.4f);
        Assert.Equal(Palette.Read("gold"), body.Color);
    }

    /// <summary>Nothing learned, some of it, and all there is.</summary>
    [Fact]
    public void Heroes_bring_points_for_what_they_have_learned()
    {
        var heroes = CharacterBehaviourManager.I;
        var (awards, master) = (DataStore.AllianceBoost.LoadDefineMaster(), heroes.GetCharaData(Define.CharacterStartId));
        var all = new UserCharacterData
        {
            Id = master.Id, Level = CharacterLevelLimitDataManager.I.MaxLv, OverLimitCount = CharacterLevelLimitDataManager.I.GetMaxLimit(master.Rarity),
            UpCountAttack = 10, UpCountHp = 10, UpCountLuck = 10,
            OpenMagicSkills = [.. master.MagicSkillList.Select(_ => true)], OpenTechnicalAttacks = [.. master.TechnicalAttackList.Select(_ => true)],
        };
        Assert.Equal(1, AllianceEarnings.Of(all, awards).Rate);
        // Only whole tens of levels count, so level 9 earns nothing, and one open magic skill
        // alone doesn't either.
        Assert.Equal(0, AllianceEarnings.Of(new() { Id = master.Id, Level = 9, OpenMagicSkills = [true] }, awards).Earned);
        // Level 19 has one whole ten for 6 points, the limit passed twice brings 2, and the luck
        // raised three times brings 3.
        Assert.Equal(6 + 2 + 3, AllianceEarnings.Of(new() { Id = master.Id, Level = 19, OverLimitCount = 2, UpCountLuck = 3 }, awards).Earned);
        // An interval of 0 switches off the points for levels and must not be divided by. The
        // whole division comes first: level 25 would lose 2 * 6 = 12 points.
        Assert.Equal(AllianceEarnings.Of(all, awards).Earned - all.Level / 10 * 6, AllianceEarnings.Of(all, awards with { ApLvInterval = 0 }).Earned);
    }

    void Run(float seconds)
    {
        // Goes on step by step until the unscaled clock has passed the end, so the time can run
        // slightly over but not short.
        for (double end = Time.UnscaledNow + seconds; Time.UnscaledNow < end;)
            game.Run();
    }
}

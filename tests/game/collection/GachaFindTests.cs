/*
 * Plays shakes for weapons and heroes in a started game and checks what is shown from the yes
 * until the window of finds closes. The constructor brings the game to the loaded Gacha scene;
 * each test then makes its finds, hands them to a gacha manager and drives the frames with Run and
 * RunUntil while it taps. The conditions given to RunUntil act as well as look: they tap in each
 * frame, so a button that is not there yet is simply tried again.
 */
namespace Tessaron.Tests;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gacha;
using Tessaron.Gacha.CharacterGacha;
using Tessaron.Gacha.WeaponGacha;
using Tessaron.Network;
using Tessaron.Util;
using Tessaron.Weapon;

[Collection("game")]
public sealed class GachaFindTests : IDisposable
{
    /// <summary>
    /// One game.Run is one frame, so a moment of 0.02 s gives 1.2 and lets frames 0 and 1 pass
    /// before the skip.
    /// </summary>
    const int FramesOfSecond = 60;

    /// <summary>Seconds after the yes.</summary>
    const float GreatFindStands = 10.5f;

    /// <summary>
    /// The least time between a great find and the next one, however much the player hurries. A
    /// common find has to be gone at least a second sooner.
    /// </summary>
    const double GreatSeconds = 3.5;

    readonly StartedGame game = new();

    public GachaFindTests()
    {
        var store = Template.Find("weapons/Store").Create(game.Canvas.Root);
        new ServerPlayer(game).Register("Russet");
        store.Destroy();
        // Written before the scene loads, because an open lesson would take over the Gacha scene.
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        _ = Scene.Load("Gacha");
        // The load is not awaited; a Multi button that can be found is the sign that the scene is
        // ready.
        game.RunUntil(() => ScriptTarget.Find("Multi") != null);
    }

    public void Dispose()
    {
        // The reset is made on the class and not on this game, so disposing of the game alone
        // would not do it.
        RestClient.ResetJWT(ServerConfig.InvokeUrlKind.Main);
        game.Dispose();
    }

    /// <summary>
    /// The windows of the heroes are looked up below this same object, not only those of the
    /// weapons.
    /// </summary>
    static SceneObject Finds => WeaponGachaManager.I.Object;

    /// <summary>Everything of the shake has gone, and the banners take taps and the back key.</summary>
    static bool IsOver => Finds.Children.All(part => part.Name == "Place" || !part.IsActiveSelf) && !StartedGame.IsCovered && Director.I.BackKey.IsEnabled;

    /// <summary>Seconds after the yes: while the bough moves, when the finds are about to come, and in each part of a great and a common one.</summary>
    [Fact]
    public void A_ten_can_be_skipped_at_every_moment()
    {
        // The same three weapons serve all the moments, so only the time of the skip differs
        // between rounds.
        var weapons = Create([Rarity.Legendary, Rarity.Normal, Rarity.Rare]);
        foreach (float moment in new[] { 0, 0.02f, 1, 6.6f, 6.65f, 6.667f, 6.7f, 6.75f, 7.2f, 7.8f, 8.5f, 9.5f, 10.4f, 10.6f, 10.9f, 11, 11.5f })
        {
            WeaponGachaManager.I.PalyMultiGachaSkeleton(weapons);
            for (int frame = 0; frame < moment * FramesOfSecond; frame++)
            {
                // 10.5 times 60 is exactly 630, so comparing an int with a float is met in one
                // frame. Only the moments from 10.6 on run that far; they need this tap to get
                // past the great find that waits there.
                if (frame == GreatFindStands * FramesOfSecond)
                    game.Tap("WeaponFind/Screen");
                game.Run();
            }
            // Ends in a frame in which Skip takes no tap any more and the window of finds offers
            // its Collect button.
            game.RunUntil(() => !game.Tap("Skip") && ScriptTarget.Find("WeaponsFound/Window/Buttons/Collect") != null);
            Assert.Equal([true, false, false], ShownTiles("WeaponsFound"));
            // The next round starts in the same scene, so everything of this one has to be gone
            // first.
            game.RunUntil(() => !game.Tap("WeaponsFound/Window/Buttons/Collect") && IsOver);
            // The skip must also silence the fanfare; players that are busy with another sound
            // don't matter.
            Assert.DoesNotContain(Director.I.Sound.SeSoundPlayers, player => player.Se == SeDefine.GachaGettingRareItem && player.IsPlaying);
        }
    }

    /// <summary>
    /// With 1 there is a tap in every frame, with 50 one in about 0.8 seconds. Key.None stands for
    /// a tap on the screen instead of a key.
    /// </summary>
    [Theory]
    [InlineData(1, Key.None)]
    [InlineData(50, Key.None)]
    [InlineData(9, Key.Escape)]
    [InlineData(9, Key.Enter)]
    public void A_ten_is_hurried_through_and_only_great_finds_take_their_time(int framesBetween, Key key)
    {
        // The great find is in the middle, so that a following name ends both the common and the
        // great one, and both can be timed.
        WeaponGachaManager.I.PalyMultiGachaSkeleton(Create([Rarity.Normal, Rarity.Legendary, Rarity.Rare]));
        game.RunUntil(() => game.Tap("Skip"));
        var name = Finds.Find("WeaponFind/Name/Text")!.Get<Label>()!;
        var since = new List<(string Name, double Time)>();
        game.RunUntil(() =>
        {
            // A find is noticed by its new name. Before the first one LastOrDefault gives a null
            // name, which differs from the label. Two neighbours of the same name would count as
            // one.
            if (Finds.Find("WeaponFind")!.IsActive && since.LastOrDefault().Name != name.Text)
                since.Add((name.Text, Time.UnscaledNow));
            if (Time.FrameNumber % framesBetween == 0 && !Finds.Find("WeaponsFound")!.IsActive)
                Hurry();
            return Finds.Find("WeaponsFound")!.IsActive;
        }, 3000);
        Assert.Equal(3, since.Count);
        // The common find may last from 0.4 to 2.5 seconds.
        Assert.InRange(since[1].Time - since[0].Time, 0.4, GreatSeconds - 1);
        // The great one keeps its 3.5 seconds in spite of all the hurry, and may take up to 4.9.
        Assert.InRange(since[2].Time - since[1].Time, GreatSeconds, GreatSeconds + 1.4);

        void Hurry()
        {
            if (key == Key.None)
                game.Tap("WeaponFind/Screen");
            else
                game.Press(key);
        }
    }

    [Fact]
    public void One_find_can_be_shared_while_it_is_seen_and_later()
    {
        var weapon = Create([Rarity.Rare])[0];
        string name = WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId).WeaponName;
        WeaponGachaManager.I.PalySingleGachaSkeleton(weapon, 0);
        game.RunUntil(() => game.Tap("Skip"));
        foreach (string button in new[] { "WeaponFind/Share/ShareFind", "WeaponFound/Window/Buttons/SharePlace/Share" })
        {
            // A fresh one for each button, so that the text shared first can't satisfy the second
            // round.
            var sharing = new SharingStandIn();
            Services.Sharing = sharing;
            game.RunUntil(() =>
            {
                game.Tap(button);
                return sharing.Text != null;
            });
            Assert.Contains(name, sharing.Text);
            // Leaves the single find after the first round, so that the window with the second
            // button can come.
            game.Tap("WeaponFind/Screen");
        }
    }

    [Fact]
    public void The_next_shake_is_offered_at_the_price_of_the_moment()
    {
        WeaponGachaManager.I.PalySingleGachaSkeleton(Create([Rarity.Rare])[0], 0);
        game.RunUntil(() => !game.Tap("Skip") && !game.Tap("WeaponFind/Screen") && ScriptTarget.Find("WeaponFound/Window/Buttons/Again") != null);
        Assert.NotNull(ScriptTarget.Find("Again/Free"));
        GachaCommonManager.I.SetFreeGachaFalse();
        // The window stays open while the free shake is used up, so its button must follow the new
        // state and not the one it was opened with.
        GachaCommonManager.I.UpdatePageView();
        game.Run();
        Assert.Null(ScriptTarget.Find("Again/Free"));
    }

    /// <summary>The store had room for one twin more, so two of three became something else.</summary>
    [Fact]
    public void The_first_twins_show_what_they_became()
    {
        var heroes = CharacterBehaviourManager.I.CreateCharaByIdMulti([101, 801, 101, 101], out _);
        // The count is written by hand in place of the one that creating the heroes gave: two of
        // the three 101 became something of rarity Rare.
        CharacterGachaManager.I.PalyMultiGachaSkeleton(heroes, new() { [101] = (2, Rarity.Rare) });
        game.RunUntil(() => !game.Tap("Skip") && ScriptTarget.Find("HeroesFound/Window/Buttons/Collect") != null);
        var tiles = new List<GachaCharaButton>();
        Finds.Find("HeroesFound")!.CollectBelow(tiles);
        // Hero 101 is at places 0, 2 and 3. The first two of these wear the wax, and the last one
        // is the twin that still had room.
        Assert.Equal([true, false, true, false], tiles.Select(tile => tile.Object.Find("Face/Wax")!.IsActive));
        Assert.True(Finds.Find("HeroesFound/Window/WaxWords")!.IsActive);
    }

    [Fact]
    public void Who_comes_twice_says_hello_once()
    {
        CharacterGachaManager.I.RecordCharaBookIdList();
        var heroes = CharacterBehaviourManager.I.CreateCharaByIdMulti([801, Define.CharacterStartId, 801], out var over);
        CharacterGachaManager.I.PalyMultiGachaSkeleton(heroes, over);
        game.RunUntil(() => game.Tap("Skip"));
        var (find, name) = (Finds.Find("HeroFind")!, Finds.Find("HeroFind/Name/Text")!.Get<Label>()!);
        var seen = new List<(string Name, bool IsSpeaking)>();
        game.RunUntil(() =>
        {
            // This works because another hero stands between the two 801; side by side they would
            // make one entry.
            if (find.IsActive && seen.LastOrDefault().Name != name.Text)
                seen.Add((name.Text, find.Find("Speech")!.IsActiveSelf));
            game.Tap("HeroFind/Screen");
            return Finds.Find("HeroesFound")!.IsActive;
        }, 3000);
        // Only the first 801 speaks. The start hero and the second 801 stay silent.
        Assert.Equal([true, false, false], seen.Select(find => find.IsSpeaking));
    }

    /// <summary>
    /// Takes the first weapon of the master data for each rarity, in the order given, so a rarity
    /// named twice gives the same weapon twice. The book is recorded before the weapons are made,
    /// while it doesn't know them yet.
    /// </summary>
    static List<UserWeaponData> Create(Rarity[] rarities)
    {
        var weapons = DataStore.Weapon.LoadMaster();
        WeaponGachaManager.I.RecordWeaponBookIdList();
        return WeaponBehaviourManager.I.CreateWeaponByIdMulti([.. rarities.Select(rarity => weapons.Find(weapon => weapon.Rarity == rarity)!.Id)], isDebug: false);
    }

    /// <summary>For each tile whether it is the best one.</summary>
    static List<bool> ShownTiles(string dialog)
    {
        var tiles = new List<Animator>();
        Finds.Find(dialog)!.CollectBelow(tiles);
        // The animators below the dialog include others than tiles, so they are filtered by their
        // states; hidden tiles are left out too.
        return [.. tiles.Where(tile => tile.States == "FindTile" && tile.Object.IsActive).Select(tile => tile.Current.Is("HopBest"))];
    }
}

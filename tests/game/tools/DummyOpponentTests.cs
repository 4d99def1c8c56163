/*
 * Drives the page on which developers make computer-run opponents for player duels, against
 * servers that run inside the test and a temporary folder of shared slots. Creating an account
 * logs in as it; uploading keeps its files in a slot, and downloading brings them back and logs in
 * again. The tests therefore look in three places: DataStore for the current player, the slot for
 * the saved data, and the server for what other players see. Web, SaveSlots and Neighbours are
 * static and must be set before the page loads.
 */
namespace Tessaron.Tests;

using System.Net;
using Tessaron.CreatePvpDummyUser;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Network;
using Tessaron.Server;

/// <summary>Opponents whom nobody plays: each is an account, and its files lie in a slot that developers share.</summary>
[Collection("game")]
public sealed class DummyOpponentTests : IDisposable
{
    /// <summary>
    /// Slot n of the first page is FirstSlot + n - 1, so slot 2 is 9100002. Each further language
    /// starts 1000 higher.
    /// </summary>
    const int FirstSlot = 9100001;

    /// <summary>
    /// Created before the servers, which need its folder in the constructor.
    /// </summary>
    readonly StartedGame game = new();
    readonly TemporaryFolder shared = new();
    readonly InsideServers servers;

    public DummyOpponentTests()
    {
        Web.Use(servers = new(game.Files.Path));
        SaveSlots.Shared = new(shared.Path);
        CreatePvpDummyUserManager.Neighbours = () => servers.ListNeighbours(LocalizeType.Japanese);
        FreshTables.Take();
        _ = Scene.Load("CreatePvpDummyUser");
        game.RunUntil(() => Scene.IsLoaded("CreatePvpDummyUser"));
        game.Run(5);
    }

    static CreatePvpDummyUserManager Page => Scene.Find<CreatePvpDummyUserManager>()!;

    public void Dispose()
    {
        // The static hooks are let go before the folder that the slots lie in is disposed of.
        SaveSlots.Shared = null;
        CreatePvpDummyUserManager.Neighbours = null;
        game.Dispose();
        shared.Dispose();
    }

    [Fact]
    public void One_is_made_changed_kept_left_for_another_and_taken_up_again()
    {
        string id = Create();
        Assert.NotEqual("", DataStore.User.GetUserComment());
        // The field corrects what is typed at once: a rank of 0 becomes 1. Power has no such
        // floor, as the -5 below is kept.
        Find<TextField>("Profile/Fields/Rank").Text = "0";
        Assert.Equal("1", Find<TextField>("Profile/Fields/Rank").Text);
        Find<TextField>("Profile/Fields/Rank").Text = "9";
        Find<TextField>("Profile/Fields/Power").Text = "-5";
        Press("Profile/Done");
        Find<Slider>("Hero/Sheet/Level/Slider").Value = 30;
        Find<Slider>("Hero/Sheet/HeartSeeds/Slider").Value = 4;
        Find<Slider>("Hero/Sheet/Rings/Slider").Value = 2;
        Press("Hero/Sheet/Traits/Trait");
        Press("Hero/Done");
        Find<TextField>("Basket/Id").Text = "5011";
        Press("Basket/Choose");
        Find<Slider>("Basket/Sheet/Level/Slider").Value = 12;
        Press("Basket/Done");
        Find<Slider>("Potentials/All/LuckUp/Slider").Value = 3;
        Press("Potentials/Done");
        Keep(slot: 2);

        var kept = Read(FirstSlot + 1);
        var hero = kept.PvpDeckData.DeckCharacterData;
        Assert.Equal((id, 9, -5), (kept.Id, kept.Rank, kept.CombatPoint));
        // Shows where the sliders end up: Rings in OverLimitCount, HeartSeeds in UpCountHp.
        Assert.Equal((30, 2, 4, -1), (hero.Level, hero.OverLimitCount, hero.UpCountHp, kept.PvpDeckData.DeckVersion));
        Assert.Equal((5011, 12), (kept.PvpDeckData.WeaponSlots[0].WeaponId, kept.PvpDeckData.WeaponSlots[0].WeaponLevel));
        // LuckUp is the fifth of seven boosts, and those not touched are saved with level 0.
        Assert.Equal([0, 0, 0, 0, 3, 0, 0], kept.PvpDeckData.PotentialBoostSlots.Select(slot => slot.PotentialBoostLevel));

        // Another account is now the one logged in, so finding the first id after the download
        // proves that the page really changed player.
        Assert.NotEqual(id, Create());
        Choose(2);
        Press("Main/Chosen/Download");
        Confirm(times: 2);
        Assert.Equal((id, 9), (DataStore.User.GetId(), DataStore.User.GetUserRank()));
        // Whoever only looks at the hero changes nothing.
        Press("Hero/Done");
        Keep(slot: 3);
        // The decks are compared as JSON, which covers all that is written to the slot.
        Assert.Equal(JsonRecord.Write(kept.PvpDeckData), JsonRecord.Write(Read(FirstSlot + 2).PvpDeckData));
        PvpOtherUserData? found = null;
        // Asks the server and not the slot, to show that rank and level reached the account
        // itself.
        PvpRestClient.GetPvpOpponentUserData(id, other => found = other, null);
        game.RunUntil(() => found != null);
        Assert.Equal((9, 30), (found!.UserRank, found.DeckData.CharacterLevel));
    }

    /// <summary>The files are one opponent's by then, and the last login was another's.</summary>
    [Fact]
    public void An_opponent_who_cannot_log_in_changes_nobody_else()
    {
        Create();
        Keep(slot: 1);
        // From here the last login belongs to this second account, while slot 1 holds the first
        // one.
        string other = Create(), name = DataStore.User.GetUserName();
        var faulty = new FaultyServers(servers);
        Web.Use(faulty);
        // Just the next login is refused. The download then leaves the files of the first opponent
        // without a login to match.
        faulty.Spoil("login", _ => Task.FromResult<HttpResponseMessage?>(new(HttpStatusCode.BadRequest) { Content = new StringContent("""{"errCode":10005}""") }), isOnce: true);
        Choose(1);
        Press("Main/Chosen/Download");
        Confirm(times: 2);
        Find<TextField>("Main/Chosen/OwnName").Text = "Stray";
        Press("Main/Chosen/Upload");
        Confirm();
        // Gives a mistaken upload the time to reach the server, where the check below would find
        // it.
        game.Run(50);
        PvpOtherUserData? found = null;
        // The refusal is used up, so this login succeeds, and the server can be asked whether the
        // second account still has its own name.
        AppRestClient.Login(() => PvpRestClient.GetPvpOpponentUserData(other, player => found = player, null), null);
        game.RunUntil(() => found != null);
        Assert.Equal(name, found!.UserName);
    }

    [Fact]
    public void A_page_fills_with_rows_and_is_copied_into_the_other_languages()
    {
        // Row 9 is left out on purpose: 7, 8 and 10 go to the first, second and fourth slot, and
        // the third must stay empty.
        CreatePvpDummyUserManager.Neighbours = () => [.. servers.ListNeighbours(LocalizeType.Japanese).Where(row => row.Id is 7 or 8 or 10)];
        _ = Scene.Load("CreatePvpDummyUser");
        game.RunUntil(() => !Scene.IsChanging);
        game.Run(5);
        Press("Main/Deeds/FillAll");
        Confirm();
        game.RunUntil(() => IsFilled(FirstSlot + 3), 3000);
        Assert.Equal([true, true, false, true], Enumerable.Range(FirstSlot, 4).Select(IsFilled));
        Assert.Equal("ID : 7", Read(FirstSlot).Memo);
        CloseNote();

        // An account that is there already keeps its id and its name.
        Press("Main/Languages/Ko");
        // This account lies at FirstSlot + 2000, where the copy of the first slot will go. Its
        // memo is to be replaced, its id and name are not.
        string id = Create(), name = DataStore.User.GetUserName();
        Keep(slot: 1);
        Press("Main/Languages/Ja");
        Press("Main/Deeds/Copy");
        Confirm();
        // The fourth slot of the last language is the one to wait for, as it is the end of the
        // copying.
        game.RunUntil(() => IsFilled(FirstSlot + 4003), 6000);
        CloseNote();
        int[] places = [0, 1, 3];
        Assert.All(new[] { 1000, 2000, 3000, 4000 }, start => Assert.All(places, place => Assert.Equal(Read(FirstSlot + place).Memo, Read(FirstSlot + start + place).Memo)));
        Assert.Equal((id, name), (Read(FirstSlot + 2000).Id, Read(FirstSlot + 2000).Name));
        // The copying leaves the player data in the last language, not in that of the page it
        // started from.
        Assert.Equal(LocalizeType.SimplifiedChinese, DataStore.User.GetLocalize());
    }

    [Fact]
    public void A_basket_has_at_most_four_weapons_of_a_kind_and_is_sorted_by_worth()
    {
        Create();
        var basket = Scene.Find<WeaponEditManager>()!;
        basket.Object.IsActiveSelf = true;
        Find<TextField>("Basket/Id").Text = "100008";
        Press("Basket/Choose");
        // Done refuses this basket with a note and leaves it open. With 5011 chosen instead, the
        // same button closes it.
        Press("Basket/Done");
        Assert.True(basket.Object.IsActiveSelf);
        CloseNote();
        Find<TextField>("Basket/Id").Text = "5011";
        Press("Basket/Choose");
        Press("Basket/Done");
        Assert.False(basket.Object.IsActiveSelf);
        // Worth does not follow the id: 1013 comes before 1011, and 100005 before 100003 and
        // 100008.
        Assert.Equal(
            [1013, 1011, 1011, 100005, 100003, 100008],
            basket.SortingList([Slot(100008), Slot(1011), Slot(100003), Slot(1011, level: 9), Slot(100005), Slot(1013)]).Select(slot => slot.WeaponId));
        // Of two weapons with the same id the one of higher level comes first.
        Assert.Equal(9, basket.SortingList([Slot(1011), Slot(1011, level: 9)])[0].WeaponLevel);

        static DeckWeaponSlot Slot(int id, int level = 1) => new() { WeaponId = id, WeaponLevel = level };
    }

    [Theory]
    [InlineData("あいうえおかきくけこさしす", "あいうえおかきくけこさし")]
    [InlineData("two\r\nlines", "twolines")]
    public void A_name_has_one_short_line(string typed, string taken)
    {
        Find<TextField>("Main/Chosen/OwnName").Text = typed;
        Assert.Equal(taken, Find<TextField>("Main/Chosen/OwnName").Text);
        // Half of a surrogate pair, as an emoji would bring, is turned into '\0' and so not taken.
        Assert.Equal('\0', CreatePvpDummyUserManager.ValidateInput("", 0, '\ud83c'));
    }

    static bool IsFilled(int slot) => SaveSlots.Shared!.Find(slot) is { HasData: true };

    /// <summary>
    /// The title of a slot holds the whole saved opponent as JSON. The slot must exist, otherwise
    /// this fails on null.
    /// </summary>
    static PvpDummyUserSaveData Read(int slot) => JsonRecord.Read<PvpDummyUserSaveData>(SaveSlots.Shared!.Find(slot)!.Title);

    static T Find<T>(string path) where T : class => Page.Object.Find(path)!.Get<T>()!;

    /// <summary>
    /// Calls the handler without a tap, so it also works on a sheet that is not in front. Dialogs
    /// go through WaitAndTap instead.
    /// </summary>
    static void Press(string path) => Find<Button>(path).Clicked!();

    static void Choose(int slot) => Press($"Main/Slots/Slot{slot}");

    /// <returns>The id of the new account.</returns>
    string Create()
    {
        Press("Main/Deeds/Create");
        CloseNote();
        return DataStore.User.GetId();
    }

    void Keep(int slot)
    {
        Choose(slot);
        Press("Main/Chosen/Upload");
        Confirm(times: 2);
    }

    void Confirm(int times = 1)
    {
        // Questions come one after another, so each gets some steps to close before the next is
        // waited for.
        for (; times > 0; times--)
        {
            game.WaitAndTap("Buttons/Button");
            game.Run(20);
        }
    }

    void CloseNote()
    {
        game.WaitAndTap("FullScreen");
        game.Run(20);
    }
}

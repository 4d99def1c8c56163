/*
 * Plays the friend scene from outside: taps, keys and typed text go in through a FriendVisit, and
 * then the scene, DataStore and the focus are checked. Most tests call Enter, which returns once
 * the scene is loaded and its characters are there, walk a path with Do, let movement run out with
 * Rest, and assert. Cases that the server would not supply come from answers set on visit.Server,
 * or from FriendData made by Meet and handed straight to FriendManager. Scene, Director and
 * DataStore are static, so the class belongs to the "game" collection, whose tests do not run side
 * by side.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Friend;
using Tessaron.Network;
using Tessaron.Util;

[Collection("game")]
public sealed class FriendSceneTests : IDisposable
{
    const string Refused = """{"errCode":"40001"}""";
    /// <summary>
    /// Nine digits, because FriendVisit.Type gives three of them to each id field; const, so that
    /// the InlineData paths can contain it.
    /// </summary>
    const string Neighbour = "100000031";

    /// <summary>
    /// xUnit builds a new instance for each test case, so each begins with its own game, 100 gems
    /// and one open request.
    /// </summary>
    readonly FriendVisit visit = new();

    public void Dispose() => visit.Dispose();

    [Fact]
    public void Every_button_of_the_menu_leads_somewhere()
    {
        visit.Enter();
        var buttons = new List<CommonButton>();
        Scene.Find<FriendManager>()!.Object.Find("Menu")!.CollectBelow(buttons);
        string[] names = [.. buttons.Select(button => $"{button.Object.Parent!.Name}/{button.Object.Name}").Order()];
        Assert.Equal(["Cards/Comment", "Cards/Friends", "Cards/Invite", "Cards/OwnId", "Cards/Places", "Cards/Requests", "Cards/Search", "Front/Back"], names);
        // Front/Back sorts last, and it has to: it leaves the scene, while after a card the back
        // key returns to the menu for the next name.
        foreach (string name in names)
        {
            visit.Do(name);
            // Waits until the tapped button is out of reach, so that the back key is not pressed
            // while the menu is still there.
            visit.Game.RunUntil(() => ScriptTarget.Find(name) == null);
            visit.Rest();
            if (name != "Front/Back")
                visit.Game.PressBack();
        }
        visit.Game.RunUntil(() => FriendVisit.IsHome, 1_000);
    }

    /// <summary>The player is told, nothing keeps turning, and the back key leads home page by page.</summary>
    [Theory]
    [InlineData("list", "Cards/Friends")]
    [InlineData("list", "Cards/Requests")]
    [InlineData("get", "Cards/Requests 0/Open")]
    [InlineData("accept", "Cards/Requests 0/Accept")]
    [InlineData("search", "Cards/Requests 0/Accept")]
    [InlineData("delete", "Cards/Requests 0/Decline")]
    [InlineData("search", $"Cards/Search {Neighbour} Knock")]
    [InlineData("get", $"Cards/Search {Neighbour} Knock")]
    [InlineData("send", $"Cards/Search {Neighbour} Knock Ask")]
    [InlineData("limit", "Cards/Places Buy")]
    [InlineData("comment", "Cards/Comment Save")]
    public void A_call_that_fails_leaves_the_player_where_they_are(string call, string way)
    {
        visit.Enter();
        // Set before the walk, so that the call fails wherever on the way it is made; the added
        // Buttons/Button then taps the message away.
        visit.Server.Answer(call, Refused, 400);
        visit.Do($"{way} Buttons/Button");
        visit.Server.AnswerAsUsual(call);
        visit.Rest();
        Assert.False(Director.I.Dialog.IsActiveLoadingDialog);
        // The last step names the button that must still be there: for "Cards/Search 100000031
        // Knock" that is Knock. If the search fails but accept does not, the request's row is not
        // looked for.
        if (way != "Cards/Requests 0/Accept" || call == "accept")
            Assert.NotNull(ScriptTarget.Find(way.Split(' ')[^1]));
        visit.Game.GoHome();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whatever_hasty_fingers_do_the_way_home_is_open(int seed)
    {
        visit.Enter();
        visit.Game.Fidget("Friend", () => visit.Enter(), seed);
        // Has to work from whatever page or dialog the taps have left open.
        visit.Game.GoHome();
        LoggedErrors.AssertNone();
    }

    [Fact]
    public void Without_an_answer_at_the_start_the_way_leads_home()
    {
        visit.Server.Answer("limit", Refused, 400);
        // Enter is no use here, as it waits until CharacterDataList is filled.
        _ = Scene.Load("Friend");
        // The condition does the tapping itself and is repeated until the message's button is hit;
        // the order of the two halves prevents a tap before the scene is loaded.
        visit.Game.RunUntil(() => Scene.IsLoaded("Friend") && visit.Game.Tap("Buttons/Button"), 1_000);
        visit.Game.RunUntil(() => FriendVisit.IsHome, 1_000);
    }

    [Fact]
    public void Who_has_no_room_for_a_friend_is_offered_some()
    {
        visit.Enter();
        // Just accept is answered by hand. Buying places uses the limit call, which the server
        // still handles as usual.
        visit.Server.Answer("accept", """{"errCode":"40040"}""", 400);
        visit.Do("Cards/Requests 0/Accept Buy FullScreen");
        Assert.False(Director.I.Dialog.IsActiveLoadingDialog);
        visit.Server.AnswerAsUsual("accept");
        visit.Do("Places/Window/Close 0/Accept FullScreen");
        // 100 gems at the start less 10 for one purchase make 90, and the single request of the
        // first day has left the list because the second accept went through.
        Assert.Equal((90, 0), (DataStore.User.GetTotalGem(), Scene.Find<FriendRequestListManager>()!.FriendDataList.Count()));
    }

    [Fact]
    public void Places_are_paid_for_once_although_the_answer_gets_lost()
    {
        visit.Enter();
        // The server carries out the purchase but its answer does not arrive, so the client cannot
        // tell whether it was charged.
        visit.Server.LostAnswers.Add("limit");
        visit.Do("Cards/Places Buy Buttons/Button");
        visit.Server.LostAnswers.Clear();
        visit.Game.GoHome();
        // Two more visits, because a purchase left open could be settled on one and charged again
        // on the next; 90 both times means a single payment of 10.
        for (int i = 0; i < 2; i++)
        {
            visit.Enter();
            visit.Game.GoHome();
            Assert.Equal(90, DataStore.User.GetTotalGem());
        }
    }

    /// <summary>Also of a long list that was moved, and with several orders in haste.</summary>
    [Fact]
    public void A_new_order_begins_with_its_first_friend()
    {
        visit.Enter();
        // CombatPoint falls as the id rises, so 0 is the strongest. Two neighbours in the row
        // share each Rank. DifferenceLast is a shuffle of 0 to 29 without repeats, since 7 and 30
        // have no common factor.
        FriendData[] friends = [.. Enumerable.Range(0, 30).Select(i => Meet(new() { UserId = $"{i}", Rank = i / 2, CombatPoint = -i, DifferenceLast = i * 7 % 30 }))];
        FriendManager.I.MenuInactive(() => FriendManager.I.ActiveFriendListManager(friends));
        visit.Do("ByPower");
        visit.Rest();
        Assert.Equal("0", First());
        // Far from the top, so that an order which kept the old position would show other rows
        // first.
        Scene.Find<FriendListManager>()!.Object.GetBelow<CommonInfiniteScroll>()!.SetPositionByIndex(20);
        visit.Do("BySeen ByRank");
        visit.Game.Run(200);
        // From the top the ranks are 14, 14, 13, and of two equals the lower id stands first: 28
        // and 29 share 14, and 26 leads 27.
        Assert.Equal("28 29 26", string.Join(' ', Rows().Take(3).Select(row => row.FriendData.UserId)));
        var orders = new List<FriendSortingButton>();
        Scene.Find<FriendListManager>()!.Object.CollectBelow(orders);
        // Two orders were tapped in haste, yet exactly one button may end up extended, the one
        // tapped last.
        Assert.Equal("ByRank", Assert.Single(orders, order => order.Object.Get<Animator>()!.GetCurrent(1).Is(FriendSortingButton.ExtendAnimation)).Object.Name);
        visit.Do("0/Open");

        static string First() => Rows().First().FriendData.UserId;

        // Sorted by height, topmost first, so that the result does not depend on the order in
        // which CollectBelow meets the rows.
        static IEnumerable<FriendSlot> Rows()
        {
            var rows = new List<FriendSlot>();
            Scene.Find<FriendListManager>()!.Object.CollectBelow(rows);
            return rows.OrderByDescending(row => row.RectTransform.Offset.Y);
        }
    }

    /// <summary>The price comes up right there.</summary>
    [Fact]
    public void A_slow_double_click_on_more_places_buys_none()
    {
        visit.Enter();
        visit.Game.RunUntil(() => ScriptTarget.Find("Cards/Places") != null);
        long gems = DataStore.User.GetTotalGem();
        // The pause gives the price time to open under the pointer, so the second click lands on
        // it and must not count as a purchase.
        visit.Game.DoubleClick(ScriptTarget.Find("Cards/Places")!.Value, pause: 24);
        visit.Rest();
        Assert.Equal(gems, DataStore.User.GetTotalGem());
    }

    [Fact]
    public void Whoever_opens_the_search_by_a_key_writes_at_once()
    {
        OpenSearchByKey();
        // Much shorter than the 60 of Rest, so that typing starts while the page may still be
        // moving.
        visit.Game.Run(12);
        InputFeed.Type("12");
        visit.Rest();
        InputFeed.Type("3");
        visit.Rest();
        // Both batches must reach the same field in order: "12" and later "3" make "123".
        Assert.Contains(Scene.FindAll<TextField>(), line => line.Text == "123");
    }

    [Fact]
    public void Escape_leads_from_the_search_back_to_its_card()
    {
        OpenSearchByKey();
        visit.Rest();
        visit.Game.PressBack();
        visit.Rest();
        // The focus must return to the card that opened the search, so that the keys go on from
        // there.
        Assert.Equal("Search", KeyFocus.Current?.Name);
    }

    /// <summary>Three neighbours have asked by the seventh day.</summary>
    [Fact]
    public void A_double_click_turns_away_only_whoever_was_seen()
    {
        ((HeadlessHost)GameLoop.Host).CalendarShift += TimeSpan.FromDays(7);
        visit.Enter().Do("Cards/Requests");
        visit.Game.RunUntil(() => ScriptTarget.Find("0/Decline") != null);
        // Once the first row is gone, the next neighbour can answer to the same 0/Decline. The
        // second tap comes too soon to be meant for them, so 3 requests less 1 leave 2.
        for (int click = 0; click < 2; click++)
        {
            visit.Game.Tap("0/Decline");
            visit.Game.Run(10);
        }
        visit.Rest();
        Assert.Equal(2, Scene.Find<FriendRequestListManager>()!.FriendDataList.Count());
        // After a rest the same button counts again: 2 less 1 leave 1.
        visit.Do("0/Decline").Rest();
        Assert.Single(Scene.Find<FriendRequestListManager>()!.FriendDataList);
    }

    [Theory]
    [InlineData(true, false, "Remove")]
    [InlineData(false, true, "Accept Decline")]
    [InlineData(false, false, "Ask")]
    public void A_card_offers_what_can_be_done(bool isFriend, bool isRequest, string offered)
    {
        visit.Enter();
        FriendManager.I.MenuInactive(() => FriendManager.I.OpenFriendDetail(Meet(new() { UserId = Neighbour, IsFriend = isFriend }, isRequest)));
        visit.Game.RunUntil(() => ScriptTarget.Find(offered.Split(' ')[0]) != null);
        // The whole set is compared, so a button too many fails as well; the array has the order
        // in which offered lists them.
        Assert.Equal(offered.Split(' '), new[] { "Ask", "Accept", "Decline", "Remove" }.Where(name => ScriptTarget.Find(name) != null));
        if (offered != "Ask")
            return;
        visit.Do("Ask FullScreen");
        visit.Rest();
        Assert.Null(ScriptTarget.Find("Ask"));
    }

    [Fact]
    public void Who_asks_somebody_who_has_asked_already_hears_that_they_are_friends()
    {
        visit.Enter();
        // Read from the server directly, past the scene, to learn who has an open request.
        string asker = new ServerPlayer(visit.Game).Ask<List<UserData>>((done, fail) => FriendRestClient.GetFriendRequestList(done, fail))[0].UserId;
        // The profile is from before they asked.
        FriendManager.I.MenuInactive(() => FriendManager.I.OpenFriendDetail(Meet(new() { UserId = asker })));
        visit.Do("Ask");
        visit.Rest();
        // Asking back settles the open request: the title speaks of friendship at once, and the
        // card then offers Remove.
        Assert.Equal(Localization.GetText(LocalizeSheet.MainMenu, "FriendList", 5), ScriptTarget.FindText("Title/Text"));
        visit.Do("FullScreen");
        visit.Rest();
        Assert.NotNull(ScriptTarget.Find("Remove"));
    }

    /// <summary>A newer version of the game has sent them.</summary>
    [Fact]
    public void Unknown_heroes_and_weapons_leave_empty_places()
    {
        visit.Enter();
        var friend = Meet(new() { UserId = Neighbour, CharacterId = 99_999 });
        friend.SetDeckData(new([new() { WeaponId = 99_999 }, new() { WeaponId = 1011, WeaponLevel = 5 }], new(1, 1), [], []));
        FriendManager.I.MenuInactive(() => FriendManager.I.OpenFriendDetail(friend));
        visit.Game.RunUntil(() => ScriptTarget.Find("Ask") != null);
        // Both places are active but the first has no icon: an unknown weapon keeps its place, and
        // the known one does not move up.
        Assert.Equal([false, true], Weapons().Select(weapon => weapon.Object.Find("Icon")!.IsActive));
        visit.Do("Profile/Frame/Back");
        visit.Rest();
        var other = Meet(new() { UserId = Neighbour });
        other.SetDeckData(new([new() { WeaponId = 1011, WeaponLevel = 5 }], new(1, 1), [], []));
        FriendManager.I.MenuInactive(() => FriendManager.I.OpenFriendDetail(other));
        visit.Game.RunUntil(() => ScriptTarget.Find("Ask") != null);
        // After a deck of two, a deck of one must show one place; none may be left over from the
        // card before.
        Assert.Single(Weapons());

        static IEnumerable<FriendWeaponIcon> Weapons()
        {
            var weapons = new List<FriendWeaponIcon>();
            Scene.Find<FriendDetail>()!.Object.CollectBelow(weapons);
            return weapons.Where(weapon => weapon.Object.IsActive);
        }
    }

    /// <summary>
    /// The cases lie on both sides of 60, 3,600 and 86,400 seconds. Units are cut, not rounded:
    /// 3,599 seconds are 59 minutes and not yet an hour.
    /// </summary>
    [Theory]
    [InlineData(59, "Just now")]
    [InlineData(60, "1m ago")]
    [InlineData(3_599, "59m ago")]
    [InlineData(3_600, "1h ago")]
    [InlineData(86_399, "23h ago")]
    [InlineData(86_400, "1d ago")]
    public void The_last_login_is_told_in_its_largest_unit(int seconds, string expected)
    {
        visit.Enter();
        var row = Template.Find("friends/Row").Create().Get<FriendSlot>()!;
        row.SetFriendData(Meet(new() { DifferenceLast = seconds }), null, null);
        Assert.Equal(expected, row.Object.Find("Open/Face/Words/Seen")!.Get<Label>()!.Text);
    }

    static FriendData Meet(UserData user, bool isRequest = false) => new(user, isRequest);

    /// <summary>
    /// Returns right after the key press without waiting for the page, so that the caller decides
    /// how early to type.
    /// </summary>
    void OpenSearchByKey()
    {
        visit.Enter();
        visit.Game.RunUntil(() => ScriptTarget.Find("Cards/Search") != null);
        visit.Game.Press(Key.Tab);
        KeyFocus.GoTo(Scene.FindAll<Button>().Find(button => button.Object.Name == "Search")!.Object);
        visit.Game.Press(Key.Enter);
    }
}

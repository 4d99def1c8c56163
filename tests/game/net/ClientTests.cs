/*
 * Runs the REST clients against a TestServer with prepared answers and checks both directions: the
 * text of the calls that reach the server and what the callbacks make of the replies. A test
 * prepares an answer under the call's name, makes the call, lets the game run until the reply has
 * been handled, and then compares server.Calls, heard or DataStore. A prepared answer stays in
 * force until another one replaces it, which several tests rely on.
 */
namespace Tessaron.Tests;

using System.Net;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;
using Tessaron.Util;
using static Tessaron.Network.ServerConfig;

/// <summary>What the families of calls send, and what they make of the answers.</summary>
[Collection("game")]
public sealed class ClientTests : IDisposable
{
    readonly StartedGame game = new();
    readonly TestServer server;
    /// <summary>
    /// Callbacks write here in the order in which they run, so a missing, doubled or early callback
    /// shows up as a different list.
    /// </summary>
    readonly List<string> heard = [];

    public ClientTests()
    {
        server = new(new InsideServers(game.Files.Path));
        server.Answer("login", """{"data":{"token":"ticket","lcnt":3,"rw":true}}""");
        AppRestClient.Login(null, null);
        game.Run(5);
        // Otherwise the login would be the first entry in server.Calls, and Assert.Single in the
        // theory would fail.
        server.ForgetCalls();
    }

    /// <summary>
    /// Each row holds the expected call, the data of the answer, the text to be heard, and the call
    /// itself. In the first row the line break drops out and the name is escaped twice, once by
    /// itself and once as JSON. For "ow" the entry for 2.2.1 beats the default, while the one for
    /// 2.2.0 is passed over. (PvpClass)99 has no name and goes out as null. An empty replay or
    /// rival becomes an error though the server sent no code. In small letters "linked" ends as
    /// NONE. Rewards for apps 1, 2, 1 are sent grouped by app.
    /// </summary>
    public static TheoryData<string, string, string, Action<ClientTests>> Calls => new()
    {
        { """name {"value":"a\\\\b\\\"c"}""", "{}", "done", test => UserRestClient.ChangeUserName("a\\\r\nb\"c", test.Done, null) },
        { "download", """{"savedata":"abc","etag":"\"12\""}""", "abc 12", test => UserRestClient.DownloadSaveData(backup => test.Hear($"{backup.Data} {backup.MD5}"), null) },
        { """get {"fid":"7"}""", """{"deck":"{\"deck\":[{\"s\":1,\"i\":101}],\"a\":[]}","cid":"12","clv":"x","potent":"{\"potent\":[]}"}""", "101 12 0",
            test => DeckRestClient.GetDeckInfo("7", deck => test.Hear($"{deck.Weapons[0].WeaponId} {deck.Character.CharacterId} {deck.Character.CharacterLevel}"), null) },
        { "ow", """{"2.2.0":"old","default":"usual"}""", "usual", test => AdRestClient.GetWebOfferwallUrl(test.Hear, null) },
        { "ow", """{"default":"usual","2.2.1":"own"}""", "own", test => AdRestClient.GetWebOfferwallUrl(test.Hear, null) },
        { "ow", """{"default":"usual"}""", "usual", test => AdRestClient.GetWebOfferwallUrl(test.Hear, null) },
        { "show", """{"pvpClass":"gold1"}""", "Gold1", test => PvpRestClient.GetPvpDefaultClass(found => test.Hear($"{found}"), null) },
        { """detail {"name":null}""", """{"rt":5}""", "5 ", test => PvpRestClient.GetPvpLeagueData((PvpClass)99, league => test.Hear($"{league.RemainingTime} {league.Stage}"), null) },
        { """replay {"id":"7","date":5}""", "{}", "error 40419", test => PvpRestClient.GetPvpReplayData("7", 5, _ => test.Hear("replay"), test.Fail) },
        { """rivals {"rival":"7"}""", "null", "error 40400", test => PvpRestClient.GetPvpOpponentUserData("7", _ => test.Hear("player"), test.Fail) },
        { """apply {"target":{"appId":201,"userId":"7"}}""", """{"appList":[{"appId":201,"status":"LINKED"},{"appId":401,"status":"linked"}]}""", "LINKED NONE",
            test => CooperationRestClient.CooperationApply(201, "7", apps => test.Hear($"{apps[0].Status} {apps[1].Status}"), null) },
        { """update {"missionList":[{"type":1,"id":2},{"type":11,"id":3,"deadline":9}]}""", """{"missionList":[]}""", "0",
            test => CooperationRestClient.UpdateAchievement(
                [new() { Type = CooperationMissionType.Special, Id = 2, Deadline = 9 }, new() { Type = CooperationMissionType.Repeat_Daily, Id = 3, Deadline = 9 }],
                missions => test.Hear($"{missions.Count}"), null, true) },
        { """receive {"receivedList":[{"appId":1,"missionList":[{"type":1,"id":1},{"type":1,"id":3}]},{"appId":2,"missionList":[{"type":1,"id":2}]}]}""",
            """{"receivedList":[{"appId":1,"missionList":[{"id":3,"received":8}]}]}""", "8",
            test => CooperationRestClient.ReceiveReward([Reward(1, 1), Reward(2, 2), Reward(1, 3)], lists => test.Hear($"{lists[0].MissionList[0].Received}"), null) },
    };

    public void Dispose()
    {
        // The tickets are static and would outlast this test, so that the next one would start
        // logged in.
        RestClient.ResetJWT(InvokeUrlKind.Main);
        RestClient.ResetJWT(InvokeUrlKind.Cooperation);
        game.Dispose();
    }

    [Theory]
    [MemberData(nameof(Calls))]
    public void Calls_say_what_servers_expect_and_understand_the_answer(string sent, string data, string expected, Action<ClientTests> call)
    {
        // The call's name stands before the first space: get {"fid":"7"} is answered under "get".
        server.Answer(sent.Split(' ')[0], $$$"""{"data":{{{data}}}}""");
        call(this);
        game.Run(5);
        Assert.Equal((sent, expected), (Assert.Single(server.Calls), string.Join(' ', heard)));
    }

    /// <summary>The server hands out a mail only once, so it mustn't get lost on the way.</summary>
    [Fact]
    public void Mail_waits_until_the_game_has_kept_what_is_in_it()
    {
        server.AnswerPacked("list", """{"mbox":[{"id":"a"},{"id":"b"}]}""");
        Assert.Equal("a b", List());

        // With null no answer comes. The client can't tell whether the server has given the mail
        // away, so the completed callback must not run yet.
        server.Answer("receive", null);
        Receive("a", () => heard.Add("too early"));
        // The server did hear of it.
        server.AnswerPacked("list", """{"mbox":[{"id":"b"}]}""");
        server.Answer("count", """{"data":{"count":0}}""");
        UserRestClient.GetMessageCount(count => heard.Add($"{count.Count}"), null, true);
        game.Run(5);
        // The server counts 0, but letter a was asked for and never confirmed, so the client adds
        // it: 0 + 1 = 1.
        Assert.Equal(["1"], heard);
        // The server no longer lists a; the client puts its kept copy behind the server's letters.
        Assert.Equal("b a", List());

        server.Answer("receive", """{"data":{}}""");
        Receive("a", () => DataStore.User.SetUserName("rich"));
        // Once the completed callback has run without failing, the kept letter is let go.
        Assert.Equal(("rich", "b"), (DataStore.User.GetUserName(), List()));

        // A refusal settles the matter, unlike silence: b isn't kept, its callback doesn't run,
        // and heard still has just the "1" from the count.
        server.Answer("receive", """{"errCode":40400}""", 404);
        Receive("b", () => heard.Add("refused"));
        server.AnswerPacked("list", """{"mbox":[]}""");
        Assert.Equal(("", 1), (List(), heard.Count));

        string List()
        {
            // If no answer came, the "?" would remain, so silence can't pass for an empty list.
            string ids = "?";
            UserRestClient.GetMessageList(mails => ids = string.Join(' ', mails.Select(mail => mail.Id)), null);
            game.Run(5);
            return ids;
        }

        void Receive(string id, Action completed)
        {
            UserRestClient.ReceiveMessage([id], completed, _ => { });
            game.Run(5);
        }
    }

    [Fact]
    public void A_letter_whose_gift_could_not_be_saved_stays_and_gives_nothing()
    {
        const int Resin = 4;
        Director.I.UserCommon.Init();
        var road = Template.Find("reward/Road").Create().Get<ItemPatternBehaviourManager>()!;
        road.Init();
        server.AnswerPacked("list", """{"mbox":[{"id":"a"}]}""");
        Assert.Equal(1, CountLetters());
        server.Answer("receive", """{"data":{}}""");
        bool isGiven = false;
        // The callback gives the item first and throws afterwards, so the gift has to be undone.
        // The exception must not come out of game.Run either, or the test would end there.
        UserRestClient.ReceiveMessage(["a"], () =>
        {
            road.AddItemToUser(ItemType.Material, Resin, 1);
            isGiven = true;
            throw new IOException("The disk is full.");
        }, null);
        game.Run(5);
        server.AnswerPacked("list", """{"mbox":[]}""");
        // Only isGiven proves that the callback ran; without it a stock of 0 would say nothing.
        // The count is 1 although the server's own list is empty by now, so the letter comes from
        // the client.
        Assert.Equal((true, 0, 1), (isGiven, road.GetStockCount(ItemType.Material, Resin), CountLetters()));

        int CountLetters()
        {
            int count = -1;
            UserRestClient.GetMessageList(mails => count = mails.Count, null);
            game.Run(5);
            return count;
        }
    }

    [Fact]
    public void A_ticket_stays_sold_out_until_the_offer_is_a_new_one()
    {
        // The offer of type 1 is heard as 34, that of type 3 as 36. They are ordered by priority,
        // 1 before 2, and not as the server sent them.
        Assert.Equal("34 36", Ask(1));
        var bought = DataStore.Item.GetGachaTicketData()[0];
        bought.SaleType = SaleType.SoldOut;
        DataStore.Item.SaveGachaTicketData(bought);
        // With the same ver the saved SoldOut holds and 34 is left out. A ver of 2 makes it a new
        // offer, and 34 is back in the next line.
        Assert.Equal("36", Ask(1));
        Assert.Equal("34 36", Ask(2));

        string Ask(int version)
        {
            string offers = "?";
            server.Answer("ticket", $$$"""{"data":{"time":5000000000,"list":[{"type":3,"priority":2},{"type":1,"priority":1,"ver":{{{version}}}}]}}""");
            ShopRestClient.GetGachaTicketShopData(answer =>
            {
                // An int ends at 2,147,483,647, so this check fails if the time is ever squeezed
                // into one.
                Assert.Equal(5_000_000_000, answer.Time);
                offers = string.Join(' ', answer.Offers.Select(offer => (int)offer.GachaTickeType));
            }, null, false);
            game.Run(5);
            return offers;
        }
    }

    [Fact]
    public void A_fight_is_known_by_the_time_at_which_it_was_accepted()
    {
        server.Answer("time", """{"data":{"time":5000000000}}""");
        server.Answer("entry", """{"errCode":40001}""", 400);
        Enter();
        // A refused entry must leave no time behind, or a later result could be sent for a fight
        // that never began.
        Assert.False(Director.I.TempData.Exists(TempKey.EntryPvpTime));
        server.Answer("entry", """{"data":{}}""");
        Enter();
        server.Answer("send", """{"data":null}""");
        PvpRestClient.SendPvpResult(PvpClass.Gold1, "7", 2, PvpResultType.Win, new(), () => heard.Add("sent"), Fail);
        game.Run(8);
        Assert.Equal(["error 40001", "done", "sent"], heard);
        // The time is the answer to the "time" call made for the entry, not one asked for when the
        // result is sent. The compared text stops at country, whose value is left open.
        Assert.StartsWith("""send {"rival":"7","result":1,"un":"","ur":0,"cm":0,"pp":0,"league":"Gold1","time":5000000000,"bc":2,"country":""", server.Calls[^1]);
        // The deck is JSON inside a JSON string, hence the escaped quotes.
        Assert.Contains(""","deck":{"deck":"{\"dv\":3,\"dcd\":{\"id\":""", server.Calls[^1]);

        void Enter()
        {
            PvpRestClient.EntryPvpBattle(PvpClass.Gold1, "7", 2, Done, Fail);
            game.Run(8);
        }
    }

    [Fact]
    public void Empty_places_among_rivals_are_left_out()
    {
        server.AnswerPacked("list", """{"lu":[{"un":"nobody"},{"ui":"","un":"somebody"},{"ui":null}]}""");
        PvpRestClient.GetPvpRivalList(PvpClass.Silver, [], [], rivals => heard.AddRange(rivals.ListUser.Select(rival => rival.UserName)), null);
        game.Run(5);
        // A record is dropped when its ui is missing or null, but an empty string is kept.
        Assert.Equal(["somebody"], heard);
    }

    [Fact]
    public void Only_a_full_list_of_friends_concerns_the_caller()
    {
        // Code 40035 calls neither Done nor Fail, while 40040 and 40041 reach Fail. All three come
        // with status 400, so the code alone decides.
        foreach (int code in new[] { 40035, 40040, 40041 })
        {
            server.Answer("send", $$"""{"errCode":{{code}}}""", 400);
            FriendRestClient.SendFriendRequest("7", Done, Fail);
            game.Run(5);
        }
        Assert.Equal(["error 40040", "error 40041"], heard);

        server.AnswerPacked("list", """{"limits":30,"list":[{"id":"7"},{"id":"8"}]}""");
        FriendRestClient.GetFriendList(answer => heard.Add($"{answer.Limit}"), null, true);
        game.Run(5);
        // Fetching the list also writes its length, 2, into the mission data; the limit of 30 only
        // goes to the caller.
        Assert.Equal(("30", 2), (heard[^1], DataStore.Mission.GetJudgeData(MissionJudge.OnceFriendCount)));
    }

    [Fact]
    public void A_login_of_the_shared_server_is_renewed_there_and_once()
    {
        DataStore.Cooperation.SetCooperationPassword("secret");
        RestClient.CooperationApi.Init("12");
        // The list is refused even with a new ticket, so the client has to stop by itself: list,
        // login, list, and then the error.
        server.Answer("list", """{"errCode":10001}""", (int)HttpStatusCode.Unauthorized);
        CooperationRestClient.GetAppList(_ => heard.Add("apps"), Fail);
        game.Run(20);
        Assert.Equal(["error 10001"], heard);
        Assert.Equal(["list", """login {"appId":301,"userId":"12","passwd":"secret"}""", "list"], server.Calls);
        // The login answer prepared in the constructor serves this server too, so the ticket has
        // the same text.
        Assert.Equal("ticket", RestClient.GetJWT(InvokeUrlKind.Cooperation));

        // Init for the same user keeps the ticket; for another user it must go, as it was issued
        // for 12.
        RestClient.CooperationApi.Init("12");
        Assert.True(RestClient.ExistJWT(InvokeUrlKind.Cooperation));
        RestClient.CooperationApi.Init("13");
        Assert.False(RestClient.ExistJWT(InvokeUrlKind.Cooperation));
    }

    /// <summary>
    /// The deadline is set on purpose: the expected "receive" text has none, so a Special mission
    /// must be sent without it.
    /// </summary>
    static CooperationReceivedMissionList Reward(int app, int mission) =>
        new() { AppId = app, MissionList = [new() { Type = CooperationMissionType.Special, Id = mission, Deadline = 9 }] };

    void Hear(string text) => heard.Add(text);

    void Done() => heard.Add("done");

    void Fail(int code) => heard.Add($"error {code}");
}

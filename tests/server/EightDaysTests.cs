/*
 * Plays the game's REST clients against an InsideServers instance set up through Web.Use, with a
 * TestClock that the test moves on by hand. One test takes two accounts through eight days of
 * logins, letters, friendship and a league fight, then through a new league, a move to an empty
 * device and a deletion. The other one puts servers with an empty folder in place of the first.
 * The helpers share one player, and each call is made for whoever logged in last. BecomeFriends
 * and Fight therefore log Anna in again before they return, and the rest of the day counts on
 * that.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;

/// <summary>A life with the servers, as the game's own clients see it.</summary>
[Collection("game")]
public sealed class EightDaysTests : IDisposable
{
    /// <summary>
    /// The clock also moves after the last round, so SeeNewLeague runs on the ninth day, six days
    /// after the fight of day 3.
    /// </summary>
    const int LastDay = 8;

    readonly StartedGame game = new();
    readonly TestClock clock = new();
    readonly ServerPlayer player;

    public EightDaysTests()
    {
        player = new(game);
        Web.Use(new InsideServers(game.Files.Path, clock));
        Template.Find("weapons/Store").Create();
    }

    /// <summary>
    /// The token is kept behind a static class and would outlive this instance, so it is reset for
    /// the tests that follow.
    /// </summary>
    public void Dispose()
    {
        RestClient.ResetJWT(ServerConfig.InvokeUrlKind.Main);
        game.Dispose();
    }

    [Fact]
    public void An_account_lives_eight_days()
    {
        // Ben's local files are deleted before Anna registers, so both can start on the same
        // machine. His account stays on the servers, and his id and password are enough to log him
        // in later.
        var ben = player.Register("Ben");
        DataStore.DeleteUserAllFiles();
        var anna = player.Register("Anna");
        for (int day = 1; day <= LastDay; day++)
        {
            player.LogIn(anna);
            // Days are counted here, not logins: on day 3 Anna logs in three times, yet 4 is
            // expected on day 4.
            Assert.Equal(day, DataStore.Login.GetLoginCount());
            OpenLetters(day);
            // This has to come before the fight, because Ben's defense log is expected to show
            // Anna as a friend.
            if (day == 2)
                BecomeFriends(anna, ben);
            if (day == 3)
                Fight(anna, ben);
            player.Ask<List<NoticeData>>(AppRestClient.GetNoticeInfo);
            player.Ask<(long, List<QuestEventData>)>((done, fail) => AppRestClient.GetEventQuestList(done, fail, false));
            clock.Wait(1);
        }
        SeeNewLeague(anna);
        // Moving changes the password, so the pair has to be replaced before Delete logs in with
        // it.
        anna = Move(anna);
        Delete(anna);
        // The friend list is that of whoever is logged in, so Ben has to look for himself.
        player.LogIn(ben);
        Assert.DoesNotContain(Friends(), friend => friend.UserName == "Anna");
        LoggedErrors.AssertNone();
    }

    /// <summary>
    /// The second servers begin with an empty folder but the same clock, while the game keeps its
    /// local files. Anna's old id and password must still let her in, and the letters she opened
    /// must not be handed out again.
    /// </summary>
    [Fact]
    public void Letters_come_once_even_when_the_servers_have_forgotten_who_opened_them()
    {
        var anna = player.Register("Anna");
        OpenLetters(day: 1);
        using var folder = new TemporaryFolder();
        Web.Use(new InsideServers(folder.Path, clock));
        player.LogIn(anna);
        Assert.Empty(player.Ask<List<MessageData>>(UserRestClient.GetMessageList));
        Assert.Equal(0, player.Ask<MessageCount>((done, fail) => UserRestClient.GetMessageCount(done, fail, true)).Count);
    }

    /// <summary>
    /// Letters are required on day 1 alone. On a later day the list may be empty, and
    /// ReceiveMessage is then called with no ids.
    /// </summary>
    void OpenLetters(int day)
    {
        var letters = player.Ask<List<MessageData>>(UserRestClient.GetMessageList);
        Assert.True(day > 1 || letters.Count > 0);
        player.Tell((done, fail) => UserRestClient.ReceiveMessage(letters.ConvertAll(letter => letter.Id), done, fail));
        Assert.Empty(player.Ask<List<MessageData>>(UserRestClient.GetMessageList));
    }

    /// <summary>
    /// A friendship takes both sides: Anna asks, Ben accepts with her id, and then she looks at her
    /// list. That is why the login changes twice.
    /// </summary>
    void BecomeFriends((string Id, string Password) anna, (string Id, string Password) ben)
    {
        var found = player.Ask<UserData>((done, fail) => UserRestClient.SearchUser(ben.Id, done, fail));
        // The expected comment is the eight characters "Hello\" with both quotes. A quote and a
        // backslash need escaping in JSON, so an error there would show up here.
        Assert.Equal(("Ben", "\"Hello\\\"", 9), (found.UserName, found.Comment, found.Rank));
        Assert.Equal(20, player.Ask<DeckData>((done, fail) => DeckRestClient.GetDeckInfo(ben.Id, done, fail)).Weapons.Count);
        player.Tell((done, fail) => FriendRestClient.SendFriendRequest(ben.Id, done, fail));
        player.LogIn(ben);
        player.Tell((done, fail) => FriendRestClient.AcceptFriendRequest(anna.Id, done, fail));
        player.LogIn(anna);
        Assert.Contains(Friends(), friend => friend.UserId == ben.Id);
    }

    List<UserData> Friends() => player.Ask<(int Limit, List<UserData> Friends)>((done, fail) => FriendRestClient.GetFriendList(done, fail, false)).Friends;

    void Fight((string Id, string Password) anna, (string Id, string Password) ben)
    {
        // Anna enters second because EnterLeague leaves its player logged in, and the calls that
        // follow are hers.
        EnterLeague(ben);
        EnterLeague(anna);
        Assert.Equal(3, player.Ask<PvpRankingData>((done, fail) => PvpRestClient.GetPvpRivalList(PvpClass.Beginner, [], [], done, fail)).ListUser.Count);
        player.Tell((done, fail) => PvpRestClient.EntryPvpBattle(PvpClass.Beginner, ben.Id, 1, done, fail));
        // SeeNewLeague expects this 8 again as the BattlePoint, so both numbers have to change
        // together.
        DataStore.PvpBattle.SavePoint(8);
        player.Tell((done, fail) => PvpRestClient.SendPvpResult(PvpClass.Beginner, ben.Id, 1, PvpResultType.Win, SoundReplay.Create(42), done, fail));

        player.LogIn(ben);
        var attack = Assert.Single(player.Ask<PvpDefenseLogData>(PvpRestClient.GetPvpDefenseLog).UserList);
        // Ben sees the same fight from his side, so the Win that Anna sent reads as Lose.
        Assert.Equal(("Anna", PvpResultType.Lose, true), (attack.UserName, attack.ResultOwn, attack.IsFriend));
        // The replay is looked up by the attacker and the date from the log entry. The 42 is the
        // seed given to SoundReplay.Create above.
        Assert.Equal(42, player.Ask<PvpReplayLogData>((done, fail) => PvpRestClient.GetPvpReplayData(attack.UserId, attack.Date, done, fail)).Seed);
        player.LogIn(anna);
    }

    void EnterLeague((string Id, string Password) who)
    {
        player.LogIn(who);
        player.Tell(PvpRestClient.UpdatePvpOwnDeck);
        player.Tell((done, fail) => PvpRestClient.UpdatePvpOwnData(PvpClass.Beginner, 0, true, done, fail, false));
    }

    void SeeNewLeague((string Id, string Password) anna)
    {
        player.LogIn(anna);
        var own = player.Ask<PvpOwnUserData>(PvpRestClient.GetPvpOwnData);
        var league = player.Ask<PvpLeagueData>((done, fail) => PvpRestClient.GetPvpLeagueData(PvpClass.Beginner, done, fail));
        // Anna's own data still belong to the league she fought in, whose token is one lower than
        // that of the present league.
        Assert.Equal((league.UpdateToken - 1, 8, 3), (own.UpdateToken, own.BattlePoint, own.DeckData.DeckVersion));
        var last = player.Ask<PvpRankingData>((done, fail) => PvpRestClient.GetPvpRanking(PvpClass.Beginner, true, done, fail)).ListUser;
        // Anna has to be in this ranking: Find gives null otherwise, and the test ends with an
        // exception.
        Assert.Equal(own.ClassOrder, last.Find(one => one.UserId == anna.Id)!.ClassOrder);
    }

    /// <summary>To a device that knows nothing.</summary>
    (string, string) Move((string Id, string Password) anna)
    {
        // The backup has to be uploaded before the local files are deleted, since the name checked
        // below comes back out of it.
        player.Tell((done, fail) => UserRestClient.UploadSaveData(done, fail, false));
        string transfer = player.Ask<string>(UserRestClient.CreateTransferId);
        player.Tell((done, fail) => UserRestClient.VerifyTransferId(transfer, done, fail));
        DataStore.DeleteUserAllFiles();
        // The id and the transfer id are all that the empty device hands over. The answer is the
        // password for the next login.
        string password = player.Ask<string>((done, fail) => UserRestClient.MigrateData(anna.Id, transfer, done, fail));
        player.LogIn((anna.Id, password));
        var backup = player.Ask<SaveData>(UserRestClient.DownloadSaveData);
        Assert.True(DataStore.OverWrite(backup.Data, backup.MD5));
        Assert.Equal("Anna", DataStore.User.GetUserName());
        player.Tell((done, fail) => UserRestClient.CompleteMigration(anna.Id, transfer, done, fail));
        // Here a refusal is the wanted result, so the code is caught by hand. A completed move
        // can't be cancelled any more, and 0 means that no refusal has come yet.
        int refusal = 0;
        UserRestClient.CancelMigration(anna.Id, transfer, null, code => refusal = code);
        game.RunUntil(() => refusal != 0);
        Assert.Equal(40406, refusal);
        return (anna.Id, password);
    }

    void Delete((string Id, string Password) anna)
    {
        player.LogIn(anna);
        player.Tell(AppRestClient.StartUserSaveDataDeleting);
        // This call takes no failure callback, so the second argument is dropped.
        Assert.Equal(DeletingStatus.Succeeded, player.Ask<DeletingStatus>((done, _) => AppRestClient.GetUserSaveDataDeletingStatus(done)));
    }
}

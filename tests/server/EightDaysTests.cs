namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Server;

/// <summary>A life with the servers, as the game's own clients see it.</summary>
[Collection("game")]
public sealed class EightDaysTests : IDisposable
{
    const int LastDay = 8;

    readonly StartedGame game = new();
    readonly TestClock clock = new();

    public EightDaysTests()
    {
        Web.Use(new InsideServers(game.Files.Path, clock));
        Template.Find("weapons/Store").Create();
    }

    public void Dispose()
    {
        RestClient.ResetJWT(ServerConfig.InvokeUrlKind.Main);
        game.Dispose();
    }

    [Fact]
    public void An_account_lives_eight_days()
    {
        var ben = Register("Ben");
        DataStore.DeleteUserAllFiles();
        var anna = Register("Anna");
        for (int day = 1; day <= LastDay; day++)
        {
            LogIn(anna);
            Assert.Equal(day, DataStore.Login.GetLoginCount());
            OpenLetters(day);
            if (day == 2)
                BecomeFriends(anna, ben);
            if (day == 3)
                Fight(anna, ben);
            Ask<List<NoticeData>>(AppRestClient.GetNoticeInfo);
            Ask<(long, List<QuestEventData>)>((done, fail) => AppRestClient.GetEventQuestList(done, fail, false));
            clock.Wait(1);
        }
        SeeNewLeague(anna);
        anna = Move(anna);
        Delete(anna);
        LogIn(ben);
        Assert.DoesNotContain(Friends(), friend => friend.UserName == "Anna");
        Assert.Equal(0, Log.ErrorCount);
    }

    (string Id, string Password) Register(string name)
    {
        DataStore.User.SetUserName(name);
        var account = Ask<UserCreateData>((done, fail) => UserRestClient.CreateUser(name, done, fail));
        NewPlayer.Create(account.Id, account.Password);
        LogIn((account.Id, account.Password));
        Tell((done, fail) => UserRestClient.UpdateRank(9, done, fail, false));
        Tell((done, fail) => UserRestClient.UpdateLocalizeType(LocalizeType.English, done, fail));
        Tell((done, fail) => DeckRestClient.SaveDeckInfo(done, fail, false));
        Tell((done, fail) => UserRestClient.ChangeComment("\"Hello\\\"", done, fail));
        Tell(FriendRestClient.InitializeFriend);
        return (account.Id, account.Password);
    }

    void LogIn((string Id, string Password) player)
    {
        DataStore.User.SetId(player.Id);
        DataStore.User.SetPassWord(player.Password);
        Tell(AppRestClient.Login);
    }

    void OpenLetters(int day)
    {
        var letters = Ask<List<MessageData>>(UserRestClient.GetMessageList);
        Assert.True(day > 1 || letters.Count > 0);
        Tell((done, fail) => UserRestClient.ReceiveMessage(letters.ConvertAll(letter => letter.Id), done, fail));
        Assert.Empty(Ask<List<MessageData>>(UserRestClient.GetMessageList));
    }

    void BecomeFriends((string Id, string Password) anna, (string Id, string Password) ben)
    {
        var found = Ask<UserData>((done, fail) => UserRestClient.SearchUser(ben.Id, done, fail));
        Assert.Equal(("Ben", "\"Hello\\\"", 9), (found.UserName, found.Comment, found.Rank));
        Assert.Equal(20, Ask<DeckData>((done, fail) => DeckRestClient.GetDeckInfo(ben.Id, done, fail)).Weapons.Count);
        Tell((done, fail) => FriendRestClient.SendFriendRequest(ben.Id, done, fail));
        LogIn(ben);
        Tell((done, fail) => FriendRestClient.AcceptFriendRequest(anna.Id, done, fail));
        LogIn(anna);
        Assert.Contains(Friends(), friend => friend.UserId == ben.Id);
    }

    List<UserData> Friends() => Ask<(int Limit, List<UserData> Friends)>((done, fail) => FriendRestClient.GetFriendList(done, fail, false)).Friends;

    void Fight((string Id, string Password) anna, (string Id, string Password) ben)
    {
        EnterLeague(ben);
        EnterLeague(anna);
        Assert.Equal(3, Ask<PvpRankingData>((done, fail) => PvpRestClient.GetPvpRivalList(PvpClass.Beginner, [], [], done, fail)).ListUser.Count);
        Tell((done, fail) => PvpRestClient.EntryPvpBattle(PvpClass.Beginner, ben.Id, 1, done, fail));
        DataStore.PvpBattle.SavePoint(8);
        Tell((done, fail) => PvpRestClient.SendPvpResult(PvpClass.Beginner, ben.Id, 1, PvpResultType.Win, new() { ReplayVersion = 10, Seed = 42 }, done, fail));

        LogIn(ben);
        var attack = Assert.Single(Ask<PvpDefenseLogData>(PvpRestClient.GetPvpDefenseLog).UserList);
        Assert.Equal(("Anna", PvpResultType.Lose, true), (attack.UserName, attack.ResultOwn, attack.IsFriend));
        Assert.Equal(42, Ask<PvpReplayLogData>((done, fail) => PvpRestClient.GetPvpReplayData(attack.UserId, attack.Date, done, fail)).Seed);
        LogIn(anna);
    }

    void EnterLeague((string Id, string Password) player)
    {
        LogIn(player);
        Tell(PvpRestClient.UpdatePvpOwnDeck);
        Tell((done, fail) => PvpRestClient.UpdatePvpOwnData(PvpClass.Beginner, 0, true, done, fail, false));
    }

    void SeeNewLeague((string Id, string Password) anna)
    {
        LogIn(anna);
        var own = Ask<PvpOwnUserData>(PvpRestClient.GetPvpOwnData);
        var league = Ask<PvpLeagueData>((done, fail) => PvpRestClient.GetPvpLeagueData(PvpClass.Beginner, done, fail));
        Assert.Equal((league.UpdateToken - 1, 8, 3), (own.UpdateToken, own.BattlePoint, own.DeckData.DeckVersion));
        var last = Ask<PvpRankingData>((done, fail) => PvpRestClient.GetPvpRanking(PvpClass.Beginner, true, done, fail)).ListUser;
        Assert.Equal(own.ClassOrder, last.Find(one => one.UserId == anna.Id)!.ClassOrder);
    }

    /// <summary>To a device that knows nothing.</summary>
    (string, string) Move((string Id, string Password) anna)
    {
        Tell((done, fail) => UserRestClient.UploadSaveData(done, fail, false));
        string transfer = Ask<string>(UserRestClient.CreateTransferId);
        Tell((done, fail) => UserRestClient.VerifyTransferId(transfer, done, fail));
        DataStore.DeleteUserAllFiles();
        string password = Ask<string>((done, fail) => UserRestClient.MigrateData(anna.Id, transfer, done, fail));
        LogIn((anna.Id, password));
        var backup = Ask<SaveData>(UserRestClient.DownloadSaveData);
        Assert.True(DataStore.OverWrite(backup.Data, backup.MD5));
        Assert.Equal("Anna", DataStore.User.GetUserName());
        Tell((done, fail) => UserRestClient.CompleteMigration(anna.Id, transfer, done, fail));
        int refusal = 0;
        UserRestClient.CancelMigration(anna.Id, transfer, null, code => refusal = code);
        game.RunUntil(() => refusal != 0);
        Assert.Equal(40406, refusal);
        return (anna.Id, password);
    }

    void Delete((string Id, string Password) anna)
    {
        LogIn(anna);
        Tell(AppRestClient.StartUserSaveDataDeleting);
        Assert.Equal(DeletingStatus.Succeeded, Ask<DeletingStatus>((done, _) => AppRestClient.GetUserSaveDataDeletingStatus(done)));
    }

    void Tell(Action<Action, Action<int>> call) => Ask<bool>((done, fail) => call(() => done(true), fail));

    T Ask<T>(Action<Action<T>, Action<int>> call)
    {
        (bool IsThere, T? Value) answer = default;
        call(value => answer = (true, value), code => Assert.Fail($"The server refused with {code}."));
        game.RunUntil(() => answer.IsThere);
        return answer.Value!;
    }
}

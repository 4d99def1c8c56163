namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.MainMenu;
using Tessaron.Network;

/// <summary>A player who talks with the servers through the game's own clients, and waits for each answer.</summary>
public sealed class ServerPlayer(StartedGame game)
{
    /// <summary>An answer of a server in the same program is there by then.</summary>
    const int QuickFrames = 50;

    /// <summary>As the first start does it. The scene must have a store of weapons.</summary>
    public (string Id, string Password) Register(string name)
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

    public void LogIn((string Id, string Password) player)
    {
        DataStore.User.SetId(player.Id);
        DataStore.User.SetPassWord(player.Password);
        Tell(AppRestClient.Login);
    }

    public void Tell(Action<Action, Action<int>> call) => Ask<bool>((done, fail) => call(() => done(true), fail));

    public T Ask<T>(Action<Action<T>, Action<int>> call)
    {
        (bool IsThere, T? Value) answer = default;
        call(value => answer = (true, value), code => Assert.Fail($"The server refused with {code}."));
        int frames = 0;
        game.RunUntil(() =>
        {
            // Frames go by much faster than in a window, and a network takes its time on a busy machine.
            if (!answer.IsThere && frames++ > QuickFrames)
                Thread.Sleep(20);
            return answer.IsThere;
        });
        return answer.Value!;
    }
}

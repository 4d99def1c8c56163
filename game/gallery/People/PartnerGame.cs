/*
 * Plays the part of a second game towards the cooperation server. Begin creates the user and logs
 * in, and has to finish before the other calls, which rely on the token from the login. All calls
 * go through Send, which posts JSON with the shared headers and returns the answer's JSON object.
 */
namespace Tessaron.Gallery;

using R3;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Define = Tessaron.Define.Define;

/// <summary>A player of another game, which makes the same calls to the shared server as ours.</summary>
public sealed class PartnerGame(CooperationAppli app, string user)
{
    const string Password = "secret";

    /// <summary>
    /// Holds the API key until the first login and the token afterwards. Send hands over this same
    /// dictionary, so LogIn changes the headers of every later call by changing its content.
    /// </summary>
    readonly Dictionary<string, string> headers = new() { ["ApiKey"] = ServerConfig.GetApiKey(ServerConfig.InvokeUrlKind.Cooperation) };

    public async Task Begin()
    {
        await Send("/user/create", new() { ["appId"] = (int)app, ["userId"] = user, ["name"] = "Tansy", ["passwd"] = Password });
        await LogIn();
    }

    /// <summary>Lasts for some hours.</summary>
    public async Task LogIn()
    {
        var login = await Send("/login", new() { ["appId"] = (int)app, ["userId"] = user, ["passwd"] = Password });
        headers.Clear();
        headers["Auth"] = (string)login["token"]!;
    }

    /// <summary>Asks a player of this game to link the accounts.</summary>
    public Task Apply(string player) => Tell("apply", player);

    public Task Accept(string player) => Tell("accept", player);

    /// <summary>Does all that this game has missions for.</summary>
    public Task Achieve() => Send("/cooperation/achievement/update", new()
    {
        ["missionList"] = DataStore.Cooperation.LoadMissionMaster().Where(mission => mission.Appli == app).Select(mission => new JsonMap
        {
            ["type"] = mission.MissionType,
            ["id"] = mission.MissionId,
            ["deadline"] = Define.GetCooperationMissionDeadLine(Time.Date.ToUnixTimeSeconds(), mission.MissionType),
        }),
    });

    /// <summary>
    /// The target is always an account of Tessaron, whichever game this object plays; the sender is
    /// not in the body, only the token stands for it.
    /// </summary>
    Task Tell(string call, string player) =>
        Send($"/cooperation/{call}", new() { ["target"] = new JsonMap { ["appId"] = (int)CooperationAppli.Tessaron, ["userId"] = player } });

    /// <summary>
    /// The path is joined directly to the server's address and so begins with a slash. The task
    /// ends with the first answer.
    /// </summary>
    async Task<JsonMap> Send(string path, JsonMap body)
    {
        var call = new WebCall(HttpMethod.Post, ServerConfig.GetInvokeUrl(ServerConfig.InvokeUrlKind.Cooperation) + path) { Headers = headers };
        return (await Web.Send(call.InitPost(Json.Write(body))).FirstAsync()).GetResultData().JsonObject;
    }
}

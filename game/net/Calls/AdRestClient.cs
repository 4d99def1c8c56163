namespace Tessaron.Network;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks the game server about the advertisers' offers on the web.</summary>
public static class AdRestClient
{
    const string AnyVersion = "default";

    static readonly Claims<WebOfferwallResult, (int, int)> claims =
        new(DataStore.Message.GetClaimedOffers, DataStore.Message.SaveClaimedOffers, result => (result.AdId, result.SurStep));

    /// <summary>How the advertisers know the player, without learning the id.</summary>
    public static string Suid => Cryption.GetSHA256Hash(DataStore.User.GetId());

    public static void GetWebOfferwallUrl(Action<string> completed, Action<int>? onError) =>
        RestClient.AdApi.GetWebOfferwallUrl().Tell(ChooseAddress, completed, onError);

    /// <summary>What the player has earned and not yet received.</summary>
    public static void GetWebOfferwallList(Action<List<WebOfferwallResult>> completed, Action<int>? onError, bool isBackGround) =>
        RestClient.AdApi.GetWebOfferwallList(Suid, isBackGround).Tell(
            reply => reply.ReadList<WebOfferwallResult>(), results => completed(claims.AddLeftOver(results)), onError);

    /// <param name="completed">Whatever it saves is saved at one stroke with the end of the offers.</param>
    public static void ReceiveWebOfferwall(List<WebOfferwallResult> resultList, Action? completed, Action<int>? onError, bool isBackGround) =>
        claims.Claim(resultList, () => RestClient.AdApi.ReceiveWebOfferwall(Suid, resultList, isBackGround), completed, onError);

    /// <summary>The server names the usual page, and another one for games from some version down.</summary>
    static string ChooseAddress(JsonMap reply)
    {
        string? version = reply.Keys.LastOrDefault(name => name != AnyVersion);
        bool isOwn = version != null && Define.CalcVersion(version) >= Define.CalcVersion(Define.AppVersion);
        return (string)reply[isOwn ? version! : AnyVersion]!;
    }
}

namespace Tessaron.Network;

using R3;
using Tessaron.Engine;

public static partial class RestClient
{
    /// <summary>The page of advertisers' offers on the web, and what players have earned there.</summary>
    public static class AdApi
    {
        public static Observable<ResultData> GetWebOfferwallUrl() => Get("/ow?os=android");

        /// <param name="suid">How the advertisers know the player.</param>
        public static Observable<ResultData> GetWebOfferwallList(string suid, bool isBackGround) =>
            Post("/ow/list", new() { ["suid"] = suid }, isBackGround);

        public static Observable<ResultData> ReceiveWebOfferwall(string suid, List<WebOfferwallResult> list, bool isBackGround) =>
            Post("/ow/reward/receive", new() { ["suid"] = suid, ["list"] = list.Select(Describe) }, isBackGround);

        /// <summary>The server knows itself what the step brings.</summary>
        static JsonMap Describe(WebOfferwallResult result) => new() { ["adid"] = result.AdId, ["sur_no"] = result.SurStep };
    }
}

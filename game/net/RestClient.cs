namespace Tessaron.Network;

using R3;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using static Tessaron.Network.ServerConfig;

/// <summary>
/// The one road to our servers. In the foreground a call shows the loading mark, asks the player whether to try again when no
/// answer comes, and logs in anew when the login has run out; in the background it just ends then, and nobody is called back.
/// </summary>
public static partial class RestClient
{
    /// <summary>So often a call is sent anew with a new login.</summary>
    public const int RetryLimit = 3;

    const int CooperationRetryLimit = 1, BackgroundRetryLimit = 4;
    const string KeyHeader = "ApiKey", LoginHeader = "Auth", UnreadableLogin = "50016";

    /// <summary>Kept for this run only.</summary>
    static readonly Dictionary<InvokeUrlKind, string> logins = [];

    public static bool ExistJWT(InvokeUrlKind kind) => logins.ContainsKey(kind);

    /// <summary>What proves the login; empty before it.</summary>
    public static string GetJWT(InvokeUrlKind kind) => logins.GetValueOrDefault(kind, "");

    public static void ResetJWT(InvokeUrlKind kind) => logins.Remove(kind);

    /// <summary>For what players can ask before they are logged in.</summary>
    public static Observable<ResultData> ObservableSendRequestWithApiKey(
        RequestType type, string resourcePath, string? body = null, int retryCount = 0, InvokeUrlKind kind = InvokeUrlKind.Main)
    {
        var again = Observable.Defer(() => ObservableSendRequestWithApiKey(type, resourcePath, body, retryCount, kind));
        return OfferRetry(ShowLoading(WebRequestWithErrorHandling(CallWithApiKey(type, resourcePath, body, kind))), again, retryCount).Replay(1).RefCount();
    }

    public static Observable<ResultData> ObservableSendRequestWithJWT(
        RequestType type, string resourcePath, string? body = null, int retryCount = 0, bool isHideLoading = false, InvokeUrlKind kind = InvokeUrlKind.Main)
    {
        if (!ExistJWT(InvokeUrlKind.Main))
            return ReturnToLogin();
        var call = CallWithJWT(type, resourcePath, body, kind);
        var reply = (isHideLoading ? WebRequestWithErrorHandling(call) : ShowLoading(WebRequestWithErrorHandling(call)))
            .Catch((InvalidJWTException failure) => CanLoginAgain() ? LoginAgain(kind).Then(_ => Resend(retryCount + 1)) : Observable.Throw<ResultData>(failure));
        return OfferRetry(reply, Resend(retryCount), retryCount).Replay(1).RefCount();

        Observable<ResultData> Resend(int count) => Observable.Defer(() => ObservableSendRequestWithJWT(type, resourcePath, body, count, false, kind));

        // A server that takes no login at all mustn't be asked for ever.
        bool CanLoginAgain() => retryCount < (kind == InvokeUrlKind.Main ? RetryLimit : CooperationRetryLimit);
    }

    public static Observable<ResultData> ObservableSendRequestBackGroundWithApiKey(
        RequestType type, string resourcePath, string? body = null, int retryCount = 0, InvokeUrlKind kind = InvokeUrlKind.Main) =>
        SendInBackground(CallWithApiKey(type, resourcePath, body, kind), retryCount).Replay(1).RefCount();

    public static Observable<ResultData> ObservableSendRequesBackGroundWithJWT(
        RequestType type, string resourcePath, string? body = null, int retryCount = 0, InvokeUrlKind kind = InvokeUrlKind.Main) =>
        ExistJWT(InvokeUrlKind.Main)
            ? SendInBackground(CallWithJWT(type, resourcePath, body, kind), retryCount)
                .Catch((InvalidJWTException _) => Observable.Empty<ResultData>())
                .Replay(1).RefCount()
            : ReturnToLogin();

    static WebCall CallWithApiKey(RequestType type, string path, string? body, InvokeUrlKind kind) =>
        CreateCall(type, path, body, kind, KeyHeader, GetApiKey(kind));

    static WebCall CallWithJWT(RequestType type, string path, string? body, InvokeUrlKind kind) =>
        CreateCall(type, path, body, kind, LoginHeader, GetJWT(kind));

    static WebCall CreateCall(RequestType type, string path, string? body, InvokeUrlKind kind, string header, string secret)
    {
        bool isPost = type == RequestType.Post;
        var call = new WebCall(isPost ? HttpMethod.Post : HttpMethod.Get, GetInvokeUrl(kind) + path) { Headers = { [header] = secret } };
        return isPost ? call.InitPost(body) : call.InitGet();
    }

    static Observable<ResultData> OfferRetry(Observable<ResultData> reply, Observable<ResultData> again, int retryCount) =>
        reply
            .Catch((TimeoutException _) => RetryObservable(again, retryCount))
            .Catch((NotReachableException _) => RetryObservable(again, retryCount));

    static Observable<ResultData> SendInBackground(WebCall call, int retryCount)
    {
        if (retryCount > BackgroundRetryLimit)
        {
            Log.Info("リトライ上限を超えました。");
            return Observable.Empty<ResultData>();
        }
        return WebRequestWithErrorHandling(call)
            .Catch((TimeoutException _) => Observable.Empty<ResultData>())
            .Catch((NotReachableException _) => Observable.Empty<ResultData>())
            .Catch((BadResultException _) => Observable.Empty<ResultData>());
    }

    /// <summary>Like SelectMany, which loses failures that come after the end of the first stream.</summary>
    internal static Observable<TNext> Then<T, TNext>(this Observable<T> first, Func<T, Observable<TNext>> next) => first.Select(next).Switch();

    static Observable<ResultData> LoginAgain(InvokeUrlKind kind)
    {
        Log.Info("再ログイン開始");
        return kind == InvokeUrlKind.Main
            ? AppApi.Login(UserCommonManager.GetLoginInfo())
            : CooperationApi.CooperationLogin(DataStore.Cooperation.GetCooperationPassword(), false);
    }

    /// <summary>The mark goes once, before anybody hears of the end: whoever hears may begin the next call.</summary>
    static Observable<T> ShowLoading<T>(Observable<T> reply)
    {
        bool isShown = true;
        Director.I.Dialog.ShowLoadingDialog();
        return reply.Do(onNext: _ => Hide(), onCompleted: _ => Hide(), onDispose: Hide);

        void Hide()
        {
            if (isShown)
                Director.I.Dialog.HideLoadingDialog();
            isShown = false;
        }
    }
}

/*
 * Short forms for sending a call, shared by the request families. Get and Post carry the login and
 * meet in Send, which chooses foreground or background; the forms with an API key run in the
 * foreground only. Unpack is put behind a call whose reply comes packed.
 */
namespace Tessaron.Network;

using R3;
using Tessaron.Define;
using Tessaron.Engine;
using static Tessaron.Network.ServerConfig;

/// <summary>The ways in which all families of calls are sent.</summary>
public static partial class RestClient
{
    /// <summary>For what has to be packed before it can be sent.</summary>
    internal static Observable<T> OnPool<T>(Func<T> work) => Observable.FromAsync(_ => new ValueTask<T>(Background.Run(work)));

    static Observable<ResultData> GetWithApiKey(string path) => Ask(ObservableSendRequestWithApiKey(RequestType.Get, path));

    static Observable<ResultData> PostWithApiKey(string path, JsonMap? body = null, InvokeUrlKind kind = InvokeUrlKind.Main) =>
        Ask(ObservableSendRequestWithApiKey(RequestType.Post, path, Write(body), kind: kind));

    static Observable<ResultData> Get(string path, bool isBackGround = false) => Send(RequestType.Get, path, null, isBackGround, InvokeUrlKind.Main);

    static Observable<ResultData> Post(string path, JsonMap? body = null, bool isBackGround = false, InvokeUrlKind kind = InvokeUrlKind.Main) =>
        Send(RequestType.Post, path, Write(body), isBackGround, kind);

    /// <summary>
    /// The kind picks both address and token, but only the Main login is checked beforehand.
    /// Another kind without a token sends an empty header; on a 401 the foreground call logs in
    /// there and is sent once more.
    /// </summary>
    static Observable<ResultData> Send(RequestType type, string path, string? body, bool isBackGround, InvokeUrlKind kind) => isBackGround
        ? ObservableSendRequesBackGroundWithJWT(type, path, body, kind: kind)
        : Ask(ObservableSendRequestWithJWT(type, path, body, kind: kind));

    /// <summary>
    /// Null stays null, which InitPost turns into an empty body.
    /// </summary>
    static string? Write(JsonMap? body) => body == null ? null : Json.Write(body);

    /// <summary>Who doesn't want to try again goes back to the title.</summary>
    static Observable<ResultData> Ask(Observable<ResultData> reply) => reply.Catch((RetryCancelException _) => ReturnTop());

    static Observable<ResultData> Unpack(Observable<ResultData> reply) => reply.Then(packed => packed.InflateAndDeserializeObservable());
}

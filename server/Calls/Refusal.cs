namespace Tessaron.Server;

using System.Net;

/// <summary>
/// Why a call isn't answered. The game shows the text of the code. Thrown, it takes back all that the call has changed; returned
/// as an answer it keeps that.
/// </summary>
sealed class Refusal(HttpStatusCode status, int code) : Exception
{
    public HttpStatusCode Status => status;
    public int Code => code;

    public static Refusal UnknownCall => NotFound(40400);

    /// <summary>The game then logs in once more.</summary>
    public static Refusal TokenRunOut => new(HttpStatusCode.Unauthorized, 10001);

    public static Refusal WrongLogin => new(HttpStatusCode.Unauthorized, 10005);
    public static Refusal Unreadable => BadRequest(40001);
    public static Refusal FriendsExist => BadRequest(40021);
    public static Refusal TheirListIsFull => BadRequest(40035);

    /// <summary>The game offers more places.</summary>
    public static Refusal OwnListIsFull => BadRequest(40040);

    public static Refusal Nobody => NotFound(40400);
    public static Refusal UnknownTransfer => NotFound(40402);

    /// <summary>The old device then deletes everything.</summary>
    public static Refusal TransferCompleted => NotFound(40406);

    public static Refusal NoReplay => NotFound(40419);

    static Refusal BadRequest(int code) => new(HttpStatusCode.BadRequest, code);

    static Refusal NotFound(int code) => new(HttpStatusCode.NotFound, code);
}

namespace Tessaron.Engine;

/// <summary>An exchange that broke off, or a reply with a status of 400 and above.</summary>
public sealed class WebFailure(string message, WebReply? reply = null, Exception? cause = null) : Exception(message, cause)
{
    /// <summary>Null when no whole reply came.</summary>
    public WebReply? Reply => reply;

    /// <summary>0 without a reply.</summary>
    public int Status => reply?.Status ?? 0;
}

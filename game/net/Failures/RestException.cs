namespace Tessaron.Network;

/// <summary>A call that a server refused or never got. Where there is an error code, it is the message.</summary>
public class RestException(string? message = null, Exception? cause = null) : ApplicationException(message, cause);

namespace Tessaron.Network;

/// <summary>The server says that all is well, and sends nothing.</summary>
public sealed class BadResultException(string? message = null, Exception? cause = null) : RestException(message, cause);

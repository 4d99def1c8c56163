namespace Tessaron.Network;

/// <summary>The login has run out.</summary>
public sealed class InvalidJWTException(string? message = null, Exception? cause = null) : RestException(message, cause);

namespace Tessaron.Network;

/// <summary>The server has no such thing.</summary>
public sealed class NotFoundException(string? message = null, Exception? cause = null) : RestException(message, cause);

namespace Tessaron.Network;

/// <summary>The server found a mistake in the call.</summary>
public sealed class BadRequestException(string? message = null, Exception? cause = null) : RestException(message, cause);

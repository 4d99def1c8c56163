namespace Tessaron.Network;

/// <summary>The server is in trouble, or lets nobody in.</summary>
public sealed class InternalServerErrorException(string? message = null, Exception? cause = null) : RestException(message, cause);

namespace Tessaron.Network;

/// <summary>The player doesn't want to try again.</summary>
public sealed class RetryCancelException() : RestException;

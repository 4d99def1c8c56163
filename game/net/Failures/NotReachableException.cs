namespace Tessaron.Network;

/// <summary>The device has no network.</summary>
public sealed class NotReachableException(Exception? cause = null) : RestException(null, cause);

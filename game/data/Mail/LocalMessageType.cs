namespace Tessaron.Data.Network;

/// <summary>For what this device has written a mail; none for mail of the server.</summary>
public enum LocalMessageType { None, Offerwall }

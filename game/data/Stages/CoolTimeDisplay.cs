namespace Tessaron.Data.Network;

/// <summary>What a quest says while it can't be played.</summary>
public enum CoolTimeDisplay { None, RemainingTime }

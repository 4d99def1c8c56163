namespace Tessaron.Define;

/// <summary>What a reported value does to the counter of a mission.</summary>
public enum MissionCountType { None, UpdateMax, Add, Once }

namespace Tessaron.Engine;

/// <summary>Arrows stay among the things in it up to its end, however large the gaps are between them.</summary>
public sealed class KeyGroup : Component;

namespace Tessaron.Engine;

/// <summary>Left and right stay among the things in it up to its end, however large the gap is between them.</summary>
public sealed class KeyRow : Component;

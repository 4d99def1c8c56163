namespace Tessaron.Engine;

/// <summary>The directions in which a picture begins anew where it ends.</summary>
[Flags]
enum PatternAxes { None = 0, X = 1, Y = 2 }

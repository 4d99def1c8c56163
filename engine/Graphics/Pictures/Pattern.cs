namespace Tessaron.Engine;

/// <summary>Where a picture begins anew beyond its edges.</summary>
enum Pattern { Nowhere, Sideways, Everywhere }

namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Hears of the links that open the game.</summary>
public sealed class SchemeManager : Component;

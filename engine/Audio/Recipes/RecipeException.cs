namespace Tessaron.Engine;

/// <summary>A sound recipe can't be understood; the message begins with file and line.</summary>
public sealed class RecipeException(string message) : FormatException(message);

namespace Tessaron.Engine;

/// <summary>Something in a picture that can't be drawn, with file and line.</summary>
public sealed class PictureException(string file, int line, string fault) : FormatException($"{file}({line}): {fault}");

namespace Tessaron.Engine;

/// <summary>A mistake in a table, with file and line.</summary>
public sealed class TableException(string file, int line, string fault) : FormatException($"{file}({line}): {fault}");

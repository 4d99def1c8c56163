namespace Tessaron.Engine;

/// <summary>A row of a table with its line in the file.</summary>
public readonly record struct TableRow(int Line, IReadOnlyList<string> Cells);

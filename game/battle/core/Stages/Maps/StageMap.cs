namespace Tessaron.CreateStage;

using Tessaron.Engine;

/// <summary>A floor as its designer draws it: notes, an empty line, then the map with one sign for each cell.</summary>
sealed class StageMap
{
    readonly string file;
    readonly string[] rows;

    /// <summary>The line of the uppermost row, from 1.</summary>
    readonly int firstLine;

    /// <param name="file">Is named in errors.</param>
    /// <exception cref="TableException">There is no map in the text.</exception>
    public StageMap(string file, string text)
    {
        this.file = file;
        string[] lines = text.ReplaceLineEndings("\n").TrimEnd('\n').Split('\n');
        firstLine = Array.IndexOf(lines, "") + 2;
        rows = lines[(firstLine - 1)..];
        if (firstLine == 1 || rows.Length == 0)
            throw new TableException(file, 1, "The map is missing. It begins after the first empty line.");
        Width = rows.Max(row => row.Length);
    }

    public int Width { get; }
    public int Height => rows.Length;

    /// <summary>Counted from the lower left corner. The ground goes on outside the map.</summary>
    public char this[int x, int y] => x < 0 || x >= Width || y < 0 || y >= Height ? '#' : rows[^(y + 1)] is var row && x < row.Length ? row[x] : ' ';

    public TableException Fault(int x, int y, string fault) => new(file, firstLine + Height - 1 - y, $"column {x + 1}: {fault}");
}

namespace Tessaron.CreateStage;

using Tessaron.Engine;

/// <summary>A floor as its designer draws it: notes, an empty line, then the map with one sign for each cell.</summary>
sealed class StageMap
{
    readonly string file;
    readonly string[] rows;

    /// <summary>The line of the uppermost row, from 1.</summary>
    readonly int firstLine;

    readonly bool isMirrored;

    /// <param name="file">Is named in errors.</param>
    /// <param name="isMirrored">The map ends with its middle column, and the other half is its mirror image.</param>
    /// <exception cref="TableException">There is no map in the text.</exception>
    public StageMap(string file, string text, bool isMirrored = false)
    {
        (this.file, this.isMirrored) = (file, isMirrored);
        string[] lines = text.ReplaceLineEndings("\n").TrimEnd('\n').Split('\n');
        firstLine = Array.IndexOf(lines, "") + 2;
        rows = lines[(firstLine - 1)..];
        if (firstLine == 1 || rows.Length == 0)
            throw new TableException(file, 1, "The map is missing. It begins after the first empty line.");
        Width = rows.Max(row => row.Length);
        if (!isMirrored)
            return;
        rows = Array.ConvertAll(rows, row => row.PadRight(Width) + string.Concat(row.PadRight(Width)[..^1].Reverse().Select(Mirror)));
        Width = 2 * Width - 1;
    }

    public int Width { get; }
    public int Height => rows.Length;

    /// <summary>Counted from the lower left corner. The ground goes on outside the map.</summary>
    public char this[int x, int y] => x < 0 || x >= Width || y < 0 || y >= Height ? '#' : rows[^(y + 1)] is var row && x < row.Length ? row[x] : ' ';

    /// <summary>Whether the cell lies in the half that nobody has drawn.</summary>
    public bool IsMirrorImage(int x) => isMirrored && x > Width / 2;

    public TableException Fault(int x, int y, string fault) =>
        new(file, firstLine + Height - 1 - y, $"column {(IsMirrorImage(x) ? Width - x : x + 1)}: {fault}");

    /// <summary>Something is wrong with the whole of it.</summary>
    public TableException Fault(string fault) => new(file, firstLine, fault);

    static char Mirror(char sign) => sign switch { '/' => '\\', '\\' => '/', '<' => '>', '>' => '<', _ => sign };
}

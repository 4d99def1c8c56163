namespace Tessaron.Engine;

using System.Text;

/// <summary>
/// A table as spreadsheets save it (CSV, UTF-8): the names of the columns first, then a row a line. A cell in double quotes
/// may hold commas, line breaks and doubled quotes.
/// </summary>
public sealed class TextTable
{
    readonly string file;
    readonly List<TableRow> rows = [];

    /// <param name="file">Is named in errors.</param>
    /// <param name="text">The contents of the file.</param>
    /// <exception cref="TableException">A quote stays open, or a row has too many or too few cells.</exception>
    public TextTable(string file, string text)
    {
        this.file = file;
        Read(text.TrimStart('\ufeff'));
        if (rows.Count == 0)
            throw Fault(1, "The names of the columns are missing.");
        Columns = rows[0].Cells;
        rows.RemoveAt(0);
        foreach (var row in rows)
            if (row.Cells.Count != Columns.Count)
                throw Fault(row.Line, $"The row has {row.Cells.Count} cells for {Columns.Count} columns.{(row.Cells.Count > Columns.Count ? " Texts with a comma stand in double quotes." : "")}");
    }

    public IReadOnlyList<string> Columns { get; }

    /// <summary>Without the empty lines.</summary>
    public IReadOnlyList<TableRow> Rows => rows;

    /// <summary>The place of a column that has to be there.</summary>
    public int PlaceOf(string column)
    {
        for (int i = 0; i < Columns.Count; i++)
            if (Columns[i] == column)
                return i;
        throw Fault(1, $"The column \"{column}\" is missing.");
    }

    public TableException Fault(int line, string fault) => new(file, line, fault);

    void Read(string text)
    {
        var cell = new StringBuilder();
        var cells = new List<string>();
        bool isQuoted = false;
        int line = 1, firstLine = 1;
        for (int i = 0; i < text.Length; i++)
        {
            char character = text[i];
            if (character == '\n')
                line++;
            if (isQuoted && character == '"' && i + 1 < text.Length && text[i + 1] == '"')
                cell.Append(text[++i]);
            else if (character == '"' && (isQuoted || cell.Length == 0))
                isQuoted = !isQuoted;
            else if (isQuoted || character is not (',' or '\n' or '\r'))
                cell.Append(character);
            else if (character == ',')
                EndCell();
            else if (character == '\n')
                EndRow();
        }
        if (isQuoted)
            throw Fault(firstLine, "A quote isn't closed.");
        EndRow();

        void EndCell()
        {
            cells.Add(cell.ToString());
            cell.Clear();
        }

        void EndRow()
        {
            EndCell();
            if (cells is not [""])
                rows.Add(new(firstLine, [.. cells]));
            cells.Clear();
            firstLine = line;
        }
    }
}

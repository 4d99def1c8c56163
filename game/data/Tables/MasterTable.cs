namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>A table as designers write it: a line for each row, the columns by their full names.</summary>
/// <param name="found">Hears of each wrong column, row and cell; what is wrong is passed over.</param>
sealed class MasterTable(Type type, Action<TableException> found)
{
    /// <summary>The column of designers for designers.</summary>
    const string Note = "Note";

    readonly List<TableColumn> lastColumns = [.. TableField.AllOf(type).Select(field => new TableColumn(field, [])).Where(column => column.IsLast)];
    readonly Dictionary<(object Record, string Column), (TextTable Table, TableRow Row, string Cell)> lastCells = [];

    /// <summary>The records of a table with their lines in its file.</summary>
    public List<TableRecord> Read(TextTable table)
    {
        var records = table.Rows.Select(row => new TableRecord(Activator.CreateInstance(type)!, table, row)).ToList();
        Fill(table, records.Select(record => (record.Value, record.Row)));
        return records;
    }

    /// <summary>
    /// Adds the columns of another table. Rows belong together where the columns that both tables have are equal; what is
    /// the same for many rows, such as a name, then stands in one place.
    /// </summary>
    public void Join(TextTable main, List<TableRecord> records, TextTable table)
    {
        string[] shared = [.. table.Columns.Intersect(main.Columns).Where(column => column != Note)];
        var known = records.ToLookup(record => KeyOf(record.Table, record.Row));
        foreach (var row in table.Rows)
            if (!known.Contains(KeyOf(table, row)))
                found(table.Fault(row.Line, $"This file only adds columns, and no row has {string.Join(", ", shared.Select(column => $"{column} {row.Cells[table.PlaceOf(column)]}"))}."));
        Fill(table, table.Rows.SelectMany(row => known[KeyOf(table, row)].Select(record => (record.Value, row))), except: shared);

        string KeyOf(TextTable from, TableRow row) => string.Join('\t', shared.Select(column => row.Cells[from.PlaceOf(column)]));
    }

    /// <summary>Reads what hangs on the other columns. Such a cell may be missing or empty and still say something.</summary>
    public void Complete(List<TableRecord> records)
    {
        foreach (var column in lastColumns)
            foreach (var record in records)
            {
                var (table, row, cell) = lastCells.GetValueOrDefault((record.Value, column.Name), (record.Table, record.Row, ""));
                Read(column, record.Value, table, row, cell);
            }
    }

    void Fill(TextTable table, IEnumerable<(object Record, TableRow Row)> rows, params string[] except)
    {
        var columns = table.Columns.Select(head => head == Note || except.Contains(head) ? null : FindColumn(table, head)).ToList();
        foreach (var (record, row) in rows)
            for (int i = 0; i < columns.Count; i++)
                if (columns[i] is { IsLast: true } last)
                    lastCells[(record, last.Name)] = (table, row, row.Cells[i]);
                else if (columns[i] is { } column)
                    Read(column, record, table, row, row.Cells[i]);
    }

    void Read(TableColumn column, object record, TextTable table, TableRow row, string cell)
    {
        try
        {
            column.Read(record, cell);
        }
        catch (FormatException fault)
        {
            found(table.Fault(row.Line, $"{column.Name}: {fault.Message}"));
        }
    }

    TableColumn? FindColumn(TextTable table, string head)
    {
        try
        {
            return TableColumn.Find(type, head);
        }
        catch (FormatException fault)
        {
            found(table.Fault(1, fault.Message));
            return null;
        }
    }
}

/*
 * Reads the server's SQLite file through a connection of its own and writes tables and rows as
 * plain text. Write finds the tables in the schema itself, so a new table shows up without a
 * change here, and List runs each query and flattens its rows. A table is written as its name on
 * one line, followed by one line for each row.
 */
namespace Tessaron.Tests;

using System.Text;
using Microsoft.Data.Sqlite;

/// <summary>Writes the servers' file as text.</summary>
static class ServerDump
{
    public static string Write(string file, string player)
    {
        // Without pooling the file is let go as soon as the connection is disposed, so that its
        // folder can be deleted afterwards.
        using var connection = new SqliteConnection($"Data Source={file};Pooling=False");
        connection.Open();
        var text = new StringBuilder();
        // Sorting by name keeps the order of the tables the same in every dump, whatever order
        // they were created in.
        foreach (string table in List(connection, "SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT IN ('tokens', 'versions') ORDER BY name"))
        {
            string columns = string.Join(' ', List(connection, $"SELECT name FROM pragma_table_info('{table}')"));
            // Finds the column that says whose row it is. The names are split before the search,
            // so a column that merely has "player" within its name doesn't count. Without such a
            // column the owner is null.
            string? owner = table == "players" ? "id" : columns.Split(' ').Contains("player") ? "player" : null;
            // For a single player, tables without an owner are left out, and so are both tables
            // about friends. This also keeps a null owner out of the query below.
            if (player != "" && (owner == null || table is "friends" or "friendRequests"))
                continue;
            text.AppendLine(table);
            foreach (string row in List(connection, $"SELECT * FROM {table}" + (player == "" ? "" : $" WHERE {owner} = '{player}'")))
                text.AppendLine(row);
        }
        return text.ToString();
    }

    /// <summary>
    /// Joins the columns of a row with bars, and a null becomes an empty text: 5, null and "a" give
    /// "5||a". A query for one column therefore gives its bare values, which is how the names of
    /// tables and columns are read.
    /// </summary>
    static List<string> List(SqliteConnection connection, string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        using var reader = command.ExecuteReader();
        var rows = new List<string>();
        while (reader.Read())
            rows.Add(string.Join('|', Enumerable.Range(0, reader.FieldCount).Select(i => $"{reader.GetValue(i)}")));
        return rows;
    }
}

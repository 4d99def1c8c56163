namespace Tessaron.Tests;

using Microsoft.Data.Sqlite;
using Tessaron.Server;

public sealed class ServerSchemaTests
{
    /// <summary>These belong to nobody, or must remember who is gone.</summary>
    static readonly string[] lasting = ["completedTransfers", "deleted", "versions"];

    /// <summary>Each table gets a row that is the player's in whatever column could say so: 301 is this game's number among linked ones.</summary>
    [Fact]
    public void No_table_keeps_a_deleted_player()
    {
        using var file = new SqliteConnection("Data Source=:memory:;Foreign Keys=False");
        file.Open();
        ServerSchema.Apply(file);
        string[] tables = List("SELECT name FROM sqlite_master WHERE type = 'table' ORDER BY name");
        foreach (string table in tables)
        {
            string[] values = List($"SELECT iif(type = 'INTEGER', '301', '''Anna''') FROM pragma_table_info('{table}')");
            List($"INSERT INTO {table} VALUES ({string.Join(", ", values)})");
        }
        List("PRAGMA foreign_keys = ON");
        List("DELETE FROM players WHERE id = 'Anna'");
        Assert.Equal(lasting, tables.Where(table => List($"SELECT 1 FROM {table}").Length > 0));

        string[] List(string sql)
        {
            using var command = file.CreateCommand();
            command.CommandText = sql;
            using var rows = command.ExecuteReader();
            var list = new List<string>();
            while (rows.Read())
                list.Add(rows.GetString(0));
            return [.. list];
        }
    }
}

namespace Tessaron.Tests;

using Microsoft.Data.Sqlite;
using Tessaron.Server;

/// <summary>Puts a file in the servers' place as older ones have left it.</summary>
static class OldFile
{
    /// <param name="steps">So many steps of the schema it has taken.</param>
    /// <param name="contents">SQL that fills it.</param>
    public static void Write(string path, int steps, string contents)
    {
        foreach (string part in new[] { path, path + "-wal", path + "-shm" })
            File.Delete(part);
        using var file = new SqliteConnection($"Data Source={path};Pooling=False");
        file.Open();
        ServerSchema.Apply(file, steps);
        using var command = file.CreateCommand();
        command.CommandText = contents;
        command.ExecuteNonQuery();
    }
}

/*
 * Remembers a digest and a version for each text in an SQLite file, so that a version changes only
 * when its text does. GetVersions opens the file, runs Update for each text within one transaction
 * and closes the file again. Open moves a damaged file aside and starts an empty one.
 */
namespace Tessaron.Server;

using Microsoft.Data.Sqlite;
using Tessaron.Engine;

/// <summary>What the servers still know at the next start.</summary>
sealed class ServerFile(string path)
{
    const int Damaged = 11, NoDatabase = 26;

    const string Schema = "CREATE TABLE IF NOT EXISTS versions (name TEXT PRIMARY KEY, digest TEXT, version INTEGER)";

    /// <summary>
    /// On the right of SET, digest is still the stored one. The same text keeps its version; a
    /// changed one gets the present minute, or the old version plus one if that is higher: 100 at
    /// minute 90 becomes 101.
    /// </summary>
    const string Update = """
        INSERT INTO versions VALUES ($name, $digest, $minute)
        ON CONFLICT DO UPDATE SET digest = $digest, version = iif(digest = $digest, version, max(version + 1, $minute))
        RETURNING version
        """;

    /// <summary>
    /// The versions of texts by their names. A new one is the minute in which the text changed: so versions rise even if this
    /// file gets lost.
    /// </summary>
    public Dictionary<string, int> GetVersions(IReadOnlyDictionary<string, string> texts)
    {
        long minute = Time.Date.ToUnixTimeSeconds() / 60;
        using var connection = Open();
        using var transaction = connection.BeginTransaction();
        var versions = texts.ToDictionary(
            text => text.Key,
            text => (int)Run(connection, Update, ("$name", text.Key), ("$digest", Digest.Sha256(text.Value)), ("$minute", minute))!);
        transaction.Commit();
        return versions;
    }

    SqliteConnection Open()
    {
        try
        {
            return Connect();
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode is Damaged or NoDatabase)
        {
            Log.Warning($"{path} was damaged and begins anew.");
            // Connect has closed the file by now, which Windows needs for the move. An earlier
            // .damaged file is overwritten.
            File.Move(path, path + ".damaged", true);
            return Connect();
        }
    }

    SqliteConnection Connect()
    {
        // Without pooling, Dispose really closes the file instead of keeping it open for reuse.
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        try
        {
            connection.Open();
            Run(connection, Schema);
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    static long? Run(SqliteConnection connection, string sql, params ReadOnlySpan<(string Name, object Value)> values)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        foreach (var (name, value) in values)
            command.Parameters.AddWithValue(name, value);
        // Null if the statement gives no row, as with Schema; Update gives one through RETURNING.
        return (long?)command.ExecuteScalar();
    }
}

namespace Tessaron.Server;

using System.Globalization;
using System.Text;
using Microsoft.Data.Sqlite;
using Tessaron.Engine;

/// <summary>
/// All that the servers must remember, in one file. What a change has answered is on the disk, even if the power fails. A copy
/// of each day's start takes the place of a damaged file.
/// </summary>
sealed class ServerFile(string path, TimeProvider clock) : IDisposable
{
    // As SQLite numbers its faults.
    const int Damaged = 11, NoDatabase = 26, Full = 13, NoRoomToWork = 4874;

    /// <summary>In bytes, with room for the endings of what SQLite keeps beside the file.</summary>
    const int LongestPath = 504;

    /// <summary>Forbidden, read-only, failed, can't be opened, locked in a wrong way, too large for its place, refused, of another format.</summary>
    static readonly int[] unusable = [3, 8, 10, 14, 15, 22, 23, 24, Damaged, NoDatabase];

    static readonly string[] settings = ["journal_mode = WAL", "synchronous = FULL", "secure_delete = FAST"];

    readonly Lock turn = new();
    readonly string copy = path + ".copy";
    SqliteConnection? connection;
    SqliteTransaction? transaction;
    DateTime openedOn;
    bool isCopyOld, isClosed;

    /// <summary>Does all of the work or, if it fails, nothing. One after the other.</summary>
    /// <exception cref="DiskFullException">There is no room for it.</exception>
    /// <exception cref="FolderRefusedException">Nothing can be kept there.</exception>
    public T Change<T>(Func<T> work)
    {
        lock (turn)
            return ChangeOrMend(work);
    }

    /// <summary>Values within the text are never taken for SQL.</summary>
    public int Run(FormattableString sql) => Use(sql, command => command.ExecuteNonQuery());

    /// <summary>Also in the copy, once this change is done: what was deleted must not come back.</summary>
    public void RunForGood(FormattableString sql)
    {
        Run(sql);
        isCopyOld = true;
    }

    /// <summary>The first column of the first row; null if there is no row.</summary>
    public object? Find(FormattableString sql) => Use(sql, command => command.ExecuteScalar()) is { } value and not DBNull ? value : null;

    public bool Exists(FormattableString sql) => Find(sql) != null;

    public int Count(FormattableString sql) => Convert.ToInt32(Find(sql), CultureInfo.InvariantCulture);

    public List<T> List<T>(FormattableString sql, Func<SqliteDataReader, T> read) => Use(sql, command =>
    {
        using var rows = command.ExecuteReader();
        var list = new List<T>();
        while (rows.Read())
            list.Add(read(rows));
        return list;
    });

    public void Dispose()
    {
        lock (turn)
        {
            Disconnect();
            isClosed = true;
        }
    }

    T ChangeOrMend<T>(Func<T> work)
    {
        ObjectDisposedException.ThrowIf(isClosed, this);
        FileMender? mender = null;
        for (var remedy = FileRemedy.None; ;)
            try
            {
                return DoChange(work);
            }
            catch (SqliteException fault) when (fault.SqliteErrorCode == Full || fault.SqliteExtendedErrorCode == NoRoomToWork)
            {
                throw new DiskFullException(fault);
            }
            catch (SqliteException fault) when (unusable.Contains(fault.SqliteErrorCode))
            {
                Disconnect();
                if (Encoding.UTF8.GetByteCount(Path.GetFullPath(path)) > LongestPath)
                    throw new FolderRefusedException(path, new PathTooLongException("The path is too long.", fault));
                if (FileMender.AwaitOthers(path))
                    continue;
                mender ??= new(path, copy);
                if (remedy == FileRemedy.BeginAnew)
                {
                    mender.GoBack();
                    throw new FolderRefusedException(path, fault);
                }
                remedy = IsDamage(fault) && remedy < FileRemedy.TakeCopy ? FileRemedy.TakeCopy : remedy + 1;
                Log.Warning($"{path} can't be used: {fault.Message} Next remedy: {remedy}");
                mender.Try(remedy);
            }
    }

    T DoChange<T>(Func<T> work)
    {
        isCopyOld = false;
        // Servers may run for weeks, and each day needs its copy.
        if (openedOn != clock.GetUtcNow().Date)
            Disconnect();
        connection ??= Connect();
        T result;
        using (transaction = connection.BeginTransaction())
            try
            {
                result = work();
                transaction.Commit();
            }
            finally
            {
                transaction = null;
            }
        if (isCopyOld)
            KeepCopy(connection);
        return result;
    }

    T Use<T>(FormattableString sql, Func<SqliteCommand, T> use)
    {
        using var command = connection!.CreateCommand();
        command.Transaction = transaction;
        string[] names = [.. Enumerable.Range(0, sql.ArgumentCount).Select(place => $"$value{place}")];
        command.CommandText = string.Format(CultureInfo.InvariantCulture, sql.Format, names);
        for (int i = 0; i < names.Length; i++)
            command.Parameters.AddWithValue(names[i], sql.GetArgument(i) ?? DBNull.Value);
        return use(command);
    }

    void Disconnect()
    {
        connection?.Dispose();
        connection = null;
    }

    SqliteConnection Connect()
    {
        openedOn = clock.GetUtcNow().Date;
        var opened = Open(path);
        try
        {
            bool isFirstOfDay = !File.Exists(copy) || File.GetLastWriteTimeUtc(copy).Date != openedOn;
            if (isFirstOfDay && Tell(opened, "PRAGMA quick_check(1)") is not "ok")
                throw new SqliteException("The file is damaged.", Damaged);
            if (File.Exists(copy) && Tell(opened, "PRAGMA user_version") is 0L)
                throw new SqliteException("The file is empty.", Damaged);
            ServerSchema.Apply(opened);
            if (isFirstOfDay)
                KeepCopy(opened);
            return opened;
        }
        catch
        {
            opened.Dispose();
            throw;
        }
    }

    static SqliteConnection Open(string source)
    {
        var opened = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = source, Pooling = false, ForeignKeys = true }.ToString());
        try
        {
            opened.Open();
            foreach (string setting in settings)
                Tell(opened, "PRAGMA " + setting);
            return opened;
        }
        catch
        {
            opened.Dispose();
            throw;
        }
    }

    /// <summary>The servers can do without it until the next start. On a full disk each try would take seconds.</summary>
    void KeepCopy(SqliteConnection source)
    {
        string next = copy + ".new";
        try
        {
            HeldFile.Await(() => File.Delete(next));
            using (var command = source.CreateCommand())
            {
                command.CommandText = "VACUUM INTO $file";
                command.Parameters.AddWithValue("$file", next);
                command.ExecuteNonQuery();
            }
            File.SetLastWriteTimeUtc(next, clock.GetUtcNow().UtcDateTime);
            // Changes that a killed program has left to the old one would damage the new one.
            HeldFile.Await(() => File.Delete(copy + "-wal"));
            HeldFile.Await(() => File.Move(next, copy, true));
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException || refusal is SqliteException fault && !IsDamage(fault))
        {
            Log.Warning($"{path} has no new copy: {refusal.Message}");
            // An old one would bring back what was deleted.
            foreach (string useless in isCopyOld ? [next, copy] : new[] { next })
                if (File.Exists(useless))
                    HeldFile.Await(() => File.Delete(useless));
        }
    }

    static object? Tell(SqliteConnection connection, string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }

    static bool IsDamage(SqliteException fault) => fault.SqliteErrorCode is Damaged or NoDatabase;
}

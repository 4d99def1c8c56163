namespace Tessaron.Engine;

/// <summary>The one place that all messages for developers go through.</summary>
public static class Log
{
    /// <summary>Off for players; errors are counted all the same.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>Whether somebody looks for faults, as scripted plays do: then a <see cref="Slip"/> is an error.</summary>
    public static bool IsStrict { get; set; }

    /// <summary>A run that ends by itself fails when this isn't 0.</summary>
    public static int ErrorCount => errorCount;

    /// <summary>What went wrong so far, each fault once.</summary>
    public static string[] Errors
    {
        get
        {
            lock (toldErrors)
                return [.. toldErrors];
        }
    }

    /// <summary>Receives each message with its kind ("info", "warning", "error"); the console by default.</summary>
    public static Action<string, string> Writer { get; set; } = WriteToConsole;

    static readonly HashSet<string> toldErrors = [];
    static int errorCount;

    public static void Info(string message) => Write("info", message);

    public static void Warning(string message) => Write("warning", message);

    /// <summary>Each is told once: what goes wrong in a frame often does so in the next ones, too.</summary>
    public static void Error(string message)
    {
        Interlocked.Increment(ref errorCount);
        bool isNew;
        lock (toldErrors)
            isNew = toldErrors.Add(message);
        if (isNew)
            Write("error", message);
    }

    /// <summary>The game goes on with a gap that players may not even notice: a text that is empty, a sound that isn't heard.</summary>
    public static void Slip(string message)
    {
        if (IsStrict)
            Error(message);
        else
            Warning(message);
    }

    public static void Error(Exception exception) => Error(exception.ToString());

    /// <summary>For tests that provoke errors on purpose.</summary>
    public static void ResetErrors()
    {
        errorCount = 0;
        lock (toldErrors)
            toldErrors.Clear();
    }

    static void Write(string kind, string message)
    {
        if (Enabled)
            Writer(kind, message);
    }

    static void WriteToConsole(string kind, string message) => Console.Error.WriteLine($"{kind}: {message}");
}

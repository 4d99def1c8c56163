namespace Tessaron.Desktop;

using System.Diagnostics;
using System.Globalization;
using System.Text.Json;

/// <summary>Plays games that are only counted. There is one in a process, so several at the same time are processes that report to this one.</summary>
static class GameJobs
{
    /// <param name="play">Plays them in this process, and tells how each went.</param>
    /// <param name="count">How many are played by all jobs together.</param>
    /// <param name="option">By which the command line names this number.</param>
    /// <param name="words">What else a job has to know.</param>
    /// <returns>How all of them went; none in a process that reports to another one.</returns>
    public static List<T> Run<T>(Options options, Action<Action<T>> play, int count, string option, params string[] words)
    {
        var reports = new List<T>();
        int jobs = Math.Min(options.Jobs, count);
        if (options.Reports)
            play(report => Console.WriteLine(JsonSerializer.Serialize(report)));
        else if (jobs == 1)
            play(Take);
        else
            Task.WaitAll([.. Enumerable.Range(0, jobs).Select(job => Task.Run(() =>
                Follow<T>([typeof(GameJobs).Assembly.Location, "--reports", option, ((count + job) / jobs).ToString(CultureInfo.InvariantCulture), .. words], Take)))]);
        return reports;

        void Take(T report)
        {
            lock (reports)
            {
                reports.Add(report);
                Console.WriteLine($"{reports.Count,4}  {report}");
            }
        }
    }

    static void Follow<T>(string[] words, Action<T> take)
    {
        using var job = Process.Start(new ProcessStartInfo("dotnet", words) { RedirectStandardOutput = true })!;
        while (job.StandardOutput.ReadLine() is { } line)
            if (line.StartsWith('{'))
                take(JsonSerializer.Deserialize<T>(line)!);
            else
                Console.WriteLine(line);
    }
}

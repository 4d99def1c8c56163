namespace Tessaron.Tests;

using System.Text;
using Tessaron.Engine;
using Xunit;
using Xunit.Abstractions;

public class CrashTests(ITestOutputHelper output)
{
    [Fact]
    public void A_program_killed_at_any_moment_loses_nothing_that_it_reported_as_saved()
    {
        using var folder = new TemporaryFolder();
        var random = new Random(1);
        int saved = 0;
        for (int kill = 0; kill < 20; kill++)
        {
            using var process = SavingProcess.Start(folder.Path);
            string? line = process.StandardOutput.ReadLine();
            Thread.Sleep(random.Next(300));
            process.Kill();
            string[] rest = process.StandardOutput.ReadToEnd().Split('\n');
            int reported = rest.Length > 1 ? int.Parse(rest[^2]) : int.Parse(line!);
            Assert.True(reported > saved);
            saved = SavingProcess.Check(folder.Path, reported);
        }
        output.WriteLine($"{saved} purchases survived.");
    }

    [Fact]
    public void After_a_power_cut_all_files_are_as_they_were_when_last_flushed()
    {
        using var folder = new TemporaryFolder();
        var files = Open();
        files.Change([Put("gold", "10"), Put("tables/goods", "none"), Put("old", "here")]);
        files.Flush();
        files.Change([Put("gold", "5"), Put("tables/goods", "sword"), Put("old", null), Put("receipt", "yes")]);
        files.Change([Put("gold", "4")]);
        Damage("gold");

        for (int start = 0; start < 2; start++)
        {
            files = Open();
            Assert.Equal(["10", "none", "here", null], new[] { "gold", "tables/goods", "old", "receipt" }.Select(Read));
        }

        files.Change([Put("gold", "3")]);
        files.Flush();
        Damage("gold");
        files = Open();
        Assert.Equal("", Read("gold"));

        SafeFolder Open() => new(folder.Path, contents => contents.Length > 0);
        void Damage(string name) => File.WriteAllBytes(Path.Combine(folder.Path, name), []);
        string? Read(string name) => files.Read(name) is { } contents ? Encoding.UTF8.GetString(contents) : null;
        static KeyValuePair<string, byte[]?> Put(string name, string? text) => new(name, text == null ? null : Encoding.UTF8.GetBytes(text));
    }

    /// <summary>The list of the changed files was lost, while some of the changes had reached the disk.</summary>
    [Fact]
    public void A_commit_whose_list_a_power_cut_took_is_taken_back()
    {
        using var folder = new TemporaryFolder();
        var files = new SafeFolder(folder.Path, _ => true);
        files.Change([new("gold", [10])]);
        files.Flush();
        files.Change([new("gold", [5])]);
        File.WriteAllText(Path.Combine(folder.Path, ".changes", "commit"), "");
        Assert.Equal([10], new SafeFolder(folder.Path, _ => true).Read("gold"));
    }
}

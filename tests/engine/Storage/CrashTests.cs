/*
 * Checks that saved files survive a killed process and a power cut. The first test kills a saving
 * process twenty times over the same folder and compares what it reported with what it left; the
 * others play the power cut by emptying files behind the back of SafeFolder and opening it again.
 * Put makes one commit, Flush marks a state that can be gone back to, and Open treats an empty
 * file as damaged.
 */
namespace Tessaron.Tests;

using System.Text;
using Tessaron.Engine;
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
            // Waiting for the first line ensures that each round reports at least one number
            // before the kill.
            string? line = process.StandardOutput.ReadLine();
            Thread.Sleep(random.Next(300));
            process.Kill();
            process.WaitForExit();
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
        using (var files = Open(folder))
        {
            Put(files, ("gold", "10"), ("tables/goods", "none"), ("old", "here"));
            files.Flush();
            Put(files, ("gold", "5"), ("tables/goods", "sword"), ("old", null), ("receipt", "yes"));
            Put(files, ("gold", "4"));
            Damage("gold");
        }
        // One damaged file takes all four back to the flush, not gold alone. The second start
        // shows that opening again changes nothing more.
        for (int start = 0; start < 2; start++)
        {
            using var files = Open(folder);
            Assert.Equal("10 none here -", Read(files));
        }
        using (var files = Open(folder))
        {
            Put(files, ("gold", "3"));
            files.Flush();
            Damage("gold");
        }
        // Gold stays empty this time, since the flush came after its last change and left nothing
        // to go back to; the empty text before the first space stands for it.
        using (var files = Open(folder))
            Assert.Equal(" none here -", Read(files));

        void Damage(string name) => File.WriteAllBytes(Path.Combine(folder.Path, name), []);
        static string Read(SafeFolder files) => string.Join(' ', new[] { "gold", "tables/goods", "old", "receipt" }
            .Select(name => files.Read(name) is { } contents ? Encoding.UTF8.GetString(contents) : "-"));
    }

    /// <summary>Killed while it forgot the versions that were kept for a power cut; those that stay behind mean nothing any more.</summary>
    [Fact]
    public void A_file_that_was_safe_long_before_isnt_taken_back_by_a_later_power_cut()
    {
        using var folder = new TemporaryFolder();
        using (var files = Open(folder))
        {
            Put(files, ("gold", "10"), ("goods", "sword"));
            files.Flush();
        }
        string kept = Path.Combine(folder.Path, ".changes", "kept");
        Directory.Move(kept, kept + ".old");
        // An empty old version would show if it were used: goods would no longer read "sword".
        File.WriteAllBytes(Path.Combine(kept + ".old", "goods"), []);
        using (var files = Open(folder))
            Put(files, ("gold", "5"));
        File.WriteAllBytes(Path.Combine(folder.Path, "gold"), []);
        using (var files = Open(folder))
            Assert.Equal("10 sword", $"{Encoding.UTF8.GetString(files.Read("gold")!)} {Encoding.UTF8.GetString(files.Read("goods")!)}");
    }

    /// <summary>The list of the changed files was lost, while some of the changes had reached the disk.</summary>
    [Fact]
    public void A_commit_whose_list_a_power_cut_took_is_taken_back()
    {
        using var folder = new TemporaryFolder();
        using (var files = Open(folder))
        {
            Put(files, ("gold", "10"));
            files.Flush();
            Put(files, ("gold", "5"));
        }
        File.WriteAllText(Path.Combine(folder.Path, ".changes", "commit"), "");
        using (var files = Open(folder))
            Assert.Equal("10"u8, files.Read("gold")!);
    }

    static SafeFolder Open(TemporaryFolder folder) => new(folder.Path, (_, contents) => contents.Length > 0);

    static void Put(SafeFolder files, params (string Name, string? Text)[] texts)
    {
        foreach (var (name, text) in texts)
            if (text != null)
                files.Prepare(name, Encoding.UTF8.GetBytes(text));
        // All names go into one commit, after their contents have been prepared; a null text is a
        // deletion and prepares nothing.
        files.Change([.. texts.Select(text => new FileChange(text.Name, text.Text == null))]);
    }
}

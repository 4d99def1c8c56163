/*
 * Checks that a game whose save folder has a fault either comes back with everything or names what
 * is in the way. One process fills a folder, and a second one plays a sound copy of it, whose
 * output is the measure. Then each further copy gets one fault from Spoil and is played in a
 * process of its own. The faults are chosen from a seed, so the same folder and seed give the same
 * cases.
 */
namespace Tessaron.Tests;

using System.Diagnostics;
using System.Runtime.Versioning;

/// <summary>A rich player whose folder has one random fault, and who has no more rights than other people.</summary>
[UnsupportedOSPlatform("windows")]
public sealed class DamagedFolderTests : IDisposable
{
    /// <summary>
    /// A folder needs the right to execute to be entered, so only writing is taken away there.
    /// </summary>
    static readonly UnixFileMode noRights = UnixFileMode.None, readOnly = UnixFileMode.UserRead | UnixFileMode.UserExecute;

    readonly TemporaryFolder folder = new();

    /// <summary>More on request: a hundred take some minutes.</summary>
    static int Folders => Number("FOLDERS", 8);

    /// <summary>Others find other faults.</summary>
    static int Seed => Number("SEED", 44);

    public void Dispose()
    {
        // Rights are given back first, or the folder couldn't be deleted. Links are left out
        // because changing rights follows them, and one that leads to itself has no end.
        foreach (string path in Directory.GetFileSystemEntries(folder.Path, "*", SearchOption.AllDirectories))
            if (File.ResolveLinkTarget(path, false) == null)
                File.SetUnixFileMode(path, File.GetUnixFileMode(path) | UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        folder.Dispose();
    }

    [Fact]
    public async Task Everybody_gets_home_with_all_that_they_had_or_reads_which_file_is_in_the_way()
    {
        string rich = Path.Combine(folder.Path, "rich");
        Directory.CreateDirectory(rich);
        Assert.Equal("", await Play("rich", rich));
        // The return is played in a copy, as the rich folder is the source of all later ones and
        // has to stay as it is.
        var before = (await Play("return", Copy(rich, "sound"))).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(ReturningProcess.Home, before[^1]);

        var random = new Random(Seed);
        // ToList lays all faults here, one after the other. Left to the parallel loop, the order
        // in which the random numbers are drawn would vary.
        var cases = Enumerable.Range(0, Folders).Select(number =>
        {
            string copy = Copy(rich, $"{number}");
            return (Folder: copy, Fault: Spoil(copy, random));
        }).ToList();
        var failures = new System.Collections.Concurrent.ConcurrentBag<string>();
        await Parallel.ForEachAsync(cases, new ParallelOptions { MaxDegreeOfParallelism = 4 }, async (spoilt, _) =>
        {
            // A single line is an error and has to name the spoilt folder's path. Anything else
            // must equal the sound run line by line.
            string[] after = (await Play("return", spoilt.Folder)).Split('\n', StringSplitOptions.RemoveEmptyEntries);
            if (after.Length == 1 ? !after[0].Contains(spoilt.Folder) : !before.SequenceEqual(after))
                failures.Add($"{spoilt.Fault}: {string.Join(", ", after.Except(before))}");
        });
        // The processes end in any order, so the failures are sorted to keep reports comparable.
        Assert.True(failures.IsEmpty, $"{failures.Count} of {Folders}\n{string.Join('\n', failures.Order())}");
    }

    /// <summary>
    /// A variable that is missing or isn't a number gives the usual value.
    /// </summary>
    static int Number(string variable, int usual) => int.TryParse(Environment.GetEnvironmentVariable(variable), out int number) ? number : usual;

    /// <summary>Root may do everything, so it is left without that right.</summary>
    static async Task<string> Play(string work, string folder)
    {
        // The test assembly is itself the program that is started, with the kind of work and the
        // folder as its arguments.
        string[] words = [typeof(DamagedFolderTests).Assembly.Location, work, folder];
        var start = Environment.IsPrivilegedProcess
            ? new ProcessStartInfo("setpriv", ["--bounding-set=-all", "--inh-caps=-all", "dotnet", .. words])
            : new ProcessStartInfo("dotnet", words);
        (start.RedirectStandardOutput, start.RedirectStandardError) = (true, true);
        using var process = Process.Start(start)!;
        // Reading of the errors begins before the output is awaited. A child that fills a pipe
        // nobody reads would stop, and both would wait for ever.
        var errors = process.StandardError.ReadToEndAsync();
        string output = await process.StandardOutput.ReadToEndAsync();
        await process.WaitForExitAsync();
        // Errors are added only when the process failed, so warnings don't disturb the comparison.
        return process.ExitCode == 0 ? output : $"{output}{await errors}";
    }

    /// <summary>
    /// The archive mode of cp keeps rights, times and links. Copies lie in the temporary folder and
    /// go with it.
    /// </summary>
    string Copy(string source, string name)
    {
        string copy = Path.Combine(folder.Path, name);
        Process.Start("cp", ["-a", source, copy]).WaitForExit();
        return copy;
    }

    /// <returns>What was done.</returns>
    static string Spoil(string folder, Random random)
    {
        // The order in which a file system lists its files isn't fixed, so they are sorted before
        // a random number picks one.
        string[][] folders =
        [
            .. Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
                .GroupBy(Path.GetDirectoryName).Select(files => files.ToArray()),
        ];
        // A folder is drawn first and then a file in it, so a lone file comes up as often as a
        // whole folder of others. Both picks may be the same file, and then a swap changes
        // nothing.
        string path = Pick(), other = Pick();
        string name = Path.GetRelativePath(folder, path);
        // Next leaves out its upper bound: 0 to 8 for ordinary users, and 9 only with the rights
        // that chown needs. The 8 ends in the default case.
        switch (random.Next(Environment.IsPrivilegedProcess ? 10 : 9))
        {
            case 0:
                // Half the length is rounded down, so of 5 bytes 2 are left.
                File.WriteAllBytes(path, File.ReadAllBytes(path)[..(int)(new FileInfo(path).Length / 2)]);
                return $"{name} cut";
            case 1:
                File.WriteAllBytes(path, []);
                return $"{name} emptied";
            case 2:
                File.Delete(path);
                return $"{name} deleted";
            case 3:
                byte[] contents = File.ReadAllBytes(path);
                File.WriteAllBytes(path, File.ReadAllBytes(other));
                File.WriteAllBytes(other, contents);
                return $"{name} swapped with {Path.GetRelativePath(folder, other)}";
            case 4:
                // About one byte in 200 has all its bits turned, so a short file may come through
                // unchanged.
                File.WriteAllBytes(path, [.. File.ReadAllBytes(path).Select(value => random.Next(200) == 0 ? (byte)~value : value)]);
                return $"{name} with turned bits";
            case 5:
                File.SetUnixFileMode(path, noRights);
                return $"{name} unreadable";
            case 6:
                string parent = Path.GetDirectoryName(path)!;
                File.SetUnixFileMode(path, UnixFileMode.UserRead);
                File.SetUnixFileMode(parent, readOnly);
                return $"{name} and its folder read-only";
            case 7:
                File.Delete(path);
                Directory.CreateDirectory(path);
                return $"{name} a folder";
            case 9:
                // Root without its special rights still owns its own files. Only a file of another
                // user shows what it is like to be kept out.
                Process.Start("chown", ["nobody", path, Path.GetDirectoryName(path)!]).WaitForExit();
                return $"{name} and its folder somebody else's";
            default:
                File.Delete(path);
                // The link points to itself, so opening it fails although the name is there.
                File.CreateSymbolicLink(path, path);
                return $"{name} a loop of links";
        }

        // Most files are tables, so folders come first.
        string Pick() => random.GetItems(random.GetItems(folders, 1)[0], 1)[0];
    }
}

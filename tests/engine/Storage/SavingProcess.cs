/*
 * Makes purchases in a process of its own and checks what they left on the disk. Start launches
 * this assembly with "save" and the folder, and Run prints a number after each commit. Check needs
 * the last number printed, and the process must have ended, since a folder in use is refused.
 */
namespace Tessaron.Tests;

using System.Diagnostics;
using Tessaron.Engine;

/// <summary>A player who buys without end, in a process that can be killed at any moment.</summary>
static class SavingProcess
{
    const string Password = "0123456789abcdef0123456789abcdef";
    const int Fortune = 1_000_000_000;

    public static Process Start(string folder) => Process.Start(new ProcessStartInfo("dotnet", [typeof(SavingProcess).Assembly.Location, "save", folder])
    {
        RedirectStandardOutput = true,
    })!;

    /// <summary>Tells the number of each purchase once it is saved.</summary>
    public static void Run(string folder)
    {
        var files = new SaveFolder(folder, Password);
        var purse = files.Open("purse");
        var goods = files.Open("goods");
        var diary = files.Open("diary");
        // A new run goes on after the last saved purchase.
        for (int count = CountOf(goods) + 1; ; count++)
        {
            diary.Set("trying", count);
            // Varies the size of the file: 7919 characters for purchase 1, 3352 for purchase 8.
            diary.Set("page", new string('.', count * 7919 % 60_000));
            diary.Write();
            files.Commit(() =>
            {
                purse.Set("gold", Fortune - count);
                purse.Write();
                goods.Set("count", count);
                goods.Write();
                if (count % 2 == 0)
                    files.Delete("receipt");
                else
                    files.Open("receipt").Write();
            });
            Console.WriteLine(count);
            if (count % 3 == 0)
                MainThread.Run();
        }
    }

    /// <summary>Fails if a reported purchase is lost or one happened by halves.</summary>
    public static int Check(string folder, int reported)
    {
        using var files = new SaveFolder(folder, Password);
        int count = CountOf(files.Open("goods"));
        // The process may die between commit and printing, so one purchase more than reported is
        // allowed.
        Assert.InRange(count, reported, reported + 1);
        Assert.Equal(count == 0 ? 0 : Fortune - count, files.Open("purse") is var purse && purse.Has("gold") ? purse.Get<int>("gold") : 0);
        Assert.Equal(count % 2 != 0, files.Exists("receipt"));
        // The diary is written before the commit and outside it, so it may be one ahead.
        Assert.InRange(files.Open("diary") is var diary && diary.Has("trying") ? diary.Get<int>("trying") : 0, count, count + 1);
        return count;
    }

    static int CountOf(KeyValueFile goods) => goods.Has("count") ? goods.Get<int>("count") : 0;
}

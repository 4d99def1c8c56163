/*
 * Puts a small shell script in the place of the program that opens web pages, and checks what
 * Browser.Open makes of its ending and which arguments reach it. Each test has a temporary folder
 * of its own, in which Write creates the script at Opener.
 */
namespace Tessaron.Tests;

using System.Runtime.Versioning;
using Tessaron.Engine;

[SupportedOSPlatform("linux")]
public sealed class BrowserTests : IDisposable
{
    readonly TemporaryFolder folder = new();

    string Opener => Path.Combine(folder.Path, "opener");

    public void Dispose() => folder.Dispose();

    /// <summary>
    /// The sleeping script outlasts the limit of 1 given to Open and counts as success, exit 3 as
    /// failure. With null no script is written, so there is nothing to start.
    /// </summary>
    [Theory]
    [InlineData("exit 0", true)]
    [InlineData("exit 3", false)]
    [InlineData("exec sleep 2", true)]
    [InlineData(null, false)]
    public void A_page_is_open_when_its_opener_says_so_or_stays(string? opener, bool isOpen)
    {
        if (opener != null)
            Write(opener);
        Assert.Equal(isOpen, Browser.Open(new("https://example.com"), Opener, 1));
    }

    [Theory]
    [InlineData("https://example.com/$(touch spoilt)")]
    [InlineData("https://example.com/?a=1;touch spoilt&b=`touch spoilt`")]
    [InlineData("https://example.com/' \"\n--help %s")]
    public void An_address_stays_one_word_and_is_never_a_command(string address)
    {
        // Writes each argument on a line of its own beside the script, so a split address would
        // show as several lines.
        Write("""printf '%s\n' "$@" > "$0.heard" """);
        var page = new Uri(address);
        Assert.True(Browser.Open(page, Opener));
        Assert.Equal([page.AbsoluteUri], File.ReadAllLines(Opener + ".heard"));
        Assert.DoesNotContain(' ', page.AbsoluteUri);
        Assert.False(File.Exists("spoilt"));
    }

    void Write(string lines)
    {
        File.WriteAllText(Opener, $"#!/bin/sh\n{lines}\n");
        // The mode comes after the text, because it takes away the right to write.
        File.SetUnixFileMode(Opener, UnixFileMode.UserRead | UnixFileMode.UserExecute);
    }
}

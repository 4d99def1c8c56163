/*
 * Checks how Options.Read treats a command line: which values and combinations it refuses, and how
 * it reads those it accepts. A refusal is a FormatException whose message the player can read, so
 * the tests compare its words. Assert.Throws wants exactly that type, and a derived exception
 * would fail.
 */
namespace Tessaron.Tests;

using Tessaron.Desktop;

public sealed class OptionsTests
{
    /// <summary>
    /// The sentence has to begin with the option at fault, as in "--size needs", so that the player
    /// knows which word to change.
    /// </summary>
    [Theory]
    [InlineData("--server", "ftp://x")]
    [InlineData("--server", "localhost:8080")]
    [InlineData("--server", "http://127.0.0.1:65535")]
    [InlineData("--serve", "65535")]
    [InlineData("--date", "9999-12-31")]
    [InlineData("--until", "Infinity")]
    [InlineData("--class", "99")]
    [InlineData("--size", "99999x99999")]
    [InlineData("--world", "Quest")]
    public void A_value_that_leads_nowhere_is_refused_in_a_sentence(string option, string value) =>
        Assert.StartsWith($"{option} needs", Assert.Throws<FormatException>(() => Options.Read([option, value])).Message);

    /// <summary>The first one would grow an account on other servers than the player means.</summary>
    [Theory]
    [InlineData("--days 1 --server http://127.0.0.1:8080", "--server doesn't go together with --days.")]
    [InlineData("--world 3", "--world doesn't go together with the game.")]
    public void What_a_run_would_ignore_is_refused(string words, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => Options.Read(words.Split(' '))).Message);

    /// <summary>
    /// The word after --data is taken as its value even if it looks like an option. Here --server
    /// is a folder, and no address is expected after it.
    /// </summary>
    [Fact]
    public void A_folder_may_be_called_like_an_option() =>
        Assert.Equal("--server", Options.Read(["--days", "1", "--data", "--server"]).Data);

    /// <summary>The servers don't listen there by that name.</summary>
    [Fact]
    public void Servers_of_this_machine_are_found_by_its_name_too() =>
        Assert.Equal("http://127.0.0.1:8080/", $"{Options.Read(["--server", "http://localhost:8080"]).Server}");
}

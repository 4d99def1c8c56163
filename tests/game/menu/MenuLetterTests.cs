/*
 * Checks how letters and presents from the server turn into gems, and what remains when the list
 * fails or the game is killed. The constructor puts up the server, enters the menu once and waits
 * for its letters. The tests that count gems then set new answers, forget the recorded calls, load
 * the menu again and wait by counting list calls.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Server;

[Collection("game")]
public sealed class MenuLetterTests : IDisposable
{
    readonly StartedGame game = new();
    readonly TestServer server;

    public MenuLetterTests()
    {
        server = new(new InsideServers(game.Files.Path));
        game.EnterMenu();
        WaitForLetters();
    }

    public void Dispose() => game.Dispose();

    /// <summary>Letters with a gem each; one more has nothing that can be given, and presents never wait.</summary>
    [Theory]
    [InlineData(99, false, 0)]
    [InlineData(99, true, 5)]
    [InlineData(100, false, 100)]
    [InlineData(100, true, 105)]
    public void Presents_come_at_once_and_letters_when_a_hundred_wait(int letters, bool hasPresent, int gems)
    {
        // The empty letter shows that letters count by having something to give: 99 and the empty
        // one make a hundred entries, yet bring 0 gems, while 100 and the empty one bring 100.
        string list = string.Join(',', Enumerable.Range(0, letters).Select(i => Letter($"letter{i}", 1, isPresent: false))
            .Append(Letter("empty", 0, isPresent: false)).Concat(hasPresent ? [Letter("present", 5, isPresent: true)] : []));
        server.Answer("receive", """{"data":{}}""");
        server.AnswerPacked("list", $$$"""{"mbox":[{{{list}}}]}""", usual: 2);
        long before = DataStore.User.GetTotalGem();
        // Three list calls are on record from the constructor; left there, WaitForLetters would be
        // content at once.
        server.ForgetCalls();
        _ = Scene.Load("MainMenu");
        WaitForLetters();
        Assert.Equal(gems, DataStore.User.GetTotalGem() - before);
        Assert.Equal(hasPresent || letters == 100, server.Calls.Exists(call => call.StartsWith("receive")));
    }

    [Fact]
    public void Two_letters_of_one_moment_are_both_kept()
    {
        for (int letter = 0; letter < 3; letter++)
            DataStore.Message.AddLocalMessage(new() { Id = "1741600000000" });
        Assert.Equal(3, DataStore.Message.GetLocalMessageList().Select(letter => letter.Id).Distinct().Count());
    }

    [Fact]
    public void A_box_that_could_not_be_opened_is_no_empty_one()
    {
        var box = Scene.Find<MessageBoxManager>()!;
        DataStore.Message.AddLocalMessage(new() { Id = "1" });
        server.Answer("list", """{"errCode":"40001"}""", 400);
        game.RunUntil(() => game.Tap("Home/Mail"));
        game.RunUntil(() => game.Tap("Buttons/Button"));
        game.RunUntil(() => !box.IsOpen);
        game.Run(60);
        // A failed list must not be taken for a box without letters, so the notice stays lit.
        Assert.True(box.NoticeIcon.IsActive());
    }

    [Fact]
    public void A_killed_game_has_the_present_or_still_the_claim_to_it()
    {
        server.Answer("receive", """{"data":{}}""");
        server.AnswerPacked("list", $$"""{"mbox":[{{Letter("present", 5, isPresent: true)}}]}""", usual: 2);
        long before = DataStore.User.GetTotalGem();
        server.ForgetCalls();
        using var saves = new SavePoints(game.Files);
        _ = Scene.Load("MainMenu");
        WaitForLetters();
        // Gems gained and claims on record, one pair for each state of the saves: first neither,
        // then the claim, then five gems with the claim gone. The gems and the end of the claim
        // have to be saved together, or a state such as (5, 1) would show.
        Assert.Equal([(0, 0), (0, 1), (5, 0)], saves.Look(() => (DataStore.User.GetTotalGem() - before, DataStore.Message.GetClaimedMessages().Count)));
    }

    /// <summary>They come after the lists of friends and of offers.</summary>
    void WaitForLetters()
    {
        game.RunUntil(() => server.Calls.Count(call => call.StartsWith("list")) == 3);
        game.Run(60);
    }

    static string Letter(string id, int gems, bool isPresent) =>
        $$"""{"id":"{{id}}","cr":true,"isPresent":{{(isPresent ? "true" : "false")}},"item":[{"iid":0,"type":2,"n":{{gems}}}]}""";
}

/*
 * Walks an account through its deletion in the running game and checks what remains: three
 * notices, the typed id, the last question, then the server's status until it ends. The
 * constructor gives a known account some gold, notes its id before a deletion can wipe it, and
 * opens the settings. Accept leads up to the last question, the server's answers are replaced call
 * by call, and State sums up the outcome.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Server;
using Tessaron.Util;

[Collection("game")]
public sealed class DeletionTests : IDisposable
{
    /// <summary>
    /// Tells the accounts apart: a total below it means a new account, at least this much means the
    /// old one was kept.
    /// </summary>
    const long Gold = 9_876_543;

    readonly StartedGame game = new(isKnown: true);
    readonly TestServer server;
    readonly string id;

    public DeletionTests()
    {
        server = new(new InsideServers(game.Files.Path));
        game.EnterMenu();
        DataStore.User.AddGold(Gold, PaymentType.Free);
        id = DataStore.User.GetId();
        game.OpenSettings();
    }

    /// <summary>
    /// (true, false) is an untouched account, (true, true) a deletion under way and (false, false)
    /// an account that is gone.
    /// </summary>
    static (bool HasAccount, bool IsDeleting) State => (DataStore.User.GetId() != "", DataStore.User.GetUserDataDeleteFlag());

    static string NewestText => Director.I.Object.Find("Overlay/Dialogs")!.Children[^1].Find("Window/Content")!.Get<Label>()!.Text;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_notice_has_to_be_looked_at_and_any_dialog_can_be_closed()
    {
        game.WaitAndTap("Account/Row/Delete");
        foreach (int seconds in new[] { 3, 5, 5 })
        {
            game.RunUntil(() => ScriptTarget.Find("Notice/Window/Next") != null);
            var button = FindButton("Notice/Window/Next");
            // With 3 the label has to read 3, 2 and 1 in turn. Each tap falls while the button
            // still counts, and the next pass would wait in vain if a tap had closed the notice.
            for (int left = seconds; left > 0; left--)
            {
                game.RunUntil(() => TextOf(button) == left.ToString());
                game.Tap("Notice/Window/Next");
            }
            game.RunUntil(() => button.IsEnable);
            Assert.Equal("OK", TextOf(button));
            game.WaitAndTap("Notice/Window/Next");
        }
        game.RunUntil(() => ScriptTarget.Find("OwnId/Window/Close") != null);
        game.PressBack();
        game.Run(30);
        game.WaitAndTap("Account/Row/Delete");
        game.RunUntil(() => TextOf(FindButton("Notice/Window/Next")) == "3");
        game.WaitAndTap("Notice/Window/Close");
        game.WaitAndTap("Back");
        game.RunUntil(() => Scene.IsLoaded("MainMenu"), 2000);
        Assert.Equal((true, false), State);
    }

    [Fact]
    public void Only_the_own_id_leads_on_and_then_nothing_is_left()
    {
        // Changes the first character alone, so the id keeps its length and is sure to be wrong:
        // 123456789 becomes 223456789, and a first character other than 1 turns into 1.
        Accept((id[0] == '1' ? '2' : '1') + id[1..]);
        game.WaitAndTap("FullScreen");
        Assert.False(game.Tap("Last/Window/Delete"));
        Accept(id, isAgain: true);
        game.WaitAndTap("Last/Window/Delete");
        game.WaitAndTap("Done/Window/Anywhere");
        Assert.Equal((false, false), State);
        Assert.Empty(DataStore.Download.GetMasterInfo());
        game.RunUntil(() => Scene.IsLoaded("Splash"), 2000);
        game.EnterMenu(isNewcomer: true);
        Assert.NotEqual(id, DataStore.User.GetId());
        Assert.True(DataStore.User.GetTotalGold() < Gold);
    }

    /// <summary>
    /// The first row fails the call that starts the deletion, the others the status call after a
    /// good start.
    /// </summary>
    [Theory]
    [InlineData("delete", """{"errCode":"50000"}""", 400, "couldn't be started")]
    [InlineData("state", """{"data":{"status":"FAILED"}}""", 200, "The deletion failed")]
    [InlineData("state", """{"data":{"status":"TIMED_OUT"}}""", 200, "took too long")]
    [InlineData("state", """{"data":{"status":"ABORTED"}}""", 200, "cancelled")]
    [InlineData("state", """{"data":{"status":"ON_HOLIDAY"}}""", 200, "contact support")]
    [InlineData("state", """{"errCode":"50000"}""", 400, "contact support")]
    public void A_deletion_that_fails_leaves_everything_and_says_why(string call, string answer, int status, string told)
    {
        // Set first, so that the row for delete can replace it with its error on the next line.
        server.Answer("delete", """{"data":{}}""");
        server.Answer(call, answer, status);
        Accept(id);
        game.WaitAndTap("Last/Window/Delete");
        game.RunUntil(() => ScriptTarget.Find("FullScreen") != null, 2000);
        Assert.Contains(told, NewestText);
        game.WaitAndTap("FullScreen");
        game.RunUntil(() => Scene.IsLoaded("Splash"), 2000);
        Assert.Equal((true, false), State);
        Assert.True(DataStore.User.GetTotalGold() >= Gold);
        Assert.False(Director.I.Dialog.IsActiveLoadingDialog);
    }

    [Fact]
    public void A_killed_game_still_has_everything_or_nothing_and_knows_what_was_under_way()
    {
        Accept(id);
        game.RunUntil(() => ScriptTarget.Find("Last/Window/Delete") != null);
        using var saves = new SavePoints(game.Files);
        game.WaitAndTap("Last/Window/Delete");
        game.RunUntil(() => ScriptTarget.Find("Done/Window/Anywhere") != null, 2000);
        // The mark is saved before the account is removed, and no save shows a missing account
        // with the mark still set.
        Assert.Equal([(true, false), (true, true), (false, false)], saves.Look(() => State));
    }

    /// <summary>The game was closed in the middle; what has come of it is told before anything else.</summary>
    [Theory]
    [InlineData("RUNNING", "SUCCEEDED", false)]
    [InlineData("RUNNING", "ABORTED", true)]
    public void The_next_start_follows_a_deletion_up(string first, string then, bool isKept)
    {
        DataStore.User.SaveUserDataDeleteFlag(true);
        server.Answer("state", $$$"""{"data":{"status":"{{{first}}}"}}""");
        server.ForgetCalls();
        _ = Scene.Load("MainMenu");
        // Three status calls show that RUNNING makes the game ask again; ForgetCalls above keeps
        // earlier calls out of the count.
        game.RunUntil(() => server.Calls.Count == 3, 2000);
        server.Answer("state", $$$"""{"data":{"status":"{{{then}}}"}}""");
        game.WaitAndTap(isKept ? "FullScreen" : "Done/Window/Anywhere");
        game.RunUntil(() => Scene.IsLoaded("Splash"), 2000);
        // Following up asks for the status alone and must not order a second deletion.
        Assert.All(server.Calls, call => Assert.StartsWith("state", call));
        Assert.Equal((isKept, false), State);
    }

    /// <summary>Nobody could log in any more, nor begin anew.</summary>
    [Fact]
    public void A_deletion_of_which_the_game_never_heard_ends_at_the_next_login()
    {
        // The page isn't JSON, so the game learns no status, although the delete call itself was
        // answered as usual.
        server.Answer("state", "<html>Welcome to our café</html>");
        Accept(id);
        game.WaitAndTap("Last/Window/Delete");
        game.WaitAndTap("FullScreen");
        game.RunUntil(() => Scene.IsLoaded("Splash"), 2000);
        // For the game the deletion has failed: the account stays and the mark is cleared, so it
        // is left to the login to find out.
        Assert.Equal((true, false), State);
        server.AnswerAsUsual("state");
        game.WaitAndTap("Canvas/Panel");
        game.WaitAndTap("Buttons/Button");
        game.WaitAndTap("Canvas/Panel");
        game.WaitAndTap("Done/Window/Anywhere");
        Assert.Equal((false, false), State);
        game.RunUntil(() => Scene.IsLoaded("Splash"), 2000);
    }

    /// <summary>Up to the last question.</summary>
    void Accept(string typed, bool isAgain = false)
    {
        if (!isAgain)
        {
            game.WaitAndTap("Account/Row/Delete");
            for (int notice = 0; notice < 3; notice++)
            {
                // Find comes first because FindButton throws while the notice is missing.
                game.RunUntil(() => ScriptTarget.Find("Notice/Window/Next") != null && FindButton("Notice/Window/Next").IsEnable);
                game.WaitAndTap("Notice/Window/Next");
                // Gives the confirmed notice time to go; otherwise the next pass could take its
                // button, still enabled, for that of the following one.
                game.Run(40);
            }
        }
        game.RunUntil(() => ScriptTarget.Find("OwnId/Window/Next") != null);
        SettingsVisit.Write("Left", typed[..3]);
        SettingsVisit.Write("Middle", typed[3..6]);
        // Two fields aren't enough on the first visit. On a second one the right field still holds
        // its old text, so the check is dropped.
        Assert.False(FindButton("OwnId/Window/Next").IsEnable && !isAgain);
        SettingsVisit.Write("Right", typed[6..]);
        game.WaitAndTap("OwnId/Window/Next");
    }

    static CommonButton FindButton(string path) => Scene.Current.Roots.Select(root => root.Find($"Deletion/{path}")).OfType<SceneObject>().Single().Get<CommonButton>()!;

    static string TextOf(CommonButton button) => button.Object.GetBelow<Label>()!.Text;
}

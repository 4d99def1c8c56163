/*
 * Tests what the calls have in common, whatever they ask for: keeping and renewing the login
 * ticket, repeating a call that got no answer, and leading an error to the caller, to a dialog or
 * to the title screen. AppRestClient serves as the way in, and a TestServer gives the prepared
 * answers. The constructor only prepares the login; a test that needs a ticket calls LogIn first.
 * Callbacks write into heard, and the dialogs are looked up under Overlay/ErrorDialogs.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;
using Tessaron.Util;
using static Tessaron.Network.ServerConfig;

[Collection("game")]
public sealed class RestClientTests : IDisposable
{
    const string Login = """{"data":{"token":"ticket","lcnt":3,"rw":true}}""", TooLate = """{"errCode":40101}""";

    readonly StartedGame game = new();
    readonly TestServer server;
    readonly List<string> heard = [];

    public RestClientTests()
    {
        server = new(new InsideServers(game.Files.Path));
        server.Answer("login", Login);
    }

    public void Dispose()
    {
        // The ticket is static; left in place, it would log in the next test as well.
        RestClient.ResetJWT(InvokeUrlKind.Main);
        game.Dispose();
    }

    [Fact]
    public void A_login_is_kept_for_later_calls()
    {
        LogIn();
        Assert.Equal((true, "ticket", 3, true), (RestClient.ExistJWT(InvokeUrlKind.Main), RestClient.GetJWT(InvokeUrlKind.Main), DataStore.Login.GetLoginCount(), DataStore.Login.GetResetWeekly()));
        Assert.Equal("""login {"id":"","passwd":"","rank":0,"cp":0}""", server.Calls[^1]);

        // This answer lacks lcnt and rw. It must be refused as a whole, so the ticket from the
        // first login stays and "half" is never stored.
        server.Answer("login", """{"data":{"token":"half"}}""");
        AppRestClient.Login(null, code => heard.Add($"{code}"));
        game.Run(5);
        Assert.Equal(("50016", "ticket"), (heard[^1], RestClient.GetJWT(InvokeUrlKind.Main)));
    }

    /// <summary>What the caller hears, and what the player sees.</summary>
    [Theory]
    [InlineData(200, """{"data":{"time":7}}""", "7", "7", false)]
    [InlineData(200, "{}", "error 50013", "", false)]
    [InlineData(200, "<html>", "error 0", "error 0", false)]
    [InlineData(202, "{}", "error 50014", "error 50014", false)]
    [InlineData(400, """{"errCode":40021}""", "error 40021", "error 40021", false)]
    [InlineData(404, "<html>", "error 0", "error 0", false)]
    [InlineData(403, """{"errCode":7}""", "", "", true)]
    [InlineData(502, "<html>", "", "", true)]
    public void Every_answer_ends_somewhere(int status, string body, string inForeground, string inBackground, bool returnsToTitle)
    {
        // No LogIn comes before this, as the time may be asked without a ticket. Caller errors
        // sound the same in both passes except for 200 with {}, which only a foreground call
        // reports. When the way leads to the title, the caller hears nothing.
        server.Answer("time", body, status);
        foreach (bool isBackground in new[] { true, false })
        {
            heard.Clear();
            AppRestClient.GetServerTime(time => heard.Add($"{time}"), code => heard.Add($"error {code}"), isBackground);
            // Only a foreground call blocks the screen while it waits, and the loading dialog must
            // be gone after every kind of answer, or the player would be stuck.
            Assert.Equal(!isBackground, Director.I.Dialog.IsActiveLoadingDialog);
            game.Run(5);
            Assert.False(Director.I.Dialog.IsActiveLoadingDialog);
            Assert.Equal(isBackground ? inBackground : inForeground, string.Join(' ', heard));
        }
        // The dialogs of both passes pile up, so one for each pass makes 2.
        Assert.Equal(returnsToTitle ? 2 : 0, Director.I.Object.Find("Overlay/ErrorDialogs")!.Children.Count);
    }

    [Fact]
    public void Without_an_answer_the_player_decides()
    {
        // With null the server stays silent, which is no error code: the player is asked whether
        // to repeat, button 1, or to give up, button 0.
        server.Answer("time", null);
        Ask();
        game.Run(30);
        // Somebody else's trouble meanwhile is the same trouble.
        Ask();
        game.Run(30);
        Press(1);
        // The repeat now meets a dead network, so the question has to come back before the next
        // Press(1) finds its button.
        server.HasNetwork = false;
        game.RunUntil(() => server.Calls.Count == 3);
        game.Run(60);
        server.HasNetwork = true;
        server.Answer("time", """{"data":{"time":7}}""");
        Press(1);
        game.RunUntil(() => heard.Count > 0);
        // Two questions were asked but one "7" is heard: the second was taken into the trouble
        // already on screen and brings no answer of its own.
        Assert.Equal("7", Assert.Single(heard));

        server.Answer("time", null);
        game.PressBack();
        Ask();
        // Whoever still strikes a key doesn't mean the title.
        for (int stroke = 0; stroke < 9; stroke++)
        {
            game.Run(10);
            game.PressBack();
        }
        // Nine strokes of the back key later the question is still open with its second button, so
        // the key has chosen nothing.
        Assert.NotNull(OpenDialog()?.GetButton(1));
        game.Run(60);
        Press(0);
        // Giving up brings another dialog, recognised by having no button 1. Only its button leads
        // to the title.
        game.RunUntil(() => OpenDialog()?.GetButton(1) == null && OpenDialog() != null);
        game.Run(30);
        Press(0);
        game.RunUntil(() => Director.I.Scene.CheckScene(SceneName.Splash));

        void Ask() => AppRestClient.GetServerTime(time => heard.Add($"{time}"), null, false);

        // The answer comes from another thread, which may be slow.
        void Press(int button)
        {
            game.RunUntil(() => OpenDialog()?.GetButton(button) != null);
            OpenDialog()!.GetButton(button)!.ClickCallback!();
        }
    }

    /// <summary>The second message goes with the old scene.</summary>
    [Fact]
    public void Two_failures_at_once_lead_to_the_title_once()
    {
        Log.IsStrict = true;
        try
        {
            RestClient.ErrorReturnTop("One", null);
            RestClient.ErrorReturnTop("Two", null);
            // A single tap has to be enough, although two messages were raised.
            game.RunUntil(() => game.Tap("Buttons/Button"));
            game.RunUntil(() => Scene.IsLoaded("Splash"));
            // A second change of scene would come a little later than the first, so the game runs
            // on before the log is read.
            game.Run(10);
            Assert.DoesNotContain(Log.Errors, error => error.Contains(nameof(SceneName.Splash)));
        }
        finally
        {
            // The switch is static, so it is put back even if an assertion fails.
            Log.IsStrict = false;
        }
    }

    /// <summary>Another failure leads to the title, too, whatever is asked just then.</summary>
    [Fact]
    public void A_question_that_goes_with_its_screen_tells_nothing_at_the_title()
    {
        server.Answer("time", null);
        AppRestClient.GetServerTime(_ => { }, null, false);
        game.RunUntil(() => OpenDialog() != null);
        // The scene changes while the question is still open, and nobody has answered it. It has
        // to vanish with the old screen, without a message at the title.
        Director.I.Scene.ChangeScene(SceneName.Splash, true);
        game.RunUntil(() => Scene.IsLoaded("Splash"));
        game.Run(10);
        Assert.Null(OpenDialog());
    }

    [Fact]
    public void A_login_that_has_run_out_is_renewed_a_few_times()
    {
        LogIn();
        int refusals = 1;
        // The test counts down refusals: with 1 the first call is refused and the second succeeds.
        // That makes two logins, the one from LogIn and one renewal. The function builds a new
        // response for each call.
        server.Answer("isheld", () => refusals-- > 0
            ? new(System.Net.HttpStatusCode.Unauthorized) { Content = new StringContent(TooLate) }
            : new() { Content = new StringContent("""{"data":{"freeGacha":true}}""") });
        Ask(false);
        Assert.Equal("True 2", $"{heard[^1]} {CountLogins()}");

        refusals = int.MaxValue;
        Ask(true);
        // In the background a refusal is dropped: no new login and no callback, so the last entry
        // is still the "True" from before.
        Assert.Equal("True 2", $"{heard[^1]} {CountLogins()}");
        Ask(false);
        // In the foreground the client renews up to RetryLimit times, on top of the two logins so
        // far, and then gives the error to the caller.
        Assert.Equal($"error 40101 {2 + RestClient.RetryLimit}", $"{heard[^1]} {CountLogins()}");

        void Ask(bool isBackground)
        {
            AppRestClient.GetGachaEventHeld(held => heard.Add($"{held.IsFreeGacha}"), code => heard.Add($"error {code}"), isBackground);
            game.Run(60);
        }

        int CountLogins() => server.Calls.Count(call => call.StartsWith("login"));
    }

    [Fact]
    public void Who_isnt_logged_in_is_sent_back_before_anything_leaves()
    {
        // The missing ticket is noticed on the client's side, so a dialog opens, neither callback
        // runs and the server gets no call.
        AppRestClient.GetGachaData("1", _ => heard.Add("answer"), _ => heard.Add("error"));
        game.Run(5);
        Assert.NotNull(OpenDialog());
        Assert.Empty(heard);
        Assert.Empty(server.Calls);
    }

    [Fact]
    public void Packed_lists_become_records()
    {
        LogIn();
        server.AnswerPacked("list", """{"time":"9","list":[{"id":12,"mtc":1,"ctd":1,"rt":60}]}""");
        // This answer has no id, and the record's Id then prints as nothing, which gives "[]"
        // below.
        server.AnswerPacked("gacha", """{"list":[]}""");
        AppRestClient.GetEventQuestList(answer => heard.Add($"{answer.Time} {answer.Quests[0].QuestId} {answer.Quests[0].TrackPoint}"), null, false);
        game.Run(5);
        AppRestClient.GetGachaData("a&b", gacha => heard.Add($"[{gacha.Id}]"), null);
        game.Run(5);
        // From the first list come the time, sent as a string, the quest 12, and Clear, which the
        // client derives for a record with mtc 1 and ctd 1.
        Assert.Equal(["9 12 Clear", "[]"], heard);
    }

    void LogIn()
    {
        AppRestClient.Login(null, null);
        // The answer is handled while the game runs; without this the next call would go out
        // before the ticket is stored.
        game.Run(5);
    }

    /// <summary>
    /// The newest dialog is the last child; null means that none is open.
    /// </summary>
    static StandardCommonDialog? OpenDialog() => Director.I.Object.Find("Overlay/ErrorDialogs")!.Children.LastOrDefault()?.Get<StandardCommonDialog>();
}

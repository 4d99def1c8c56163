/*
 * Checks links that open the game, the payment slip under hasty input, and achievements before and
 * after a sign-in. The tests move the game on by hand, so an answer from the slip is awaited after
 * the game has run and the button was used. One test has a fake platform that holds back its
 * answers to show the order of reports; the other achievement tests use the service that the game
 * starts with.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What the game tells the platform, and hears from it.</summary>
[Collection("game")]
public sealed class PlatformTests : IDisposable
{
    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A query without an equals sign or with two of them is dropped, an empty value is kept and
    /// the first of two equal keys wins, so flag&amp;a=b=c&amp;k=&amp;k=2 leaves just k=. The host
    /// party gives None, while text that is no link raises no event and leaves null.
    /// </summary>
    [Theory]
    [InlineData("tessaron://oauth2?a=1&b=2", SchemeManager.HostType.OAuth2, "a=1 b=2")]
    [InlineData("tessaron://party?flag&a=b=c&k=&k=2", SchemeManager.HostType.None, "k=")]
    [InlineData("tessaron://oauth2", SchemeManager.HostType.OAuth2, "")]
    [InlineData("no link", null, "")]
    public void Links_are_taken_apart(string link, SchemeManager.HostType? host, string queries)
    {
        SchemeManager.HostType? heard = null;
        Director.I.Scheme.OnDeepLinkEvent += (type, _) => heard = type;
        Director.I.Scheme.OnDeepLinkActivated(link);
        Assert.Equal((host, queries), (heard, string.Join(' ', Director.I.Scheme.Queries.Select(pair => $"{pair.Key}={pair.Value}"))));
    }

    /// <summary>Money goes only when its button has been seen for a moment.</summary>
    [Fact]
    public async Task Whoever_hammers_keys_pays_nothing()
    {
        var answer = PaymentScreen.Ask(new(new("tessaron.gem120", true), "120 gems", 1.19m, "USD", "$1.19"));
        game.Run(30);
        while (KeyFocus.Current?.Name != "Pay")
            game.Press(Key.Right);
        // Five strokes with short gaps must not pay, though the button has the focus; after a rest
        // a single one does.
        for (int stroke = 0; stroke < 5; stroke++)
        {
            game.Press(Key.Enter);
            game.Run(10);
        }
        Assert.False(answer.IsCompleted);
        game.Run(60);
        game.Press(Key.Enter);
        game.RunUntil(() => answer.IsCompleted);
        Assert.Equal(StoreOutcome.Paid, await answer);
    }

    /// <summary>The slip may come up under a mouse that clicks on a price again and again.</summary>
    [Fact]
    public async Task Whoever_goes_on_clicking_pays_nothing()
    {
        // The taps before and after the slip opens hit the same spot, as those of a mouse that
        // isn't moved.
        game.Canvas.Tap(700, 240);
        var answer = PaymentScreen.Ask(new(new("tessaron.gem120", true), "120 gems", 1.19m, "USD", "$1.19"));
        for (int click = 0; click < 30; click++)
        {
            game.Canvas.Tap(700, 240);
            game.Run(15);
        }
        Assert.False(answer.IsCompleted);
        game.RunUntil(() => game.Tap("Pay"));
        Assert.Equal(StoreOutcome.Paid, await answer);
    }

    /// <summary>One after the other, whatever the answer; what the platform knows isn't told again.</summary>
    [Fact]
    public void Worlds_that_were_climbed_without_a_profile_are_told_at_the_next_sign_in()
    {
        var platform = new Platform();
        Services.Achievements = platform;
        // World 2 is already complete on the fake platform and so isn't told. World 11 isn't told
        // either, as the last comparison shows.
        foreach (int world in new[] { 1, 2, 5, 11 })
            DataStore.Stage.SaveStageList([new() { StageKind = StageKind.NormalStage, Id = world, Difficulty = 1, ClearCount = 1 }]);
        Director.I.Achievement.WorldClear(1, null);
        game.Run(5);
        Assert.Empty(platform.Reports);
        Director.I.Achievement.ManuallySignIn(null);
        game.Run(5);
        // World 5 waits while the first answer is open. The answer false doesn't stop the rest.
        Assert.Equal(["world-1"], platform.Reports);
        platform.Answer.SetResult(false);
        game.Run(5);
        Assert.Equal(["world-1", "world-5"], platform.Reports);
    }

    [Fact]
    public void The_profile_on_this_machine_remembers()
    {
        var manager = Director.I.Achievement;
        bool? isKnown = null;
        // The automatic sign-in finds no profile and answers false; the manual one makes it.
        manager.AutoSignIn(answer => isKnown = answer);
        game.RunUntil(() => isKnown != null);
        Assert.False(isKnown);
        manager.ManuallySignIn(answer => isKnown = answer);
        game.RunUntil(() => isKnown == true);
        manager.WorldClear(3, null);
        game.Run(5);
        IReadOnlyList<(string Id, double Percent)>? all = null;
        com.qorv.PlatformSocial.SocialUtility.LoadAchievements(loaded => all = loaded);
        game.RunUntil(() => all != null);
        Assert.Equal(["world-3"], all!.Where(one => one.Percent >= 100).Select(one => one.Id));
        // All ten are listed, whether reached or not, but just world 3 is complete.
        Assert.Equal(10, all!.Count);
    }

    [Fact]
    public void Achievements_make_a_profile_by_a_tap_but_never_by_the_back_key()
    {
        // The back key comes first, because the tap leaves a profile behind that would spoil its
        // check.
        foreach (bool goesBack in new[] { true, false })
        {
            Director.I.Achievement.ShowAchievementsUI();
            game.Run(60);
            if (goesBack)
                game.PressBack();
            else
                Scene.Find<StandardCommonDialog>()!.GetFullScreenButton().Clicked!();
            game.Run(60);
            Assert.Null(Scene.Find<StandardCommonDialog>());
            Assert.Equal((!goesBack, !goesBack), (Services.Achievements.IsSignedIn, Services.Achievements.IsShown));
        }
    }

    sealed class Platform : IAchievements
    {
        public readonly List<string> Reports = [];
        public readonly TaskCompletionSource<bool> Answer = new();

        public bool IsSignedIn { get; private set; }
        public bool IsShown => false;

        /// <summary>
        /// The assignment is also the answer: it signs in and gives true, silent or not.
        /// </summary>
        public Task<bool> SignIn(bool isSilent) => Task.FromResult(IsSignedIn = true);

        public void Show() { }

        public Task<IReadOnlyList<(string Id, double Percent)>> Load() => Task.FromResult<IReadOnlyList<(string, double)>>([("world-2", 100)]);

        public Task<bool> Report(string id, double percent)
        {
            Reports.Add(id);
            // Each report shares this one task, so once the test has set it, later reports are
            // answered at once.
            return Answer.Task;
        }
    }
}

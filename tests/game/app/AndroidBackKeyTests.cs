/*
 * Checks who gets a press of the back key, and what is heard of it. The constructor registers a
 * callback for the screen and then one for the dialog, so the dialog is the last that asked. Both
 * write into one string, whose order and content the tests compare after game.PressBack. The key
 * belongs to the Director of the started game, so the game has to be made first.
 */
namespace Tessaron.Tests;

using R3;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class AndroidBackKeyTests : IDisposable
{
    readonly StartedGame game = new();
    readonly AndroidBackKey key = Director.I.BackKey;
    readonly SceneObject screen = new("Screen"), dialog = new("Dialog");
    string pressed = "";

    public AndroidBackKeyTests()
    {
        key.AddKeyCallback(screen, () => pressed += "screen ", true);
        key.AddKeyCallback(dialog, () => pressed += "dialog ", true);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Goes_to_the_last_one_that_asked_once_for_each_press()
    {
        // The screen is on the list already, so this second callback neither replaces the first
        // nor moves it before the dialog's.
        key.AddKeyCallback(screen, () => pressed += "again ", true);
        // Held down for five frames, the key still counts as one press.
        InputFeed.Press(Key.Escape, true);
        game.Run(5);
        InputFeed.Press(Key.Escape, false);
        dialog.Destroy();
        game.PressBack();
        key.RemoveKeyCallback(screen);
        game.PressBack();
        Assert.Equal("dialog screen ", pressed);
    }

    /// <summary>As the button that leads back does.</summary>
    [Fact]
    public void Clicks_unless_something_else_is_heard_or_nothing_happens()
    {
        var sound = Director.I.Sound;
        sound.LoadCommonSound();
        game.RunUntil(() => sound.IsLoadedSE(SeDefine.ButtonOK) && sound.IsLoadedSE(SeDefine.CloseDialog));
        game.PressBack();
        // This callback makes a sound of its own, so the usual click stays away. The one below has
        // no callback at all and is silent, which leaves two sounds for three presses.
        key.AddKeyCallback(new("Window"), () => sound.PlaySe(SeDefine.CloseDialog), true);
        game.PressBack();
        key.AddKeyCallback(new("Question"), null, true);
        game.PressBack();
        Assert.Equal([SeDefine.ButtonOK, SeDefine.CloseDialog], sound.SeSoundPlayers.Where(player => player.IsPlaying).Select(player => player.Se));
    }

    /// <summary>The day's stamp and midnight come all the same while the player reads that a call has failed.</summary>
    [Fact]
    public void A_message_about_an_error_is_answered_before_what_has_opened_below()
    {
        var dialogs = Director.I.Dialog;
        dialogs.OpenDialogObservable(null, "It failed", "OK", isError: true).Subscribe(_ => pressed += "error ");
        game.Run(60);
        dialogs.OpenDialog(null, "Midnight", "OK", () => pressed += "midnight ");
        for (int i = 0; i < 2; i++)
        {
            // Sixty frames let the dialog on top settle before the key is pressed.
            game.Run(60);
            game.PressBack();
        }
        game.Run(60);
        Assert.Equal("error midnight ", pressed);
    }

    /// <summary>
    /// The data is made without a test object, so each action is handed the one it shall change.
    /// </summary>
    public static TheoryData<string, Action<AndroidBackKeyTests>> Blocks => new()
    {
        { "switched off", test => test.key.SetEnabled(false) },
        { "the last one is disabled", test => test.key.SetEnabledCallback(test.dialog, false) },
        { "the last one isn't seen", test => test.dialog.IsActiveSelf = false },
        { "the screen is covered", _ => Director.I.Fade.FadeOut(null, 0, false) },
        { "the list was cleared", test => test.key.ClearList() },
    };

    [Theory]
    [MemberData(nameof(Blocks))]
    public void Nobody_else_gets_it(string reason, Action<AndroidBackKeyTests> block)
    {
        // Both callbacks are registered by now. An empty string shows that the press doesn't fall
        // through to the screen when the dialog can't take it.
        block(this);
        game.PressBack();
        Assert.True(pressed == "", reason);
    }
}

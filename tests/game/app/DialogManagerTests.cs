/*
 * Checks dialogs from opening to answer, together with the cover and the back key that keep input
 * off while they move. Most tests open a dialog, run frames until the cover has gone, answer by a
 * button, the back key or a tap, and wait for the dialog to go. Callbacks and observers write into
 * lists or counters, which show what was answered and how often. Error messages, loading dialogs
 * and tips have tests of their own, as they follow other rules.
 */
namespace Tessaron.Tests;

using R3;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class DialogManagerTests : IDisposable
{
    readonly StartedGame game = new();
    readonly DialogManager dialogs = Director.I.Dialog;
    readonly List<int> answers = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_back_key_answers_like_the_first_button_and_the_dialog_goes()
    {
        string heard = "";
        var dialog = dialogs.OpenDialog("Title", "Body", "No", () => heard += "no ", "Yes", () => heard += "yes ");
        // The dialog is still moving in, so a press now would be lost. The cover has to go before
        // the back key is tried.
        Assert.Equal((true, false), (StartedGame.IsCovered, Director.I.BackKey.IsEnabled));
        game.RunUntil(() => !StartedGame.IsCovered);
        game.PressBack();
        game.RunUntil(() => !dialog.IsAlive());
        Assert.Equal("no ", heard);
        Assert.Equal((false, true), (StartedGame.IsCovered, Director.I.BackKey.IsEnabled));
    }

    /// <summary>Four clicks in a row on a price paid it.</summary>
    [Fact]
    public void Nobody_clicks_through_a_question_that_costs_something()
    {
        const int Clicks = 6, Pause = 18;
        int paid = 0;
        // This first question only shows where Yes stands on the screen. It is removed again, so
        // that clicks can fall on that place before the real one opens.
        var answer = Ask();
        game.RunUntil(() => !StartedGame.IsCovered);
        var place = answer.OnScreen.Center;
        dialogs.RemoveAllDialog();
        Click();
        Ask();
        // Six clicks, each followed by 18 frames, make 108 frames in which the place of Yes is hit
        // again and again. None may pay, and only a click after the cover has gone does.
        for (int click = 0; click < Clicks; click++)
        {
            Click();
            game.Run(Pause);
            Assert.Equal(0, paid);
        }
        game.RunUntil(() => !StartedGame.IsCovered);
        Click();
        game.RunUntil(() => paid > 0);

        CanvasRect Ask() => dialogs.OpenDialog("Buy?", "", "No", null, "Yes", () => paid++).BeginWithNo().GetButton(1)!.Get<CanvasRect>()!;

        void Click() => game.Canvas.Tap(place.X, place.Y);
    }

    /// <summary>It may cost gems or weapons.</summary>
    [Fact]
    public void What_the_player_agrees_to_is_done_once_when_the_question_has_gone()
    {
        var done = new List<string>();
        foreach (int answer in new[] { 0, 1 })
        {
            var question = dialogs.OpenDialog("Sell?", "", "No", null, "Yes", null).OnYes(() => done.Add($"{answer}"));
            game.RunUntil(() => !StartedGame.IsCovered);
            var button = question.GetButton(answer)!;
            // Called twice without a frame between, the button must still act once. Nothing is
            // done yet, as the action waits for the dialog to go.
            button.ClickCallback!();
            button.ClickCallback!();
            Assert.Empty(done);
            game.RunUntil(() => !question.IsAlive());
        }
        // The round with No leaves no trace, so only the 1 is there.
        Assert.Equal(["1"], done);
    }

    /// <summary>As when somebody doesn't want to quit after all, while a stamp comes down behind the question.</summary>
    [Fact]
    public void Everybody_waits_until_the_last_of_several_stands_still()
    {
        var question = dialogs.OpenDialog("Quit?", "", "No", null);
        game.RunUntil(() => !StartedGame.IsCovered);
        question.CloseDialog();
        // Three frames into the closing of the first, the second one opens, so that both move at
        // the same time.
        game.Run(3);
        dialogs.OpenDialog("News", "", "OK", null);
        game.RunUntil(() => !question.IsAlive());
        // The first has gone, but the second still moves. The end of the first mustn't lift the
        // cover for both.
        Assert.Equal((true, false), (StartedGame.IsCovered, Director.I.BackKey.IsEnabled));
        game.RunUntil(() => !StartedGame.IsCovered);
        Assert.True(Director.I.BackKey.IsEnabled);
    }

    [Fact]
    public void Buttons_are_dressed_by_what_they_do()
    {
        Assert.Equal(["button-confirm"], Pieces(dialogs.OpenDialog("", "", "1", null)));
        Assert.Equal(["button-cancel", "button-confirm"], Pieces(dialogs.OpenDialog("", "", "1", null, "2", null)));
        // The warning changes only the button that agrees, and the one that cancels keeps its
        // look.
        Assert.Equal(["button-cancel", "button-danger"], Pieces(dialogs.OpenDialog("", "", "1", null, "2", null).WarnOfLoss()));
        Assert.Equal(["button-plain", "button-plain", "button-plain"], Pieces(dialogs.OpenDialog("", "", "1", null, "2", null, "3", null)));

        // It asks for one button more than the largest dialog here has. OfType drops the indices
        // without a button.
        static IEnumerable<string?> Pieces(StandardCommonDialog dialog) =>
            Enumerable.Range(0, 4).Select(dialog.GetButton).OfType<CommonButton>().Select(button => button.BackImage!.Piece);
    }

    [Fact]
    public void One_who_observes_a_dialog_hears_the_button_once_it_has_gone()
    {
        Ask("1", "2");
        Newest().GetButton(1)!.ClickCallback!();
        // The answer isn't told on the click but only when the dialog has gone, as the wait below
        // shows.
        Assert.Empty(answers);
        game.RunUntil(() => answers.Count > 0);

        Ask("1", "2");
        game.PressBack();
        game.RunUntil(() => answers.Count > 1);

        Ask();
        // A dialog without buttons is answered by a tap outside its window, with an id of its own.
        game.Canvas.Tap(20, 20);
        game.RunUntil(() => answers.Count > 2);
        Assert.Equal([DialogManager.SecondButtonId, DialogManager.NoButtonId, DialogManager.FullScreenButtonId], answers);

        void Ask(string? first = null, string? second = null)
        {
            dialogs.OpenDialogObservable("Title", "Body", first, second).Subscribe(answers.Add);
            // Thirty frames let the dialog come to rest, as it wouldn't take an answer before.
            game.Run(30);
        }
    }

    [Fact]
    public void A_change_of_scenes_takes_dialogs_with_it_and_answers_for_them()
    {
        dialogs.OpenDialogObservable("Title", "Body", "OK").Subscribe(answers.Add);
        using var content = new TestContent();
        // A scene with nothing but a camera is enough to change to.
        content.AddTemplate("scenes/Gacha", "<Scene><Object name='Camera'><Camera/></Object></Scene>");
        game.Run();
        Director.I.Scene.ChangeScene(SceneName.Gacha, true);
        game.RunUntil(() => !Director.I.Scene.IsSceneChange);
        Assert.Equal((false, true), (StartedGame.IsCovered, Director.I.BackKey.IsEnabled));
        // Nobody pressed anything, yet the observer gets the answer for No and isn't left waiting.
        Assert.Equal([DialogManager.NoButtonId], answers);
    }

    [Theory]
    [InlineData(40040, "Your friend list is full.\n(Code : 40040)")]
    [InlineData(12345, "Something got tangled.\nPlease try again.\n(Code : 12345)")]
    public void Errors_are_explained_as_far_as_anybody_can(int code, string expected)
    {
        dialogs.IsLoadingManual = true;
        dialogs.ShowLoadingDialogManual();
        dialogs.ShowLoadingDialog();
        // Shown by hand, the loading dialog outlives this ordinary pair of show and hide. The
        // error dialog is what ends it.
        dialogs.HideLoadingDialog();
        Assert.True(dialogs.IsActiveLoadingDialog);
        var dialog = dialogs.OpenErrorDialog(code);
        Assert.False(dialogs.IsActiveLoadingDialog);
        Assert.Equal(expected, dialog.Object.Find("Window/Content")!.Get<Label>()!.Text);
    }

    [Fact]
    public void A_new_tip_begins_its_own_life_and_keeps_nobody_off()
    {
        dialogs.OpenTipsDialog("0123456789");
        var tip = Scene.Find<TipsDialog>()!;
        Assert.Equal((false, true), (StartedGame.IsCovered, Director.I.BackKey.IsEnabled));
        game.Run(60);
        // The second tip comes after 60 frames. At 110 the first one's time would be up, but the
        // tip is still seen, and 60 frames later it has gone.
        dialogs.OpenTipsDialog("Something else");
        game.Run(50);
        // The object found for the first tip also shows the second one, so it can be watched
        // through both.
        Assert.True(tip.Object.IsActive);
        game.Run(60);
        Assert.False(tip.Object.IsActive);
    }

    [Fact]
    public void A_tip_leaves_the_back_key_to_the_window_below_and_goes_early_for_who_goes_on()
    {
        int backs = 0;
        Director.I.BackKey.AddKeyCallback(new("Window"), () => backs++, true);
        dialogs.OpenTipsDialog("A long reason why something can't be done");
        var tip = Scene.Find<TipsDialog>()!;
        game.Run(20);
        // One press does two things: the window gets its callback, and the tip begins to leave. It
        // is still active right after the press and has gone 70 frames later.
        game.PressBack();
        Assert.Equal((1, true), (backs, tip.Object.IsActive));
        game.Run(70);
        Assert.False(tip.Object.IsActive);
    }

    [Fact]
    public void A_damaged_file_is_told_once_and_the_dialog_stays()
    {
        // Writing a value first makes sure that there is a file to damage.
        Data.DataStore.User.SetBgmVolume(0.5f);
        game.Files.Damage(Define.SaveFileName.UserFile);
        // Every read fails anew, but the message must open only for the first.
        for (int i = 0; i < 3; i++)
            Assert.Throws<InvalidDataException>(() => Data.DataStore.User.GetBgmVolume());
        game.Run(30);
        // The back key doesn't close this dialog. Its title is still there 30 frames later, and it
        // is the only child.
        game.PressBack();
        game.Run(30);
        Assert.Equal("Your save can't be read", Newest().Object.Find("Window/Title/Text")!.Get<Label>()!.Text);
        Assert.Single(Director.I.Object.Find("Overlay/Dialogs")!.Children);
    }

    /// <summary>
    /// It takes for granted that a dialog is open, so call it only after one was opened.
    /// </summary>
    static StandardCommonDialog Newest() => NewestDialog.Find()!;
}

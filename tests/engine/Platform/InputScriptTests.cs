/*
 * Plays input scripts against a running game and compares what the game then sees. Play reads the
 * text, lets the script advance before each of twenty frames, and notes touches and the held right
 * key as lines that begin with the frame's number. The tests of mistakes and of early ends call
 * InputScript and ScriptTarget directly.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public sealed class InputScriptTests : IDisposable
{
    readonly RunningGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Lines_happen_at_their_second_or_step_and_in_their_order()
    {
        // Frame 1 stands at second 0 and each frame lasts 0.02 seconds, so 0.06 falls on frame 4,
        // and +0.04, counted from the line before, on frame 6. A step number is the frame's number
        // itself.
        var seen = Play("""
            # The game runs 50 steps a second.
            0.06      touch 2 284 160
            +0.04     end 2
            step 10   press right   # held for three steps
            step 13   release Right
            0.3       drag 0 640 1136 0 0.04
            """);
        // Scripts count Y from the top and touches from the bottom: 160 becomes 640 - 160 = 480.
        // The drag of 0.04 seconds spans two frames and is halfway at frame 17.
        Assert.Equal(
            [
                "4: 2 Began 284,480", "5: 2 Held 284,480", "6: 2 Ended 284,480",
                "10: Right", "11: Right", "12: Right",
                "16: 0 Began 0,0", "17: 0 Moved 568,320", "18: 0 Ended 1136,640",
            ], seen);
    }

    [Fact]
    public void An_object_is_tapped_once_it_is_there()
    {
        // A size of 3.2 shows 6.4 units over 640 pixels, 100 to the unit. The place (1, -1) is
        // therefore 568 + 100 and 320 - 100.
        new SceneObject("Camera").Add<Camera>().Size = 3.2f;
        var dialog = new SceneObject("Dialog") { IsActiveSelf = false };
        new SceneObject("Close", dialog) { LocalPosition = new(1, -1) };
        // Has the same name outside the dialog and is there from the start. A search by the last
        // name alone would tap it at frame 1.
        new SceneObject("Close") { LocalPosition = new(5, 2) };
        var seen = Play("0 tap Dialog/Close", frame =>
        {
            if (frame == 7)
                dialog.IsActiveSelf = true;
        });
        Assert.Equal(["7: 0 Began 668,220", "8: 0 Ended 668,220"], seen);
    }

    [Fact]
    public void A_button_is_tapped_once_nothing_lies_over_it()
    {
        new SceneObject("Camera").Add<Camera>();
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        new SceneObject("Play", canvas).Add<Image>();
        // Comes after Play in the canvas and so lies over it, until frame 5 switches it off.
        var cover = new SceneObject("Cover", canvas);
        cover.Add<Image>();
        var seen = Play("0 tap Play", frame => cover.IsActiveSelf = frame < 5);
        Assert.Equal(["5: 0 Began 568,320", "6: 0 Ended 568,320"], seen);
    }

    [Fact]
    public void Whoever_has_left_out_a_name_is_told_the_whole_path()
    {
        var dialog = new SceneObject("Dialog");
        new SceneObject("Close", new("Window", dialog));
        Assert.EndsWith(" Dialog/Window/Close", ScriptTarget.Explain("Dialog/Close"));
        // With the dialog off, the same path has nothing to suggest.
        dialog.IsActiveSelf = false;
        Assert.StartsWith("Nothing ", ScriptTarget.Explain("Dialog/Close"));
    }

    [Fact]
    public void A_play_waits_for_scenes_and_states_and_then_closes_the_game()
    {
        using var content = new TestContent();
        content.AddTemplate("scenes/Room", "<Scene><Object name='Camera'><Camera size='2'/></Object></Scene>");
        // The scene loaded at frame 5 has a camera of size 2, so the second wait lasts until frame
        // 15 sets 3.5. The script closes the game in that frame, after this callback has run,
        // hence the first sight of it at 16.
        Play("0 wait Room\n+0 wait Camera.Size 3.5\n+0 wait Camera.Enabled\n+0 close", frame =>
        {
            Assert.Equal(frame > 15, GameLoop.IsEnding);
            if (frame == 5)
                _ = Scene.Load("Room");
            if (frame == 15)
                Scene.Find<Camera>()!.Size = 3.5f;
        });
    }

    [Fact]
    public void Seconds_last_longer_on_a_machine_that_is_busy()
    {
        // By the full length of such frames 0.35 would be over after the first. Beginning at frame
        // 5 shows that a long frame moves the script's clock by just a part of its length.
        game.Host.FrameSeconds = 2;
        Assert.StartsWith("5: ", Play("0.35 tap 1 1")[0]);
    }

    [Theory]
    [InlineData("1 tap", "After this comes")]
    [InlineData("x press Right", "a time")]
    [InlineData("1 press Rihgt", "no key \"Rihgt\"")]
    [InlineData("1 jump", "\"jump\" is none of")]
    [InlineData("1 touch 1 200", "second part")]
    [InlineData("1 sleep 99999999999", "longer than 87600 hours")]
    [InlineData("1 end 1 2", "\"2\" is too much")]
    [InlineData("1 wait Nobody.Size", "no component \"Nobody\"")]
    [InlineData("1 wait Camera.Sighs", "no public value \"Sighs\"")]
    public void A_mistake_is_named_with_its_line(string line, string message)
    {
        var mistake = Assert.Throws<FormatException>(() => InputScript.Read("play.txt", ["", line]));
        Assert.StartsWith("play.txt:2: ", mistake.Message);
        Assert.Contains(message, mistake.Message);
    }

    [Fact]
    public void A_run_that_ends_too_early_is_an_error()
    {
        var script = InputScript.Read("play.txt", ["9 type x"]);
        // One advance does not reach second 9, so Finish still finds a line to be played.
        script.Advance();
        script.Finish();
        Assert.Equal(1, Log.ErrorCount);
    }

    /// <summary>
    /// The callback runs before the script advances, so what it changes counts in the same frame. A
    /// script that is not over after twenty frames fails the test.
    /// </summary>
    List<string> Play(string text, Action<int>? before = null)
    {
        var script = InputScript.Read("play.txt", text.Split('\n'));
        var seen = new List<string>();
        for (int frame = 1; frame <= 20; frame++)
        {
            before?.Invoke(frame);
            script.Advance();
            game.Run();
            foreach (var touch in Input.Touches)
                seen.Add($"{frame}: {touch.Id} {touch.Phase} {touch.Position.X:0},{touch.Position.Y:0}");
            if (Input.IsHeld(Key.Right))
                seen.Add($"{frame}: Right");
        }
        Assert.True(script.IsOver);
        return seen;
    }
}

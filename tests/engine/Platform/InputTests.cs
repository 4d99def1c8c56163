/*
 * Puts touches, keys and changes of focus into InputFeed and reads from Input what the game gets
 * to see. The feed is taken up by game.Run, so a test feeds first, runs a frame and then looks;
 * TouchesOfNextFrame does the last two together. The longest test asks Input.IsMeantFor whether a
 * strike was aimed at something that has just come up.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public sealed class InputTests : IDisposable
{
    readonly RunningGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_tap_between_two_frames_is_seen_to_begin_and_to_end()
    {
        InputFeed.Touch(3, new(10, 20));
        InputFeed.EndTouch(3, new(11, 20));
        InputFeed.Touch(3, new(50, 60));
        InputFeed.EndTouch(3, new(50, 60));

        // Begin and end of the same finger are spread over frames of their own, so four events
        // need four frames and the fifth is empty. Select is lazy: each frame runs as its text is
        // compared.
        Assert.Equal(
            ["3 Began 10,20", "3 Ended 11,20", "3 Began 50,60", "3 Ended 50,60", ""],
            Enumerable.Range(0, 5).Select(_ => TouchesOfNextFrame()));
    }

    [Fact]
    public void A_key_struck_between_two_frames_is_held_for_one()
    {
        // Both changes come before the frame. Taking just the last state would lose the stroke
        // altogether.
        InputFeed.Press(Key.Space, true);
        InputFeed.Press(Key.Space, false);
        game.Run();
        Assert.True(Input.IsPressed(GameKey.Up) && Input.IsHeld(GameKey.Up));
        game.Run();
        Assert.False(Input.IsPressed(GameKey.Up) || Input.IsHeld(GameKey.Up));
    }

    [Fact]
    public void Switching_several_touches_off_cancels_all_but_the_first()
    {
        InputFeed.Touch(1, new(1));
        InputFeed.Touch(2, new(2));
        game.Run();
        // The first finger keeps its touch and the second is cancelled in the next frame. While
        // the first is down, new fingers and moves of the cancelled one show nothing; finger 4
        // begins in the very frame in which finger 1 ends.
        Input.SeveralTouches = false;
        Assert.Equal("1 Held 1,1; 2 Cancelled 2,2", TouchesOfNextFrame());
        InputFeed.Touch(3, new(3));
        InputFeed.MoveTouch(2, new(4));
        Assert.Equal("1 Held 1,1", TouchesOfNextFrame());
        InputFeed.EndTouch(1, new(1));
        InputFeed.Touch(4, new(4));
        Assert.Equal("1 Ended 1,1; 4 Began 4,4", TouchesOfNextFrame());
    }

    [Fact]
    public void What_is_held_while_the_focus_goes_does_nothing_until_pressed_anew()
    {
        InputFeed.Touch(0, new(5));
        InputFeed.Press(Key.Left, true);
        game.Run();
        InputFeed.Focus(false);
        Assert.Equal("0 Cancelled 5,5", TouchesOfNextFrame());
        // The finger is still down, but its touch was cancelled, and a move must not bring it back
        // to life.
        InputFeed.MoveTouch(0, new(6));
        Assert.Equal("", TouchesOfNextFrame());
        Assert.False(Input.IsHeld(Key.Left) || Input.IsPointerHeld);

        // The click that brings the focus back counts.
        InputFeed.Touch(0, new(7));
        InputFeed.Focus(true);
        Assert.Equal("0 Began 7,7", TouchesOfNextFrame());
    }

    /// <summary>Something comes up after 0.8 seconds, while somebody strikes five times a second.</summary>
    /// <param name="before">What he strikes in turn until then: K and L are keys, a number is a place.</param>
    /// <param name="after">The same from then on.</param>
    /// <param name="isExpected">Whether he knew that it would come.</param>
    [Theory]
    [InlineData("100", "100", false)]
    [InlineData("100 110 95", "104 90 112", false)]
    [InlineData("100 180", "100 180", false)]
    [InlineData("100", "180", true)]
    [InlineData("180 . . 100", "180", true)]
    [InlineData("K", "K", false)]
    [InlineData("K", "L K", true)]
    [InlineData("K", "100", true)]
    [InlineData("100 180", "260 340 420 500", false, false)]
    [InlineData("100 . . .", "260", true, false)]
    [InlineData("180 . 100 .", "100", false, false)]
    public void Only_what_was_struck_before_is_meant_for_what_was_there(string before, string after, bool isMeant, bool isExpected = true)
    {
        // Ten frames are 0.2 seconds, so four strikes fill the 0.8 seconds before the thing comes
        // up.
        const int Pause = 10;
        // Half the window's width with places scaled by the same factor must give the same
        // answers, so distances cannot be judged in bare pixels.
        foreach (float size in new[] { 1, 0.5f })
        {
            game.Host.WindowSize = new(Canvas.ReferenceSize.X * size, Canvas.ReferenceSize.Y);
            // Lets the strikes of the round before grow old, so that they do not count in this
            // one.
            game.Run(60);
            Strike(before, 4);
            double start = Time.UnscaledNow;
            game.Run();
            Strike(after, 4);
            // Striking on at 100 is not meant for the new thing, and neither is the row 100 180
            // that goes on to 260. Four strikes at 100 followed by 180 are.
            Assert.Equal(isMeant, Input.IsMeantFor(start, isExpected));
            game.Run(30);
            // After 0.6 seconds without a strike the old rhythm no longer counts, whatever came
            // before.
            Assert.True(Input.IsMeantFor(start, isExpected));

            void Strike(string targets, int times)
            {
                var all = targets.Split(' ');
                // The targets are used in turn and begin again when they run out: "100 180" gives
                // 100, 180, 100, 180. A dot lets one beat pass without a strike.
                for (int i = 0; i < times; i++)
                {
                    string target = all[i % all.Length];
                    if (float.TryParse(target, out float place))
                    {
                        // Neighbouring strikes use different fingers, as two thumbs would.
                        InputFeed.Touch(i % 2, new(place * size));
                        InputFeed.EndTouch(i % 2, new(place * size));
                    }
                    else if (target != ".")
                    {
                        var key = target == "K" ? Key.Enter : Key.Right;
                        InputFeed.Press(key, true);
                        InputFeed.Press(key, false);
                    }
                    game.Run(Pause);
                }
            }
        }
    }

    [Fact]
    public void Typing_keeps_letters_and_the_back_key_from_the_game()
    {
        Input.IsTyping = true;
        InputFeed.Press(Key.A, true);
        InputFeed.Type("aあ");
        InputFeed.Press(Key.Escape, true);
        game.Run();
        // Switched off before the checks, so that a key which had got through would show itself as
        // held or pressed.
        Input.IsTyping = false;
        Assert.Equal("aあ", string.Concat(Input.Strokes.ToArray().Select(stroke => stroke.Character)));
        Assert.False(Input.IsHeld(GameKey.Left) || Input.IsPressed(GameKey.Back));
    }

    string TouchesOfNextFrame()
    {
        game.Run();
        return string.Join("; ", Input.Touches.ToArray().Select(t => $"{t.Id} {t.Phase} {t.Position.X},{t.Position.Y}"));
    }
}

/*
 * Checks that what the stick did is noted as runs of equal readings and can be played back. A
 * PvpInputController made without a log reads its Hand and fills PlayerInputLogList; one made with
 * that list gives the readings back. Read and Show turn signs into stick vectors and back, so that
 * whole sequences compare as strings.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Pvp.Input;

[Collection("game")]
public sealed class StickLogTests : IDisposable
{
    readonly StartedBattle battle = new();
    readonly SceneObject root;

    public StickLogTests()
    {
        root = new("Canvas");
        root.Add<Canvas>();
    }

    public void Dispose() => battle.Dispose();

    /// <summary>Sign by sign what the player held: &lt; and &gt; run, ^ jumps.</summary>
    [Theory]
    [InlineData("..>>>.", "2. 3> 1.")]
    [InlineData(">>", "0. 2>")]
    [InlineData("^^<", "0. 2^ 1<")]
    public void Each_reading_is_noted_and_given_back(string held, string noted)
    {
        var player = Make(null);
        int reading = 0;
        // The function sees the loop's own counter, so each call of GetControllVector reads the
        // next sign.
        player.Hand = () => Read(held[reading]);
        for (; reading < held.Length; reading++)
            player.GetControllVector();
        // Each entry is a count and the stick held for it: "..>>>." becomes 2 at rest, 3 to the
        // right, 1 at rest. The list opens with a rest even if there was none, hence the "0."
        // before ">>".
        Assert.Equal(noted, string.Join(' ', player.PlayerInputLogList.Select(entry => entry.FrameCount.ToString(System.Globalization.CultureInfo.InvariantCulture) + Show(new(entry.XVector, entry.YVector)))));

        // The record can be played again, and nothing is held after its end, whatever the fingers do.
        for (int time = 0; time < 2; time++)
        {
            // Made twice from the same list, which shows that playing doesn't use the list up.
            var replay = Make(player.PlayerInputLogList);
            InputFeed.Press(Key.Left, true);
            // One reading more than was noted: it must be at rest although the left key is held
            // down.
            Assert.Equal(held + ".", string.Concat(Enumerable.Range(0, held.Length + 1).Select(_ => Show(replay.GetControllVector()))));
            InputFeed.Press(Key.Left, false);
        }
    }

    PvpInputController Make(IReadOnlyList<PlayerInputLog>? log)
    {
        var controller = Template.Find("duel/Screen").Create(root).GetBelow<PvpInputController>()!;
        controller.Initialize(log);
        return controller;
    }

    static Vector2 Read(char sign) => sign switch { '<' => new(-1, 0), '>' => new(1, 0), '^' => new(0, 1), _ => default };

    static char Show(Vector2 stick) => stick.X < 0 ? '<' : stick.X > 0 ? '>' : stick.Y > 0 ? '^' : '.';
}

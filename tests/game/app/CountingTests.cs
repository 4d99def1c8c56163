/*
 * Checks numbers and gauges that move to a new value over some frames. The rule for numbers is
 * that a count starts from the goal of the last one, not from what was on show when it was cut
 * short. Most tests run only a few frames after a change, as the start can be read from the text
 * only then. The gauge moves at a steady pace and calls back at its end.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

[Collection("game")]
public sealed class CountingTests : IDisposable
{
    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_number_counts_on_from_where_the_last_count_was_going()
    {
        var number = new SceneObject("Number", game.Canvas.Root).Add<CommonTextAnim>();
        number.ChangeValue(100L, 0, 0.5f, "{0}");
        game.Run(15);
        Assert.InRange(int.Parse(number.Text), 40, 60);
        // No start is given, so it counts from 100, though the text was near 50. Two frames later
        // it must have passed the old goal but not gone far.
        number.ChangeValue(200L, time: 0.5f, format: "{0}");
        game.Run(2);
        Assert.InRange(int.Parse(number.Text), 100, 120);
        game.Run(30);
        Assert.Equal("200", number.Text);
    }

    [Fact]
    public void A_number_that_was_set_out_of_sight_counts_on_from_there()
    {
        var number = new SceneObject("Number", game.Canvas.Root).Add<CommonTextAnim>();
        number.Object.IsActiveSelf = false;
        // Out of sight the value still becomes the start of the next count, which has to begin
        // near 100 and not at zero.
        number.ChangeValue(100L);
        number.Object.IsActiveSelf = true;
        number.ChangeValue(200L);
        game.Run(2);
        Assert.InRange(int.Parse(number.Text), 100, 120);
    }

    [Fact]
    public void A_number_that_isnt_seen_is_there_at_once_and_counts_on_from_there()
    {
        using var content = new TestContent();
        content.AddTemplate("Number", """<Object name="Number" rect="center 100x40"><Label/><TextAnim text="#Number"/></Object>""");
        var number = Template.Find("Number").Create(game.Canvas.Root).Get<TextAnim>()!;
        var text = number.Get<Label>()!;
        number.Object.IsActiveSelf = false;
        number.ChangeValue(100L, 0);
        Assert.Equal("100", text.Text);
        number.Object.IsActiveSelf = true;
        // The target is a text that takes the place of the number once the count is over.
        number.ChangeValue(200L, target: "full");
        game.Run(2);
        Assert.InRange(int.Parse(text.Text), 100, 120);
        game.Run(40);
        Assert.Equal("full", text.Text);
    }

    /// <summary>Else the last count would write its end over it.</summary>
    [Fact]
    public void A_number_that_is_set_during_a_count_stays()
    {
        var number = new SceneObject("Number", game.Canvas.Root).Add<CommonTextAnim>();
        number.ChangeValue(1000L, 0);
        game.Run(10);
        number.SetText(5);
        game.Run(40);
        Assert.Equal("5", number.Text);
        // After two frames the count from 5 to 6 still shows 5. Had it begun at the old goal of
        // 1000, the text would be far off.
        number.ChangeValue(6L);
        game.Run(2);
        Assert.Equal("5", number.Text);
    }

    [Theory]
    [InlineData(0.2f, 30, 0.75f)]
    [InlineData(1, 10, 0.25f)]
    [InlineData(0.5f, 80, 1)]
    public void A_gauge_moves_steadily_and_tells_when_it_is_there(float start, float value, float end)
    {
        var gauge = new SceneObject("Gauge", game.Canvas.Root).Add<CommonGaugeBarAnim>();
        gauge.FillAmount = start;
        int done = 0;
        // The end is value / 40, held at 1: 30 gives 0.75 and 80 would give 2.
        gauge.ChangeValue(value, 40, complete: () => done++);
        game.Run(10);
        // Ten frames move it by 0.2 however far it has to go, and the sign gives the direction:
        // from 1 towards 0.25 it is at 0.8.
        Assert.Equal(start + MathF.CopySign(0.2f, end - start), gauge.FillAmount, 0.02f);
        Assert.Equal(0, done);
        game.Run(100);
        Assert.Equal((end, 1), (gauge.FillAmount, done));
    }
}

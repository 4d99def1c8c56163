/*
 * Checks the three ways in which panels move: sliding with a fade, following a curve, and growing.
 * They share one box whose time is stopped in the constructor, since panels have to move while the
 * battle stands. Each test starts a motion, runs frames and compares place, size and the number of
 * callbacks in told. A frame lasts 0.02 seconds, so a motion of 0.4 seconds is halfway after ten.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.UI;
using Tessaron.Engine;

[Collection("game")]
public sealed class PanelMotionTests : IDisposable
{
    readonly StartedBattle battle = new();
    readonly SceneObject panel;
    readonly CanvasRect rect;
    int told;

    public PanelMotionTests()
    {
        // Place and size are the basis of the expected values: the box rests at 100, 50 and is 200
        // wide.
        panel = battle.Game.Canvas.AddBox("Panel", 100, 50, 200, 80);
        rect = panel.Get<CanvasRect>()!;
        // They move while the battle stands.
        battle.Hub.Time.GameStop(panel);
    }

    public void Dispose() => battle.Dispose();

    [Fact]
    public void A_panel_slides_in_and_out_and_can_be_there_at_once()
    {
        var slide = panel.Add<SlideIn>();
        (slide.rectTransform, slide.canvasGroup, slide.slidePoint) = (rect, panel.Add<CanvasGroup>(), new(0, 40));
        slide.Initialize();
        // Initialize puts the panel at its hidden end at once: 50 plus the slide of 40, and fully
        // transparent.
        Assert.Equal((90, 0), (rect.Offset.Y, slide.canvasGroup.Alpha));
        slide.SlideStart(0.4f, () => told++);
        battle.Run(10);
        Assert.Equal((70, 0.5f, 0), (rect.Offset.Y, slide.canvasGroup.Alpha, told), new Near());
        battle.Run(20);
        Assert.Equal((50, 1, 1), (rect.Offset.Y, slide.canvasGroup.Alpha, told), new Near());
        slide.BackStart(0.4f, () => told++);
        battle.Run(30);
        Assert.Equal((90, 0, 2), (rect.Offset.Y, slide.canvasGroup.Alpha, told), new Near());
        // The panel is cut short after two frames. Complete must bring it to its end and tell so
        // once; the thirty frames that follow would show a second call.
        slide.SlideStart(0.4f, () => told++);
        battle.Run(2);
        slide.Complete();
        battle.Run(30);
        Assert.Equal((50, 1, 3), (rect.Offset.Y, slide.canvasGroup.Alpha, told), new Near());
    }

    [Theory]
    [InlineData(false, "1 2 ", 300)]
    [InlineData(true, "1 0 ", 100)]
    public void A_curve_leads_there_or_back_and_tells_its_keys(bool isBack, string expected, float end)
    {
        // The curve's value 0 lies at 100 and its value 1 at 300, so 400 less the end is where the
        // motion starts.
        var move = panel.Add<SlideMove>();
        (move.rectTransform, move.animationCurve) = (rect, Curve.Parse("0 0, 0.2 0.5, 0.5 1"));
        (move.valueZeroPosition, move.valueOnePosition) = (new(100, 0), new(200, 0));
        string keys = "";
        // The key it starts from isn't told: forwards keys 1 and 2 are heard, backwards 1 and 0.
        move.MoveStart(key => keys += key + " ", isBack);
        Assert.Equal(400 - end, rect.Offset.X, 0.01f);
        // Just over the half second that the curve lasts.
        battle.Run(26);
        Assert.Equal((expected, end), (keys, rect.Offset.X));
    }

    [Fact]
    public void A_panel_grows_to_its_size()
    {
        var grow = panel.Add<ScaleIn>();
        grow.rectTransform = rect;
        grow.Initialize(new(300, 100));
        // Until it is started the panel has no size, so it can't be seen.
        Assert.Equal(Vector2.Zero, rect.Size);
        grow.ScaleStart(0.4f, () => told++);
        battle.Run(10);
        Assert.Equal(150, rect.Size.X, 0.1f);
        battle.Run(20);
        Assert.Equal((new Vector2(300, 100), 1), (rect.Size, told));
    }

    /// <summary>
    /// Allows for rounding in place and alpha, while the number of callbacks has to match exactly.
    /// </summary>
    sealed class Near : IEqualityComparer<(float Place, float Alpha, int Told)>
    {
        public bool Equals((float Place, float Alpha, int Told) a, (float Place, float Alpha, int Told) b) =>
            MathF.Abs(a.Place - b.Place) < 0.01f && MathF.Abs(a.Alpha - b.Alpha) < 0.001f && a.Told == b.Told;

        /// <summary>
        /// Values that count as equal must have the same hash, and with a tolerance only a constant
        /// can promise that.
        /// </summary>
        public int GetHashCode((float Place, float Alpha, int Told) value) => 0;
    }
}

/*
 * Runs whole frames of a canvas full of tiles without a window, once at rest and once with
 * changing numbers. The constructor starts the game loop with a headless host and builds the
 * tiles, and Dispose stops it. The bare side does only the arithmetic for as many corners and, for
 * the numbers, lets SkiaSharp place the letters.
 */
namespace Tessaron.Desktop;

using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Tessaron.Engine;

/// <summary>A full screen of the interface: a whole frame without the graphics driver.</summary>
sealed class CanvasBench : IDisposable
{
    /// <summary>
    /// Each tile has two pictures and two labels, so 125 tiles make 500 widgets.
    /// </summary>
    const int Tiles = 125, Columns = 16, CornersOfEach = 100;

    /// <summary>
    /// Made beforehand, so that turning numbers into text isn't part of the time; the last one is
    /// 999 * 7919 = 7911081.
    /// </summary>
    static readonly string[] numbers = [.. Enumerable.Range(0, 1000).Select(i => (i * 7919).ToString(CultureInfo.InvariantCulture))];

    readonly Label[] counts = new Label[Tiles];
    readonly Vector2[] corners = new Vector2[Tiles * CornersOfEach];
    readonly SKFont font = new(SKTypeface.Default, 14);
    /// <summary>
    /// Both sides draw from the same counter, so each goes on where the other stopped.
    /// </summary>
    int counted;

    public CanvasBench()
    {
        GameLoop.Start(new HeadlessHost { WindowSize = new(1920, 1080) });
        new SceneObject().Add<Camera>();
        var canvas = new SceneObject();
        canvas.Add<Canvas>();
        // Tile 17 stands in column 1 of row 1, at 80, 88.
        for (int i = 0; i < Tiles; i++)
            counts[i] = AddTile(canvas, new(10 + i % Columns * 70, 10 + i / Columns * 78));
    }

    public IEnumerable<Measurement> Measurements =>
    [
        new("a screen of 500 widgets at rest", GameLoop.RunFrame, PlaceAsManyCorners),
        new("the same while all its numbers count", CountOn, PlaceAsManyNumbers),
    ];

    public void Dispose()
    {
        font.Dispose();
        GameLoop.Stop();
    }

    static Label AddTile(SceneObject canvas, Vector2 corner)
    {
        var tile = Add<Image>(canvas, corner, new(66, 74));
        tile.Piece = "button-icon";
        Add<Image>(tile.Object, new(17, 30), new(32, 32)).Piece = "icon-gem";
        var name = Add<Label>(tile.Object, new(0, 4), new(66, 16));
        (name.Text, name.Style, name.Size) = ("Gems", "caption", 12);
        var count = Add<Label>(tile.Object, new(0, 18), new(66, 16));
        (count.Text, count.Style, count.Size) = (numbers[^1], "count", 14);
        return count;
    }

    static T Add<T>(SceneObject parent, Vector2 corner, Vector2 size) where T : Widget, new()
    {
        // Anchors and pivot are all set to zero, so the offset is simply the corner's place within
        // the parent.
        var widget = new SceneObject("", parent).Add<T>();
        (widget.Rect.AnchorMin, widget.Rect.AnchorMax, widget.Rect.Pivot) = (default, default, default);
        (widget.Rect.Offset, widget.Rect.SizeDelta) = (corner, size);
        return widget;
    }

    void CountOn()
    {
        // Each frame takes the next 125 texts, so every label gets a new one; after 1000 the row
        // starts again.
        foreach (var count in counts)
            count.Text = numbers[counted++ % numbers.Length];
        GameLoop.RunFrame();
    }

    /// <summary>Each new number has to be turned into letters and their places, too.</summary>
    void PlaceAsManyNumbers()
    {
        foreach (var _ in counts)
            font.GetGlyphPositions(numbers[counted++ % numbers.Length]);
        PlaceAsManyCorners();
    }

    /// <summary>What nobody can do without: each corner of each letter and picture at its place.</summary>
    void PlaceAsManyCorners()
    {
        // Corner 130 is the point 130, 2 moved by 2, 5, so it lands at 132, 7. The results are
        // stored, so the work can't be left out.
        for (int i = 0; i < corners.Length; i++)
            corners[i] = Vector2.Transform(new(i, i & 3), Matrix3x2.CreateTranslation(i >> 6, 5));
    }
}

/*
 * Lays one figure out on a single still image: a band with the figure at rest, then a row of eight
 * poses for each of its motions. Draw sizes the image first and makes the sheet inside the canvas
 * callback, since a sheet needs that canvas. All rows share one player, so the rest pose is drawn
 * before any motion is set on it. DrawMotion moves the player through time, and DrawFigure paints
 * whatever pose it holds.
 */
namespace Tessaron.Engine;

using SkiaSharp;

/// <summary>
/// One picture to judge a figure by: as small as the battle shows it, its silhouette, large,
/// and each of its motions in a row of moments.
/// </summary>
public sealed class FigureSheet
{
    const int Moments = 8;
    const float LargeScale = 3;

    static readonly SKColor sky = SKColor.Parse("#CFEEF0"), bark = SKColor.Parse("#8A4C63"), ink = SKColor.Parse("#2B1840");

    readonly Rect view;
    readonly FigurePlayer player;
    readonly SKImage art;
    readonly SKCanvas canvas;

    FigureSheet(Rect view, FigureData data, SKCanvas canvas)
    {
        (this.view, this.canvas) = (view, canvas);
        player = new(data);
        art = SKImage.FromEncodedData(data.Art!.Unpack().EncodePng());
    }

    /// <param name="name">The figure's.</param>
    /// <exception cref="FormatException">Names file and line of a fault.</exception>
    public static PixelImage Draw(string name)
    {
        var view = Picture.Load(Content.PathOf($"figures/{name}.svg")).View;
        var data = FigureKit.Read(name, pixelsPerUnit: LargeScale);
        float top = view.Height * LargeScale;
        // The band at rest is three views high: three small figures stacked at the left, the large
        // one beside them. A view of 100 by 120 with 5 motions gives 800 by 360 + 600 = 960
        // pixels.
        var image = new PixelImage((int)(view.Width * Moments), (int)(top + view.Height * data.MotionNames.Count));
        image.Draw(canvas =>
        {
            canvas.Clear(sky);
            var sheet = new FigureSheet(view, data, canvas);
            sheet.DrawAtRest();
            foreach (string motion in data.MotionNames.Order(StringComparer.Ordinal))
            {
                sheet.DrawMotion(motion, top);
                top += view.Height;
            }
        });
        return image;
    }

    void DrawAtRest()
    {
        using var ground = new SKPaint { Color = bark };
        using var light = new SKPaint { Color = SKColors.White };
        using var shadow = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(ink, SKBlendMode.SrcIn) };
        canvas.DrawRect(0, view.Height, view.Width, view.Height, ground);
        canvas.DrawRect(0, view.Height * 2, view.Width, view.Height, light);
        DrawFigure(0, 0, 1);
        DrawFigure(0, view.Height, 1);
        // The filter acts on the whole layer at Restore: only the figure's alpha survives, filled
        // with ink, so its parts merge into one silhouette.
        canvas.SaveLayer(shadow);
        DrawFigure(0, view.Height * 2, 1);
        canvas.Restore();
        DrawFigure(view.Width, 0, LargeScale);
    }

    void DrawMotion(string name, float top)
    {
        var playing = player.Set(name, isLoop: false);
        // A loop's end meets its start, so its steps are eighths and stop one short; otherwise
        // they are sevenths and reach the very end. For 0.56 s the last picture is at 0.49 s or at
        // 0.56 s.
        int last = playing.Source.Motion.IsLoop ? Moments : Moments - 1;
        for (int i = 0; i < Moments; i++)
        {
            playing.Time = playing.Length * i / last;
            DrawFigure(i * view.Width, top, 1);
        }
        // DrawFigure puts the picture's y of 0 at this height, so the line marks it through the
        // whole row.
        using var line = new SKPaint { Color = ink.WithAlpha(100) };
        canvas.DrawLine(0, top - view.Y, view.Width * Moments, top - view.Y, line);
        using var font = new SKFont(SKTypeface.Default, 12);
        using var letters = new SKPaint { Color = ink, IsAntialias = true };
        canvas.DrawText($"{name}  {playing.Length:0.##} s", 6, top + 14, SKTextAlign.Left, font, letters);
    }

    void DrawFigure(float left, float top, float scale)
    {
        canvas.Save();
        canvas.Translate(left, top);
        canvas.Scale(scale);
        // Points pass these steps in reverse: the view's corner goes to the origin, then they are
        // scaled, then moved, so left and top are not scaled.
        canvas.Translate(-view.X, -view.Y);
        foreach (var (bone, shape, part) in player.Data.Sprites)
        {
            var place = player.Pose.Places[bone];
            using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(player.Pose.Colors[bone].A * 255)) };
            canvas.Save();
            // SKMatrix takes its values row by row, hence YX, which carries y into x, comes
            // second.
            canvas.Concat(new(place.XX, place.YX, place.X, place.XY, place.YY, place.Y, 0, 0, 1));
            canvas.DrawImage(art, Box(part), Box(shape), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
            canvas.Restore();
        }
        canvas.Restore();

        static SKRect Box(Rect rect) => SKRect.Create(rect.X, rect.Y, rect.Width, rect.Height);
    }
}

/*
 * Walks a picture's tree to collect bones, polygons and runs of art, then packs the runs into one
 * image and draws them there. Cut has CutBone go down from each child of the root and hands the
 * packed places to DrawRuns. The lists filled on the way are tied together by index, so their
 * order counts: parents stand before their children, runs in drawing order. A picture that breaks
 * the rules for a figure ends in a PictureException.
 */
namespace Tessaron.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// Takes a picture apart into bones, polygons and sprites: each run of art between two child bones becomes
/// one sprite. All sprites lie in one image, so that a figure costs one texture.
/// </summary>
sealed class FigureCutter
{
    /// <summary>Clear pixels round each sprite, so that mipmaps don't mix neighbours.</summary>
    const int Gap = 4;

    /// <summary>Pixels of a side. A figure that fills a huge screen is drawn coarser, since more would cost too much memory.</summary>
    const int MostPixels = 4096;

    readonly Picture picture;
    readonly float scale;
    readonly List<Bone> bones = [];
    readonly List<FigurePolygon> polygons = [];
    /// <summary>
    /// Pixels is measured from the bone's own origin, already scaled and rounded outwards; it isn't
    /// yet a place in the image.
    /// </summary>
    readonly List<(int Bone, PictureNode[] Art, SKRectI Pixels)> runs = [];

    FigureCutter(Picture picture, float scale) => (this.picture, this.scale) = (picture, scale);

    /// <param name="scale">Pixels for each unit of the picture.</param>
    public static (Skeleton Skeleton, FigureSprite[] Sprites, PixelImage Image) Cut(Picture picture, float scale)
    {
        var cutter = new FigureCutter(picture, scale);
        foreach (var node in picture.Root.Children)
            cutter.CutBone(node, -1);
        var places = AtlasPacker.Pack(Array.ConvertAll(cutter.runs.ToArray(), run => (run.Pixels.Width, run.Pixels.Height)), Gap);
        int side = Math.Max(places.Width, places.Height), longest = Math.Min(MostPixels, GameLoop.LongestTextureSide);
        // Starts over with a new cutter, since the runs were measured at the old scale. With a
        // side of 5000 and 4096 allowed, the scale shrinks to about 0.80 of itself. The gaps don't
        // shrink with it and bounds round up, hence the further 0.98; if that is still too large,
        // it goes round again.
        if (side > longest)
            return Cut(picture, scale * longest / side * 0.98f);
        var (image, sprites) = cutter.DrawRuns(places);
        return (new([.. cutter.bones], [.. cutter.polygons]), sprites, image);
    }

    void CutBone(PictureNode node, int parent)
    {
        if (node.Pivot is not { } pivot || node.Id == null)
            throw Fault(node, "art stands outside all bones");
        if (bones.Exists(bone => bone.Name == node.Id))
            throw Fault(node, $"there are two bones \"{node.Id}\"");
        if (node.Clip != null)
            throw Fault(node, "a bone can't be clipped: clip a group inside it");
        // Taken before the bone is added, so it is the bone's own index, and children added later
        // get higher ones.
        int self = bones.Count;
        bones.Add(new(node.Id, parent, pivot, ToAffine(node.Transform), node.Opacity));
        var run = new List<PictureNode>();
        foreach (var child in node.Children)
        {
            if (child.Pivot != null)
            {
                // The art so far lies beneath the child bone and what follows lies above it, so
                // the run must end before the child adds its own.
                EndRun(self, run);
                CutBone(child, self);
            }
            else if (child.IsShape && child.Id?.StartsWith("Collision", StringComparison.Ordinal) == true)
                polygons.Add(new(child.Id, self, ReadPolygon(child)));
            else
                run.Add(child);
        }
        EndRun(self, run);
    }

    void EndRun(int bone, List<PictureNode> run)
    {
        var bounds = SKRect.Empty;
        foreach (var node in run)
        {
            // CutBone looks only at direct children, so a bone deeper in a group would otherwise
            // be drawn as plain art and never move.
            CheckForBones(node);
            bounds = PictureNode.Join(bounds, node.Bounds(SKMatrix.Identity));
        }
        if (!bounds.IsEmpty)
            runs.Add((bone, [.. run], new(
                (int)MathF.Floor(bounds.Left * scale), (int)MathF.Floor(bounds.Top * scale),
                (int)MathF.Ceiling(bounds.Right * scale), (int)MathF.Ceiling(bounds.Bottom * scale))));
        // The list is used again for the bone's next run; the entry above holds a copy.
        run.Clear();
    }

    void CheckForBones(PictureNode art)
    {
        foreach (var child in art.Children)
            if (child.Pivot != null)
                throw Fault(child, $"the bone \"{child.Id}\" stands in a group that is none");
            else
                CheckForBones(child);
    }

    Vector2[] ReadPolygon(PictureNode node)
    {
        var points = new List<Vector2>();
        using var path = node.Path!.CreateRawIterator();
        var corners = new SKPoint[4];
        while (path.Next(corners) is var verb && verb != SKPathVerb.Done)
            switch (verb)
            {
                // Only the first move is let through: a second outline falls to the default and is
                // a fault.
                case SKPathVerb.Move when points.Count == 0:
                    points.Add(new(corners[0].X, corners[0].Y));
                    break;
                case SKPathVerb.Line:
                    points.Add(new(corners[1].X, corners[1].Y));
                    break;
                case SKPathVerb.Close:
                    break;
                default:
                    throw Fault(node, $"\"{node.Id}\" must be one polygon of straight lines");
            }
        // A path may return to its start by a line of its own: 0 0, 4 0, 4 4, 0 0 leaves three
        // corners.
        if (points.Count > 1 && points[0] == points[^1])
            points.RemoveAt(points.Count - 1);
        if (points.Count < 3)
            throw Fault(node, $"\"{node.Id}\" needs three corners at least");
        return [.. points];
    }

    (PixelImage Image, FigureSprite[] Sprites) DrawRuns(((int X, int Y)[] Corners, int Width, int Height) places)
    {
        var (corners, width, height) = places;
        var image = new PixelImage(width, height);
        var sprites = new FigureSprite[runs.Count];
        image.Draw(canvas =>
        {
            using var painter = new PicturePainter(canvas);
            for (int i = 0; i < sprites.Length; i++)
            {
                var (bone, art, pixels) = runs[i];
                var (x, y) = corners[i];
                canvas.Save();
                // The shift is in pixels, so it comes before the scaling. With Left 12 and x 104
                // it is 92, which puts the run's left edge at 104.
                canvas.Translate(x - pixels.Left, y - pixels.Top);
                canvas.Scale(scale);
                foreach (var node in art)
                    painter.Draw(node);
                canvas.Restore();
                // The clear pixel all round belongs to the sprite, or its edges would be cut hard where it turns.
                sprites[i] = new(bone,
                    new((pixels.Left - 1) / scale, (pixels.Top - 1) / scale, (pixels.Width + 2) / scale, (pixels.Height + 2) / scale),
                    new(x - 1, y - 1, pixels.Width + 2, pixels.Height + 2));
            }
        });
        return (image, sprites);
    }

    PictureException Fault(PictureNode node, string fault) => new(picture.Name, node.Line, fault);

    /// <summary>
    /// Affine takes the matrix by columns, so SkewY comes before SkewX; swapped, turned bones would
    /// turn the other way.
    /// </summary>
    static Affine ToAffine(SKMatrix matrix) =>
        new(matrix.ScaleX, matrix.SkewY, matrix.SkewX, matrix.ScaleY, matrix.TransX, matrix.TransY);
}

namespace Tessaron.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>A shape or a group of a picture.</summary>
sealed class PictureNode
{
    public string? Id { get; init; }
    public int Line { get; init; }
    public float Opacity { get; init; } = 1;
    public SKMatrix Transform { get; init; } = SKMatrix.Identity;
    public SKPath? Clip { get; init; }

    /// <summary>Null for a group.</summary>
    public SKPath? Path { get; init; }

    public PictureStyle Style { get; init; }
    public List<PictureNode> Children { get; } = [];

    /// <summary>Makes a group a bone: the point about which it turns.</summary>
    public Vector2? Pivot { get; set; }

    public bool IsShape => Path != null;

    /// <summary>What its art covers, outlines included, in the measure outside it; empty when it draws nothing.</summary>
    public SKRect Bounds(SKMatrix outer)
    {
        if (Opacity == 0)
            return SKRect.Empty;
        var place = outer.PreConcat(Transform);
        var bounds = SKRect.Empty;
        if (Path != null)
        {
            bounds = Path.TightBounds;
            bounds.Inflate(Style.Reach, Style.Reach);
            bounds = place.MapRect(bounds);
        }
        foreach (var child in Children)
            bounds = Join(bounds, child.Bounds(place));
        return Clip == null ? bounds : SKRect.Intersect(bounds, place.MapRect(Clip.TightBounds));
    }

    public static SKRect Join(SKRect a, SKRect b) => a.IsEmpty ? b : b.IsEmpty ? a : SKRect.Union(a, b);
}

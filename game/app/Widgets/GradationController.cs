namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Colours a text or a picture from one colour to another: each letter from top to bottom, or the whole from side to side.</summary>
public sealed class GradationController : MeshEffect
{
    /// <summary>Two triangles.</summary>
    const int CornersOfQuad = 6;

    [Field] Color colorTop = Color.White, colorBottom = Color.White;

    /// <summary>The other way: letters from side to side, the whole from top to bottom.</summary>
    [Field] bool isReversal;

    /// <summary>Whether the colours run over the whole.</summary>
    [Field] bool isPosition;

    public void SetColor(Color color) => SetColor(color, color);

    public void SetColor(Color colorTop, Color colorBottom)
    {
        (this.colorTop, this.colorBottom) = (colorTop, colorBottom);
        Redraw();
    }

    protected override void Change(Span<MeshCorner> corners)
    {
        if (isPosition)
            ColorWhole(corners);
        else
            ColorQuads(corners);
    }

    void ColorQuads(Span<MeshCorner> corners)
    {
        ByteColor top = colorTop, bottom = colorBottom;
        for (int i = 0; i < corners.Length; i++)
            corners[i].Color = (isReversal ? i % CornersOfQuad is 1 or 2 or 3 : i % CornersOfQuad is 0 or 1 or 5) ? top : bottom;
    }

    void ColorWhole(Span<MeshCorner> corners)
    {
        int axis = isReversal ? 1 : 0;
        float least = float.MaxValue, most = float.MinValue;
        foreach (ref readonly var corner in corners)
            (least, most) = (MathF.Min(least, corner.Position[axis]), MathF.Max(most, corner.Position[axis]));
        foreach (ref var corner in corners)
        {
            float share = most > least ? (corner.Position[axis] - least) / (most - least) : 0;
            corner.Color = Color.Lerp(colorBottom, colorTop, share);
        }
    }
}

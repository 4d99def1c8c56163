namespace Tessaron.Engine;

using System.Numerics;

/// <summary>A breathing line around the shape of whatever has the focus.</summary>
static class FocusRing
{
    const int Directions = 16;

    /// <summary>In canvas units.</summary>
    const float InnerWidth = 3.5f, OuterWidth = 9, Breath = 0.8f, ArrivalWidth = 10;

    /// <summary>Seconds.</summary>
    const float BreathTime = 1.1f, ArrivalTime = 0.16f;

    /// <param name="nodes">The object and all below it.</param>
    public static void Draw(in CanvasPainter painter, Span<CanvasNode> nodes)
    {
        float age = (float)(Time.UnscaledNow - KeyFocus.Since);
        float more = Breath * MathF.Sin(age * MathF.Tau / BreathTime) + ArrivalWidth * MathF.Pow(MathF.Max(0, 1 - age / ArrivalTime), 2);
        Draw(painter, nodes, OuterWidth + more, KeyFocus.OuterColor);
        Draw(painter, nodes, InnerWidth + more, KeyFocus.InnerColor);
    }

    static void Draw(in CanvasPainter painter, Span<CanvasNode> nodes, float width, Color color)
    {
        // The rows of a list are as wide as it is; the line goes round them all the same.
        var margin = new Vector2(width * Canvas.PixelsPerUnit * 2) / GameLoop.Host.WindowSize;
        foreach (ref var node in nodes)
            if (node.IsSeen && node.Widget is Image)
                for (int i = 0; i < Directions; i++)
                {
                    float angle = i * MathF.Tau / Directions;
                    painter.DrawShape(node with { Clip = node.Clip.Widen(margin) }, new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * width, color);
                }
    }
}

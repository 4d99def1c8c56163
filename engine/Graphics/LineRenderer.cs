namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Draws a line through points, with smooth edges and corners.</summary>
public class LineRenderer : Renderer
{
    readonly LineMesh mesh = new();
    Vector2[] points = [];

    /// <summary>In the object's own measure. Their number is <see cref="PointCount"/>; write to them at any time.</summary>
    public Span<Vector2> Points => points;

    public int PointCount
    {
        get => points.Length;
        set
        {
            if (value != points.Length)
                Array.Resize(ref points, value);
        }
    }

    /// <summary>Whether the last point is joined to the first.</summary>
    public bool IsClosed { get; set; }

    /// <summary>In the object's own measure.</summary>
    public float Width { get; set; } = 0.1f;

    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White;

    /// <summary>Both ends at once.</summary>
    public Color Color { set => StartColor = EndColor = value; }

    protected internal override void Draw(SpriteBatch batch)
    {
        var tint = Object.Place.Tint;
        mesh.Clear();
        for (int i = 0; i < points.Length; i++)
            mesh.Add(points[i], Width, Color.Lerp(StartColor, EndColor, i / MathF.Max(1, points.Length - 1)) * tint);
        mesh.Draw(batch, Object.Place.Drawn, Effects, IsClosed);
    }
}

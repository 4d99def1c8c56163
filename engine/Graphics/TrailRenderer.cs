namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Draws the way that its object has just come, growing thin and clear towards the end.</summary>
public class TrailRenderer : Renderer
{
    const float ShortestWay = 0.03f;

    readonly LineMesh mesh = new();
    readonly Queue<(Vector2 Point, double Time)> way = new();
    Vector2 last;

    /// <summary>Seconds after which a place is forgotten.</summary>
    public float Seconds { get; set; } = 0.3f;

    /// <summary>At the object, in world units.</summary>
    public float Width { get; set; } = 0.2f;

    public Color Color { get; set; } = Color.White;

    /// <summary>Forgets the way, for instance before the object is used anew.</summary>
    public void Clear() => way.Clear();

    protected internal override void OnEnabled() => Clear();

    protected internal override void Draw(SpriteBatch batch)
    {
        var head = Object.Place.Drawn.Origin;
        while (way.TryPeek(out var oldest) && Time.Now - oldest.Time > Seconds)
            way.Dequeue();
        if (way.Count == 0 || Vector2.Distance(head, last) >= ShortestWay)
        {
            way.Enqueue((head, Time.Now));
            last = head;
        }
        var color = Color * Object.Place.Tint;
        mesh.Clear();
        foreach (var (point, time) in way)
        {
            float share = 1 - (float)(Time.Now - time) / Seconds;
            mesh.Add(point, Width * share, color.WithAlpha(color.A * share));
        }
        mesh.Add(head, Width, color);
        mesh.Draw(batch, Affine.Identity, Effects, isClosed: false);
    }
}

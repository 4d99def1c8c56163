namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Draws the way that its object has just come, growing thin and clear towards the end.</summary>
public class TrailRenderer : Renderer
{
    const float ShortestWay = 0.03f;

    /// <summary>Points drawn between two that were noted, so that turns look round at any frame rate.</summary>
    const int Between = 4;

    /// <summary>Places that a usual trail has at once; room for them is made with the object, not while it flies.</summary>
    const int UsualPlaces = 32;

    /// <summary>Filled anew for each trail.</summary>
    static readonly LineMesh mesh = new();

    readonly List<(Vector2 Point, double Time)> way = new(UsualPlaces);

    /// <summary>Seconds after which a place is forgotten.</summary>
    public float Seconds { get; set; } = 0.3f;

    /// <summary>At the object, in world units.</summary>
    public float Width { get; set; } = 0.2f;

    public Color Color { get; set; } = Color.White;

    /// <summary>Off, the object leaves nothing more behind, and what it has left fades. On again, it begins a new trail.</summary>
    public bool IsLeaving
    {
        get;
        set
        {
            if (value && !field)
                Clear();
            field = value;
        }
    } = true;

    /// <summary>Forgets the way, for instance before the object is used anew.</summary>
    public void Clear() => way.Clear();

    protected internal override void OnEnabled() => Clear();

    protected internal override void Draw(SpriteBatch batch)
    {
        int old = 0;
        while (old < way.Count && Time.Now - way[old].Time > Seconds)
            old++;
        way.RemoveRange(0, old);
        if (IsLeaving)
            Note(Object.Place.Drawn.Origin);
        if (way.Count < 2)
            return;
        var color = Color * Object.Place.Tint;
        mesh.Clear();
        for (int i = 0; i + 1 < way.Count; i++)
            for (int part = 0; part < Between; part++)
                Add(i, part / (float)Between, color);
        Add(way.Count - 2, 1, color);
        mesh.Draw(batch, Affine.Identity, Effects, isClosed: false);
    }

    /// <summary>The last place goes along with the object until it is far enough from the one before.</summary>
    void Note(Vector2 head)
    {
        if (way.Count > 1 && Vector2.Distance(way[^2].Point, way[^1].Point) < ShortestWay)
            way.RemoveAt(way.Count - 1);
        way.Add((head, Time.Now));
    }

    /// <summary>Adds the point so far between one place and the next.</summary>
    void Add(int index, float share, Color color)
    {
        var (from, to) = (way[index], way[index + 1]);
        var (before, after) = (way[Math.Max(0, index - 1)].Point, way[Math.Min(way.Count - 1, index + 2)].Point);
        float left = 1 - (float)(Time.Now - double.Lerp(from.Time, to.Time, share)) / Seconds;
        mesh.Add(Round(before, from.Point, to.Point, after, share), Width * left, color.WithAlpha(color.A * left));
    }

    /// <summary>On a curve through the two middle points that leaves and meets them as their neighbours want.</summary>
    static Vector2 Round(Vector2 before, Vector2 from, Vector2 to, Vector2 after, float t)
    {
        float t2 = t * t, t3 = t2 * t;
        return 0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t2 + (3 * from - before - 3 * to + after) * t3);
    }
}

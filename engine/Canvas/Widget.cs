namespace Tessaron.Engine;

/// <summary>Something drawn in a <see cref="CanvasRect"/>: a picture, a text, a mesh of one's own.</summary>
public abstract class Widget : Component
{
    Color color = Color.White;

    public virtual Color Color
    {
        get => color;
        set => Set(ref color, value);
    }

    /// <summary>Null for its plain looks.</summary>
    public WidgetMaterial? Material { get; set; }

    /// <summary>Whether it stops taps, so that they reach it or the nearest handler above it.</summary>
    public bool TakesTaps { get; set; } = true;

    public CanvasRect Rect => field ??= Object.Get<CanvasRect>() ?? Object.Add<CanvasRect>();

    /// <summary>Its mesh is built anew before the next frame is drawn.</summary>
    public void Redraw() => NeedsMesh = true;

    internal bool NeedsMesh { get; set; } = true;
    internal CanvasMesh Mesh { get; } = new();
    internal WidgetMotion Drawn;

    /// <summary>Whether its mesh has to be built anew before this frame is drawn.</summary>
    internal virtual bool IsStale => NeedsMesh;

    /// <summary>Sets a field that is seen.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Redraw();
    }

    /// <summary>Fills the mesh in canvas units, seen from the object's position.</summary>
    protected internal abstract void BuildMesh(CanvasMesh mesh);
}

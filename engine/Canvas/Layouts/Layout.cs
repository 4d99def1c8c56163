namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Gives the children of its object places and sizes, before the next frame is drawn or when it is told to.</summary>
public abstract class Layout : Component, IMeasured
{
    Padding padding;
    Vector2 spacing;
    Alignment alignment = Alignment.TopLeft;

    public Padding Padding { get => padding; set => Set(ref padding, value); }

    /// <summary>Between neighbours; a row only uses x, a column y.</summary>
    public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>Where the children stand in the room that they leave.</summary>
    public Alignment Alignment { get => alignment; set => Set(ref alignment, value); }

    public abstract float PreferredWidth { get; }

    public CanvasRect Rect => field ??= Object.Get<CanvasRect>() ?? Object.Add<CanvasRect>();

    public abstract float HeightAt(float width);

    /// <summary>Lays out everything at and below an object at once.</summary>
    public static void Force(SceneObject item)
    {
        if (!item.IsActive)
            return;
        Arrange(item);
        for (int i = 0; i < item.Children.Count; i++)
            Force(item.Children[i]);
    }

    /// <summary>Sizes or contents of an object have changed, so that layouts may have to follow.</summary>
    internal static void Changed(SceneObject item) => CanvasTree.LayoutChanged(item);

    /// <summary>The object takes its size before its children get theirs.</summary>
    internal static void Arrange(SceneObject item)
    {
        if (item.Get<ContentFitter>() is { IsRunning: true } fitter)
            fitter.Fit();
        if (item.Get<Layout>() is { IsRunning: true } layout)
            layout.Arrange();
    }

    private protected abstract void Arrange();

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed(Object);
    }

    /// <summary>The children that take part, in order.</summary>
    private protected void CollectItems(List<LayoutItem> items)
    {
        items.Clear();
        for (int i = 0; i < Object.Children.Count; i++)
            if (Object.Children[i] is { IsActiveSelf: true, Place.Watcher: CanvasRect rect } && new LayoutItem(rect) is { IsIgnored: false } item)
                items.Add(item);
    }

    /// <param name="corner">The upper left one, seen from that of this object, y downwards.</param>
    private protected static void Put(CanvasRect child, Vector2 corner, Vector2 size)
    {
        var pivot = child.Pivot;
        child.Set(new(0, 1), new(corner.X + pivot.X * size.X, -corner.Y - (1 - pivot.Y) * size.Y), size);
    }
}

namespace Tessaron.Engine;

using System.Numerics;
using System.Runtime.InteropServices;

/// <summary>All active objects of an outermost canvas in drawing order, with their places on it.</summary>
sealed class CanvasTree(Canvas top)
{
    readonly List<CanvasNode> nodes = [];
    bool isChanged = true;
    long arrangedInFrame = -1;

    /// <summary>Objects or components on a canvas came, went, or changed their order.</summary>
    public static void Changed(SceneObject? from)
    {
        for (var at = from; at != null; at = at.Parent)
            if (at.Get<Canvas>() is { Tree: { } tree })
                tree.isChanged = true;
    }

    public void Draw(Canvas canvas, SpriteBatch batch)
    {
        Arrange();
        var outer = batch.View;
        var size = top.Rect.Size;
        batch.View = new(2 / size.X, 0, 0, 2 / size.Y, -1, -1);
        var all = CollectionsMarshal.AsSpan(nodes);
        for (int i = 0; i < all.Length; i++)
            if (all[i].Canvas == canvas && all[i].Widget is { IsRunning: true } widget && all[i].Tint.A > 0)
                Draw(widget, ref all[i], batch);
        batch.View = outer;
    }

    /// <summary>The nearest to the player that stands at this point, seen from the window's lower left corner, and stops taps.</summary>
    public Widget? FindAt(Canvas canvas, Vector2 point)
    {
        Arrange();
        for (int i = nodes.Count - 1; i >= 0; i--)
            if (nodes[i] is { Widget: { TakesTaps: true, IsRunning: true } widget } node && node.Canvas == canvas
                && widget.Rect.Rect.Contains(node.Place.Inverse().Apply(point)))
                return widget;
        return null;
    }

    /// <summary>Works out all places once a frame: cheaper than to find out which ones changed.</summary>
    void Arrange()
    {
        if (isChanged)
        {
            isChanged = false;
            nodes.Clear();
            Collect(top.Object, -1, top);
        }
        else if (arrangedInFrame == Time.FrameNumber)
            return;
        arrangedInFrame = Time.FrameNumber;
        var all = CollectionsMarshal.AsSpan(nodes);
        all[0].Place = Affine.Shift(-top.Rect.Rect.Min);
        for (int i = 1; i < all.Length; i++)
        {
            ref var node = ref all[i];
            ref var parent = ref all[node.Parent];
            node.Place = parent.Place * node.Object.Place.Local;
            node.Tint = node.Object.Place.Pose is { } pose ? parent.Tint * pose.Color : parent.Tint;
        }
    }

    void Collect(SceneObject item, int parent, Canvas canvas)
    {
        if (!item.IsActive)
            return;
        if (item.Place.Watcher == null)
            item.Add<CanvasRect>();
        var own = item.Get<Canvas>();
        if (own is { IsRunning: true, HasOwnOrder: true })
            canvas = own;
        int index = nodes.Count;
        nodes.Add(new()
        {
            Object = item,
            Parent = parent,
            Canvas = canvas,
            Widget = item.Get<Widget>(),
            Place = default,
            Tint = Color.White,
        });
        foreach (var child in item.Children)
            Collect(child, index, canvas);
    }

    static void Draw(Widget widget, ref CanvasNode node, SpriteBatch batch)
    {
        float scale = Canvas.PixelsPerUnit;
        if (widget.IsStale || widget.Mesh.PixelsPerUnit != scale)
        {
            widget.NeedsMesh = false;
            widget.Mesh.Clear();
            widget.Mesh.PixelsPerUnit = scale;
            widget.BuildMesh(widget.Mesh);
        }
        bool isMoving = widget.LastPlace is { } last && last != node.Place;
        widget.LastPlace = node.Place;
        widget.Mesh.Draw(batch, isMoving ? node.Place : OnWholePixels(node.Place, widget.Rect.Rect.Min, scale), SpriteBatch.Premultiply(node.Tint));
    }

    /// <summary>What stands still is drawn sharply: its lower left corner goes to the nearest corner of a pixel.</summary>
    static Affine OnWholePixels(in Affine place, Vector2 corner, float scale)
    {
        if (place is not { XX: 1, YY: 1, XY: 0, YX: 0 })
            return place;
        var from = (place.Origin + corner) * scale;
        var to = new Vector2(MathF.Floor(from.X + 0.5f), MathF.Floor(from.Y + 0.5f));
        return Affine.Shift(to / scale - corner);
    }
}

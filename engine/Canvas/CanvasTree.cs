namespace Tessaron.Engine;

using System.Numerics;
using System.Runtime.InteropServices;

/// <summary>All active objects of an outermost canvas in drawing order, with their places on it.</summary>
sealed class CanvasTree(Canvas top)
{
    readonly List<CanvasNode> nodes = [];

    /// <summary>Objects that lay out their children or fit their contents, outer ones first.</summary>
    readonly List<SceneObject> layouts = [];
    bool isChanged = true, needsLayout = true;
    long preparedInFrame = -1;
    int languageChanges;

    public Canvas Top => top;

    /// <summary>From canvas units to -1..1 on both axes.</summary>
    Affine ToWindow => new(2 / top.Rect.Size.X, 0, 0, 2 / top.Rect.Size.Y, -1, -1);

    Affine Measure => Affine.Shift(-top.Rect.Rect.Min);

    /// <summary>Objects or components on a canvas came, went, or changed their order.</summary>
    public static void Changed(SceneObject? from)
    {
        if (Of(from) is { } tree)
            tree.isChanged = tree.needsLayout = true;
    }

    public static void LayoutChanged(SceneObject from)
    {
        if (Of(from) is { } tree)
            tree.needsLayout = true;
    }

    public static CanvasTree? Of(SceneObject? item)
    {
        for (var at = item; at != null; at = at.Parent)
            if (at.Get<Canvas>() is { Tree: { } tree })
                return tree;
        return null;
    }

    public void Draw(Canvas canvas, SpriteBatch batch)
    {
        if (preparedInFrame != Time.FrameNumber)
            Prepare();
        var (outer, outerClip) = (batch.View, batch.Clip);
        batch.View = ToWindow;
        var painter = new CanvasPainter(batch, Canvas.PixelsPerUnit);
        var all = CollectionsMarshal.AsSpan(nodes);
        var ringed = KeyFocus.Shape;
        for (int i = 0; i < all.Length; i++)
        {
            if (all[i].Canvas != canvas)
                continue;
            if (all[i].Object == ringed)
                FocusRing.Draw(painter, all[i..EndOf(i)]);
            if (all[i].IsSeen)
                painter.Draw(all[i]);
        }
        (batch.View, batch.Clip) = (outer, outerClip);
    }

    /// <summary>The nearest to the player that stands at this point, seen from the window's lower left corner, and stops taps.</summary>
    public Widget? FindAt(Canvas canvas, Vector2 point)
    {
        ArrangeForTaps();
        var all = CollectionsMarshal.AsSpan(nodes);
        for (int i = all.Length - 1; i >= 0; i--)
            if (all[i].Canvas == canvas && IsHit(all[i], point))
                return all[i].Widget;
        return null;
    }

    public void CollectTapped(Canvas canvas, List<Widget> into)
    {
        ArrangeForTaps();
        foreach (ref var node in CollectionsMarshal.AsSpan(nodes))
            if (node.Canvas == canvas && node.Widget is { TakesTaps: true, IsRunning: true } widget && node is { TakesTaps: true, Alpha: > 0 })
                into.Add(widget);
    }

    /// <summary>From an object's own measure to canvas units from the window's lower left corner, as it stands now.</summary>
    public Affine PlaceOf(SceneObject item)
    {
        var place = Affine.Identity;
        for (var at = item; at != null && at != top.Object; at = at.Parent)
            place = at.Place.Local * place;
        return Measure * place;
    }

    /// <summary>Behind the last object below this one.</summary>
    int EndOf(int index)
    {
        int end = index + 1;
        while (end < nodes.Count && nodes[end].Parent >= index)
            end++;
        return end;
    }

    bool IsHit(in CanvasNode node, Vector2 point) =>
        node.Widget is { TakesTaps: true, IsRunning: true } widget && node.TakesTaps
        && node.Clip.Area.Contains(ToWindow.Apply(point))
        && widget.Rect.Rect.Contains(node.Place.Inverse().Apply(point));

    /// <summary>The player taps what he sees, so the places of the last picture hold until something new is there.</summary>
    void ArrangeForTaps()
    {
        if (isChanged || needsLayout)
            Arrange();
    }

    /// <summary>Once a frame, before its first canvas is drawn.</summary>
    void Prepare()
    {
        preparedInFrame = Time.FrameNumber;
        CanvasAtlas.Current.BeginFrame(Canvas.PixelsPerUnit);
        Arrange();
        MeshBuilder.Refresh(CollectionsMarshal.AsSpan(nodes), Canvas.PixelsPerUnit);
    }

    /// <summary>Works out all places: cheaper than to find out which ones changed.</summary>
    public void Arrange()
    {
        if (languageChanges != Label.LanguageChanges)
            (languageChanges, needsLayout) = (Label.LanguageChanges, true);
        if (isChanged)
        {
            isChanged = false;
            nodes.Clear();
            layouts.Clear();
            Collect(top.Object, -1, top);
        }
        if (needsLayout)
            foreach (var item in layouts)
                Layout.Arrange(item);
        needsLayout = false;
        float pixels = Canvas.PixelsPerUnit;
        var all = CollectionsMarshal.AsSpan(nodes);
        var root = new CanvasNode { Place = Measure, Tint = Color.White, Alpha = 1, TakesTaps = true, Scale = 1 / top.Object.LocalScale.Y, InnerClip = Clip.None };
        for (int i = 0; i < all.Length; i++)
            if (i == 0)
                Arrange(ref all[i], root, pixels);
            else
                Arrange(ref all[i], all[all[i].Parent], pixels);
    }

    void Arrange(ref CanvasNode node, in CanvasNode parent, float pixels)
    {
        var place = node.Object.Place;
        node.Place = node.Object == top.Object ? parent.Place : parent.Place * place.Local;
        if (node.Follower is { IsRunning: true } follower && follower.DrawnOn(top.Rect.Size) is { } point)
            node.Place = node.Place with { X = point.X, Y = point.Y };
        node.Tint = place.Pose is { } pose ? parent.Tint * pose.Color : parent.Tint;
        (node.Alpha, node.TakesTaps) = (parent.Alpha, parent.TakesTaps);
        if (node.Group is { IsRunning: true } group)
            (node.Alpha, node.TakesTaps) = group.IgnoresParents
                ? (group.Alpha, group.TakesTaps)
                : (group.Alpha * parent.Alpha, group.TakesTaps && parent.TakesTaps);
        // What is lifted out of its canvas is seen whole.
        node.Clip = node.Canvas == parent.Canvas ? parent.InnerClip : Clip.None;
        node.InnerClip = node.Mask is { IsRunning: true } mask ? mask.Cut(node.Clip, ToWindow * PlaceOf(mask.Source.Object), pixels) : node.Clip;
        node.Scale = parent.Scale * MathF.Abs(place.LocalScale.Y);
    }

    void Collect(SceneObject item, int parent, Canvas canvas)
    {
        CanvasRect.FillGap(item);
        if (!item.IsActive)
            return;
        var node = new CanvasNode { Object = item, Parent = parent, Canvas = canvas };
        for (int i = 0; i < item.Components.Count; i++)
            switch (item.Components[i])
            {
                case Canvas { IsRunning: true, HasOwnOrder: true } own: node.Canvas = canvas = own; break;
                case Widget widget: node.Widget ??= widget; break;
                case Layout or ContentFitter when layouts.Count == 0 || layouts[^1] != item: layouts.Add(item); break;
                case CanvasGroup group: node.Group = group; break;
                case Mask mask: node.Mask = mask; break;
                case WorldFollower follower: node.Follower = follower; break;
            }
        int index = nodes.Count;
        nodes.Add(node);
        for (int i = 0; i < item.Children.Count; i++)
            Collect(item.Children[i], index, canvas);
    }
}

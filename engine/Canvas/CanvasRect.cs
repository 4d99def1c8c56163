namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// The rectangle of an object on a canvas, held by anchors in its parent's rectangle. It sets the object's local position;
/// the object's scale and rotation turn it about its pivot. All measures are canvas units, y upwards.
/// </summary>
public sealed class CanvasRect : Component, IPlaceWatcher
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), offset, sizeDelta = new(100);
    Vector2 size, placed, placedPivot;

    /// <summary>Shares of the parent's rectangle, 0, 0 at the lower left, that hold this one's corners.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// <summary>The point of this rectangle that lies on the object's position.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>Where the pivot lies, seen from the anchors.</summary>
    public Vector2 Offset { get => offset; set => Set(ref offset, value); }

    /// <summary>How much larger it is than the space between its anchors; its size where both are one point.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>Setting it keeps the anchors.</summary>
    [Derived]
    public Vector2 Size { get => size; set => SizeDelta += value - size; }

    /// <summary>The rectangle seen from the object's own position.</summary>
    public Rect Rect => new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);

    /// <summary>The nearest rectangle above.</summary>
    public CanvasRect? Parent => Object.Parent?.Place.Watcher as CanvasRect;

    /// <summary>Its corners in world units: lower left, upper left, upper right, lower right.</summary>
    public Vector2[] GetWorldCorners()
    {
        var (world, rect) = (Object.Place.World, Rect);
        return [world.Apply(rect.Min), world.Apply(new(rect.X, rect.Top)), world.Apply(rect.Max), world.Apply(new(rect.Right, rect.Y))];
    }

    /// <summary>From pixels of the window to this rectangle's own measure, as seen from its pivot.</summary>
    public Vector2 FromScreen(Vector2 pixels) => CanvasTree.Of(Object) is { } tree
        ? tree.PlaceOf(Object).Inverse().Apply(pixels / Canvas.PixelsPerUnit)
        : default;

    /// <summary>The pixels that it covers, from the lower left corner of the window.</summary>
    public Rect OnScreen
    {
        get
        {
            if (CanvasTree.Of(Object) is not { } tree)
                return default;
            var (covered, scale) = (tree.PlaceOf(Object).Cover(Rect), Canvas.PixelsPerUnit);
            return new(covered.X * scale, covered.Y * scale, covered.Width * scale, covered.Height * scale);
        }
    }

    /// <summary>Raised after the size has changed.</summary>
    public event Action? Resized;

    protected internal override void OnCreated()
    {
        if (Object.Place.Watcher != null)
            throw new InvalidOperationException($"\"{Object.Name}\" has two rectangles.");
        Object.Place.Watcher = this;
        FillGap(Object.Parent);
        if (offset == default && Object.LocalPosition != default)
            TakeOffset();
        Refresh();
    }

    /// <summary>Works out size and position anew, then those of all rectangles below that hang on them.</summary>
    public void Refresh()
    {
        var (parentRect, parentSize) = Parent is { } parent ? (parent.Rect, parent.Size) : default;
        var newSize = (anchorMax - anchorMin) * parentSize + sizeDelta;
        var anchor = anchorMin + (anchorMax - anchorMin) * pivot;
        Object.LocalPosition = placed = parentRect.Min + anchor * parentSize + offset;
        if (newSize == size && pivot == placedPivot)
            return;
        bool isResized = newSize != size;
        (size, placedPivot) = (newSize, pivot);
        foreach (var child in Object.Children)
            (child.Place.Watcher as CanvasRect)?.Refresh();
        Object.Get<Widget>()?.Redraw();
        if (!isResized)
            return;
        CanvasTree.LayoutChanged(Object);
        Resized?.Invoke();
    }

    /// <summary>Code that moves the object itself moves the offset with it.</summary>
    void IPlaceWatcher.OnPlaceChanged()
    {
        if (Object.LocalPosition != placed)
            TakeOffset();
    }

    void IPlaceWatcher.OnParentChanged() => Refresh();

    void IPlaceWatcher.OnPoseChanged() { }

    void IPlaceWatcher.OnContentsChanged() => CanvasTree.Changed(Object);

    protected internal override void OnEnabled() => CanvasTree.Changed(Object);

    protected internal override void OnDisabled() => CanvasTree.Changed(Object);

    /// <summary>Hangs it on one point of the parent's rectangle.</summary>
    internal void Set(Vector2 anchor, Vector2 newOffset, Vector2 newSize)
    {
        if (anchorMin == anchor && anchorMax == anchor && offset == newOffset && sizeDelta == newSize)
            return;
        (anchorMin, anchorMax, offset, sizeDelta) = (anchor, anchor, newOffset, newSize);
        Refresh();
    }

    /// <summary>Plain objects between rectangles are as large as what is above them.</summary>
    internal static void FillGap(SceneObject? item)
    {
        if (item is not { Place.Watcher: null } || item.GetAbove<CanvasRect>() == null)
            return;
        FillGap(item.Parent);
        item.Add(new CanvasRect { anchorMin = Vector2.Zero, anchorMax = Vector2.One, sizeDelta = Vector2.Zero });
    }

    void TakeOffset()
    {
        placed = Object.LocalPosition;
        var (parentRect, parentSize) = Parent is { } parent ? (parent.Rect, parent.Size) : default;
        offset = placed - parentRect.Min - (anchorMin + (anchorMax - anchorMin) * pivot) * parentSize;
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        if (IsCreated)
            Refresh();
    }
}

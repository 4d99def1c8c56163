namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Something that keys can press.</summary>
/// <param name="Place">In pixels of the window.</param>
/// <param name="IsSeen">Otherwise it lies where a list has to scroll first.</param>
readonly record struct KeyTarget(SceneObject Object, Rect Place, bool IsSeen)
{
    /// <summary>Sideways counts more than ahead, so that a row and a column are followed to their end.</summary>
    const float SidewaysWeight = 3, SkewWeight = 0.2f;

    /// <summary>Left and right stay in their row as long as something stands there.</summary>
    const float OtherRow = 10_000;

    /// <summary>Of the window: whoever is larger on both axes is a place beside the things to press, not one of them.</summary>
    const float LargestShare = 0.7f;

    /// <summary>Shares of a place where it may be free, if something lies over its middle.</summary>
    static readonly Vector2[] spots = [new(0.5f), new(0.5f, 0.2f), new(0.5f, 0.8f), new(0.2f, 0.5f), new(0.8f, 0.5f), new(0.1f), new(0.9f, 0.1f), new(0.1f, 0.9f), new(0.9f)];

    public bool IsWholeScreen => Place.Width > GameLoop.Host.WindowSize.X * LargestShare && Place.Height > GameLoop.Host.WindowSize.Y * LargestShare;

    public Control? Control => Object.Get<Control>();

    public bool IsChoice => IsSeen && Control is { IsChoice: true };

    /// <summary>What has a key of its own, such as the way back, needs no focus.</summary>
    public bool HasOwnKey => Control is { Key: not (Key.None or Key.Enter) };

    public bool IsPlain => !IsWholeScreen && Control is null or { Key: Key.None, IsAside: false };

    /// <summary>Of a wheel or a rope only the chosen one gets the focus.</summary>
    public bool LeadsElsewhere => Object.Get<ITurned>()?.Entry is { } entry && entry != Object;

    /// <summary>What is read at one go: the list around it, which begins at its upper edge however far it has scrolled, or itself.</summary>
    public KeyTarget Block => ListAround(Object) is { } list && list.Viewport.OnScreen is var view ? new(list.Object, new(view.X, view.Top, view.Width, 0), true) : this;

    /// <summary>The nearest that moves along with the focus.</summary>
    public static ScrollView? ListAround(SceneObject? item)
    {
        var list = item?.GetAbove<ScrollView>();
        while (list is { FollowsKeys: false })
            list = list.Object.Parent?.GetAbove<ScrollView>();
        return list;
    }

    /// <summary>Whether nothing lies over its upper or lower part but what scrolls along.</summary>
    public static bool IsFree(SceneObject target)
    {
        var place = target.Get<CanvasRect>()!.OnScreen;
        return ListAround(target) is not { } list || IsSeenAt(place.Min + place.Size * spots[1], list) && IsSeenAt(place.Min + place.Size * spots[2], list);
    }

    /// <summary>Whether nothing lies over its middle.</summary>
    public static bool IsOpen(ScrollView list) => IsSeenAt(list.Viewport.OnScreen.Center, list);

    /// <summary>Whether a tap there reaches what scrolls along.</summary>
    public static bool IsSeenAt(Vector2 point, ScrollView list)
    {
        var at = Canvas.FindAt(point)?.Object.GetAbove<ScrollView>();
        while (at != null && at != list)
            at = at.Object.Parent?.GetAbove<ScrollView>();
        return at != null;
    }

    /// <summary>Where it is for somebody who looks for the next one: at the edge of its list if that has scrolled on.</summary>
    public static Rect PlaceOf(SceneObject target, out bool isScrolledAway)
    {
        var place = target.Get<CanvasRect>()!.OnScreen;
        isScrolledAway = false;
        if (ListAround(target) is not { } list || list.Viewport.OnScreen is var view && view.Overlaps(place))
            return place;
        isScrolledAway = IsOpen(list);
        var size = Vector2.Min(place.Size, view.Size);
        var corner = Vector2.Clamp(place.Min, view.Min, view.Max - size);
        return new(corner.X, corner.Y, size.X, size.Y);
    }

    /// <summary>Where in the window a tap reaches this object; null while something lies over it.</summary>
    public static Vector2? FindPoint(SceneObject target)
    {
        if (target.Get<CanvasRect>() is not { } rect)
            return null;
        var seen = rect.OnScreen.Intersect(new(0, 0, GameLoop.Host.WindowSize.X, GameLoop.Host.WindowSize.Y));
        if (seen.Width <= 0 || seen.Height <= 0)
            return null;
        foreach (var spot in spots)
            if (seen.Min + seen.Size * spot is var point && FindReceiver(Canvas.FindAt(point)?.Object) == target)
                return point;
        return null;
    }

    /// <summary>How far the way there is, straight or across; null when it lies elsewhere.</summary>
    /// <param name="isStrict">Whether what lies rather beside than ahead belongs to another arrow.</param>
    public float? WayFrom(Rect start, Vector2 direction, bool isStrict)
    {
        int axis = direction.X != 0 ? 0 : 1;
        float sign = direction[axis], ahead = (Place.Center[axis] - start.Center[axis]) * sign;
        float gap = sign > 0 ? Place.Min[axis] - start.Max[axis] : start.Min[axis] - Place.Max[axis];
        float aside = MathF.Max(Place.Min[1 - axis] - start.Max[1 - axis], start.Min[1 - axis] - Place.Max[1 - axis]);
        float skew = MathF.Abs(Place.Center[1 - axis] - start.Center[1 - axis]);
        bool isDeep = gap < -MathF.Min(start.Size[axis], Place.Size[axis]) / 2;
        // What lies over the edge of something larger is on the side of its middle.
        if (ahead <= 1 || isDeep && (aside >= 0 || ahead <= skew) || isStrict && aside > 0 && aside > MathF.Max(gap, 0) * (axis == 0 ? 1 : 2) + MathF.Min(start.Width, start.Height))
            return null;
        return (isDeep ? ahead : MathF.Max(0, gap)) + SidewaysWeight * MathF.Max(0, aside) + SkewWeight * skew + (axis == 0 && aside >= 0 ? OtherRow : 0);
    }

    /// <summary>Whom a tap on this object reaches.</summary>
    public static SceneObject? FindReceiver(SceneObject? from) =>
        Pointers.FindReceiver(from, PointerEventKind.Down) ?? Pointers.FindReceiver(from, PointerEventKind.Click);
}

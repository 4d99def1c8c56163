namespace Tessaron.Engine;

using System.Numerics;

/// <summary>All that keys can press at this moment. Nobody can keep it, and so nobody judges by what stood there earlier.</summary>
readonly ref struct KeyTargets
{
    static readonly List<KeyTarget> all = [];
    static readonly List<Widget> widgets = [];
    static readonly HashSet<SceneObject> known = [];

    static readonly Comparer<KeyTarget> fromLeft = Comparer<KeyTarget>.Create(static (a, b) => a.Place.X.CompareTo(b.Place.X));

    readonly SceneObject? focused;

    KeyTargets(SceneObject? focused) => this.focused = focused;

    public bool IsEmpty => all.Count == 0;

    /// <summary>All that a tap would reach now, and what a list around the one with the focus hides.</summary>
    public static KeyTargets Collect(SceneObject? focused = null)
    {
        Forget();
        var list = KeyTarget.ListAround(focused.Alive());
        // Under something that lets only one thing through, a list doesn't scroll to the others.
        bool isOpen = list != null && KeyTarget.IsOpen(list);
        Drawing.CollectTapped(widgets);
        foreach (var widget in widgets)
        {
            if (KeyTarget.FindReceiver(widget.Object) is not { } receiver || !known.Add(receiver) || receiver.Get<Control>() is { IsUsable: false } || receiver.Get<CanvasRect>() is not { } rect)
                continue;
            var (around, place) = (KeyTarget.ListAround(receiver), rect.OnScreen);
            bool isSeen = KeyTarget.FindPoint(receiver) != null, isListed = list != null && around == list;
            // From elsewhere only that part counts which its list shows.
            if (isSeen && !isListed && around != null)
                place = place.Intersect(around.Viewport.OnScreen);
            if (isSeen || isListed && isOpen && !KeyTarget.IsSeenAt(place.Center, list!))
                all.Add(new(receiver, place, isSeen));
        }
        return new(focused);
    }

    public static void Forget()
    {
        all.Clear();
        widgets.Clear();
        known.Clear();
    }

    /// <summary>The one thing to do here.</summary>
    public SceneObject? FindMain() => FindFirst(static target => target.Control is { Key: Key.Enter, IsAside: false });

    /// <summary>The one thing to do here, or what has to be written before.</summary>
    public SceneObject? FindWayOn() => FindMain() ?? FindBlank();

    /// <summary>Before anything can be confirmed, something has to be written or chosen.</summary>
    public SceneObject? FindAsked() => FindBlank() ?? FindFirst(static target => target is { IsChoice: true, Control.IsAside: false }) ?? FindMain();

    /// <summary>What nobody has moved yet is read from its beginning.</summary>
    public SceneObject? FindPlain()
    {
        var near = FindFirst(static target => target.IsPlain);
        var list = KeyTarget.ListAround(near);
        if (near == null || list is { IsAtStart: false })
            return near;
        return FindInOrder(target => target.IsPlain && KeyTarget.ListAround(target.Object) == list);
    }

    /// <summary>Where nothing else can be pressed, not even the whole screen, an arrow has to ask for it first, unless there is only one.</summary>
    public SceneObject? FindAside(Vector2? arrow)
    {
        if (FindWholeScreen() != null)
            return null;
        all.RemoveAll(static target => target.HasOwnKey);
        if (all.Count == 1)
            return all[0].Object;
        if (arrow is not { } direction)
            return null;
        var middle = GameLoop.Host.WindowSize / 2;
        return FindBest(new(middle.X, middle.Y, 0, 0), direction, static _ => true, isStrict: false) ?? FindFirst(static _ => true);
    }

    /// <summary>Where a tap anywhere goes on, Enter does; nothing shows a focus there.</summary>
    public SceneObject? FindWholeScreen() => all.FindLast(static target => target.IsWholeScreen).Object;

    /// <summary>Of those that fit the one nearest to the middle of the window.</summary>
    public SceneObject? FindFirst(Predicate<KeyTarget> fits)
    {
        SceneObject? best = null;
        float least = float.PositiveInfinity;
        foreach (var target in all)
        {
            if (!fits(target))
                continue;
            float way = Vector2.Distance(target.Place.Center / GameLoop.Host.WindowSize, new(0.5f));
            if (way < least)
                (best, least) = (target.Object, way);
        }
        return best;
    }

    /// <summary>Of all in a part of the screen the one nearest to this place.</summary>
    public SceneObject? FindNearest(SceneObject part, Rect place)
    {
        SceneObject? best = null;
        float least = float.PositiveInfinity;
        foreach (var target in all)
            if (target.Object.IsWithin(part) && Vector2.Distance(target.Place.Center, place.Center) is var way && way < least)
                (best, least) = (target.Object, way);
        return best;
    }

    /// <summary>Of those that fit the one to which an arrow leads from this place.</summary>
    public SceneObject? FindBest(Rect start, Vector2 direction, Predicate<KeyTarget> fits, bool isStrict = true)
    {
        SceneObject? best = null;
        float least = float.PositiveInfinity;
        foreach (var target in all)
        {
            if (target.Object == focused || target.IsWholeScreen || !fits(target))
                continue;
            if (target.WayFrom(start, direction, isStrict) is { } way && way < least)
                (best, least) = (target.Object, way);
        }
        return best;
    }

    /// <summary>A list is entered at its near end, however far aside that is.</summary>
    public SceneObject? FindIn(ScrollView list, Rect start, Vector2 direction) =>
        FindBest(start, direction, target => target.IsSeen && KeyTarget.ListAround(target.Object) == list, isStrict: false);

    /// <summary>
    /// Reads on the lists in which nothing can be pressed, if the focus stands beside them: what hangs on other things of its own list
    /// stays. False when they are at their ends.
    /// </summary>
    public bool ReadOn(Vector2 direction)
    {
        var rows = new List<ScrollView>();
        foreach (var widget in widgets)
            if (KeyTarget.ListAround(widget.Object) is { } list && known.Add(list.Object) && KeyTarget.IsOpen(list) && !all.Exists(target => KeyTarget.ListAround(target.Object) == list))
                rows.Add(list);
        var end = KeyTarget.ListAround(focused)?.Object;
        for (var part = focused; part != end; part = part!.Parent)
            if (rows.FindAll(row => row.Object.IsWithin(part!)) is { Count: > 0 } near)
                return near.Count(row => row.ReadOn(direction)) > 0;
        return false;
    }

    /// <summary>The next one as a reader goes, and after the last one the first. A list is followed to its end before anything beside it.</summary>
    /// <param name="chosen">The only card that counts for somebody who comes from elsewhere: what stands between the cards would lead back to it for ever.</param>
    public SceneObject? FindNext(bool isBack, SceneObject? chosen)
    {
        var from = focused;
        all.RemoveAll(target => target.Object != from && (target.IsWholeScreen || target.LeadsElsewhere || chosen != null && target.IsChoice && target.Object != chosen));
        if (IsEmpty)
            return null;
        SortByRows();
        var blocks = all.ToLookup(static target => target.Block);
        all.Clear();
        all.AddRange(blocks.Select(static block => block.Key));
        SortByRows();
        var order = all.SelectMany(block => blocks[block]).ToList();
        int at = order.FindIndex(target => target.Object == from);
        return order[(at + (isBack ? order.Count - 1 : 1)) % order.Count].Object;
    }

    static SceneObject? FindBlank() => FindInOrder(static target => target.Control is TextField { Text: "" });

    static SceneObject? FindInOrder(Predicate<KeyTarget> fits)
    {
        SortByRows();
        return all.Find(fits).Object;
    }

    static void SortByRows()
    {
        all.Sort(static (a, b) => b.Place.Top.CompareTo(a.Place.Top));
        for (int start = 0, end; start < all.Count; start = end)
        {
            float middle = all[start].Place.Center.Y;
            for (end = start + 1; end < all.Count && all[end].Place.Top > middle;)
                end++;
            all.Sort(start, end - start, fromLeft);
        }
    }
}

/*
 * Keeps renderers sorted by layer index, then order, then serial, so that a walk from the start
 * paints from back to front. Adding and removing both find the place by binary search over these
 * three keys. A sorting group counts as one item here, and its own list is walked in its place for
 * arranging, tapping and resorting.
 */
namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Renderers that run, always in the order in which they are drawn.</summary>
sealed class DrawingList
{
    readonly List<Renderer> items = [];

    public void Add(Renderer renderer)
    {
        // Set before the search, which compares it. An unknown layer name is logged and counts as
        // layer 0.
        renderer.LayerIndex = Drawing.FindLayer(renderer.SortingLayer);
        items.Insert(PlaceOf(renderer), renderer);
        renderer.List = this;
    }

    public void Remove(Renderer renderer)
    {
        // Found by its keys, not by reference, so they must still be those it was sorted by.
        items.RemoveAt(PlaceOf(renderer));
        renderer.List = null;
    }

    public void Draw(SpriteBatch batch)
    {
        for (int i = 0; i < items.Count; i++)
            Draw(items[i], batch);
    }

    /// <summary>Gives all widgets their places without drawing them.</summary>
    public void Arrange()
    {
        for (int i = 0; i < items.Count; i++)
            if (items[i] is Canvas canvas)
                canvas.Arrange();
            else if (items[i] is SortingGroup group)
                group.Members.Arrange();
    }

    public Widget? FindWidget(Vector2 point)
    {
        // Backwards, since what is drawn last lies in front.
        for (int i = items.Count - 1; i >= 0; i--)
        {
            var found = items[i] switch
            {
                Canvas canvas => canvas.FindWidget(point),
                SortingGroup group => group.Members.FindWidget(point),
                _ => null,
            };
            if (found != null)
                return found;
        }
        return null;
    }

    public void CollectTapped(List<Widget> into)
    {
        foreach (var item in items)
            if (item is Canvas canvas)
                canvas.CollectTapped(into);
            else if (item is SortingGroup group)
                group.Members.CollectTapped(into);
    }

    /// <summary>After the layers themselves have changed.</summary>
    public void Resort()
    {
        var all = items.ToArray();
        // Emptied first, so that no search compares new layer indices with old ones.
        items.Clear();
        foreach (var renderer in all)
        {
            Add(renderer);
            (renderer as SortingGroup)?.Members.Resort();
        }
    }

    /// <summary>One that fails must not take the whole picture with it.</summary>
    static void Draw(Renderer renderer, SpriteBatch batch)
    {
        try
        {
            renderer.Draw(batch);
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }

    int PlaceOf(Renderer renderer)
    {
        // With orders 0, 1, 2 in one layer, a later serial of order 1 gets place 2.
        int low = 0, high = items.Count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (IsBehind(items[middle], renderer))
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }

    static bool IsBehind(Renderer a, Renderer b)
    {
        if (a.LayerIndex != b.LayerIndex)
            return a.LayerIndex < b.LayerIndex;
        // Strict, so a renderer isn't behind itself and the search stops at its own place.
        return a.Order != b.Order ? a.Order < b.Order : a.Serial < b.Serial;
    }
}

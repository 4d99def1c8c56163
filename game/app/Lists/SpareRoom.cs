namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Fills what a short list leaves free below its entries. In a long or an empty one it isn't seen.</summary>
public sealed class SpareRoom : Component
{
    /// <summary>Between the last entry and what stands here.</summary>
    const float Gap = 8;

    [Field] CommonInfiniteScroll list;

    /// <summary>With less room it stays away.</summary>
    [Field] float leastHeight;

    CanvasRect rect;

    protected override void OnCreated() => rect = Object.Get<CanvasRect>()!;

    protected override void OnAfterFrame()
    {
        float free = list.Scroll.Viewport.Size.Y - list.Scroll.Content.Size.Y;
        bool isSeen = list.MaxItemCount > 0 && free >= leastHeight;
        foreach (var child in Object.Children)
            child.IsActiveSelf = isSeen;
        if (isSeen)
            rect.Size = rect.Size with { Y = free - Gap };
    }
}

/*
 * Stacks children downwards from the top padding, each at the height its contents need for the
 * width WidthOf grants. Measuring and arranging both refill the shared item list first, since Gaps
 * and SumOfHeights read it; both use the same width rule, so HeightAt matches what Arrange places.
 */
namespace Tessaron.Engine;

/// <summary>Places its children one below the other.</summary>
public sealed class LayoutColumn : Layout
{
    readonly List<LayoutItem> items = [];
    bool stretches;

    /// <summary>Whether all children become as wide as the column.</summary>
    public bool Stretches { get => stretches; set => Set(ref stretches, value); }

    public override float PreferredWidth
    {
        get
        {
            CollectItems(items);
            float width = 0;
            foreach (var item in items)
                width = MathF.Max(width, item.Width);
            return width + Padding.Width;
        }
    }

    float Gaps => Spacing.Y * Math.Max(0, items.Count - 1);

    public override float HeightAt(float width)
    {
        CollectItems(items);
        return SumOfHeights(width - Padding.Width) + Gaps + Padding.Height;
    }

    private protected override void Arrange()
    {
        CollectItems(items);
        var size = Rect.Size;
        float room = size.X - Padding.Width;
        // Children that are too high leave 0 here, so they start at the top padding and run over
        // the bottom. With 110 left and a share.Y of 0.5, the first child starts 55 below the
        // padding.
        float left = MathF.Max(0, size.Y - Padding.Height - Gaps - SumOfHeights(room));
        var share = Alignment.Shares();
        float y = Padding.Top + left * (1 - share.Y);
        foreach (var item in items)
        {
            float width = WidthOf(item, room);
            float height = item.HeightAt(width);
            Put(item.Rect, new(Padding.Left + (room - width) * share.X, y), new(width, height));
            y += height + Spacing.Y;
        }
    }

    float SumOfHeights(float room)
    {
        float sum = 0;
        foreach (var item in items)
            sum += item.HeightAt(WidthOf(item, room));
        return sum;
    }

    /// <summary>
    /// An item that can neither stretch nor shrink keeps its width even beyond the room.
    /// </summary>
    float WidthOf(in LayoutItem item, float room) =>
        Stretches || item.FlexibleWidth > 0 ? room : item.CanShrink ? MathF.Min(item.Width, room) : item.Width;
}

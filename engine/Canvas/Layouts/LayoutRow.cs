/*
 * ShareWidth fills two parallel lists, the items and their final widths, and has to run before
 * either is read by index. Heights depend on those widths, because a squeezed text may need more
 * lines, so HeightAt and Arrange both begin with it. PreferredWidth sums the unsqueezed widths
 * instead.
 */
namespace Tessaron.Engine;

/// <summary>Places its children side by side.</summary>
public sealed class LayoutRow : Layout
{
    readonly List<LayoutItem> items = [];
    readonly List<float> widths = [];
    bool stretches;

    /// <summary>Whether all children become as high as the row.</summary>
    public bool Stretches { get => stretches; set => Set(ref stretches, value); }

    public override float PreferredWidth
    {
        get
        {
            CollectItems(items);
            return SumOfWidths() + Gaps + Padding.Width;
        }
    }

    float Gaps => Spacing.X * Math.Max(0, items.Count - 1);

    public override float HeightAt(float width)
    {
        ShareWidth(width);
        float height = 0;
        for (int i = 0; i < items.Count; i++)
            height = MathF.Max(height, items[i].HeightAt(widths[i]));
        return height + Padding.Height;
    }

    private protected override void Arrange()
    {
        var size = Rect.Size;
        ShareWidth(size.X);
        var share = Alignment.Shares();
        // Room is left for alignment only when no flexible child took it; a row that is too wide
        // starts at the left padding.
        float x = Padding.Left + MathF.Max(0, size.X - Padding.Width - Gaps - widths.Sum()) * share.X;
        float room = size.Y - Padding.Height;
        for (int i = 0; i < items.Count; i++)
        {
            float height = Stretches ? room : items[i].HeightAt(widths[i]);
            Put(items[i].Rect, new(x, Padding.Top + (room - height) * (1 - share.Y)), new(widths[i], height));
            x += widths[i] + Spacing.X;
        }
    }

    /// <summary>What is too much is taken from texts and nested layouts, what is left goes to the flexible children.</summary>
    void ShareWidth(float width)
    {
        CollectItems(items);
        float left = width - Padding.Width - Gaps - SumOfWidths();
        // The sum of weights: flexible shares when there is room to spare, otherwise how far each
        // shrinkable item stands above its least width.
        float takers = 0;
        foreach (var item in items)
            takers += left > 0 ? item.FlexibleWidth : item.CanShrink ? item.Width - item.LeastWidth : 0;
        widths.Clear();
        foreach (var item in items)
        {
            // Short by 100, two texts 200 wide with least widths of 100 and 0 weigh 100 and 200,
            // so they lose about 33 and 67. Without takers all keep their widths.
            float share = takers <= 0 ? 0 : left > 0 ? item.FlexibleWidth / takers : item.CanShrink ? (item.Width - item.LeastWidth) / takers : 0;
            // A shortage greater than the sum of weights pushes items below their least width, but
            // not below 0.
            widths.Add(MathF.Max(0, item.Width + left * share));
        }
    }

    float SumOfWidths()
    {
        float sum = 0;
        foreach (var item in items)
            sum += item.Width;
        return sum;
    }
}

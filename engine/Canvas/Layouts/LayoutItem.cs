namespace Tessaron.Engine;

/// <summary>A child as its layout sees it.</summary>
readonly struct LayoutItem(CanvasRect rect)
{
    readonly LayoutElement? element = rect.Get<LayoutElement>();
    readonly IMeasured? contents = rect.Get<IMeasured>();

    public CanvasRect Rect => rect;
    public bool IsIgnored => element is { IsIgnored: true };
    public float FlexibleWidth => element?.FlexibleWidth ?? 0;
    public float LeastWidth => element?.LeastWidth ?? 0;

    /// <summary>Its contents may be squeezed, such as a text that shrinks.</summary>
    public bool CanShrink => contents != null;

    /// <summary>What neither has contents nor is told a size keeps the one it has.</summary>
    public float Width => contents != null ? MathF.Max(contents.PreferredWidth, LeastWidth)
        : LeastWidth > 0 || FlexibleWidth > 0 ? LeastWidth : rect.Size.X;

    public float HeightAt(float width) => contents != null ? MathF.Max(contents.HeightAt(width), element?.LeastHeight ?? 0)
        : element is { LeastHeight: > 0 } ? element.LeastHeight : rect.Size.Y;
}

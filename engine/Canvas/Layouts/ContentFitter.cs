namespace Tessaron.Engine;

/// <summary>Makes its rectangle as large as the text or the layout in it needs.</summary>
public sealed class ContentFitter : Component
{
    public bool FitsWidth;
    public bool FitsHeight = true;

    public void Fit()
    {
        if (Object.Place.Watcher is not CanvasRect rect)
            return;
        var item = new LayoutItem(rect);
        var size = rect.Size;
        if (FitsWidth)
            size.X = item.Width;
        if (FitsHeight)
            size.Y = item.HeightAt(size.X);
        rect.Size = size;
    }
}

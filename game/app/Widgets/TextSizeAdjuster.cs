namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Makes the rectangle of a text as large as the text, within limits.</summary>
public sealed class TextSizeAdjuster : Component
{
    public enum AdjustMode { None, Height, Width, HeightAndWidth }

    [Field] AdjustMode mode;
    [Field] bool alwaysUpdate;

    /// <summary>In canvas units; what isn't above 0 is no limit.</summary>
    [Field] float maxWidth = -1, maxHeight = -1, minWidth = -1, minHeight = -1;

    /// <summary>That on the same object, unless the template names another one.</summary>
    [Field] Label? text;

    public void Adjust()
    {
        text ??= Get<Label>()!;
        var rect = text.Rect;
        var size = rect.SizeDelta;
        if (mode is AdjustMode.Width or AdjustMode.HeightAndWidth)
            size.X = Limit(text.PreferredWidth, minWidth, maxWidth);
        if (mode is AdjustMode.Height or AdjustMode.HeightAndWidth)
            size.Y = Limit(text.HeightAt(size.X), minHeight, maxHeight);
        if (mode != AdjustMode.None)
            rect.SizeDelta = new Vector2(Limit(size.X, minWidth, maxWidth), Limit(size.Y, minHeight, maxHeight));
    }

    protected override void OnEnabled() => Adjust();

    protected override void OnFrame()
    {
        if (alwaysUpdate)
            Adjust();
    }

    static float Limit(float length, float least, float most)
    {
        if (most > 0)
            length = MathF.Min(length, most);
        return least > 0 ? MathF.Max(length, least) : length;
    }
}

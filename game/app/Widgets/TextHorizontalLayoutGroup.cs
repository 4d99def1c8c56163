namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Gives a text the room that it needs, and what is left to a second one beside it.</summary>
public sealed class TextHorizontalLayoutGroup : Component
{
    [Field] CanvasRect viewport;
    [Field] Label mainText, subText;

    /// <summary>In canvas units; what isn't above 0 is no limit.</summary>
    [Field] float mainMaxWidth = -1, subMaxWidth = -1;

    [Field] float space;

    public void Adjust()
    {
        float main = mainMaxWidth > 0 ? MathF.Min(mainText.PreferredWidth, mainMaxWidth) : mainText.PreferredWidth;
        float sub = viewport.SizeDelta.X - space - main;
        SetWidth(mainText, main);
        SetWidth(subText, subMaxWidth > 0 ? MathF.Min(sub, subMaxWidth) : sub);
    }

    static void SetWidth(Label text, float width) => text.Rect.SizeDelta = text.Rect.SizeDelta with { X = width };
}

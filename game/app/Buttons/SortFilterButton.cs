namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Opens the filters or the order of a list, and shows whether there is one or which it is.</summary>
public sealed class SortFilterButton : CommonScrollButton
{
    [Field] Sprite onSprite, offSprite;

    public void SetSprite(bool isOn) => SetSprite(isOn ? onSprite : offSprite);

    public void SetSprite(Sprite sprite) => BackImage!.Sprite = sprite;
}

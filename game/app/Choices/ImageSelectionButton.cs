namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>One of several choices that shows by its picture whether it is chosen.</summary>
public class ImageSelectionButton : CommonScrollButton
{
    [Field] Sprite onSprite, offSprite;

    /// <summary>Stands for the choice, also on the button that led here.</summary>
    [Field] Sprite picture;

    Choice choice;

    public void Init(int buttonIndex, Action<int>? clickIdCallback)
    {
        choice = new(buttonIndex, clickIdCallback);
        SetClick(ClickAction);
    }

    public void ClickAction() => choice.Make();

    public void SetOn() => BackImage!.Sprite = onSprite;

    public void SetOff() => BackImage!.Sprite = offSprite;

    public Sprite GetSprite() => picture;
}

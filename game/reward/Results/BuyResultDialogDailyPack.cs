namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A bought pack that brings something every day.</summary>
public sealed class BuyResultDialogDailyPack : CommonDialog
{
    [Field] Image itemIcon;

    public SceneObject Obj => obj;

    /// <param name="title">The name of the pack.</param>
    public void SetData(string title, Sprite itemSprite)
    {
        itemIcon.Sprite = itemSprite;
        itemIcon.SetNativeSize();
        SetContent(string.Format(Localization.GetText(LocalizeSheet.MainMenu, "DailyPackBuyCompleted"), title));
    }

    // To come: the first login of a day delivers what the pack brings on its first day, before the action.
    public override void SetCloseAction(Action? action) => base.SetCloseAction(action);
}

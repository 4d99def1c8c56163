namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>A bought pack that brings something every day.</summary>
public sealed class BuyResultDialogDailyPack : CommonDialog
{
    [Field] Image itemIcon;

    public SceneObject Obj => obj;

    /// <param name="title">The name of the pack.</param>
    public void SetData(string title, Sprite itemSprite)
    {
        itemIcon.Sprite = itemSprite;
        SetContent(string.Format(Localization.GetText(LocalizeSheet.MainMenu, "DailyPackBuyCompleted"), title));
    }

    /// <summary>Called after the player has got what the pack brings on its first day. Outside the main menu that comes later.</summary>
    public override void SetCloseAction(Action? action) => base.SetCloseAction(() =>
    {
        if (FirstLoginManager.IsNull)
            action?.Invoke();
        else
            FirstLoginManager.I.CheckDailyPack(action);
    });
}

namespace Tessaron.Item.ItemUse;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks before a thing is used. It goes for good when it is closed.</summary>
public abstract class ItemQuestionDialog : CommonDialog
{
    [Field] protected ItemPicture itemImage;
    [Field] protected Label itemUseText;
    [Field] protected CommonButton useButton;

    /// <param name="iconName">As in the table of items.</param>
    public void SetItemIcon(string iconName) => itemImage.Show(ItemType.None, iconName);

    protected override void OnCreated()
    {
        base.OnCreated();
        SetCloseAction(() => Object.Destroy());
    }

    /// <param name="textFormat">Gets the name of the thing.</param>
    protected void Ask(int id, string iconName, string textFormat, Action useCallback)
    {
        SetItemIcon(iconName);
        itemUseText.Text = string.Format(textFormat, Localization.GetText(LocalizeSheet.ItemList, id));
        useButton.SetClick(useCallback);
    }
}

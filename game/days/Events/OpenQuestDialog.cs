/*
 * Shows what opening a quest costs and passes that price on when the player agrees. OpenDialog
 * must set the price first, because the OK button hands over whatever price is stored at the
 * click.
 */
namespace Tessaron.MainMenu.Event;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks before a quest is opened.</summary>
public sealed class OpenQuestDialog : CommonDialog
{
    [Field] Label countText, recoveryText;
    [Field] CommonItemIcon itemImage;
    [Field] CommonButton okButton;

    /// <summary>
    /// Replaced at each opening. The OK callback is set once and reads this field, so it needn't be
    /// set again for another price.
    /// </summary>
    ItemPatternData price = new();

    /// <param name="callback">Gets the price that was agreed to.</param>
    public void SetOKButtonCallback(Action<ItemPatternData> callback) => okButton.SetClick(() => callback(price));

    public void OpenDialog(string stageName, ItemPatternData price)
    {
        this.price = price;
        SetTitle(stageName);
        itemImage.SetData(ItemPatternBehaviourManager.I.GetBonusResultViewData(price));
        bool isGem = price.Type == ItemType.Gem;
        // Gems have a fixed name, while other items are named by their id.
        string name = isGem ? Localization.GetText(LocalizeSheet.Common, "GemList", 0) : Localization.GetText(LocalizeSheet.ItemList, "ItemList", price.Id);
        recoveryText.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "EventList", 3), name);
        // The gem text is a template that takes only the number; for items the name is put before
        // it.
        countText.Text = isGem ? string.Format(Localization.GetText(LocalizeSheet.Common, "CommonList", 19), Thousands.Write(price.Quantity)) : $"{name} ×{Thousands.Write(price.Quantity)}";
        OpenDialog();
        // Whoever goes on clicking on a price doesn't pay it.
        StartRoutine(InputPause.OutlastStrokes());
    }
}

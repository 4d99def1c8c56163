namespace Tessaron.Item.ItemUse.ItemStock;

using Tessaron.Data;

/// <summary>Asks before the game leads to where a thing is used.</summary>
public sealed class CommonItemUseConfirmationDialog : ItemQuestionDialog
{
    /// <param name="useTextFormat">Gets the name of the thing.</param>
    public void SetData(ItemData itemData, Action useCallback, string useTextFormat) => Ask(itemData.Id, itemData.IconName, useTextFormat, useCallback);
}

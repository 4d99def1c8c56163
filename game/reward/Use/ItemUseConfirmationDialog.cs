namespace Tessaron.Item.ItemUse;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks before one thing is used up, and shows how many are left then.</summary>
public sealed class ItemUseConfirmationDialog : ItemQuestionDialog
{
    [Field] Label itemCountText;

    /// <summary>The dialog doesn't close by itself.</summary>
    public void SetUseCallback(Action? callback) => useButton.SetClick(callback);

    public void SetUseText(string text) => itemUseText.Text = text;

    /// <param name="count">How many there are now.</param>
    public void SetCountText(int count) => itemCountText.Text = ItemPatternBehaviourManager.GetChangeText(count, count - 1);
}

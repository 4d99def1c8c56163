/*
 * Draws the icon of an open item and keeps its remaining time or count up to date. After Init has
 * set the data, OnFrame calls Refresh, which writes the text only when the number has changed.
 * When a timed item runs out, the icon reports to its owner and destroys itself.
 */
namespace Tessaron.Item.ItemUse;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A thing that is at work, with what is left of it. It goes when its time is over.</summary>
public sealed class UseItemIcon : Component
{
    [Field] ItemPicture itemImage;
    [Field] Label timeText;
    [Field] SceneObject timeObj;

    Action<ItemData>? removeCallback;
    /// <summary>
    /// Starts at -1 so that a first reading of 0 counts as a change.
    /// </summary>
    long shown = -1;

    public ItemData ItemData { get; private set; }
    public UserItemData UserItemData { get; private set; }

    static UserCommonManager Status => Director.I.UserCommon;

    /// <param name="removeCallback">Called when it goes.</param>
    public void Init(ItemData itemData, UserItemData userItemData, Action<ItemData> removeCallback)
    {
        (ItemData, UserItemData, this.removeCallback) = (itemData, userItemData, removeCallback);
        itemImage.Show(itemData.ItemType, itemData.IconName);
        // What lasts for a single climb needs no number.
        timeObj.IsActiveSelf = itemData is { ItemUseType: ItemUseType.Time } or { ItemUseType: ItemUseType.Count, Time: > 1 };
        Refresh();
    }

    public void SetUserItemData(UserItemData userItemData) => UserItemData = userItemData;

    public void DestroyIcon()
    {
        // The owner is told first, while the icon still exists, and can drop its reference.
        removeCallback?.Invoke(ItemData);
        Object.Destroy();
    }

    protected override void OnFrame()
    {
        // Before Init there is no data to read.
        if (removeCallback != null)
            Refresh();
    }

    void Refresh()
    {
        // EndTime has two meanings: for timed items it is a moment, so 1000 at time 940 leaves 60;
        // for counted ones it is itself the number left.
        long left = ItemData.ItemUseType == ItemUseType.Time ? UserItemData.EndTime - Status.GetNowTime() : UserItemData.EndTime;
        if (left == shown)
            return;
        shown = left;
        if (ItemData.ItemUseType == ItemUseType.Count)
            timeText.Text = left.ToString(CultureInfo.InvariantCulture) + Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 10);
        else if (left > 0)
            timeText.Text = UserCommonManager.GetTimeFormatMinute(left);
        else if (ItemData.ItemUseType == ItemUseType.Time)
            DestroyIcon();
    }
}

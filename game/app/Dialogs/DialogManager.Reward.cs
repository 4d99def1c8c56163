/*
 * Announces rewards in one shared cut-in dialog under dialogRoot. The first overload does the
 * work: it copies the template when no living dialog exists, then fills in the item, title and
 * body and opens it. The other two only unpack a kind of item data into type, id and quantity and
 * pass everything on. The dialog is kept in cutInRewardDialog, so calls that come close together
 * meet the same one.
 */
namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

public sealed partial class DialogManager
{
    /// <summary>Shows in passing what the player has won. The tables count at the first call only.</summary>
    /// <param name="isRegistar">Whether pictures wait until somebody starts the queue.</param>
    public CutInRewardDialog OpenCutInRewardDialog(
        string title, string body, ItemType itemType, int itemId, int quantity,
        IReadOnlyList<WeaponData>? weaponDataList = null, IReadOnlyList<CharacterData>? characterDataList = null, IReadOnlyList<ItemData>? itemDataList = null, bool isRegistar = false)
    {
        if (!cutInRewardDialog.IsAlive())
        {
            cutInRewardDialog = cutInRewardDialogTemplate.Copy(dialogRoot);
            // Runs only for a fresh copy: while the dialog lives, the tables and isRegistar of a
            // later call are ignored, and they count again once it has gone.
            cutInRewardDialog.Initialize(weaponDataList, characterDataList, itemDataList, isRegistar);
        }
        cutInRewardDialog.SetData(itemType, itemId, quantity);
        cutInRewardDialog.SetTitle(title);
        cutInRewardDialog.SetContent(body);
        cutInRewardDialog.OpenDialog();
        return cutInRewardDialog;
    }

    public CutInRewardDialog OpenCutInRewardDialog(
        string title, string body, ItemPatternData itemData,
        IReadOnlyList<WeaponData>? weaponDataList = null, IReadOnlyList<CharacterData>? characterDataList = null, IReadOnlyList<ItemData>? itemDataList = null, bool isRegistar = false) =>
        OpenCutInRewardDialog(title, body, itemData.Type, itemData.Id, itemData.Quantity, weaponDataList, characterDataList, itemDataList, isRegistar);

    public CutInRewardDialog OpenCutInRewardDialog(
        string title, string body, ItemViewData itemData,
        IReadOnlyList<WeaponData>? weaponDataList = null, IReadOnlyList<CharacterData>? characterDataList = null, IReadOnlyList<ItemData>? itemDataList = null, bool isRegistar = false) =>
        OpenCutInRewardDialog(title, body, itemData.type, itemData.id, itemData.count, weaponDataList, characterDataList, itemDataList, isRegistar);
}

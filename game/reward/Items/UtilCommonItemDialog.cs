/*
 * Shows one won item through its UtilCommonItemIcon and plays the sound that fits it. SetData has
 * to come before the dialog opens, because the opening routine picks the sound from the type and
 * id kept there.
 */
namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Presents one thing that the player has got, in any scene.</summary>
public sealed class UtilCommonItemDialog : CommonDialog
{
    [Field] UtilCommonItemIcon commonItemIcon;

    ItemType itemType;
    int itemId;

    public UtilCommonItemIcon CommonItemIcon => commonItemIcon;

    public void Initialize(IReadOnlyList<WeaponData>? weaponDataList, IReadOnlyList<CharacterData>? characterDataList, IReadOnlyList<ItemData>? itemDataList, bool isRegistar) =>
        commonItemIcon.Initialize(weaponDataList, characterDataList, itemDataList, isRegistar);

    public void SetData(ItemPatternData itemPatternData) => SetData(itemPatternData.Type, itemPatternData.Id, itemPatternData.Quantity);

    public void SetData(ItemType itemType, int itemId, int quantity)
    {
        (this.itemType, this.itemId) = (itemType, itemId);
        commonItemIcon.IsDisplayNameText = true;
        commonItemIcon.SetData(itemType, itemId, quantity, false);
        // SetData has just put the bare name into the label, and ItemName reads it back from
        // there. Without that call first, a second number would be added to the old text.
        commonItemIcon.SetText($"{commonItemIcon.ItemName}　×{Thousands.Write(quantity)}");
    }

    public SeDefine GetItemSE() => commonItemIcon.GetItemSE(itemType, itemId);

    protected override IEnumerator<Wait> OnOpenRoutine()
    {
        // The base routine is stepped through by hand, so the sound comes only after its last
        // step.
        var opening = base.OnOpenRoutine();
        while (opening.MoveNext())
            yield return opening.Current;
        Director.I.Sound.PlaySe(GetItemSE());
    }
}

/*
 * Draws one item from its type, id and quantity without needing an ItemPatternBehaviourManager.
 * Find searches the master lists, which are either handed over by Initialize or read on first use,
 * and SetData passes the result on to the labels and the ItemPicture. The two display switches
 * outlast a SetData, so an icon can be filled again and again with different items.
 */
namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>One item with its frame, name and number. It looks everything up by itself, in any scene.</summary>
public sealed class UtilCommonItemIcon : Component
{
    [Field] ItemPicture picture;
    [Field] CommonScrollButton? commonScrollButton;
    [Field] Label itemCountText, nameText;
    [Field] bool isDisplayItemCount = true, isDisplayNameText = true;

    /// <summary>
    /// Null means not read yet; the properties below fill these on first use and keep them.
    /// </summary>
    IReadOnlyList<WeaponData>? weaponDataList;
    IReadOnlyList<CharacterData>? characterDataList;
    IReadOnlyList<ItemData>? itemDataList;

    public CommonScrollButton? Button => commonScrollButton;

    [Derived]
    public bool IsDisplayItemCount
    {
        get => isDisplayItemCount;
        // Shows or hides the label at once, whatever the quantity; the next SetData weighs the
        // quantity again.
        set => itemCountText.Object.IsActiveSelf = isDisplayItemCount = value;
    }

    [Derived]
    public bool IsDisplayNameText
    {
        get => isDisplayNameText;
        set => nameText.Object.IsActiveSelf = isDisplayNameText = value;
    }

    /// <summary>Whether pictures wait until somebody starts the queue.</summary>
    public bool IsRegistar { get; set; }

    /// <summary>
    /// This is whatever the label holds now, so after SetText it is that text and no longer the
    /// plain name.
    /// </summary>
    public string ItemName => nameText.Text;

    IReadOnlyList<WeaponData> Weapons => weaponDataList ??= DataStore.Weapon.LoadMaster();
    IReadOnlyList<CharacterData> Characters => characterDataList ??= DataStore.Character.LoadMaster();
    IReadOnlyList<ItemData> Items => itemDataList ??= DataStore.Item.LoadMaster();

    /// <summary>What isn't given is read when it is needed.</summary>
    public void Initialize(IReadOnlyList<WeaponData>? weaponDataList, IReadOnlyList<CharacterData>? characterDataList, IReadOnlyList<ItemData>? itemDataList, bool isRegistar)
    {
        (this.weaponDataList, this.characterDataList, this.itemDataList) = (weaponDataList, characterDataList, itemDataList);
        IsRegistar = isRegistar;
    }

    public void SetData(ItemPatternData item) => SetData(item.Type, item.Id, item.Quantity, false);

    /// <param name="isShowCountOne">Whether the number is shown for a single one, too.</param>
    public void SetData(ItemType itemType, int itemId, int quantity, bool isShowCountOne)
    {
        var (name, rarity, icon) = Find(itemType, itemId);
        SetText(name);
        picture.ShowFrame(itemType, rarity);
        picture.Show(itemType, icon, IsRegistar);
        // The weapon offset is given for an icon of OriginSize, so it is scaled by the frame's
        // real width: at half that width, half the offset. Other types pass 0, which brings the
        // number back after the same icon has shown a weapon.
        if (picture.Frame.IsAlive())
            picture.PlaceNumber(itemCountText.Rect, itemType == ItemType.Weapon ? CommonItemIcon.FrameOffsetMaxWeapon.X * picture.Frame.Rect.Size.X / CommonItemIcon.OriginSize.X : 0);
        itemCountText.Text = Thousands.Write(quantity);
        // A quantity of 1, and also 0, stays without a number unless isShowCountOne asks for it;
        // isDisplayItemCount set to false hides it in either case.
        itemCountText.Object.IsActiveSelf = isDisplayItemCount && (quantity > 1 || isShowCountOne);
    }

    public void SetText(string text) => nameText.Text = text;

    /// <summary>The sound with which the item is won.</summary>
    public SeDefine GetItemSE(ItemType itemType, int itemId) => itemType switch
    {
        ItemType.Money => SeDefine.ManyGold,
        ItemType.Gem => SeDefine.GettingGem,
        _ => Find(itemType, itemId).Rarity switch
        {
            Rarity.SuperRare => SeDefine.GettingRewardSuperRare,
            Rarity.UltraRare or Rarity.Legendary => SeDefine.GettingRewardSpecialSuperRare,
            _ => SeDefine.GettingRewardRare,
        },
    };

    /// <summary>Something unknown has no name and no picture.</summary>
    (string Name, Rarity Rarity, string Icon) Find(ItemType itemType, int itemId)
    {
        // The lists are searched from the front at each call, and the first row with the id
        // counts. An id without a row gives the normal rarity.
        switch (itemType)
        {
            case ItemType.Money or ItemType.Gem or ItemType.Experience:
                return (Localization.GetText(LocalizeSheet.Define, "ItemTypeList", (int)itemType), Rarity.Normal, "");
            case ItemType.Weapon:
                var weapon = Weapons.FirstOrDefault(row => row.Id == itemId);
                return (weapon?.WeaponName ?? "", weapon?.Rarity ?? Rarity.Normal, weapon?.IconName ?? "");
            case ItemType.Character:
                var character = Characters.FirstOrDefault(row => row.Id == itemId);
                return (character?.CharacterName ?? "", character?.Rarity ?? Rarity.Normal, character?.IconName ?? "");
            default:
                var item = Items.FirstOrDefault(row => row.Id == itemId);
                // The name comes from the sheet and not from the row, so it is asked for even when
                // the item table lacks the id.
                return (Localization.GetText(LocalizeSheet.ItemList, itemId), item?.Rarity ?? Rarity.Normal, item?.IconName ?? "");
        }
    }
}

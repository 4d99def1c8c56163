/*
 * Shows one ware with its price and tracks whether it can still be bought. The kind in chooseState
 * decides the currency, the price and which of two pictures is seen, so it must be set before
 * Initialize and before a ware is hung. SetSkill and SetWeapon store the ware and pass its texts
 * to Hang, which resets the slot; SetSold then closes it until the next ware is hung. StatusUpdate
 * only recolours the price to match the purse.
 */
namespace Tessaron.Battle;

using System.Globalization;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using SpecialSkillData = Tessaron.Battle.Skill.SpecialSkillData;

/// <summary>One of the three wares in the snail's shell.</summary>
public sealed class SalesData : Component
{
    const int SkillPrice = 80, SpecialWeaponPrice = 120, ShieldTerm = 7;

    /// <summary>In gold, by rarity.</summary>
    static readonly int[] deckWeaponPrices = [0, 200, 500, 1000, 1500, 1500];

    static readonly Color dear = new(1, 0, 0);

    public WanderingMerchantChoose.ChooseState chooseState;

    [Field] BattleButton button;
    [Field] Image paper, skillImage, itemImage;
    [Field] ItemPicture weaponPicture;
    [Field] Label nameText, detailText, itemSellPrice;

    /// <summary>All but the hook.</summary>
    [Field] SceneObject goods;
    [Field] SceneObject soldOutImage, newWeaponIcon, cursor;

    public SpecialSkillData? SpecialSkillData { get; private set; }
    public PlayerWeaponData? PlayerWeaponData { get; private set; }
    /// <summary>
    /// Also true for an empty hook, so that both cases are refused by the same test.
    /// </summary>
    public bool AlreadyPurchased { get; private set; }

    public ItemType ItemType => chooseState == WanderingMerchantChoose.ChooseState.DeckWeapon ? ItemType.Money : ItemType.Gem;

    /// <summary>
    /// A deck weapon's rarity is the index into its price table, so rarity 3 costs 1000; this needs
    /// a weapon to be set. The other two kinds have fixed prices and don't look at the weapon.
    /// </summary>
    public int Price => chooseState switch
    {
        WanderingMerchantChoose.ChooseState.Skill => SkillPrice,
        WanderingMerchantChoose.ChooseState.SpecialWeapon => SpecialWeaponPrice,
        _ => deckWeaponPrices[(int)PlayerWeaponData!.Rarity],
    };

    /// <summary>
    /// The order matters: an empty hook counts as purchased, so Price isn't asked for the rarity of
    /// a weapon that is null. A purse that holds exactly the price is enough.
    /// </summary>
    public bool IsAvailablePurchase => !AlreadyPurchased && Price <= (ItemType == ItemType.Money ? DataStore.User.GetTotalGold() : DataStore.User.GetTotalGem());

    /// <param name="showDetails">A long press on a weapon.</param>
    public void Initialize(Action choose, Action<PlayerWeaponData> showDetails)
    {
        button.SetClick(choose);
        // The weapon is read at the moment of the press, so wares hung after Initialize are shown
        // correctly.
        if (chooseState != WanderingMerchantChoose.ChooseState.Skill)
            button.AddPointerPressEvent(() => showDetails(PlayerWeaponData!));
    }

    /// <summary>Without anything to sell the hook stays empty.</summary>
    public void SetSkill(SpecialSkillData? skill)
    {
        SpecialSkillData = skill;
        skillImage.Sprite = skill?.IconSprite;
        // A null skill gives a null name, which is how Hang recognises an empty hook. Line breaks
        // become spaces to keep the detail in one run of text.
        Hang(skill?.SkillName, skill?.SkillDetail.Replace('\n', ' '));
    }

    /// <inheritdoc cref="SetSkill"/>
    /// <param name="isNew">Whether the player never had one.</param>
    public void SetWeapon(PlayerWeaponData? weapon, bool isNew)
    {
        // Must come before Hang, which works out the price from this weapon's rarity.
        PlayerWeaponData = weapon;
        if (weapon != null)
            weaponPicture.Show(ItemType.Weapon, weapon.WeaponData.IconName);
        // Shields show their shield value, all other weapons their attack. A null weapon falls
        // into the second case, but Hang returns before writing that text.
        var (value, amount) = weapon is { WeaponType: WeaponType.Shield }
            ? (Localization.GetText(LocalizeSheet.Common, "WeaponDetaliList", ShieldTerm), weapon.Shield)
            : (Localization.GetText(LocalizeSheet.Battle, "WeaponValues_Attack", -1), weapon?.Attack);
        Hang(weapon?.Name, string.Create(CultureInfo.InvariantCulture, $"{value} {amount}{weapon?.CountText}"));
        // Has to follow Hang, which switches this icon off.
        newWeaponIcon.IsActiveSelf = isNew;
    }

    public void SetSold()
    {
        AlreadyPurchased = true;
        button.IsEnable = false;
        goods.IsActiveSelf = false;
        soldOutImage.IsActiveSelf = true;
    }

    /// <summary>The player's purse may have changed.</summary>
    public void StatusUpdate()
    {
        // A sold or empty slot keeps its colour, and Price isn't evaluated for it.
        if (!AlreadyPurchased)
            itemSellPrice.Color = IsAvailablePurchase ? Color.White : dear;
    }

    public void SetChosen(bool isChosen)
    {
        cursor.IsActiveSelf = isChosen;
        paper.Piece = isChosen ? "row-ready" : "row-touch";
    }

    void Hang(string? name, string? detail)
    {
        bool isThere = name != null;
        // Set before StatusUpdate below, which skips a slot that counts as purchased. Hanging a
        // new ware thus puts a sold slot back on sale.
        AlreadyPurchased = !isThere;
        button.IsEnable = isThere;
        goods.IsActiveSelf = isThere;
        soldOutImage.IsActiveSelf = newWeaponIcon.IsActiveSelf = false;
        skillImage.Object.IsActiveSelf = chooseState == WanderingMerchantChoose.ChooseState.Skill;
        // The opposite of the line above, so exactly one of the two pictures is switched on.
        weaponPicture.Object.IsActiveSelf = !skillImage.Object.IsActiveSelf;
        if (!isThere)
            return;
        (nameText.Text, detailText.Text) = (name!, detail ?? "");
        itemImage.Piece = ItemType == ItemType.Money ? "icon-gold" : "icon-gem";
        itemSellPrice.Text = Thousands.Write(Price);
        StatusUpdate();
    }
}

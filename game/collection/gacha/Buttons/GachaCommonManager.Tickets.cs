namespace Tessaron.Gacha;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Util;

// What the buttons say and ask. A ticket pays for every shake of the scene until it is left.
public sealed partial class GachaCommonManager
{
    public const ItemType TicketItemType = ItemType.Ticket;

    public static readonly ItemKind[] GachaTicketArray = [.. Enumerable.Range((int)ItemKind.RareGachaTicket, 9).Select(id => (ItemKind)id)];

    /// <summary>From the plainest ticket on; the one for everything comes second.</summary>
    static readonly ItemKind[] characterTickets =
    [
        ItemKind.CharacterGachaTicket, ItemKind.RareGachaTicket, ItemKind.SuperRareCharacterConfirmedTicket,
        ItemKind.UltraRareCharacterConfirmedTicket, ItemKind.LegendaryCharacterConfirmedTicket,
    ];

    static readonly ItemKind[] weaponTickets =
    [
        ItemKind.WeaponGachaTicket, ItemKind.RareGachaTicket, ItemKind.SuperRareWeaponConfirmedTicket,
        ItemKind.UltraRareWeaponConfirmedTicket, ItemKind.LegendaryWeaponConfirmedTicket,
    ];

    /// <summary>Leads to all tickets.</summary>
    [Field] CommonButton ticketButton;

    /// <summary>The ticket that pays here, and how many are left.</summary>
    [Field] CommonItemIcon ticketSotckCountIcon;

    [Field] GachaOfferDialog offerDialog;

    int nowGahcaTicketId;
    List<UserItemData> userTicketList = [];

    public bool IsTicketMode => nowGahcaTicketId != NonItem;

    /// <summary>Whether the plain tickets for weapons pay, of which newcomers have ten.</summary>
    public bool PaysWithWeaponTickets => nowGahcaTicketId == (int)ItemKind.WeaponGachaTicket;

    public void SetTicketButton()
    {
        userTicketList = [.. Road.UserItemDataDic.Values.Where(item => item.Quantity > 0 && GachaTicketArray.Contains((ItemKind)item.Id))];
        ticketButton.Object.IsActiveSelf = !IsTicketMode && userTicketList.Count > 0;
    }

    public void SetGachaTicketStockCount()
    {
        ticketSotckCountIcon.SetActive(IsTicketMode);
        if (!IsTicketMode)
            return;
        ticketSotckCountIcon.SetImageByTypePath(TicketItemType, Road.GetIconPath(TicketItemType, nowGahcaTicketId));
        ticketSotckCountIcon.SetCountViewOne(Road.GetStockCount(TicketItemType, nowGahcaTicketId), "×{0}");
    }

    /// <summary>A member of <see cref="GachaTicketType"/>.</summary>
    public int GetTicketType() => (int)((ItemKind)nowGahcaTicketId switch
    {
        ItemKind.SuperRareCharacterConfirmedTicket or ItemKind.SuperRareWeaponConfirmedTicket => GachaTicketType.SuperRareGachaTicket,
        ItemKind.UltraRareCharacterConfirmedTicket or ItemKind.UltraRareWeaponConfirmedTicket => GachaTicketType.UltraRareGachaTicke,
        ItemKind.LegendaryCharacterConfirmedTicket or ItemKind.LegendaryWeaponConfirmedTicket => GachaTicketType.LegendaryGachaTicke,
        _ => GachaTicketType.Normal,
    });

    /// <summary>What a sure ticket promises; nothing in all other cases.</summary>
    public string GetTicketText() => (GachaTicketType)GetTicketType() switch
    {
        GachaTicketType.Normal => "",
        GachaTicketType.LegendaryGachaTicke => Text("ShopList", 22),
        _ => string.Format(Text("ShopList", 23), GetRarityName(LowestRarity)),
    };

    public (ItemType Type, string Path) GetPaymentImagePath(GachaPayType payType)
    {
        var (type, id) = payType switch
        {
            GachaPayType.Ticket when IsTicketMode => (TicketItemType, nowGahcaTicketId),
            GachaPayType.Gold => (ItemType.Money, NonItem),
            _ => (ItemType.Gem, NonItem),
        };
        return (type, Road.GetIconPath(type, id));
    }

    /// <summary>The plainest one that pays for this kind of banner; null where another one pays already.</summary>
    public UserItemData? GetLowRarityTicket(GachaType bannerType)
    {
        ItemKind[] order = bannerType switch { GachaType.Character => characterTickets, GachaType.Weapon => weaponTickets, _ => [] };
        return IsTicketMode ? null : order.Select(ticket => userTicketList.Find(item => item.Id == (int)ticket && item.Quantity > 0)).FirstOrDefault(item => item != null);
    }

    /// <summary>Whether there is enough; if not, the player is told where to get more.</summary>
    public bool CheckPaymentCostWithDialog(GachaPayType payType, int cost)
    {
        if (CheckPayment(payType, cost))
            return true;
        string payment = Localization.GetText(LocalizeSheet.MainMenu, nameof(GachaPayType), (int)payType);
        if (payType == GachaPayType.Ticket)
            Director.I.Dialog.OpenDialog(
                string.Format(Text("CommonList", 49), payment), string.Format(Text("CommonList", 20), Road.GetItemName(TicketItemType, nowGahcaTicketId)),
                Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null);
        else if (payType is GachaPayType.Gem or GachaPayType.Gold)
            Director.I.Dialog.OpenDialog(
                string.Format(Text("CommonList", 20), payment), Text("CommonList", 45),
                Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
                Localization.GetText(LocalizeSheet.Common, "CommonList", 7), () => OpenQuickShop(payType));
        return false;
    }

    /// <summary>Asks once more.</summary>
    /// <param name="text">What is to be done.</param>
    /// <param name="cost">0 if it is free.</param>
    public void ShowConfirmationDialog(Action draw, string text, GachaPayType payType, int cost)
    {
        if (cost > 0)
            text = string.Format(CultureInfo.InvariantCulture, Text("GachaPriceList", (int)payType), text, cost);
        var question = Director.I.Dialog.OpenDialog(
            Text("ShopList", 28), string.Format(Text("ShopList", 13), text), Text("CommonList", 6), null, Text("ShopList", 14), draw);
        // The tickets of the lesson are there to be used.
        if (cost > 0 && !GachaTutorialManager.I.IsDidStep4)
            question.BeginWithNo();
    }

    /// <summary>Asks the server what a banner holds, and shows the odds as they are for this player.</summary>
    public void OpenOfferDialog(int index, string pageName)
    {
        var banner = gachaShopDataList[index];
        AppRestClient.GetGachaData(banner.GachaId, data =>
        {
            if (!GachaDataInit(data, banner.GachaType))
                return;
            offerDialog.SetData([.. GetGachaRate(data, banner.GachaType).Reverse()], pageName, GetOdds(banner.GachaType));
            offerDialog.OpenDialog();
        }, code => Director.I.Dialog.OpenErrorDialog(code));
    }

    public void TellTimeOver() => Director.I.Dialog.OpenTipsDialog(Text("ShopList", 16));

    static void OpenQuickShop(GachaPayType payType)
    {
        var head = CommonBehaviourManager.I.Header!;
        if (payType == GachaPayType.Gem)
            head.OpenGemShop(null);
        else
            head.OpenGoldShop(null);
    }

    static string GetRarityName(Rarity rarity) => Localization.GetText(LocalizeSheet.Define, "RareList", (int)rarity);

    /// <summary>Says how the odds grow.</summary>
    static string GetOdds(GachaType type)
    {
        bool isWeapon = type == GachaType.Weapon;
        return $"{Text("GachaOfferTipsList", 0)}\n" + string.Format(
            Text("GachaOfferTipsList", 1), GetTypeName(isWeapon ? type : GachaType.Character), GachaOdds.UpdateNum,
            GetRarityName(isWeapon ? HighestWeaponRare : HighestCharacterRare), GachaOdds.UpdateRate, GachaOdds.UpdateNumMax);
    }
}

/*
 * Fills the booth from the server's list of ticket sales. ReLoad asks, Show gets the answer and
 * displays the first sale, and the clock is handed End, which calls ReLoad again, so that the
 * booth can renew itself when a sale runs out.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>Hangs at the ticket booth and says which ticket is on sale there, and for how long.</summary>
public sealed class NoticeControllerShopGachaTicket : NoticeController
{
    [Field] CommonItemIcon item;
    [Field] Label rarityText;
    [Field] Image star;
    [Field] OfferClock clock;

    /// <summary>Asks the game server anew.</summary>
    public void ReLoad() => ShopRestClient.GetGachaTicketShopData(Show, Report, isBackGround: true);

    void Show((long Time, List<GachaTicketShopData> Sales) answer)
    {
        if (!this.IsAlive())
            return;
        // Without a sale the whole booth is hidden, and the old contents are left as they were.
        SetActive(answer.Sales.Count > 0);
        if (answer.Sales is not [var sale, ..])
            return;
        var road = ItemPatternBehaviourManager.I;
        int ticket = (int)sale.GachaTickeType;
        var rarity = road.GetRare(ItemType.Ticket, ticket);
        item.SetImageByTypePath(ItemType.Ticket, road.GetIconPath(ItemType.Ticket, ticket));
        item.SetRare(ItemType.Ticket, rarity);
        // The legendary ticket has a text of its own; for others the rarity's name is put into a
        // shared one.
        rarityText.Text = sale.GachaTickeType == ItemKind.LegendaryWeaponConfirmedTicket
            ? Localization.GetText(LocalizeSheet.MainMenu, "GachaTicketShopList", 2)
            : string.Format(Localization.GetText(LocalizeSheet.MainMenu, "GachaTicketShopList", 1), Localization.GetText(LocalizeSheet.Define, "RareList", (int)rarity));
        star.Sprite = StarRaritySpriteLoader.I.Sprite.GetSprite(rarity);
        star.SetNativeSize();
        // A sale with no time left gets no End, so it can't set off one reload after another.
        clock.Begin(sale.RemainingTime, answer.Time, sale.RemainingTime > 0 ? End : null);
    }

    void End()
    {
        clock.Show(Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 23));
        ReLoad();
    }
}

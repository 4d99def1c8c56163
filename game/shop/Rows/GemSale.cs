/*
 * Trades gems for goods in two steps. Ask checks room and gems, then opens a question that carries
 * goods, price and callback along; Yes leads to Sell, which checks both again before it pays. What
 * was asked is what is sold, even if the offer on the button has changed since.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Sells something for gems: asks, and then does exactly what was confirmed.</summary>
static class GemSale
{
    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    /// <param name="name">With the amount.</param>
    /// <param name="bought">Saved together with the price and the goods.</param>
    public static void Ask(ItemPatternData goods, int price, string name, Sprite picture, Action bought)
    {
        if (!PaidGoods.CheckRoom([goods]) || !CheckGems(price))
            return;
        Director.I.Dialog.OpenDialog(
            OfferText.Of(31), OfferText.Of(32, price, name),
            CommonText(6), null, CommonText(17), null).BeginWithNo().OnYes(() => Sell(goods, price, picture, bought));
    }

    /// <summary>Much may have changed while the player thought.</summary>
    static void Sell(ItemPatternData goods, int price, Sprite picture, Action bought)
    {
        if (!PaidGoods.CheckRoom([goods]) || !CheckGems(price))
            return;
        var status = Director.I.UserCommon;
        status.SetAllEventEnabled(false);
        try
        {
            // Goods, callback and backup flag all sit in the action given to Pay, so none of them
            // happens unless Pay runs it. If something throws, finally still turns the events on
            // again, but the gem event and the result dialog below are skipped.
            Road.Pay([new(ItemType.Gem, 0, price)], () =>
            {
                Road.AddItemToUser(goods, PaymentType.Free);
                bought();
                DataStore.UserFlag.SetBackUp(true);
            });
        }
        finally
        {
            status.SetAllEventEnabled(true);
        }
        status.SetGemEventValue(-price);
        Road.GetBuyResultDailog(goods, picture, null, null).OpenDialog();
    }

    static bool CheckGems(int price)
    {
        // Having exactly the price is enough: 300 gems buy something for 300.
        if (DataStore.User.GetTotalGem() >= price)
            return true;
        Director.I.Dialog.OpenTipsDialog(string.Format(CommonText(20), Localization.GetText(LocalizeSheet.Define, ItemPatternBehaviourManager.TypePath, (int)ItemType.Gem)));
        return false;
    }

    static string CommonText(int index) => Localization.GetText(LocalizeSheet.MainMenu, "CommonList", index);
}

/*
 * Pays the daily share of gem and gold packs and shows each gift in turn. CheckDailyPack reads the
 * due flags and the packs, picks one pack for each due kind and stops if a share would exceed the
 * stock limit. Pay then books everything in one commit, and only afterwards do the dialogs open,
 * each one's closing leading to the next and finally to nextAction.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// Packs that bring something every day. Of each kind one pays at a time; the others wait for its end.
public sealed partial class FirstLoginManager
{
    /// <summary>What the oldest packs brought; of them only the days were kept.</summary>
    const int OldPackDays = 30, OldPackGold = 900_000;

    [Field] DailyPackBonusResultDialog dailyPackBonusResultDialogTpl;

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    /// <summary>Gives what is due today and shows it.</summary>
    /// <param name="nextAction">Comes in any case, and last.</param>
    public void CheckDailyPack(Action? nextAction)
    {
        // Pay clears these flags, so a second call on the same day goes straight to nextAction
        // unless they were set again.
        bool isGemDue = DataStore.Item.GetDailyGemReward(), isGoldDue = DataStore.Item.GetDailyGoldReward();
        if (!isGemDue && !isGoldDue)
        {
            nextAction?.Invoke();
            return;
        }
        var packs = ReadPacks();
        var paying = new List<(DailyPackData Pack, ItemPatternData Share)>();
        // Find takes the first pack of the kind in the list, so later ones keep their days until
        // it is used up and removed.
        foreach (var (isDue, type, item) in new[] { (isGemDue, DailyPackType.Gem, ItemType.Gem), (isGoldDue, DailyPackType.Gold, ItemType.Money) })
            if (isDue && packs.Find(pack => pack.Type == type) is { } pack)
                paying.Add((pack, new(item, 1, ShareOf(pack))));
        // If nothing is too much, Find gives an empty tuple whose Share is null. If one share is
        // too much, neither is paid; days and flags stay as they are, so the gifts remain due.
        if (paying.Find(pay => IsTooMuch(pay.Share)).Share is { } tooMuch)
        {
            Director.I.Dialog.OpenTipsDialog(string.Format(Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 48), Road.GetItemName(tooMuch)));
            paying.Clear();
        }
        if (paying.Count == 0)
        {
            nextAction?.Invoke();
            return;
        }
        // Paid before it is shown, so the gift is kept even if the player leaves while a dialog is
        // open.
        Pay(packs, paying);
        var dialog = dailyPackBonusResultDialogTpl.Copy(CommonBehaviourManager.I.CanvasSecond);
        Show(0);

        void Show(int place)
        {
            // Past the last gift. The same dialog showed them all, so it is destroyed only here.
            if (place == paying.Count)
            {
                nextAction?.Invoke();
                dialog.Object.Destroy();
                return;
            }
            var (pack, share) = paying[place];
            dialog.SetCloseAction(() => Show(place + 1));
            // Pay has already taken today off, and waiting packs count too: one that had 10 days
            // and a waiting one with 30 give 39.
            dialog.SetDataAndOpen(Road.GetBonusResultViewData(share), packs.Where(other => other.Type == pack.Type).Sum(other => other.Remaining));
        }
    }

    /// <summary>
    /// Counts what is in use as well as the stock, with today's share on top.
    /// </summary>
    static bool IsTooMuch(ItemPatternData share) =>
        Road.CheckIsStockOverMax(share.Type, Road.GetStockCountIncludingUseingCount(share) + share.Quantity);

    /// <summary>The last day brings what is left.</summary>
    static int ShareOf(DailyPackData pack)
    {
        // Division rounds down, and the last day makes up for it: 1000 over 30 days brings 33 a
        // day, then 1000 - 33 × 29 = 43. With 0 days the share is 0, which avoids dividing by
        // zero.
        int share = pack.TotalDays == 0 ? 0 : pack.Quantity / pack.TotalDays;
        return pack.Remaining > 1 ? share : pack.Quantity - share * (pack.TotalDays - 1);
    }

    static List<DailyPackData> ReadPacks()
    {
        var packs = DataStore.Item.GetDailyPackList();
        // Turns the days kept for the oldest packs into an ordinary gold pack that brings 900,000
        // / 30 = 30,000 a day.
        if (DataStore.Item.GetDailyGoldDays() is > 0 and var days)
        {
            packs.Add(new() { Type = DailyPackType.Gold, TotalDays = OldPackDays, Remaining = days, Quantity = OldPackGold });
            // The new list and the cleared days are saved together, or the same days could become
            // a pack twice.
            DataStore.Commit(() =>
            {
                DataStore.Item.SaveDailyPackList(packs);
                DataStore.Item.SaveDailyGoldDays(0);
            });
        }
        return packs;
    }

    static void Pay(List<DailyPackData> packs, List<(DailyPackData Pack, ItemPatternData Share)> paying)
    {
        Director.I.UserCommon.SetAllEventEnabled(false);
        // Gift, days and flags belong in one commit: a gift booked without its flag could be paid
        // again.
        Road.Commit(() =>
        {
            Road.AddItemToUser([.. paying.Select(pay => pay.Share)], PaymentType.Paid);
            foreach (var (pack, _) in paying)
            {
                // A pack on its last day leaves the list, which lets the next of its kind pay.
                // Removing is possible here because the loop runs over paying, not packs.
                if (--pack.Remaining <= 0)
                    packs.Remove(pack);
                if (pack.Type == DailyPackType.Gem)
                    DataStore.Item.SetDailyGemReward(false);
                else
                    DataStore.Item.SetDailyGoldReward(false);
            }
            DataStore.Item.SaveDailyPackList(packs);
        });
        Director.I.UserCommon.SetAllEventEnabled(true);
    }
}

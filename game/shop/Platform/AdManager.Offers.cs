/*
 * Opens two kinds of offer pages and turns what was earned there into gems in the player's local
 * mail. The page inside the game collects its balance when it closes; for the one in the browser,
 * GetWebOfferwallReward has to be called afterwards. Both ways end in SendGems, which writes the
 * mail, and then TellGems, which tells the player.
 */
namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;

// Players earn gems with advertisers' offers, and find them in their mail.
public sealed partial class AdManager
{
    const int GemItemId = 2;

    /// <summary>The page of offers, without the game's music. What was earned there comes when it is closed.</summary>
    public void OpenOfferwall()
    {
        var sound = Director.I.Sound;
        // Read before the page opens, since the first callback sets the volume to 0. Closing and
        // failing both put this value back.
        float volume = sound.BgmVolume;
        offerwallMain.OpenOfferwall(
            () => sound.SetBgmVolume(0),
            () =>
            {
                sound.SetBgmVolume(volume);
                GetOfferwallCurrencyBalance();
            },
            () =>
            {
                sound.SetBgmVolume(volume);
                TellNoOffers();
            });
    }

    public void GetOfferwallCurrencyBalance() => offerwallMain.GetCurrencyBalance(
        gems =>
        {
            SendGems(gems);
            TellGems(gems, null);
        },
        () => Log.Warning("仮想通貨受け取り失敗"));

    /// <summary>Another page of offers, in the player's browser.</summary>
    public static void OpenWebOfferwall() => AdRestClient.GetWebOfferwallUrl(
        address =>
        {
            // The id is appended with &, so the address must already contain a query. A browser
            // that doesn't open is reported like a page without offers.
            if (!Links.Open($"{address}&suid={AdRestClient.Suid}"))
                TellNoOffers();
        },
        code =>
        {
            Log.Warning($"The page of offers has no address: {code}");
            TellNoOffers();
        });

    /// <summary>Collects what was earned on that page.</summary>
    public static void GetWebOfferwallReward(Action? completed)
    {
        var dialogs = Director.I.Dialog;
        dialogs.IsLoadingManual = true;
        dialogs.ShowLoadingDialogManual();
        AdRestClient.GetWebOfferwallList(results =>
        {
            // Nothing earned: no mail and no message, but the caller is still told that it is
            // done.
            if (results.Count == 0)
            {
                dialogs.EndLoading();
                completed?.Invoke();
                return;
            }
            int gems = results.Sum(result => result.Point);
            // The mail is written only after the server has confirmed the receipt. Results of 30
            // and 20 points make one mail of 50 gems, and completed runs when the player closes
            // the message.
            AdRestClient.ReceiveWebOfferwall(results, () =>
            {
                dialogs.EndLoading();
                SendGems(gems);
                TellGems(gems, completed);
            }, null, false);
        }, null, false);
    }

    static void SendGems(int count) =>
        DataStore.Message.AddLocalMessage(new(LocalMessageType.Offerwall, [new(GemItemId, ItemType.Gem, count)]));

    static void TellGems(int count, Action? closed) =>
        Director.I.Dialog.OpenDialog(Text(1), string.Format(Text(2), count), Text(4), closed);

    static void TellNoOffers() => Director.I.Dialog.OpenDialog("", Text(0), Text(4), null);

    /// <summary>
    /// Entry 2 is a format string that takes the count; entry 4 serves both messages.
    /// </summary>
    static string Text(int index) => Localization.GetText(LocalizeSheet.Common, "RewardList", index);
}

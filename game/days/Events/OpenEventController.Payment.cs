/*
 * Carries out the payment that the player agreed to in openQuestDialog. If it succeeds, the quest
 * in the middle is opened and redrawn and the padlock bursts; if not, the dialog closes and, for
 * gems or money, a message leads to the shop.
 */
namespace Tessaron.MainMenu.Event;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

// The price is paid, the lock springs.
public sealed partial class OpenEventController
{
    void OnOpenQuest(ItemPatternData price)
    {
        // OpenQuest is handed to Pay rather than called here, so the opening stays tied to the
        // payment.
        if (!Road.Pay([price], ((OpenEventConten)NowEventContent).OpenQuest))
        {
            // The message waits until the dialog has closed. A lack of other items only closes it.
            if (price.Type is ItemType.Gem or ItemType.Money)
                openQuestDialog.SetCloseAction(() =>
                {
                    // Taken off first, or the next closing of the dialog would show the message
                    // again.
                    openQuestDialog.SetCloseAction(null);
                    OpenLackMessage(price.Type);
                });
            openQuestDialog.CloseDialog();
            return;
        }
        // Whoever goes back wants to play it.
        (eventStageId, difficultyLevel) = (NowRow.Id, 0);
        Director.I.Sound.PlaySe(SeDefine.OpenQuest);
        openQuestDialog.SetCloseAction(null);
        openQuestDialog.CloseDialog();
        NowEventContent.SetBannerStatus(0);
        ButtonUpdate();
        // Must follow ButtonUpdate, which plays "Gone" for a quest that is now playable and would
        // replace this animation.
        padlock.Play("Open");
    }

    /// <summary>Leads to where there is more.</summary>
    static void OpenLackMessage(ItemType type)
    {
        bool isGem = type == ItemType.Gem;
        string name = isGem ? Localization.GetText(LocalizeSheet.Common, "GemList", 0) : Localization.GetText(LocalizeSheet.Common, "CommonText_Gold");
        Director.I.Dialog.OpenDialog(
            string.Format(Text("CommonList", 20), name), Text("CommonList", 45),
            Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
            Localization.GetText(LocalizeSheet.Common, "CommonList", 7), () =>
            {
                if (isGem)
                    Header.OpenGemShop(null);
                else
                    Header.OpenGoldShop(null);
            });
    }
}

namespace Tessaron.Battle.UI;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

/// <summary>Asks before gems are spent in battle.</summary>
static class GemQuestion
{
    /// <summary>Does nothing when the player hasn't enough.</summary>
    /// <param name="question">A text of the sheet Battle.</param>
    /// <param name="bought">Gives what the gems are for. If it saves anything, that and the payment are saved together.</param>
    /// <param name="gains">How much he gets, where the text names it.</param>
    public static void Ask(int price, string question, Action bought, params ReadOnlySpan<object> gains)
    {
        if (DataStore.User.GetTotalGem() < price)
            return;
        Director.I.Dialog.OpenDialog(
            "", string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Battle, question, -1), gains), Localization.GetText(LocalizeSheet.Common, "Cancel", -1), null,
            Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null).BeginWithNo().OnYes(() => DataStore.Commit(() =>
            {
                if (Director.I.UserCommon.UseGem(price))
                    bought();
            }));
    }
}

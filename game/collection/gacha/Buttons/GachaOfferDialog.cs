/*
 * Shows a banner's odds beside a tip text and opens the web page about that banner. SetData fills
 * the rows and binds the page name to the detail button, whose click runs OpenPage; that method is
 * static, so it also works without a dialog.
 */
namespace Tessaron.Gacha;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The player's odds, from the highest rarity down.</summary>
public sealed class GachaOfferDialog : CommonDialog
{
    [Field] SceneObject[] rarityArray;
    [Field] Label[] rateArray;
    [Field] CommonButton detailButton;

    /// <summary>The page that the server writes about a banner.</summary>
    public static void OpenPage(string pageName)
    {
        if (UrlDefine.FindPage(UrlDefine.GachaPath, pageName) is not { } page)
            return;
        Director.I.Dialog.ClearWebViewData();
        Director.I.Dialog.AddWebViewData(WebViewType.Normal, page);
        Director.I.Dialog.OpenWebViewList();
    }

    public void SetData(float[] rates, string pageName, string tips)
    {
        SetContent(tips);
        for (int i = 0; i < Math.Min(rates.Length, rateArray.Length); i++)
        {
            // Rates are already percentages: 0.5 reads "0.50%", and a rarity at 0 loses both
            // picture and label.
            rarityArray[i].IsActiveSelf = rateArray[i].Object.IsActiveSelf = rates[i] > 0;
            rateArray[i].Text = string.Format(CultureInfo.InvariantCulture, "{0:F2}%", rates[i]);
        }
        detailButton.SetClick(() => OpenPage(pageName));
    }
}

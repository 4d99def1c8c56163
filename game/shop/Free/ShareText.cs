namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Util;

/// <summary>What players write to their friends about a find.</summary>
static class ShareText
{
    /// <param name="key">The text, into which the names of the game and its address are put.</param>
    public static void Share(string key, int index, Screenshot picture) => _ = new SnsShare().Share(
        string.Format(Localization.GetText(LocalizeSheet.MainMenu, key, index), Common("ShareGameTitleEnglish"), Common("ShareGameTitleLocalize"), UrlDefine.ShareCommon),
        picture.ScreenshotTexture, null);

    static string Common(string term) => Localization.GetText(LocalizeSheet.Common, term, -1);
}

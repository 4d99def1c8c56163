/*
 * Offers two ways to the splash scene, both behind a question built by Ask. The title button
 * leaves as soon as the player agrees. Clearing the cache first runs ClearCache and then opens a
 * second dialog, whose button leaves.
 */
namespace Tessaron.Option;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// The way back to the title, with or without what was downloaded.
public sealed partial class OptionManager
{
    [Field] CommonButton cacheClearButton, titleButton;

    void BindCache()
    {
        cacheClearButton.SetClick(OnClickCacheClear);
        titleButton.SetClick(OnClickGotoTitle);
    }

    static void OnClickCacheClear() => Ask(MainMenuText("Option_CacheClear", 1), MainMenuText("Option_CacheClear", 2), () =>
    {
        ClearCache();
        Director.I.Dialog.OpenDialog(null, MainMenuText("Option_CacheClear", 3), CommonText(13), static () => Leave(SceneName.Splash));
    }).WarnOfLoss();

    static void OnClickGotoTitle() => Ask(MainMenuText("CommonList", 7), MainMenuText("OptionList", 29), static () => Leave(SceneName.Splash));

    /// <summary>All that can be fetched again; also a climb that was left behind, whose floors may look different then.</summary>
    static void ClearCache()
    {
        // The flag is reset in the same commit as the files are deleted, so that the stored state
        // doesn't go on claiming a finished download.
        DataStore.Commit(() =>
        {
            DataStore.DeleteAllMasterDataFiles();
            DataStore.DeleteNotBackUpAllFiles();
            DataStore.UserFlag.SetFileDownloadedStatus(false);
        });
        Services.AssetGroups.DropLoaded();
        Services.AssetGroups.ClearCache();
        Director.I.Resource.ReleaseLoadAll();
        Director.I.Sound.ClearSoundReleaseData();
        Director.I.Sound.ClearLoadList();
    }

    /// <summary>
    /// The first button gets no action, the second one runs yes. The dialog is returned so that a
    /// caller can add to it, as OnClickCacheClear does with WarnOfLoss.
    /// </summary>
    static StandardCommonDialog Ask(string title, string question, Action yes) =>
        Director.I.Dialog.OpenDialog(title, question, CommonText(8), null, CommonText(7), yes).BeginWithNo();

    static string MainMenuText(string key, int index) => Localization.GetText(LocalizeSheet.MainMenu, key, index);

    static string CommonText(int index) => Localization.GetText(LocalizeSheet.Common, "CommonList", index);
}

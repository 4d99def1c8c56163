/*
 * Lists the partners and carries out what the player decides about a link: to ask, withdraw,
 * accept, decline or release. The rows are made once by CreateLinkageScroll, and
 * UpdateLinkageScroll then shows each in its present state. Every request runs through Change,
 * which replaces the shared appInfos with the server's answer before it refreshes the rows. The
 * mission page reads the same list through FindLink.
 */
namespace Tessaron.Cooperation;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// The page of partners: one side asks, the other one accepts.
public sealed partial class CooperationManager
{
    [Field] ScrollView linkageScroll;
    [Field] LinkageItem linkageItemTemplate;
    [Field] SceneObject linkageScrollContent;
    [Field] CooperationInputDialog cooperationInputDialog;

    readonly List<LinkageItem> linkageItems = [];

    /// <summary>
    /// Makes the rows with their callbacks but not their states, so UpdateLinkageScroll has to
    /// follow.
    /// </summary>
    public void CreateLinkageScroll()
    {
        linkageItems.ForEach(item => item.Object.Destroy());
        linkageItems.Clear();
        foreach (var row in languageAppliMaster)
        {
            var item = linkageItemTemplate.Copy(linkageScrollContent);
            linkageItems.Add(item);
            item.SetScroll(linkageScroll);
            item.SetAppli(row.Appli);
            Director.I.Resource.LoadCooperationTapBanner(row.TapBanner, () =>
            {
                // The picture can arrive after the list has been rebuilt, when this row is already
                // destroyed.
                if (item.IsAlive())
                    item.SetBannerSprite(Director.I.Resource.GetCooperationTapBanner(row.TapBanner));
            });
            item.SetDescriptionText(Define.GetAppliDescription(row.Appli));
            item.SetBannerButton(() => OpenPage(row.DeepLink));
            item.SetRewardButton(() => ChangeMission(row.Appli));
            item.SetCooperationButton(() => AskForId(row.Appli));
            item.SetApplyingButton(() => AskToWithdraw(row.Appli));
            item.SetPossibleButton(() => AskForAnswer(row.Appli));
        }
    }

    /// <summary>Games that can't be linked just now are hidden until they can.</summary>
    public void UpdateLinkageScroll()
    {
        foreach (var item in linkageItems)
        {
            item.Object.IsActiveSelf = IsOpen(item.AppId);
            // A partner the server doesn't mention is shown as one never linked.
            item.ChangeStatus(FindLink(item.AppId)?.Status ?? CooperationStatus.NONE);
        }
    }

    /// <summary>
    /// The dialog closes only on success, so after an error the typed id is still there to be
    /// corrected.
    /// </summary>
    public void RequestApplyCooperation(string id, CooperationAppli targetAppId) => Change(() => CooperationApply((int)targetAppId, id), () =>
    {
        Tell(9, 21);
        cooperationInputDialog.CloseDialog();
    });

    /// <summary>Takes back the player's own request, or declines that of the other side.</summary>
    public void RequestCancelCooperation(CooperationAppli targetAppId, string appUserId) => Change(() => CooperationReject((int)targetAppId, appUserId));

    /// <summary>
    /// On success the player is offered the way to this partner's missions, which can be claimed
    /// from now on.
    /// </summary>
    public void RequestAcceptCooperation(CooperationAppli targetAppId, string appUserId) =>
        Change(() => CooperationAccept((int)targetAppId, appUserId), () => Tell(9, 22, Text(7), () => ChangeMission(targetAppId)));

    public void RequestReleaseCooperation(CooperationAppli targetAppId, string appUserId) => Change(() => CooperationRelease((int)targetAppId, appUserId));

    static void OpenPage(string address)
    {
        if (address != "")
            Links.Open(address);
    }

    /// <summary>
    /// Both are needed: a game that is enabled but under maintenance is hidden as well.
    /// </summary>
    bool IsOpen(CooperationAppli appli) => maintenanceInfo.IsAppEnabled((int)appli) && !maintenanceInfo.IsAppMaintenance((int)appli);

    CooperationAppInfo? FindLink(CooperationAppli appli) => appInfos.Find(link => link.AppId == (int)appli);

    /// <summary>On both pages.</summary>
    void ShowPartners()
    {
        UpdateLinkageScroll();
        missionBanner.Init(languageAppliMaster.FindAll(row => IsOpen(row.Appli)));
    }

    /// <summary>
    /// On failure the old links stay and then isn't called. On success it runs last, so it already
    /// finds the new links and rows.
    /// </summary>
    void Change(Func<Task<(bool IsSuccess, List<CooperationAppInfo> Links)>> request, Action? then = null) => _ = Follow(async () =>
    {
        var (isSuccess, links) = await request();
        if (!isSuccess)
            return;
        appInfos = links;
        UpdateLinkageScroll();
        then?.Invoke();
    });

    /// <summary>
    /// The send callback is set anew each time, because one dialog serves all partners and would
    /// otherwise send the id to the one before.
    /// </summary>
    void AskForId(CooperationAppli appli)
    {
        cooperationInputDialog.SetText(Text(12, Define.GetAppliName(appli)));
        cooperationInputDialog.SetSendRequestButton(id => RequestApplyCooperation(id, appli));
        cooperationInputDialog.OpenDialog();
    }

    void AskToWithdraw(CooperationAppli appli) => Track(Dialog.OpenDialog(Text(10), Text(14), CommonText(8), null, CommonText(7), () =>
    {
        // Looked up when the player confirms, not when the dialog opens, as the list may have been
        // replaced in between. If the link is gone, nothing is sent.
        if (FindLink(appli) is { } link)
            RequestCancelCooperation(appli, link.UserId);
    }).WarnOfLoss());

    /// <summary>Strangers ask as well, so the player has to see whose request it is.</summary>
    void AskForAnswer(CooperationAppli appli)
    {
        // Here the link is taken before the dialog opens, so either answer goes to the very id
        // that the text shows.
        if (FindLink(appli) is { } link)
            Track(Dialog.OpenDialog(
                Text(9), $"{Text(16, Define.GetAppliName(appli))}\n{Text(42, link.UserId)}",
                Localization.GetText(LocalizeSheet.Common, "Cancel", -1), ColorDefine.NoButton, null,
                Text(18), ColorDefine.NoButton, () => RequestCancelCooperation(appli, link.UserId),
                Text(17), ColorDefine.YesButton, () => RequestAcceptCooperation(appli, link.UserId)));
    }
}

namespace Tessaron.Cooperation;

using Tessaron.Define;
using Tessaron.Util;

// The ways between the two pages, and news from outside.
public sealed partial class CooperationManager
{
    /// <summary>Whether the pages are just changing, or news are being fetched.</summary>
    bool isBusy;

    public void ChangeMission(CooperationAppli appli) => ChangePage(async () =>
    {
        (bool isKnown, var missions) = await ApiGetAchievementList(code =>
        {
            // The player stays where they are.
            Director.I.Fade.FadeIn(null, 0);
            Dialog.OpenErrorDialog(code);
        });
        if (!isKnown)
            return;
        missionInfos = missions;
        currentAppli = appli;
        ChangeStatus(Status.Mission);
        missionBanner.ChangeIndex(appli);
        ChangeTab(CooperationMissionGroup.Special);
    });

    public void ChangeLinkage() => ChangePage(async () =>
    {
        await UpdateAppInfo();
        ShowPartners();
        Director.I.BackKey.RemoveKeyCallback(missionRoot);
        ChangeStatus(Status.Linkage);
    });

    /// <summary>Fetches which games can be linked, and which are.</summary>
    public async Task UpdateAppInfo()
    {
        ShowLoading();
        (bool isKnown, var maintenance) = await GetCooperationMaintenaceInfo();
        if (!isKnown)
            return;
        maintenanceInfo = maintenance;
        (isKnown, var links) = await GetAppList();
        if (!isKnown)
            return;
        appInfos = links;
        Dialog.EndLoading();
    }

    /// <summary>The player may come back from another game, where the link was accepted or a mission was done.</summary>
    public void UpdateInfoBackground()
    {
        if (!isInit || isBusy || cooperationInputDialog.Object.IsActive)
            return;
        foreach (var dialog in openDialogs.ToArray())
            dialog.CloseDialog();
        isBusy = true;
        _ = Follow(async () =>
        {
            if (currentStatus == Status.Linkage)
            {
                await UpdateAppInfo();
                ShowPartners();
            }
            else if (await ApiGetAchievementList() is (true, var missions))
            {
                missionInfos = missions;
                UpdateMissionScroll();
            }
            isBusy = false;
        });
    }

    void ChangePage(Func<Task> change)
    {
        if (isBusy)
            return;
        isBusy = true;
        Director.I.Fade.FadeOut(() => _ = Follow(async () =>
        {
            await change();
            isBusy = false;
            Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        }), FadeManager.FadeTime, isMark: true);
    }
}

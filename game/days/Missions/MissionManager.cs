/*
 * Keeps the player's open missions on three tabs, pays out their rewards and feeds the line at
 * Home. Init must come first: it makes the MissionDataManager that the other methods ask. Reload
 * brings the stored counters into that manager; ShowAll then sorts the open missions into
 * missionList and redraws tabs, rows, buttons and the Home line. The scroll calls InfoChange to
 * fill a row, so missionList and nowPage have to be right before ShowPage gives it a new count.
 * Rewards are taken singly through OnClickAccept or together through AcceptAll, and both pay and
 * note them within a Commit before they redraw.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>The page of missions: what there is to do once, every day and every week. It also leads the line about missions at Home.</summary>
public sealed class MissionManager : Component
{
    /// <summary>Of the button that takes all rewards, while there are any.</summary>
    public static readonly ByteColor AllAcceptAbleColor = ColorDefine.AcceptAllButton;

    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect tplMissionRow;

    /// <summary>In the order of the types.</summary>
    [Field] MissionSelectionButton[] pageButtonList;

    [Field] CommonButton allAcceptButton, cooperationButton;
    [Field] NoticeController notice;
    [Field] HomeMissionMessage homeMission;
    [Field] SceneObject noneMissionText;

    /// <summary>By type; under None stand those of all types, and of all times.</summary>
    readonly Dictionary<MissionType, List<MissionData>> missionList = [];

    MissionDataManager missionDataManager;
    MissionType nowPage = MissionType.Once;

    /// <summary>The line at Home has led here, and this is what it was about.</summary>
    MissionData? soughtMission;

    bool isInit;

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    /// <summary>What the line at Home is about.</summary>
    MissionData? NextMission => missionList[MissionType.None].Where(mission => mission.HomeId > 0).MinBy(mission => mission.HomeId);

    /// <summary>
    /// The types follow one another from Once, so taking Once away turns a type into an index from
    /// zero.
    /// </summary>
    MissionSelectionButton NowTab => pageButtonList[nowPage - MissionType.Once];

    public void Init()
    {
        // A second run would add ShowPage to Resized again and replace the data manager.
        if (isInit)
            return;
        missionDataManager = new();
        missionDataManager.Init();
        missionDataManager.UpdateMissionData();
        scroll.Init(tplMissionRow, InfoChange, 0);
        scroll.Scroll.Viewport.Resized += ShowPage;
        for (int i = 0; i < pageButtonList.Length; i++)
        {
            // Each button gets the number of its type, not its place in the array, since
            // OnClickPageButton casts what it is given to a MissionType.
            pageButtonList[i].Init((int)MissionType.Once + i, OnClickPageButton);
            pageButtonList[i].SetActiveBadge(false);
        }
        allAcceptButton.SetClick(OnClickAllAccept);
        cooperationButton.SetClick(OnClickCooperation);
        homeMission.SetClick(ToNextMission);
        UpdateData();
        isInit = true;
    }

    /// <summary>Shows how far the player has come.</summary>
    public void UpdateData()
    {
        soughtMission = null;
        Reload();
        ShowAll();
    }

    /// <summary>Daily missions begin anew. It shows at the next <see cref="UpdateData"/>.</summary>
    public void ResetDaily() => missionDataManager.ResetDaily();

    /// <summary>Weekly missions begin anew. It shows at the next <see cref="UpdateData"/>.</summary>
    public void ResetWeekly() => missionDataManager.ResetWeekly();

    /// <summary>Whether any reward waits.</summary>
    public bool CheckAbleAccept() => missionDataManager.GetRewardListAll().Count > 0;

    /// <inheritdoc cref="MissionDataManager.GetAchieveValue"/>
    public int GetMissionAchieveValue(MissionData mission) => missionDataManager.GetAchieveValue(mission);

    void Reload()
    {
        // Goes before the read, so that counts it changes in the store are in the copy that
        // UpdateMissionData takes.
        DataStore.Mission.UpdateCountMission();
        missionDataManager.UpdateMissionData();
    }

    void ShowAll()
    {
        long now = Director.I.UserCommon.GetNowTime();
        var open = missionDataManager.GetOpenList();
        // False sorts before true, so missions whose reward waits come first: 5 of 5 goes ahead of
        // 3 of 5. The sort is stable and keeps the table's order within both groups.
        missionList[MissionType.None] = [.. open.OrderBy(mission => GetMissionAchieveValue(mission) < mission.TargetValue)];
        for (var type = MissionType.Once; type <= MissionType.Weekly; type++)
        {
            // Both ends of the time span still count as open. The filter keeps the sorting of the
            // list under None.
            missionList[type] = missionList[MissionType.None].FindAll(mission => mission.Type == type && mission.StartTime <= now && now <= mission.EndTime);
            pageButtonList[type - MissionType.Once].SetActiveBadge(missionDataManager.CanGetReward(type));
        }
        // ShowPage resets the scroll's count, so the place is noted before and put back after;
        // taking a reward far down the list doesn't lose it.
        var place = scroll.GetPosition();
        ShowPage();
        foreach (var tab in pageButtonList)
            if (tab == NowTab)
            {
                tab.SetOn();
                tab.ExtendComplete();
            }
            else
            {
                tab.SetOff();
                tab.DiminishComplete();
            }
        scroll.SetPosition(place);
        bool isRipe = CheckAbleAccept();
        allAcceptButton.SetColor(isRipe ? AllAcceptAbleColor : ColorDefine.DefaultButton);
        allAcceptButton.IsEnable = isRipe;
        notice.SetActive(isRipe);
        ShowHomeMission();
    }

    void ShowPage()
    {
        // The viewport can be resized before ShowAll has filled missionList; a page without an
        // entry then counts as empty.
        int count = missionList.GetValueOrDefault(nowPage)?.Count ?? 0;
        scroll.ResetCount(count);
        noneMissionText.IsActiveSelf = count == 0;
    }

    void ShowHomeMission()
    {
        // The lowest HomeId above zero wins: of 0, 7 and 3 it is 3. Without a candidate the line
        // is hidden, which lets ToNextMission count on there being one.
        var mission = NextMission;
        homeMission.SetActive(mission != null);
        if (mission == null)
            return;
        homeMission.SetText(mission.NowTextCondition);
        if (GetMissionAchieveValue(mission) >= mission.TargetValue)
            homeMission.SetClear();
        else
            homeMission.HideClear();
    }

    void ToNextMission()
    {
        MainMenuManager.I.ToMission();
        // Set after ToMission, since an UpdateData on the way there would clear it again.
        soughtMission = NextMission;
        if (soughtMission!.Type != nowPage)
            OnClickPageButton((int)soughtMission.Type);
        scroll.SetPositionByIndex(missionList[nowPage].IndexOf(soughtMission));
        // The mark of the sought mission is set in InfoChange, so rows filled earlier must be
        // filled again, even if the page stayed the same.
        scroll.ResetInfo();
    }

    void OnClickPageButton(int index)
    {
        // NowTab is worked out from nowPage, so the old tab has to go down before nowPage changes;
        // after that the same name means the new tab.
        NowTab.SetOff();
        NowTab.StartDiminishAnimation();
        nowPage = (MissionType)index;
        NowTab.SetOn();
        ShowPage();
    }

    /// <summary>
    /// A row can come back for another mission. It is wired up once, but all it shows is set anew
    /// on each call, the sought mark included, so nothing stays from the mission before.
    /// </summary>
    void InfoChange(CanvasRect item, int index)
    {
        var mission = missionList[nowPage][index];
        var row = item.Get<MissionRow>()!;
        if (!row.IsInit)
            row.Init(OnClickAccept, scroll.Scroll);
        row.ChangeInfo(mission, GetMissionAchieveValue(mission));
        row.SetSought(mission == soughtMission);
        row.ChangeItem(
            [.. mission.ItemList.Select(item => item.Type)], [.. mission.ItemList.Select(Road.GetIconPath)],
            [.. mission.ItemList.Select(Road.GetRare)], [.. mission.ItemList.Select(item => item.Quantity)]);
    }

    void OnClickAccept(MissionData mission)
    {
        // The row may be older than the store, so the data is read again and the mission looked up
        // among the waiting rewards before anything is paid. The table isn't loaded again, so the
        // same MissionData objects come back and Contains finds them.
        missionDataManager.UpdateMissionData();
        if (missionDataManager.GetRewardListAll().Contains(mission))
        {
            Road.Commit(() =>
            {
                Receive([mission]);
                Reload();
                CountReceived([mission]);
            });
            Road.OpenKnownReward(mission.ItemList, null, null, isUpdateTextManual: false);
        }
        // Also runs when nothing was paid, so that a row that was out of date goes away.
        ShowAll();
    }

    /// <summary>Gives the rewards and notes that they were taken.</summary>
    void Receive(List<MissionData> missions)
    {
        Road.AddItemToUser([.. missions.SelectMany(mission => mission.ItemList)]);
        foreach (var mission in missions)
            missionDataManager.UpdateGetMission(mission.Type, mission.Category, mission.MissionId);
    }

    /// <summary>Some missions are about other missions.</summary>
    void CountReceived(List<MissionData> missions)
    {
        // UpdateGetMission changes the loaded list as well as the store, so missions just taken
        // are already gone from the open list here. A weekly mission that they released is in it,
        // and then the week isn't complete yet.
        if (!missionDataManager.GetOpenList().Exists(mission => mission.Type == MissionType.Weekly))
            DataStore.Mission.SaveJudgeData(MissionJudge.OnceCompleteWeeklyMission, 1);
        // If two of three missions taken together are daily, 2 is saved; without a daily one
        // nothing is.
        if (missions.Count(mission => mission.Type == MissionType.Daily) is > 0 and var daily)
            DataStore.Mission.SaveJudgeData(MissionJudge.WeeklyCompleteMissionCount, daily);
    }

    void OnClickAllAccept()
    {
        if (CheckAbleAccept())
            Director.I.Dialog.OpenDialog(
                Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 50), Localization.GetText(LocalizeSheet.MainMenu, "MissionList", 8),
                Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
                Localization.GetText(LocalizeSheet.Common, "CommonList", 7), () => StartRoutine(AcceptAll()));
    }

    /// <summary>Again and again: a reward that was taken can open the next mission, or be what a weekly one asks for.</summary>
    IEnumerator<Wait> AcceptAll()
    {
        var rewards = new List<ItemPatternData>();
        Director.I.Dialog.ShowLoadingDialogManual();
        Director.I.Dialog.IsLoadingManual = true;
        // Input stays off over all the frames the loop takes, so that no click comes between two
        // passes.
        Director.I.UserCommon.SetAllEventEnabled(false);
        Reload();
        // Each pass notes its missions as taken, so the next finds only new ones, and the loop
        // ends when no more ripen. A daily reward may raise the weekly count in CountReceived;
        // after the Reload below, the second pass takes the weekly one. The list is a fresh one
        // and stays whole while Receive changes the saved data.
        while (missionDataManager.GetRewardListAll() is { Count: > 0 } missions)
        {
            Road.Commit(() =>
            {
                Receive(missions);
                CountReceived(missions);
            });
            rewards.AddRange(missions.SelectMany(mission => mission.ItemList));
            Reload();
            yield return Wait.NextFrame;
        }
        Director.I.Dialog.EndLoading();
        Director.I.UserCommon.SetAllEventEnabled(true);
        // Stays empty if the first Reload found that no reward waits any more; then no dialog
        // opens.
        if (rewards.Count > 0)
            Road.OpenRewardMultiDailogToMerger(rewards, null, null, isUpdateTextManual: true);
        ShowAll();
    }

    static void OnClickCooperation()
    {
        RestClient.CooperationApi.Init(DataStore.User.GetId());
        CooperationRestClient.GetCooperationMaintenaceInfo(info =>
        {
            bool isShut = info.IsMaintenance || info.IsAppMaintenance(RestClient.CooperationApi.AppId);
            // There are three ways out. Open and enabled, the scene changes after the fade; shut
            // for all or for this app, the maintenance title is shown; open but not enabled, the
            // other title stands over the same description.
            if (!isShut && info.IsAppEnabled(RestClient.CooperationApi.AppId))
                Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(SceneName.Cooperation, true), FadeManager.FadeTime, isMark: true);
            else
                // Without another game to visit nothing is shut: one just waves.
                Director.I.Dialog.OpenDialog(
                    isShut ? Localization.GetText(LocalizeSheet.ErrorMessageList, "CommonList", 11) : Localization.GetText(LocalizeSheet.MainMenu, "Cooperation", 9),
                    info.MaintenanceDescriptionList.NowText, Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null);
        }, null);
    }
}

/*
 * Builds the mission list for one partner and one tab out of the master rows, the server's
 * progress and the claims paid during this visit. The banner's arrows change the partner, the tabs
 * change the group, and both end in UpdateMissionScroll, which destroys all rows and makes them
 * anew. BindMissions has to run before the first update, since it measures the viewport and
 * connects the callbacks.
 */
namespace Tessaron.Cooperation;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

// The page of one partner's missions.
public sealed partial class CooperationManager
{
    /// <summary>Room for the line that says why nothing can be claimed.</summary>
    const float UnlinkedAdjustScroll = 40;

    [Field] AppliMissionBanner missionBanner;
    [Field] AppliMissionTab missionTabs;
    [Field] AppliMissionScrollItem missionItemTemplate;
    [Field] SceneObject missionScrollContent, noneMissionTextObject, unlinkedMissionTextObject;
    [Field] CanvasRect missionScrollViewport;

    readonly List<AppliMissionScrollItem> missionItems = [];

    /// <summary>How far the player is in each game, as the server told it last.</summary>
    List<CooperationAchievementMissionList> missionInfos = [];

    /// <summary>Of the list while something can be claimed.</summary>
    float fullHeight;

    CooperationAppli currentAppli;
    CooperationMissionGroup currentTab = CooperationMissionGroup.Special;

    public void UpdateMissionScroll()
    {
        missionItems.ForEach(item => item.Object.Destroy());
        missionItems.Clear();
        // A partner without an entry in the link list counts as not linked.
        bool isLinked = FindLink(currentAppli)?.Status == CooperationStatus.LINKED;
        // Rows of both groups are kept here, because the badge of the tab that isn't open needs
        // them too.
        var missions = cooperationMissionMaster.FindAll(row => row.Appli == currentAppli && row.IsEnabled);
        // What is done sinks to the end.
        foreach (var mission in missions.Where(row => GroupOf(row) == currentTab).OrderBy(row => isLinked && StatusOf(row) == CooperationMissionStatus.RECIEVED))
            missionItems.Add(CreateMission(mission, isLinked));
        // Done after each rebuild, so a badge goes out once its last waiting reward has been
        // claimed.
        missionTabs.SetActiveSpecial(IsRipe(CooperationMissionGroup.Special));
        missionTabs.SetActiveRepeat(IsRipe(CooperationMissionGroup.Repeat));
        noneMissionTextObject.IsActiveSelf = missionItems.Count == 0;
        unlinkedMissionTextObject.IsActiveSelf = !isLinked;
        // Reckoned from the stored full height, not the present one, or each update of an unlinked
        // partner would take off another 40.
        missionScrollViewport.SizeDelta = missionScrollViewport.SizeDelta with { Y = isLinked ? fullHeight : fullHeight - UnlinkedAdjustScroll };

        bool IsRipe(CooperationMissionGroup group) => isLinked && missions.Exists(row => GroupOf(row) == group && StatusOf(row) == CooperationMissionStatus.CLEARED);
    }

    static CooperationMissionGroup GroupOf(MasterCooperationMissionData mission) => Define.GetCooperationMissionGroupFromType(mission.MissionType);

    void BindMissions()
    {
        // Must be read before UpdateMissionScroll writes the size, as an unlinked partner would
        // leave it 40 too short.
        fullHeight = missionScrollViewport.SizeDelta.Y;
        missionBanner.SetChangeCallback(appli =>
        {
            currentAppli = appli;
            UpdateMissionScroll();
        });
        missionTabs.SetSelectCallback(tab => ChangeTab((CooperationMissionGroup)tab));
    }

    /// <summary>
    /// The field is set before the update, which picks its rows by it.
    /// </summary>
    void ChangeTab(CooperationMissionGroup tab)
    {
        currentTab = tab;
        missionTabs.ChangeTab(tab);
        UpdateMissionScroll();
    }

    AppliMissionScrollItem CreateMission(MasterCooperationMissionData mission, bool isLinked)
    {
        var item = missionItemTemplate.Copy(missionScrollContent);
        item.SetTitle(mission.Appli, mission.MissionId);
        item.SetDescription(mission.Appli, mission.MissionId);
        item.SetReward(mission.RewardItem, mission.RewardAmount);
        item.SetReceiveCallback(() => Claim(mission));
        // Without a link the progress isn't looked at, so even a cleared mission offers no claim.
        item.ChangeRewardState(!isLinked ? AppliMissionScrollItem.MissionReward.None : StatusOf(mission) switch
        {
            CooperationMissionStatus.RECIEVED => AppliMissionScrollItem.MissionReward.Recieved,
            CooperationMissionStatus.CLEARED => AppliMissionScrollItem.MissionReward.Cleared,
            _ => AppliMissionScrollItem.MissionReward.NotCleared,
        });
        return item;
    }

    CooperationMissionStatus StatusOf(MasterCooperationMissionData mission)
    {
        var progress = FindProgress(mission.Appli, mission.MissionId, mission.MissionType);
        // A claim paid during this visit outranks the server's list, which may be older. IsClaimed
        // compares the deadline as well, so a repeated mission with a new deadline isn't taken for
        // the one already paid.
        return IsClaimed(mission.Appli, progress) ? CooperationMissionStatus.RECIEVED
            : Define.GetMissionStatus(mission.MissionType, progress.Received, progress.Cleared, progress.Deadline);
    }

    /// <summary>All its times are 0 where nothing has happened.</summary>
    CooperationMissionInfo FindProgress(CooperationAppli appli, int id, CooperationMissionType type) =>
        missionInfos.Find(partner => partner.AppId == (int)appli)?.MissionList.Find(mission => mission.Id == id && mission.Type == type) ?? new() { Id = id, Type = type };
}

namespace Tessaron.Cooperation;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

// A claim is noted before the server hears of it. Whatever happens then, the reward comes once: at the answer, or at the next visit.
public sealed partial class CooperationManager
{
    /// <summary>The server knows of no such reward.</summary>
    const int Nothing = 40400;

    /// <summary>Paid during this visit, even if a list of the server doesn't know it yet.</summary>
    readonly List<UserCooperationClaimData> claimed = [];

    /// <summary>What an earlier visit had still to bring.</summary>
    readonly List<ItemPatternData> leftovers = [];

    /// <summary>Null for a reward that this game can't pay.</summary>
    static ItemPatternData? RewardOf(MasterCooperationMissionData? mission)
    {
        switch (mission?.RewardItem)
        {
            case CooperationMissionReward.Money: return new(ItemType.Money, 0, mission.RewardAmount);
            case CooperationMissionReward.Gem: return new(ItemType.Gem, 0, mission.RewardAmount);
            default:
                Log.Warning("ゴールド、ジェム以外の場合は新たに設定が必要");
                return null;
        }
    }

    void Claim(MasterCooperationMissionData mission)
    {
        if (RewardOf(mission) is not { } reward)
            return;
        var claim = new UserCooperationClaimData
        {
            Appli = mission.Appli, Id = mission.MissionId, Type = mission.MissionType,
            Deadline = FindProgress(mission.Appli, mission.MissionId, mission.MissionType).Deadline,
        };
        DataStore.Cooperation.AddClaim(claim);
        _ = Follow(async () =>
        {
            if (!await Collect(claim, reward, code => Dialog.OpenErrorDialog(code)))
                return;
            UpdateMissionScroll();
            if (await ApiGetAchievementList() is (true, var missions))
                missionInfos = missions;
            itemPatternManager.OpenRewardDailog(reward, null, null, isUpdateTextManual: false);
            UpdateMissionScroll();
        });
    }

    async Task<bool> Collect(UserCooperationClaimData claim, ItemPatternData reward, Action<int> onError)
    {
        var missions = new CooperationReceivedMissionList { AppId = (int)claim.Appli, MissionList = [new() { Id = claim.Id, Type = claim.Type }] };
        var (isSuccess, _) = await ApiReceiveReward([missions], code =>
        {
            if (code == Nothing)
                DataStore.Cooperation.DeleteClaim(claim);
            onError(code);
        });
        return isSuccess && Grant(claim, reward);
    }

    /// <summary>Only the note decides: it is gone if the reward has come already.</summary>
    bool Grant(UserCooperationClaimData claim, ItemPatternData reward)
    {
        bool isPaid = false;
        itemPatternManager.Commit(() =>
        {
            isPaid = DataStore.Cooperation.DeleteClaim(claim);
            if (isPaid)
                itemPatternManager.AddItemToUser(reward);
        });
        if (isPaid)
            claimed.Add(claim);
        return isPaid;
    }

    /// <summary>Once its period is over, the server has forgotten a mission, or knows it only as achieved anew. So the note alone counts.</summary>
    async Task ClaimLeftovers()
    {
        var claims = DataStore.Cooperation.GetClaimList();
        if (claims.Count == 0 || await GetTime(isBackground: true) is not { } now)
            return;
        foreach (var claim in claims)
            if (RewardOf(cooperationMissionMaster.Find(row => (row.Appli, row.MissionId, row.MissionType) == (claim.Appli, claim.Id, claim.Type))) is not { } reward)
                DataStore.Cooperation.DeleteClaim(claim);
            else if (claim.Deadline > 0 && claim.Deadline < now ? Grant(claim, reward) : await Collect(claim, reward, code => Log.Warning($"エラーコード:{code}")))
                leftovers.Add(reward);
    }

    void ShowLeftovers()
    {
        if (leftovers.Count > 0)
            itemPatternManager.OpenRewardDailog(leftovers, null, null, isUpdateTextManual: false);
        leftovers.Clear();
    }

    bool IsClaimed(CooperationAppli appli, CooperationMissionInfo mission) => claimed.Exists(
        claim => claim.Appli == appli && (claim.Id, claim.Type, claim.Deadline) == (mission.Id, mission.Type, mission.Deadline));
}

namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

// How much gathers.
public sealed partial class OfflineRewardDialog
{
    public const int GoldPerHour = 960, ExpPerHour = 20;

    /// <summary>Of the 24 hours after the player last took it, and of each further 24.</summary>
    public const int CountingHour = 5;

    /// <summary>Seconds after that in which nothing can be taken.</summary>
    public const int RewardCoolTime = 3600;

    public const int MaxGold = 999_999, MaxExp = 9_999;
    public const int OfflineBoostId = (int)PotentialBoostType.OfflineRewardsUp;

    List<PotentialBoostStatusData>? potentialList;
    int offlineBoostMaxLv;

    /// <summary>Brings what has gathered up to now, at the present rates, and saves it.</summary>
    /// <param name="offlineBoostUserData">Null for the saved one.</param>
    public UserOffLineData DecisionOfflineReward(UserPotentialBoostData? offlineBoostUserData)
    {
        var boost = offlineBoostUserData is { Id: OfflineBoostId } ? offlineBoostUserData : ReadPotential();
        var gathered = ReadGathered();
        long now = Now(gathered);
        if (CheckUserDataIsCool(gathered) && now - gathered.FinalReceiveTime < RewardCoolTime)
            return gathered;
        float hours = CountingHourTime(now - gathered.FinalReceiveTime) - CountingHourTime(gathered.FinalCalculationTime - gathered.FinalReceiveTime);
        gathered.Gold = Math.Min(gathered.Gold + (int)(hours * GettingGoldPerHour(boost)), MaxGold);
        gathered.Experience = Math.Min(gathered.Experience + (int)(hours * GettingExpPerHour(boost)), MaxExp);
        gathered.FinalCalculationTime = now;
        DataStore.Login.SetOffLineData(gathered);
        return gathered;
    }

    public float GettingGoldPerHour(UserPotentialBoostData? boost) => GoldPerHour * RateOf(boost);

    public float GettingExpPerHour(UserPotentialBoostData? boost) => ExpPerHour * RateOf(boost);

    /// <summary>In percent.</summary>
    public float GetOfflineBoostValue(int lv) => potentialList!.Count == 0 ? 0 : potentialList[Math.Min(lv, offlineBoostMaxLv)].OfflineRewardRate;

    /// <summary>How many hours of a time count.</summary>
    public static float CountingHourTime(long time) =>
        CountingHour * (time / UserCommonManager.UnitDay) + Math.Min(time % UserCommonManager.UnitDay / (float)UserCommonManager.UnitHour, CountingHour);

    /// <summary>Whether nothing has gathered.</summary>
    public static bool CheckUserDataIsCool(UserOffLineData data) => data is { Gold: 0, Experience: 0 };

    float RateOf(UserPotentialBoostData? boost) => boost is { IsOpen: true } ? 1 + GetOfflineBoostValue(boost.Level) / 100 : 1;

    UserPotentialBoostData? ReadPotential()
    {
        if (potentialList == null)
        {
            potentialList = [.. DataStore.PotentialBoost.LoadStatusMaster().OrderBy(row => row.Level)];
            for (int i = 0; i < potentialList.Count; i++)
                if (potentialList[i].OfflineRewardRate >= potentialList[offlineBoostMaxLv].OfflineRewardRate)
                    offlineBoostMaxLv = i;
        }
        return DataStore.PotentialBoost.GetPotentialBoost(OfflineBoostId);
    }

    /// <summary>While the clock isn't running, no time has passed.</summary>
    static long Now(UserOffLineData gathered) => Status.GetNowTime() is > 0 and var now ? now : gathered.FinalCalculationTime;

    /// <summary>What lies in the future since a clock was put back counts as now.</summary>
    static UserOffLineData ReadGathered()
    {
        if (DataStore.Login.GetOffLineData() is not { } gathered)
        {
            long start = Status.GetNowTime();
            DataStore.Login.SetOffLineData(gathered = new() { FinalCalculationTime = start, FinalReceiveTime = start });
        }
        long now = Now(gathered);
        gathered.FinalCalculationTime = Math.Min(gathered.FinalCalculationTime, now);
        gathered.FinalReceiveTime = Math.Min(gathered.FinalReceiveTime, now);
        return gathered;
    }
}

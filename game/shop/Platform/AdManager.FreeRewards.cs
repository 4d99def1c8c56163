/*
 * Keeps the timers and notices of the free gems, gold and gacha. One static FreeReward for each
 * holds its interval, notice type and the functions that read and write its saved time; the public
 * methods only pass calls on to it. Being static, the three are shared by all users of the class.
 */
namespace Tessaron.Util;

using Tessaron.Data;

// Each free reward has the same four operations: it was taken, the seconds until the next one, and its notice.
public sealed partial class AdManager
{
    /// <summary>In seconds.</summary>
    public const long GetFreeGemInterval = 14400, GetFreeGoldInterval = 28800, GetFreeGachaInterval = 21600;

    /// <summary>
    /// The intervals come to 4 hours for gems (14400 / 3600), 8 for gold and 6 for the gacha. The
    /// get and set functions must belong to the same reward, or taking one would restart another's
    /// wait.
    /// </summary>
    static readonly FreeReward gem = new(GetFreeGemInterval, NoticeType.GetFreeGem, 2)
    {
        GetTime = DataStore.User.GetFreeGemTime, SetTime = DataStore.User.SetFreeGemTime, IsNoticeWanted = DataStore.UserFlag.GetPushFreeGem,
    };

    static readonly FreeReward gold = new(GetFreeGoldInterval, NoticeType.GetFreeGold, 4)
    {
        GetTime = DataStore.User.GetFreeGoldTime, SetTime = DataStore.User.SetFreeGoldTime, IsNoticeWanted = DataStore.UserFlag.GetPushFreeGold,
    };

    static readonly FreeReward gacha = new(GetFreeGachaInterval, NoticeType.GetFreeGacha, 6)
    {
        GetTime = DataStore.User.GetFreeGachaTime, SetTime = DataStore.User.SetFreeGachaTime, IsNoticeWanted = DataStore.UserFlag.GetPushFreeGacha,
    };

    public void UpdateGetFreeGemTime() => gem.Take();
    public long GetFreeGemIntervalTime() => gem.GetWait();
    public void SetPushGetFreeGem() => gem.ScheduleNotice();
    public void DeletePushGetFreeGem() => gem.CancelNotice();

    public void UpdateGetFreeGoldTime() => gold.Take();
    public long GetFreeGoldIntervalTime() => gold.GetWait();
    public void SetPushGetFreeGold() => gold.ScheduleNotice();
    public void DeletePushGetFreeGold() => gold.CancelNotice();

    public void UpdateGetFreeGachaTime() => gacha.Take();
    public long GetFreeGachaIntervalTime() => gacha.GetWait();
    public void SetPushGetFreeGacha() => gacha.ScheduleNotice();
    public void DeletePushGetFreeGacha() => gacha.CancelNotice();
}

namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Network;

// Stamina: climbs cost it, and it comes back point by point.
public sealed partial class UserCommonManager
{
    /// <summary>The seconds in which a point comes back.</summary>
    public const int StaminaRecoveryTime = 90;

    /// <summary>Stands where no stamina was ever saved.</summary>
    public const int StaminaInitValue = -1;

    int stamina, maxStamina;

    /// <summary>What is shown instead, while a screen celebrates new ranks one by one.</summary>
    (int Current, int Max)? shownStamina;

    /// <summary>From when on the next point counts, by the game's clock.</summary>
    long beforeTime;

    /// <summary>Whether the server has told its time; without it there is no stamina.</summary>
    public bool IsStaminaInit { get; private set; }

    /// <summary>May be above the maximum.</summary>
    public int CurrentStamina => shownStamina?.Current ?? stamina;

    public int MaxStamina => shownStamina?.Max ?? maxStamina;

    /// <summary>The seconds until the next point.</summary>
    public long StaminaRemainingTime { get; private set; }

    /// <summary>Asks the server for its time. Does nothing, and doesn't call back, if <see cref="IsStaminaInit"/>.</summary>
    public void InitStamina(Action? completed)
    {
        if (!IsStaminaInit)
            AppRestClient.GetServerTime(time =>
            {
                // Another screen may have asked as well.
                if (!IsStaminaInit)
                    BeginStamina(time);
                completed?.Invoke();
            }, null, isBackGround: false);
    }

    /// <summary>The rank tells how much there can be.</summary>
    public void SetMaxStamina()
    {
        int rank = DataStore.User.GetUserRank();
        if (DataStore.UserRank.LoadMaster().Find(row => row.Level == rank) is { } row)
            maxStamina = row.MaxStamina;
    }

    /// <summary>Spent stamina also counts for missions and medals.</summary>
    public void AddStamina(int addValue)
    {
        if (!IsStaminaInit)
            return;
        DataStore.Commit(() =>
        {
            SetStamina(Math.Max(0, stamina + addValue));
            if (addValue < 0)
                CountSpentStamina(-addValue);
        });
    }

    public void SetStamina(int value)
    {
        if (!IsStaminaInit)
            return;
        stamina = value;
        shownStamina = null;
        SaveStamina();
        SetPushStaminaMax();
    }

    /// <summary>Shows other numbers until they are the real ones, or the real ones change.</summary>
    public void FakeStaminaUpaData(int currentStamina, int maxStamina) =>
        shownStamina = (currentStamina, maxStamina) == (stamina, this.maxStamina) ? null : (currentStamina, maxStamina);

    /// <summary>Nobody celebrates the new ranks.</summary>
    public void ShowRealStamina() => shownStamina = null;

    /// <summary>Plans the notice that the stamina is full.</summary>
    public void SetPushStaminaMax()
    {
        if (stamina < maxStamina && DataStore.UserFlag.GetPushStaminaMax())
            Director.I.Notice.AddLocalNotification(
                NoticeType.StaminaMax, 0,
                Localization.GetText(LocalizeSheet.Common, "PushNotificationList", 0),
                Localization.GetText(LocalizeSheet.Common, "PushNotificationList", 1),
                StaminaRemainingTime + (maxStamina - stamina - 1) * StaminaRecoveryTime);
    }

    public void DeleteStaminaMax() => Director.I.Notice.DeleteLocalNotification(NoticeType.StaminaMax, 0);

    void BeginStamina(long serverTime)
    {
        StartClock(serverTime);
        SetMaxStamina();
        IsStaminaInit = true;
        stamina = DataStore.User.GetStamina(StaminaInitValue);
        beforeTime = DataStore.User.GetStaminaTime();
        if (stamina == StaminaInitValue)
        {
            (stamina, beforeTime) = (maxStamina, serverTime);
            SaveStamina();
        }
        RecoverStamina();
    }

    void RecoverStamina()
    {
        long now = GetNowTime();
        if (now == 0)
            return;
        if (beforeTime > now || stamina >= maxStamina)
            beforeTime = now;
        int gain = (int)Math.Min((now - beforeTime) / StaminaRecoveryTime, maxStamina - stamina);
        long rest = stamina + gain < maxStamina ? (now - beforeTime) % StaminaRecoveryTime : 0;
        StaminaRemainingTime = StaminaRecoveryTime - rest;
        if (gain < 1)
            return;
        beforeTime = now - rest;
        AddStamina(gain);
    }

    void SaveStamina() => DataStore.Commit(() =>
    {
        DataStore.User.SetStamina(stamina);
        DataStore.User.SetStaminaTime(beforeTime);
    });

    static void CountSpentStamina(int count)
    {
        DataStore.User.SetStaminaUsePoint(Math.Max(0, DataStore.User.GetStaminaUsePoint() + count));
        DataStore.Mission.SaveJudgeData(MissionJudge.DailyUseStamina, count);
        DataStore.Mission.SaveJudgeData(MissionJudge.WeeklyUseStamina, count);
    }
}

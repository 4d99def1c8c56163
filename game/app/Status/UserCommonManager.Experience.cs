namespace Tessaron.Util;

using Tessaron.Data;

/// <summary>Shows how experience grows.</summary>
/// <param name="completed">To be called once all of it was shown, with the dialogs of new ranks.</param>
public delegate void ExperienceShow(int addExp, int startExp, int startRank, int targetRank, Action? completed);

// Experience and ranks.
public sealed partial class UserCommonManager
{
    ExperienceShow? expShow;
    Action? expShowCompleted;

    /// <summary>What was gained while nothing was to be shown.</summary>
    int waitDisplayExp, waitDisplayRank;

    /// <summary>Experience or rank have another value.</summary>
    public event Action? OnExpChanged;

    public bool IsExpChangedEnabled { get; private set; } = true;

    /// <summary>Off, gained experience waits for <see cref="ExperiencePerformance"/>.</summary>
    public void SetExpEventEnabled(bool isEnabled) => IsExpChangedEnabled = isEnabled;

    /// <summary>Null if nobody shows it any more.</summary>
    public void SetExperienceAddCallBak(ExperienceShow? action)
    {
        expShow = action;
        if (action == null)
            ShowRealStamina();
    }

    /// <summary>Whether this is who shows it.</summary>
    public bool IsExperienceAddCallBak(ExperienceShow action) => expShow == action;

    /// <summary>Called once, after the next gain was shown; at once if there is nothing to show.</summary>
    public void SetExperienceAddCompleteCallBak(Action? action) => expShowCompleted = action;

    /// <summary>New ranks refill the stamina and bring rewards.</summary>
    /// <param name="rewardSaveCallback">Gives the player the rewards of all new ranks; saved together with the ranks.</param>
    public void AddExperience(int addValue, Action<List<ItemPatternData>>? rewardSaveCallback)
    {
        var ranks = DataStore.UserRank.LoadMaster();
        int before = DataStore.User.GetUserExperience();
        int top = ranks.MaxBy(row => row.Level)?.TotalExperience ?? 0;
        if (addValue < 0 || before >= top)
        {
            if (IsExpChangedEnabled)
                CompleteShow();
            return;
        }
        int after = (int)Math.Min((long)before + addValue, top);
        int nowRank = DataStore.User.GetUserRank();
        var passed = ranks.FindAll(row => row.Level > nowRank && row.TotalExperience > 0 && row.TotalExperience <= after);
        int targetRank = passed.Count > 0 ? passed.Max(row => row.Level) : nowRank;
        DataStore.Commit(() =>
        {
            DataStore.User.SetUserExperience(after);
            if (targetRank > nowRank)
                RankUp(targetRank, [.. passed.SelectMany(row => row.ItemList)], rewardSaveCallback);
        });
        if (IsExpChangedEnabled)
        {
            Show(after - before, before, nowRank, targetRank);
            return;
        }
        waitDisplayExp += after - before;
        waitDisplayRank += targetRank - nowRank;
    }

    /// <summary>Shows what was gained while nothing was to be shown.</summary>
    public void ExperiencePerformance()
    {
        int experience = DataStore.User.GetUserExperience(), rank = DataStore.User.GetUserRank();
        var (exp, ranks) = (waitDisplayExp, waitDisplayRank);
        (waitDisplayExp, waitDisplayRank) = (0, 0);
        Show(exp, experience - exp, rank - ranks, rank);
    }

    void RankUp(int rank, List<ItemPatternData> rewards, Action<List<ItemPatternData>>? save)
    {
        DataStore.User.SetUserRank(rank);
        // Screens show the refill rank by rank.
        var shown = (CurrentStamina, MaxStamina);
        SetMaxStamina();
        SetStamina(Math.Max(stamina, maxStamina));
        if (IsStaminaInit)
            shownStamina = shown;
        SetAllEventEnabled(false);
        save?.Invoke(rewards);
        SetAllEventEnabled(true);
    }

    void Show(int addExp, int startExp, int startRank, int targetRank)
    {
        var show = expShow;
        if (show != null)
        {
            var completed = expShowCompleted;
            expShowCompleted = null;
            show(addExp, startExp, startRank, targetRank, completed);
        }
        else
            ShowRealStamina();
        OnExpChanged?.Invoke();
        if (show == null)
            CompleteShow();
    }

    void CompleteShow()
    {
        var completed = expShowCompleted;
        expShowCompleted = null;
        completed?.Invoke();
    }
}

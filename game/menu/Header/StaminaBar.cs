/*
 * Draws the player's stamina and the time to the next point from UserCommonManager, and opens the
 * refill dialog. InitStamina must come first: it binds the button, draws the saved value and
 * starts the stamina if that hasn't happened yet. From then on OnFrame compares what was last
 * drawn with the manager and redraws on a difference. ChangeStamina, which the dialog calls back,
 * alters the value and animates it; while that animation runs, OnFrame leaves the bar and the
 * number alone.
 */
namespace Tessaron.Util.Header;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>How much stamina there is, and when the next point comes. Once it runs low, a tap offers more.</summary>
public sealed class StaminaBar : Component
{
    /// <summary>Up to this share it can be tapped.</summary>
    const float ClickAbleValue = 0.33f;

    /// <summary>Seconds in which the bar moves.</summary>
    const float AnimTrsTime = 0.5f;

    [Field] ProgressBar bar;
    [Field] CommonTextAnim staminaText;
    [Field] Label timeText;
    [Field] HeaderButton button;
    [Field] StaminaDialog staminaDialogPfb;

    StaminaDialog? staminaDialog;
    HeaderManager header;
    (int Current, int Max) shown;
    /// <summary>
    /// Minus one, so that even a remaining time of 0 counts as a change and is drawn the first
    /// time.
    /// </summary>
    long shownTime = -1;
    double animationEnd;
    bool isInit;

    static UserCommonManager Status => Director.I.UserCommon;

    /// <summary>Follows the player's stamina from now on.</summary>
    public void InitStamina(HeaderManager headerManager)
    {
        if (isInit)
            return;
        isInit = true;
        header = headerManager;
        button.SetClick(OpenStaminaDialog);
        Status.Init();
        Show(DataStore.User.GetStamina(0), GetMaxStamina());
        bar.Jump();
        if (!Status.IsStaminaInit)
            Status.InitStamina(null);
    }

    /// <summary>Offers more stamina, and gives false, if there isn't enough.</summary>
    public bool CheckStamina(int useStamina)
    {
        if (Status.CurrentStamina >= useStamina)
            return true;
        OpenStaminaDialog();
        return false;
    }

    /// <summary>Offers more.</summary>
    public void OpenStaminaDialog()
    {
        if (!staminaDialog.IsAlive())
        {
            // The copy is kept for later openings. Its shop action reads header at the click, so
            // InitStamina must have run by then.
            staminaDialog = staminaDialogPfb.Copy(HeaderManager.Front);
            staminaDialog.SetAddStaminaCallback(ChangeStamina);
            staminaDialog.SetGotoItemShopAction(() => header.OpenItemShop(null));
        }
        staminaDialog.OpenDialog();
    }

    /// <summary>Gives or takes stamina for all to see.</summary>
    public void ChangeStamina(int addStamina)
    {
        // Taken before the points are added, as the animation needs the old value to start from.
        int start = Status.CurrentStamina;
        Status.AddStamina(addStamina);
        ChangeStaminaPerformance(start, Status.CurrentStamina);
    }

    /// <summary>Shows the change alone.</summary>
    public void ChangeStaminaPerformance(int addStamina) => ChangeStaminaPerformance(Status.CurrentStamina, Status.CurrentStamina + addStamina);

    /// <inheritdoc cref="ChangeStaminaPerformance(int)"/>
    public void ChangeStaminaPerformance(int startStamina, int tarStamina)
    {
        int max = Status.MaxStamina;
        bar.Value = ShareOf(startStamina, max);
        // Puts the bar at the start at once, so that it moves just from there to the target set
        // next.
        bar.Jump();
        bar.Value = ShareOf(tarStamina, max);
        staminaText.ChangeValue(tarStamina, startStamina, AnimTrsTime, FormatOf(max));
        animationEnd = Time.UnscaledNow + AnimTrsTime;
        if (tarStamina > startStamina)
            Director.I.Sound.PlaySe(SeDefine.StaminaRecovery);
    }

    public bool IsOnAnimation() => Time.UnscaledNow < animationEnd;

    /// <summary>0 for a rank that the table doesn't know.</summary>
    public int GetMaxStamina()
    {
        int rank = DataStore.User.GetUserRank();
        return DataStore.UserRank.LoadMaster().Find(row => row.Level == rank)?.MaxStamina ?? 0;
    }

    public void SetClickAble(bool isCanClick) => button.SetClickAble(isCanClick);

    /// <summary>Called after each click.</summary>
    public void SetPointerUpCallback(Action? action) => button.SetPointerUpCallback(action);

    protected override void OnFrame()
    {
        if (!isInit || !Status.IsStaminaInit)
            return;
        if (shown != (Status.CurrentStamina, Status.MaxStamina))
            ShowStamina(Status.CurrentStamina, Status.MaxStamina);
        if (shownTime != Status.StaminaRemainingTime)
            UpdateStaminaTime();
    }

    protected override void OnDestroyed()
    {
        // The dialog was copied to HeaderManager.Front and not below this bar, so it has to be
        // removed by hand.
        if (staminaDialog.IsAlive())
            staminaDialog.Object.Destroy();
    }

    /// <summary>
    /// A maximum of 0 gives 0 instead of a division by zero. With a maximum of 30, 9 points give
    /// 0.3 and can be tapped, while 10 give 0.333 and cannot.
    /// </summary>
    static float ShareOf(int stamina, int max) => max > 0 ? (float)stamina / max : 0;

    static string FormatOf(int max) => $"{{0}}/{max}";

    void ShowStamina(int current, int max)
    {
        if (!IsOnAnimation())
            Show(current, max);
        // Noted even if a running animation kept Show from drawing, and set before
        // UpdateStaminaTime, which reads it to tell whether the stamina is full.
        shown = (current, max);
        SetClickAble(ShareOf(current, max) <= ClickAbleValue);
        UpdateStaminaTime();
    }

    void Show(int current, int max)
    {
        bar.Value = ShareOf(current, max);
        staminaText.SetText(current, FormatOf(max));
    }

    void UpdateStaminaTime()
    {
        shownTime = Status.StaminaRemainingTime;
        bool isFull = shown.Current >= shown.Max;
        timeText.Object.IsActiveSelf = !isFull;
        // If a minute has 60 units, 125 gives 2:05.
        if (!isFull)
            timeText.Text = $"{shownTime / UserCommonManager.UnitMinute}:{shownTime % UserCommonManager.UnitMinute:00}";
    }
}

namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// The calendar: a stamp and a gift for each day on which one comes. A day away costs nothing. Newcomers have a second
/// calendar, which is shown after the usual one.
/// </summary>
public sealed class LoginBonusDialog : CommonDialog
{
    /// <summary>The calendar of newcomers, and the one that comes again and again after all others.</summary>
    public const int BeginnerVersion = -1, LoopVersion = 100;

    /// <summary>Weeks that are seen at once.</summary>
    const int ShownWeeks = 4, DaysInWeek = 7;

    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect tplLoginBonusRow;

    /// <summary>As high as its weeks.</summary>
    [Field] CanvasRect board;

    /// <summary>Hangs lower the fewer weeks there are, or half the screen would be empty.</summary>
    [Field] CanvasRect calendar;

    /// <summary>Of a week on the board, of what the board has beside them, and of how much lower it hangs for each missing week.</summary>
    [Field] float weekHeight, margin, weekDrop;

    [Field] CommonItemIcon bigBonusItemIcon;
    [Field] Label bigBonusText, bigBonusDayText;
    [Field] Image rarityStarImage;

    List<LoginBonusData> loginBonusVersionList = [], beginnerLoginBonusVersionList = [];
    LoginBonusData? loginBonus, beginnerLoginBonus;
    UserLoginBonusData userLoginBonus = new(), beginnerUserLoginBonus = new();
    bool isFirstLogin, isBeginner, isGot;
    Action? onCloseLoginBonusDialog;

    // What is shown now.
    public UserLoginBonusData UserLoginBonusData => isBeginner ? beginnerUserLoginBonus : userLoginBonus;
    public LoginBonusData? LoginBonus => isBeginner ? beginnerLoginBonus : loginBonus;
    public List<LoginBonusData> LoginBonusVersionList => isBeginner ? beginnerLoginBonusVersionList : loginBonusVersionList;

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    /// <summary>Finds today in the calendars. Nothing is saved before <see cref="Reward"/>.</summary>
    public void Init(bool isFirstLogin)
    {
        this.isFirstLogin = isFirstLogin;
        userLoginBonus = DataStore.Login.GetLoginBonusData() ?? new() { RewardVersion = 1 };
        beginnerUserLoginBonus = new() { RewardVersion = BeginnerVersion, Day = DataStore.Login.GetBeginnerLoginBonusDay() };
        var days = DataStore.LoginBonus.LoadMaster();
        if (isFirstLogin)
        {
            userLoginBonus.Day++;
            beginnerLoginBonus = days.Find(day => day.Version == BeginnerVersion && day.Day == beginnerUserLoginBonus.Day + 1);
            if (beginnerLoginBonus != null)
            {
                beginnerUserLoginBonus.Day++;
                beginnerLoginBonusVersionList = CalendarOf(BeginnerVersion);
            }
        }
        loginBonusVersionList = CalendarOf(userLoginBonus.RewardVersion);
        if (loginBonusVersionList.Count == 0 || loginBonusVersionList[^1].Day < userLoginBonus.Day)
        {
            int next = userLoginBonus.RewardVersion + 1;
            userLoginBonus = new() { RewardVersion = days.Exists(day => day.Version == next) ? next : LoopVersion, Day = 1 };
            loginBonusVersionList = CalendarOf(userLoginBonus.RewardVersion);
        }
        loginBonus = loginBonusVersionList.Find(day => day.Day == userLoginBonus.Day);
        Fill();
        base.SetCloseAction(GoOn);

        List<LoginBonusData> CalendarOf(int version) => [.. days.Where(day => day.Version == version).OrderBy(day => day.Day)];
    }

    /// <summary>Gives what today brings, and saves that it was given.</summary>
    public void Reward()
    {
        Director.I.UserCommon.SetAllEventEnabled(false);
        Road.Commit(() =>
        {
            DataStore.Login.SetLoginBonusData(userLoginBonus);
            DataStore.Login.SetBeginnerLoginBonusDay(beginnerUserLoginBonus.Day);
            foreach (var today in new[] { loginBonus, beginnerLoginBonus })
                if (today != null)
                    Road.AddItemToUser(today.ItemList);
        });
        Director.I.UserCommon.SetAllEventEnabled(true);
    }

    public override void OpenDialog()
    {
        base.OpenDialog();
        scroll.SetPositionByIndex(LoginBonusVersionList.FindLastIndex(day => day.Day < UserLoginBonusData.Day));
        scroll.ResetInfo();
    }

    /// <summary>Called when all calendars were seen.</summary>
    public override void SetCloseAction(Action? action) => onCloseLoginBonusDialog = action;

    void GoOn()
    {
        if (!isBeginner && beginnerLoginBonus != null)
        {
            (isBeginner, isGot) = (true, false);
            Fill();
            OpenDialog();
            return;
        }
        isFirstLogin = false;
        onCloseLoginBonusDialog?.Invoke();
    }

    void Fill()
    {
        SetTitle(Localization.GetText(LocalizeSheet.MainMenu, "LoginReward", isBeginner ? 5 : 2));
        if (LoginBonusVersionList.LastOrDefault() is { } last)
            ShowPrize(last);
        int weeks = Math.Clamp((LoginBonusVersionList.Count + DaysInWeek - 1) / DaysInWeek, 1, ShownWeeks);
        board.Size = board.Size with { Y = margin + weeks * weekHeight };
        calendar.Offset = calendar.Offset with { Y = (weeks - ShownWeeks) * weekDrop };
        scroll.Init(tplLoginBonusRow, InfoChange, LoginBonusVersionList.Count);
    }

    /// <summary>What the last day brings.</summary>
    void ShowPrize(LoginBonusData last)
    {
        if (last.ItemList.FirstOrDefault() is { } best)
        {
            var view = Road.GetBonusResultViewData(best);
            bigBonusItemIcon.SetData(view);
            rarityStarImage.Sprite = Weapon.WeaponBehaviourManager.I.GetRarityStar(view.rare);
            rarityStarImage.SetNativeSize();
        }
        bigBonusDayText.Text = DayText(last.Day);
        bigBonusText.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "LoginReward", 4), last.Day, string.Join("\n", last.ItemList.Select(Describe)).TrimEnd('\n'));
    }

    static string Describe(ItemPatternData item)
    {
        string name = Road.GetItemName(item);
        return item.Type switch
        {
            ItemType.None => "",
            ItemType.Money => $"{name} {Count(23)}",
            ItemType.Gem => $" {Count(19)}",
            ItemType.Experience => $"{name} {Count(27)}",
            // "Weapon Ticket 1" would read like a name.
            _ when item.Quantity < 2 => name,
            ItemType.Character => $"{name} {Count(17)}",
            _ => $"{name} {Count(16)}",
        };

        string Count(int term) => string.Format(Localization.GetText(LocalizeSheet.Common, "CommonList", term), Thousands.Write(item.Quantity));
    }

    static string DayText(int day) => string.Format(Localization.GetText(LocalizeSheet.MainMenu, "LoginReward", 1), day);

    void InfoChange(CanvasRect item, int index)
    {
        var (row, day) = (item.Get<LoginBonusRow>()!, LoginBonusVersionList[index]);
        bool isWaiting = isFirstLogin && !isGot;
        if (isWaiting && day == LoginBonus)
            SetOpenAction(() =>
            {
                isGot = true;
                SetOpenAction(null);
                row.StartAnimation(OpenItemDialog);
            });
        row.ChangeInfo(
            day.Day, isWaiting ? day.Day < UserLoginBonusData.Day : day.Day <= UserLoginBonusData.Day,
            [.. day.ItemList.Select(item => item.Type)], [.. day.ItemList.Select(Road.GetIconPath)],
            [.. day.ItemList.Select(Road.GetRare)], [.. day.ItemList.Select(item => item.Quantity)]);
        row.SetClick(() => Director.I.Dialog.OpenTipsDialog(string.Join(" + ", day.ItemList.Select(Road.GetItemName)), Color.White));
    }

    /// <summary>Shows what has been given already.</summary>
    void OpenItemDialog() =>
        Road.OpenKnownReward(LoginBonus!.ItemList, Localization.GetText(LocalizeSheet.MainMenu, "LoginReward", 3), null, isUpdateTextManual: true);
}

/*
 * Simulates login days and lists the missions open at the present time, with a button on each row
 * to claim it. OnCreated connects buttons and toggles and starts the clock once the player's
 * stamina is initialised; OnStarted then carries out a waiting daily reset and turns on the first
 * toggle. The day and reset buttons record the count and flags in DataStore.Login, and Refresh
 * turns those flags into mission resets. The list is rebuilt only in Redraw, which keeps the
 * chosen type in nowMissionType for later redraws.
 */
namespace Tessaron.Sample;

using System.Globalization;
using R3;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Tries missions: days pass at a tap.</summary>
public sealed class Sample3Manager : Component
{
    const string DailyText = "ログイン {0}日目", ResetWeeklyText = " <color=red>週間フラグをリセットしました。</color>";
    /// <summary>
    /// With yyy a year has at least three digits, so a four-digit year is still written whole.
    /// </summary>
    const string DateFormat = "yyy/MM/dd HH:mm:ss";
    const int WeekDays = 7;

    /// <summary>
    /// Runs parallel to toggles: types[i] belongs to toggles[i], so both need the same order. None
    /// comes first and stands for all missions.
    /// </summary>
    static readonly MissionType[] types = [MissionType.None, MissionType.Once, MissionType.Daily, MissionType.Weekly];

    public CommonButton sceneButton, dailyButton, resetButton, refleshButton;
    public Label timeText, dailyText;
    public SceneObject todayFirstObject;

    /// <summary>All missions, and those of each type.</summary>
    public List<Toggle> toggles;

    public SceneObject content;

    /// <summary>Copied for each mission.</summary>
    public SampleScrollItem itemTemplate;

    readonly MissionDataManager missions = new();
    int loginCount;
    MissionType nowMissionType;

    static UserCommonManager Player => Director.I.UserCommon;

    protected override void OnCreated()
    {
        sceneButton.SetClick(SampleScene.Leave);
        dailyButton.SetClick(NextDay);
        resetButton.SetClick(Reset);
        refleshButton.SetClick(Refresh);
        for (int i = 0; i < types.Length; i++)
        {
            // The handler needs its own copy: a captured i would have reached types.Length by the
            // time a toggle changes.
            var type = types[i];
            toggles[i].Changed = isOn =>
            {
                if (isOn)
                    Redraw(type);
            };
        }
        missions.Init();
        Player.Init();
        if (Player.IsStaminaInit)
            StartClock();
        else
            Player.InitStamina(StartClock);
    }

    protected override void OnStarted()
    {
        // A stored count of 0 becomes 1, so the offset in ShowTime can't be negative.
        loginCount = Math.Max(1, DataStore.Login.GetLoginCount());
        dailyText.Text = string.Format(DailyText, loginCount);
        // Read before the flag is cleared below, or the mark of the day's first login would never
        // show.
        todayFirstObject.IsActiveSelf = DataStore.Login.GetLogin();
        if (DataStore.Login.GetLogin())
        {
            DataStore.Login.SetLogin(false);
            missions.ResetDaily();
        }
        toggles[0].IsOn = true;
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
    }

    void StartClock()
    {
        // The stamina may be ready only after the player has left the scene.
        if (!this.IsAlive())
            return;
        // The interval fires first after a whole second, so the label is filled here.
        ShowTime();
        // Until now no mission was open.
        Redraw(nowMissionType);
        Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(_ => ShowTime()).AddTo(this);
    }

    /// <summary>
    /// Day 1 shows the player's time as it is, and day 3 shows it 2 * UnitDay later. Only this
    /// label is shifted; Redraw compares missions with the unshifted time.
    /// </summary>
    void ShowTime() => timeText.Text = Format(Player.GetNowTime() + (loginCount - 1) * UserCommonManager.UnitDay);

    /// <summary>
    /// Takes Unix seconds. The invariant culture keeps "/" and ":" as separators on every device.
    /// </summary>
    static string Format(long time) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(time), GameLoop.Host.TimeZone).ToString(DateFormat, CultureInfo.InvariantCulture);

    void NextDay()
    {
        DataStore.Login.SetLoginCount(++loginCount);
        // From 6 the count goes to 7, and 7 % 7 == 0 sets the weekly flag; going on to 8 passes
        // false. The missions themselves are reset only in Refresh.
        bool isWeekOver = loginCount % WeekDays == 0;
        dailyText.Text = string.Format(DailyText, loginCount) + (isWeekOver ? ResetWeeklyText : "");
        DataStore.Login.EnableResetWeekly(isWeekOver);
    }

    void Reset()
    {
        loginCount = 1;
        DataStore.Login.SetLoginCount(loginCount);
        // The next Refresh, or the next visit to this scene, finds the flag and runs the daily
        // reset.
        DataStore.Login.SetLogin(true);
        dailyText.Text = string.Format(DailyText, loginCount);
        missions.ResetAll();
        Redraw(nowMissionType);
    }

    void Refresh()
    {
        if (DataStore.Login.GetLogin())
        {
            missions.ResetDaily();
            DataStore.Login.SetLogin(false);
        }
        if (DataStore.Login.GetResetWeekly())
        {
            missions.ResetWeekly();
            DataStore.Login.DisableResetWeekly();
        }
        // A toggle that is already on would report no change, so the list is then redrawn
        // directly; otherwise its handler does it.
        if (toggles[0].IsOn)
            Redraw(MissionType.None);
        else
            toggles[0].IsOn = true;
    }

    void Redraw(MissionType type)
    {
        // Ends only because Destroy takes the child out of Children at once.
        while (content.Children.Count > 0)
            content.Children[0].Destroy();
        nowMissionType = type;
        missions.UpdateMissionData();
        long now = Player.GetNowTime();
        // Both ends of the period count as open.
        foreach (var mission in missions.GetOpenList())
            if ((type == MissionType.None || mission.Type == type) && mission.StartTime <= now && now <= mission.EndTime)
                AddRow(mission);
    }

    void AddRow(MissionData mission)
    {
        var row = itemTemplate.Copy(content);
        row.Object.IsActiveSelf = true;
        int done = missions.GetAchieveValue(mission);
        row.SetMissionText(mission.NowTextCondition);
        row.SetMissionPeriodText($"{Format(mission.StartTime)} - {Format(mission.EndTime)}");
        row.SetMissionAchieveText($"{done}/{mission.TargetValue}");
        // With a target of 3, the button is off at 2/3 and on at 3/3.
        row.SetEnableButton(done >= mission.TargetValue);
        row.SetClickButton(() =>
        {
            // Claim first, then redraw, so that the new list shows the result. The redraw also
            // destroys the row whose button was pressed.
            missions.UpdateGetMission(mission.Type, mission.Category, mission.MissionId);
            Redraw(nowMissionType);
        });
    }
}

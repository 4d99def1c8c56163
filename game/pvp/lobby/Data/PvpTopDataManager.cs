namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>All that the screens of the lobby know: the player's place, the league with its foes and boons, and who came by.</summary>
public sealed partial class PvpTopDataManager : SingletonComponent<PvpTopDataManager>
{
    readonly Dictionary<PvpClass, PvpRewardData> pvpRewardDictionary = [];

    bool isInitialize;

    /// <summary>When the league's data came, by the server's clock.</summary>
    long dataGetTiming;

    public PvpOwnUserData OwnUserData { get; set; } = new();

    /// <summary>Null until it has been loaded.</summary>
    public PvpLeagueData? LeagueData { get; set; }

    /// <summary>As it was when the lobby was entered.</summary>
    public PvpDefenseLogData? PvpDefenseLogData { get; set; }

    public UserPvpData UserPvpData { get; set; } = new();
    public TicketManager Ticket { get; set; } = new();

    /// <summary>The name of the boons that this league has, and they themselves in their order.</summary>
    public string SkillSetName { get; set; } = "";
    public IReadOnlyList<SpecialSkillData> AppearanceSkillList { get; set; } = [];

    public PvpStageNameData PvpStageNameData { get; set; } = new();

    /// <summary>What each class pays, and how one leaves it.</summary>
    public IReadOnlyDictionary<PvpClass, PvpRewardData> PvpClassDataDictionary => pvpRewardDictionary;

    static DialogManager Dialog => Director.I.Dialog;

    /// <summary>Loads everything, once a visit; after that, and during maintenance, it only asks whether the duels are open.</summary>
    /// <param name="completed">Clears the loading mark.</param>
    public void Initialize(Action<PvpMaintenanceData> completed, Action<int>? onError, bool isShowDialog)
    {
        Dialog.IsLoadingManual = true;
        if (isShowDialog)
            Dialog.ShowLoadingDialogManual();
        PvpRestClient.GetPvpMaintenance(maintenance =>
        {
            if (maintenance.IsMaintenance || isInitialize)
            {
                Dialog.EndLoading();
                completed(maintenance);
                return;
            }
            isInitialize = true;
            UserPvpData = DataStore.PvpBattle.GetPvpData() ?? new();
            UpdateDefenseLogData(() => UpdatePvpOwnData(() => UpdateLeagueData(() =>
            {
                Ticket.Initialize(this);
                completed(maintenance);
            }, onError, isShowDialog), onError, false), onError);
        }, onError);
    }

    public void UpdateDefenseLogData(Action? completed, Action<int>? onError) => PvpRestClient.GetPvpDefenseLog(log =>
    {
        PvpDefenseLogData = log;
        completed?.Invoke();
    }, code => onError?.Invoke(code));

    public void SavePvpInfoSaveData(UserPvpData data)
    {
        UserPvpData = data;
        DataStore.PvpBattle.SavePvpData(data);
    }

    /// <summary>Seconds until the held league ends.</summary>
    public long GetPvpRemainingTime() => LeagueData!.RemainingTime + dataGetTiming - Director.I.UserCommon.GetNowTime();

    /// <summary>Seconds until the next league begins.</summary>
    public long GetPvpNextTime() => dataGetTiming + LeagueData!.NextLeagueTime - Director.I.UserCommon.GetNowTime();

    /// <summary>Tells each second, in words, how long the league lasts or when the next one begins; and at last that it has happened.</summary>
    /// <param name="turned">Gets whether a league has ended; else one has begun.</param>
    public IEnumerator<Wait> WatchLeague(Action<string> show, Action<bool> turned)
    {
        bool isHeld = LeagueData!.IsHeld;
        string words = isHeld ? Localization.GetText(LocalizeSheet.Common, "CommonList", 26) : Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", 46);
        for (long seconds; (seconds = isHeld ? GetPvpRemainingTime() : GetPvpNextTime()) >= (isHeld ? 1 : 0);)
        {
            show(string.Format(words, UserCommonManager.GetTimeFormatDay(seconds)));
            yield return Wait.RealSeconds(1);
        }
        turned(isHeld);
    }
}

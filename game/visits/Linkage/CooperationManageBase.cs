namespace Tessaron.Cooperation;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>
/// Talks with the server that our games share, as work that can be awaited for as long as the object lives. Unless somebody else
/// hears of a refusal, the player is told.
/// </summary>
public abstract class CooperationManageBase : Component
{
    public Task<(bool IsSuccess, CooperationMaintenanceInfo Info)> GetCooperationMaintenaceInfo(Action<int>? onError = null) =>
        Ask(CooperationRestClient.GetCooperationMaintenaceInfo, onError, new CooperationMaintenanceInfo());

    /// <summary>Makes the player's account there. Whoever is refused one is led back to the title.</summary>
    public async Task<(bool IsSuccess, string Password)> ApiCreateCooperationUser()
    {
        string password = CooperationRestClient.CreatePassword();
        bool isMade = false;
        CooperationRestClient.CreateCooperationUser(DataStore.User.GetUserName(), password, _ => isMade = true, null);
        await Until(() => isMade);
        Log.Info("<color=cyan>アプリ間連携用ユーザデータを新たに作成</color>");
        return (true, password);
    }

    public async Task<bool> ApiCooperationLogin(string password, Action<int>? onError = null, bool isBackground = false) =>
        (await Ask((done, fail) => CooperationRestClient.CooperationLogin(password, done, fail, isBackground), onError, new CooperationLoginData())).IsSuccess;

    public Task<(bool IsSuccess, List<CooperationAppInfo> Links)> GetAppList(Action<int>? onError = null) =>
        Ask(CooperationRestClient.GetAppList, onError, new List<CooperationAppInfo>());

    /// <param name="targetAppID">The number of another game; the player's id there follows. So it is with all links.</param>
    public Task<(bool IsSuccess, List<CooperationAppInfo> Links)> CooperationApply(int targetAppID, string targetUserID, Action<int>? onError = null) =>
        Ask((done, fail) => CooperationRestClient.CooperationApply(targetAppID, targetUserID, done, fail), onError, new List<CooperationAppInfo>());

    public Task<(bool IsSuccess, List<CooperationAppInfo> Links)> CooperationReject(int targetAppID, string targetUserID, Action<int>? onError = null) =>
        Ask((done, fail) => CooperationRestClient.CooperationReject(targetAppID, targetUserID, done, fail), onError, new List<CooperationAppInfo>());

    public Task<(bool IsSuccess, List<CooperationAppInfo> Links)> CooperationRelease(int targetAppID, string targetUserID, Action<int>? onError = null) =>
        Ask((done, fail) => CooperationRestClient.CooperationRelease(targetAppID, targetUserID, done, fail), onError, new List<CooperationAppInfo>());

    public Task<(bool IsSuccess, List<CooperationAppInfo> Links)> CooperationAccept(int targetAppID, string targetUserID, Action<int>? onError = null) =>
        Ask((done, fail) => CooperationRestClient.CooperationAccept(targetAppID, targetUserID, done, fail), onError, new List<CooperationAppInfo>());

    /// <summary>What the player has achieved in the other games.</summary>
    public Task<(bool IsSuccess, List<CooperationAchievementMissionList> Missions)> ApiGetAchievementList(Action<int>? onError = null) =>
        Ask(CooperationRestClient.GetAchievementList, onError, new List<CooperationAchievementMissionList>());

    public Task<(bool IsSuccess, List<CooperationReceivedMissionList> Missions)> ApiReceiveReward(CooperationReceivedMissionList[] missions, Action<int>? onError = null) =>
        Ask((done, fail) => CooperationRestClient.ReceiveReward(missions, done, fail), onError, new List<CooperationReceivedMissionList>());

    /// <summary>Tells what the player has achieved here.</summary>
    public async Task<bool> ApiUpdateAchievement(Action<int>? onError = null, bool isBackground = false)
    {
        if (await GetTime(isBackground) is not { } now)
            return false;
        var missions = ListNews(now);
        return (await Ask<bool>((done, fail) => CooperationRestClient.UpdateAchievement(missions, confirmed =>
        {
            MarkAsSent(confirmed);
            done(true);
        }, fail, isBackground), onError, false)).IsSuccess;
    }

    /// <summary>The server's; null if it refuses to tell. Then whoever looks on is led back to the title, and all others notice nothing.</summary>
    protected async Task<long?> GetTime(bool isBackground)
    {
        long? time = null;
        bool isOver = false;
        AppRestClient.GetServerTime(now => (time, isOver) = (now, true), isBackground ? code =>
        {
            Log.Warning($"エラーコード:{code}");
            isOver = true;
        } : null, isBackground);
        await Until(() => isOver);
        return time;
    }

    /// <summary>Runs what nobody waits for. Whoever leaves the scene ends it.</summary>
    protected static async Task Follow(Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (OperationCanceledException end)
        {
            Log.Warning(end.Message);
        }
    }

    /// <summary>Special missions until the server knows them, repeated ones each time with the end of the present period.</summary>
    static CooperationMissionInfo[] ListNews(long now) =>
    [
        .. from mission in DataStore.Cooperation.GetCooperationAchievementList()
           let kind = Define.GetCooperationMissionGroupFromType(mission.Type)
           where mission.IsCleared && (kind == CooperationMissionGroup.Repeat || kind == CooperationMissionGroup.Special && !mission.IsSend)
           select new CooperationMissionInfo
           {
               Type = mission.Type,
               Id = mission.Id,
               Deadline = kind == CooperationMissionGroup.Repeat ? Define.GetCooperationMissionDeadLine(now, mission.Type) : 0,
           },
    ];

    /// <summary>More may have been achieved since the question was sent, so the list is read only now.</summary>
    static void MarkAsSent(List<CooperationMissionInfo> confirmed)
    {
        var missions = DataStore.Cooperation.GetCooperationAchievementList();
        List<UserCooperationMissionData> news =
        [
            .. confirmed.Select(known => missions.Find(mission => mission.Id == known.Id && mission.Type == known.Type)).OfType<UserCooperationMissionData>()
                .Where(mission => !mission.IsSend),
        ];
        if (news.Count == 0)
            return;
        news.ForEach(mission => mission.IsSend = true);
        DataStore.Cooperation.SetCooperationAchievementList(missions);
    }

    async Task<(bool IsSuccess, T Value)> Ask<T>(Action<Action<T>, Action<int>> call, Action<int>? onError, T value)
    {
        bool isCompleted = false, isSuccess = false;
        call(reply => (value, isSuccess, isCompleted) = (reply, true, true), code =>
        {
            if (onError == null)
                Director.I.Dialog.OpenErrorDialog(code);
            else
                onError(code);
            isCompleted = true;
        });
        await Until(() => isCompleted);
        return (isSuccess, value);
    }
}

namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Whether the server that our games share is open, and for which of them.</summary>
public sealed class CooperationMaintenanceInfo
{
    [JsonKey("maintenance")] public bool IsMaintenance;
    [JsonKey("maintDesc")] public LocalizeText MaintenanceDescriptionList = new();
    [JsonKey("appList")] public List<MaintenanceAppList> AppList = [];

    /// <summary>False for a game that the server doesn't know.</summary>
    public bool IsAppEnabled(int appId) => Find(appId)?.IsEnabled ?? false;

    public bool IsAppMaintenance(int appId) => Find(appId)?.IsMaintenance ?? false;

    MaintenanceAppList? Find(int appId) => AppList.Find(app => app.AppId == appId);
}

/// <summary>One of the games, this one among them.</summary>
public sealed class MaintenanceAppList
{
    [JsonKey("appId")] public int AppId;

    /// <summary>Whether players can link with it.</summary>
    [JsonKey("enabled")] public bool IsEnabled;

    [JsonKey("maintenance")] public bool IsMaintenance;
}

/// <summary>The player's new account on the shared server.</summary>
public sealed class CooperationUserCreateData
{
    [JsonKey("appId")] public string AppId = "";
    [JsonKey("userId")] public string UserId = "";
    [JsonKey("passwd")] public string Password = "";
}

public sealed class CooperationLoginData
{
    [JsonKey("token")] public string Token = "";
    [JsonKey("rw")] public bool ResetWeek;

    /// <summary>In Unix seconds.</summary>
    [JsonKey("now")] public long NowTime;
}

/// <summary>How somebody is called in another game.</summary>
public sealed class CooperationUserNameData
{
    [JsonKey("name")] public string Name = "";
    [JsonKey("exists")] public bool IsExist;
}

/// <summary>The player's link with another game.</summary>
public sealed class CooperationAppInfo
{
    [JsonKey("appId")] public int AppId;

    /// <summary>The player's id there.</summary>
    [JsonKey("userId")] public string UserId = "";

    [JsonKey("status")] public string StatusName = "";

    /// <summary>Servers know the states by their exact names.</summary>
    public CooperationStatus Status => Array.Find(Enum.GetValues<CooperationStatus>(), status => $"{status}" == StatusName);
}

/// <summary>A mission that our games share. Type and id name it.</summary>
public sealed class CooperationMissionInfo
{
    [JsonKey("type")] public CooperationMissionType Type;
    [JsonKey("id")] public int Id;

    /// <summary>The end of the period for which it counts, in Unix seconds like all times here; 0 without one.</summary>
    [JsonKey("deadline")] public long Deadline;

    /// <summary>0 until it is achieved.</summary>
    [JsonKey("cleared")] public long Cleared;

    /// <summary>0 until the reward is taken.</summary>
    [JsonKey("received")] public long Received;
}

/// <summary>What the player has achieved in another game.</summary>
public sealed class CooperationAchievementMissionList
{
    [JsonKey("appId")] public int AppId;
    [JsonKey("missionList")] public List<CooperationMissionInfo> MissionList = [];
}

/// <summary>The missions of another game whose rewards are taken here.</summary>
public sealed class CooperationReceivedMissionList
{
    [JsonKey("appId")] public int AppId;
    [JsonKey("missionList")] public List<CooperationMissionInfo> MissionList = [];
}

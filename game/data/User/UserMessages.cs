namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A new account.</summary>
public sealed class UserCreateData
{
    [JsonKey("id")] public string Id = "";
    [JsonKey("passwd")] public string Password = "";
}

/// <summary>Another player, as friends and searchers see them.</summary>
public sealed class UserData
{
    [JsonKey("id")] public string UserId = "";
    [JsonKey("cb")] public string UserName = "";
    [JsonKey("rank")] public int Rank;

    /// <summary>The seconds since their last login.</summary>
    [JsonKey("latDiff")] public int DifferenceLast;

    [JsonKey("cid")] public int CharacterId;
    [JsonKey("bmk")] public bool IsBookMark;
    [JsonKey("cp")] public int CombatPoint;
    [JsonKey("isFriend")] public bool IsFriend;
    [JsonKey("comment")] public string Comment = "";
    [JsonKey("pc")] public string ClassName = "";
    [JsonKey("country")] public int Country;

    /// <summary>May be a language that only newer versions know.</summary>
    public LocalizeType LocalizeType { get => (LocalizeType)Country; set => Country = (int)value; }

    public PvpClass PvpClass => PvpClassName.Read(ClassName);
}

/// <summary>A backup that the server keeps.</summary>
public sealed class SaveData
{
    [JsonKey("saveData")] public string Data = "";

    /// <summary>The digest of the text.</summary>
    [JsonKey("etag")] public string MD5 = "";
}

namespace Tessaron.CreatePvpDummyUser;

using Tessaron.Data.Network;
using Tessaron.Engine;

/// <summary>An opponent whom nobody plays, as the title of its slot has it.</summary>
public sealed class PvpDummyUserSaveData
{
    [JsonKey("id")] public string Id = "";
    [JsonKey("name")] public string Name = "";
    [JsonKey("rank")] public int Rank;
    [JsonKey("combatPoint")] public int CombatPoint;

    /// <summary>For developers.</summary>
    [JsonKey("memo")] public string Memo = "";

    [JsonKey("pvpDeckData")] public PvpDeckData PvpDeckData = new();
}

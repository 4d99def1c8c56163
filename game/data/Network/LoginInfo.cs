/*
 * Carries the id, password, rank and combat point of a login under their JSON names.
 */
namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>Who logs in.</summary>
public sealed class LoginInfo
{
    [JsonKey("id")] public string Id = "";
    [JsonKey("passwd")] public string PassWord = "";
    [JsonKey("rank")] public int Rank;
    [JsonKey("cp")] public int CombatPoint;

    /// <summary>
    /// Leaves the initial values: empty texts and zeros.
    /// </summary>
    public LoginInfo() { }

    public LoginInfo(string userId, string userPassword, int userRank, int combatPoint) =>
        (Id, PassWord, Rank, CombatPoint) = (userId, userPassword, userRank, combatPoint);
}

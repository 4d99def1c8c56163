namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;

/// <summary>The player's status as screens show it.</summary>
public sealed class UserCommonManager : Component
{
    /// <summary>"123.456.789" for the first nine signs of an id.</summary>
    public static string GetFormattedId(string id) => $"{id[..3]}.{id[3..6]}.{id[6..9]}";

    /// <summary>With which the player logs in at the game server.</summary>
    public static LoginInfo GetLoginInfo() =>
        new(DataStore.User.GetId(), DataStore.User.GetPassWord(), DataStore.User.GetUserRank(), DataStore.User.GetUserCombatPoint());

    /// <summary>False, and nothing is taken, if there aren't enough.</summary>
    public bool UseGem(long value) => DataStore.User.UseGem(value);
}

namespace Tessaron.Pvp;

using Tessaron.Define.Pvp;

/// <summary>Who fights against whom in a match.</summary>
static class PvpSides
{
    /// <summary>False for those of one side, and for whatever has none.</summary>
    public static bool AreOpponents(object? one, object? other) => one is IPvpMode first && other is IPvpMode second && first.MemberType != second.MemberType;

    /// <summary>Whether it belongs to the side that is watched.</summary>
    public static bool IsWatched(this IPvpWatched attack) => PvpDefine.IsWatchMember(attack.WatchPlayerType, attack.MemberType);

    /// <summary>One's own attacks are red, the others blue.</summary>
    public static string SideColor(this IPvpWatched attack) => attack.IsWatched() ? "Red" : "Blue";
}

namespace Tessaron.Define.Pvp;

public static class PvpDefine
{
    public static bool IsMember(MemberType flags, MemberType memberType) => (flags & memberType) != 0;

    /// <summary>Whether a side is the one that is watched.</summary>
    public static bool IsWatchMember(WatchPlayerType watch, MemberType memberType) => watch switch
    {
        WatchPlayerType.MainPlayer => memberType == MemberType.Player,
        WatchPlayerType.MatchPlayer => memberType == MemberType.MatchPlayer,
        _ => false,
    };
}

namespace Tessaron.Define.Pvp;

/// <summary>The sides of a match.</summary>
[Flags]
public enum MemberType { Player = 2, MatchPlayer = 4, None = 8 }

/// <summary>What a replay moves.</summary>
public enum UnitType { Player = 1, Enemy, Megalith }

public enum WatchPlayerType { MainPlayer, MatchPlayer }

/// <summary>Questions about the sides of a match.</summary>
public static class PvpDefine
{
    /// <summary>Raise it with every change of the code after which a fight goes on otherwise: replays of before are refused then.</summary>
    public const int FightVersion = 12;

    public static bool IsMember(MemberType flags, MemberType memberType) => (flags & memberType) != 0;

    /// <summary>Whether a side is the one that is watched.</summary>
    public static bool IsWatchMember(WatchPlayerType watch, MemberType memberType) => watch switch
    {
        WatchPlayerType.MainPlayer => memberType == MemberType.Player,
        WatchPlayerType.MatchPlayer => memberType == MemberType.MatchPlayer,
        _ => false,
    };

    /// <summary>What belongs to the watched side, then the same of the other one.</summary>
    /// <param name="own">Of the player whose match it is.</param>
    public static (T Watched, T Other) PutWatchedFirst<T>(WatchPlayerType watch, T own, T match) => watch == WatchPlayerType.MatchPlayer ? (match, own) : (own, match);
}

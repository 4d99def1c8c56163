namespace Tessaron.Pvp;

using Tessaron.Battle;
using Tessaron.Battle.Weapon;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;

/// <summary>Who fights against whom in a match.</summary>
static class PvpSides
{
    /// <summary>False for those of one side, and for whatever has none.</summary>
    public static bool AreOpponents(object? one, object? other) => one is IPvpMode first && other is IPvpMode second && first.MemberType != second.MemberType;

    /// <summary>The side of whatever fights; a weapon has that of its owner. Null for what has none.</summary>
    public static MemberType? Of(object? unit) => unit switch
    {
        IPvpMode fighter => fighter.MemberType,
        Weapon weapon => Of(weapon.SoldierUnit),
        _ => null,
    };

    /// <summary>Whether a hero's spell over the whole field spares it: only the hero, its weapons and its attacks, not the enemies of its side.</summary>
    public static bool IsSpared(ISoldierUnit hero, object unit, AttackerType attackerType) => attackerType == hero.AttackerType && Of(unit) == Of(hero);

    /// <summary>Whether it belongs to the side that is watched.</summary>
    public static bool IsWatched(this IPvpWatched attack) => PvpDefine.IsWatchMember(attack.WatchPlayerType, attack.MemberType);

    /// <summary>Names the look of one's own attacks and of the rival's.</summary>
    public static string SideColor(this IPvpWatched attack) => attack.IsWatched() ? "Red" : "Blue";
}

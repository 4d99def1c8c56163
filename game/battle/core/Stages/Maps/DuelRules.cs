/*
 * Checks the gimmicks of a finished duel map, once the compiler has read both halves, and names
 * just the first fault, which the compiler throws as an error of the whole map.
 */
namespace Tessaron.CreateStage;

using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;

/// <summary>What the map of a duel can't do without.</summary>
static class DuelRules
{
    const int FewestBuds = 4;

    /// <summary>Null when nothing is missing.</summary>
    public static string? FindFault(IReadOnlyCollection<SetGimmickData> things)
    {
        // A start drawn once counts once for each side, as its mirror image gets the other side's
        // number; one in the middle column has no image and leaves a side without.
        foreach (var side in (MemberType[])[MemberType.Player, MemberType.MatchPlayer])
            if (Count(GimmickType.StartPosition, side) != 1)
                return "Each side begins at one place.";
            else if (Count(GimmickType.EnemyAppearanceGate, side) != 1)
                return "Each side has one gate.";
            else if (things.Count(thing => IsOf(thing, GimmickType.GateMoveArea, side) && thing.CommonFour > 0 && thing.CommonFive > 0) != 1)
                return "Each gate has one area to float about in.";
        // Drawn beside the middle column, it would be mirrored and count twice.
        if (things.Count(thing => thing.GimmickType == GimmickType.BossAppearance) != 1)
            return "The referee stands at one place.";
        int buds = things.Count(thing => thing.GimmickType == GimmickType.PvpWeaponOrb);
        // Two drawn beside the middle column make four with their images.
        return buds < FewestBuds ? $"There are places for {buds} buds; {FewestBuds} are needed." : null;

        int Count(GimmickType type, MemberType side) => things.Count(thing => IsOf(thing, type, side));
    }

    static bool IsOf(SetGimmickData thing, GimmickType type, MemberType side) => thing.GimmickType == type && (MemberType)thing.CommonOne == side;
}

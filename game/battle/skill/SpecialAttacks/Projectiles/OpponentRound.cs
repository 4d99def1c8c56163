namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using System.Runtime.InteropServices;
using Tessaron.Define.Battle;

/// <summary>Chooses the nearest opponents of a special attack one after the other: those that were chosen last have to wait.</summary>
sealed class OpponentRound(AttackerType targetType)
{
    /// <summary>So many have to wait.</summary>
    const int IgnoreCount = 5;

    readonly List<ISoldierUnit?> ignored = new(IgnoreCount + 1);
    Vector2? lastAim;

    public ISoldierUnit? Find(SpecialAttackData attack) =>
        attack.SearchOpponentLocalMethod(attack.Position, targetType, attack.RangeRate, CollectionsMarshal.AsSpan(ignored));

    /// <summary>When all in reach had their turn, they have it again.</summary>
    public ISoldierUnit? FindAnew(SpecialAttackData attack)
    {
        if (Find(attack) is { } target)
            return target;
        ignored.Clear();
        return Find(attack);
    }

    /// <summary>A shot at nobody counts, too.</summary>
    public void Remember(ISoldierUnit? target)
    {
        ignored.Add(target);
        if (ignored.Count > IgnoreCount)
            ignored.RemoveAt(0);
    }

    /// <summary>Where the next opponent is; without any, where the last one was.</summary>
    /// <param name="start">For an attack that has never had an opponent.</param>
    public Vector2 Aim(SpecialAttackData attack, Vector2 start)
    {
        if (FindAnew(attack) is not { } target)
            return lastAim ?? start;
        Remember(target);
        lastAim = target.Center;
        return target.Center;
    }
}

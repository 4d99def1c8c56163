/*
 * Picks one move of each type and lets a hero make a move without gathering points first.
 */
namespace Tessaron.Gallery;

using Tessaron.Battle.Player;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Data;

/// <summary>A great move of every type.</summary>
public static class KnackRange
{
    /// <summary>
    /// DistinctBy keeps the first row of a type, so the order of the input decides whose move is
    /// taken.
    /// </summary>
    public static List<TechnicalAttackData> All(IReadOnlyList<TechnicalAttackData> heroes) =>
        [.. heroes.DistinctBy(row => row.TechnicalAttackType).OrderBy(row => row.TechnicalAttackType)];

    /// <summary>Whatever it costs.</summary>
    public static void MakeAtOnce(this PlayerObject hero, TechnicalAttackData row)
    {
        hero.TechnicalAttackManager.AddPoint(TechnicalAttackManager.MaxPoint);
        hero.TechnicalAttackManager.StartTechnicalAttack(new(row));
    }
}

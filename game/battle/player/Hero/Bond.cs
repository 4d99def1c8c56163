namespace Tessaron.Battle.Player;

/// <summary>What takes a hero out of the player's hands.</summary>
/// <param name="Left">How much of its time is still to come, from 1 to 0.</param>
public readonly record struct Bond(BondKind Kind, float Left);

/// <summary>The names are those of the motions that show them.</summary>
public enum BondKind
{
    None,
    Shock,
    Freeze,
    TimeStop,
    Slow,
}

namespace Tessaron.Battle.Player;

/// <summary>Somebody or something holds a hero, who can't do what the player wants.</summary>
/// <param name="Left">How much of its time is still to come, from 1 to 0.</param>
public readonly record struct Held(HeldKind Kind, float Left);

/// <summary>The names are those of the motions that show them.</summary>
public enum HeldKind
{
    None,
    Shock,
    Freeze,
    TimeStop,
    Slow,
}

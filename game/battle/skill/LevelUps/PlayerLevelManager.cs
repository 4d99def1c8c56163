namespace Tessaron.Battle.Player;

using Tessaron.Engine;

/// <summary>Shows the level of the battle and what it brings.</summary>
// To come: all of it.
public class PlayerLevelManager : Component
{
    /// <summary>The level up to which skills were offered.</summary>
    public int EventLevel { get; protected set; }
}

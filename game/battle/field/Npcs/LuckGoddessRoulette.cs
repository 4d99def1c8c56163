namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>The wheel of luck, which somebody at the gate lets the player spin.</summary>
// To come: the wheel. Its slots are there.
public sealed class LuckGoddessRoulette : Component
{
    /// <summary>What a slot pays.</summary>
    public enum RouletteState { Gold1000, Gold2000, Gold3000, Gold5000, Gold10000, Skill, Weapon, Item, Recovery30, Recovery50, Gem300 }
}

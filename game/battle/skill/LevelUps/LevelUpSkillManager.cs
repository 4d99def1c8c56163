namespace Tessaron.Battle.Skill;

using Tessaron.Engine;

/// <summary>Offers skills when the hero rises a level.</summary>
// To come: all of it.
public class LevelUpSkillManager : Component
{
    public BattleRandom Random { get; } = new();

    /// <summary>Whether the player has had other skills offered once.</summary>
    public bool IsReflesh { get; protected set; }
}

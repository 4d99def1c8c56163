namespace Tessaron.Battle.Skill;

using Tessaron.Engine;

/// <summary>Offers skills when the hero rises a level.</summary>
// To come: all of it.
public class LevelUpSkillManager : Component
{
    public BattleRandom Random { get; } = new();

    /// <summary>Whether the player has had other skills offered once.</summary>
    public bool IsReflesh { get; protected set; }

    /// <param name="endCallback">Called when the player has chosen, or had no choice.</param>
    public void SelectStart(int level, Action endCallback) => endCallback();
}

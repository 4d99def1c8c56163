namespace Tessaron.Battle.Skill;

using Tessaron.Battle.Player;

/// <summary>The skills of the hero, or of its own weapon.</summary>
// To come: where their effects are seen.
public sealed class PlayerSkillManager(PlayerObject playerObject) : SkillManager
{
    public PlayerObject PlayerObject { get; } = playerObject;
}

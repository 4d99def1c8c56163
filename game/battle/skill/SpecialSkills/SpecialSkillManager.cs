namespace Tessaron.Battle.Skill;

/// <summary>The same for stories and events.</summary>
// To come: what may be offered.
public class SpecialSkillManager : BaseSpecialSkillManager;

namespace Tessaron.Battle.Skill;

using Tessaron.Data;

/// <summary>The same for stories and events.</summary>
// To come: what may be offered.
public class SpecialSkillManager : BaseSpecialSkillManager
{
    /// <summary>Takes up the skills of a saved battle.</summary>
    public void SetSuspendData(SuspendBattleData suspendBattleData) { }
}

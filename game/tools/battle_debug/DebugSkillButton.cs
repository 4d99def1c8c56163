namespace Tessaron.Battle.BattleDebug;

using Tessaron.Battle.Skill;
using Tessaron.Engine;
using Tessaron.Tools;

/// <summary>A boon that a developer gives the hero or takes away again.</summary>
public sealed class DebugSkillButton : Component
{
    public Button button;
    public Label text;

    public SpecialSkillData SpecialSkillData { get; private set; } = null!;

    public void Set(SpecialSkillData specialSkillData)
    {
        SpecialSkillData = specialSkillData;
        text.Text = specialSkillData.SkillName;
    }

    public void HaveSkillRoot() => button.Tint(isRed: false);

    /// <summary>Red when the hero can't get it once more.</summary>
    public void StaetUpdate() => button.Tint(isRed: SpecialSkillData is BattleSpecialSkillData { IsGettingLimit: true });
}

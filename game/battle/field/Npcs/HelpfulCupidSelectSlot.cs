/*
 * Shows one choice as either a heart with its healing amount or a boon's icon, reports taps
 * through the action given to Initialize, and keeps the boon for its owner to read.
 */
namespace Tessaron.Battle;

using System.Globalization;
using Tessaron.Battle.UI;
using Tessaron.Define;
using Tessaron.Engine;
using SpecialSkillData = Tessaron.Battle.Skill.SpecialSkillData;

/// <summary>One of three jars: it heals, or holds a boon.</summary>
public sealed class HelpfulCupidSelectSlot : Component
{
    /// <summary>Three digits fill the heart; more of them are smaller.</summary>
    const int RecoveryTextDefaultSize = 54, RecoveryTextDefaultDigitCount = 3;

    [Field] BattleButton button;
    [Field] Image imageIcon;
    [Field] SceneObject npcHeartImage;
    [Field] Label npcHeartRecoveryText;
    [Field] Animator animator;

    public bool IsHeartSlot;

    public SpecialSkillData? SpecialSkillData { get; private set; }

    public void Initialize(Action choose) => button.SetClick(choose);

    /// <param name="skill">Null where it heals.</param>
    public void Setup(SpecialSkillData? skill, int recovery)
    {
        SpecialSkillData = skill;
        imageIcon.Object.IsActiveSelf = skill != null;
        imageIcon.Sprite = skill?.IconSprite;
        npcHeartImage.IsActiveSelf = IsHeartSlot;
        npcHeartRecoveryText.Text = Thousands.Write(recovery);
        int digits = recovery.ToString(CultureInfo.InvariantCulture).Length;
        // Whole-number division: 4 digits give 162 / 4 = 40 and 5 give 32, while 2 would give 81
        // and are held at 54. The digits are counted on the plain number, not on the text from
        // Thousands.Write, and there is at least one, so nothing is divided by zero.
        npcHeartRecoveryText.Size = Math.Min(RecoveryTextDefaultSize, RecoveryTextDefaultSize * RecoveryTextDefaultDigitCount / digits);
    }

    public void SetChosen(bool isChosen) => animator.SetBool("isOn", isChosen);
}

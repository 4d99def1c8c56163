/*
 * Fills one row of a trait list by passing level, target weapon and skill data on to its content,
 * along with the battle's IsResources flag.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A trait of the hero in battle.</summary>
public sealed class MagicSkillDetailContent : Component
{
    [Field] MagicSkillContent content;

    public void SetCharacterMagicSkill(CharacterMagicSkillData characterMagicSkillData, WeaponSkillData weaponSkillData) =>
        content.SetData(characterMagicSkillData.MagicSkillLevel, characterMagicSkillData.TargetWeapon, weaponSkillData, BattleUtility.I.IsResources);
}

namespace Tessaron.Battle.Player;

using Tessaron.Battle.Skill;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The weapon that belongs to the hero itself.</summary>
// To come: its attack.
public class CharacterWeaponManager : Component
{
    public float Attack => 0;
    public PlayerSkillManager? SkillManager => null;

    public void Initialize(PlayerObject playerObject) { }

    public void AttackUpdate() { }

    public void SetGrayScale(float grayScale) { }

    public void AttackObjectGenerateRequest(List<BattleUnitType> attackObjectList) { }

    public void EffectGenerateRequest(List<EffectType> effectList) { }

    public void AllAttackObjectUseEnd() { }
}

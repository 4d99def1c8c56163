namespace Tessaron.Battle.Skill;

using Tessaron.Battle.Weapon;

/// <summary>The skills of one weapon; a clone asks those of the weapon that it was made from.</summary>
// To come: where their effects are seen.
public sealed class WeaponSkillManager : SkillManager
{
    public WeaponSkillManager(WeaponBase weapon) => Weapon = weapon;

    public WeaponSkillManager(SkillManager parentManager, WeaponBase weapon) : this(weapon) => SetParent(parentManager);

    public WeaponBase Weapon { get; }
}

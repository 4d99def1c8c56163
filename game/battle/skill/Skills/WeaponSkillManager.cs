namespace Tessaron.Battle.Skill;

using System.Numerics;
using Tessaron.Battle.Effect;
using Tessaron.Battle.Weapon;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The skills of one weapon; a clone asks those of the weapon that it was made from.</summary>
public sealed class WeaponSkillManager : SkillManager
{
    const float GlowScale = 0.6f;

    public WeaponSkillManager(WeaponBase weapon) => Weapon = weapon;

    public WeaponSkillManager(SkillManager parentManager, WeaponBase weapon) : this(weapon) => SetParent(parentManager);

    public WeaponBase Weapon { get; }

    public override bool IsEffectEnabled { get => Weapon.IsAlive() && base.IsEffectEnabled; set => base.IsEffectEnabled = value; }

    protected override bool IsEffectValidity => true;

    protected override EffectType IntactEffect => EffectType.WeaponIntactEffect;

    /// <summary>Words belong to the hero, who would vanish behind those of a full ring.</summary>
    protected override Vector2 GetEffectPosition(EffectType effectType, bool isText) =>
        isText && Weapon is Battle.Weapon.Weapon { PlayerObject: { } hero } ? hero.SeenCenter : Weapon.Object.Place.SeenPosition;

    /// <summary>Small and behind the foes, where weapons wait: ten that glow would hide a fight.</summary>
    protected override void Arrange(EffectController glow)
    {
        glow.Scale = new(GlowScale);
        glow.SetSortingLayer(SortingLayers.Default);
    }

    protected override EffectType GetEffectType(SkillController skillController) => GetLoopEffectType(skillController, EffectType.WeaponAttackTimeEffect);
}

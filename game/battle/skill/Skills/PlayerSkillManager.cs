/*
 * Lets the effects of skills be seen on the hero: it switches them on, places them on its body and
 * counts its timed glows from AttackTimeEffect.
 */
namespace Tessaron.Battle.Skill;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The skills of the hero, or of its own weapon.</summary>
public sealed class PlayerSkillManager(PlayerObject playerObject) : SkillManager
{
    public PlayerObject PlayerObject { get; } = playerObject;

    /// <summary>
    /// Reads false for a hero that isn't alive, whatever was set; the setter still passes the value
    /// on to the glows.
    /// </summary>
    public override bool IsEffectEnabled { get => PlayerObject.IsAlive() && base.IsEffectEnabled; set => base.IsEffectEnabled = value; }

    protected override bool IsEffectValidity => true;

    protected override Vector2 GetEffectPosition(EffectType effectType, bool isText) =>
        isText || effectType is EffectType.ComboMomentEffect or EffectType.ComboLoopEffect ? PlayerObject.SeenCenter : PlayerObject.SeenFeet;

    protected override EffectType GetEffectType(SkillController skillController) => GetLoopEffectType(skillController, EffectType.AttackTimeEffect);
}

/*
 * Tells magic skills from special ones; the default is MagicSkill.
 */
namespace Tessaron.Define.Battle;

public enum SkillKind { MagicSkill, SpecialSkill }

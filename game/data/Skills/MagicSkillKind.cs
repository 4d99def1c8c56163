/*
 * Sorts the skills of both skill tables by when they work.
 */
namespace Tessaron.Define;

public enum MagicSkillKind
{
    None, Parameter, TimeInterval, HitPoint, Intact, AbnormalStatus, Special, ComboCount, ComboTerms,
    ComboAchieved, ComboCountInvoke,
}

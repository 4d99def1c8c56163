/*
 * Answers whether a hit inflicts poison, shock, frost or bleeding, and whether a death bomb goes
 * off and with what numbers. Each public question folds the usable special attacks of its type
 * into one Infliction through Total, then hands it on with the matching skill type. IsCondition
 * rolls for success itself, while IsDeathBomb leaves any chance to the caller. Whenever the answer
 * is false, the numbers are 0.
 */
namespace Tessaron.Battle.Ability;

using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;

// Conditions and death bombs. Special attacks come first: a skill has its chance only where they have failed, and its bombs go
// off only where they have none.
public sealed partial class AbilityManager
{
    public bool IsPoisonCondition(BattleRandom random, out float time, out float damageRate) => IsCondition(
        Total<PoisonConditionSpecialAttackData>(SpecialAttackType.PoisonCondition, static one => new(0, one.OccurrenceRate, one.Time, one.DamageRate)),
        SkillType.PoisonCondition, random, out time, out damageRate);

    public bool IsElectricCondition(BattleRandom random, out float time) => IsCondition(
        Total<ElectricShockConditionSpecialAttackData>(SpecialAttackType.ElectricShockCondition, static one => new(0, one.OccurrenceRate, one.Time, 0)),
        SkillType.ElectricShockCondition, random, out time, out _);

    public bool IsFreezeCondition(BattleRandom random, out float time) => IsCondition(
        Total<FreezeConditionSpecialAttackData>(SpecialAttackType.FreezeCondition, static one => new(0, one.OccurrenceRate, one.Time, 0)),
        SkillType.FreezeCondition, random, out time, out _);

    public bool IsBleedingCondition(BattleRandom random, out float time, out float downRate) => IsCondition(
        Total<BleedingConditionSpecialAttackData>(SpecialAttackType.BleedingCondition, static one => new(0, one.OccurrenceRate, one.Time, one.DownRate)),
        SkillType.BleedingCondition, random, out time, out downRate);

    /// <summary>
    /// The damage rate travels in the Chance field, so those of several plain bombs add up: 0.5 and
    /// 0.3 give 0.8. In a poison bomb it is the Rate, of which the highest counts.
    /// </summary>
    public bool IsNormalDeathBomb(out float range, out float damageRate) => IsDeathBomb(
        Total<NormalDeathBombSpecialAttackData>(SpecialAttackType.DeathBomb, static one => new(one.EffectiveRange, one.DamageRate, 0, 0)),
        SkillType.DeathBomb, out range, out damageRate, out _, out _);

    /// <summary>
    /// True means that there is such a bomb, not that it poisons: occurrenceRate comes back without
    /// a roll.
    /// </summary>
    public bool IsPoisonDeathBomb(out float range, out float occurrenceRate, out float time, out float damageRate) => IsDeathBomb(
        Total<PoisonDeathBombSpecialAttackData>(
            SpecialAttackType.PoisonDeathBomb, static one => new(one.EffectiveRange, one.OccurrenceRate, one.Time, one.DamageRate)),
        SkillType.PoisonDeathBomb, out range, out occurrenceRate, out time, out damageRate);

    public bool IsElectricDeathBomb(out float range, out float occurrenceRate, out float time) => IsDeathBomb(
        Total<ElectricShockDeathBombSpecialAttackData>(
            SpecialAttackType.ElectricShockDeathBomb, static one => new(one.EffectiveRange, one.OccurrenceRate, one.Time, 0)),
        SkillType.ElectricShockDeathBomb, out range, out occurrenceRate, out time, out _);

    public bool IsFreezeDeathBomb(out float range, out float occurrenceRate, out float time) => IsDeathBomb(
        Total<FreezeDeathBombSpecialAttackData>(
            SpecialAttackType.FreezeDeathBomb, static one => new(one.EffectiveRange, one.OccurrenceRate, one.Time, 0)),
        SkillType.FreezeDeathBomb, out range, out occurrenceRate, out time, out _);

    public bool IsBleedingDeathBomb(out float range, out float occurrenceRate, out float time, out float downRate) => IsDeathBomb(
        Total<BleedingDeathBombSpecialAttackData>(
            SpecialAttackType.BleedingDeathBomb, static one => new(one.EffectiveRange, one.OccurrenceRate, one.Time, one.DownRate)),
        SkillType.BleedingDeathBomb, out range, out occurrenceRate, out time, out downRate);

    /// <summary>
    /// Special attacks and skills are rolled for separately, so their chances don't simply add up:
    /// 0.3 and 0.2 give 0.3 + 0.7 * 0.2 = 0.44. Time and rate come from the side that succeeded. Of
    /// a skill the first value is the chance, the second the rate and the third the time.
    /// </summary>
    bool IsCondition(Infliction? special, SkillType skill, BattleRandom random, out float time, out float rate)
    {
        // Nullable, so that a success whose time and rate are 0 still differs from a failure.
        var found = default(Infliction?);
        if (special is { } own && BattleUtility.IsProbability(own.Chance, random))
            found = own;
        else if (SkillManager is { } skills && BattleUtility.IsProbability(skills.GetTotalFirstPercentValue(skill), random))
            found = new(0, 0, skills.GetMaxThirdValue(skill), skills.GetMaxSecondPercentValue(skill));
        (time, rate) = (found?.Time ?? 0, found?.Rate ?? 0);
        return found != null;
    }

    bool IsDeathBomb(Infliction? special, SkillType skill, out float range, out float chance, out float time, out float rate)
    {
        // The two are neither compared nor merged: a special bomb shuts out the skill's even if
        // that one is stronger.
        var found = special ?? BombOf(skill);
        (range, chance, time, rate) = found.GetValueOrDefault();
        return found != null;
    }

    /// <summary>
    /// Here the skill's values are range, chance, rate and time, one place later than for
    /// conditions, and the fourth is passed before the third because Infliction takes time first. A
    /// range of 25 becomes 2.5 units. GetAdditionAttack uses this too, to turn skill bombs into
    /// special attacks.
    /// </summary>
    Infliction? BombOf(SkillType skill) => SkillManager is { } skills && skills.IsValidity(skill)
        ? new(skills.GetMaxFirstValue(skill) * RangeUnit, skills.GetTotalSecondPercentValue(skill), skills.GetMaxFourthValue(skill), skills.GetMaxThirdPercentValue(skill))
        : null;

    /// <summary>What all usable special attacks of a type do together; null when there is none.</summary>
    Infliction? Total<T>(SpecialAttackType type, Func<T, Infliction> read) where T : SpecialAttackData
    {
        // Null and a total of zeros mean different things: only null lets the skill's bomb take
        // over in IsDeathBomb.
        if (SpecialAttackManager == null || !SpecialAttackManager.TotalInvoke<T>(type, true, out var values))
            return null;
        // Zeros are a neutral start as long as no value is negative. Poison of 0.2 for 5 seconds
        // and of 0.3 for 3 seconds makes 0.5 for 5 seconds, so the parts may stem from different
        // special attacks.
        var total = default(Infliction);
        foreach (var value in values)
            total = total.With(read(value));
        return total;
    }

    /// <summary>Something that hits may do to others.</summary>
    /// <param name="Chance">Of a plain bomb the share of the damage.</param>
    /// <param name="Rate">How strong the condition is.</param>
    readonly record struct Infliction(float Range, float Chance, float Time, float Rate)
    {
        /// <summary>Chances add up; of all else the best counts.</summary>
        public Infliction With(Infliction other) =>
            new(Math.Max(Range, other.Range), Chance + other.Chance, Math.Max(Time, other.Time), Math.Max(Rate, other.Rate));
    }
}

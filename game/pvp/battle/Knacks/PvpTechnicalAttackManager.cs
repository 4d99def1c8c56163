/*
 * Builds the match's own effects for the knacks of one side and fills its gauge from damage.
 * AddSetSpecialAttackData tries CreateShots, then CreateFieldEffect, and leaves a type that
 * neither knows to the base class. Shots carry a second rate, worked out by GetPlayerDamageRate,
 * for what they do to the other hero; field effects carry none. The rate needs playerObject, so
 * the manager must have its hero before a knack is set, and SetEnemyLevel should come before it
 * too if the level is to count.
 */
namespace Tessaron.Pvp.TechnicalAttack;

using Tessaron.Battle;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Pvp.SpecialAttack;

/// <summary>The knacks of one side of a match: they go for the other hero as well as for foes, and take their strength from the wounds that he deals.</summary>
public sealed class PvpTechnicalAttackManager : TechnicalAttackManager
{
    /// <summary>What wounds by others than the other hero count for the gauge.</summary>
    const float OtherDamageRate = 0.3f;

    /// <summary>
    /// Level 1 leaves the rate for the other hero unscaled until SetEnemyLevel puts another
    /// reference here.
    /// </summary>
    Reference<int> enemyLevel = new(static () => 1);

    /// <summary>
    /// Handed to each shot that CreateShots builds, so that the hero of the other side is a target
    /// along with the enemies.
    /// </summary>
    protected override AttackerType TargetType => AttackerType.PlayerAndEnemy;

    /// <summary>
    /// Counts for shots built from now on; those already built keep the rate that they were given.
    /// </summary>
    public void SetEnemyLevel(Reference<int> enemyLevel) => this.enemyLevel = enemyLevel;

    /// <summary>
    /// Works out how much of the damage counts and passes that to the overload that takes a plain
    /// amount. A blow of 55 counts 55 when a player dealt it, and 55 * 0.3 = 16.5, cut to 16, when
    /// anything else did.
    /// </summary>
    public override void ReceiveDamage(DamageData damageData)
    {
        // Whatever is not a loss, such as healing, must not reach the gauge.
        if (damageData.ValueSign != ValueSign.Minus)
            return;
        // Damage without a relay fails the pattern and so counts at the lower rate.
        bool isByPlayer = damageData.AttackRelay is { AttackerType: AttackerType.Player };
        ReceiveDamage(isByPlayer ? damageData.Value : (int)(damageData.Value * OtherDamageRate));
    }

    /// <summary>
    /// Swaps in the match's version of a knack where there is one.
    /// </summary>
    protected override void AddSetSpecialAttackData(SpecialAttackManager specialAttackManager, TechnicalAttackOperationData operation)
    {
        // The field effect is built only when there is no shot. A type in neither switch must give
        // null in both, or the base would not get its turn.
        if ((CreateShots(operation) ?? CreateFieldEffect(operation)) is { } effect)
            specialAttackManager.AddSpecialAttack(playerObject!.Attack, effect);
        else
            base.AddSetSpecialAttackData(specialAttackManager, operation);
    }

    /// <summary>What the other hero feels of a knack grows with the enemies, but not with what has made its owner stronger in this match.</summary>
    float GetPlayerDamageRate(TechnicalAttackOperationData operation) =>
        operation.PvpOpponentDamageRate * enemyLevel * playerObject!.CharacterData.Attack / playerObject.Attack;

    /// <summary>Those that strike by themselves; null for all others.</summary>
    SpecialAttackData? CreateShots(TechnicalAttackOperationData operation)
    {
        // The Common columns change their meaning with the type, so a row can be read only
        // together with its arm of the switch below.
        var row = operation.TechnicalAttackData;
        // Common1 is read in tenths as a range: 35 gives 3.5. The player rate is worked out for
        // every type, even those that end in null. With an opponent rate of 2, enemy level 3, a
        // character attack of 100 and a present attack of 200 it is 2 * 3 * 100 / 200 = 3, so a
        // doubled attack halves it.
        float rate = row.DamageRate, range = row.Common1 * 0.1f, playerRate = GetPlayerDamageRate(operation);
        // The same column read as a whole number, any fraction cut off; an arm uses either this or
        // the range.
        int count = (int)row.Common1;
        // Where Common1 is the range, the count comes from a later column or is fixed at 1.
        // Thunder and Freeze take Common2 in hundredths, so 30 becomes 0.3.
        return operation.TechnicalAttackType switch
        {
            TechnicalAttackType.Meteor => new PvpMeteorSpecialAttackData(rate, Attribute.Fire, TargetType, this, count, playerRate),
            TechnicalAttackType.Thunder =>
                new PvpThunderSpecialAttackData(rate, Attribute.Light, row.Common2 / 100, row.Common3, TargetType, this, count, playerRate),
            TechnicalAttackType.Freeze =>
                new PvpFreezeSpecialAttackData(rate, Attribute.Water, row.Common2 / 100, row.Common3, TargetType, this, count, playerRate),
            TechnicalAttackType.DoubleBall => new PvpDoubleBallSpecialAttackData(rate, Attribute.Dark, TargetType, this, count, playerRate),
            TechnicalAttackType.Caltrop => new PvpCaltropSpecialAttackData(rate, row.Common2, TargetType, this, count, playerRate),
            TechnicalAttackType.KunaiBoisterousDance =>
                new PvpKunaiBoisterousDanceSpecialAttackData(rate, TargetType, this, count, (int)row.Common2, playerRate),
            TechnicalAttackType.SniperShot => new PvpSniperShotSpecialAttackData(rate, range, TargetType, this, (int)row.Common2, playerRate),
            TechnicalAttackType.SlashingAttack => new PvpSlashingSpecialAttackData(rate, range, TargetType, this, (int)row.Common2, row.Common3, playerRate),
            TechnicalAttackType.Fireworks => new PvpFireworksSpecialAttackData(rate, range, row.Common2, TargetType, this, (int)row.Common3, playerRate),
            TechnicalAttackType.MissileBoisterousDance =>
                new PvpMissileBoisterousDanceSpecialAttackData(rate, row.Common2, TargetType, this, count, (int)row.Common3, playerRate),
            TechnicalAttackType.GasZone => new PvpGasZoneSpecialAttackData(
                rate, row.Common2 * 0.1f, row.Common3, row.Common4, TargetType, this, count, (int)row.Common5, playerRate),
            TechnicalAttackType.WaveMotion => new PvpWaveMotionSpecialAttackData(rate, range, TargetType, this, 1, playerRate),
            TechnicalAttackType.RollingMegalith => new PvpRollingMegalithSpecialAttackData(rate, range, TargetType, this, 1, playerRate),
            TechnicalAttackType.TimeBomb => new PvpTimeBombSpecialAttackData(rate, range, row.Common2, TargetType, this, (int)row.Common3, playerRate),
            TechnicalAttackType.Barrage => new PvpBarrageSpecialAttackData(rate, row.Common2, TargetType, this, count, playerRate),
            TechnicalAttackType.SummonDragonGod => new PvpSummonDragonGodSpecialAttackData(rate, TargetType, this, 1, playerRate),
            TechnicalAttackType.WaterGod => new PvpWaterGodSpecialAttackData(rate, TargetType, this, count, playerRate),
            TechnicalAttackType.RotarySaw => new PvpRotarySawSpecialAttackData(rate, range, row.Common2, TargetType, this, 1, playerRate),
            TechnicalAttackType.RadiationOgreFire => new PvpRadiationOgreFireSpecialAttackData(rate, TargetType, this, count, (int)row.Common2, playerRate),
            TechnicalAttackType.IceNeedle => new PvpIceNeedleSpecialAttackData(rate, TargetType, this, count, playerRate),
            _ => null,
        };
    }

    /// <summary>Those that act on the whole field, or whose goal replays must know.</summary>
    SpecialAttackData? CreateFieldEffect(TechnicalAttackOperationData operation)
    {
        // Common1 is kept raw here, since Slow takes it in hundredths (50 becomes 0.5) and Warp
        // takes it as its timer.
        float time = operation.OperationTime, value = operation.TechnicalAttackData.Common1;
        // The other three need only the operation time. Null sends the knack on to the base class.
        return operation.TechnicalAttackType switch
        {
            TechnicalAttackType.TimeStop => new PvpTimeStopSpecialAttackData(this, time),
            TechnicalAttackType.Slow => new PvpSlowSpecialAttackData(this, value / 100, time),
            TechnicalAttackType.AbsoluteZero => new PvpAbsoluteZeroSpecialAttackData(time, this),
            TechnicalAttackType.WorldSpark => new PvpWorldSparkSpecialAttackData(time, this),
            TechnicalAttackType.Warp => new PvpWarpSpecialAttackData(this, value),
            _ => null,
        };
    }
}

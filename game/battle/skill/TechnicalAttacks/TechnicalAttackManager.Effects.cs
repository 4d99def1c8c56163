/*
 * Turns a great move into the special attacks that one receiver gets for it. Dispatch calls
 * AddSetSpecialAttackData for each receiver that the move is meant for, both when the move starts
 * and when a receiver joins while it runs. Four factories are then asked in turn, for shots, field
 * effects, conditions and plain values, and the first that knows the type answers alone. They
 * share the numbered Common columns of the move's row, whose meaning and scale change from type to
 * type, so a column can only be read together with the arm that uses it.
 */
namespace Tessaron.Battle.TechnicalAttack;

using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;

// What each great move gives to those that it is meant for.
public partial class TechnicalAttackManager
{
    /// <summary>
    /// Given as the count to effects that are bounded by the operation time instead of by a number
    /// of uses.
    /// </summary>
    const int Unlimited = SpecialAttackData.InfiniteCount;

    /// <summary>Whom its shots hit.</summary>
    protected virtual AttackerType TargetType => AttackerType.Enemy;

    /// <summary>
    /// The order of the factories matters only through null: a factory that doesn't know the type
    /// must return null, since an empty array would end the search and the move would give nothing.
    /// CreateValues comes last and never returns null, so the loop always has an array to walk. New
    /// effect objects are built on each call, so two receivers don't share one.
    /// </summary>
    protected virtual void AddSetSpecialAttackData(SpecialAttackManager specialAttackManager, TechnicalAttackOperationData operation)
    {
        // Read once for each call, so all effects of this call carry the same attack, and a
        // receiver that joins later gets the hero's attack of that moment. Initialize must have
        // set the hero before.
        float attack = playerObject!.Attack;
        foreach (var effect in CreateShots(operation) ?? CreateFieldEffects(operation) ?? CreateConditions(operation) ?? CreateValues(operation))
            specialAttackManager.AddSpecialAttack(attack, effect);
    }

    /// <summary>Null for moves of another family, like those below.</summary>
    SpecialAttackData[]? CreateShots(TechnicalAttackOperationData operation)
    {
        var row = operation.TechnicalAttackData;
        // Common1 is read in two ways, and each arm below uses at most one of them. As a range it
        // counts tenths, so 35 gives 3.5; as a count it loses its fraction, so 3.9 gives 3.
        float rate = row.DamageRate, range = row.Common1 * 0.1f;
        int count = (int)row.Common1;
        // Where Common1 is the range, the number after "this" comes from Common2 or Common3, or is
        // fixed at 1. None of these arms passes the operation time, so a shot learns nothing here
        // of how long the move runs.
        return operation.TechnicalAttackType switch
        {
            TechnicalAttackType.Meteor => [new MeteorSpecialAttackData(rate, Attribute.Fire, TargetType, this, count, isChangeColor: true)],
            TechnicalAttackType.Thunder =>
                [new ThunderSpecialAttackData(rate, Attribute.Light, row.Common2 / 100, row.Common3, TargetType, this, count, isChangeColor: true)],
            TechnicalAttackType.Freeze =>
                [new FreezeSpecialAttackData(rate, Attribute.Water, row.Common2 / 100, row.Common3, TargetType, this, count, isChangeColor: true)],
            TechnicalAttackType.DoubleBall => [new DoubleBallSpecialAttackData(rate, Attribute.Dark, TargetType, this, count, isChangeColor: true)],
            TechnicalAttackType.Caltrop => [new CaltropSpecialAttackData(rate, row.Common2, TargetType, this, count)],
            TechnicalAttackType.KunaiBoisterousDance => [new KunaiBoisterousDanceSpecialAttackData(rate, TargetType, this, count, (int)row.Common2)],
            TechnicalAttackType.SniperShot => [new SniperShotSpecialAttackData(rate, range, TargetType, this, (int)row.Common2)],
            TechnicalAttackType.SlashingAttack => [new SlashingSpecialAttackData(rate, range, TargetType, this, (int)row.Common2, row.Common3)],
            TechnicalAttackType.Fireworks => [new FireworksSpecialAttackData(rate, range, row.Common2, TargetType, this, (int)row.Common3)],
            TechnicalAttackType.MissileBoisterousDance =>
                [new MissileBoisterousDanceSpecialAttackData(rate, row.Common2, TargetType, this, count, (int)row.Common3)],
            TechnicalAttackType.GasZone =>
                [new GasZoneSpecialAttackData(rate, row.Common2 * 0.1f, row.Common3, row.Common4, TargetType, this, count, (int)row.Common5)],
            TechnicalAttackType.WaveMotion => [new WaveMotionSpecialAttackData(rate, range, TargetType, this, 1)],
            TechnicalAttackType.RollingMegalith => [new RollingMegalithSpecialAttackData(rate, range, TargetType, this, 1)],
            TechnicalAttackType.TimeBomb => [new TimeBombSpecialAttackData(rate, range, row.Common2, TargetType, this, (int)row.Common3)],
            TechnicalAttackType.Barrage => [new BarrageSpecialAttackData(rate, row.Common2, TargetType, this, count)],
            TechnicalAttackType.SummonDragonGod => [new SummonDragonGodSpecialAttackData(rate, TargetType, this, 1)],
            TechnicalAttackType.WaterGod => [new WaterGodSpecialAttackData(rate, TargetType, this, count)],
            TechnicalAttackType.RotarySaw => [new RotarySawSpecialAttackData(rate, range, row.Common2, TargetType, this, 1)],
            TechnicalAttackType.RadiationOgreFire => [new RadiationOgreFireSpecialAttackData(rate, TargetType, this, count, (int)row.Common2)],
            TechnicalAttackType.IceNeedle => [new IceNeedleSpecialAttackData(rate, TargetType, this, count)],
            _ => null,
        };
    }

    /// <summary>Those that act on the field or on the hero itself.</summary>
    SpecialAttackData[]? CreateFieldEffects(TechnicalAttackOperationData operation)
    {
        var row = operation.TechnicalAttackData;
        // This is the time left, not the full length from the row. StartTechnicalAttack on the
        // operation sets it before anything is dispatched, so the first receivers get all of it,
        // while a weapon that joins with 4 of 10 seconds left gets effects of 4 seconds.
        float time = operation.OperationTime;
        // Healing and Warp take no time. ShadowShift gives two effects with the same time, so the
        // faster movement is set to last as long as the shift. IroncladShield passes Common2
        // before Common1.
        return operation.TechnicalAttackType switch
        {
            TechnicalAttackType.TimeStop => [new TimeStopSpecialAttackData(this, time)],
            TechnicalAttackType.Slow => [new SlowSpecialAttackData(this, row.Common1 / 100, time)],
            TechnicalAttackType.AbsoluteZero => [new AbsoluteZeroSpecialAttackData(time, this)],
            TechnicalAttackType.WorldSpark => [new WorldSparkSpecialAttackData(time, this)],
            TechnicalAttackType.Healing => [new HealingSpecialAttackData(row.Common1 / 100, this)],
            TechnicalAttackType.SummonScarecrow => [new SummonScarecrowSpecialAttackData(time, this)],
            TechnicalAttackType.IroncladShield =>
                [new ExceptionalWeaponSpecialAttackData((int)row.Common2, (int)row.Common1, SpecialAttackType.IroncladShield, this, time, null)],
            TechnicalAttackType.Warp => [new WarpSpecialAttackData(this, row.Common1)],
            TechnicalAttackType.ShadowShift =>
                [new ShadowShiftSpecialAttackData(this, time), Value(SpecialAttackType.MoveSpeedUp, row.Common1 / 100, time)],
            _ => null,
        };
    }

    /// <summary>What hits and deaths bring along.</summary>
    SpecialAttackData[]? CreateConditions(TechnicalAttackOperationData operation)
    {
        var row = operation.TechnicalAttackData;
        // Common1 is prepared on two scales: 25 is 0.25 as "first" for life stealing and the
        // condition rushes, but 2.5 as "range" for the death bombers. An arm must pick the one
        // that fits its family.
        float time = operation.OperationTime, first = row.Common1 / 100, second = row.Common2 / 100, third = row.Common3 / 100, range = row.Common1 * 0.1f;
        // Columns are skipped rather than moved up: electric shock and freeze have no use for
        // Common2 in their rushes, nor for Common3 in their bombers, yet still read the next
        // column as poison and bleeding do. LifeStealer passes its second column before its first.
        return operation.TechnicalAttackType switch
        {
            TechnicalAttackType.LifeStealer => [new LifeStealSpecialAttackData(second, first, this, Unlimited, time, null)],
            TechnicalAttackType.PoisonConditionRush => [new PoisonConditionSpecialAttackData(first, second, row.Common3, this, Unlimited, time)],
            TechnicalAttackType.ElectricShockConditionRush => [new ElectricShockConditionSpecialAttackData(first, row.Common3, this, Unlimited, time)],
            TechnicalAttackType.FreezeConditionRush => [new FreezeConditionSpecialAttackData(first, row.Common3, this, Unlimited, time)],
            TechnicalAttackType.BleedingConditionRush => [new BleedingConditionSpecialAttackData(first, second, row.Common3, this, Unlimited, time)],
            TechnicalAttackType.DeathBomber => [new NormalDeathBombSpecialAttackData(range, second, this, Unlimited, time)],
            TechnicalAttackType.PoisonDeathBomber => [new PoisonDeathBombSpecialAttackData(range, second, third, row.Common4, this, Unlimited, time)],
            TechnicalAttackType.ElectricDeathShockBomber => [new ElectricShockDeathBombSpecialAttackData(range, second, row.Common4, this, Unlimited, time)],
            TechnicalAttackType.FreezeDeathBomber => [new FreezeDeathBombSpecialAttackData(range, second, row.Common4, this, Unlimited, time)],
            TechnicalAttackType.BleedingDeathBomber => [new BleedingDeathBombSpecialAttackData(range, second, third, row.Common4, this, Unlimited, time)],
            _ => null,
        };
    }

    /// <summary>Those that only change numbers; none for a move that nobody knows.</summary>
    SpecialAttackData[] CreateValues(TechnicalAttackOperationData operation)
    {
        var row = operation.TechnicalAttackData;
        float time = operation.OperationTime;
        // The range arm rests on the numeric order of the enum: a member put between SwordUltimate
        // and SpearUltimate gets the full weapon set without being named. An unknown type ends in
        // an empty array, which the caller's loop passes over, where null would throw.
        return operation.TechnicalAttackType switch
        {
            TechnicalAttackType.SmallWorld => Rate(SpecialAttackType.ChangeCharacterSize),
            TechnicalAttackType.InfiniteJump => Plain(SpecialAttackType.InfiniteJump),
            TechnicalAttackType.Hyperdash => Rate(SpecialAttackType.MoveSpeedUp),
            TechnicalAttackType.AttributeRush => Rate(SpecialAttackType.AttributeMerit),
            TechnicalAttackType.AttackRush => Rate(SpecialAttackType.AttackUp),
            TechnicalAttackType.Hypersense => Rate(SpecialAttackType.Hypersense),
            TechnicalAttackType.WaitShortRush => Rate(SpecialAttackType.WaitShortening),
            TechnicalAttackType.CriticalRush => Rate(SpecialAttackType.Critical),
            TechnicalAttackType.Assassination => Rate(SpecialAttackType.KillShot),
            TechnicalAttackType.AttackSpeedRush => Rate(SpecialAttackType.AttackSpeedUp),
            TechnicalAttackType.WayUp => Number(SpecialAttackType.WayUp),
            TechnicalAttackType.MultiAttack => Number(SpecialAttackType.MultiAttack),
            TechnicalAttackType.ChainAttack => Number(SpecialAttackType.ChainAttack),
            TechnicalAttackType.ContinuousAttack => Number(SpecialAttackType.ContinuousAttack),
            TechnicalAttackType.PhysicsBane => Rate(SpecialAttackType.PhysicsBane),
            TechnicalAttackType.SpiritualBane => Rate(SpecialAttackType.SpiritualBane),
            TechnicalAttackType.DemiHumanBane => Rate(SpecialAttackType.DemiHumanBane),
            TechnicalAttackType.HolyAndEvilBane => Rate(SpecialAttackType.HolyAndEvilBane),
            TechnicalAttackType.CreatureBane => Rate(SpecialAttackType.CreatureBane),
            TechnicalAttackType.SuperBoomerang =>
                [Value(SpecialAttackType.AttackSpeedUp, row.Common1 / 100, time), Value(SpecialAttackType.AttackDistanceUp, row.Common2, time)],
            TechnicalAttackType.InfiniteRange => Number(SpecialAttackType.AttackDistanceUp),
            TechnicalAttackType.InvincibleTime => Plain(SpecialAttackType.InvincibleTime),
            TechnicalAttackType.MovementAttack => Plain(SpecialAttackType.MovementAttack),
            TechnicalAttackType.MagicUltimate => [Speed(), Wait(), Distance()],
            TechnicalAttackType.BoomerangUltimate => [Size(), Multi(), Chain(), Speed(), Distance()],
            TechnicalAttackType.ShieldUltimate => [Size(), Value(SpecialAttackType.WeaponRotationSpeed, row.Common2 / 100, time), Wait()],
            >= TechnicalAttackType.SwordUltimate and <= TechnicalAttackType.SpearUltimate =>
                [Value(SpecialAttackType.WayUp, row.Common1, time), Multi(), Chain(), Speed(), Wait(), Distance()],
            _ => [],
        };

        // For columns written in percent: 30 becomes 0.3.
        SpecialAttackData[] Rate(SpecialAttackType type) => [Value(type, row.Common1 / 100, time)];
        // For columns taken as they stand: 3 stays 3.
        SpecialAttackData[] Number(SpecialAttackType type) => [Value(type, row.Common1, time)];
        // For effects that are simply on while the time lasts; no column of the row is read.
        SpecialAttackData[] Plain(SpecialAttackType type) => [new(type, this, Unlimited, time, null)];
        // From here on, each helper is tied to one column, so that the ultimates share a layout.
        // Common1 is the exception: it is a size in percent here, but an unscaled WayUp for the
        // ultimates from sword to spear.
        SpecialAttackData Size() => Value(SpecialAttackType.WeaponSize, row.Common1 / 100, time);
        // ShieldUltimate must not use this, since it reads Common2 as a rotation speed in percent.
        SpecialAttackData Multi() => Value(SpecialAttackType.MultiAttack, row.Common2, time);
        SpecialAttackData Chain() => Value(SpecialAttackType.ChainAttack, row.Common3, time);
        // With Common4 at 50 and Common5 at 20, an ultimate that uses both gets 0.5 here and 0.2
        // for the shortened wait.
        SpecialAttackData Speed() => Value(SpecialAttackType.AttackSpeedUp, row.Common4 / 100, time);
        SpecialAttackData Wait() => Value(SpecialAttackType.WaitShortening, row.Common5 / 100, time);
        // Unscaled, unlike the two before it. Outside the ultimates the same effect reads other
        // columns: Common1 for InfiniteRange and Common2 for SuperBoomerang.
        SpecialAttackData Distance() => Value(SpecialAttackType.AttackDistanceUp, row.Common6, time);
    }

    /// <summary>
    /// Doesn't convert anything, so the caller must already have divided a percentage by 100.
    /// </summary>
    CommonSpecialAttackData Value(SpecialAttackType type, float value, float time) => new(value, type, this, Unlimited, time, null);
}

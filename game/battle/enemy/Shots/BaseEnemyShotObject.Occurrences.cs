namespace Tessaron.Battle.BattleUnit;

using System.Collections.ObjectModel;
using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Define.Battle;
using Tessaron.Engine;

// What a bullet leaves where it ends.
public abstract partial class BaseEnemyShotObject
{
    float explosionDamage, gasInfiltrationTime, occurrenceRate;
    ConditionData? conditionData;
    int occurrenceShotId;
    bool isDependsAttackDirection;
    EnemyAttackStatusData? enemyAttackStatusData;

    /// <summary>It will still leave something.</summary>
    public bool IsOccurrence { get; private set; }

    /// <summary>How wide the cloud or the blast will be.</summary>
    public float OccurrenceRange { get; private set; }

    /// <param name="gasInfiltrationTime">Seconds in which the cloud stays.</param>
    /// <param name="occurrenceRate">The chance that a touch brings the condition.</param>
    public void SetGas(float effectRange, ConditionData conditionData, float gasInfiltrationTime, float occurrenceRate)
    {
        (this.conditionData, this.gasInfiltrationTime, this.occurrenceRate) = (conditionData, gasInfiltrationTime, occurrenceRate);
        Arm(EnemyShotType.Gas, effectRange);
    }

    public void SetExplosion(float explosionRange, float explosionDamage)
    {
        this.explosionDamage = explosionDamage;
        Arm(EnemyShotType.Exploding, explosionRange);
    }

    /// <param name="occurrenceShotId">The attack that goes on from where the bullet ends.</param>
    /// <param name="isDependsAttackDirection">Whether that goes on where the bullet flew.</param>
    /// <param name="enemyAttackStatusData">Of the attack that fires the bullet. Its chances begin anew with each one.</param>
    public void SetShot(int occurrenceShotId, bool isDependsAttackDirection, EnemyAttackStatusData enemyAttackStatusData)
    {
        enemyAttackStatusData.Random.SetSeed(enemyAttackStatusData.SoldierUnit.Random);
        (this.occurrenceShotId, this.isDependsAttackDirection) = (occurrenceShotId, isDependsAttackDirection);
        this.enemyAttackStatusData = enemyAttackStatusData;
        Arm(EnemyShotType.Shot, range: 0);
    }

    /// <summary>Once at most.</summary>
    public void Occurrence()
    {
        if (!IsOccurrence)
            return;
        IsOccurrence = false;
        if (EnemyShotType == EnemyShotType.Gas)
            GenerateGas(OccurrenceRange, conditionData!, gasInfiltrationTime, occurrenceRate);
        else if (EnemyShotType == EnemyShotType.Exploding)
            GenerateExplosion(OccurrenceRange, explosionDamage);
        else if (EnemyShotType == EnemyShotType.Shot)
            GenerateShots();
    }

    public EnemyGas GenerateGas(float effectRange, ConditionData conditionData, float gasInfiltrationTime, float occurrenceRate)
    {
        var gas = BattleUtility.I.BattleUnit.GetBattleUnit<EnemyGas>(SoldierUnit!, TargetAttacker)!;
        gas.SetSatus(effectRange, conditionData, gasInfiltrationTime, occurrenceRate);
        gas.Position = Position;
        return gas;
    }

    public EnemyExplosionObject GenerateExplosion(float explosionRange, float explosionDamage)
    {
        var explosion = BattleUtility.I.BattleUnit.GetBattleUnit<EnemyExplosionObject>(SoldierUnit!, TargetAttacker)!;
        explosion.SetSatus(explosionRange, Math.Min(explosionDamage, damageUpperLimit), attribute);
        explosion.Position = Position;
        return explosion;
    }

    /// <summary>Null for attacks that can't do without a body.</summary>
    public static VolleyAttack? GetEnemyAttack(EnemyAttackData? enemyAttackData) => enemyAttackData?.EnemyAttackPattern switch
    {
        EnemyAttackPattern.WayShot => new WayShot(),
        EnemyAttackPattern.RotatingBallShot => new RotatingBallShot(),
        EnemyAttackPattern.Shotgun => new Shotgun(),
        EnemyAttackPattern.PursuingShot => new PursuingShot(),
        _ => null,
    };

    /// <summary>For an attack that goes on from here, with the strength and the aim of the one that fired the bullet.</summary>
    public EnemyAttackStatusData GetEnemyAttackStatusData(EnemyAttackStatusData source)
    {
        var (position, velocity) = (Position, AttackVelocity);
        return source with
        {
            SoldierUnit = SoldierUnit!,
            TargetAttacker = TargetAttacker,
            Attribute = attribute,
            OwnerComponent = this,
            SetDirection = null,
            Direction = new(() => velocity.X),
            DamageUpperLimit = damageUpperLimit,
            Random = new(source.Random),
            Position = new(() => position),
            ShootBoneList = ReadOnlyDictionary<string, Reference<Vector2>>.Empty,
        };
    }

    /// <summary>Runs an attack to its end, which the next floor cuts off.</summary>
    public static IEnumerator<Wait> StartEnemyShotAttack(EnemyAttack enemyAttack)
    {
        enemyAttack.AttackStart(callback: null);
        while (!enemyAttack.IsEnd && !BattleUtility.I.Stage.IsFloorLoading)
        {
            do
                yield return Wait.EndOfStep;
            while (BattleUtility.I.Time.IsStop);
            enemyAttack.AttackUpdate();
        }
        enemyAttack.Destroy();
    }

    void Arm(EnemyShotType enemyShotType, float range)
    {
        (IsOccurrence, OccurrenceRange, spriteRenderer.FlashAmount) = (true, range, 1);
        SetShotType(enemyShotType);
    }

    void GenerateShots()
    {
        var record = BattleUtility.I.GetEnemyAttackData(occurrenceShotId);
        if (GetEnemyAttack(record) is not { } attack)
            return;
        attack.SetStatus(record!, isOutput: false);
        attack.Initialize(GetEnemyAttackStatusData(enemyAttackStatusData!));
        if (isDependsAttackDirection && attack is not PursuingShot)
            attack.DefaultAngle = AttackAngle;
        BattleUtility.I.StartRoutine(StartEnemyShotAttack(attack));
    }

    void ClearOccurrence()
    {
        (IsOccurrence, OccurrenceRange) = (false, 0);
        (conditionData, enemyAttackStatusData) = (null, null);
    }
}

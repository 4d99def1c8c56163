/*
 * Keeps one attack object of each kind and lets attackPattern decide which of them is edited, read
 * and filled. Values pass through an EnemyAttackData record: SetStatus with isOutput true writes
 * the attack into the record, with false it takes the record into the attack. The inspector,
 * SetEnemyAttackData and GetEnemyAttackData all reach the attack through GetEnemyAttack, so the
 * pattern has to be set before any of them is used.
 */
namespace Tessaron.CreateEnemy;

using Tessaron.Battle.Enemy;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>An attack that is being put together: one of each kind stands ready, and the pattern chooses among them.</summary>
public sealed class EnemyAttackOutputMode : IInspected
{
    /// <summary>
    /// Changing it only switches to another object; what was entered for the former kind is still
    /// there on return.
    /// </summary>
    public EnemyAttackPattern attackPattern = EnemyAttackPattern.NoneAttack;

    public readonly NoneAttack noneAttack = new();
    public readonly WayShot wayShot = new();
    public readonly WayLaserShot wayLaserShot = new();
    public readonly RotatingBallShot rotatingBallShot = new();
    public readonly Shotgun shotgun = new();
    public readonly EnemyExplosion explosion = new();
    public readonly Slash slash = new();
    public readonly Increase increase = new();
    public readonly EnemyCharge enemyCharge = new();
    public readonly PursuingShot pursuingShot = new();

    /// <summary>Each begins with its usual parameters.</summary>
    public EnemyAttackOutputMode()
    {
        // GetEnemyAttack goes by the field, so the field itself runs through the patterns to reach
        // each object.
        foreach (var pattern in Enum.GetValues<EnemyAttackPattern>())
        {
            attackPattern = pattern;
            GetEnemyAttack().StatusReset();
        }
        // Without this the last pattern of the enum would stay chosen.
        attackPattern = EnemyAttackPattern.NoneAttack;
    }

    /// <summary>
    /// Built anew on each read, so the parameters at the end are those of the kind chosen at that
    /// moment.
    /// </summary>
    public IEnumerable<InspectedValue> InspectedValues =>
    [
        .. InspectedValue.FieldsOf(this),
        Own("AttackRate", record => record.AttackRate, (record, rate) => record.AttackRate = rate),
        Own("IsPreliminary", record => record.IsPreliminary, (record, isPreliminary) => record.IsPreliminary = isPreliminary),
        Own("ColorCode", record => record.ColorCode, (record, color) => record.ColorCode = color),
        Own("AttackShootBoneName", record => record.AttackShootBoneName, (record, bone) => record.AttackShootBoneName = bone),
        .. ParameterForm.Of<EnemyAttackData>(GetEnemyAttack()),
    ];

    /// <summary>
    /// A pattern without a case of its own falls to noneAttack, so the result is never null.
    /// </summary>
    public EnemyAttack GetEnemyAttack() => attackPattern switch
    {
        EnemyAttackPattern.WayShot => wayShot,
        EnemyAttackPattern.WayLaserShot => wayLaserShot,
        EnemyAttackPattern.RotatingBallShot => rotatingBallShot,
        EnemyAttackPattern.Shotgun => shotgun,
        EnemyAttackPattern.Explosion => explosion,
        EnemyAttackPattern.Slash => slash,
        EnemyAttackPattern.Increase => increase,
        EnemyAttackPattern.EnemyCharge => enemyCharge,
        EnemyAttackPattern.PursuingShot => pursuingShot,
        _ => noneAttack,
    };

    /// <summary>Takes over an attack that there is.</summary>
    public void SetEnemyAttackData(EnemyAttackData enemyAttackData)
    {
        // Must come first: it decides which object takes the values in the next line.
        attackPattern = enemyAttackData.EnemyAttackPattern;
        GetEnemyAttack().SetStatus(new EnemyAttackData(enemyAttackData), isOutput: false);
    }

    /// <summary>
    /// Makes a new record on each call, so callers may change it without touching the attack.
    /// </summary>
    public EnemyAttackData GetEnemyAttackData()
    {
        var record = new EnemyAttackData();
        GetEnemyAttack().SetStatus(record, isOutput: true);
        return record;
    }

    /// <summary>
    /// Edits one value by way of a whole record: write the attack out, change the value, take all
    /// of it back. The other values thus come back as they were written out. The attack is looked
    /// up at each use, so the line follows a change of pattern.
    /// </summary>
    InspectedValue Own<T>(string name, Func<EnemyAttackData, T> get, Action<EnemyAttackData, T> set) =>
        new(name, typeof(T), () => get(GetEnemyAttackData()), value =>
        {
            var record = GetEnemyAttackData();
            set(record, (T)value!);
            GetEnemyAttack().SetStatus(record, isOutput: false);
        });
}

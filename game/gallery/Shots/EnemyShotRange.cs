/*
 * Pairs names with actions that each build a new enemy attack, fill it from a flat row of numbers
 * and start it from the enemy against the hero. Fire and FireLaser both go through Read before
 * they call Initialize. Most attacks then run as a routine of the hub, whereas the laser is
 * started directly and follows its wind-up through windUpStart.
 */
namespace Tessaron.Gallery;

using System.Collections.ObjectModel;
using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Every kind of attack with which an enemy reaches farther than its body, fired at the hero.</summary>
sealed class EnemyShotRange(BattleUtility hub, TargetDummy enemy, TargetDummy hero)
{
    /// <summary>How long this enemy winds up for a beam.</summary>
    const float WindUpSeconds = 0.5f;

    /// <summary>
    /// Infinity means that no wind-up has begun: the time less infinity is minus infinity, which
    /// Math.Max in FireLaser lifts to 0.
    /// </summary>
    float windUpStart = float.PositiveInfinity;

    /// <summary>
    /// Read hands the numbers on by position alone, so one left out or added shifts the meaning of
    /// all that follow it. Rows for the same class differ in length here, so compare them with what
    /// the class reads before changing one.
    /// </summary>
    public IEnumerable<(string Name, Action SetOff)> Shots =>
    [
        ("Enemy balls", () => Fire(new WayShot(), 1, 30, 2, 1, 2, 3, 20, 3, 0.4f, 0, 0, 4, 1, 0, 0)),
        ("Enemy balls, all around", () => Fire(new WayShot(), 1, 22, 1, 1, 1, 0, 16, 22.5f, 4, 0.3f, 0, 1, 3, 11, 2, 0, 0, 0, 0)),
        ("Enemy balls, bouncing", () => Fire(new WayShot(), 1, 45, 3, 1, 1, 130, 3, 20, 1, 0, 0, 0, 2.8f, 0, 2, 0, 0, 60, 1)),
        ("Enemy balls, exploding", () => Fire(new WayShot(), 1, 20, 3, 3, 1, 22, 2, 1, 0, 1, 0, 0, 0, 1.2f, 1, 0, 0)),
        ("Enemy balls, gas", () => Fire(new WayShot(), 1, 20, 3, 2, 1, 0.1f, 1.2f, 20, 2, 1, 0, 1, 0, 0, 0, 1, 1, 0, 0)),
        ("Enemy pellets", () => Fire(new Shotgun(), 1, 40, 2, 1, 2, 2, 0.6f, 14, 50, 25, 0, 0, 3, 0)),
        ("Enemy darts", () => Fire(new PursuingShot(), 1, 28, 3, 1, 2, 3, 50, 2, 0.6f, 0, 1, 2.5f, 1, 110)),
        ("Enemy ring", () => Fire(new RotatingBallShot(), 1, 2, 1, 0, 2, 14, 14, 220, 7, 1, 0, 0, 1, 2.8f, 1, 0.5f, 0)),
        ("Enemy ring, around it", () => Fire(new RotatingBallShot(), 1, 2, 1, 1, 20, -180, 8, 1, 0, 0, 1, 2.8f, 2, 0.5f)),
        ("Enemy blast", () => Fire(new EnemyExplosion(), 30, 0, 0, 1)),
        ("Enemy laser", () => FireLaser(1, 1, 2, 1, 0, 0, 0, 0, 0, 0.7f)),
        ("Enemy laser, a fan", () => FireLaser(1, 2, 1, 150, 3, 30, 0, 20, 0, 0, 0.7f, 2, 0)),
    ];

    /// <summary>
    /// Built anew for each attack. Positions, direction and frame time go in as functions rather
    /// than values, so they can be asked for again when the units have moved.
    /// </summary>
    EnemyAttackStatusData Status => new(
        enemy, AttackerType.Player, Attribute.None, enemy, new(() => 10), SetDirection: null, new(() => enemy.Direction), ProvideHitback: 1, float.MaxValue,
        enemy.Random, new(() => enemy.Center), new(() => hero.Center), new(() => Time.Delta), ReadOnlyDictionary<string, Reference<Vector2>>.Empty);

    void Fire(EnemyAttack attack, params float[] items)
    {
        Read(attack, items);
        attack.Initialize(Status);
        hub.StartRoutine(BaseEnemyShotObject.StartEnemyShotAttack(attack));
    }

    void FireLaser(params float[] items)
    {
        var attack = new WayLaserShot();
        Read(attack, items);
        // Puts the wind-up back to "not begun", or a second laser would count from the start of
        // the one before until its own callback runs.
        windUpStart = float.PositiveInfinity;
        // Seconds since the wind-up began: begun at 10, it gives 0.3 at 10.3.
        var windUp = new Reference<float>(() => Math.Max((float)Time.Now - windUpStart, 0));
        attack.Initialize(Status, new(() => 1), WindUpSeconds, windUp, new(() => windUp > 0));
        attack.AttackStart(() => windUpStart = (float)Time.Now);
    }

    static void Read(EnemyAttack attack, float[] items)
    {
        // A new record for each shot, because AddRange appends and numbers of an earlier shot
        // would otherwise stay in front.
        var record = new EnemyAttackData();
        record.CommonItems.AddRange(items);
        attack.SetStatus(record, isOutput: false);
    }
}

/*
 * Fills a running battle up to a fixed number of enemies and shots. Fill heals the hero, then adds
 * enemies, then shots, each only as far as they are missing, so it can be called before every
 * frame.
 */
namespace Tessaron.Desktop;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Keeps a battle as full as it can get, whoever falls in it.</summary>
/// <param name="world">Whose foes come.</param>
sealed class BattleCrowd(BattleManager battle, int world)
{
    public const int Enemies = 40, Shots = 400;

    const int KindsOfWorld = 100, Kinds = 5;

    /// <summary>
    /// A fixed seed, so each new crowd draws the same row of numbers.
    /// </summary>
    readonly RandomGenerator random = new(1);

    public void Fill()
    {
        var (hero, enemies, units) = (battle.PlayerObject, battle.enemyManager, BattleUtility.I.BattleUnit);
        hero.Recovery(hero.MaxHitPoint);
        // Ids start at 101 in world 1 and at 201 in world 2. Newcomers appear up to 5 units beside
        // the hero.
        while (enemies.EnemyList.Count < Enemies)
            enemies.GenerateEnemy(
                world * KindsOfWorld + 1 + random.Range(0, Kinds), 1, isIncrease: false, enemy => enemy.Position = hero.Center + new Vector2(random.Range(-5f, 5f), 1));
        // Must follow the enemies: each shot starts at one picked by an index within the first 40.
        while (units.BattleUnitList.Count < Shots)
            Shoot(enemies.EnemyList[random.Range(0, Enemies)]);
    }

    void Shoot(EnemyObject enemy)
    {
        var shot = BattleUtility.I.BattleUnit.GetBattleUnit<EnemyShotObject>(enemy, AttackerType.Player)!;
        shot.Position = enemy.Center;
        // Lifetimes differ between 1 and 4, so the shots don't all end in the same frame.
        shot.SetStatus(
            BattleUtility.GetVector(random.Range(0, 360)) * 1.5f, gravityAcceleration: 0, scale: 1, damage: 1, hitback: 0, isWallIgnore: true, isDestroy: false,
            isBounding: false, existenceTime: random.Range(1f, 4f), Attribute.None);
    }
}

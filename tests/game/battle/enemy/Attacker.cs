namespace Tessaron.Tests;

using System.Collections.ObjectModel;
using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>An enemy without a mind: tests make it attack, and step its attacks.</summary>
sealed class Attacker(ShotField battle, Vector2 position)
{
    public TargetDummy Body { get; } = battle.Add(position);

    /// <summary>Where it last turned to.</summary>
    public float Direction { get; private set; } = 1;

    public EnemyAttackStatusData Status => GetStatus(Body, Body, battle.Hero) with
    {
        SetDirection = direction => Direction = Math.Sign(direction),
        Direction = new(() => Direction),
    };

    public static EnemyAttackStatusData GetStatus(ISoldierUnit attacker, Component owner, ISoldierUnit target) => new(
        attacker, AttackerType.Player, Attribute.None, owner, new(() => 10), SetDirection: null, new(() => 1), ProvideHitback: 1, float.MaxValue, new(1),
        new(() => attacker.Center), new(() => target.Center), new(() => Time.FullStep), ReadOnlyDictionary<string, Reference<Vector2>>.Empty);

    /// <summary>Gives an attack the numbers of its record, and starts it.</summary>
    public T Start<T>(T attack, params float[] items) where T : EnemyAttack
    {
        Read(attack, items);
        attack.Initialize(Status);
        attack.AttackStart(callback: null);
        return attack;
    }

    /// <summary>The shots that one step of an attack brings.</summary>
    public List<BaseEnemyShotObject> Fire(EnemyAttack attack)
    {
        int before = battle.Units.BattleUnitList.Count;
        attack.AttackUpdate();
        return [.. battle.Units.BattleUnitList.Skip(before).Cast<BaseEnemyShotObject>()];
    }

    public static void Read(EnemyAttack attack, params float[] items)
    {
        var record = new EnemyAttackData();
        record.CommonItems.AddRange(items);
        attack.SetStatus(record, isOutput: false);
    }
}

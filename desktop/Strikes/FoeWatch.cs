/*
 * Turns the state of one foe into attacks and hits in a FoeCount. Look, called once a step,
 * compares the foe with what the last step left in the fields, and so finds where attacks, dashes
 * and shots begin. Hits arrive separately through the hero's damage callback, and TakeHit assigns
 * them to a tally. Both meet in latest, the tally of the newest attack, and in shots, which
 * remembers the tally for whatever is still flying. Dispose has to be called, or the hero goes on
 * reporting to this watch.
 */
namespace Tessaron.Desktop;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>Sees what one foe does, step by step, and which of it hits the hero.</summary>
sealed class FoeWatch : IDisposable
{
    /// <summary>What hits without being an attack of the tables.</summary>
    const string Dash = "dash", Touch = "touch";

    /// <summary>Whoever moves less in a step stands, and whoever is so near to the hero pushes him.</summary>
    const float Standstill = 0.002f, Push = 0.1f;

    readonly ArenaPage arena;
    readonly EnemyObject foe;
    readonly FoeCount count;

    /// <summary>What it has released, and the attack from which it came.</summary>
    readonly Dictionary<BaseBattleUnit, Tally> shots = [];

    readonly Dictionary<EnemyAttack, string> names = [];

    /// <summary>
    /// Null unless the foe winds up or carries out an attack that can hit.
    /// </summary>
    EnemyAttack? attack;
    /// <summary>
    /// Stays after the attack has ended, for hits that come late. The first one belongs to no
    /// count, so what it gets before any attack is lost.
    /// </summary>
    Tally latest = new();
    bool isAttacking, isDashing;
    Vector2 lastPosition;
    double standstill;

    public FoeWatch(ArenaPage arena, EnemyObject foe, FoeCount count)
    {
        (this.arena, this.foe, this.count) = (arena, foe, count);
        arena.Hero.OnReceiveDamageCallback += TakeHit;
    }

    /// <summary>Whoever has just been hit is safe from blows for a second; they count for nothing then.</summary>
    bool IsHeroSafe => arena.Hero.PolygonCollider2D.Object.Layer == Layer.GetLayerID(Layer.InvinciblePlayer);

    public void Dispose() => arena.Hero.OnReceiveDamageCallback -= TakeHit;

    /// <summary>To be called after each step.</summary>
    public void Look()
    {
        // Attack and dash come first, because LookAtShots hands new shots to the latest tally they
        // have chosen.
        LookAtAttack();
        LookAtDash();
        LookAtShots();
        LookAtWay();
    }

    void LookAtAttack()
    {
        var (before, wasAttacking) = (attack, isAttacking);
        // Who calls others hits nobody with that.
        attack = (foe.IsAttackAction || foe.IsAttackStayAction) && foe.ActionPattern.Attack is not (NoneAttack or Increase) ? foe.ActionPattern.Attack : null;
        isAttacking = attack != null && foe.IsAttackAction;
        // The tally, and with it the side, is chosen when the wind-up begins, and stays the same
        // if hero and foe change sides before the blow.
        if (attack != null && attack != before)
            latest = Find(NameOf(attack));
        // Counts once, when the wind-up turns into the attack. Only slashes and charges are left
        // out while the hero is safe; other attacks count even then.
        if (isAttacking && !wasAttacking && !(attack is Slash or EnemyCharge && IsHeroSafe))
            latest.BeginAttack();
    }

    /// <summary>
    /// Counts a dash in its first step only; isDashing then tells FindAttack that a hit by the body
    /// belongs to it.
    /// </summary>
    void LookAtDash()
    {
        bool wasDashing = isDashing;
        isDashing = foe is { IsMoveAction: true, ActionPattern.Move: ChargeDashMove { AttackRate: not 1 } };
        if (!isDashing || wasDashing)
            return;
        latest = Find(Dash);
        if (!IsHeroSafe)
            latest.BeginAttack();
    }

    void LookAtShots()
    {
        var flying = arena.Hub.BattleUnit.BattleUnitList;
        // However many units appear in one step, they make at most one attack here.
        var released = flying.Where(unit => unit.SoldierUnit == foe && !shots.ContainsKey(unit)).ToList();
        // These attacks are over within the step in which they begin.
        if (foe.ActionPattern.IsMovementAttackNoneAttackMotion && released.Exists(static unit => unit is not EnemyGas))
        {
            latest = Find(NameOf(foe.ActionPattern.Attack));
            latest.BeginAttack();
        }
        else if (!isAttacking && released.Exists(static unit => unit is EnemyExplosionObject))
            latest.BeginAttack();
        // Each shot keeps the tally of its release, even if the foe has begun another attack by
        // the time it lands.
        foreach (var unit in released)
            shots[unit] = latest;
        // A unit that has left the list is forgotten, so it counts as newly released if it appears
        // there again.
        foreach (var gone in shots.Keys.Except(flying).ToList())
            shots.Remove(gone);
    }

    void LookAtWay()
    {
        // Standing is no fault for a foe that flies, warps, isn't in its running animation or is
        // held up by the hero's body.
        bool isOnTheSpot = foe is { IsSky: false, ActionPattern.Move: not WarpMove, SkeletonAnimation.FirstItem.Name: EnemyObject.AnimationRun }
            && Vector2.Distance(foe.Position, lastPosition) < Standstill
            && !foe.Collider.Bounds.Grown(Push).Overlaps(arena.Hero.PolygonCollider2D.Bounds);
        lastPosition = foe.Position;
        // One step that breaks the conditions starts the time anew; only the longest stretch
        // reaches the count.
        standstill = isOnTheSpot ? standstill + Time.FullStep : 0;
        count.LongestStandstill = Math.Max(count.LongestStandstill, standstill);
    }

    void TakeHit(DamageData damage)
    {
        // Poison is credited to the latest attack without asking who caused it, and the hero's
        // conditions are cleared so that it doesn't go on striking.
        if (damage.DamageType == DamageType.Poison)
        {
            latest.Strike(arena.Hero, damage);
            arena.Hero.ConditionManager.Clear();
        }
        else if (damage.AttackRelay is { } relay && relay.SoldierUnit == foe)
            FindAttack(relay.AttackerUnit).Strike(arena.Hero, damage);
    }

    Tally FindAttack(IAttackerUnit attacker)
    {
        // A shot may hit before Look has seen it; then the latest tally takes the hit.
        if (attacker is BaseBattleUnit unit)
            return shots.GetValueOrDefault(unit, latest);
        if (attacker is Slash || attack is EnemyCharge || isDashing)
            return latest;
        // Mere contact is noticed only when it hurts, so each such hit begins an attack of its
        // own.
        var touch = Find(Touch);
        touch.BeginAttack();
        return touch;
    }

    /// <summary>
    /// The side is that of the foe at this moment, seen from the hero.
    /// </summary>
    Tally Find(string name) => count[name, foe.Position.X > arena.Hero.Position.X];

    /// <summary>Its number in the tables, and its kind.</summary>
    string NameOf(EnemyAttack attack)
    {
        if (names.TryGetValue(attack, out string? known))
            return known;
        // An attack doesn't tell its row, so its values are written out and compared with those of
        // the foe's rows. Each row goes through an attack and back first, so that both sides hold
        // just what SetStatus carries. Of equal rows the first wins; if none fits, First throws.
        var written = Write(attack);
        var action = arena.Hub.GetEnemyActionData(foe.EnemyData.ActionId)!;
        var row = action.BeforeActionPatterns.Concat(action.AfterActionPatterns).Select(static pattern => pattern.EnemyAttackData)
            .First(row => Write(Read(row)).Equals(written));
        return names[attack] = $"{row.Id} {attack.AttackPattern}";
    }

    /// <summary>
    /// SetStatus works both ways: here it fills an attack from the row, in Write a row from the
    /// attack.
    /// </summary>
    EnemyAttack Read(EnemyAttackData row)
    {
        var attack = foe.GetMatchEnemyAttack(row.EnemyAttackPattern)!;
        attack.SetStatus(row, isOutput: false);
        return attack;
    }

    static EnemyAttackData Write(EnemyAttack attack)
    {
        var record = new EnemyAttackData();
        attack.SetStatus(record, isOutput: true);
        return record;
    }
}

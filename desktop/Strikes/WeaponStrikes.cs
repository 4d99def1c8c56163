namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>Tries each weapon on a small, a middle and a large foe that stand, walk and hang everywhere round the hero.</summary>
sealed class WeaponStrikes(ArenaPage arena)
{
    const double Watched = 12, Appearance = 5;

    /// <summary>A Bilberry, a Burl and a boss.</summary>
    static readonly int[] foes = [101, 103, 107];

    public static void Print(ArenaPage arena, HashSet<int> ids)
    {
        var watch = new WeaponStrikes(arena);
        var weapons = DataStore.Weapon.LoadMaster()
            .Where(row => row.WeaponType is >= WeaponType.Sword and not WeaponType.Shield && (ids.Count == 0 || ids.Contains(row.Id)));
        foreach (var row in weapons)
            foreach (int foe in foes)
                foreach (var place in FoePlace.All)
                    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{row.Id} {row.WeaponType} {foe} {place.Name} {place.Way}: {Tell(watch.Try(row.Id, foe, place))}"));
    }

    static string Tell(Tally tally) => string.Create(CultureInfo.InvariantCulture,
        $"{100 * tally.Share:0} % of {tally.Attacks}, {tally.BrokenOff} broken off, {tally.MostOnOne} on one, {tally.ShortestPause:0.00} s, {tally.DamageASecond:0} a second");

    public Tally Try(int weaponId, int foeId, FoePlace place)
    {
        var tally = new Tally();
        place.Prepare(arena);
        var data = PlayerWeaponData.Create(weaponId, 0, 1, isDummy: false)!;
        var foe = Call(foeId, place);
        foe.OnReceiveDamage += damage =>
        {
            // The hero throws things, too.
            if (damage.AttackRelay?.AttackerUnit is not CharacterWeapon)
                tally.Strike(foe, damage);
        };
        arena.Hero.PlayerWeaponDeckManager.Set([data]);
        arena.Hero.PlayerWeaponManager.GettingWeapon(data);
        double start = Time.Now;
        var before = WeaponActionStateType.Wait;
        arena.Stepping += Hold;
        while (Time.Now < start + Watched || before is not (WeaponActionStateType.Wait or WeaponActionStateType.Targetting or WeaponActionStateType.AttackStay))
        {
            GameLoop.RunFrame();
            var now = data.Weapon!.ActionState;
            if (before == WeaponActionStateType.AttackStay && now is WeaponActionStateType.Attack or WeaponActionStateType.None && before != now)
                tally.BeginAttack();
            before = now;
        }
        tally.Seconds = Time.Now - start;
        arena.Hero.PlayerWeaponManager.DropWeapon(data);
        arena.Foes.AllDestroy();
        arena.Stepping -= Hold;
        return tally;

        void Hold() => foe.Position = place.At(arena, Time.Now - start);
    }

    EnemyObject Call(int id, FoePlace place)
    {
        arena.Foes.SetEnemyAction(false);
        var foe = (BattleEnemyObject)arena.Foes.GenerateEnemy(id, 1, isIncrease: false, foe => foe.Position = place.At(arena, 0))[0];
        for (double end = Time.Now + Appearance; !(foe.IsAppearance && foe.IsInitialize) && Time.Now < end;)
            GameLoop.RunFrame();
        return foe;
    }
}

namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>
/// Tries whatever throws something at foes by itself, great moves and what combos call, on a small, a middle and a large foe that
/// stand, walk and hang everywhere round the hero.
/// </summary>
sealed class MoveStrikes(ArenaPage arena)
{
    /// <summary>Seconds: the first shots may come so late, and the last ones may live so long.</summary>
    const double Shortest = 1.5, Longest = 20;

    static readonly SkillType[] called = [SkillType.MeteorInvoke, SkillType.ThunderInvoke, SkillType.FreezeInvoke, SkillType.DoubleBallInvoke];

    public static void Print(ArenaPage arena)
    {
        var places = FoePlace.All.Where(place => place.IsRight).ToList();
        Console.WriteLine("So many shots of each move hit a foe, at the right and at the left; damage is told in attacks of the hero:");
        Console.WriteLine($"{"",-24}{string.Concat(places.Select(place => $"{place.Name,-12}"))}of    most on one  shortest pause  damage");
        foreach (var (name, make) in new MoveStrikes(arena).All)
        {
            var tallies = FoePlace.All.ToDictionary(place => place, place => Try(arena, make, place));
            var sum = new Tally();
            foreach (var tally in tallies.Values)
                sum.Add(tally);
            float moves = tallies.Count * HeldFoe.Kinds.Length;
            string hits = string.Concat(places.Select(place => $"{Tell(tallies[place])} {Tell(tallies[place.Mirror()])}".PadRight(12)));
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{name,-24}{hits}{sum.Attacks / moves,-6:0.#}{sum.MostOnOne,11}{sum.ShortestPause,14:0.00} s{sum.Damage / moves / arena.Hero.Attack,8:0.0}"));
        }
    }

    /// <summary>Each with what sets it off before this foe.</summary>
    public IEnumerable<(string Name, Action<EnemyObject> Make)> All =>
    [
        .. KnackRange.All(arena.Hub.TechnicalAttackDataList)
            .Where(row => row.PvpOpponentDamageRate > 0)
            .Select<TechnicalAttackData, (string, Action<EnemyObject>)>(row => ($"{row.TechnicalAttackType}", _ => arena.Hero.MakeAtOnce(row))),
        .. called.Select<SkillType, (string, Action<EnemyObject>)>(type => ($"{type}", foe => Call(type, foe))),
    ];

    /// <summary>On all foes in turn.</summary>
    public static Tally Try(ArenaPage arena, Action<EnemyObject> make, FoePlace place)
    {
        var sum = new Tally();
        foreach (int foe in HeldFoe.Kinds)
            Try(arena, make, place, foe, sum);
        return sum;
    }

    static string Tell(Tally tally) => ((float)tally.Hits / HeldFoe.Kinds.Length).ToString("0.#", CultureInfo.InvariantCulture);

    static void Try(ArenaPage arena, Action<EnemyObject> make, FoePlace place, int foeId, Tally sum)
    {
        place.Prepare(arena);
        using var held = new HeldFoe(arena, place, foeId);
        arena.Hero.SetDirection(place.Way);
        // Each shot has a tally of its own, since many fly at the same time.
        var shots = new Dictionary<object, Tally>();
        held.Foe.OnReceiveDamage += damage =>
        {
            if (damage.AttackRelay?.AttackerUnit is BaseAttackObject shot)
                Watch(shot).Strike(held.Foe, damage);
        };
        double start = Time.Now;
        make(held.Foe);
        do
        {
            GameLoop.RunFrame();
            var flying = arena.Hub.BattleUnit.BattleUnitList;
            foreach (var shot in flying.OfType<BaseAttackObject>())
                Watch(shot);
            foreach (object gone in shots.Keys.Except(flying).ToList())
                if (shots.Remove(gone, out var tally))
                    sum.Add(tally);
        }
        while (Time.Now < start + Shortest || shots.Count > 0 && Time.Now < start + Longest);

        Tally Watch(object shot)
        {
            if (!shots.TryGetValue(shot, out var tally))
            {
                shots.Add(shot, tally = new());
                tally.BeginAttack();
            }
            return tally;
        }
    }

    /// <summary>Carries a weapon with this skill for as long as it takes to call the special attack.</summary>
    void Call(SkillType type, EnemyObject foe)
    {
        var hero = arena.Hero;
        var (weapon, skill) = DataStore.Weapon.LoadMaster()
            .Select(row => PlayerWeaponData.Create(row, 0, row.MaxLevel, isDummy: false))
            .Select(weapon => (weapon, weapon.MagicSkillDataList.FirstOrDefault(skill => skill.SkillType == type)))
            .First(pair => pair.Item2 != null);
        hero.PlayerWeaponDeckManager.Set([weapon]);
        hero.PlayerWeaponManager.GettingWeapon(weapon);
        GameLoop.RunFrame();
        hero.ComboManager.ResetCombo();
        for (int i = 0; i < skill!.ThirdValue; i++)
            hero.ComboManager.OnHitAttack(hero.GetAttackRelay(foe, AttackerType.Enemy, 1, Attribute.None, null, 0));
        GameLoop.RunFrame();
        hero.PlayerWeaponManager.DropWeapon(weapon);
    }
}

/*
 * Measures how well weapons hit by playing the game frame by frame against foes held in set
 * places. Print tries each weapon in each place against each kind of foe and writes a row of
 * shares. Try sets up one such trial, and Attack carries the weapon until the time is over. Both
 * feed one Tally: the foe's damage event reports strikes, while Attack counts attacks from changes
 * of the weapon's state.
 */
namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Battle.Player;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>Tries weapons on a small, a middle and a large foe that stand, walk and hang everywhere round the hero.</summary>
sealed class WeaponStrikes(ArenaPage arena)
{
    /// <summary>Seconds in which the ring turns once.</summary>
    public const double Round = 360 / PlayerWeaponManager.RotationSpeed;

    /// <summary>
    /// Game seconds: the length of one trial, and how long a weapon may stay off the ring before
    /// Attack gives up.
    /// </summary>
    const double Watched = 20, LongestAttack = 10;

    /// <summary>Shares of attacks that hit: what lies below, or so far from the other side, is marked.</summary>
    const float Poor = 0.75f, Uneven = 0.25f;

    /// <param name="ids">None for the first of each kind.</param>
    public static void Print(ArenaPage arena, HashSet<int> ids)
    {
        var watch = new WeaponStrikes(arena);
        // Ids that no weapon has are passed over silently; if none match, only the headings are
        // printed.
        var weapons = ids.Count > 0 ? DataStore.Weapon.LoadMaster().FindAll(row => ids.Contains(row.Id)) : FindKinds();
        var places = FoePlace.All.Where(place => place.IsRight).ToList();
        Console.WriteLine("Of 100 attacks so many hit, at the right and at the left:");
        Console.WriteLine($"{"",-18}{string.Concat(places.Select(place => $"{place.Name,-12}"))}broken off  most on one  shortest pause  damage a second");
        foreach (var row in weapons)
        {
            var tallies = FoePlace.All.ToDictionary(place => place, place => Array.ConvertAll(HeldFoe.Kinds, foe => watch.Try(row, place, foe)));
            if (ids.Count > 0)
                for (int i = 0; i < HeldFoe.Kinds.Length; i++)
                    Print($"against {HeldFoe.Kinds[i]}", place => tallies[place][i]);
            Print($"{row.Id} {NameOf(row)}", place => Sum(tallies[place]));
        }

        void Print(string name, Func<FoePlace, Tally> find)
        {
            var sum = Sum(FoePlace.All.Select(find));
            // Each mirrored place must itself be in FoePlace.All, because find looks it up among
            // the tallies.
            string shares = string.Concat(places.Select(place => Compare(find(place).Share, find(place.Mirror()).Share)));
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{name,-18}{shares}{sum.BrokenOff,10}{sum.MostOnOne,13}{sum.ShortestPause,14:0.00} s{sum.DamageASecond,17:0}"));
        }
    }

    /// <summary>
    /// Starts from a new Tally because Add changes the one it is called on, and these are read
    /// again for other rows. Shares are weighted by attacks: 1 of 2 and 9 of 10 give 10 of 12, so
    /// 83.
    /// </summary>
    static Tally Sum(IEnumerable<Tally> tallies) => tallies.Aggregate(new Tally(), static (sum, one) => sum.Add(one));

    /// <summary>The first of each kind that strikes; books have four kinds of spells.</summary>
    public static List<WeaponData> FindKinds() =>
        [.. DataStore.Weapon.LoadMaster().Where(row => row.WeaponType is >= WeaponType.Sword and not WeaponType.Shield).DistinctBy(row => (row.WeaponType, row.MagicPattern))];

    public static string NameOf(WeaponData row) => row.WeaponType == WeaponType.Magic ? $"{(MagicType)row.MagicPattern}" : $"{row.WeaponType}";

    static string Compare(float right, float left)
    {
        // Shares of 0.9 and 0.7 print as "90 70<", since 0.7 lies below Poor; exactly 0.75 isn't
        // marked.
        string mark = right < Poor || left < Poor || Math.Abs(right - left) > Uneven ? "<" : "";
        return $"{$"{100 * right:0} {100 * left:0}{mark}",-12}";
    }

    public Tally Try(WeaponData weapon, FoePlace place, int foeId, double seconds = Watched)
    {
        var tally = new Tally();
        place.Prepare(arena);
        using var held = new HeldFoe(arena, place, foeId);
        held.Foe.OnReceiveDamage += damage =>
        {
            // The hero throws things, too.
            if (damage.AttackRelay?.AttackerUnit is not CharacterWeapon)
                tally.Strike(held.Foe, damage);
        };
        double start = Time.Now;
        Attack(PlayerWeaponData.Create(weapon, 0, 1, isDummy: false), start + seconds, tally);
        // Measured, not taken from seconds, as the last frame can run past the end.
        tally.Seconds = Time.Now - start;
        return tally;
    }

    /// <summary>Carries the weapon until then.</summary>
    void Attack(PlayerWeaponData data, double end, Tally tally)
    {
        var hero = arena.Hero;
        hero.PlayerWeaponDeckManager.Set([data]);
        hero.PlayerWeaponManager.GettingWeapon(data);
        double begun = Time.Now;
        for (var before = WeaponActionStateType.Wait; Time.Now < end;)
        {
            GameLoop.RunFrame();
            var now = data.Weapon!.ActionState;
            // Wait, AttackStay, Wait never leaves the ring, so it adds one broken off and no
            // attack.
            if (before == WeaponActionStateType.AttackStay && now == WeaponActionStateType.Wait)
                tally.BrokenOff++;
            // A boomerang has no attacks: it should reach a foe each time that it comes by.
            if (data.WeaponType == WeaponType.Boomerang ? Time.Now >= begun + Round : IsOnRing(before) && !IsOnRing(now))
            {
                // Also restarts the limit: a weapon that leaves the ring at 3 s and is still off
                // it after 13 s throws.
                begun = Time.Now;
                tally.BeginAttack();
            }
            else if (!IsOnRing(now) && Time.Now > begun + LongestAttack)
                throw new TimeoutException($"An attack of weapon {data.WeaponData.Id} doesn't end.");
            before = now;
        }
        // Otherwise an attack cut short by the end would pass for a miss: 4 hits in 5 attacks
        // instead of 4 in 4.
        tally.End();
        // The same hero serves the next trial, which brings its own weapon.
        hero.PlayerWeaponManager.DropWeapon(data);
    }

    static bool IsOnRing(WeaponActionStateType state) => state is WeaponActionStateType.Wait or WeaponActionStateType.Targetting or WeaponActionStateType.AttackStay;
}

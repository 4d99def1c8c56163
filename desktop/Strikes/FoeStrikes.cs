/*
 * Measures how often each attack of a foe hits the hero and prints a table in which odd results
 * end with "<". The static Print makes an instance, which walls the arena, and has it print a
 * block for each foe. Such a block rests on Count, which calls Watch from several places for one
 * HeroWay. Watch runs the game frame by frame while a FoeWatch fills the FoeCount. All runs share
 * one arena, so Watch resets the hero before each and clears shots and foes after it.
 */
namespace Tessaron.Desktop;

using System.Globalization;
using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Util;

/// <summary>Lets foes attack a hero who always has his life back, in a room whose walls turn those who need it.</summary>
sealed class FoeStrikes
{
    /// <summary>
    /// One run lasts at most Watched seconds of game time, and Call waits at most Appearance
    /// seconds for a foe to be ready.
    /// </summary>
    const double Watched = 20, Appearance = 5;

    /// <summary>Where foes begin, seen from the hero.</summary>
    const float Near = 2, Far = 4, FlyingHeight = 1.5f;

    /// <summary>Whoever sleeps begins where it sees him.</summary>
    const float Nearest = 0.8f, SightUnit = 0.05f;

    const float RoomWidth = 7;
    const int RoomHeight = 18, FirstOfDuels = 6000;

    /// <summary>Shares of attacks that hit whoever stands still: what lies below, or so far from the other side, is marked.</summary>
    const float Poor = 0.25f, Uneven = 0.4f;

    /// <summary>Fewer attacks tell nothing.</summary>
    const int Few = 4;

    const double LongStandstill = 1;

    readonly ArenaPage arena;
    readonly List<EnemyDetailData> names = ContentTables.Read<EnemyDetailData>("EnemyData.json");

    public FoeStrikes(ArenaPage arena)
    {
        this.arena = arena;
        arena.BuildWalls(RoomWidth, RoomHeight);
    }

    /// <summary>All that a climb can meet.</summary>
    public IEnumerable<EnemyData> Foes => arena.Hub.EnemyDataList.Where(static row => row.Id < FirstOfDuels);

    /// <param name="ids">None for all.</param>
    public static void Print(ArenaPage arena, HashSet<int> ids)
    {
        var strikes = new FoeStrikes(arena);
        Console.WriteLine("Of 100 attacks so many hit, from the hero's right and from his left; then the seconds from hit to hit:");
        Console.WriteLine($"{"",-48}{string.Concat(HeroWay.All.Select(static way => $"{way.Name,-20}"))}");
        foreach (var row in ids.Count > 0 ? arena.Hub.EnemyDataList.Where(row => ids.Contains(row.Id)) : strikes.Foes)
            strikes.Print(row);
    }

    /// <summary>Adds what it does to the hero.</summary>
    /// <param name="place">Where it begins, seen from him.</param>
    /// <param name="isOneHitEnough">Ends with the first hit.</param>
    public void Watch(EnemyData row, float place, HeroWay way, FoeCount count, double seconds = Watched, bool isOneHitEnough = false)
    {
        var hero = arena.Hero;
        arena.Way = Vector2.Zero;
        hero.PlayerReset();
        hero.SetStartPoint(arena.Ground(0));
        // A Notice of 60 gives 60 * 0.05 - 0.8 = 2.2, so a foe meant to begin at 4 begins at 2.2.
        // A Notice of 20 would give 0.2, which Nearest raises to 0.8.
        float sight = Math.Max(Nearest, row.Notice * SightUnit - Nearest);
        var foe = Call(row.Id, Math.Clamp(place, -sight, sight));
        // Made only after Call has returned, so hits during the foe's appearance count for
        // nothing.
        using var watch = new FoeWatch(arena, foe, count);
        double start = Time.Now;
        arena.Stepping += Step;
        // The count may hold hits from earlier calls: with isOneHitEnough, such a count ends the
        // run before its first frame.
        while (Time.Now < start + seconds && foe.IsAlive() && !(isOneHitEnough && !count.IsHarmless))
            GameLoop.RunFrame();
        arena.Stepping -= Step;
        count.Seconds += Time.Now - start;
        // The next run must begin with an empty arena, since HeroWay steers by the first foe in
        // the list.
        arena.Hub.BattleUnit.AllBattleUnitUseEnd();
        arena.Foes.AllDestroy();

        // Looks before it steers, and gives back the hero's life in each step, so that damage
        // doesn't add up over a run.
        void Step()
        {
            watch.Look();
            arena.Way = way.Steer(arena);
            hero.Recovery(hero.MaxHitPoint);
        }
    }

    EnemyObject Call(int id, float place)
    {
        // HeldFoe turns the actions of foes off in the same arena, so they have to be turned on
        // here.
        arena.Foes.SetEnemyAction(true);
        var foe = (BattleEnemyObject)arena.Foes.GenerateEnemy(
            id, 1, isIncrease: false, foe => foe.Position = arena.Ground(place) + new Vector2(0, foe.IsSky ? FlyingHeight : 0))[0];
        // When the time runs out, the foe is returned even though it isn't ready.
        for (double end = Time.Now + Appearance; !(foe.IsAppearance && foe.IsInitialize) && Time.Now < end;)
            GameLoop.RunFrame();
        return foe;
    }

    void Print(EnemyData row)
    {
        // The list keeps the runs from being played again each time the counts are read below.
        var counts = HeroWay.All.Select(way => Count(row, way)).ToList();
        string name = $"{row.Id,5} {names.Find(known => known.Id == UserCommonManager.GetEnemySkeletonId(row.ModelName))?.EnemyName,-21}";
        // An attack seen from both sides, or by several heroes, is named more than once, hence
        // Distinct. Only the hero who stands still decides about the mark.
        foreach (string attack in counts.SelectMany(static count => count.Attacks).Distinct())
            Console.WriteLine($"{name}{attack,-21}{string.Concat(counts.Select(count => $"{Tell(count, attack),-20}"))}{(IsOdd(counts[0], attack) ? "<" : "")}");
        // The others may dodge for ever.
        foreach (var (way, count) in HeroWay.All.Zip(counts).Take(2))
            if (count.IsHarmless)
                Console.WriteLine($"{name}never hits a hero who {way.Name} <");
        double standstill = counts.Max(static count => count.LongestStandstill);
        if (standstill > LongStandstill)
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name}runs on the spot for {standstill:0.0} s <"));
    }

    /// <summary>
    /// Up to 4 * 20 = 80 seconds for the hero who stands, and 2 * 20 = 40 for the others, half of
    /// them from each side.
    /// </summary>
    FoeCount Count(EnemyData row, HeroWay way)
    {
        var count = new FoeCount();
        foreach (float place in way == HeroWay.Stands ? (float[])[Near, -Near, Far, -Far] : [Far, -Far])
            Watch(row, place, way, count);
        return count;
    }

    /// <summary>
    /// The pause divides the seconds of all runs by the hits of this attack alone: 8 hits in 80
    /// seconds show 10.0. Asking for a side without attacks adds an empty tally to the count, which
    /// changes no result.
    /// </summary>
    static string Tell(FoeCount count, string attack)
    {
        Tally right = count[attack, true], left = count[attack, false];
        int hits = right.Hits + left.Hits;
        string pause = hits > 0 ? (count.Seconds / hits).ToString("0.0", CultureInfo.InvariantCulture) : "-";
        return $"{Tell(right),3} {Tell(left),3} {pause,5}";
    }

    /// <summary>
    /// Whole percents, cut off: 2 hits of 3 attacks show 66. A dash means that there was no attack,
    /// unlike 0.
    /// </summary>
    static string Tell(Tally tally) => tally.Attacks > 0 ? $"{100 * tally.Hits / tally.Attacks}" : "-";

    /// <summary>
    /// 1 hit of 5 from one side is 0.2 and gets marked as poor; 0.9 against 0.4 differ by 0.5 and
    /// are marked as uneven. A side with fewer than 4 attacks takes no part in either test.
    /// </summary>
    static bool IsOdd(FoeCount count, string attack)
    {
        Tally right = count[attack, true], left = count[attack, false];
        float rightShare = ShareOf(right), leftShare = ShareOf(left);
        return right.Attacks >= Few && rightShare < Poor || left.Attacks >= Few && leftShare < Poor
            || right.Attacks >= Few && left.Attacks >= Few && Math.Abs(rightShare - leftShare) > Uneven;
    }

    /// <summary>
    /// IsOdd asks for shares before it checks the number of attacks, so none at all must not divide
    /// by zero.
    /// </summary>
    static float ShareOf(Tally tally) => tally.Hits / (float)Math.Max(1, tally.Attacks);
}

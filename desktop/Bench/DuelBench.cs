/*
 * Measures duels from several sides: one played without a window, the way into one, its steps and
 * a replay. Everything happens in order while Lines is walked: the login and the choice of the
 * strongest foe come first, then each part uses what the one before left. The record of the timed
 * duel is what the replay shows later, and the steps are measured in the duel whose opening was
 * timed. Begin opens both kinds of scene, told apart by the key of the data it leaves.
 */
namespace Tessaron.Desktop;

using System.Diagnostics;
using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Pvp;
using Tessaron.Pvp.Input;
using Tessaron.Pvp.Proof;
using Tessaron.Util;

/// <summary>Duels between finished baskets: how soon they begin, and how much time a step, a frame of a replay and a whole one take.</summary>
sealed class DuelBench : IDisposable
{
    const int Foes = 20, Steps = 500, ReplayFrames = 1200, Foe = 6101;
    const float TripleSpeed = 3;

    /// <summary>Seconds of a frame on a usual display.</summary>
    const double Frame = 1 / 60.0;

    readonly PassingGame game = new();
    /// <summary>
    /// Set when Lines begins; Delivery needs it, so no duel can be prepared before that.
    /// </summary>
    PvpUserData strongest = null!;

    public IEnumerable<string> Lines
    {
        get
        {
            FreshTables.Take();
            Neighbours.Login();
            strongest = Neighbours.List(PvpClass.God)[0];
            Neighbours.Become(strongest);
            // The first time the code warms up.
            Play();
            long start = Stopwatch.GetTimestamp();
            var record = Play();
            yield return Frames.Tell("a whole duel without a window", Stopwatch.GetElapsedTime(start).TotalSeconds, "s", 10);
            yield return Frames.Tell("from the choice to the entrance of a duel", Begin(TempKey.ToPvpBattle, Delivery), "s", 2);
            var (milliseconds, garbage) = MeasureSteps();
            yield return Frames.Tell($"a step of a duel with full rings and {Foes} foes", milliseconds, "ms", 2);
            yield return Frames.Tell("  what it leaves behind", garbage, "B", 0);
            // The time isn't wanted here; the call only brings up the replay for the next line.
            Begin(TempKey.ToPvpReplay, (record, WatchPlayerType.MainPlayer));
            yield return Frames.Tell("the slowest frame of a replay at triple speed", MeasureReplay(), "ms", 8);
        }
    }

    PvpDeliveryTempData Delivery => new(
        DataStore.StageName.LoadPvpMaster()[0], strongest, PvpClass.God, 1, 1, [1, 2, 3, 4, 5, 6, 7, 8, 9], SpecialSkillAcquisitionType.Random, WeaponAppearanceType.CurtainRaising,
        isRematch: false, isPractice: true);

    public void Dispose() => game.Dispose();

    PvpReplayLogData Play() => PlayedDuel.Play(Delivery, static duel => Substitute.Play(duel, seed: 1));

    static double Begin<T>(TempKey key, T what)
    {
        Director.I.TempData.Add(key, what);
        // The scene being left may itself be a duel that has faded in. Without this comparison the
        // wait could end at once with the old manager.
        var before = Scene.Find<PvpManager>();
        Director.I.Scene.ChangeScene(SceneName.PvP, saveFlag: false);
        return Frames.WaitFor(() => Scene.Find<PvpManager>() is { IsFadeIn: true } duel && duel != before);
    }

    /// <summary>Of the middle one: some also make foes.</summary>
    static (double Milliseconds, double Garbage) MeasureSteps()
    {
        var duel = Scene.Find<PvpManager>()!;
        while (!duel.PvpGameTimer.IsBattleStart)
            GameLoop.RunFrame();
        // Both sides get the first ten weapons of their decks.
        foreach (var (hero, deck) in new[] { (duel.PlayerObject, duel.PlayerWeaponDeckManager), (duel.MatchPlayerObject, duel.MatchPlayerWeaponDeckManager) })
            foreach (var weapon in deck.PlayerWeaponDeckList.Take(10))
                hero.GettingWeapon(weapon);
        // Room for all values from the start, so the lists needn't grow in the middle of the
        // measurement.
        var times = new List<double>(Steps);
        var garbage = new List<long>(Steps);
        // First come as many that don't count: whatever is shown for the first time makes room for its corners.
        for (int step = -Steps; step < Steps; step++)
        {
            // Replaces fallen foes before the clocks are read, so making them doesn't count. Even
            // steps give them to one side and odd steps to the other.
            while (duel.enemyManager.EnemyList.Count < Foes)
                duel.enemyManager.GenerateEnemy(Foe, step % 2 == 0 ? MemberType.Player : MemberType.MatchPlayer).Position = BattleUtility.I.Stage.NormalCollider2D.Bounds.Center;
            // Counts only what this thread allocates, unlike the measurements in Bench.
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            GameLoop.RunFrame();
            if (step < 0)
                continue;
            garbage.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        garbage.Sort();
        // Each list is sorted by itself, so the two middle values may come from different steps.
        return (times[Steps / 2], garbage[Steps / 2]);
    }

    double MeasureReplay()
    {
        var duel = Scene.Find<PvpManager>()!;
        while (!duel.PvpGameTimer.IsBattleStart)
            GameLoop.RunFrame();
        BattleUtility.I.Time.SetTimeScale(duel.Object, TripleSpeed);
        // At triple speed each frame of 1/60 second moves the replay on by 0.05 seconds.
        game.Host.FrameSeconds = Frame;
        // The first 600 frames warm up and their result is dropped. The 1200 after them cover 20
        // seconds on the display, or 60 of the duel.
        Frames.Slowest(ReplayFrames / 2);
        return Frames.Slowest(ReplayFrames);
    }
}

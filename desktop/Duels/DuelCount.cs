/*
 * Plays duels in which both sides are steered by the program, and prints statistics over their
 * reports. Run hands the work to GameJobs, which gets Play as the way to produce reports; each
 * duel is set up from two listed neighbours, observed by a DuelWatch and passed on through the
 * take callback. With the proof option, a duel is also disturbed, traced and repeated, and what
 * differs goes into its report. Print needs at least one report.
 */
namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Pvp;
using Tessaron.Pvp.Input;
using Tessaron.Pvp.Proof;

/// <summary>Lets the opponent's mind play both sides of duels without a window, and prints how fair and how lively they are.</summary>
static class DuelCount
{
    static readonly int[] boons = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

    const int StepsPerGauge = 300;

    public static void Run(Options options)
    {
        // The choices that Play depends on, written out again as command line words.
        string[] words = options.Proof ? ["--class", options.Classes, "--proof"] : ["--class", options.Classes];
        // An empty list must not reach Print, where Min, Max and Average would throw.
        if (GameJobs.Run<DuelReport>(options, take => Play(options, take), options.Duels, "--duels", words) is { Count: > 0 } duels)
            Print(duels);
    }

    /// <summary>
    /// Order matters: the tables come first, then rank and login, and only then are neighbours
    /// listed. Without tables it returns and delivers no report.
    /// </summary>
    static void Play(Options options, Action<DuelReport> take)
    {
        using var game = new PassingGame();
        if (!FreshTables.Take())
            return;
        FirstSteps.GiveRank();
        Neighbours.Login();
        // Either one class for both sides or two with a colon between them, the player's first. An
        // unknown name makes Enum.Parse throw.
        string[] classes = options.Classes.Split(':');
        var own = Neighbours.List(Enum.Parse<PvpClass>(classes[0]));
        var others = classes.Length == 1 ? own : Neighbours.List(Enum.Parse<PvpClass>(classes[1]));
        for (int i = 0; i < options.Duels; i++)
        {
            // Chances are drawn by the moment at which somebody plays.
            game.Host.CalendarShift += TimeSpan.FromMilliseconds(Random.Shared.Next(1000));
            // One index serves both lists, so it stays below the shorter count: with 30 and 20
            // entries it is 0 to 19. With a single class both sides are the same entry, which
            // leaves the side and chance to decide.
            int place = Random.Shared.Next(Math.Min(own.Count, others.Count));
            Neighbours.Become(own[place]);
            take(Play(others[place], options.Proof ? game.Host : null));
        }
    }

    /// <param name="host">Disturbs both the duel and its replay, which are compared; null when that isn't wanted.</param>
    static DuelReport Play(PvpUserData opponent, HeadlessHost? host)
    {
        var stages = DataStore.StageName.LoadPvpMaster();
        var delivery = new PvpDeliveryTempData(
            stages[Random.Shared.Next(stages.Count)], opponent, opponent.PvpClass, 1, 0, boons, SpecialSkillAcquisitionType.Random,
            (WeaponAppearanceType)Random.Shared.Next(3), isRematch: false, isPractice: true);
        using var tape = new MemoryStream();
        // Set inside the callback, because the watch needs the duel's manager, which exists only
        // once PlayedDuel has begun.
        DuelWatch? watch = null;
        var record = PlayedDuel.Play(delivery, duel =>
        {
            watch = new(duel);
            watch.Begin();
            Substitute.Play(duel, Random.Shared.Next());
            if (host == null)
                return;
            MatchTrace.Write(tape).Follow(duel);
            FillGauges(duel);
        }, Disturb());
        // The trace was written up to its end; the repetition has to read it from the start.
        tape.Position = 0;
        // FillGauges is passed here as well: the replay must get the same points at the same
        // steps, or it would differ for that reason alone.
        if (host != null)
            watch!.Report.Difference = PlayedDuel.Repeat(record, tape, (WatchPlayerType)Random.Shared.Next(2), Disturb(), FillGauges);
        return watch!.Report;

        // Each call draws another seed, so the duel and its replay are disturbed in different ways
        // and should still agree.
        Action<PvpManager?>? Disturb() => host == null ? null : new Disturbance(host, Random.Shared.Next()).Frame;
    }

    /// <summary>So that all great moves are seen again and again.</summary>
    static void FillGauges(PvpManager duel)
    {
        int steps = 0;
        duel.replayManager.StepEndCallback += () =>
        {
            // Steps before the battle starts aren't counted, as the first condition cuts the
            // second short. Both sides get full gauges at steps 300, 600, 900 and so on.
            if (!duel.PvpGameTimer.IsBattleStart || ++steps % StepsPerGauge != 0)
                return;
            duel.PlayerObject.TechnicalAttackManager.AddPoint(TechnicalAttackManager.MaxPoint);
            duel.MatchPlayerObject.TechnicalAttackManager.AddPoint(TechnicalAttackManager.MaxPoint);
        };
    }

    static void Print(List<DuelReport> duels)
    {
        Line($"1P won {duels.Count(duel => duel.Winner == 1)}, 2P {duels.Count(duel => duel.Winner == 2)}, draws {duels.Count(duel => duel.Winner == 0)}.");
        // Hearts are rounded up to whole percents, so 0 means a fall and not merely a sliver of
        // life.
        Line($"They lasted {duels.Min(duel => duel.Seconds):0} to {duels.Max(duel => duel.Seconds):0} s, {duels.Average(duel => duel.Seconds):0} on average; {duels.Count(duel => duel.Seconds < 60)} ended within a minute, {duels.Count(duel => duel.Hearts.Min() == 0)} with a fall.");
        Line($"They had {duels.Average(duel => duel.Waves):0} waves up to level {duels.Average(duel => duel.FoeLevel):0} and {duels.Average(duel => duel.Knacks.Values.Sum()):0.0} knacks on average.");
        // A duel counts once here, however often its lead changed.
        Line($"In {duels.Count(duel => duel.Changes.Exists(at => at > 60))} the lead changed after the first minute.");
        Line($"Nobody was stuck for longer than {duels.Max(duel => duel.Stuck):0.0} s, or rested for longer than {duels.Max(duel => duel.Rest):0} s.");
        // Without the proof option no duel has a difference, and this prints 0.
        Line($"{duels.Count(duel => duel.Difference != null)} weren't repeated.");
        foreach (var knack in duels.SelectMany(duel => duel.Knacks).GroupBy(knack => knack.Key).OrderByDescending(group => group.Sum(knack => knack.Value)))
            Line($"{knack.Sum(made => made.Value),7}  {knack.Key}");

        // Takes a FormattableString because a plain string would already have been formatted in
        // the culture of the machine.
        static void Line(FormattableString text) => Console.WriteLine(text.ToString(CultureInfo.InvariantCulture));
    }
}

/*
 * Fills a DuelReport while a duel runs, by listening to the end of each step and to the start of
 * great moves. Begin has to be called once, before the battle; a second call would count
 * everything double. Steps before the start and after the result are ignored, so the report keeps
 * the state of the last step that counted.
 */
namespace Tessaron.Desktop;

using System.Globalization;
using System.Numerics;
using Tessaron.Engine;
using Tessaron.Pvp;

/// <summary>Watches a duel from its first step to its result.</summary>
sealed class DuelWatch(PvpManager duel)
{
    /// <summary>Whoever gets no farther than this runs on the spot, or only waits.</summary>
    const float Spot = 0.6f, Shelter = 1;

    /// <summary>A lead so small is none.</summary>
    const float SmallestLead = 0.01f;

    /// <summary>
    /// Index 0 is the player's side and 1 the opponent's, here and in the arrays of the report.
    /// </summary>
    readonly PvpPlayerObject[] heroes = [duel.PlayerObject, duel.MatchPlayerObject];
    readonly Stay[] runs = [new(Spot), new(Spot)], rests = [new(Shelter), new(Shelter)];
    /// <summary>
    /// -1 until somebody has led.
    /// </summary>
    int leader = -1;

    public DuelReport Report { get; } = new();

    public void Begin()
    {
        duel.replayManager.StepEndCallback += Step;
        foreach (var hero in heroes)
            hero.TechnicalAttackManager.OnStartTechnicalAttack += move =>
                Report.Knacks[move.TechnicalAttackType.ToString()] = Report.Knacks.GetValueOrDefault(move.TechnicalAttackType.ToString()) + 1;
    }

    void Step()
    {
        if (!duel.PvpGameTimer.IsBattleStart || duel.uIManager.IsResult)
            return;
        // The timer counts down: with 180 s in all and 135 left, 45 have passed.
        Report.Seconds = Pvp.UI.PvpGameTimer.GameTime - duel.PvpGameTimer.GameTimer;
        (Report.Waves, Report.FoeLevel) = (duel.waveManager.NowWave, duel.enemyManager.EnemyLevel);
        for (int i = 0; i < heroes.Length; i++)
        {
            // Rounded up, so 0.4 % still shows as 1 and only a fallen hero has 0.
            Report.Hearts[i] = (int)MathF.Ceiling(Math.Max(heroes[i].GetHitPointRate(), 0) * 100);
            (Report.Level[i], Report.Weapons[i]) = (heroes[i].BattleLevel, heroes[i].PlayerWeaponManager.PlayerWeaponInformationList.Count);
            WatchWay(i);
        }
        WatchLead(heroes[0].GetHitPointRate() - heroes[1].GetHitPointRate());
    }

    void WatchLead(float gap)
    {
        // Within the smallest lead the old leader stays, and the time goes on counting for him. A
        // gap of 0.05 means side 0, -0.05 side 1.
        if (Math.Abs(gap) >= SmallestLead && (gap > 0 ? 0 : 1) is var now && now != leader)
        {
            // The first lead of a duel is no change.
            if (leader >= 0)
                Report.Changes.Add(Report.Seconds);
            leader = now;
        }
        if (leader >= 0)
            Report.Lead[leader] += Time.StepLength;
    }

    void WatchWay(int i)
    {
        var place = heroes[i].Position;
        // Ended before Go below, so a hero who stands still never gathers more than one step of
        // running on the spot. Rests go on whether he moves or not.
        if (!heroes[i].IsMove)
            runs[i].End();
        Report.Rest = Math.Max(Report.Rest, rests[i].Go(place));
        if (runs[i].Go(place) is var running && running > Report.Stuck)
            (Report.Stuck, Report.StuckAt) = (running, string.Create(CultureInfo.InvariantCulture, $"{place.X:0.0} {place.Y:0.0}"));
    }

    /// <summary>For how long somebody has been within a small circle.</summary>
    sealed class Stay(float radius)
    {
        /// <summary>
        /// Where the stay began, not an average of the places since.
        /// </summary>
        Vector2 middle;
        float seconds;

        /// <summary>
        /// A negative time makes the next Go start a new stay wherever the hero is then.
        /// </summary>
        public void End() => seconds = -1;

        public float Go(Vector2 place)
        {
            if (seconds < 0 || Vector2.Distance(place, middle) > radius)
                (middle, seconds) = (place, 0);
            // Added after a restart too, so a new stay already lasts one step.
            return seconds += Time.StepLength;
        }
    }
}

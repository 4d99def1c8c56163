namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Desktop;
using Tessaron.Gallery;

[Collection("game")]
public sealed class FoeStrikesTests
{
    const float Distance = 2.5f;

    /// <summary>Where gravel rains, luck may last.</summary>
    const double MostSeconds = 120;

    /// <summary>Two rounds of the orchestra. For a third one he has no room.</summary>
    const double FewSeconds = 7;

    /// <summary>They sleep, call others, run away, keep to a way of their own, or have fought enough.</summary>
    static readonly int[] harmless = [720, 901, 931, 304, 708, 5061, 5062, 203, 601, 605, 928, 1013];

    /// <summary>Some once bit the air for ever, or hit from one side only. <c>--strikes foes</c> tells more.</summary>
    [Fact]
    public void Each_foe_hits_a_hero_who_stands_still_from_both_sides()
    {
        using var game = new PassingGame();
        var strikes = new FoeStrikes(ArenaPage.Open());
        Assert.Empty(
            from foe in strikes.Foes
            where !harmless.Contains(foe.Id)
            from place in (float[])[Distance, -Distance]
            where !Hits(strikes, foe, place, HeroWay.Stands)
            select $"{foe.Id} at {place}");
    }

    /// <summary>Critics, those of duels, too, and the tureen throw in arcs, which all went over him.</summary>
    [Fact]
    public void Those_who_throw_in_arcs_hit_a_hero_at_their_feet()
    {
        using var game = new PassingGame();
        var arena = ArenaPage.Open();
        var strikes = new FoeStrikes(arena);
        Assert.All(
            arena.Hub.EnemyDataList.Where(static foe => foe.Id is 805 or 835 or 926 or 6503),
            foe => Assert.True(Hits(strikes, foe, Distance, HeroWay.StaysClose)));
    }

    /// <summary>Notes, balls and claps of the orchestra once hit whoever had gone out of their way, too.</summary>
    [Fact]
    public void What_Cricket_Hall_announces_misses_a_hero_who_steps_aside()
    {
        using var game = new PassingGame();
        var strikes = new FoeStrikes(ArenaPage.Open());
        Assert.Empty(
            from foe in strikes.Foes
            where foe.Id is > 800 and < 810
            from place in (float[])[Distance, -Distance]
            where Hits(strikes, foe, place, HeroWay.StepsAside, FewSeconds)
            select $"{foe.Id} at {place}");
    }

    static bool Hits(FoeStrikes strikes, EnemyData foe, float place, HeroWay way, double seconds = MostSeconds)
    {
        var count = new FoeCount();
        strikes.Watch(foe, place, way, count, seconds, isOneHitEnough: true);
        return !count.IsHarmless;
    }
}

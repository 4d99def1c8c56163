/*
 * Makes each move of the hero against a held foe, once on either side, and lists those that never
 * strike. Strikes plays one try in real game frames and watches the damage the foe receives. Any
 * stops at the first hit, so further tries follow only after a miss.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
using Tessaron.Desktop;
using Tessaron.Engine;
using Tessaron.Gallery;

[Collection("game")]
public sealed class MoveStrikesTests
{
    /// <summary>Some moves fall where chance wants it.</summary>
    const int Tries = 4;

    const double MostSeconds = 8;

    [Fact]
    public void Great_moves_and_special_attacks_strike_a_foe_beside_the_hero_on_both_sides()
    {
        using var game = new PassingGame();
        var arena = ArenaPage.Open();
        var near = FoePlace.All.Where(place => place.Name == "near").ToList();
        Assert.Empty(
            from move in new MoveStrikes(arena).All
            from place in near
            where !Enumerable.Range(0, Tries).Any(_ => Strikes(arena, move.Make, place))
            select $"{move.Name} {(place.IsRight ? "right" : "left")}");
    }

    /// <summary>
    /// The arena is shared by all tries, so each one ends by clearing up. An attack still in flight
    /// could otherwise be counted for the next move.
    /// </summary>
    static bool Strikes(ArenaPage arena, Action<EnemyObject> make, FoePlace place)
    {
        const int burl = 103;
        place.Prepare(arena);
        using var held = new HeldFoe(arena, place, burl);
        bool isStruck = false;
        // Damage without a relay, or from another kind of attacker, doesn't count. Once true, the
        // flag stays true whatever hits later.
        held.Foe.OnReceiveDamage += damage => isStruck |= damage.AttackRelay?.AttackerUnit is BaseAttackObject;
        arena.Hero.SetDirection(place.Way);
        make(held.Foe);
        for (double end = Time.Now + MostSeconds; !isStruck && Time.Now < end;)
            GameLoop.RunFrame();
        // Whatever else the move would throw is called off.
        arena.Hero.PlayerReset();
        arena.Hub.BattleUnit.AllBattleUnitUseEnd();
        return isStruck;
    }
}

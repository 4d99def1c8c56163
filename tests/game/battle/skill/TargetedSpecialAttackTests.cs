/*
 * Checks whom kunai, meteors and balls aim at, and when. Run gives one attack to a manager whose
 * target search is replaced by a fixed one, updates it in steps of 0.02 seconds, and records each
 * answer of the search in a list that the tests compare.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;

[Collection("game")]
public sealed class TargetedSpecialAttackTests : IDisposable
{
    readonly StartedBattle battle = new();
    readonly TestUnit owner = new(), near = new(new(3, 0)), far = new(new(0, 6));
    readonly List<ISoldierUnit?> found = [];

    public void Dispose() => battle.Dispose();

    [Fact]
    public void Kunai_fly_in_volleys_and_take_aim_after_some_of_them()
    {
        var kunai = new Kunai(attackCount: 7, directionChangeInterval: 5);
        var volleys = new List<int>();
        Run(kunai, steps: 9, () => volleys.Add(kunai.Thrown));
        // Three, two and two are thrown, three steps apart, which uses up the seven.
        Assert.Equal([3, 3, 3, 5, 5, 5, 7, 7, 7], volleys);
        // Aim is taken at the start and once more after five kunai.
        Assert.Equal(2, found.Count);
    }

    [Fact]
    public void Meteors_go_round_and_draw_a_chance_each_whoever_is_there()
    {
        Run(new MeteorSpecialAttackData(1, Attribute.Fire, AttackerType.Enemy, null, 4, false), steps: 12);
        // Each target is ignored from then on, so the last two meteors find nobody but are still
        // used up.
        Assert.Equal([near, far, null, null], found);
        var chances = new BattleRandom(1);
        for (int i = 0; i < 4; i++)
            chances.Range(0f, 360);
        // Four draws are expected for four meteors. The number of draws must not depend on how
        // many targets were found.
        Assert.Equal(chances.State, owner.Random.State);
    }

    [Fact]
    public void Balls_begin_anew_when_all_in_reach_had_their_turn()
    {
        Run(new DoubleBallSpecialAttackData(1, Attribute.Dark, AttackerType.Enemy, null, 3, false), steps: 30);
        // Three balls need four searches: the third finds nobody, forgets whom it ignored and
        // finds the near one again.
        Assert.Equal([near, far, null, near], found);
    }

    /// <summary>Until it is used up.</summary>
    void Run(SpecialAttackData special, int steps, Action? afterStep = null)
    {
        var manager = new SpecialAttackManager();
        manager.Initialize(10, new(() => owner.Center), owner, SpecialAttackInvokeType.Character, (position, _, _, ignored) =>
        {
            // Offers the near unit first, then the far one, then nobody, according to whom the
            // attack asks to ignore.
            found.Add(ignored.Contains(near) ? ignored.Contains(far) ? null : far : near);
            return found[^1];
        });
        manager.AddSpecialAttack(special);
        for (int i = 0; i < steps; i++)
        {
            manager.Update(0.02f);
            afterStep?.Invoke();
        }
        // Fails also when the steps given are too few to use up the attack.
        Assert.True(special.IsImpossibility);
    }

    sealed class Kunai(int attackCount, int directionChangeInterval)
        : KunaiBoisterousDanceSpecialAttackData(1, AttackerType.Enemy, null, attackCount, directionChangeInterval)
    {
        public int Thrown { get; private set; }

        /// <summary>
        /// Counts the throw and returns no object, so nothing has to fly.
        /// </summary>
        protected override KunaiObject? GetKunaiObject()
        {
            Thrown++;
            return null;
        }
    }
}

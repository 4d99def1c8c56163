/*
 * Checks the order, the using up, the sharing and the ending of special attacks held by a manager.
 * Helpers build an attack, add it to the manager and hand it back, so that a test can ask the
 * manager and then look at the counts of the same object. xUnit makes a new instance for each
 * test, so each starts with an empty manager.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

public class SpecialAttackManagerTests
{
    /// <summary>
    /// Serves both as a number of uses and as a time.
    /// </summary>
    const int Unlimited = SpecialAttackData.InfiniteCount;

    readonly SpecialAttackManager manager = new();

    [Fact]
    public void The_strongest_answers_first_and_the_older_of_equal_ones()
    {
        var (a, b, strongest, d) = (Explosion(2), Explosion(2), Explosion(5), Explosion(2));
        // With false the attacks are listed without being used up, so the strongest still has its
        // single use for the next call.
        Assert.True(manager.TotalInvoke<ExplosionSpecialAttackData>(SpecialAttackType.Explosion, false, out var found));
        Assert.Equal([strongest, a, b, d], found.ToArray());
        Assert.True(manager.Invoke<ExplosionSpecialAttackData>(SpecialAttackType.Explosion, out var first));
        Assert.Same(strongest, first);
        Assert.Equal((0, 1), (strongest.AttackCount, a.AttackCount));
        // The strongest has no use left, so the turn goes to the oldest of the three equal ones.
        manager.Invoke(SpecialAttackType.Explosion, out first);
        Assert.Same(a, first);
    }

    [Fact]
    public void Uses_and_seconds_run_out_unless_they_are_unlimited()
    {
        var (counted, timed) = (AttackUp(count: 1), AttackUp(time: 1));
        // Both answer, which spends the single use of the first. The second answers on until its
        // one second has passed in two updates of half a second.
        Assert.Equal(2, Answers());
        Assert.Equal(1, Answers());
        Assert.Equal(Unlimited, timed.AttackCount);
        manager.Update(0.5f);
        manager.Update(0.5f);
        Assert.Equal(0, Answers());
        Assert.True(counted.IsImpossibility && timed.IsImpossibility);

        // One below the limit is still a real number and goes down by one. Adding 5 to Unlimited -
        // 2 goes past the limit, and from there on the count must stay infinite.
        var nearly = AttackUp(count: Unlimited - 1);
        Answers();
        Assert.Equal(Unlimited - 2, nearly.AttackCount);
        nearly.AddCount(5);
        Answers();
        Assert.True(nearly.IsInfiniteCount);
    }

    [Fact]
    public void Copies_share_the_uses_but_not_the_list()
    {
        var shared = AttackUp(count: 3);
        var copy = new SpecialAttackManager();
        copy.SetSpecialAttackData(manager, SpecialAttackType.AttackUp);
        // Built with Common, because AttackUp would add it to the first manager too.
        copy.AddSpecialAttack(Common(1, Unlimited));
        copy.TotalInvoke(SpecialAttackType.AttackUp);
        // The copy holds the same object, so its use lowers the count from 3 to 2 for both. What
        // was added to the copy must not show up in the first manager.
        Assert.Equal(2, shared.AttackCount);
        Assert.Equal(1, Answers());
    }

    [Fact]
    public void What_is_ended_or_cleared_answers_no_more()
    {
        var special = AttackUp();
        // No meteor is there, which must not keep the second type from being ended.
        manager.EnforceEnd(SpecialAttackType.Meteor, SpecialAttackType.AttackUp);
        Assert.False(special.Invoke());
        int told = 0;
        manager.OnClearCallback += () => told++;
        AttackUp();
        manager.Clear();
        manager.Clear();
        // The second Clear must not call back again.
        Assert.Equal((1, 0), (told, Answers()));
    }

    /// <summary>
    /// Spends one use of each attack that answers, so calling it changes the state under test.
    /// </summary>
    int Answers() => manager.TotalInvoke<CommonSpecialAttackData>(SpecialAttackType.AttackUp, true, out var found) ? found.Length : 0;

    ExplosionSpecialAttackData Explosion(float rate) => Add(new ExplosionSpecialAttackData(rate, 1, null, 1, null));

    CommonSpecialAttackData AttackUp(int count = Unlimited, float time = Unlimited) => Add(Common(count, time));

    static CommonSpecialAttackData Common(int count, float time) => new(0.1f, SpecialAttackType.AttackUp, null, count, time, null);

    T Add<T>(T special) where T : SpecialAttackData
    {
        manager.AddSpecialAttack(special);
        return special;
    }
}

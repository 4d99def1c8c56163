/*
 * Puts freezing, poison and bleeding on a unit through UnitConditionManager and checks how long
 * they last, what they do and whom they tell. Time passes only through conditions.Update, called
 * directly with a step length; no battle frames run. The callback given to Initialize adds the
 * kinds that end to the string ended, in their order, and the tests compare it.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using ConditionData = Tessaron.Battle.ConditionData;

[Collection("game")]
public sealed class ConditionTests : IDisposable
{
    const float Step = 0.02f;

    readonly StartedBattle battle = new();
    readonly SceneObject unit = new("Unit");
    readonly UnitConditionManager conditions = new();
    readonly EnlargementSkeletonAnimation figure;
    string ended = "";

    public ConditionTests()
    {
        figure = unit.Add<EnlargementSkeletonAnimation>();
        conditions.Initialize(type => ended += type + " ");
        conditions.SetSkeletonData(figure);
    }

    public void Dispose() => battle.Dispose();

    [Fact]
    public void Enemies_get_used_to_a_condition_and_forget_it_again()
    {
        var times = new List<float>();
        // Each freeze halves the time of the next, from 4 down to 0.25 seconds, until Upgrade
        // refuses and the loop ends. The second Upgrade inside is refused because one is still
        // running, even though it asks for a longer time.
        while (conditions.Upgrade(new(ConditionType.Freeze, 4, 0), unit, null))
        {
            times.Add(Freeze.AbnormalTime);
            Assert.False(conditions.Upgrade(new(ConditionType.Freeze, 9, 0), unit, null));
            Pass(Freeze.AbnormalTime + Step);
        }
        Assert.Equal([4, 2, 1, 0.5f, 0.25f], times);
        Pass(10.1f);
        Assert.Equal(3, Freeze.ImmunityLevel);
        Pass(10.1f);
        Assert.Equal(2, Freeze.ImmunityLevel);
        Assert.True(conditions.SetIgnoreImmunity(new(ConditionType.Freeze, 4, 0), unit, null));
        // Immunity is ignored here too, but 3 seconds can't replace the 4 that have just begun.
        Assert.False(conditions.SetIgnoreImmunity(new(ConditionType.Freeze, 3, 0), unit, null));
    }

    [Theory]
    [InlineData(3, 0.02f)]
    [InlineData(2.5f, 0.02f)]
    [InlineData(3, 0.5f)]
    public void Poison_takes_something_at_each_full_second_and_at_its_end(float duration, float step)
    {
        conditions.Set(new(ConditionType.Poison, duration, 0.1f), unit, null);
        int taken = 0;
        for (float time = 0; time < duration + 1; time += step)
        {
            conditions.Update(step);
            taken += conditions.GetPoisonDamage(57);
        }
        // 57 * 0.1 is 5.7, cut to 5, and it is taken three times: at 1, 2 and 3 seconds, or at 1,
        // 2 and the end at 2.5. An end that falls on a full second counts once.
        Assert.Equal(15, taken);
        Assert.Equal("Poison ", ended);
    }

    [Fact]
    public void Whoever_asked_hears_of_the_end_once_but_not_when_all_is_cleared()
    {
        int heard = 0;
        conditions.Set(new(ConditionType.Bleeding, 1, 0.3f), unit, _ => heard++);
        Assert.Equal(0.7f, conditions.GetBleedingRate());
        conditions.Clear();
        Assert.Equal(1, conditions.GetBleedingRate());
        for (int i = 0; i < 2; i++)
        {
            // The second round has no callback and must not call the one of the first.
            conditions.Set(new(ConditionType.Bleeding, 1, 0.3f), unit, i == 0 ? _ => heard++ : null);
            Pass(1.1f);
        }
        Assert.Equal((1, "Bleeding Bleeding "), (heard, ended));
    }

    [Fact]
    public void The_longest_condition_gives_the_colour_and_a_saved_battle_goes_on()
    {
        conditions.SetSuspendData(new()
        {
            ConditionDataList =
            [
                new ConditionData(ConditionType.Freeze, 2, 0).Saved(), new ConditionData(ConditionType.Poison, 1.5f, 0.1f).Saved(),
                new() { ConditionType = ConditionType.None, AbnormalTimer = 9 },
            ],
        });
        // A step of 0 sets the colour without using up any time.
        conditions.Update(0);
        Assert.Equal((ConditionManager.FreezeColor, 0.7f), (figure.CoverColor, figure.ColorAmount));
        Assert.True(conditions.IsFreeze());
        Pass(2.1f);
        Assert.Equal(0, figure.ColorAmount);
        Assert.Equal("Poison Freeze ", ended);
    }

    ConditionData Freeze => conditions.ConditionDataList[ConditionType.Freeze];

    void Pass(float time)
    {
        for (float passed = 0; passed < time; passed += Step)
            conditions.Update(Step);
    }
}

/*
 * Checks which special skills a battle offers, how they are drawn, and how earned ones are
 * counted, taken away and restored. The tables given to the started battle define five skills.
 * Begin makes a fresh manager over them, Earn hands skills to it, and Offered and Find read its
 * state. Calling Begin again stands for a new battle, after which nothing is earned.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Skill;
using Tessaron.Data;
using Tessaron.Define;

/// <summary>
/// Attack and critical are two variants of one type number, of which a hero gets three in all. Life belongs to the second world.
/// The last chance may be taken twice, but not any more once it was needed.
/// </summary>
[Collection("game")]
public sealed class SpecialSkillTests : IDisposable
{
    readonly StartedBattle battle = new(
        ("SkillType.json", """[{"a":1},{"a":2},{"a":3},{"a":14,"b":1}]"""),
        ("SpecialSkill.json", """
            [{"a":1,"b":5,"c":0.2,"l":3,"j":1,"e":8,"kk":1},{"a":2,"b":5,"c":30,"l":3,"j":2,"e":5,"kk":1},{"a":3,"b":7,"c":10,"l":9,"d":2,"j":3,"kk":1},
            {"a":9,"b":8,"c":0.4,"l":2,"j":14,"e":1,"kk":1},{"a":100001,"b":100000,"c":10,"l":1,"j":1,"e":2,"kk":1}]
            """));
    SpecialSkillManager skills = null!;
    /// <summary>
    /// Read through a delegate at each query, so a test can change it after Begin.
    /// </summary>
    bool isRevivalUsed;

    public SpecialSkillTests() => Begin();

    public void Dispose() => battle.Dispose();

    [Fact]
    public void Type_numbers_are_drawn_by_the_weight_of_their_first_row_and_variants_alike()
    {
        var random = new BattleRandom(1);
        var counts = new Dictionary<int, int>();
        for (int i = 0; i < 4000; i++)
        {
            int id = (int)skills.GetRandomSpecialSkillData([], random)!.SpecialSkillType;
            counts[id] = counts.GetValueOrDefault(id) + 1;
        }
        Assert.Equal([1, 2, 9], counts.Keys.Order());
        // The number of 9 weighs twice that of 1 and 2: two thirds of 4000 are about 2667, and 1
        // and 2 share the rest with about 667 each. If each variant were weighed by itself, 9
        // would come about 2000 times.
        Assert.InRange(counts[9], 2550, 2780);
        Assert.InRange(counts[1], 580, 750);
    }

    [Fact]
    public void Each_draw_finds_a_skill_also_at_the_very_end_of_the_weights()
    {
        // The next draw is the largest that there is, and the weights leave a rest by rounding.
        var state = new Engine.RandomState(0, unchecked((int)0x831C71C7), 0, 0);
        // This generator spends its draw on the check, so the next line makes another from the
        // same state.
        Assert.Equal(1, new BattleRandom(state).GetValue());
        Assert.Equal(9, (int)skills.GetRandomSpecialSkillData([], new BattleRandom(state))!.SpecialSkillType);
        Assert.Null(skills.GetRandomData([]));
    }

    [Fact]
    public void Skills_are_offered_until_they_are_taken_too_often_and_small_ones_for_ever()
    {
        // Skill 3 is missing as it belongs to the second world, and the small 100001 as long as
        // others are left.
        Assert.Equal([1, 2, 9], Offered());
        // One of the first variant and two of the second make three of their common number, so
        // both disappear.
        Earn(1, 2, 2);
        Assert.Equal([9], Offered());
        isRevivalUsed = true;
        Assert.Equal([100001], Offered());
        Earn(100001, 100001);
        Assert.Equal([100001], Offered());
        // The stage has to be saved before Begin, so that the new manager finds the second world
        // open.
        DataStore.Stage.SaveStage(new() { Id = 2, StageKind = StageKind.NormalStage, Difficulty = 1 });
        Begin();
        Assert.Contains(3, Offered());
    }

    [Fact]
    public void Earned_skills_count_at_once_and_together_with_their_twins()
    {
        Earn(1, 1, 100001);
        // Each skill 1 gives 8 and the small one 2: 8 + 8 + 2 = 18.
        Assert.Equal(18, skills.SkillManager.GetTotalFirstValue(SkillType.AttackUp));
        Assert.Equal((2, 3, 3), (Find(1).GettingCount, Find(1).TotalGettingCount, Find(100001).TotalGettingCount));
        // Two are held, so the third call finds none. It must neither push the count below 0 nor
        // take the small twin, which has the same effect.
        for (int i = 0; i < 3; i++)
            skills.UnfastenSkill(Find(1));
        Assert.Equal(2, skills.SkillManager.GetTotalFirstValue(SkillType.AttackUp));
        Assert.Equal((0, 0, 1), (Find(1).GettingCount, Find(1).TypeNumberGettingCount, Find(1).TotalGettingCount));
        Assert.Equal([Find(100001)], skills.GettingSpecialSkillList);
    }

    [Fact]
    public void A_saved_battle_gives_back_all_skills_also_the_small_ones()
    {
        Earn(2, 100001, 2);
        var saved = new SuspendBattleData { SpecialSkillDataList = [.. skills.SkillManager.SkillControllerList.Select(skill => skill.Saved())] };
        Begin();
        skills.SetSuspendData(saved);
        Assert.Equal([2, 100001, 2], skills.SkillManager.SkillControllerList.Select(skill => (int)skill.SpecialSkillData!.SpecialSkillType));
        // Skill 1 was not earned, but it shares its number with skill 2 and so counts the two of
        // that.
        Assert.Equal((2, 2), (Find(2).GettingCount, Find(1).TypeNumberGettingCount));
    }

    void Begin()
    {
        skills = new();
        skills.Initialize(new(new(() => 1), new()), () => isRevivalUsed);
    }

    IEnumerable<int> Offered() => skills.GetAcquireableSkillList([]).Select(skill => (int)skill.SpecialSkillType);

    /// <summary>
    /// Returns the object of the current manager, so it has to be called anew after Begin. It
    /// throws if the id is missing or there twice.
    /// </summary>
    BattleSpecialSkillData Find(int id) => skills.TotalSpecialSkillDataList.Single(skill => (int)skill.SpecialSkillType == id);

    void Earn(params ReadOnlySpan<int> ids)
    {
        foreach (int id in ids)
            skills.SetEarnedSkill(Find(id));
    }
}

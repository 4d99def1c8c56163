/*
 * Checks the content of duels: maps, music and waves of each stage, the colours that tell fighters
 * apart, and attacks that treat both sides alike. A stage's WaveId leads to a StagePvp table,
 * whose waves name ids that are looked up in foes, the list that the tests share. The colour tests
 * draw figures with and without dyes and compute with the bytes of their pixels. Stages supplies
 * the ids for the tests that run once for each stage.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.UI;

/// <summary>What the stages of duels and their waves can't do without.</summary>
public class DuelContentTests
{
    /// <summary>Places are rounded to hundredths in each step: whoever moves less would stand still.</summary>
    const float LeastSpeed = 5;

    /// <summary>
    /// The Pattern of the referee's row; higher ones are waves.
    /// </summary>
    const int RefereeRow = 0;

    static readonly List<EnemyData> foes = ContentTables.Read<EnemyData>("EnemyStatus.json");

    public static TheoryData<int> Stages => [.. ContentTables.Read<PvpStageNameData>("PvpStageName.json").Select(stage => stage.Id)];

    [Theory]
    [MemberData(nameof(Stages))]
    public void Each_stage_has_maps_music_and_waves_of_its_own_kind(int id)
    {
        var stage = ContentTables.Read<PvpStageNameData>("PvpStageName.json").Single(stage => stage.Id == id);
        Assert.NotEmpty(stage.StageIdList);
        Assert.All(stage.StageIdList, map => Assert.True(Assets.Exists($"StageMapData/PvpStageMapData_{stage.WorldId:0000}_{map:0000}"), $"Map {map}"));
        Assert.NotEqual(default, stage.Bgm);
        // A table may hold rows for other attributes, too; only those of this stage's attribute
        // count here.
        var rows = ContentTables.Read<PvpWaveData>($"StagePvp{stage.WaveId:0000}.json").FindAll(row => row.EnemyAttribute == stage.EnemyAttribute);
        // The inner check wants exactly one referee row, the outer one exactly one enemy in it.
        Assert.Single(Assert.Single(rows, row => row.Pattern == RefereeRow).EnemyIdList);
        var waves = rows.FindAll(row => row.Pattern > RefereeRow);
        Assert.NotEmpty(waves);
        Assert.All(waves, wave => Assert.True(wave.RateValue > 0 && wave.EnemyIdList.Count > 0, $"Wave {wave.Pattern} never comes, or is empty."));
        // Single throws if an id is missing from the enemies' table or stands there twice, so that
        // fails the test as well.
        foreach (var foe in waves.SelectMany(wave => wave.EnemyIdList).Distinct().Select(foe => foes.Single(row => row.Id == foe)))
            Assert.True(
                foe.Attribute == stage.EnemyAttribute && (foe.Type == stage.FirstEnemyType || foe.Type == stage.SecondEnemyType) && foe.Speed >= LeastSpeed,
                $"Foe {foe.Id} doesn't belong here, or is too slow.");
    }

    /// <summary>Whoever doesn't see colours still sees which ones are darker.</summary>
    [Theory]
    [MemberData(nameof(Stages))]
    public void Foes_of_both_sides_differ_at_a_glance(int id)
    {
        var stage = ContentTables.Read<PvpStageNameData>("PvpStageName.json").Single(stage => stage.Id == id);
        var fighters = ContentTables.Read<PvpWaveData>($"StagePvp{stage.WaveId:0000}.json").FindAll(row => row.Pattern > RefereeRow).SelectMany(wave => wave.EnemyIdList);
        foreach (string model in fighters.Distinct().Select(foe => foes.Single(row => row.Id == foe).ModelName))
        {
            var (red, blue) = (ColorOf(model, MemberType.MatchPlayer), ColorOf(model, MemberType.Player));
            // The MatchPlayer side must be both redder and lighter. With (0.8, 0.3, 0.3) against
            // (0.3, 0.3, 0.7) the first difference is 0.5 + 0.4 = 0.9, and the second about 0.45 -
            // 0.34 = 0.11, so both pass.
            Assert.True(red.R - red.B - (blue.R - blue.B) > 0.3f && LightOf(red) - LightOf(blue) > 0.02f, $"{model}: {red} and {blue}");
        }

        static float LightOf(Color color) => 0.3f * color.R + 0.59f * color.G + 0.11f * color.B;

        // Of all that is drawn of it, on average.
        static Color ColorOf(string model, MemberType side)
        {
            string name = FigureKit.FindName(model)!;
            byte[] pixels = FigureKit.Read(name, dye: EnemyLivery.FindDye(name, side)).Art!.Unpack().Pixels;
            // Pixels are four bytes each, with alpha last. Dividing by the sum of alpha, not by
            // the number of pixels, keeps empty space out of the average: two opaque pixels with
            // red 200 and 100 give 300 / 510, about 0.59, however much is empty around them.
            float[] sums = [.. Enumerable.Range(0, 4).Select(channel => pixels.Where((_, i) => i % 4 == channel).Sum(static value => (float)value))];
            return new(sums[0] / sums[3], sums[1] / sums[3], sums[2] / sums[3]);
        }
    }

    /// <summary>Anybody may meet one, and the first rival of all is one's own copy.</summary>
    [Fact]
    public void The_twin_of_each_hero_looks_different()
    {
        foreach (string model in ContentTables.Read<CharacterData>("Character.json").Select(static hero => hero.ModelName).Distinct())
        {
            string name = FigureKit.FindName(model)!;
            var (own, twin) = (Draw(null), Draw(TwinLivery.FindDye(model)));
            // Only pixels that are fully opaque in the hero's own picture count, so soft edges
            // don't. The same indices are used for the twin, which relies on both pictures having
            // the same size.
            int[] seen = [.. Enumerable.Range(0, own.Length / 4).Where(pixel => own[4 * pixel + 3] == byte.MaxValue)];
            // Of 1000 such pixels at least 121 must differ.
            Assert.True(seen.Count(IsOther) > 0.12f * seen.Length, $"{model}: {seen.Count(IsOther)} of {seen.Length}");

            byte[] Draw(Dye? dye) => FigureKit.Read(name, dye: dye).Art!.Unpack().Pixels;
            // The differences of red, green and blue are added up: 30 in each makes 90 and isn't
            // enough, 31 in each is.
            bool IsOther(int pixel) => Enumerable.Range(4 * pixel, 3).Sum(part => Math.Abs(own[part] - twin[part])) > 90;
        }
    }

    /// <summary>A fan begins with the shot at the hero and grows against the clock first: an even one hits better from the left, and the left hero loses.</summary>
    [Fact]
    public void Foes_throw_to_both_sides_alike()
    {
        // From here the ids are followed from table to table: waves to enemies, enemies to their
        // actions, actions to attack patterns, and these to the attacks themselves.
        var fighters = ContentTables.Read<PvpStageNameData>("PvpStageName.json")
            .SelectMany(stage => ContentTables.Read<PvpWaveData>($"StagePvp{stage.WaveId:0000}.json")).SelectMany(wave => wave.EnemyIdList).ToHashSet();
        var actions = foes.Where(foe => fighters.Contains(foe.Id)).Select(foe => foe.ActionId).ToHashSet();
        var attacks = ContentTables.Read<EnemyActionData>("EnemyAction.json").Where(action => actions.Contains(action.Id))
            .SelectMany(action => action.AfterActionPatterns).Select(pattern => pattern.AttackPattern).ToHashSet();
        var fans = ContentTables.Read<EnemyAttackData>("EnemyAttack.json").FindAll(attack => attacks.Contains(attack.Id) && attack.AttackType == EnemyAttackPattern.WayShot);
        // Without this the next check would pass on an empty list.
        Assert.NotEmpty(fans);
        // Finds numbers that end in an even digit: wayNumber=4 and wayNumber=12 fail, wayNumber=5
        // passes.
        Assert.All(fans, fan => Assert.DoesNotMatch("wayNumber=[0-9]*[02468]( |$)", new Battle.Enemy.EnemyParameterNames().Write(fan.AttackType, fan.CommonItems)));
    }

    /// <summary>
    /// It holds both ways: a knack without damage for foes must have none for the other hero.
    /// </summary>
    [Fact]
    public void Each_knack_that_strikes_also_hurts_the_other_hero() => Assert.All(
        ContentTables.Read<TechnicalAttackData>("TechnicalAttack.json"), knack => Assert.Equal(knack.DamageRate > 0, knack.PvpOpponentDamageRate > 0));
}

/*
 * Checks which rows of the master tables a battle takes over when it starts and when a stage is
 * chosen. Each test hands in small tables with rows that fit and rows that do not, and looks at
 * what the hub holds.
 */
namespace Tessaron.Tests;

using Tessaron.Define;

[Collection("game")]
public sealed class BattleTablesTests
{
    [Fact]
    public void Battles_leave_out_skills_that_nobody_knows_and_enemies_keep_what_they_can()
    {
        using var battle = new StartedBattle(
            ("SkillType.json", """[{"a":2},{"a":1,"b":3},{"a":1,"b":9},{"a":777}]"""),
            ("MagicSkill.json", """[{"a":1,"p":1},{"a":2,"p":777},{"a":999,"p":1}]"""),
            ("EnemyMove.json", """[{"a":5,"b":4,"c":2,"d":[1,0]}]"""),
            ("EnemyAction.json", """[{"a":7,"c":[{"a":5,"b":66,"c":1.5}]}]"""));
        var hub = battle.Hub;
        // 777 is left out, the rest is sorted by id, and the double id 1 stays. A search finds its
        // first row, with 3 and not 9.
        Assert.Equal([1, 1, 2], hub.SkillTypeDataList.Select(row => row.Id));
        Assert.Equal(3, hub.GetSkillTypeData(SkillType.AttackUp)!.StackCount);
        Assert.Equal([1], hub.MagicSkillDataList.Select(row => row.Id));
        var pattern = hub.GetEnemyActionData(7)!.BeforeActionPatterns.Single();
        // Move 5 is found, but no attack 66 is given here. The pattern stays all the same, with an
        // attack of Id 0.
        Assert.Equal((1.5f, 2, 0), (pattern.Wait, pattern.EnemyMoveData.MoveTime, pattern.EnemyAttackData.Id));
        Assert.Null(hub.GetWeaponData(-1));
    }

    [Theory]
    [InlineData(StageKind.NormalStage, 2, 3)]
    [InlineData(StageKind.NormalStage, 1, 2)]
    [InlineData(StageKind.PvpStage, 2, 0)]
    public void Treasures_are_those_of_all_floors_and_of_luck_at_this_difficulty(StageKind kind, int difficulty, int count)
    {
        using var battle = new StartedBattle(
            (string.Format(Define.MasterData.StageNormalSettings, 4), """[{"f":1,"j":1},{"f":1,"j":2},{"f":2,"j":2},{"f":2,"j":3}]"""));
        battle.Hub.SetStageSettingData(4, difficulty, kind);
        Assert.Equal(count, battle.Hub.StageSettingsDataList.Count);
    }
}

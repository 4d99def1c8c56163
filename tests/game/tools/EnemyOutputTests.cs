/*
 * Checks the tool that turns an enemy put together by hand into tab-separated rows for the master
 * tables. A test adds status and action components below the manager, has CreateObjectUpdate take
 * them in, names the pair to write by their temporary ids and calls SettingCopyBuffer, which fills
 * four texts: status, action, move and attack. Parts that the tables already have are referred to
 * by their number, and new ones get the next free number. The tests read the cells by position, so
 * a new column shifts their indices.
 */
namespace Tessaron.Tests;

using System.Globalization;
using Tessaron.CreateEnemy;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;
using EnemyActionData = Tessaron.Battle.Enemy.EnemyActionData;

[Collection("game")]
public sealed class EnemyOutputTests : IDisposable
{
    /// <summary>
    /// These stand in a text when it has no new row, starting with a tab like an empty first cell.
    /// </summary>
    const string NoAction = "\t新規行動はありません。", NoMove = "\t新規移動はありません。", NoAttack = "\t新規攻撃はありません。";

    readonly StartedGame game = new();
    readonly CreateEnemyManager manager;

    public EnemyOutputTests()
    {
        // Numbers and lookups rest on the master rows, so without the tables the test stops here.
        Assert.True(FreshTables.Take());
        manager = new SceneObject("Root").Add<CreateEnemyManager>();
    }

    public void Dispose() => game.Dispose();

    /// <summary>All that it is made of is found again among the rows.</summary>
    [Fact]
    public void Each_enemy_put_together_anew_needs_no_row_but_its_own()
    {
        var (status, action) = (Add<CreateEnemyStatus>(), Add<CreateEnemyAction>());
        manager.CreateObjectUpdate();
        (manager.enemyStatusId, manager.enemyActionId) = (status.TemporaryEnemyStatusId, action.TemporaryEnemyActionId);
        foreach (var row in DataStore.Enemy.LoadMaster())
        {
            status.SetEnemyData(new(row));
            // Ignoring the composed actions makes the lookup go to the tables and not to the
            // component being filled.
            action.SetEnemyActionData(manager.GetEnemyActionData(row.ActionId, isIgnoreCreateEnemyAction: true)!);
            manager.SettingCopyBuffer();
            string[] cells = Assert.Single(Rows(manager.statusCopyBufferText));
            Assert.Equal(
                (row.Id, NoAction, NoMove, NoAttack, row.ModelName),
                (row.Id, manager.actionCopyBufferText, manager.moveCopyBufferText, manager.attackCopyBufferText, cells[18]));
            // Cell 19 is the action that the tool found. It may be another number with the same
            // content, so the contents are compared and not the ids.
            var known = manager.GetEnemyActionData(int.Parse(cells[19], CultureInfo.InvariantCulture), isIgnoreCreateEnemyAction: true);
            Assert.Equal<EnemyActionData>(manager.GetEnemyActionData(row.ActionId, isIgnoreCreateEnemyAction: true), known);
        }
    }

    [Fact]
    public void What_the_tables_lack_is_written_once_and_numbered_on()
    {
        var action = Compose();
        Choose(Jump(3.5f), action.afterNoticeActionPatternListOutputMode);
        // The same jump again: both patterns must share one move row, 77, although just the second
        // gets an attack and a wait.
        Choose(Jump(3.5f), action.afterNoticeActionPatternListOutputMode);
        action.afterNoticeActionPatternListOutputMode[1].attack.attackPattern = EnemyAttackPattern.Slash;
        action.afterNoticeActionPatternListOutputMode[1].attack.slash.SetStatus(new() { AttackRate = 9.25f, ColorCode = "FF8800", AttackShootBoneName = EnemyAttackShootBoneType.Shoot_A }, isOutput: false);
        action.afterNoticeActionPatternListOutputMode[1].waitTime = 0.5f;
        manager.SettingCopyBuffer();

        Assert.Equal("200", Assert.Single(Rows(manager.statusCopyBufferText))[0]);
        string[] row = Assert.Single(Rows(manager.actionCopyBufferText));
        // From cell 16 on, a pattern takes three cells: move, attack, wait. The first reads 77, 1,
        // 0, with the known attack 1 for none; the second reads 77, 218, 0.5.
        Assert.Equal(["128", "", "1", "1", "0", "0", "1", "1", "0", "", "", "", "", "", "", "0", "77", "1", "0", "77", "218", "0.5"], row);
        Assert.StartsWith("77\t\tジャンプ\t7\t3.5\t0\t", manager.moveCopyBufferText);
        Assert.Single(Rows(manager.moveCopyBufferText));
        Assert.StartsWith("218\t\t斬撃\t7\t9.25\t1\tShoot_A\t2\tFF8800\t", manager.attackCopyBufferText);

        manager.SettingCopyBuffer();
        // Writing again goes on from the numbers given before, so two outputs can be pasted one
        // after the other without a clash.
        Assert.Equal(("201", "129"), (Rows(manager.statusCopyBufferText)[0][0], Rows(manager.actionCopyBufferText)[0][0]));
        manager.isDevelopmentOutput = false;
        manager.SettingCopyBuffer();
        // Outside development the number follows the highest id below 9000, regardless of the 201
        // just given.
        int last = DataStore.Enemy.LoadMaster().Where(enemy => enemy.Id < 9000).Max(enemy => enemy.Id);
        Assert.Equal($"{last + 1}", Rows(manager.statusCopyBufferText)[0][0]);
    }

    /// <param name="hasAction">Otherwise it goes on as before.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_turns_into_another_brings_its_rows_along(bool hasAction)
    {
        var action = Compose();
        Choose(Jump(3.5f), action.afterNoticeActionPatternListOutputMode);
        (action.hitPointRate, action.isStatusChange) = (30, true);
        var (later, laterAction) = (Add<CreateEnemyStatus>(), Add<CreateEnemyAction>());
        later.SetEnemyData(new(DataStore.Enemy.LoadMaster()[1]));
        Choose(Jump(4.5f), laterAction.beforeNoticeActionPatternListOutputMode);
        action.afterStatusId = later.TemporaryEnemyStatusId;
        // No action has the id 99999, so the later enemy keeps the action of the first.
        action.afterActionId = hasAction ? laterAction.TemporaryEnemyActionId : 99999;
        manager.CreateObjectUpdate();
        manager.SettingCopyBuffer();

        string[][] statuses = Rows(manager.statusCopyBufferText), actions = Rows(manager.actionCopyBufferText);
        Assert.Equal(["200", "201"], statuses.Select(row => row[0]));
        Assert.Equal(hasAction ? ["128", "129"] : ["128"], actions.Select(row => row[0]));
        // Cell 19 of a status is its action. With hasAction the two statuses point to 128 and 129;
        // without it both point to 128, as first and last row are then the same.
        Assert.Equal([actions[0][0], actions[^1][0]], statuses.Select(row => row[19]));
        // The enemy that is turned into is written first and gets 200, so the composed action is
        // the last row. It holds the rate of 30 and points to that 200.
        Assert.Equal(("30", "200"), (actions[^1][46], actions[^1][50]));
    }

    /// <summary>Two that lead to each other have two numbers that agree.</summary>
    [Fact]
    public void Referees_may_change_to_and_fro()
    {
        var first = Compose();
        var second = Add<CreateEnemyAction>();
        Choose(ChangeTo(second), first.afterNoticeActionPatternListOutputMode);
        Choose(ChangeTo(first), second.afterNoticeActionPatternListOutputMode);
        // The jump gives the second action something besides the change, so the two are not alike
        // in shape.
        Choose(Jump(7), second.afterNoticeActionPatternListOutputMode);
        manager.CreateObjectUpdate();
        manager.SettingCopyBuffer();
        var moves = Rows(manager.moveCopyBufferText).ToDictionary(row => row[0]);
        // Follows an action through cell 16 to its first move, whose last cell names the action to
        // change to: 128 leads to 129 and 129 back to 128.
        var actions = Rows(manager.actionCopyBufferText).ToDictionary(row => row[0], row => moves[row[16]][^1]);
        Assert.Equal(("129", "128", 2), (actions["128"], actions["129"], actions.Count));
        Assert.Equal("128", Rows(manager.statusCopyBufferText)[0][19]);

        static EnemyMoveOutputMode ChangeTo(CreateEnemyAction other)
        {
            var mode = new EnemyMoveOutputMode { movePattern = EnemyMovePattern.PvpBossChangeAction };
            // Just the temporary id is known here. The output has to replace it with the number
            // that the other action is given.
            mode.pvpBossChangeAction.SetChangeActionId(other.TemporaryEnemyActionId);
            return mode;
        }
    }

    [Fact]
    public void One_attack_alone_goes_to_the_clipboard()
    {
        var attack = Add<CreateEnemyAttack>();
        attack.attack.attackPattern = EnemyAttackPattern.NoneAttack;
        // The number passed in becomes the first cell as it is. The attack exists in the tables as
        // 1, which duplicationAttackId tells.
        attack.EnemyAttackOutput(31);
        Assert.Equal("31\t\tなし\t1\t1\t1\tCenter\t0\t\t", GameLoop.Host.Clipboard);
        Assert.Equal(1, attack.duplicationAttackId);
    }

    [Fact]
    public void Only_a_whole_body_can_be_written()
    {
        var status = Add<CreateEnemyStatus>();
        manager.CreateObjectUpdate();
        // 5 is not the id of a component but of a row in the tables, and it can be written. A
        // component must first be filled, and its type must not be None.
        manager.enemyStatusId = 5;
        Assert.True(manager.CanCopyBuffer());
        manager.enemyStatusId = status.TemporaryEnemyStatusId;
        Assert.False(manager.CanCopyBuffer());
        status.SetEnemyData(new(DataStore.Enemy.LoadMaster()[0]));
        Assert.True(manager.CanCopyBuffer());
        status.type = Type.None;
        Assert.False(manager.CanCopyBuffer());
    }

    /// <summary>
    /// Gives an empty action to a body copied from the first master row, and makes the pair the one
    /// that is written. Whoever adds more components afterwards has to call CreateObjectUpdate
    /// again.
    /// </summary>
    CreateEnemyAction Compose()
    {
        var (status, action) = (Add<CreateEnemyStatus>(), Add<CreateEnemyAction>());
        status.SetEnemyData(new(DataStore.Enemy.LoadMaster()[0]));
        manager.CreateObjectUpdate();
        (manager.enemyStatusId, manager.enemyActionId) = (status.TemporaryEnemyStatusId, action.TemporaryEnemyActionId);
        return action;
    }

    static EnemyMoveOutputMode Jump(float time)
    {
        var mode = new EnemyMoveOutputMode { movePattern = EnemyMovePattern.JumpMove };
        // MoveTime is reached by its name in the inspector; First throws if no value is called
        // that.
        InspectedValue.Of(mode).First(value => value.Name == "MoveTime").Value = time;
        return mode;
    }

    /// <summary>
    /// Attack and wait keep their defaults, which come out as 1 and 0 in the action row.
    /// </summary>
    static void Choose(EnemyMoveOutputMode move, List<EnemyActionPatternOutputMode> patterns) => patterns.Add(new() { move = move });

    T Add<T>() where T : Component, new() => new SceneObject(typeof(T).Name, manager.Object).Add<T>();

    /// <summary>
    /// Drops the empty piece after a last line break but keeps empty cells, so that positions in a
    /// row stay true.
    /// </summary>
    static string[][] Rows(string text) => [.. text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(row => row.Split('\t'))];
}

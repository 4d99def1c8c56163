/*
 * Puts one enemy on a field made of rows of text and steps it by the tables that a test gives. The
 * constructor writes the tables as JSON for the field, then creates the enemy from its template
 * and sets it up; a Steps component on an object of its own calls ObjectFixedUpdate while the
 * enemy lives. Tests move Target, strike with Hit and go on with Run or RunUntil. Dispose ends the
 * field with all this.
 */
namespace Tessaron.Tests;

using System.Numerics;
using System.Runtime.CompilerServices;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using EnemyActionData = Tessaron.Data.EnemyActionData;
using EnemyAttackData = Tessaron.Data.EnemyAttackData;
using EnemyMoveData = Tessaron.Data.EnemyMoveData;

/// <summary>
/// A bilberry with 100 hit points that runs 2 units a second. It stands in the middle of the second cell, one cell high, and acts
/// as its tables say against a target that is just a point.
/// </summary>
sealed class EnemyInField : IDisposable
{
    /// <summary>
    /// Both have a row in each of the status and action tables; the action of OtherId has no
    /// patterns.
    /// </summary>
    public const int Id = 1, OtherId = 2;

    readonly BattleField ground;
    readonly SceneObject steps = new("Steps");

    /// <param name="weight">0 for one that flies.</param>
    public EnemyInField(EnemyActionData action, EnemyMoveData[] moves, EnemyAttackData[]? attacks = null, float weight = 1, params string[] rows)
    {
        // The tables come first, as SetEnemy further down names the enemy only by its id.
        ground = new(
            rows,
            ("EnemyStatus.json", JsonRecord.Write(new List<EnemyData> { Row(Id, "BattleEnemy_0001", weight), Row(OtherId, "BattleEnemy_0005", 1) })),
            ("EnemyAction.json", JsonRecord.Write(new List<EnemyActionData> { action, new() { Id = OtherId } })),
            ("EnemyMove.json", JsonRecord.Write(moves.ToList())),
            ("EnemyAttack.json", JsonRecord.Write((attacks ?? []).ToList())));
        Enemy = Template.Find("battle/Enemy").Create().Get<BattleEnemyObject>()!;
        Enemy.Object.IsActiveSelf = true;
        Enemy.Position = new Vector2(1.5f, 1) * BattleField.Cell;
        // Read through a function, so a test can move Target at any time without telling the
        // enemy.
        Enemy.TargetPosition.SetReference(() => Target);
        Enemy.SetEnemy(Id, 0);
        // A fixed seed, so that random choices come out the same in each run.
        Enemy.Random.SetSeed(1);
        Enemy.IsAppearance = Enemy.IsActive = true;
        Enemy.Initialize();
        // Figures are given at once, without loading; any name but BattleEnemy_0005 gets the
        // bilberry.
        Enemy.SetSkeletonData += (give, name) => give(FigureKit.Find(name == "BattleEnemy_0005" ? "enemy-cobnut" : "enemy-bilberry"));
        Enemy.SetAnimationData(FigureKit.Find("enemy-bilberry"), isOverride: false);
        steps.Add<Steps>().Enemy = Enemy;
    }

    /// <summary>One that moves in one way all the time.</summary>
    public EnemyInField(EnemyMovePattern move, float[] items, float weight = 1, float time = 100, params string[] rows) : this(
        new() { Id = Id, BeforeActionPatterns = [new() { MovePattern = 1, Wait = 0.01f }], AfterActionPatterns = [new() { MovePattern = 1, Wait = 0.01f }] },
        [new() { Id = 1, MoveType = move, MoveTime = time, CommonItems = [.. items] }], null, weight, rows)
    { }

    public BattleEnemyObject Enemy { get; }
    public Vector2 Target { get; set; }
    public BattleUtility Hub => ground.Hub;

    public void Run(int count = 1) => ground.Run(count);

    /// <summary>Gives the number of steps that it took.</summary>
    public int RunUntil(Func<bool> condition, int most = 500, [CallerArgumentExpression(nameof(condition))] string awaited = "")
    {
        // The condition is checked before each step, so one that holds already gives 0. With most
        // = 20 it has to hold after 19 steps at the latest, as nothing is checked after the
        // twentieth.
        for (int step = 0; step < most; step++)
        {
            if (condition())
                return step;
            Run();
        }
        // The compiler fills awaited with the source text of the condition, so the message shows
        // what was waited for.
        throw new TimeoutException($"{most} steps never came to this: {awaited}");
    }

    public void Hit(float damage, Vector2? from = null, ConditionType? condition = null)
    {
        // Without a place of its own the blow comes from one unit to the right of the enemy's
        // center.
        var relay = new AttackRelay(new Striker(from ?? Enemy.Center + Vector2.UnitX), AttackerType.Enemy, damage, Define.Attribute.None, null, 0);
        if (condition is { } type)
            relay.Bring(new(type, 1, 0.1f));
        Enemy.ReceiveAttack(relay);
    }

    public void Dispose() => ground.Dispose();

    /// <summary>
    /// Speed counts in tenths: 20 makes 2 units a second. ActionId is the same as the id, so each
    /// enemy needs an action under its own number.
    /// </summary>
    static EnemyData Row(int id, string figure, float weight) => new()
    {
        Id = id, ActionId = id, ModelName = figure, Hp = 100, Speed = 20, Attack = 10, Notice = 60, WeightRate = weight, HitBackRate = 1,
    };

    sealed record Striker(Vector2 AttackPosition) : IAttackerUnit
    {
        public AttackerType AttackerType => AttackerType.Player;
    }

    sealed class Steps : Component
    {
        /// <summary>
        /// Set by the constructor right after Add, before the field takes its first step.
        /// </summary>
        public EnemyObject Enemy = null!;

        protected internal override void OnStep()
        {
            // A test may go on running the field after the enemy's death; the enemy itself is then
            // left alone.
            if (Enemy.IsAlive())
                Enemy.ObjectFixedUpdate();
        }
    }
}

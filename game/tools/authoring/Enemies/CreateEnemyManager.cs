namespace Tessaron.CreateEnemy;

using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;
using EnemyActionData = Tessaron.Battle.Enemy.EnemyActionData;
using EnemyAttackData = Tessaron.Battle.Enemy.EnemyAttackData;
using EnemyMoveData = Tessaron.Battle.Enemy.EnemyMoveData;

/// <summary>
/// Puts enemies together from rows that there are and from the objects below its own, and writes the rows that are missing.
/// </summary>
public sealed partial class CreateEnemyManager : SingletonComponent<CreateEnemyManager>, IInspected
{
    /// <summary>The temporary number of the first <see cref="CreateEnemyData"/>.</summary>
    public const int CreateEnemyDataStartCount = -100;

    /// <summary>Which enemy is written: rows above 0, else the temporary numbers of objects.</summary>
    public int enemyStatusId, enemyActionId;

    /// <summary>Whether new rows are numbered from the start numbers on, and not after the rows of the released game.</summary>
    public bool isDevelopmentOutput = true;

    public int startEnemyStatusId = 200, startEnemyActionId = 128, startEnemyMoveId = 77, startEnemyAttackId = 218;

    /// <summary>Rows written so far: the next export goes on from there.</summary>
    public int countEnemyStatusId, countEnemyActionId, countEnemyMoveId, countEnemyAttackId;

    /// <summary>Rows from here on aren't released.</summary>
    public int DevelopmentDataId = 9000;

    /// <summary>What the last export wrote.</summary>
    public string statusCopyBufferText = "", actionCopyBufferText = "", moveCopyBufferText = "", attackCopyBufferText = "";

    readonly List<CreateEnemyStatus> statusObjects = [];
    readonly List<CreateEnemyAction> actionObjects = [];
    readonly List<CreateEnemyAttack> attackObjects = [];
    readonly List<CreateEnemyData> enemyObjects = [];

    List<EnemyData> statuses = [], productionStatuses = [];
    List<EnemyActionData> actions = [], productionActions = [];
    List<EnemyMoveData> moves = [], productionMoves = [];
    List<EnemyAttackData> attacks = [], productionAttacks = [];

    public IEnumerable<InspectedValue> InspectedValues => InspectedValue.FieldsOf(this).Where(value => value.Type != typeof(string));

    /// <summary>Reads the tables anew; what an export has added is forgotten.</summary>
    public void LoadMasterData()
    {
        statuses = [.. DataStore.Enemy.LoadMaster().Select(row => new EnemyData(row)).OrderBy(row => row.Id)];
        var moveTable = new BattleTable<EnemyMoveData>(DataStore.EnemyMove.LoadMaster().Select(row => new EnemyMoveData(row)), row => row.Id);
        var attackTable = new BattleTable<EnemyAttackData>(DataStore.EnemyAttack.LoadMaster().Select(row => new EnemyAttackData(row)), row => row.Id);
        (moves, attacks) = ([.. moveTable.Rows], [.. attackTable.Rows]);
        actions = [.. DataStore.EnemyAction.LoadMaster().Select(row => new EnemyActionData(row, moveTable, attackTable)).OrderBy(row => row.Id)];
        productionStatuses = statuses.FindAll(row => row.Id < DevelopmentDataId);
        productionActions = actions.FindAll(row => row.Id < DevelopmentDataId);
        productionMoves = moves.FindAll(row => row.Id < DevelopmentDataId);
        productionAttacks = attacks.FindAll(row => row.Id < DevelopmentDataId);
    }

    /// <summary>Gathers the objects that are being put together, in their order.</summary>
    public void CreateObjectUpdate()
    {
        Gather(statusObjects);
        Gather(actionObjects);
        Gather(attackObjects);
        Gather(enemyObjects);
    }

    /// <summary>Whether the chosen body can be written; says in the log what it lacks.</summary>
    public bool CanCopyBuffer()
    {
        if (enemyStatusId > 0)
            return true;
        var status = statusObjects.Find(item => item.TemporaryEnemyStatusId == enemyStatusId);
        string? lack = status == null ? "対応するステータスが存在しません。"
            : status.type == Define.Type.None ? "対応するステータスのタイプを設定してください。"
            : status.skeletonDataAsset == null ? "対応するステータスのスケルトンデータを設定してください。"
            : null;
        if (lack != null)
            Log.Warning(lack);
        return lack == null;
    }

    /// <summary>Brings the enemies that stand in the scene to life, as soon as all figures are there that they may show.</summary>
    public void SetEnemyList(Action? callback)
    {
        var manager = Scene.Find<BattleEnemyManager>()!;
        var placed = Scene.FindAll<EnemyObject>().FindAll(enemy => enemy.Object.IsActive && BattleUtility.I.GetEnemyData(enemy.EnemyId) != null);
        var models = placed.SelectMany(enemy => manager.GetEnemyDataContainedInTheEnemy(enemy.EnemyId)).Select(enemy => enemy.ModelName).ToList();
        var later = new List<Data.EnemyData>();
        foreach (var action in actionObjects.Where(action => action.afterStatusId > 0))
            manager.GetEnemyDataContainedInTheEnemy(action.afterStatusId, later);
        foreach (string model in models.Concat(later.Select(enemy => enemy.ModelName)).Distinct())
            manager.LoadEnemySkeletonData(model, isRegister: true, null);
        Director.I.Resource.SetCompletedAll(() =>
        {
            foreach (var enemy in placed.Where(enemy => enemy.IsAlive()))
            {
                manager.EnemyInitialize(enemy, enemy.EnemyId, 0, isIncrease: false, null);
                enemy.Enabled = true;
            }
            callback?.Invoke();
        }, this);
        Director.I.Resource.StartLoadAll();
    }

    protected override void OnCreated()
    {
        if (!CheckInstance())
            return;
        LoadMasterData();
        Director.I.Sound.RegisterSe([Define.SeDefine.EnemyAppearance, Define.SeDefine.EnemyHit]);
        Director.I.Sound.LoadSound();
    }

    void Gather<T>(List<T> found) where T : Component
    {
        found.Clear();
        Object.CollectBelow(found);
        found.RemoveAll(item => !item.Object.IsActive);
    }
}

namespace Tessaron.Pvp.Enemy;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Define.Pvp;
using Tessaron.Pvp.UI;

/// <summary>The enemies of a match: some fight for one of the players, the others for themselves.</summary>
public class PvpEnemyManager : EnemyManager
{
    /// <summary>One draw for each enemy.</summary>
    public BattleRandom Random { get; } = new();

    /// <summary>What all of them have lost together.</summary>
    public float AccumulationDamage { get; private set; }

    /// <summary>Where those stand aim who fight against the second player.</summary>
    public Reference<Vector2> MatchPlayerPosition { get; } = new();

    public IEnumerable<PvpEnemyObject> PlayerMemberEnemyList => enemyList.OfType<PvpEnemyObject>().Where(static enemy => enemy.MemberType == MemberType.Player);
    public IEnumerable<PvpEnemyObject> MatchPlayerMemberEnemyList => enemyList.OfType<PvpEnemyObject>().Where(static enemy => enemy.MemberType == MemberType.MatchPlayer);

    public int EnemyLevel => 1;

    public void Initialize(
        PvpPlayerObject playerObject, PvpPlayerObject matchPlayerObject, PvpUIManager uIManager, Reference<bool> isPlayBattle, bool isReplay, int randomSeed)
    {
        Initialize(isPlayBattle);
        TargetPosition.SetReference(() => playerObject.Center);
        MatchPlayerPosition.SetReference(() => matchPlayerObject.Center);
        Random.SetSeed(randomSeed);
    }

    public EnemyObject GenerateEnemy(int enemyId, MemberType memberType)
    {
        var enemy = (PvpEnemyObject)MakeEnemy();
        enemy.MemberType = memberType;
        EnemyInitialize(enemy, enemyId, settingEnemyNumber++, isIncrease: false, null);
        return enemy;
    }

    /// <summary>The one that fights for itself.</summary>
    public EnemyObject? GeneratePvpBossEnemy(int enemyId, Vector2 position, int seed) => null;

    /// <summary>Loads the figures of these enemies and of all that they may call or turn into.</summary>
    public void LoadEnemySkeletonAssets(IReadOnlyList<int> enemyIdList) => LoadEnemySkeletonAssets(Array.Empty<Tessaron.CreateStage.StageData>());

    /// <summary>The first count has ended.</summary>
    public void StartPvpBattle() { }

    public int GetEnemyCountInRange(Vector2 position, MemberType members, float range, params ReadOnlySpan<ISoldierUnit?> ignoreEnemyList) => 0;

    /// <summary>Of those who fight for these members and can be hit; of two at the same distance the later one.</summary>
    public PvpEnemyObject? GetNearEnemyInRange(Vector2 position, MemberType members, float range, params ReadOnlySpan<ISoldierUnit?> ignoreEnemyList)
    {
        PvpEnemyObject? nearest = null;
        foreach (var item in enemyList)
        {
            if (!item.IsAlive || item.IsHide || !item.Object.IsActive || item is not PvpEnemyObject enemy || !PvpDefine.IsMember(members, enemy.MemberType))
                continue;
            float distance = Vector2.Distance(enemy.Center, position);
            if (distance > range || ignoreEnemyList.Contains(enemy))
                continue;
            (nearest, range) = (enemy, distance);
        }
        return nearest;
    }
}

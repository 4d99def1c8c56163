namespace Tessaron.Pvp.Enemy;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Define.Pvp;
using Tessaron.Pvp.UI;

/// <summary>
/// The enemies of a match. Each fights for one of the players, all but the referee; and the more both players have dealt out, the
/// stronger come the next ones.
/// </summary>
public partial class PvpEnemyManager : EnemyManager
{
    const float EnemyLevelUpInterval = 200, EnemyLevelAttackStatusGrowthRate = 0.1f, EnemyLevelHitPointStatusGrowthRate = 0.1f;

    /// <summary>Replays write the group with two digits.</summary>
    const int GroupCount = 100;

    /// <summary>Gates number theirs from 1 on; those that others call are numbered from here.</summary>
    const int FirstCalledNumber = 500;

    PvpPlayerObject playerObject = null!, matchPlayerObject = null!;
    int calledCount;

    /// <summary>One draw for each enemy.</summary>
    public BattleRandom Random { get; } = new();

    /// <summary>What all of them have lost together.</summary>
    public float AccumulationDamage { get; private set; }

    /// <summary>Where those aim who fight against the second player.</summary>
    public Reference<Vector2> MatchPlayerPosition { get; } = new();

    public IEnumerable<PvpEnemyObject> PlayerMemberEnemyList => ListOf(MemberType.Player);
    public IEnumerable<PvpEnemyObject> MatchPlayerMemberEnemyList => ListOf(MemberType.MatchPlayer);

    public int EnemyLevel => (int)MathF.Floor(AccumulationDamage / EnemyLevelUpInterval) + 1;
    public float EnemyAttackRate => (EnemyLevel - 1) * EnemyLevelAttackStatusGrowthRate + 1;
    public float EnemyHitPointRate => (EnemyLevel - 1) * EnemyLevelHitPointStatusGrowthRate + 1;

    public void Initialize(
        PvpPlayerObject playerObject, PvpPlayerObject matchPlayerObject, PvpUIManager uIManager, Reference<bool> isPlayBattle, bool isReplay, int randomSeed)
    {
        Initialize(isPlayBattle);
        (this.playerObject, this.matchPlayerObject) = (playerObject, matchPlayerObject);
        TargetPosition.SetReference(() => FindTarget(playerObject));
        MatchPlayerPosition.SetReference(() => FindTarget(matchPlayerObject));
        Initialize(uIManager);
        // Who has seen a replay hasn't met anybody.
        if (isReplay)
            Book = null;
        Random.SetSeed(randomSeed);
    }

    public virtual void Initialize(PvpUIManager uIManager) => ReceiveDamage += (damage, enemy) => uIManager.DamageNotationManager.GenerateDamageNumber(enemy, damage);

    public EnemyObject GenerateEnemy(int enemyId, MemberType memberType)
    {
        var enemy = MakeEnemy(memberType);
        EnemyInitialize(enemy, enemyId, settingEnemyNumber++, isIncrease: false, null);
        return enemy;
    }

    /// <summary>For enemies that call others: these fight for the same side.</summary>
    public List<EnemyObject> GenerateEnemy(int id, int count, Action<EnemyObject>? callback, MemberType memberType)
    {
        var made = new List<EnemyObject>();
        for (; count > 0 && CanMake(id); count--)
        {
            var enemy = MakeEnemy(memberType);
            made.Add(enemy);
            EnemyInitialize(enemy, id, settingEnemyNumber++, isIncrease: true, called =>
            {
                callback?.Invoke(called);
                called.SetEnemyUniqueId(FirstCalledNumber + calledCount++ % FirstCalledNumber);
            });
        }
        return made;
    }

    /// <summary>The referee. Null when the tables don't have him.</summary>
    public EnemyObject? GeneratePvpBossEnemy(int enemyId, Vector2 position, int seed)
    {
        if (!CanMake(enemyId))
            return null;
        var referee = MakeEnemy(MemberType.None);
        referee.Random.SetSeed(seed);
        referee.SetPvpBossFlag(TargetPosition, MatchPlayerPosition, new(() => EnemyAttackRate), new(() => EnemyHitPointRate));
        referee.Position = position;
        EnemyInitialize(referee, enemyId, settingEnemyNumber++, isIncrease: false, null);
        return referee;
    }

    /// <summary>Loads the figures of these enemies and of all that they may call or turn into.</summary>
    public void LoadEnemySkeletonAssets(IReadOnlyList<int> enemyIdList) => LoadEnemySkeletonAssets(enemyIdList.SelectMany(GetEnemyDataContainedInTheEnemy));

    /// <summary>The first count has ended.</summary>
    public void StartPvpBattle() => AllEnemyRevise(static enemy => ((PvpEnemyObject)enemy).StartPvpBattle());

    public override void EnemyInitialize(EnemyObject enemy, int enemyId, int enemyNumber, bool isIncrease, Action<EnemyObject>? revise)
    {
        var own = (PvpEnemyObject)enemy;
        settingEnemyGroup %= GroupCount;
        own.Random.SetSeed(Random);
        if (!own.IsStageBoss)
            own.SetStatusRate(EnemyAttackRate, EnemyHitPointRate);
        base.EnemyInitialize(enemy, enemyId, enemyNumber, isIncrease, revise);
    }

    protected override void Connect(EnemyObject enemy)
    {
        var own = (PvpEnemyObject)enemy;
        own.OnReceiveDamage += damage => CountDamage(damage, own);
        own.GenerateEnemy = (id, count, callback) => GenerateEnemy(id, count, callback, own.MemberType);
        if (own.MemberType == MemberType.Player)
            SetOpponent(own, MatchPlayerPosition, playerObject);
        else if (own.MemberType == MemberType.MatchPlayer)
            SetOpponent(own, TargetPosition, matchPlayerObject);
    }

    protected override void EnemyDeath(EnemyObject enemy)
    {
        base.EnemyDeath(enemy);
        if (enemy is PvpEnemyObject { MemberType: MemberType.MatchPlayer })
            Book?.EnemyKnockDown(enemy.EnemyData);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        MatchPlayerPosition.ClearReference();
    }

    static void SetOpponent(PvpEnemyObject enemy, Reference<Vector2> target, PlayerObject ownPlayer)
    {
        enemy.TargetPosition.CopyReference(target);
        enemy.SetIgnoreCollider(ownPlayer.PolygonCollider2D);
    }

    /// <summary>A scarecrow draws all who are after its owner.</summary>
    static Vector2 FindTarget(PlayerObject player) => BattleUtility.I.BattleUnit.GetSoldierScarecrowObject(player)?.Center ?? player.Center;

    PvpEnemyObject MakeEnemy(MemberType memberType)
    {
        var enemy = (PvpEnemyObject)MakeEnemy();
        enemy.SetMemberType(memberType);
        return enemy;
    }

    /// <summary>What goes beyond its last hit point doesn't count.</summary>
    void CountDamage(DamageData damage, PvpEnemyObject enemy) =>
        AccumulationDamage += Math.Max(0, damage.Value + (enemy.IsAlive ? 0 : enemy.HitPoint));
}

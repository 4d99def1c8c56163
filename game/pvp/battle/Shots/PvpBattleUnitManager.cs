namespace Tessaron.Pvp;

using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;

/// <summary>Whatever flies in a match: each finds the opponents of the one for whom it was released.</summary>
public sealed class PvpBattleUnitManager : BattleUnitManager
{
    /// <summary>They know already whom they look for and how fast they are.</summary>
    readonly HashSet<BaseBattleUnit> settledUnits = [];

    WatchPlayerType watchPlayerType;

    /// <summary>The pace of what enemies release against the second player.</summary>
    public Reference<float> OpponentEnemyAttackSpeedRate { get; } = new(static () => 1);

    /// <summary>For units of the second player.</summary>
    [Derived] public BattleUnitSearch MatchPlayerSearchEnemyLocalMethod { get; private set; } = static (_, _, _, _) => null;

    /// <summary>For units that fight for nobody.</summary>
    [Derived] public BattleUnitSearch NoneTypeSearchEnemyLocalMethod { get; private set; } = static (_, _, _, _) => null;

    /// <param name="watch">Whose side of the match is seen.</param>
    public void Initialize(PlayerObject player, PlayerObject matchPlayer, PvpEnemyManager enemyManager, WatchPlayerType watch)
    {
        watchPlayerType = watch;
        EnemyAttackSpeedRate.SetReference(() => player.AbilityManager.GetEnemyAttackSlow());
        OpponentEnemyAttackSpeedRate.SetReference(() => matchPlayer.AbilityManager.GetEnemyAttackSlow());
        SearchUnitLocalMethod = SearchFor(MemberType.MatchPlayer | MemberType.None, matchPlayer);
        MatchPlayerSearchEnemyLocalMethod = SearchFor(MemberType.Player | MemberType.None, player);
        NoneTypeSearchEnemyLocalMethod = (position, range, targetType, ignoreUnit) => targetType switch
        {
            AttackerType.Enemy => enemyManager.GetNearEnemyInRange(position, MemberType.Player | MemberType.MatchPlayer | MemberType.None, range, ignoreUnit),
            AttackerType.Player => Nearer(Nearer(null, player, position, range, ignoreUnit), matchPlayer, position, range, ignoreUnit),
            _ => null,
        };

        BattleUnitSearch SearchFor(MemberType enemies, PlayerObject opponent) => (position, range, targetType, ignoreUnit) =>
        {
            ISoldierUnit? enemy = BattleDefine.IsAttacker(targetType, AttackerType.Enemy) ? enemyManager.GetNearEnemyInRange(position, enemies, range, ignoreUnit) : null;
            return BattleDefine.IsAttacker(targetType, AttackerType.Player) ? Nearer(enemy, opponent, position, range, ignoreUnit) : enemy;
        };
    }

    /// <summary>Nothing hurts, holds up or wipes out what is on its own side.</summary>
    public override bool AreOpponents(BaseBattleUnit battleUnit, object other) => PvpSides.AreOpponents(battleUnit, other);

    /// <summary>It may also hit the other hero then. Against the watched side it looks like a danger again.</summary>
    public override void OnReflected(BaseEnemyShotObject bullet)
    {
        bullet.SetSoldierUnit(bullet.SoldierUnit!, AttackerType.PlayerAndEnemy);
        if (!PvpDefine.IsWatchMember(watchPlayerType, MemberOf(bullet)))
            bullet.SetColor(EnemyShotColor);
    }

    /// <summary>Red hits the watched side, blue the other one, and the referee's purple anybody. Gold would look like money.</summary>
    protected override Color ShotColorOf(BaseBattleUnit unit) => MemberOf(unit) switch
    {
        MemberType.None => ColorDefine.EnemyShotColorList[(int)EnemyShotColorType.Purple],
        var side when PvpDefine.IsWatchMember(watchPlayerType, side) => ColorDefine.EnemyShotColorList[(int)EnemyShotColorType.Blue],
        _ => EnemyShotColor,
    };

    protected override void ObjectSetting(BaseBattleUnit battleUnit)
    {
        if (battleUnit is IPvpWatched watched)
            watched.WatchPlayerType = watchPlayerType;
        battleUnit.Initialize();
        if (settledUnits.Add(battleUnit))
            Settle(battleUnit);
        AddTimeScales(battleUnit);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        MatchPlayerSearchEnemyLocalMethod = null!;
    }

    /// <summary>Its side is asked for at each use, since pooled units change sides.</summary>
    void Settle(BaseBattleUnit unit)
    {
        unit.SearchUnitLocalMethod = (position, range, targetType, ignoreUnit) => SearchOf(unit)(position, range, targetType, ignoreUnit);
        if (unit is BaseEnemyAttackObject enemyAttackObject)
            enemyAttackObject.EnemyAttackSpeedRate = new(() => MemberOf(unit) switch
            {
                MemberType.MatchPlayer => EnemyAttackSpeedRate,
                MemberType.Player => OpponentEnemyAttackSpeedRate,
                _ => 1,
            });
    }

    BattleUnitSearch SearchOf(BaseBattleUnit unit) => MemberOf(unit) switch
    {
        MemberType.MatchPlayer => MatchPlayerSearchEnemyLocalMethod,
        MemberType.Player => SearchUnitLocalMethod,
        _ => NoneTypeSearchEnemyLocalMethod,
    };

    static MemberType MemberOf(BaseBattleUnit unit) => (unit as IPvpMode)?.MemberType ?? MemberType.None;
}

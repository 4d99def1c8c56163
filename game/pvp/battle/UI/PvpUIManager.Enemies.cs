namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;

// Enemies wear the colours of whom they fight, and bear a bar and a shape that tell it, too.
public partial class PvpUIManager
{
    /// <summary>What hangs on those that fight the watched side lies over all else.</summary>
    [Field] SceneObject enemy1PHitPointParent, enemy2PHitPointParent;

    [Field] PvpEnemyHitPointGauge pvpEnemyHitPointGauge;
    [Field] SceneObject enemyCursorOf1P, enemyMarkOf2P;

    readonly EnemyLivery livery = new();
    WatchPlayerType watchPlayer;

    public Task LoadEnemyLivery(IEnumerable<int> enemyIds) =>
        livery.Load(enemyIds.Select(id => BattleUtility.I.GetEnemyData(id)?.ModelName).OfType<string>().Distinct());

    /// <summary>
    /// The referee fights nobody and needs neither. Whoever can't hurt the watched side stands behind all who can, and gives no warning.
    /// </summary>
    public void OnAddEnemyObject(EnemyObject enemy)
    {
        if (enemy.IsStageBoss)
            return;
        var side = FindSide(((PvpEnemyObject)enemy).MemberType);
        bool isDanger = side == MemberType.MatchPlayer;
        var parent = isDanger ? enemy1PHitPointParent : enemy2PHitPointParent;
        if (!isDanger)
            enemy.warningColor = Color.Clear;
        enemy.AddSetSkeletonCallback(dressed =>
        {
            EnemyLivery.PutOn(dressed.SkeletonAnimation, side);
            if (!isDanger)
                dressed.SkeletonAnimation.MeshRenderer.Order -= EnemyObject.LastOrder + 1;
        });
        var gauge = pvpEnemyHitPointGauge.Copy(parent);
        gauge.IsShow = new(() => !enemy.IsHide);
        gauge.SetTargetObject(enemy.hitPointBone.Object);
        gauge.GaugeUpdate(enemy.MaxHitPoint, enemy.HitPoint);
        enemy.HitPointRateCallback += gauge.GaugeUpdate;
        enemy.OnDeathEndCallback += _ => gauge.Object.Destroy();
        gauge.SetMemberType(side);
        gauge.ShowGrowth(((PvpEnemyObject)enemy).GrowthRate);
        if (side is MemberType.MatchPlayer or MemberType.Player)
            (isDanger ? enemyCursorOf1P : enemyMarkOf2P).Copy(gauge.images);
    }

    /// <summary>Whether it comes from the hero at whom nobody looks, or hurts an enemy that only he fights.</summary>
    static bool IsOthersHit(EnemyObject enemy, DamageData damage) => BattleUtility.I.HeroRoom.Hero is PvpPlayerObject seen
        && (seen.MemberType == PvpSides.Of(enemy) || PvpSides.AreOpponents(seen, damage.AttackRelay?.SoldierUnit));

    /// <summary>As if the watched side were the first one.</summary>
    MemberType FindSide(MemberType memberType) =>
        watchPlayer == WatchPlayerType.MainPlayer ? memberType : memberType == MemberType.Player ? MemberType.MatchPlayer : MemberType.Player;
}

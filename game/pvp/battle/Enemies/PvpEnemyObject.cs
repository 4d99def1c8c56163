namespace Tessaron.Pvp.Enemy;

using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>
/// An enemy that fights for one side of a match: it spares that side's hero and passes through him. The referee fights for nobody
/// and can't be defeated.
/// </summary>
public partial class PvpEnemyObject : EnemyObject, IPvpMode
{
    /// <summary>In the number under which replays know it, the side comes before the group, and the group before its own number.</summary>
    const int SideStep = 100000, GroupStep = 1000, RefereeId = -1;

    Collider? ignoreCollider;
    bool isPvpBoss;

    /// <summary>Factors of the referee, who grows while he is there. All others have the strength with which they came.</summary>
    Reference<float> enemyLevelAttackStatusRate = new(static () => 1), enemyLevelHitPointStatusRate = new(static () => 1);

    [Derived] public MemberType MemberType { get; set; }

    public override float Attack => base.Attack * enemyLevelAttackStatusRate;
    public override bool IsAlive => isPvpBoss || base.IsAlive;
    public override bool IsStageBoss => isPvpBoss;
    public override bool IsNoDamageAccepted => isPvpBoss;
    public override int UniqueId => isPvpBoss ? RefereeId : (int)MemberType / 2 * SideStep + Group * GroupStep + base.UniqueId;

    /// <summary>How many times as hard it strikes as one of the first wave.</summary>
    public float GrowthRate => rateAttack;

    public void SetMemberType(MemberType type) => MemberType = type;

    /// <summary>It passes through this one.</summary>
    public void SetIgnoreCollider(Collider collider)
    {
        ignoreCollider = collider;
        OnEnabled();
    }

    /// <summary>Factors of the table's values; hit points count them only before it is initialised.</summary>
    public void SetStatusRate(float rateAttack, float rateHp) => (this.rateAttack, this.rateHp) = (rateAttack, rateHp);

    /// <summary>The first count has ended: it stands as it would after any other wait.</summary>
    public void StartPvpBattle()
    {
        skeletonAnimation.Play(AnimationWait, isLoop: true);
        skeletonAnimation.Player.Advance(0);
        mainBone.BoneUpdate();
        boundingBoxFollower.BoxUpdate();
    }

    public override void OnCollisionPlayer(PlayerObject playerObject)
    {
        if (PvpSides.AreOpponents(this, playerObject))
            base.OnCollisionPlayer(playerObject);
    }

    public override EnemyMove? GetMatchEnemyMove(EnemyMovePattern enemyMovePattern) => EnemyKinds.CreateMove(enemyMovePattern);

    public override EnemyAttack? GetMatchEnemyAttack(EnemyAttackPattern enemyAttackPattern) => enemyAttackPattern switch
    {
        EnemyAttackPattern.EnemyCharge => new PvpEnemyCharge(),
        EnemyAttackPattern.Slash => new PvpSlash(),
        _ => base.GetMatchEnemyAttack(enemyAttackPattern),
    };

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (ignoreCollider != null)
            PolygonCollider2D.Ignore(ignoreCollider);
    }
}

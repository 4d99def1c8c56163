/*
 * Keeps the lists of nearby dangers that the movement decisions read: attacks, gimmicks, predicted
 * explosions and hostile enemies. Notices from two circles carried by the hero fill and empty the
 * first two, while LookForAttacks measures a few kinds of attack itself. Each decision calls
 * LookForAttacks and then ForgetPastDangers before it asks for distances, and ends with SetRadius,
 * so the circles grow as the hero weakens. Predictions are added by PredictExplosion when an enemy
 * is about to blow up and are only dropped and questioned here.
 */
namespace Tessaron.Pvp.Input;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Gimmick;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;
using Tessaron.Util;

// What it sees of its surroundings.
public sealed partial class AutoPlayerController
{
    /// <summary>Circles around the hero, with what tells of touches.</summary>
    public CircleCollider attackObjectSenseArea, hazardousArea;
    public Notice attackObjectSenseAreaNotice, hazardousAreaNotice;

    /// <summary>
    /// Filled from two sides, by the notices of the circle and by LookForAttacks, so additions go
    /// through Remember, which keeps each attack once.
    /// </summary>
    readonly List<IPvpAiRecognitionObject> attackObjectSenseAreaStayRecognitionObjectList = [];
    readonly List<GimmickObject> hazardousAreaStayGimmickList = [];
    readonly List<ExplosionPrediction> explosionPredictionList = [];
    /// <summary>
    /// One list serves all questions to spare allocations. A second call of GetHostileEnemies
    /// empties what an earlier caller still holds.
    /// </summary>
    readonly List<PvpEnemyObject> hostileEnemies = [];

    /// <summary>
    /// Needs playerObject, which Initialize assigns before it calls this.
    /// </summary>
    void ConnectSenses()
    {
        attackObjectSenseArea.Object.SetParent(playerObject.Object);
        hazardousArea.Object.SetParent(playerObject.Object);
        attackObjectSenseAreaNotice.PutOnTriggerEnter(OnRecognitionObjectSenseAreaEnter);
        attackObjectSenseAreaNotice.PutOnTriggerExit(OnRecognitionObjectSenseAreaExit);
        hazardousAreaNotice.PutOnTriggerEnter(OnHazardousAreaEnter);
        hazardousAreaNotice.PutOnTriggerExit(OnHazardousAreaExit);
        // CenterOffset is read again whenever a skeleton is set, so the circles move to the middle
        // of the new one and get their radii at once.
        playerObject.AddSetSkeletonCallback(() =>
        {
            attackObjectSenseArea.Object.LocalPosition = hazardousArea.Object.LocalPosition = playerObject.CenterOffset;
            SetRadius();
        });
    }

    /// <summary>
    /// Both radii scale with Fear. At full hit points they are 2 and 1.3; at half, Fear is 0.5 *
    /// 0.7 + 1 = 1.35, which gives 2.7 and 1.755.
    /// </summary>
    void SetRadius() => (attackObjectSenseArea.Radius, hazardousArea.Radius) = (BattleUnitSenseRadius, HazardousRadius);

    void OnRecognitionObjectSenseAreaEnter(Collider touched)
    {
        // Attacks of its own side and those that don't aim at players are left out here, so the
        // readers of the list needn't ask again.
        if (touched.MainObject().Get<IPvpAiRecognitionObject>() is { } attack && IsAttackYourself(attack))
            Remember(attack);
    }

    void OnRecognitionObjectSenseAreaExit(Collider touched)
    {
        // No filter is needed on the way out, since removing an attack that was never remembered
        // changes nothing.
        if (touched.MainObject().Get<IPvpAiRecognitionObject>() is { } attack)
            attackObjectSenseAreaStayRecognitionObjectList.Remove(attack);
    }

    void OnHazardousAreaEnter(Collider touched)
    {
        // Only these three kinds of gimmick make the hero flee; others with the same tag are
        // ignored.
        if (touched.Object.Tag == "Gimmick"
            && touched.MainObject().Get<GimmickObject>() is { GimmickType: GimmickType.Needle or GimmickType.RollingRod or GimmickType.RollingIronBall } gimmick)
            hazardousAreaStayGimmickList.Add(gimmick);
    }

    void OnHazardousAreaExit(Collider touched)
    {
        if (touched.Object.Tag != "Gimmick")
            return;
        var left = touched.MainObject();
        // Compares scene objects instead of fetching the component again, and takes out every
        // entry of that gimmick at once.
        hazardousAreaStayGimmickList.RemoveAll(gimmick => gimmick.Object == left);
    }

    /// <summary>Whether it can hurt this hero.</summary>
    bool IsAttackYourself(IPvpAiRecognitionObject attack) =>
        !PvpDefine.IsMember(attack.MemberType, MemberType) && BattleDefine.IsAttacker(attack.TargetAttacker, AttackerType.Player);

    void Remember(IPvpAiRecognitionObject attack)
    {
        // The circle and LookForAttacks can both report the same attack. Held once, it is
        // forgotten by a single Remove.
        if (!attackObjectSenseAreaStayRecognitionObjectList.Contains(attack))
            attackObjectSenseAreaStayRecognitionObjectList.Add(attack);
    }

    /// <summary>Beams and what still takes aim touch nothing before it is too late.</summary>
    void LookForAttacks()
    {
        var units = BattleUtility.I.BattleUnit.BattleUnitList;
        for (int i = 0; i < units.Count; i++)
        {
            // Other units are left to the notices of the circle.
            if (units[i] is not (PvpFreezeObject or PvpEnemyLaserObject or PvpSniperShot or PvpTimeBombObject))
                continue;
            var attack = (IPvpAiRecognitionObject)units[i];
            // A laser counts in every state but Convergence, whatever IsActive says; the others
            // count while they are active.
            bool isThere = attack is PvpEnemyLaserObject laser ? laser.Type != EnemyLaserObject.LaserType.Convergence : attack.IsActive;
            // A line is measured across its direction, not from its Position, which may be far
            // away though the beam passes close by.
            float distance = attack.IsLine ? GetLineDistance(attack) : Distance(Center, attack.Position);
            // Half of Range is taken off as the attack's own extent: with a radius of 2 and a
            // Range of 1, it is remembered when its middle is nearer than 2.5. Otherwise it is
            // removed, even if the circle had reported it.
            if (isThere && attackObjectSenseArea.Radius > distance - attack.Range * 0.5f)
                Remember(attack);
            else
                attackObjectSenseAreaStayRecognitionObjectList.Remove(attack);
        }
    }

    /// <summary>
    /// Runs after LookForAttacks, so a laser that was just remembered but is not active goes again.
    /// Dangers that end while still inside a circle are dropped here without waiting for an exit
    /// notice.
    /// </summary>
    void ForgetPastDangers()
    {
        attackObjectSenseAreaStayRecognitionObjectList.RemoveAll(static attack => !attack.IsActive);
        hazardousAreaStayGimmickList.RemoveAll(static gimmick => !gimmick.IsAlive());
        explosionPredictionList.RemoveAll(static prediction => !prediction.IsVigilance);
    }

    /// <summary>From the hero to the way of a beam.</summary>
    float GetLineDistance(IPvpAiRecognitionObject attack) =>
        Math.Abs(BattleUtility.GetVectorCross(Center - attack.Position, attack.AttackVelocity.Normalized()));

    /// <summary>To the skin of the nearest attack.</summary>
    float GetAttackDistance()
    {
        // Squared distances are enough to find the nearest; only the winner is measured and
        // rounded by Distance.
        var (nearest, best) = (Vector2.Zero, float.PositiveInfinity);
        foreach (var attack in attackObjectSenseAreaStayRecognitionObjectList)
        {
            var point = attack.Collider2D.ClosestPoint(Center);
            if (Vector2.DistanceSquared(point, Center) is var distance && distance < best)
                (nearest, best) = (point, distance);
        }
        // With nothing remembered it returns float.MaxValue, so that Math.Min in GetMovement falls
        // back on the distance of the enemy.
        return best < float.PositiveInfinity ? Distance(Center, nearest) : float.MaxValue;
    }

    /// <param name="margin">Further out it counts as inside, too.</param>
    bool IsInExplosion(float margin)
    {
        // Range is a diameter. With a Range of 4, a centre offset of length 0.5 and no margin, the
        // hero is inside below 2 + 0.05 + 0.5 = 2.55. MoveRestrictions passes the length of one
        // step as margin, so the hero stops before it would walk back in.
        foreach (var prediction in explosionPredictionList)
            if (Distance(Center, prediction.Position) < prediction.Range * 0.5f + AttackObjectMarginRange + playerObject.CenterOffset.Length() + margin)
                return true;
        return false;
    }

    /// <summary>All who can hurt it; the list holds until the next question.</summary>
    List<PvpEnemyObject> GetHostileEnemies(float range)
    {
        // Callers may add to the list, as GetToKnowStopEnemyMove does with the enemy it flees
        // from; clearing drops such additions too.
        hostileEnemies.Clear();
        var all = pvpEnemyManager.EnemyList;
        // Hostile covers the other side and enemies that belong to nobody. An enemy exactly at the
        // range still counts.
        for (int i = 0; i < all.Count; i++)
            if (all[i] is PvpEnemyObject enemy && PvpDefine.IsMember(Hostile, enemy.MemberType) && Distance(Center, enemy.Center) <= range)
                hostileEnemies.Add(enemy);
        return hostileEnemies;
    }

    /// <summary>Where an enemy is about to blow up.</summary>
    /// <param name="Position">Its middle.</param>
    /// <param name="IsVigilance">Whether it still is.</param>
    readonly record struct ExplosionPrediction(SceneObject TriggerObject, Reference<Vector2> Position, float Range, Reference<bool> IsVigilance);
}

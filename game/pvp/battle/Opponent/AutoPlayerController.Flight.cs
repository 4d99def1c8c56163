/*
 * Works out the direction in which the automatic player flees from enemies, attacks, gimmicks and
 * expected explosions. AwayForTheEnemys runs straight from a single enemy, looks for a gap among
 * several dangers, and leaves attacks without enemies to RecognitionObjectSenseMove. This sorts
 * them with Judge and steps aside from one of them or weighs two against each other. The lists and
 * freeDirection are shared by all calls and emptied before each use. What was decided also stays
 * in lastMoveType, from which MoveStick sees that it is a flight.
 */
namespace Tessaron.Pvp.Input;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;

// How it gets out of danger.
public sealed partial class AutoPlayerController
{
    readonly FreeDirection freeDirection = new();
    /// <summary>
    /// Once sorted, threats holds the near ones first and the far ones behind them.
    /// </summary>
    readonly List<IPvpAiRecognitionObject> threats = [], farThreats = [];

    /// <summary>The only one from whom it has fled lately.</summary>
    PvpEnemyObject? awayEnemyObject;

    /// <summary>
    /// A Near one makes it step aside; Far ones are weighed only if there is a Near one too.
    /// </summary>
    enum Threat { None, Far, Near }

    Vector2 AwayForTheEnemys(ref bool isImportant, List<PvpEnemyObject> enemies, List<IPvpAiRecognitionObject> attacks)
    {
        lastMoveType = MoveType.HazardousAreaStayEnemyOrAttack;
        if (enemies.Count == 0 && attacks.Count > 0)
            return RecognitionObjectSenseMove(ref isImportant, attacks);
        // A single enemy isn't important and is left in a straight line: with the enemy at (1, 0)
        // and the hero at (3, 0) the way is (1, 0). Anything more crowded counts as important and
        // goes through FindGap.
        if (enemies.Count == 1 && attacks.Count == 0)
        {
            awayEnemyObject = enemies[0];
            isImportant = false;
            return lastVector = (Center - enemies[0].Center).Normalized();
        }
        awayEnemyObject = null;
        isImportant = true;
        return lastVector = FindGap(enemies, attacks).Normalized();
    }

    /// <summary>Between all of them, where there is the most room.</summary>
    Vector2 FindGap(List<PvpEnemyObject> enemies, List<IPvpAiRecognitionObject> attacks)
    {
        freeDirection.Clear();
        // An enemy or a compact attack blocks a single angle, a line a whole arc. Find then
        // chooses among what is left.
        foreach (var enemy in enemies)
            freeDirection.Block(BattleUtility.GetAngle(enemy.Center, Center));
        foreach (var attack in attacks)
            if (attack.IsLine)
                BlockLine(attack);
            else
                freeDirection.Block(BattleUtility.GetAngle(attack.Position, Center));
        return BattleUtility.GetVector(freeDirection.Find());
    }

    /// <summary>From where it begins to the corner of its box where it ends.</summary>
    void BlockLine(IPvpAiRecognitionObject attack)
    {
        var (box, way) = (attack.Collider2D.Bounds, attack.AttackVelocity);
        // The signs of the velocity pick the corner: a way of (1, -1) ends at the right and lower
        // one.
        var corner = new Vector2(way.X > 0 ? box.Max.X : box.Min.X, way.Y > 0 ? box.Max.Y : box.Min.Y);
        float begin = BattleUtility.GetAngle(attack.Position, Center), end = BattleUtility.GetAngle(corner, Center);
        // The side of the line on which the hero is decides which end the arc starts from. Without
        // the swap the arc would run the other way round and block the free part.
        if (BattleUtility.GetVectorCross(Center - attack.Position, way.Normalized()) > 0)
            (begin, end) = (end, begin);
        // An arc across zero must not end below its begin: 350 to 10 is passed on as 350 to 370.
        freeDirection.Block(begin, begin > end ? end + 360 : end);
    }

    /// <summary>Steps out of the way of attacks.</summary>
    Vector2 RecognitionObjectSenseMove(ref bool isImportant, List<IPvpAiRecognitionObject> attacks)
    {
        isImportant = true;
        threats.Clear();
        farThreats.Clear();
        foreach (var attack in attacks)
            if (Judge(attack) is not Threat.None and var threat)
                (threat == Threat.Near ? threats : farThreats).Add(attack);
        // Far attacks alone are no reason to dodge. GetMovement takes over and gets isImportant by
        // reference, so it can still change it.
        if (threats.Count == 0)
            return GetMovement(ref isImportant, MoveType.HazardousAreaStayEnemyOrAttack);
        threats.AddRange(farThreats);
        return threats.Count == 1 ? lastVector = GetWayOut(threats[0], threats[0].AttackVelocity) : AvoidNearestTwo();
    }

    Threat Judge(IPvpAiRecognitionObject attack)
    {
        if (!attack.IsActive)
            return Threat.None;
        // The margin widens only the near zone; the far one is twice the bare reach. With a reach
        // of 1, far ends at 2.
        float reach = playerObject.CenterOffset.Length() + attack.Range * 0.5f + Physics.ContactOffset, near = reach + AttackObjectMarginRange, far = reach * 2;
        if (attack.IsLine)
            return Compare(GetLineDistance(attack), isNear: GetLineDistance(attack) < near);
        float distance = Distance(attack.Position, Center);
        if (IsStandingStill(attack))
            return Compare(distance, isNear: distance < near);
        // It flies away, or won't be here within a second.
        if (BattleUtility.GetVectorDot(Center - attack.Position, attack.AttackVelocity) < 0 || attack.AttackVelocity.Length() < distance)
            return Threat.None;
        // For what flies, its line counts as well as its place. At a distance of 5 and a speed of
        // 6 it is Near if its line passes close enough. If the line misses, only the distance
        // decides.
        return GetLineDistance(attack) < near || distance <= near ? Threat.Near : distance <= far ? Threat.Far : Threat.None;

        Threat Compare(float distance, bool isNear) => isNear ? Threat.Near : distance < far ? Threat.Far : Threat.None;
    }

    /// <summary>Where both can be avoided, or else across the way that they have in common.</summary>
    Vector2 AvoidNearestTwo()
    {
        var (first, second) = FindNearestTwo();
        Vector2 firstWayOut = GetWayOut(first, first.AttackVelocity.Normalized()), secondWayOut = GetWayOut(second, second.AttackVelocity.Normalized());
        // A positive product means that the ways out are less than a right angle apart, so their
        // middle serves both: (1, 0) and (0.6, 0.8) give 0.6 and lead to (0.8, 0.4), normalized.
        // Opposite ones would cancel each other out.
        if (BattleUtility.GetVectorDot(firstWayOut, secondWayOut) > 0)
            return lastVector = ((firstWayOut + secondWayOut) / 2).Normalized();
        // What stands still has no velocity to add, so its way out takes that place.
        var way = ((IsStandingStill(first) ? firstWayOut : first.AttackVelocity) + (IsStandingStill(second) ? secondWayOut : second.AttackVelocity)) / 2;
        return GetSideways(way, (first.Position + second.Position) / 2);
    }

    (IPvpAiRecognitionObject First, IPvpAiRecognitionObject Second) FindNearestTwo()
    {
        // Needs at least two threats; RecognitionObjectSenseMove deals with none and one
        // beforehand.
        var (first, second) = (threats[0], threats[1]);
        float firstDistance = GetSquaredDistance(first), secondDistance = GetSquaredDistance(second);
        for (int i = 2; i < threats.Count; i++)
        {
            float distance = GetSquaredDistance(threats[i]);
            if (firstDistance > distance)
                (first, firstDistance) = (threats[i], distance);
            else if (secondDistance > distance)
                (second, secondDistance) = (threats[i], distance);
        }
        return (first, second);

        // Measured to the nearest point of the collider, so a large attack counts from its edge.
        // Squares are enough for comparing.
        float GetSquaredDistance(IPvpAiRecognitionObject attack) => Vector2.DistanceSquared(attack.Collider2D.ClosestPoint(Center), Center);
    }

    /// <summary>Away from what stands still, and off the way of what flies.</summary>
    Vector2 GetWayOut(IPvpAiRecognitionObject attack, Vector2 way) =>
        IsStandingStill(attack) ? (Center - attack.Position).Normalized() : GetSideways(way, attack.Position);

    /// <summary>To the side of the way on which the hero is, as long as the way.</summary>
    Vector2 GetSideways(Vector2 way, Vector2 position) =>
        BattleUtility.GetVectorCross(Center - position, way) >= 0 ? new(way.Y, -way.X) : new(-way.Y, way.X);

    /// <summary>
    /// Must be asked before a velocity is used as a direction, since one near zero doesn't give
    /// any.
    /// </summary>
    static bool IsStandingStill(IPvpAiRecognitionObject attack) => attack.AttackVelocity.IsNear(Vector2.Zero);

    /// <summary>
    /// Only the nearest gimmick sets the direction; others don't bend it. Of two at the same
    /// distance the first in the list counts.
    /// </summary>
    Vector2 HazardousGimmickMove()
    {
        var (nearest, best) = (Center, float.PositiveInfinity);
        foreach (var gimmick in hazardousAreaStayGimmickList)
            if (Distance(gimmick.Position, Center) is var distance && distance < best)
                (nearest, best) = (gimmick.Position, distance);
        return (Center - nearest).Normalized();
    }

    /// <summary>
    /// Follows the same rule for explosions to come: with one at 3 and one at 2 it runs straight
    /// away from the second.
    /// </summary>
    Vector2 ExplosionPredictionMove()
    {
        var (nearest, best) = (Center, float.PositiveInfinity);
        foreach (var prediction in explosionPredictionList)
            if (Distance(prediction.Position, Center) is var distance && distance < best)
                (nearest, best) = (prediction.Position, distance);
        return (Center - nearest).Normalized();
    }
}

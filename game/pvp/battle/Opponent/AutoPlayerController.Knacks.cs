/*
 * Decides when the automatic player makes a great move, picks one by weighted chance and finds the
 * places where warps end. ConnectKnacks has to run first: it supplies Random and the two actions
 * and listens to the hero's TechnicalAttackManager. Points gained there start a short timer, and
 * when it runs out TechnicalAttackUpdate either answers a time stop or lets StartTechnicalAttack
 * choose. isTechnicalAttackMeasure keeps a single decision open at a time, and EndMeasure closes
 * it. The number and order of draws from Random are part of the behaviour, so a change to them
 * alters everything drawn later.
 */
namespace Tessaron.Pvp.Input;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

// When it makes its great moves, and which. All chances come from its hero's stream, in a fixed order.
public sealed partial class AutoPlayerController
{
    /// <summary>Where it looks for room: so many tries for so many places, so far away at least.</summary>
    const int PlaceTryCount = 300, PlaceCount = 10;
    /// <summary>
    /// Enemies within PlaceEnemyRange of a place count against it.
    /// </summary>
    const float PlaceDistance = 2, PlaceEnemyRange = 3;

    readonly List<(TechnicalAttackOperationData Operation, float Priority)> usable = [];
    readonly List<Vector2> places = [];

    /// <summary>It has made one already.</summary>
    bool isUseTechnicalAttack;

    /// <summary>It is about to make up its mind; the second one, to answer a time stop.</summary>
    bool isTechnicalAttackMeasure, isTechnicalAttackMeasureTimeStop;

    /// <summary>
    /// Both run on below zero. The first matters only while a decision is open, the second only
    /// while a warp hides the hero.
    /// </summary>
    float userTechnicalAttackTimer, randomWarpMoveTimer;
    Vector2 shadowShiftTargetPosition;

    /// <summary>Where all its chances come from: its hero's stream, unless it plays in the place of a person.</summary>
    [Derived] public BattleRandom Random { get; set; } = null!;

    /// <summary>Makes a great move, and says where a warp ends. Who plays in the place of a person taps for both.</summary>
    [Derived] public Action<TechnicalAttackOperationData> MakeKnack { get; set; } = null!;

    [Derived] public Action<Vector2> EndWarp { get; set; } = null!;

    TechnicalAttackManager Knacks => playerObject.TechnicalAttackManager;

    /// <summary>
    /// Overwrites Random, MakeKnack and EndWarp, so whoever wants others has to set them after
    /// this. The handlers read Random only when they are called and follow such a change.
    /// </summary>
    void ConnectKnacks()
    {
        (Random, MakeKnack, EndWarp) = (playerObject.Random, Knacks.StartTechnicalAttack, playerObject.AbilityManager.SetWarpPosition);
        Knacks.OnAddPointCallback += _ =>
        {
            // More points while the timer runs neither draw a chance nor prolong it.
            if (userTechnicalAttackTimer <= 0)
                StartTechnicalAttackTimer(Random.Range(0.1f, 0.2f));
        };
        Knacks.OnStartTechnicalAttack += operation =>
        {
            // A shadow shift gets its target as soon as it starts. A warp gets only a delay of
            // about a second, and its place is chosen when that is over.
            if (operation.TechnicalAttackType == TechnicalAttackType.ShadowShift)
                shadowShiftTargetPosition = GetNoneEnemyPosition();
            else if (operation.TechnicalAttackType == TechnicalAttackType.Warp)
                randomWarpMoveTimer = Random.Range(0.9f, 1.1f);
        };
    }

    void StartTechnicalAttackTimer(float timer)
    {
        if (!isTechnicalAttackMeasure)
            (isTechnicalAttackMeasure, userTechnicalAttackTimer) = (true, timer);
    }

    void TechnicalAttackUpdate()
    {
        // Replaces a timer that is already running, since the answer to a time stop takes its own
        // 1 to 1.3 seconds. The second flag keeps this from being drawn anew at each step.
        if (playerObject.IsTimeStop && !isTechnicalAttackMeasureTimeStop && FindTimeStop() != null)
        {
            userTechnicalAttackTimer = Random.Range(1, 1.3f);
            isTechnicalAttackMeasure = isTechnicalAttackMeasureTimeStop = true;
        }
        float deltaTime = BattleUtility.I.Time.DeltaTime;
        userTechnicalAttackTimer -= deltaTime;
        randomWarpMoveTimer -= deltaTime;
        if (isTechnicalAttackMeasure && userTechnicalAttackTimer <= 0)
        {
            // If the time stop is over before the timer is, the decision goes on as an ordinary
            // one.
            if (playerObject.IsTimeStop && isTechnicalAttackMeasureTimeStop)
            {
                AnswerTimeStop();
                return;
            }
            StartTechnicalAttack();
        }
        // No place is chosen as long as the hero's own time stands still.
        if (playerObject.LocalTimeScale > 0 && randomWarpMoveTimer <= 0 && IsHidden())
            EndWarp(GetNoneEnemyPosition());
    }

    void AnswerTimeStop()
    {
        // Looked up again, because the move may have become unusable since the timer began. The
        // decision then stays open and is tried again at the next step.
        if (FindTimeStop() is not { } timeStop)
            return;
        MakeKnack(timeStop);
        EndMeasure();
    }

    void EndMeasure()
    {
        isTechnicalAttackMeasure = isTechnicalAttackMeasureTimeStop = false;
        userTechnicalAttackTimer = 0;
    }

    /// <summary>
    /// The first usable one in the order of the list, or null.
    /// </summary>
    TechnicalAttackOperationData? FindTimeStop()
    {
        var all = Knacks.TechnicalAttackOperationDataList;
        for (int i = 0; i < all.Count; i++)
            if (all[i].TechnicalAttackType == TechnicalAttackType.TimeStop && IsUsable(all[i]))
                return all[i];
        return null;
    }

    /// <summary>A warp has taken the hero away.</summary>
    bool IsHidden() =>
        playerObject.SpecialAttackManager!.TotalInvoke<WarpSpecialAttackData>(SpecialAttackType.Warp, isAllInvoke: false, out var warps) && warps[0].IsWarpMove;

    /// <summary>Makes one of those that it can make now, if it doesn't hold back.</summary>
    void StartTechnicalAttack()
    {
        // Closed before the chance is taken, so holding back also ends this decision, and the next
        // points can open another.
        EndMeasure();
        if (!BattleUtility.IsProbability(1 - GetHoldBackRate(), Random))
            return;
        GetTechnicalAttackOperationDataList();
        if (usable.Count == 0)
            return;
        isUseTechnicalAttack = true;
        float total = 0;
        foreach (var (_, priority) in usable)
            total += priority;
        // Each move owns a stretch as long as its priority. With priorities 1 and 3, a draw of 0.5
        // falls to the first; a draw of 2 leaves 1 after the first and falls to the second.
        float left = Random.Range(0, total);
        foreach (var (operation, priority) in usable)
        {
            left -= priority;
            if (left > 0)
                continue;
            MakeKnack(operation);
            return;
        }
    }

    /// <summary>It saves for better moves, the less so the weaker it gets.</summary>
    float GetHoldBackRate()
    {
        // With a gauge of 2 and half of the hit points this gives 0.6 * 0.7 = 0.42, and before the
        // first great move 0.42 * 0.7 = 0.294, so it acts in about 71 of 100 cases. From a gauge
        // of 3 on it doesn't hold back at all.
        float rate = Knacks.Gauge switch
        {
            >= 3 => 0,
            2 => 0.6f,
            1 => 0.9f,
            _ => 1,
        };
        rate *= playerObject.GetHitPointRate() switch
        {
            <= 0.4f => 0.2f,
            <= 0.6f => 0.7f,
            <= 0.8f => 0.9f,
            _ => 1,
        };
        return isUseTechnicalAttack ? rate : rate * 0.7f;
    }

    bool IsUsable(TechnicalAttackOperationData operation) =>
        Knacks.IsPossibleOperation(operation)
        && operation.IsPossiblePlayerCondition(playerObject.AbilityManager, playerObject.LocalTimeScale, playerObject.IsTimeStop);

    void GetTechnicalAttackOperationDataList()
    {
        usable.Clear();
        // Taken once, so that all moves are weighed against the same picture.
        var situation = new KnackSituation(playerObject, pvpEnemyManager.EnemyList, attackObjectSenseAreaStayRecognitionObjectList.Count, CountCloseEnemies());
        foreach (var operation in Knacks.TechnicalAttackOperationDataList)
            if (IsUsable(operation))
                usable.Add((operation, situation.GetPriority(operation.TechnicalAttackData)));
    }

    /// <summary>Of both sides.</summary>
    int CountCloseEnemies()
    {
        int count = 0;
        foreach (var enemy in pvpEnemyManager.EnemyList)
            if (Distance(enemy.Center, Center) < HazardousRadius * KnowMarginRate)
                count++;
        return count;
    }

    /// <summary>Some place between the walls where the fewest enemies are near.</summary>
    Vector2 GetNoneEnemyPosition()
    {
        FindPlaces();
        // Without any place found the result is the zero point. Of places with equally few enemies
        // the first one found wins, and only Hostile ones are counted here.
        var (best, fewest) = (Vector2.Zero, int.MaxValue);
        foreach (var place in places)
            if (pvpEnemyManager.GetEnemyCountInRange(place, Hostile, PlaceEnemyRange) is var count && count < fewest)
                (best, fewest) = (place, count);
        return best;
    }

    void FindPlaces()
    {
        places.Clear();
        var stage = BattleUtility.I.Stage.NormalCollider2D.Bounds;
        // The nearest ground seen from the hero limits each side; where a ray meets none, the edge
        // of the stage does.
        float left = FindGround(-Vector2.UnitX)?.X ?? stage.Min.X, right = FindGround(Vector2.UnitX)?.X ?? stage.Max.X;
        float top = FindGround(Vector2.UnitY)?.Y ?? stage.Max.Y, bottom = FindGround(-Vector2.UnitY)?.Y ?? stage.Min.Y;
        // Places too close or in the ground use up a try, so fewer than ten may be found, or none.
        for (int i = 0; i < PlaceTryCount && places.Count < PlaceCount; i++)
        {
            // X is drawn before Y, and both also for places that are then refused.
            float x = Random.Range(left, right), y = Random.Range(bottom, top);
            var place = new Vector2(x, y);
            if (Distance(Center, place) >= PlaceDistance && !IsTouchingGround(place))
                places.Add(place);
        }
    }

    Vector2? FindGround(Vector2 direction) =>
        Physics.Raycast(Center, direction, float.PositiveInfinity, Layer.GroundLayerMask, out var ground) ? ground.Point : null;

    bool IsTouchingGround(Vector2 position)
    {
        // Sets the corners of the hero's own outline, brought to his scale, at the place in
        // question. Platforms don't count as ground here.
        var body = playerObject.PolygonCollider2D;
        foreach (var corner in body.Points)
            if (BattleUtility.I.Stage.IsTouchingGroundNonePlatform(position + corner * body.Object.Place.Scale))
                return true;
        return false;
    }
}

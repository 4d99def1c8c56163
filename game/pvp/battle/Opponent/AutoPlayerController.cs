namespace Tessaron.Pvp.Input;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;
using Tessaron.Pvp.Item;
using Tessaron.Pvp.Route;

/// <summary>
/// Steers a hero in place of a player: each reading of its stick is one decision. It first flees, then waits where its weapons can fight, and
/// otherwise looks for something to do.
/// </summary>
public sealed partial class AutoPlayerController : Component
{
    /// <summary>Whom it has noticed it keeps in mind so much farther.</summary>
    const float KnowMarginRate = 1.5f;

    /// <summary>How far it keeps out of what hurts.</summary>
    const float AttackObjectMarginRange = 0.05f;

    /// <summary>How much farther it looks when it is almost dead.</summary>
    const float FearRate = 0.7f;

    // How far the stick must lean; what is important counts sooner.
    const float SideLean = 0.05f, JumpLean = 0.75f, ImportantJumpLean = 0.5f, DropLean = -0.95f;

    PvpPlayerObject playerObject = null!;
    PvpEnemyManager pvpEnemyManager = null!;
    PvpItemManager itemManager = null!;
    RoutePointManager routePointManager = null!;

    MoveType lastMoveType;
    Vector2 lastVector, controllVector;

    /// <summary>What it is doing, as far as the next decisions hang on it.</summary>
    [Flags]
    enum MoveType
    {
        None = 0,
        HazardousAreaStayEnemyOrAttack = 2,
        HazardousAreaStayGimmick = 4,
        ExplosionPredictionInside = 8,
        GetToKnowStopAreaStayEnemy = 16,
    }

    MemberType MemberType => playerObject.MemberType;

    /// <summary>The other side: its hero, and the enemies that this one hunts.</summary>
    MemberType AttackTarget => MemberType == MemberType.Player ? MemberType.MatchPlayer : MemberType.Player;

    /// <summary>All who can hurt it.</summary>
    MemberType Hostile => AttackTarget | MemberType.None;

    /// <summary>The middle of the hero.</summary>
    Vector2 Center => playerObject.Center;

    // A weaker hero sees dangers farther away.
    float Fear => (1 - playerObject.GetHitPointRate()) * FearRate + 1;
    float GetToKnowRadius => Fear * 2.5f;
    float BattleUnitSenseRadius => Fear * 2;
    float HazardousRadius => Fear * 1.3f;

    public void Initialize(PvpPlayerObject pvpPlayerObject, PvpEnemyManager pvpEnemyManager, PvpItemManager itemManager, RoutePointManager routePointManager)
    {
        (playerObject, this.pvpEnemyManager, this.itemManager, this.routePointManager) = (pvpPlayerObject, pvpEnemyManager, itemManager, routePointManager);
        ConnectSenses();
        playerObject.MoveVector.SetReference(GetControllVector);
        ConnectKnacks();
    }

    /// <summary>Decides anew and says how the stick stands.</summary>
    public Vector2 GetControllVector()
    {
        ControllUpdate();
        return controllVector;
    }

    void ControllUpdate()
    {
        TechnicalAttackUpdate();
        bool isImportant = false;
        VectorMovement(GetMovement(ref isImportant, MoveType.None), isImportant);
        SetRadius();
    }

    /// <summary>Chooses where to go.</summary>
    /// <param name="isImportant">Whether it would jump for a smaller reason.</param>
    /// <param name="ignoreMoveType">Reasons that don't count.</param>
    Vector2 GetMovement(ref bool isImportant, MoveType ignoreMoveType)
    {
        LookForAttacks();
        ForgetPastDangers();
        isImportant = false;
        float enemyDistance = pvpEnemyManager.GetNearEnemyInRange(Center, Hostile, float.PositiveInfinity) is { } enemy ? Distance(Center, enemy.Center) : float.MaxValue;
        Vector2 vector;
        if (playerObject.AbilityManager.IsShadowShift())
            vector = lastVector = (shadowShiftTargetPosition - Center).Normalized();
        else if (Math.Min(enemyDistance, GetAttackDistance()) <= HazardousRadius && Counts(MoveType.HazardousAreaStayEnemyOrAttack))
            vector = AwayForTheEnemys(ref isImportant, GetHostileEnemies(HazardousRadius * KnowMarginRate), attackObjectSenseAreaStayRecognitionObjectList);
        else if (hazardousAreaStayGimmickList.Count > 0 && Counts(MoveType.HazardousAreaStayGimmick))
        {
            isImportant = true;
            vector = lastVector = HazardousGimmickMove();
            lastMoveType = MoveType.HazardousAreaStayGimmick;
        }
        else if (IsInExplosion(0) && Counts(MoveType.ExplosionPredictionInside))
        {
            vector = lastVector = ExplosionPredictionMove();
            lastMoveType = MoveType.ExplosionPredictionInside;
        }
        else if (enemyDistance <= GetToKnowRadius && Counts(MoveType.GetToKnowStopAreaStayEnemy))
            vector = GetToKnowStopEnemyMove(GetHostileEnemies(GetToKnowRadius * KnowMarginRate));
        else
            // Only somebody who goes on searching keeps to his way.
            return lastMoveType == MoveType.GetToKnowStopAreaStayEnemy
                ? GetToKnowStopEnemyMove(GetHostileEnemies(GetToKnowRadius * KnowMarginRate))
                : SearchMove(ref lastSearchObject);
        routePointData = null;
        return vector;

        bool Counts(MoveType reason) => (ignoreMoveType & reason) == 0;
    }

    /// <summary>Pushes the stick that way.</summary>
    void VectorMovement(Vector2 moveVector, bool isImportant) => MoveStick(GetStick(moveVector, isImportant));

    internal static Vector2 GetStick(Vector2 moveVector, bool isImportant)
    {
        if (moveVector.IsNear(Vector2.Zero))
            return Vector2.Zero;
        float x = Math.Abs(moveVector.X) < SideLean ? 0 : moveVector.X >= 0 ? 1 : -1;
        float y = moveVector.Y >= (isImportant ? ImportantJumpLean : JumpLean) ? 1 : moveVector.Y <= DropLean ? -1 : 0;
        return new(x, y);
    }

    /// <summary>To hundredths, as everybody stands.</summary>
    static float Distance(Vector2 a, Vector2 b) => BattleUtility.Round(Vector2.Distance(a, b), 2);
}

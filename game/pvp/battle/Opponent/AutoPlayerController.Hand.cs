namespace Tessaron.Pvp.Input;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;

// What its hand makes of a decision. The mind changes at each step and knows neither walls nor floors; the hand keeps to a way for a moment,
// and whoever is driven against something leaps over those who drove him there.
public sealed partial class AutoPlayerController
{
    /// <summary>Seconds for which it keeps to a side, or stands.</summary>
    const float SteadyTime = 0.25f;

    /// <summary>Seconds of a leap.</summary>
    const float LeapTime = 0.7f;

    /// <summary>After so many seconds without getting anywhere it tries the other way.</summary>
    const float PatienceTime = 0.6f;

    /// <summary>So long it stays in one place. Whom it waits for may hover behind somebody who takes all of its shots.</summary>
    const float RestTime = 4;

    /// <summary>So close a wall ends a flight.</summary>
    const float WallDistance = 0.45f;

    /// <summary>What counts as getting anywhere.</summary>
    const float Progress = 0.6f;

    float steadyTimer, leapTimer, impatience, leapSide, restTimer;
    Vector2 lastProgress, restPlace;

    bool IsFleeing => lastMoveType != MoveType.None;

    bool IsOnSolidGround =>
        playerObject.IsGround && BattleUtility.I.Stage.GetTileType(playerObject.MovementRaycastHit2D?.Collider) != TileType.Platform;

    /// <summary>Moves the stick to where it is wanted.</summary>
    void MoveStick(Vector2 wanted)
    {
        float deltaTime = BattleUtility.I.Time.DeltaTime;
        steadyTimer -= deltaTime;
        leapTimer -= deltaTime;
        impatience += deltaTime;
        if (wanted.Y < 0 && IsFleeing && IsOnSolidGround)
            wanted.Y = 1;
        if (steadyTimer > 0)
            wanted.X = controllVector.X;
        if (wanted.X == 0 || Vector2.Distance(Center, lastProgress) > Progress)
            (lastProgress, impatience) = (Center, 0);
        if (leapTimer <= 0 && wanted.X != 0 && (impatience >= PatienceTime || IsFleeing && IsWallAhead(wanted.X)))
            (leapTimer, leapSide, impatience) = (LeapTime, -wanted.X, 0);
        if (IsRestless())
            (leapTimer, leapSide, restTimer) = (LeapTime, GetSideOfNextFight(), 0);
        if (leapTimer > 0)
            wanted = new(leapSide, playerObject.JumpCount >= 1 ? 1 : 0);
        if (wanted.X != controllVector.X)
            steadyTimer = SteadyTime;
        controllVector = wanted;
    }

    bool IsRestless()
    {
        restTimer += BattleUtility.I.Time.DeltaTime;
        if (Vector2.Distance(Center, restPlace) > Progress)
            (restPlace, restTimer) = (Center, 0);
        return restTimer >= RestTime && leapTimer <= 0;
    }

    /// <summary>Towards the next enemy, or to the middle where somebody will come.</summary>
    float GetSideOfNextFight() =>
        (FindEnemy(AttackTarget)?.Center ?? PvpEnemyObject.PvpBossNoneTarget.Value).X >= Center.X ? 1 : -1;

    bool IsWallAhead(float side) =>
        Physics.Raycast(Center, new(side, 0), WallDistance, Layer.GroundLayerMask, out var wall) && Math.Abs(wall.Normal.X) > Math.Abs(wall.Normal.Y);
}

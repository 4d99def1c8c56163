namespace Tessaron.Pvp.Input;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Define;
using Tessaron.Engine;

// Flight knows neither walls nor floors. Whoever is driven against them leaps over those who drove him there.
public sealed partial class AutoPlayerController
{
    /// <summary>Seconds of a leap.</summary>
    const float LeapTime = 0.7f;

    /// <summary>After so many seconds without getting anywhere it tries the other way.</summary>
    const float PatienceTime = 0.5f;

    /// <summary>So close a wall ends a flight.</summary>
    const float WallDistance = 0.45f;

    /// <summary>What counts as getting anywhere.</summary>
    const float Progress = 0.1f;

    float leapTimer, impatience, leapSide;
    Vector2 lastProgress;

    bool IsOnSolidGround =>
        playerObject.IsGround && BattleUtility.I.Stage.GetTileType(playerObject.MovementRaycastHit2D?.Collider) != TileType.Platform;

    Vector2 KeepOutOfCorners(Vector2 stick)
    {
        if (stick.Y < 0 && lastMoveType != MoveType.None && IsOnSolidGround)
            stick.Y = 1;
        float deltaTime = BattleUtility.I.Time.DeltaTime;
        leapTimer -= deltaTime;
        impatience += deltaTime;
        if (stick.X == 0 || Vector2.Distance(Center, lastProgress) > Progress)
            (lastProgress, impatience) = (Center, 0);
        if (leapTimer <= 0 && stick.X != 0 && (impatience >= PatienceTime || lastMoveType != MoveType.None && IsWallAhead(stick.X)))
            (leapTimer, leapSide, impatience) = (LeapTime, -stick.X, 0);
        return leapTimer > 0 ? new(leapSide, playerObject.JumpCount >= 1 ? 1 : 0) : stick;
    }

    bool IsWallAhead(float side) =>
        Physics.Raycast(Center, new(side, 0), WallDistance, Layer.GroundLayerMask, out var wall) && Math.Abs(wall.Normal.X) > Math.Abs(wall.Normal.Y);
}

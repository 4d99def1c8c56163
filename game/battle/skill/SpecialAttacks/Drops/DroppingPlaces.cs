namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Finds places between the walls around somebody, as far as possible away from those before.</summary>
/// <param name="margin">So far from a wall they stay.</param>
sealed class DroppingPlaces(float margin)
{
    /// <summary>So far to each side.</summary>
    const float AttackRange = 5;

    const float Distance = 1;
    const int RetryCount = 10;

    readonly List<float> positionList = [];

    /// <summary>From left to right.</summary>
    public float Choose(Vector2 center, BattleRandom random)
    {
        float left = FindEnd(center, -1), right = FindEnd(center, 1);
        float x = random.Range(left, right);
        for (int i = 0; i < RetryCount && IsTaken(x); i++)
            x = random.Range(left, right);
        positionList.Add(x);
        return x;
    }

    /// <summary>Where there is no wall, the floor may end, too.</summary>
    float FindEnd(Vector2 center, int side) =>
        Physics.Raycast(center, new(side, 0), float.PositiveInfinity, Layer.GroundLayerMask, out var wall)
            ? center.X + side * Math.Min(AttackRange, Math.Abs(wall.Point.X - center.X) - margin)
            : center.X;

    bool IsTaken(float x)
    {
        foreach (float taken in positionList)
            if (Math.Abs(taken - x) < Distance)
                return true;
        return false;
    }
}

namespace Tessaron.Battle.Weapon;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Where the further shots or clones of an attack start and fly, seen from the first one.</summary>
static class Volley
{
    /// <summary>From so many ways on they go all round.</summary>
    const int AllAngleWayNumber = 20;

    const float WayAngle = 18;

    /// <summary>In degrees: to the left and to the right of the main way in turn.</summary>
    /// <param name="count">Which one, from 1 on.</param>
    public static float GetFiringAngle(Vector2 vector, int count, int maxCount)
    {
        float step = maxCount < AllAngleWayNumber ? WayAngle : 360f / maxCount;
        return BattleUtility.GetAngle(vector) + step * Side(count);
    }

    public static Vector2 GetFiringVector(Vector2 vector, float speed, int count, int maxCount) =>
        BattleUtility.GetVector(GetFiringAngle(vector, count, maxCount)) * speed;

    /// <summary>Beside the main way, left and right in turn.</summary>
    /// <param name="distance">Between two neighbours.</param>
    public static Vector2 GetMultiOffset(Vector2 vector, int multiCount, float distance)
    {
        var along = vector.Normalized();
        return new Vector2(-along.Y, along.X) * (Side(multiCount) * distance);
    }

    /// <summary>Near targets are attacked with the speed for distant ones.</summary>
    public static Vector2 AtLeast(Vector2 way, float distance) => way.Length() < distance ? way.Normalized() * distance : way;

    /// <summary>0, 1, -1, 2, -2 and so on.</summary>
    static int Side(int count) => count % 2 == 1 ? (count + 1) / 2 : -count / 2;
}

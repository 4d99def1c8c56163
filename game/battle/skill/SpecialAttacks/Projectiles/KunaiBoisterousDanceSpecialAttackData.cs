namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Throws kunai, three and two in turn. They keep one direction for some of them, then take aim anew.</summary>
/// <param name="directionChangeInterval">So many kunai keep one direction.</param>
public class KunaiBoisterousDanceSpecialAttackData(
    float attackRate, AttackerType targetType, object? invokeSource, int attackCount, int directionChangeInterval)
    : ReleasingSpecialAttackData(SpecialAttackType.KunaiBoisterousDance, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 0.05f;
    public const float Speed = 10;

    // Seen along the way that they fly.
    static readonly Vector2[] twoPositions = [new(0, -0.1f), new(0, 0.1f)];
    static readonly Vector2[] threePositions = [new(0, 0), new(0, 0.2f), new(0, -0.2f)];

    int volleyCount;
    Vector2? vector;

    int DirectionsLeft => (int)MathF.Ceiling((float)AttackCount / directionChangeInterval);

    /// <summary>No kunai is left alone for the last volley.</summary>
    bool IsVolleyOfThree => AttackCount switch
    {
        3 => true,
        4 or 2 => false,
        _ => volleyCount % 2 == 0,
    };

    protected virtual KunaiObject? GetKunaiObject() => GetBattleUnit<KunaiObject>();

    protected override void Release()
    {
        int directionsLeft = DirectionsLeft;
        Throw(vector ??= Aim(), IsVolleyOfThree ? threePositions : twoPositions);
        volleyCount++;
        if (DirectionsLeft != directionsLeft)
            vector = null;
    }

    Vector2 Aim() => (SearchUnit(Position, TargetType)?.Center ?? InFront) - Center;

    void Throw(Vector2 way, Vector2[] positions)
    {
        var along = BattleUtility.GetVector(BattleUtility.GetAngle(way));
        var velocity = way.Normalized() * Speed;
        for (int i = positions.Length - 1; i >= 0 && Invoke(); i--)
        {
            var (x, y) = (positions[i].X, positions[i].Y);
            GetKunaiObject()?.SetStatus(Damage, velocity, Center + new Vector2(along.X * x - along.Y * y, along.Y * x + along.X * y));
        }
    }
}

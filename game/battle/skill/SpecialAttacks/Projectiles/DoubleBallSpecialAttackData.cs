/*
 * About every 0.2 seconds the base class calls Release, which aims at the next opponent of the
 * round, launches one ball object that way and spends one use.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.Ability;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Pairs of dark balls fly from its owner to opponents.</summary>
public class DoubleBallSpecialAttackData(
    float attackRate, Attribute attribute, AttackerType targetType, object? invokeSource, int attackCount, bool isChangeColor)
    : ReleasingSpecialAttackData(SpecialAttackType.DoubleBall, AttackInterval, attackRate, targetType, invokeSource, attackCount)
{
    public const float AttackInterval = 0.2f;
    public const float AttackRange = 2;

    /// <summary>Nearer targets are aimed at as if they were so far away.</summary>
    const float MinimumDistance = 4;

    const float MoveTime = 3;

    readonly OpponentRound opponents = new(targetType);

    protected virtual DoubleBallObject? GetDoubleBallObject() => GetBattleUnit<DoubleBallObject>();

    protected override void Release()
    {
        var way = opponents.Aim(this, InFront) - Position;
        // The way is covered in MoveTime, so distance sets the speed: a target 6 away gives 2 per
        // second, while one 1 away counts as 4 away and gives about 1.33 instead of a crawl.
        if (way.Length() < MinimumDistance)
            way = way.Normalized() * MinimumDistance;
        if (GetDoubleBallObject() is { } ball)
        {
            ball.Position = Position;
            ball.SetStatus(way / MoveTime, Damage, isWallIgnore: true, AttackRange, attribute, AbilityManager.NoneData, isChangeColor);
        }
        // Spent even when there was no ball to launch, so the attack still runs out.
        Invoke();
    }
}

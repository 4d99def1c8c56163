/*
 * Takes one strike through the states Start, Stay and Move. SetStatus begins the rising animation
 * with the box off; when that completes, GoOn enters Stay and sets firingTimer, which
 * ObjectFixedUpdate counts down until Strike enters Move. There attackTimer decides when the box
 * is on, and the end of the animation destroys the object.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Rises from the floor, waits, and strikes once.</summary>
public class WaterGod : BaseAttackObject
{
    public const string AnimationNameStart = "Start", AnimationNameStay = "Stay", AnimationNameMove = "Move";

    /// <summary>When the strike begins and ends to hurt, in seconds.</summary>
    const float AttackStartTime = 0.25f, AttackEndTime = 0.5f;

    /// <summary>Seconds in which it waits.</summary>
    const float FiringTime = 1.5f;

    enum WaterGodStatus { Start, Stay, Move }

    public BoxCollider boxCollider2d;

    WaterGodStatus waterGodStatus;
    /// <summary>
    /// Each timer is set on entering the state that counts it down, so ContentClear can leave both
    /// alone.
    /// </summary>
    float damage, attackTimer, firingTimer;

    public override BattleUnitType BattleUnitType => BattleUnitType.WaterGod;
    public override Collider Collider2D => boxCollider2d;

    /// <param name="angle">0 stands upright.</param>
    public void SetStatus(float damage, Vector2 position, float angle)
    {
        (this.damage, Position, Object.Rotation) = (damage, position, angle);
        skeletonAnimation.Play(AnimationNameStart);
        boxCollider2d.Enabled = false;
        BattleUtility.I.Sound.PlaySe3D(SeDefine.WaterGodStart, Object);
    }

    public override void ObjectFixedUpdate()
    {
        if (waterGodStatus == WaterGodStatus.Move)
        {
            attackTimer -= LocalDeltaTime;
            // The timer starts at 0.5 and falls: the box goes on once it is below 0.25, a quarter
            // second into the strike, and off when it reaches 0, after half a second.
            boxCollider2d.Enabled = attackTimer is > 0 and < AttackEndTime - AttackStartTime;
        }
        else if (waterGodStatus == WaterGodStatus.Stay && (firingTimer -= LocalDeltaTime) <= 0)
            Strike();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.Water, 1);

    /// <summary>
    /// Other levels get false without asking the base class.
    /// </summary>
    public override bool Cancelout(CanceloutLevel canceloutLevel) => canceloutLevel == CanceloutLevel.Almighty && base.Cancelout(canceloutLevel);

    public override void ContentClear()
    {
        base.ContentClear();
        (boxCollider2d.Enabled, waterGodStatus) = (false, WaterGodStatus.Start);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = _ => GoOn();
    }

    void GoOn()
    {
        if (waterGodStatus == WaterGodStatus.Move)
            Destroy();
        // The looping Stay animation may complete too; the wait then goes on, since firingTimer
        // alone ends it.
        if (waterGodStatus != WaterGodStatus.Start)
            return;
        (waterGodStatus, firingTimer) = (WaterGodStatus.Stay, FiringTime);
        skeletonAnimation.Play(AnimationNameStay, isLoop: true);
    }

    void Strike()
    {
        (waterGodStatus, attackTimer) = (WaterGodStatus.Move, AttackEndTime);
        skeletonAnimation.Play(AnimationNameMove);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.WaterGodMove, Object);
    }
}

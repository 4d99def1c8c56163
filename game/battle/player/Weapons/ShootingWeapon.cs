/*
 * Fires a series of volleys from the ring at its target. SetAttackMove fixes the number of volleys
 * and the first aim, AttackUpdate follows the target and calls Shoot whenever firingTimer has run
 * out, and Generate releases each shot that GetShot supplies. When attackCounter reaches 0 the
 * cooldown starts and the state returns to Wait.
 */
namespace Tessaron.Battle.Weapon;

using System.Numerics;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;

/// <summary>Keeps its place on the ring and shoots from there, without waiting for its turn. Skills add shots, not clones.</summary>
public abstract class ShootingWeapon : AimingWeapon
{
    const float ChainInterval = 0.1f;

    /// <summary>Notices grounds in which it hangs.</summary>
    public Notice wallNotice;

    /// <summary>Where its target was last seen.</summary>
    Vector2 enemyPosition;

    /// <summary>Shots left.</summary>
    int attackCounter;

    float firingTimer;

    public override bool IsReady => false;

    protected override bool IsTurn => waitTimerBeforeAttack <= 0;

    protected override float EndAngle =>
        weaponActionStateType == WeaponActionStateType.Attack ? BattleUtility.GetAngle(enemyPosition, Position) : base.EndAngle;

    public override void Clear()
    {
        firingTimer = 0;
        base.Clear();
    }

    public override void AttackObjectGenerateRequest(List<BattleUnitType> attackObjectList)
    {
        base.AttackObjectGenerateRequest(attackObjectList);
        // Matches Shoot: 2 ways, 1 chain and 1 multi make 2 + 2 * 2 = 6 shots, so an AttackCount
        // of 2 requests 12.
        Request(attackObjectList, ShotType, AttackCount * ShotCount);
    }

    protected abstract BaseWeaponShot? GetShot();

    protected override void OnCreated() => wallNotice.PutOnTriggerStay(GroundCheck);

    protected override void BeginAttack() => SetAttackMove();

    protected override void SetAttackMove()
    {
        (attackCounter, enemyPosition) = (AttackCount, targetEnemy!.Center);
        ChangeActionStateType(WeaponActionStateType.Attack);
    }

    protected override void AttackUpdate()
    {
        WaitAndStayMove();
        firingTimer -= LocalDeltaTime;
        // In a wall firingTimer still runs, but no shot leaves and the attack does not end.
        if (IsTouchingGround)
            return;
        // Without a target it goes on firing at the last place seen.
        enemyPosition = targetEnemy?.Center ?? enemyPosition;
        if (firingTimer <= 0)
            Shoot();
        if (attackCounter > 0)
            return;
        (waitTimer, firingTimer) = (CoolTime, 0);
        ChangeActionStateType(WeaponActionStateType.Wait);
    }

    void Shoot()
    {
        // Asked once for the whole volley, since asking may use up special attacks.
        int wayCount = AbilityManager.GetWayCount(), chainCount = AbilityManager.GetChainCount(), multiCount = AbilityManager.GetMultiCount();
        var velocity = Volley.AtLeast(enemyPosition - Position, MinimumDistance) * AbilityManager.GetAttackSpeedRate() / MoveTime;
        for (int chain = 0; chain <= chainCount; chain++)
            for (int multi = 0; multi <= multiCount; multi++)
            {
                var offset = Volley.GetMultiOffset(velocity, multi, MultiDistance);
                // The first shot leaves in any case; further ones are dropped if they would start
                // in the ground.
                if (chain + multi == 0 || !GroundCheck(Position + offset))
                    Generate(Position + offset, velocity, chain * ChainInterval);
            }
        // Three ways turn by 18, -18 and 36 degrees; they start without delay and aren't repeated
        // by chains.
        for (int count = 1; count <= wayCount; count++)
            Generate(Position, Volley.GetFiringVector(velocity, velocity.Length(), count, wayCount), 0);
        attackCounter--;
        firingTimer = PlayerWeaponData?.Interval ?? 0;
    }

    void Generate(Vector2 position, Vector2 velocity, float waitTime)
    {
        if (GetShot() is not { } shot)
            return;
        // A cane's flash takes the size of its shot.
        shot.Object.LocalScale = new(Size);
        shot.SetStatus(position, velocity, this, waitTime);
    }
}

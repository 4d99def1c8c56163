namespace Tessaron.Battle.Player;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

// Jumps, which a gauge limits, and the fast drop through platforms.
public partial class PlayerObject
{
    const float HighSpeedDropSpeed = -12;
    const float HighSpeedDropCoolTime = 0.15f;

    /// <summary>Seconds in which an empty gauge fills.</summary>
    const float JumpPointRecoveryTime = 0.5f;

    float jumpTimer, highSpeedDropCoolTime;
    bool isHighSpeedDrop;

    public event Action? OnJumpCallback, OnHighSpeedDropCallback, OnLandingHighSpeedDrop;

    /// <summary>The largest and the current number of jumps.</summary>
    public event Action<float, float>? JumpPointRate;

    /// <summary>Whether the player wants it to jump in this step.</summary>
    public bool IsJump { get; protected set; }

    public virtual float MaxJumpCount => CharacterData.JumpCount + AbilityManager.GetJumpCount();

    /// <summary>Whether a jump in this step would be another one in the air.</summary>
    public bool IsReadyInAir => !IsGround && jumpTimer <= LocalDeltaTime;

    /// <summary>Jumps that are left now.</summary>
    public float JumpCount { get; protected set; }

    /// <summary>How high it jumps.</summary>
    public float JumpPower => CharacterData.JumpPower * TableUnit;

    public float StatusJumpSpeed => CharacterData.JumpSpeed * TableUnit;
    public float JumpSpeed => StatusJumpSpeed * (IsInWater ? WaterSpeedRate : 1);

    /// <summary>So that a jump at its speed reaches its height.</summary>
    public override float GravityRate => StatusJumpSpeed * StatusJumpSpeed / (2 * JumpPower) / -BattleUtility.Gravity;

    /// <summary>Drops at once from the air, and through a platform.</summary>
    public virtual void SetHighSpeedDrop()
    {
        var stage = BattleUtility.I.Stage;
        if (IsGround)
        {
            if (stage.GetTileType(MovementRaycastHit2D?.Collider) != TileType.Platform)
                return;
            AddIgnoreGroundCollider(stage.PlatformCollider2D);
        }
        StartHighSpeedDrop();
    }

    public void SetHighSpeedDropStatus(bool isHighSpeedDrop)
    {
        this.isHighSpeedDrop = isHighSpeedDrop;
        if (!isHighSpeedDrop)
            ClearIgnoreGroundCollider();
    }

    void MoveY(float y)
    {
        if (!isHighSpeedDrop && !IsHitback)
        {
            jumpTimer -= LocalDeltaTime;
            if (y > 0)
            {
                TryJump();
                IsJump = true;
            }
            else if (y < 0 && highSpeedDropCoolTime <= 0)
                SetHighSpeedDrop();
        }
        if (isHighSpeedDrop)
            velocityY = HighSpeedDropSpeed;
    }

    void TryJump()
    {
        if (jumpTimer > 0)
            return;
        bool isInfinite = AbilityManager.IsInfiniteJump();
        if (!isInfinite && JumpCount < 1)
            return;
        if (!isInfinite)
            JumpCount--;
        velocityY = JumpSpeed;
        jumpTimer = CharacterData.JumpInterval;
        PlaySe(SeDefine.JumpSound);
        ChangeAnimationFromBegin(AnimationJump, false);
        ShowEffect(EffectType.JumpEffect);
        OnJumpCallback?.Invoke();
    }

    void StartHighSpeedDrop()
    {
        PlaySe(SeDefine.HighSpeedDropSound);
        isHighSpeedDrop = true;
        ChangeAnimationFromBegin(AnimationFall, true);
        highSpeedDropCoolTime = HighSpeedDropCoolTime;
        OnHighSpeedDropCallback?.Invoke();
    }

    /// <summary>Platforms carry it again as soon as none of its feet is in them.</summary>
    void ReleasePassedPlatforms()
    {
        if (!isHighSpeedDrop)
        {
            highSpeedDropCoolTime -= LocalDeltaTime;
            return;
        }
        for (int i = IgnoreGroundColliderList.Count - 1; i >= 0; i--)
            if (!IsFootIn(IgnoreGroundColliderList[i]))
                RemoveIgnoreGroundCollider(IgnoreGroundColliderList[i]);
    }

    bool IsFootIn(Collider ground) => IsIn(ground, Position) || IsIn(ground, BottomRightPoint) || IsIn(ground, BottomLeftPoint);

    bool IsIn(Collider ground, Vector2 foot)
    {
        GetRaycastHit2D(foot, Layer.GroundPlatformLayerMask);
        foreach (var hit in RaycastHit2DList)
            if (hit.Collider == ground)
                return true;
        return false;
    }

    void RefillJumps()
    {
        if (IsGround && velocityY <= 0)
            JumpCount = Math.Min(JumpCount + LocalDeltaTime * MaxJumpCount / JumpPointRecoveryTime, MaxJumpCount);
        JumpPointRate?.Invoke(MaxJumpCount, JumpCount);
    }
}

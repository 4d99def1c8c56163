namespace Tessaron.Battle.Player;

using System.Diagnostics;
using System.Numerics;
using Tessaron.Battle.Effect;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

// Running, and where it stands.
public partial class PlayerObject
{
    /// <summary>Tables give speeds and heights in tenths of a unit.</summary>
    const float TableUnit = 0.1f;

    const float WaterSpeedRate = 0.5f;

    /// <summary>Seconds from one cloud of dust to the next.</summary>
    const float FumesInterval = 0.3f;

    /// <summary>Steps after which nobody gets out of the ground by himself any more.</summary>
    const int MostStepsInGround = 25;

    /// <summary>Units from one footstep to the next.</summary>
    const float StepLength = 0.5f;

    /// <summary>Units a second from which on a landing is felt, and its dust beside that of a dive.</summary>
    const float SoftFall = 2, LandingDust = 0.6f;

    float moveFumesEffectStopWatch, moveSoundValue;
    Vector2 startPosition;
    int stepsInGround;

    /// <summary>Raised with the way in which the player steers, and when it is put on its start.</summary>
    public event Action<float>? OnMovementCallback;

    public event Action? SetStartPositionCallback;

    /// <summary>Whether the player steers it to a side in this step.</summary>
    public bool IsMove { get; protected set; }

    public bool IsMovement => IsMove || IsJump;

    /// <summary>Units a second. Asking uses special attacks, as <see cref="Ability.AbilityManager"/> tells.</summary>
    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public float MoveSpeed =>
        CharacterData.MoveSpeed * AbilityManager.GetMoveSpeedRate() * BuffManager.GetMoveSpeedBuff() * TableUnit * (IsInWater ? WaterSpeedRate : 1);

    /// <summary>Asking costs like <see cref="MoveSpeed"/>.</summary>
    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public override MoveType UnitMoveType =>
        AbilityManager.IsWarpMove() ? MoveType.NoneMove
        : ConditionManager.IsFreeze() ? MoveType.GravityOnly
        : ConditionManager.IsElectricShock() ? MoveType.NoneMove
        : MoveType.Normal;

    /// <summary>The middle of what can be hit.</summary>
    public override Vector2 Center { get => PolygonCollider2D.CenterPosition(); set => Position += value - Center; }

    public Vector2 CenterOffset => Center - Position;

    public float Direction => Object.LocalScale.X >= 0 ? 1 : -1;

    /// <summary>Below 0 when it looks to the left; set it without a sign.</summary>
    [Derived]
    public float BodyScale
    {
        get => Object.LocalScale.X;
        set => Object.LocalScale = new(Direction * value, Object.LocalScale.Y >= 0 ? value : -value);
    }

    public void SetDirection(float sign) => Object.LocalScale = new(MathF.CopySign(Object.LocalScale.X, sign >= 0 ? 1 : -1), Object.LocalScale.Y);

    /// <summary>Whoever stands turns to whom it throws at. Not in duels: great moves fly where a hero looks, so replays would go otherwise.</summary>
    public virtual void FaceTarget(ISoldierUnit target) { }

    /// <summary>Puts it where it begins the floor, and comes back after a fall.</summary>
    public void SetStartPoint(Vector2 position)
    {
        startPosition = Position = position;
        Object.Place.Jump();
        GroundCheck();
        SetStartPositionCallback?.Invoke();
    }

    /// <summary>A floor stands.</summary>
    public void EndLoadStage()
    {
        const float middleOfStage = 0.01f;
        SetDirection(middleOfStage - Position.X);
        ComboManager.ResetCombo();
        Velocity = Vector2.Zero;
        ObjectMovement();
        ChangeAnimationFromBegin(AnimationWait, true);
    }

    /// <summary>Stands at its start as if it had only just come, however long it has waited there.</summary>
    protected void BeginAfresh()
    {
        PlayerReset();
        (jumpTimer, highSpeedDropCoolTime, moveFumesEffectStopWatch, moveSoundValue, stepsInGround) = (0, 0, 0, 0, 0);
        ChangeAnimationFromBegin(AnimationWait, true);
        mainBone.BoneUpdate();
        boundingBoxFollower.BoxUpdate();
        SetStartPoint(startPosition);
        LastPosition = LastTimePosition = Center;
    }

    /// <summary>The next floor begins to load.</summary>
    public virtual void PlayerReset()
    {
        StopMoving();
        ChangeAnimationByMandatory(AnimationWait, true);
        (enemyAttackInvincibleTimer, gimmickInvincibleTimer, flashingTimer) = (0, 0, 0);
        skeletonAnimation.MeshRenderer.Enabled = true;
        PolygonCollider2D.Object.Layer = Layer.GetLayerID(Layer.Player);
        receiveAttackList.Clear();
        playerWeaponManager.WeaponReset();
        BattleUtility.I.WeaponObject.AllCloseWeaponUseEnd();
        characterWeaponManager.AllAttackObjectUseEnd();
        MainSkillManager.Reset();
    }

    void MovementUpdate()
    {
        IsMove = IsJump = false;
        if (IsDeath)
        {
            Velocity = Vector2.Zero;
            return;
        }
        stepsInGround = !AbilityManager.IsWarpMove() && BattleUtility.I.Stage.IsTouchingGroundNonePlatform(Center) ? stepsInGround + 1 : 0;
        if (stepsInGround > MostStepsInGround || !BattleUtility.I.Stage.IsContainsWorldCollider(PolygonCollider2D))
            ReturnToStart();
        // Whoever steers may have an answer to a time stop, and chooses where a warp ends.
        var stick = IsPlayBattle || IsStrolling ? MoveVector.Value : Vector2.Zero;
        if (LocalTimeScale == 0)
        {
            ObjectMovement();
            return;
        }
        if (AbilityManager.IsWarpMove())
            stick = Vector2.Zero;
        bool wasGround = IsGround;
        MoveX(stick.X);
        MoveY(stick.Y);
        float fall = -velocityY;
        ObjectMovement();
        if (IsGround)
            Land(wasGround, fall);
        ReleasePassedPlatforms();
        RefillJumps();
        AnimationControll(stick.X);
    }

    /// <summary>It has fallen out of the stage, or is stuck.</summary>
    void ReturnToStart()
    {
        Position = startPosition;
        Object.Place.Jump();
        ResetHitback();
        SetHighSpeedDropStatus(false);
        velocityY = 0;
        BattleUtility.I.Effect.GetEffect(EffectType.WarpAppearanceEffect, Center);
        PlaySe(SeDefine.EndWarp);
        SetStartPositionCallback?.Invoke();
    }

    /// <summary>However far the stick is pushed, it runs at full speed.</summary>
    void MoveX(float x)
    {
        velocityX = 0;
        if (x == 0 || float.IsNaN(x) || isHighSpeedDrop)
            return;
        float sign = x >= 0 ? 1 : -1;
        velocityX = sign * MoveSpeed;
        IsMove = true;
        SetDirection(sign);
        if (IsGround && !IsHeldUp)
            ShowSteps(sign);
        OnMovementCallback?.Invoke(x);
    }

    void ShowSteps(float sign)
    {
        moveFumesEffectStopWatch += LocalDeltaTime;
        moveSoundValue += MoveSpeed * LocalDeltaTime;
        if (moveFumesEffectStopWatch >= FumesInterval)
        {
            var dust = ShowEffect(EffectType.MoveFumesEffect);
            dust.Scale = new(dust.Scale.X * sign, dust.Scale.Y);
            moveFumesEffectStopWatch = 0;
        }
        if (moveSoundValue >= StepLength)
        {
            PlaySe(SeDefine.CharacterMove);
            moveSoundValue = 0;
        }
    }

    /// <param name="fall">Units a second.</param>
    void Land(bool wasGround, float fall)
    {
        if (!wasGround)
            jumpAnimationIndex = 0;
        if (isHighSpeedDrop)
        {
            SetHighSpeedDropStatus(false);
            ChangeAnimation(AnimationLand, false);
            ShowEffect(EffectType.LandingEffect);
            PlaySe(SeDefine.HighSpeedDropLandingSound);
            OnLandingHighSpeedDrop?.Invoke();
        }
        else if (!wasGround)
        {
            ChangeAnimation(AnimationWait, true);
            PlaySe(SeDefine.LandingSound);
            if (fall > SoftFall)
                GiveWay();
        }
    }

    /// <summary>Ends all that it was just doing.</summary>
    void StopMoving()
    {
        jumpAnimationIndex = 0;
        IsMove = IsJump = false;
        SetHighSpeedDropStatus(false);
        JumpCount = MaxJumpCount;
        StatusReset();
    }

    /// <summary>Only to be seen: it can run and jump at once.</summary>
    void GiveWay()
    {
        ShowEffect(EffectType.LandingEffect, LandingDust);
        if (!skeletonAnimation.Player.IsPlayingOver)
            skeletonAnimation.Player.PlayOver(AnimationAlight);
    }

    EffectController ShowEffect(EffectType effect, float scale = 1) => BattleUtility.I.Effect.GetEffect(effect, SeenFeet.Value, scale);
}

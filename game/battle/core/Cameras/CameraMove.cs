namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Keeps the battle's camera on whom it follows, inside the stage.</summary>
public class CameraMove : Component
{
    /// <summary>The camera follows at least this fast, in units per second.</summary>
    public const float Speed = 3;

    /// <summary>Seconds of a change from one to another.</summary>
    public const float FocusChangeTime = 0.5f;

    /// <summary>A runner is shown so far from the middle of the screen, in shares of its width; one in the air in shares of its height.</summary>
    const float LookAhead = 0.25f, LookUp = 0.1f;

    const float PlainSpeed = 2;

    /// <summary>Whoever is put nearer to where he was stands there already, as at the beginning of a duel.</summary>
    const float ShortestLeap = 0.64f;

    /// <summary>Covers the screen; its object is switched on only for a flash.</summary>
    public Image? flash;

    /// <summary>
    /// Covers the scenery when the player is put elsewhere, and lifts by itself: nobody takes that place for the one where he fell.
    /// The fight goes on meanwhile, so all who take part in it stay in the light.
    /// </summary>
    public CanvasGroup? veil;

    /// <summary>How much of a way is gone, or how fast the camera follows, by how far there is to go.</summary>
    public Curve speedCurve = new([new(0, 0), new(1, 1)]);

    protected PlayerObject? playerObject;
    protected Vector2 lastTimePlayerPosition;

    readonly Reference<Vector2> nowTarget = new();

    /// <summary>What passed in the steps since the camera last moved, by the battle's clock and by the real one.</summary>
    float steppedTime, realSteppedTime;

    float focusChangeTimer, shakeTimer;
    Vector2 cameraPosition, shakeRange, lastTimeCameraPosition;

    /// <summary>The player stands elsewhere at once; the picture doesn't glide there.</summary>
    bool isPutBack;

    [Derived] public CameraFocusTarget CameraFocusTarget { get; set; }

    /// <summary>Called once when the change that is under way has ended.</summary>
    [Derived] public Action? ChangeFocusCallback { get; set; }

    public EnemyObject? FocusEnemy { get; protected set; }

    /// <summary>From 0 at the start of a change of focus to 1 at its end.</summary>
    public float ChangeTargetProgress => 1 - focusChangeTimer / FocusChangeTime;

    static Rect Screen => BattleUtility.I.ScreenRectToWorldPosition;

    public void Initialize(PlayerObject playerObject, CameraFocusTarget cameraFocusTarget)
    {
        SetPlayerObject(playerObject);
        CameraFocusTarget = cameraFocusTarget;
        focusChangeTimer = shakeTimer = 0;
        lastTimePlayerPosition = lastTimeCameraPosition = playerObject.Center;
        FollowPlayer();
        cameraPosition = nowTarget;
        SetCameraPosition(cameraPosition);
        Object.Place.Jump();
    }

    public void SetPlayerObject(PlayerObject playerObject)
    {
        if (this.playerObject is { } old)
        {
            old.OnRevivalCallback -= PlayerRevivalCameraMove;
            old.SetStartPositionCallback -= SetPlayerPosition;
            old.Shake -= SetShake;
        }
        this.playerObject = playerObject;
        playerObject.OnRevivalCallback += PlayerRevivalCameraMove;
        playerObject.SetStartPositionCallback += SetPlayerPosition;
        playerObject.Shake += SetShake;
    }

    public void ChangeFocusToPlayer(PlayerObject playerObject, CameraFocusTarget cameraFocusTarget, Action? changeFocusCallback)
    {
        SetPlayerObject(playerObject);
        ChangeFocusToPlayer(cameraFocusTarget, changeFocusCallback);
    }

    public void ChangeFocusToPlayer(CameraFocusTarget cameraFocusTarget, Action? changeFocusCallback)
    {
        FollowPlayer();
        ChangeFocus(cameraFocusTarget, null);
        ChangeFocusCallback = changeFocusCallback;
    }

    public void ChangeFocusToEnemy(EnemyObject focusEnemy)
    {
        nowTarget.SetReference(() => GetCameraAdjustInScreen(focusEnemy.Center));
        ChangeFocus(CameraFocusTarget.Enemy, focusEnemy);
    }

    /// <summary>Shows the hero and somebody else together.</summary>
    public void ChangeFocusToBoth(EnemyObject other)
    {
        nowTarget.SetReference(() => GetCameraAdjustInScreen((playerObject!.Center + other.Center) / 2));
        ChangeFocus(CameraFocusTarget.Enemy, other);
    }

    /// <param name="shakeRange">The largest way to each side.</param>
    public void SetShake(float shakeTimer, Vector2 shakeRange) => (this.shakeTimer, this.shakeRange) = (shakeTimer, shakeRange);

    /// <summary>A white screen for so many seconds of the game.</summary>
    public void Flash(float timer) => StartRoutine(ShowFlash(timer));

    public void SetCameraPosition(Vector2 position) => Object.Position = GetCameraAdjustInScreen(position);

    /// <summary>The nearest point from which nothing outside the stage is seen.</summary>
    public static Vector2 GetCameraAdjustInScreen(Vector2 position)
    {
        if (BattleUtility.I.Stage.NormalCollider2D is not { HasShape: true } ground)
            return position;
        var stage = ground.Bounds;
        var half = Screen.Size / 2;
        return new(Adjust(position.X, half.X, stage.Min.X, stage.Max.X), Adjust(position.Y, half.Y, stage.Min.Y, stage.Max.Y));
    }

    protected override void OnCreated()
    {
        Object.Place.MovesInSteps = true;
        flash?.Object.IsActiveSelf = false;
    }

    protected override void OnStep()
    {
        steppedTime += Time.Delta;
        realSteppedTime += Time.FullStep / MathF.Max(1, Time.Scale);
    }

    /// <summary>Moves only when there were steps, and by their time: all that it follows does the same.</summary>
    protected override void OnFrame()
    {
        if (steppedTime == 0 || playerObject == null)
            return;
        if (focusChangeTimer > 0)
            MoveFocus();
        else if (CameraFocusTarget == CameraFocusTarget.Enemy)
            cameraPosition = GetCameraAdjustInScreen(nowTarget);
        else if (CameraFocusTarget == CameraFocusTarget.PlayerNoneAssist)
            GlideToPlayer();
        else
            LookAheadOfPlayer();
        lastTimePlayerPosition = playerObject.Center;
        SetCameraPosition(cameraPosition + Shake());
        if (isPutBack)
            Object.Place.Jump();
        (steppedTime, realSteppedTime, isPutBack) = (0, 0, false);
    }

    protected override void OnDestroyed() => nowTarget.ClearReference();

    /// <summary>Follows nobody in this frame, and goes on from here.</summary>
    protected void StayHere()
    {
        lastTimePlayerPosition = playerObject!.Center;
        cameraPosition = Position;
        focusChangeTimer = steppedTime = realSteppedTime = 0;
    }

    static float Adjust(float center, float half, float min, float max) =>
        max - min <= 2 * half ? (min + max) / 2 : Math.Clamp(center, min + half, max - half);

    void FollowPlayer()
    {
        var player = playerObject!;
        nowTarget.SetReference(() => GetCameraAdjustInScreen(player.Center));
    }

    void ChangeFocus(CameraFocusTarget target, EnemyObject? enemy)
    {
        CameraFocusTarget = target;
        lastTimeCameraPosition = Position;
        focusChangeTimer = FocusChangeTime;
        FocusEnemy = enemy;
    }

    void SetPlayerPosition()
    {
        var place = playerObject!.Center;
        if ((place - lastTimePlayerPosition).Length() > ShortestLeap)
            veil?.Alpha = 1;
        lastTimePlayerPosition = cameraPosition = place;
        isPutBack = true;
    }

    void PlayerRevivalCameraMove()
    {
        FollowPlayer();
        ChangeFocus(CameraFocusTarget.Player, null);
    }

    void MoveFocus()
    {
        focusChangeTimer -= realSteppedTime;
        float share = Math.Clamp(speedCurve.At(ChangeTargetProgress), 0, 1);
        cameraPosition = GetCameraAdjustInScreen(lastTimeCameraPosition + (nowTarget.Value - lastTimeCameraPosition) * share);
        if (focusChangeTimer > 0)
            return;
        var callback = ChangeFocusCallback;
        ChangeFocusCallback = null;
        callback?.Invoke();
    }

    void GlideToPlayer()
    {
        var way = GetCameraAdjustInScreen(playerObject!.Center) - cameraPosition;
        cameraPosition += way.Normalized() * MathF.Min(PlainSpeed * steppedTime, way.Length());
    }

    /// <summary>Runs along with the player, and meanwhile goes on to where there is more to be seen of what comes.</summary>
    void LookAheadOfPlayer()
    {
        using var glance = new Glance();
        var player = playerObject!;
        var center = player.Center;
        cameraPosition += center - lastTimePlayerPosition;
        var anchor = cameraPosition;
        if (player.IsMove)
            anchor.X -= Screen.Width * LookAhead * player.Direction;
        if (!player.IsGround)
            anchor.Y += Screen.Height * (player.IsJump && player.VelocityY > 0 ? -LookUp : LookUp);
        var way = center - anchor;
        float share = speedCurve.At(MathF.Min(way.Length() / (Screen.Width * LookAhead), 1));
        cameraPosition = GetCameraAdjustInScreen(cameraPosition + way.Normalized() * (MathF.Max(player.MoveSpeed, Speed) * share * steppedTime));
        ChangeFocusCallback = null;
    }

    Vector2 Shake()
    {
        if (shakeTimer <= 0 || BattleUtility.I.Time.IsStop)
            return Vector2.Zero;
        shakeTimer -= steppedTime;
        var random = RandomGenerator.Global;
        float x = random.Range(0, shakeRange.X), y = random.Range(0, shakeRange.Y);
        int left = random.Range(0, 2), down = random.Range(0, 2);
        return new(left == 0 ? x : -x, down == 0 ? y : -y);
    }

    IEnumerator<Wait> ShowFlash(float timer)
    {
        flash?.Object.IsActiveSelf = true;
        yield return Wait.Seconds(timer);
        flash?.Object.IsActiveSelf = false;
    }
}

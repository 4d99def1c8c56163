namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Turns fingers and keys into a way to go: -1, 0 or 1 on both axes. The stick comes to where the thumb lands.</summary>
public class InputPlayerController : Component
{
    const int NoneTouchFingerId = -1;
    const float StickXDeadZone = 0.3f, StickYJumpDeadZone = 0.6f, StickYHeghSpeedDropDeadZone = 0.95f;

    /// <summary>How far the stick must be pushed for everything, at the usual density.</summary>
    const float InputControllRange = 50, DefaultDpi = 440;

    /// <summary>
    /// Seconds of the battle for which a key counts that was pressed before it went on, or before the hero could jump again.
    /// Longer than a jump keeps the next one waiting, a single press would jump twice.
    /// </summary>
    const double EarlyKeyTime = 0.15;

    static readonly (GameKey Key, Vector2 Way)[] arrows =
        [(GameKey.Left, -Vector2.UnitX), (GameKey.Right, Vector2.UnitX), (GameKey.Up, Vector2.UnitY), (GameKey.Down, -Vector2.UnitY)];

    /// <summary>Where the stick can be touched.</summary>
    public PointerListener eventTrigger;

    public Image stickBase, stickButton, stickDirection;
    public BattleButton jumpButton;

    /// <summary>A half of the screen that jumps.</summary>
    public CanvasRect jumpScreen;

    public CanvasRect leftPadPosition, rightPadPosition, leftJumpPosition, rightJumpPosition;

    protected ControllerSettingType controllerSettingType;

    Vector2 startPoint;
    int fingerId = NoneTouchFingerId;
    float buttonRange, directionDistance;
    bool isJump;
    GameKey earlyKey;
    double earlyKeyEnd;

    /// <summary>The frames in which the key for jumps last came down, and the hero last jumped.</summary>
    long jumpKeyFrame, jumpFrame;

    /// <summary>A tap on the stage, in world units.</summary>
    public event Action<Vector2>? OnClick;

    /// <summary>A key was struck that points this way.</summary>
    public event Action<Vector2>? OnArrow;

    /// <summary>Whether this touch has already moved the hero.</summary>
    public bool IsAlreadyMovement { get; protected set; }

    /// <summary>Whether a finger holds the stick.</summary>
    public bool IsTouch { get; private set; }

    [Derived] public Reference<bool> IsPlayBattle { get; set; } = new();

    /// <summary>Whether the hero is in the air, and would jump again there.</summary>
    public Reference<bool> IsReadyInAir { get; } = new();

    public void Initialize()
    {
        ReadSetting();
        buttonRange = stickButton.Rect.Size.X * 0.5f;
        directionDistance = stickDirection.Object.LocalPosition.Length();
        jumpButton.IsCover = false;
        SetTriggerEvent();
        SettingButton();
        BattleUtility.I.Time.GameRestartCallback += ReadSetting;
    }

    public virtual void SetTriggerEvent()
    {
        eventTrigger.Clear();
        eventTrigger.Add(PointerEventKind.Up, _ => TouchPhaseEnded());
        eventTrigger.Add(PointerEventKind.Down, PointerDown);
        eventTrigger.Add(PointerEventKind.Click, Tap);
        jumpButton.OnPointerDownEvent += JumpButtonDown;
        jumpButton.OnPointerUpEvent += JumpButtonUp;
        jumpButton.OnPointerExitEvent += JumpButtonUp;
        var jumpArea = jumpScreen.Get<PointerListener>()!;
        jumpArea.Add(PointerEventKind.Down, _ => JumpButtonDown());
        jumpArea.Add(PointerEventKind.Up, _ => JumpButtonUp());
        jumpArea.Add(PointerEventKind.Exit, _ => JumpButtonUp());
        jumpArea.Add(PointerEventKind.Click, Tap);
    }

    /// <summary>What the player wants in this step. Keys count beside the stick.</summary>
    public virtual Vector2 GetControllVector()
    {
        var range = GetInputControllRangeVector();
        float x = MathF.Abs(range.X) < StickXDeadZone ? 0 : MathF.Sign(range.X);
        IsAlreadyMovement = IsTouch && (IsAlreadyMovement || x != 0);
        float y = IsHighSpeedDrop() ? -1 : (HasJumpButton ? isJump : range.Y >= StickYJumpDeadZone) ? 1 : 0;
        if (IsHeld(GameKey.Right))
            x = 1;
        if (IsHeld(GameKey.Left))
            x = -1;
        // A key that stays down jumps again from the ground only: in the air each jump wants a press of its own. Until then it steers as a stick does.
        if (IsHeld(GameKey.Up) && (IsJumpKeyNew || !IsReadyInAir))
            y = 1;
        if (IsHeld(GameKey.Down))
            y = -1;
        return new(x, y);
    }

    public bool IsHighSpeedDrop() => IsTouch && GetInputControllRangeVector().Y <= -StickYHeghSpeedDropDeadZone;

    /// <summary>The hero does what this key says, although it may be up again by the time that he can.</summary>
    public void Press(GameKey key) => (earlyKey, earlyKeyEnd, jumpKeyFrame) = (key, Time.Now + EarlyKeyTime, Time.FrameNumber);

    /// <summary>The hero has done what the key for jumps said.</summary>
    public void SpendJumpKey() => jumpFrame = Time.FrameNumber;

    /// <summary>How far the stick is pushed, up to 1: the same way of a thumb on every screen.</summary>
    public Vector2 GetInputControllRangeVector() => ToPush(GetTouchOffset());

    /// <summary>How far the knob is drawn from its middle, up to 1.</summary>
    public Vector2 GetStickVector() => AtMostOne(GetTouchOffset() / buttonRange);

    public Vector2 GetVector() => GetTouchOffset().Normalized();

    public virtual void PointerDown(PointerEvent pointer)
    {
        if (fingerId == NoneTouchFingerId)
            TouchPhaseBegan(pointer);
    }

    public void PointerUp() => TouchPhaseEnded();

    /// <summary>Forgets the finger, wherever it is.</summary>
    public void TouchEnd() => (IsTouch, fingerId) = (false, NoneTouchFingerId);

    /// <summary>For this battle only.</summary>
    public void SetControllerSettingType(ControllerSettingType type) => controllerSettingType = type;

    /// <summary>Puts everything where the player wants it.</summary>
    public virtual void SettingButton()
    {
        var layout = ControllerLayout.Of(controllerSettingType);
        stickBase.Object.IsActiveSelf = stickButton.Object.IsActiveSelf = layout.ShowsStick;
        stickDirection.Object.IsActiveSelf = false;
        stickButton.Object.LocalPosition = Vector2.Zero;
        if (IsTouch)
            stickBase.Object.LocalPosition = startPoint;
        else if (layout.Pad != ScreenSide.None)
            stickBase.Object.LocalPosition = PadPosition(layout.Pad);
        jumpButton.Object.IsActiveSelf = layout.ShowsJumpButton;
        jumpButton.Object.LocalPosition = (layout.Jump == ScreenSide.Left ? leftJumpPosition : rightJumpPosition).Object.LocalPosition;
        jumpScreen.Object.IsActiveSelf = layout.JumpScreen != ScreenSide.None;
        jumpScreen.Object.LocalPosition = new(jumpScreen.Size.X / 2 * (layout.JumpScreen == ScreenSide.Left ? -1 : 1), 0);
        if (!HasJumpButton)
            isJump = false;
    }

    protected override void OnFrame()
    {
        if (Time.Scale == 0)
            return;
        if (Input.IsPressed(GameKey.Up))
            Press(GameKey.Up);
        foreach (var (key, way) in arrows)
            if (Input.IsPressed(key))
                OnArrow?.Invoke(way);
    }

    protected override void OnAfterFrame()
    {
        if (IsTouch && !BattleUtility.I.Time.IsPause && IsPlayBattle && FindTouch() != null)
        {
            ShowStick();
            return;
        }
        if (IsTouch)
        {
            (isJump, earlyKeyEnd) = (false, 0);
            jumpButton.OnPointerExit(new());
            TouchEnd();
        }
        SettingButton();
    }

    protected override void OnDestroyed() => IsPlayBattle = new();

    /// <summary>Whether it has come down since the hero last jumped. Steps ask before the frame notes it.</summary>
    bool IsJumpKeyNew => (Input.IsPressed(GameKey.Up) ? Time.FrameNumber : jumpKeyFrame) > jumpFrame;

    /// <summary>A stick that is drawn down counts more than a key that is up again.</summary>
    bool IsHeld(GameKey key) => Input.IsHeld(key) || key == earlyKey && Time.Now < earlyKeyEnd && !IsHighSpeedDrop();

    bool HasJumpButton => controllerSettingType
        is ControllerSettingType.JumpRight or ControllerSettingType.JumpLeft or ControllerSettingType.HideJumpRight or ControllerSettingType.HideJumpLeft;

    static Vector2 ToPush(Vector2 offset)
    {
        if (Input.Density > 0)
            offset *= DefaultDpi / Input.Density;
        return AtMostOne(offset / InputControllRange);
    }

    static Vector2 AtMostOne(Vector2 vector) => vector.LengthSquared() > 1 ? vector.Normalized() : vector;

    void ReadSetting() => controllerSettingType = DataStore.Battle.GetControllerSetting();

    /// <summary>A finger that has steered and lets go hasn't tapped.</summary>
    void Tap(PointerEvent pointer)
    {
        if (ToPush(ToRing(pointer.Position) - ToRing(pointer.PressPosition)).Length() < StickYJumpDeadZone)
            OnClick?.Invoke(BattleUtility.I.MainCamera.ToWorld(pointer.Position));
    }

    void JumpButtonDown()
    {
        isJump = true;
        Press(GameKey.Up);
    }

    void JumpButtonUp() => isJump = false;

    Vector2 PadPosition(ScreenSide side) => (side == ScreenSide.Left ? leftPadPosition : rightPadPosition).Object.LocalPosition;

    void TouchPhaseBegan(PointerEvent pointer)
    {
        foreach (var touch in Input.Touches)
            if (touch.Id == pointer.Id)
            {
                (fingerId, IsTouch) = (touch.Id, true);
                startPoint = controllerSettingType switch
                {
                    ControllerSettingType.FixedPadRight => PadPosition(ScreenSide.Right),
                    ControllerSettingType.FixedPadLeft => PadPosition(ScreenSide.Left),
                    _ => GetTouchPoint(),
                };
                stickBase.Object.LocalPosition = startPoint;
                return;
            }
    }

    void TouchPhaseEnded()
    {
        if (FindTouch() is { IsOver: true })
            TouchEnd();
    }

    Touch? FindTouch()
    {
        foreach (var touch in Input.Touches)
            if (touch.Id == fingerId)
                return touch;
        return null;
    }

    Vector2 GetTouchOffset() => IsTouch ? GetTouchPoint() - startPoint : Vector2.Zero;

    Vector2 GetTouchPoint() => ToRing(FindTouch()?.Position ?? Vector2.Zero);

    /// <summary>In the measure in which the ring stands.</summary>
    Vector2 ToRing(Vector2 screenPoint) => stickBase.Rect.Parent!.FromScreen(screenPoint);

    void ShowStick()
    {
        var stick = GetStickVector();
        stickButton.Object.LocalPosition = stick * buttonRange;
        stickBase.Object.IsActiveSelf = stickButton.Object.IsActiveSelf = stickDirection.Object.IsActiveSelf = true;
        var direction = stick.Length() > 0.1f ? GetVector() : Vector2.UnitY;
        stickDirection.Object.LocalRotation = BattleUtility.GetAngle(direction) - 90;
        stickDirection.Object.LocalPosition = direction * directionDistance;
    }
}

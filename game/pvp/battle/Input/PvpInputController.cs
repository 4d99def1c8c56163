namespace Tessaron.Pvp.Input;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>
/// The stick of the first player. It notes every reading, and in a replay gives back what was noted, reading by reading; fingers
/// drag the picture then.
/// </summary>
public sealed class PvpInputController : InputPlayerController
{
    readonly List<PlayerInputLog> playerInputLogList = [];
    bool isReplay;

    /// <summary>The first entry that isn't used up.</summary>
    int readIndex;

    Vector2 lastPosition;

    /// <summary>In a replay: the way of the finger, in world units.</summary>
    public event Action<Vector2>? OnDrag;

    /// <summary>Steers in place of fingers and keys.</summary>
    [Derived] public Func<Vector2>? Hand { get; set; }

    public IReadOnlyList<PlayerInputLog> PlayerInputLogList => playerInputLogList;

    /// <param name="playerInputLogList">What a replay gives back; null in a match that is played.</param>
    public void Initialize(IReadOnlyList<PlayerInputLog>? playerInputLogList)
    {
        if (playerInputLogList == null)
        {
            Initialize();
            return;
        }
        this.playerInputLogList.AddRange(playerInputLogList.Select(entry => new PlayerInputLog(entry)));
        isReplay = true;
        Enabled = false;
        stickBase.Object.IsActiveSelf = stickButton.Object.IsActiveSelf = stickDirection.Object.IsActiveSelf = jumpButton.Object.IsActiveSelf = false;
        jumpScreen.Object.IsActiveSelf = false;
        SetTriggerEvent();
    }

    public override void SetTriggerEvent()
    {
        base.SetTriggerEvent();
        if (!isReplay)
            return;
        BattleUtility.I.AddMultiTouchList(Object);
        eventTrigger.Add(PointerEventKind.Drag, DragCheck);
    }

    /// <summary>Each call is one reading.</summary>
    public override Vector2 GetControllVector() => isReplay ? Replay() : CheckVector(Hand?.Invoke() ?? base.GetControllVector());

    /// <summary>Notes a reading.</summary>
    public Vector2 CheckVector(Vector2 vector)
    {
        if (playerInputLogList.Count == 0)
            playerInputLogList.Add(new());
        var last = playerInputLogList[^1];
        var (x, y) = ((sbyte)vector.X, (sbyte)vector.Y);
        if ((last.XVector, last.YVector, last.IsTouching) != (x, y, IsAlreadyMovement))
        {
            last = new();
            last.Set(x, y, IsAlreadyMovement);
            playerInputLogList.Add(last);
        }
        last.IncreaseFrameCount();
        return vector;
    }

    public override void PointerDown(PointerEvent pointer)
    {
        base.PointerDown(pointer);
        lastPosition = pointer.Position;
    }

    public override void SettingButton()
    {
        if (!isReplay)
            base.SettingButton();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        (OnDrag, Hand) = (null, null);
    }

    /// <summary>Nothing is held any more once all is used up.</summary>
    Vector2 Replay()
    {
        while (readIndex < playerInputLogList.Count && playerInputLogList[readIndex].FrameCount <= 0)
            readIndex++;
        if (readIndex == playerInputLogList.Count)
        {
            IsAlreadyMovement = false;
            return Vector2.Zero;
        }
        var entry = playerInputLogList[readIndex];
        entry.DecreaseFrameCount();
        IsAlreadyMovement = entry.IsTouching;
        return new(entry.XVector, entry.YVector);
    }

    void DragCheck(PointerEvent pointer)
    {
        var camera = BattleUtility.I.MainCamera;
        OnDrag?.Invoke(camera.ToWorld(pointer.Position) - camera.ToWorld(lastPosition));
        lastPosition = pointer.Position;
    }
}

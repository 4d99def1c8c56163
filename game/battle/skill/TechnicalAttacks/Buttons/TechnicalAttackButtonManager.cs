/*
 * Ties the hero's moves to a fixed set of buttons and lays these out by two player settings, the
 * side of the buttons and the kind of controller. Initialize binds moves and buttons, subscribes
 * to the move manager and then places everything; it should run once, since each run adds its
 * handlers again. A tap goes to TapCallback or straight to the move manager, whose start event
 * brings the cut-in and then the burst around the hero. Each frame the gauges are filled from the
 * manager's points. The settings are read again whenever the game restarts after a stop.
 */
namespace Tessaron.Battle.TechnicalAttack;

using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The buttons of a hero's great moves, the gauges that pay for them, and what is seen when one is made.</summary>
public class TechnicalAttackButtonManager : Component
{
    /// <summary>From the jump button to those around it.</summary>
    const float JumpButtonRange = 135;

    const float SmallScale = 0.66f, LargeScale = 0.9f;

    /// <summary>
    /// Offsets count from these anchors, so they are negative in x on the right and positive on the
    /// left.
    /// </summary>
    static readonly Vector2 rightEdge = new(1, 0), leftEdge = Vector2.Zero;
    /// <summary>
    /// The first is added to the place of the first shown button, the second is an offset from the
    /// right edge.
    /// </summary>
    static readonly Vector2 rightGaugeLocalPosition = new(-140, -30), rightJumpGaugePosition = new(-306, 67);
    static readonly Vector2[] leftButtonPositionList = [new(150, 125), new(231, 125), new(312, 125)];
    /// <summary>
    /// The last place is there twice so that the index stays valid with three buttons and no moves,
    /// when the row would begin at 3.
    /// </summary>
    static readonly Vector2[] rightButtonPositionList = [new(-285, 65), new(-175, 65), new(-65, 65), new(-65, 65)];

    // Degrees around a jump button.
    static readonly float[] rightJumpAngles = [182, 140, 98], leftJumpAngles = [-2, 40, 82];

    [Field] protected List<TechnicalAttackButton> technicalAttackButtonList = [];
    [Field] List<GaugeStatus> gaugeList = [];
    [Field] protected TechnicalAttackCutIn cutIn;

    /// <summary>Only there where buttons can be moved.</summary>
    [Field, AllowNull] CanvasRect gaugeParent, rightJumpButtonPosition, leftJumpButtonPosition;

    /// <summary>The stick.</summary>
    [Field] PointerListener? controllEventTrigger;

    protected int technicalAttackCount;
    protected TechnicalAttackButtonSettingType technicalAttackButtonSettingType;
    protected ControllerSettingType controllerSettingType;

    /// <summary>The battle begins to hold its breath, or goes on.</summary>
    public event Action<bool>? OnTechnicalAttackAnimation;

    /// <summary>
    /// Both left layouts use it, so an override moves the gauges in either.
    /// </summary>
    public virtual Vector2 LeftGaugePosition => new(337, 67);

    public PlayerObject? PlayerObject { get; private set; }
    public TechnicalAttackManager? TechnicalAttackManager => PlayerObject?.TechnicalAttackManager;
    public CanvasRect GaugeParent => gaugeParent;

    /// <summary>Takes what is tapped, and starts it when it is time. Without it moves start at once.</summary>
    [Derived] public Action<TechnicalAttackOperationData>? TapCallback { get; set; }

    /// <summary>Without moves there is nothing to see.</summary>
    public virtual void Initialize(PlayerObject playerObject)
    {
        // Set before the early return, so the hero is known even when he has no moves.
        PlayerObject = playerObject;
        var manager = playerObject.TechnicalAttackManager;
        var operations = manager.TechnicalAttackOperationDataList;
        Object.IsActiveSelf = operations.Count > 0;
        if (operations.Count == 0)
            return;
        // Moves beyond the number of buttons get none, and buttons beyond the number of moves are
        // hidden and left without a move.
        technicalAttackCount = Math.Min(operations.Count, technicalAttackButtonList.Count);
        for (int i = 0; i < technicalAttackButtonList.Count; i++)
        {
            var button = technicalAttackButtonList[i];
            button.Object.IsActiveSelf = i < technicalAttackCount;
            if (i >= technicalAttackCount)
                continue;
            var operation = operations[i];
            button.Initialize(operation, playerObject, controllEventTrigger);
            // TapCallback is looked up at the tap, so it may be set or changed after Initialize.
            // The operation is declared inside the loop, so each button keeps its own.
            button.OnPointerUpEvent += () => (TapCallback ?? manager.StartTechnicalAttack)(operation);
        }
        manager.OnStartTechnicalAttack += OnStartTechnicalAttack;
        cutIn.Initialize(playerObject);
        // Needs technicalAttackCount, because the row on the right is placed by it.
        ReadSettings();
        BattleUtility.I.Time.GameRestartCallback += ReadSettings;
        BattleUtility.I.AwakeResourceCallback += SetButtonPosition;
    }

    public void SetButtonEnable(bool isEnable)
    {
        foreach (var button in technicalAttackButtonList)
            button.IsEnable = isEnable;
    }

    public void OnStartTechnicalAttack(TechnicalAttackOperationData operation) => StartEffectAnimation(operation);

    public void StartEffectAnimation(TechnicalAttackOperationData operation)
    {
        // Listeners hear true before the cut-in and false only from its callback, once the burst
        // has been made.
        OnTechnicalAttackAnimation?.Invoke(true);
        cutIn.Show(operation, () =>
        {
            SetTechnicalAttackEffect(operation);
            OnTechnicalAttackAnimation?.Invoke(false);
        });
    }

    /// <summary>Bursts out of the hero, unless he vanishes.</summary>
    public void SetTechnicalAttackEffect(TechnicalAttackOperationData operation)
    {
        if (operation.TechnicalAttackType == TechnicalAttackType.Warp || PlayerObject is not { } player)
            return;
        var effect = BattleUtility.I.Effect.GetEffect(EffectType.TechnicalAttackEffect, player.SeenFeet, isAsync: true);
        // Hands over a function instead of a value, so the direction is read from the hero when it
        // is needed.
        effect.Direction = new(() => player.Direction);
    }

    /// <summary>Puts all where the player wants them.</summary>
    public virtual void SetButtonPosition()
    {
        if (!Object.IsActive)
            return;
        // Any setting other than Right is laid out on the left. The arc is used only when the jump
        // button is on the same side as the buttons; otherwise they stand in a row.
        bool isRight = technicalAttackButtonSettingType == TechnicalAttackButtonSettingType.Right;
        if (isRight && controllerSettingType == ControllerSettingType.JumpRight)
            PutAround(rightJumpButtonPosition, rightJumpAngles, rightEdge, rightJumpGaugePosition);
        else if (isRight)
            PutRight();
        else if (controllerSettingType == ControllerSettingType.JumpLeft)
            PutAround(leftJumpButtonPosition, leftJumpAngles, leftEdge, LeftGaugePosition);
        else
            PutLeft();
    }

    protected override void OnFrame()
    {
        if (TechnicalAttackManager is not { } manager)
            return;
        float full = TechnicalAttack.TechnicalAttackManager.TechnicalAttackPointPerGauge;
        // Each gauge takes what those before it leave over, and Fill clamps the result. If a gauge
        // held 100, 250 points would give 2.5, 1.5 and 0.5, shown as full, full and half.
        for (int i = 0; i < gaugeList.Count; i++)
            gaugeList[i].Fill = manager.TechnicalAttackPoint / full - i;
    }

    protected override void OnDestroyed() => (OnTechnicalAttackAnimation, TapCallback) = (null, null);

    /// <summary>
    /// With both anchors on one point the rect keeps its size and doesn't stretch with its parent.
    /// </summary>
    static void Put(CanvasRect rect, Vector2 edge, Vector2 offset) => (rect.AnchorMin, rect.AnchorMax, rect.Offset) = (edge, edge, offset);

    void ReadSettings()
    {
        technicalAttackButtonSettingType = DataStore.Battle.GetTechnicalAttackButtonSetting();
        controllerSettingType = DataStore.Battle.GetControllerSetting();
        SetButtonPosition();
    }

    void PutAround(CanvasRect jumpButton, float[] angles, Vector2 edge, Vector2 gaugePosition)
    {
        // Hidden buttons are placed too, so there must be no more buttons than angles.
        for (int i = 0; i < technicalAttackButtonList.Count; i++)
        {
            var button = technicalAttackButtonList[i];
            button.SetScale(SmallScale);
            // The anchor has to be set first: the lines below replace the position with that of
            // the jump button and then step away from it, and a later Put would throw both back to
            // the edge.
            Put(button.RectTransform, edge, Vector2.Zero);
            button.Object.Position = jumpButton.Object.Position;
            button.Object.LocalPosition += BattleUtility.GetVector(angles[i]) * JumpButtonRange;
        }
        Put(gaugeParent, edge, gaugePosition);
    }

    /// <summary>Fewer than three stand at the end of the row.</summary>
    void PutRight()
    {
        // With three buttons and two moves this is 1, so they stand at -175 and -65. The gauges
        // follow the first of them, to -315 and 35.
        int first = technicalAttackButtonList.Count - technicalAttackCount;
        for (int i = 0; i < technicalAttackCount; i++)
        {
            technicalAttackButtonList[i].SetScale(LargeScale);
            Put(technicalAttackButtonList[i].RectTransform, rightEdge, rightButtonPositionList[first + i]);
        }
        Put(gaugeParent, rightEdge, rightButtonPositionList[first] + rightGaugeLocalPosition);
    }

    void PutLeft()
    {
        // The row fills from the left, so fewer moves leave the far places empty and the gauges
        // stay where they are. Each button needs an entry in the list of places.
        for (int i = 0; i < technicalAttackButtonList.Count; i++)
        {
            technicalAttackButtonList[i].SetScale(SmallScale);
            Put(technicalAttackButtonList[i].RectTransform, leftEdge, leftButtonPositionList[i]);
        }
        Put(gaugeParent, leftEdge, LeftGaugePosition);
    }
}

namespace Tessaron.Battle.Gimmick;

using System.Globalization;
using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The way to the next floor, with the number of this one over it. It opens when nothing stands against it.</summary>
public class StageGate : GimmickObject
{
    public enum StageGateState { Close, Move, Open }

    public EnlargementSkeletonAnimation skeletonAnimation;
    public BoxCollider boxCollider2D;

    /// <summary>Where the number belongs.</summary>
    public SceneObject textPosition;

    static readonly Color bossColor = new ByteColor(69, 32, 14), lastBossColor = new ByteColor(255, 42, 0);

    StageGateState stageGateState;
    bool isLastStage, isBeforeBossStage;
    WorldFollower? stageGateCanvas;
    Label stageNumberText = null!;
    Image bossMark = null!;

    /// <summary>The hero stands in it, or no longer.</summary>
    public event Action? OnEnterCallback, OnExitCallback;

    /// <summary>Whether it may open.</summary>
    [Derived] public Reference<bool> OpenFlag { get; set; } = new();

    public override GimmickType GimmickType => GimmickType.StageGate;

    public bool IsClosed => stageGateState == StageGateState.Close;

    /// <summary>Takes the label that hangs on it from now on.</summary>
    public void Initialize(WorldFollower canvas, Label stageNumberText, Image bossMark)
    {
        (stageGateCanvas, this.stageNumberText, this.bossMark) = (canvas, stageNumberText, bossMark);
        canvas.Target = textPosition;
        boxCollider2D.Enabled = false;
    }

    public void SetStatus(SetGimmickData gimmickData) => Position = new(gimmickData.PosX, gimmickData.PosY);

    /// <summary>Another floor: its number or its boss shows over the gate, and what comes next shows in it.</summary>
    public void OnNextStageNumberUpdate(FloorData floorData)
    {
        bool isBoss = floorData.StageFloorType >= StageFloorType.Boss;
        bossMark.Object.IsActiveSelf = isBoss;
        stageNumberText.Object.IsActiveSelf = !isBoss;
        bossMark.Color = floorData.StageFloorType == StageFloorType.LastBoss ? lastBossColor : bossColor;
        stageNumberText.Text = floorData.StageId.ToString(CultureInfo.InvariantCulture);
        isLastStage = floorData.StageId == floorData.StageCount;
        isBeforeBossStage = floorData.IsBeforeBossStage;
        CloseGate();
    }

    /// <summary>False when it stays as it is.</summary>
    public bool GateOpenCheck()
    {
        if (!OpenFlag || !IsClosed)
            return false;
        Show(StageGateState.Move);
        return true;
    }

    public void CloseGate() => Show(StageGateState.Close);

    protected override void OnCreated() => skeletonAnimation.CompleteCallback = _ =>
    {
        if (stageGateState == StageGateState.Move)
            Show(StageGateState.Open);
    };

    /// <summary>The label stays as large as the gate when the camera comes nearer.</summary>
    protected override void OnAfterFrame()
    {
        if (stageGateCanvas.IsAlive())
            stageGateCanvas.Object.LocalScale = new(BattleUtility.I.DefaultCameraOrthographicSize / BattleUtility.I.MainCamera.Size);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Player")
            OnEnterCallback?.Invoke();
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.Object.Tag == "Player")
            OnExitCallback?.Invoke();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnEnterCallback = OnExitCallback = null;
        OpenFlag = new();
    }

    void Show(StageGateState state)
    {
        stageGateState = state;
        boxCollider2D.Enabled = state != StageGateState.Close;
        string ending = state == StageGateState.Close ? "" : isLastStage ? "_Boss" : isBeforeBossStage ? "_BeforeBoss" : "";
        skeletonAnimation.Play(state + ending, isLoop: state != StageGateState.Move);
    }
}

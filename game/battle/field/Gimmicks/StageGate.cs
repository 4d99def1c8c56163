namespace Tessaron.Battle.Gimmick;

using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The way to the next floor. It opens when nothing stands against it.</summary>
// To come: the number of the floor over it.
public class StageGate : GimmickObject
{
    public enum StageGateState { Close, Move, Open }

    public EnlargementSkeletonAnimation skeletonAnimation;
    public BoxCollider boxCollider2D;

    StageGateState stageGateState;
    string ending = "";

    /// <summary>The hero stands in it, or no longer.</summary>
    public event Action? OnEnterCallback, OnExitCallback;

    /// <summary>Whether it may open.</summary>
    [Derived] public Reference<bool> OpenFlag { get; set; } = new();

    public override GimmickType GimmickType => GimmickType.StageGate;

    public void SetStatus(SetGimmickData gimmickData) => Position = new(gimmickData.PosX, gimmickData.PosY);

    /// <summary>The look of the next floor shows in it.</summary>
    public void OnNextStageNumberUpdate(FloorData floorData)
    {
        ending = floorData.StageId == floorData.StageCount ? "_Boss" : floorData.IsBeforeBossStage ? "_BeforeBoss" : "";
        CloseGate();
    }

    /// <summary>False when it stays as it is.</summary>
    public bool GateOpenCheck()
    {
        if (!OpenFlag || stageGateState != StageGateState.Close)
            return false;
        Show(StageGateState.Move);
        return true;
    }

    public void CloseGate() => Show(StageGateState.Close);

    protected override void OnCreated() => skeletonAnimation.CompleteCallback = motion =>
    {
        if (stageGateState == StageGateState.Move)
            Show(StageGateState.Open);
    };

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
        skeletonAnimation.Play(state == StageGateState.Close ? state.ToString() : state + ending, isLoop: state != StageGateState.Move);
    }
}

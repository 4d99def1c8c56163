namespace Tessaron.Battle.Gimmick;

using Tessaron.Define.Battle;

/// <summary>The way to the next floor.</summary>
// To come: opening, and noticing the hero.
public class StageGate : GimmickObject
{
    /// <summary>The hero stands in it, or no longer.</summary>
    public event Action? OnEnterCallback, OnExitCallback;

    public override GimmickType GimmickType => GimmickType.StageGate;

    protected void RaiseEnter() => OnEnterCallback?.Invoke();
    protected void RaiseExit() => OnExitCallback?.Invoke();
}

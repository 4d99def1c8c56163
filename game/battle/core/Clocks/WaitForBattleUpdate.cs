namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>Waits until the end of the next step in which battle time runs: the one that is just running, if there is one.</summary>
public sealed class WaitForBattleUpdate
{
    public static WaitForBattleUpdate Update { get; } = new();

    WaitForBattleUpdate() { }

    /// <summary>For routines: <c>yield return Wait.For(WaitForBattleUpdate.Update.Wait());</c></summary>
    public IEnumerator<Wait> Wait()
    {
        do
            yield return Engine.Wait.EndOfStep;
        while (!(BattleUtility.I.Time.TimeScale > 0));
    }

    /// <summary>Calls back at the end of the next step in which battle time runs; allocates nothing when the callback is kept.</summary>
    /// <param name="owner">Nobody is called any longer once it is switched off.</param>
    public void Call(Component owner, Action callback) => BattleUtility.I.Time.UpdateCalls.Add(owner, callback);
}

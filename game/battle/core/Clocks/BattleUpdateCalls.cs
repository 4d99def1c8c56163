namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>Calls that wait for the end of a battle step. They run in the order in which they came.</summary>
sealed class BattleUpdateCalls
{
    List<(Component Owner, Action Callback)> waiting = [], due = [];

    public void Add(Component owner, Action callback) => waiting.Add((owner, callback));

    /// <summary>To be called at the end of each step. What is asked for meanwhile waits for the next one.</summary>
    public void Run()
    {
        (waiting, due) = (due, waiting);
        foreach (var (owner, callback) in due)
            if (owner.IsRunning)
                Run(callback);
        due.Clear();
    }

    /// <summary>A failure must not keep the others from being called.</summary>
    static void Run(Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }
}

namespace Tessaron.Pvp.PvpDebug;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Begins a practice duel against one's own basket, and puts the developers' panel over it.</summary>
public sealed class DebugPvpStart : Component
{
    public Template Panel;

    protected override void OnStarted()
    {
        Object.KeepForEver();
        StartRoutine(Begin());
    }

    IEnumerator<Wait> Begin()
    {
        Director.I.Scene.ChangeScene(SceneName.PvP, saveFlag: false);
        while (!Scene.IsLoaded(nameof(SceneName.PvP)))
            yield return Wait.NextFrame;
        Panel.Create();
        Object.Destroy();
    }
}

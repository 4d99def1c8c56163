namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Asks whether the player wants to be reminded of the game, then shows who made it.</summary>
public sealed class FirstSceneManager : Component
{
    protected override void OnStarted() => StartRoutine(Begin());

    static IEnumerator<Wait> Begin()
    {
        var request = NotificationManager.RequestPermissionAsync();
        yield return Wait.For(request);
        // Reminders are worth no delay: whatever went wrong, the game begins.
        if (request.Exception is { } fault)
            Log.Error(fault);
        Director.I.Scene.ChangeScene(SceneName.Splash, true);
    }
}

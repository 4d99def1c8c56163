namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Changes scenes, one at a time, and leaves nothing of the old one behind.</summary>
public sealed class SceneManager : Component
{
    static readonly SceneName[] battles = [SceneName.Battle, SceneName.PvP, SceneName.Tutorial];

    readonly List<string> oldScene = [];

    /// <summary>The scenes left since the main menu, the last one first.</summary>
    public IReadOnlyList<string> OldScene => oldScene;

    /// <summary>Until the new scene stands.</summary>
    public bool IsSceneChange { get; private set; }

    /// <summary>Raised at the start of a change, while the old scene still stands.</summary>
    public event Action? OnSceneChange;

    /// <summary>Does nothing during another change. It doesn't fade: usually it is called at the end of a fade-out, and the new scene fades itself in.</summary>
    public void ChangeScene(SceneName sceneName, bool saveFlag)
    {
        if (IsSceneChange)
            Log.Slip($"The change to {sceneName} is dropped: another one is under way.");
        else
            StartRoutine(Change(sceneName, saveFlag));
    }

    public bool CheckScene(SceneName sceneName) => Scene.IsLoaded(sceneName.ToString());

    /// <summary>Only battles are played with several fingers.</summary>
    public void ChangeMultiTouchSettings(string sceneName) =>
        Input.SeveralTouches = IsBattle(sceneName);

    static bool IsBattle(string sceneName) => battles.Any(scene => scene.ToString() == sceneName);

    IEnumerator<Wait> Change(SceneName sceneName, bool saveFlag)
    {
        IsSceneChange = true;
        // The old scene may still be seen, and leads nowhere any more.
        var pause = new InputPause();
        pause.HoldCover();
        Time.Scale = 1;
        Director.I.BackKey.ClearList();
        Director.I.BackKey.SetEnabled(true);
        Director.I.Dialog.RemoveAllDialog();
        OnSceneChange?.Invoke();
        Director.I.Dialog.IsLoadingManual = false;
        if (saveFlag)
            oldScene.Insert(0, Scene.Current.Name);
        bool isFromClimb = Scene.Current.Name == nameof(SceneName.Battle);
        var loading = Scene.Load(sceneName.ToString());
        yield return Wait.For(loading);
        // Reading the exception also tells the runtime that somebody has dealt with it.
        if (loading.Exception != null)
            Return(saveFlag);
        else
            Arrive(sceneName);
        IsSceneChange = false;
        pause.End();
        // The new scene has taken its time in this frame.
        yield return Wait.NextFrame;
        // Battles clear away themselves when all is loaded, and keep what the way home will show again.
        if (!IsBattle(sceneName.ToString()))
            Assets.ReleaseUnused(isAtOnce: isFromClimb);
    }

    void Arrive(SceneName sceneName)
    {
        if (sceneName == SceneName.MainMenu)
            oldScene.Clear();
        ChangeMultiTouchSettings(sceneName.ToString());
        Director.I.Fade.SetEnableRaycast(true);
    }

    /// <summary>The new scene can't be read, and the old one still stands behind the fade.</summary>
    void Return(bool saveFlag)
    {
        if (saveFlag)
            oldScene.RemoveAt(0);
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
    }
}

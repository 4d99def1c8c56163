namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Util;

/// <summary>The ways from the main menu into other scenes. What isn't there yet says so.</summary>
static class SceneLink
{
    /// <param name="prepare">Hands over what the scene asks for, once the screen is dark.</param>
    public static void Open(SceneName scene, Action? prepare = null)
    {
        if (!SceneManager.Exists(scene))
        {
            Director.I.Dialog.OpenTipsDialog();
            return;
        }
        Director.I.Fade.FadeOut(() =>
        {
            prepare?.Invoke();
            Director.I.Scene.ChangeScene(scene, true);
        }, FadeManager.FadeTime, isMark: true);
    }
}

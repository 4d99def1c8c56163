namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Util;

/// <summary>The ways from the main menu into other scenes.</summary>
static class SceneLink
{
    /// <summary>To the board of the alliance, and from there back.</summary>
    /// <param name="pageIndex">Of the main menu, if that is where one comes from.</param>
    public static void OpenAllianceBoost(SceneName from, int pageIndex = 0) =>
        Open(SceneName.AllianceBoost, () => Director.I.TempData.Add(TempKey.ToAlliance, (from, pageIndex)));

    /// <param name="prepare">Hands over what the scene asks for, once the screen is dark.</param>
    public static void Open(SceneName scene, Action? prepare = null) => Director.I.Fade.FadeOut(() =>
    {
        prepare?.Invoke();
        Director.I.Scene.ChangeScene(scene, true);
    }, FadeManager.FadeTime, isMark: true);
}

namespace Tessaron.PvpTop;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The lobby of the duels: brings it up, leads to its screens and back, and home again.</summary>
public sealed partial class PvpTopManager : Component
{
    /// <summary>The screens of the lobby.</summary>
    public enum SceneType { None, Main, Ranking, LastRanking, ChooseMatchingPlayer, ChooseMatchingFriend, DefenceLog, DeckEdit }

    /// <summary>All of the main view.</summary>
    [Field] SceneObject mainTopObject;

    /// <summary>Leaves the lobby for the main menu.</summary>
    public static void GoHome() => Director.I.Fade.FadeOut(() =>
    {
        Director.I.TempData.Remove(TempKey.ToPvpTop);
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
        Director.I.Resource.ReleaseLoadAll();
    }, FadeManager.FadeTime, isMark: true);

    /// <summary>Says what went wrong, and then there is nothing to do here.</summary>
    public void OnError(int errorCode)
    {
        // The screen may still be dark, and the dialog would lie below.
        Director.I.Fade.FadeIn(null, 0);
        Director.I.Dialog.OpenErrorDialog(errorCode).AddCloseAction(GoHome);
    }
}

namespace Tessaron.PvpTop;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A screen of the lobby. It comes and goes while the picture is dark for a moment.</summary>
public abstract class LobbyPanel : Component
{
    [Field] protected BackButton backButton;

    /// <summary>Shows the panel; the back key does what its button does.</summary>
    protected void Appear()
    {
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        Object.IsActiveSelf = true;
        Director.I.BackKey.AddKeyCallback(Object, () => backButton.ClickCallback?.Invoke(), true);
    }

    /// <summary>The picture stays dark: whoever comes next brings the light back.</summary>
    protected void Vanish(Action? callback)
    {
        Director.I.BackKey.SetEnabled(false);
        Director.I.Fade.FadeOut(() =>
        {
            Director.I.BackKey.RemoveKeyCallback(Object);
            Director.I.BackKey.SetEnabled(true);
            Object.IsActiveSelf = false;
            callback?.Invoke();
        }, FadeManager.FadeTime, isMark: true);
    }
}

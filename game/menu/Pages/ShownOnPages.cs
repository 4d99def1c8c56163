namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Lies over several pages of the main menu and fades out on all others.</summary>
public sealed class ShownOnPages : Component
{
    const float FadeTime = 0.15f;

    [Field] List<MainMenuManager.PageIndex> pages;
    [Field] CanvasGroup fade;

    protected override void OnFrame()
    {
        bool isShown = !MainMenuManager.IsNull && pages.Contains(MainMenuManager.I.NowPage);
        fade.Alpha = Math.Clamp(fade.Alpha + (isShown ? 1 : -1) * Time.UnscaledDelta / FadeTime, 0, 1);
        fade.TakesTaps = isShown;
    }
}

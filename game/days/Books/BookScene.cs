namespace Tessaron.Book;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>What both books do alike: they open over the page of the basket, lead back to it, and fill two lines of places.</summary>
static class BookScene
{
    public static void Begin(SceneObject book, CommonButton backButton)
    {
        ItemPatternBehaviourManager.I.Init();
        CommonBehaviourManager.I.Init();
        CommonBehaviourManager.I.Header!.IsUserInfoActive = false;
        backButton.SetClick(GotoMainMenu);
        Director.I.BackKey.AddKeyCallback(book, GotoMainMenu, true);
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
    }

    /// <summary>The first half goes into the upper line. What there is no place for stays out.</summary>
    /// <param name="oneLine">So many stand in the upper line alone.</param>
    public static void Fill<TIcon, TData>(
        IReadOnlyList<TIcon> top, IReadOnlyList<TIcon> bottom, IReadOnlyList<TData> page, Action<TIcon, TData> show, int oneLine = 0) where TIcon : Component
    {
        int half = page.Count <= oneLine ? 0 : page.Count / 2;
        int above = Math.Min(page.Count - half, top.Count), below = Math.Min(half, bottom.Count);
        TIcon[] used = [.. top.Take(above), .. bottom.Take(below)];
        foreach (var icon in top.Concat(bottom))
            icon.Object.IsActiveSelf = used.Contains(icon);
        foreach (var (icon, data) in used.Zip(page))
            show(icon, data);
    }

    static void GotoMainMenu() => Director.I.Fade.FadeOut(
        static () =>
        {
            Director.I.TempData.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Deck);
            Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
            Director.I.Resource.ReleaseLoadAll();
        },
        FadeManager.FadeTime, isMark: true);
}

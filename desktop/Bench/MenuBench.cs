namespace Tessaron.Desktop;

using Tessaron.Autoplay;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>How long players wait for Home, and whether its pages slide smoothly; without the graphics driver.</summary>
sealed class MenuBench : IDisposable
{
    /// <summary>After so many frames, a slide and all that it started are over.</summary>
    const int SlideFrames = 30;

    readonly PassingGame game = new();

    /// <summary>A player who has been in a battle.</summary>
    public MenuBench()
    {
        _ = Scene.Load("First");
        var player = new Autoplayer();
        while (!Scene.IsLoaded("Battle"))
        {
            player.Advance();
            GameLoop.RunFrame();
        }
        // Nothing but Home is to be waited for.
        DataStore.Battle.DeleteSuspendBattleData();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
    }

    static bool IsHome => ScriptTarget.Find("Play") != null;

    public IEnumerable<string> Lines()
    {
        yield return Frames.Tell("from the end of a battle to Home", Wait(SceneName.MainMenu), "s", 1);
        Wait(SceneName.Splash);
        yield return Frames.Tell("from a tap on the logo to Home", Frames.WaitFor(() => IsHome), "s", 2);
        foreach (string line in ShopBench.Visit())
            yield return line;
        foreach (string line in LobbyBench.Visit())
            yield return line;
        yield return SettingsBench.Open();
        foreach (string line in FriendBench.Visit())
            yield return line;
        // Later there is no room for what lies in a world.
        foreach (string line in WorldBench.Enter())
            yield return line;
        yield return Frames.Tell("the slowest frame on the way over all pages", SlideOverAll(), "ms", 8);
        yield return Frames.Tell("from a tap to the book of weapons", OpenBook(), "s", 0.7);
        Wait(SceneName.MainMenu);
        foreach (string line in ExpeditionBench.Lines())
            yield return line;
        Wait(SceneName.MainMenu);
        yield return ShopBench.Turn();
        yield return Frames.Tell("Home at rest allocates each frame", AllocateAtRest(), "B", 0);
        yield return Frames.Tell("the slowest frame on the way to the missions", SlideTo(MainMenuManager.PageIndex.Mission), "ms", 8);
    }

    public void Dispose() => game.Dispose();

    /// <summary>To Home; on the way over the title up to the tap that leads on.</summary>
    internal static double Wait(SceneName scene)
    {
        Director.I.Scene.ChangeScene(scene, true);
        if (scene == SceneName.MainMenu)
            return Frames.WaitFor(() => Scene.IsLoaded("MainMenu") && IsHome);
        double time = Frames.WaitFor(() => !Scene.IsChanging && Scene.IsLoaded("Splash"));
        InputFeed.Touch(0, GameLoop.Host.WindowSize / 2);
        InputFeed.EndTouch(0, GameLoop.Host.WindowSize / 2);
        return time;
    }

    /// <summary>Of a player who can't keep more of them.</summary>
    static double OpenBook()
    {
        BasketBench.GiveWeapons(Define.MaxWeapon);
        Director.I.Scene.ChangeScene(SceneName.WeaponBook, true);
        return Frames.WaitFor(() => ScriptTarget.Find("Top1") != null);
    }

    /// <summary>In most frames: once a second a countdown gets a new text.</summary>
    internal static double AllocateAtRest()
    {
        long[] allocated = new long[61];
        Frames.Slowest(2 * allocated.Length);
        for (int frame = 0; frame < allocated.Length; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            GameLoop.RunFrame();
            allocated[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(allocated);
        return allocated[allocated.Length / 2];
    }

    static double SlideOverAll()
    {
        double slowest = 0;
        for (var page = MainMenuManager.PageIndex.Shop; page <= MainMenuManager.PageIndex.Event; page++)
            slowest = Math.Max(slowest, SlideTo(page));
        SlideTo(MainMenuManager.PageIndex.Home);
        return slowest;
    }

    static double SlideTo(MainMenuManager.PageIndex page)
    {
        MainMenuManager.I.OnClickPageButton((int)page, FooterButton.NoneEventId);
        return Frames.Slowest(SlideFrames);
    }
}

namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Somebody taps whatever button there is, at any moment.</summary>
static class HastyFingers
{
    const int PagesHome = 10, Rest = 60;

    /// <summary>Lead into the shop.</summary>
    static readonly string[] avoided = ["Gold/Button", "Gems/Button"];

    static bool IsHome => Scene.IsLoaded("MainMenu") && !Scene.IsChanging;

    /// <param name="enter">Comes back to the screen from Home.</param>
    public static void Fidget(this StartedGame game, string scene, Action enter, int seed, int taps = 300)
    {
        // Home has no lessons for whoever comes by.
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        var random = new Random(seed);
        for (int i = 0; i < taps; i++)
        {
            var names = ListButtons();
            if (names.Count == 0 || random.Next(8) == 0)
                game.PressBack();
            else
                game.Tap(names[random.Next(names.Count)]);
            game.Run(random.Next(25));
            game.RunUntil(() => !Scene.IsChanging, 1_000);
            if (Scene.IsLoaded(scene))
                continue;
            game.EnterMenu();
            enter();
        }
    }

    /// <summary>All that can be tapped now, but for what leads into the shop.</summary>
    public static List<string> ListButtons()
    {
        var buttons = new List<Button>();
        foreach (var root in Scene.Lasting.Roots.Concat(Scene.Current.Roots))
            root.CollectBelow(buttons);
        return
        [
            .. buttons.Where(button => button.Object.IsActive).Select(button => $"{button.Object.Parent?.Name}/{button.Object.Name}").Distinct()
                .Where(name => !avoided.Contains(name) && ScriptTarget.Find(name) != null),
        ];
    }

    /// <summary>By the back key alone.</summary>
    public static void GoHome(this StartedGame game)
    {
        game.Run(Rest);
        for (int pages = 0; !IsHome && pages < PagesHome; pages++)
        {
            game.PressBack();
            game.Run(Rest);
        }
        game.RunUntil(() => IsHome, 1_000);
    }
}

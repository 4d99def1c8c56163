/*
 * Presses the buttons of the menu's head, foot and one page, one per round, and collects the paths
 * of those after which nothing changes. A change is a new scene, another page or a different set
 * of active objects. Buttons lists the candidates, PathOf turns one into a path for ScriptTarget,
 * and Seen takes the picture before and after.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

[Collection("game")]
public sealed class MenuButtonTests : IDisposable
{
    /// <summary>Frames after which something must be seen.</summary>
    const int Patience = 120;

    readonly StartedGame game = new(isKnown: true);

    public void Dispose() => game.Dispose();

    /// <summary>Each leads somewhere, opens something, or says what is missing.</summary>
    [Theory]
    [InlineData(1, "Home")]
    [InlineData(1, "Deck")]
    [InlineData(60, "Home")]
    [InlineData(60, "Deck")]
    public void No_button_of_the_menu_does_nothing(int rank, string page)
    {
        game.EnterMenu();
        game.ComeBack(rank);
        var idle = new List<string>();
        int count = 0;
        // The menu is entered afresh for each button, so that the last one's effect is out of the
        // way. The list is rebuilt too, and i means the next button as long as its order stays the
        // same.
        for (int i = 0; ; i++)
        {
            game.EnterMenu();
            game.Tap($"Foot/Pages/{page}");
            game.Run(40);
            // What the last one said has to go first.
            game.RunUntil(() => Director.I.Object.GetBelow<TipsDialog>() is not { Object.IsActive: true });
            var buttons = Buttons(page);
            if (i == buttons.Count)
                break;
            var button = buttons[i];
            string path = PathOf(button.Object);
            // A disabled button is skipped unless it is locked with a Feature: that one still has
            // to say what is missing.
            if (ScriptTarget.Find(path) is not { } place || !button.IsEnable && button.Get<TutorialLockButton>()?.Feature == null)
                continue;
            count++;
            var (before, shown) = (Seen(), MainMenuManager.I.NowPage);
            InputFeed.Touch(0, place);
            game.Run();
            InputFeed.EndTouch(0, place);
            int frames = 0;
            // The check that gives up raises frames as well: 120 frames without a change leave it
            // at 121, while a change seen at the last chance leaves 120.
            while (frames++ < Patience && !Scene.IsChanging && MainMenuManager.I.NowPage == shown && Seen().SetEquals(before))
                game.Run();
            if (frames > Patience)
                idle.Add(path);
        }
        Assert.Empty(idle);
        // An empty idle list could also come from finding no buttons.
        Assert.True(count > 10, $"Only {count} buttons were found.");
    }

    static List<CommonButton> Buttons(string page)
    {
        var found = new List<CommonButton>();
        var canvas = Scene.Find<MainMenuManager>()!.Object.Scene.Roots.First(root => root.Name == "Canvas");
        foreach (string part in new[] { "Frame/Head", "Frame/Foot", $"Pages/Row/{page}Page" })
            canvas.Find(part)!.CollectBelow(found);
        return found;
    }

    static string PathOf(SceneObject item) => item.Parent == null ? item.Name : $"{PathOf(item.Parent)}/{item.Name}";

    /// <summary>All that is switched on, wherever it stands.</summary>
    static HashSet<SceneObject> Seen()
    {
        var seen = new HashSet<SceneObject>();
        foreach (var root in Scene.Current.Roots.Concat(Scene.Lasting.Roots))
            Add(root);
        return seen;

        void Add(SceneObject item)
        {
            // An inactive object hides its whole branch, whatever its children's own state.
            if (!item.IsActive)
                return;
            seen.Add(item);
            foreach (var child in item.Children)
                Add(child);
        }
    }
}

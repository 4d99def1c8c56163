namespace Tessaron.Gallery;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// Leads through the pages of the gallery: by the menu at the left, or by the arrow keys. The back key and every back button
/// lead from a whole screen back to the menu.
/// </summary>
public sealed class GalleryMenu : Component
{
    public ToggleGroup Entries;
    public ScrollView EntriesView;

    /// <summary>Where pages are shown, and where whole screens are.</summary>
    public CanvasRect Room, Screen;

    /// <summary>All that stands around a page.</summary>
    public SceneObject Frame;

    readonly List<GalleryPage> pages = [];
    GalleryPage current, framed;
    SceneObject? shown;

    /// <summary>The page to begin with, or any template of the game, as in "app/SoundDialog"; empty for the first page.</summary>
    public static string FirstPage { get; set; } = "";

    /// <summary>Shows any template of the game in front of the orchard. A dialog opens.</summary>
    public void Show(Template template)
    {
        ShowScreen(Template.Find("gallery/Stage"));
        // Many wait switched off until they are needed.
        template.Create(shown!.Find("Place")).IsActiveSelf = true;
        var animators = new List<Animator>();
        shown.CollectBelow(animators);
        foreach (var animator in animators)
            if (animator.States == "Dialog")
                animator.SetBool("isOpen", true);
    }

    protected override void OnStarted()
    {
        Entries.Object.CollectBelow(pages);
        framed = pages[0];
        Entries.Changed = entry => Show(entry.Get<GalleryPage>()!);
        string wanted = FirstPage;
        if (pages.Find(page => page.Object.Name == wanted) is { } first)
            Open(first);
        else if (wanted.Contains('/'))
        {
            Open(pages.Find(page => page.Object.Name == "Templates")!);
            Show(Template.Find(wanted));
        }
        else
        {
            if (wanted != "")
                Log.Error($"The gallery has no page \"{wanted}\".");
            Open(framed);
        }
    }

    protected override void OnFrame()
    {
        if (Input.IsPressed(GameKey.Back))
            Leave();
        else if (Input.IsPressed(GameKey.Down) || Input.IsPressed(GameKey.Right))
            Step(1);
        else if (Input.IsPressed(GameKey.Up) || Input.IsPressed(GameKey.Left))
            Step(-1);
    }

    void Step(int by) => Open(pages[(pages.IndexOf(current) + by + pages.Count) % pages.Count]);

    static void Open(GalleryPage page) => page.Get<Toggle>()!.IsOn = true;

    void Leave()
    {
        if (Frame.IsActive)
            return;
        if (current == framed)
            Show(framed);
        else
            Open(framed);
    }

    void Show(GalleryPage page)
    {
        current = page;
        FirstPage = page.Object.Name;
        if (page.Scene != "")
        {
            _ = Scene.Load(page.Scene);
            return;
        }
        if (page.IsScreen)
        {
            ShowScreen(page.Content!);
            return;
        }
        framed = page;
        shown.Alive()?.Destroy();
        Frame.IsActiveSelf = true;
        shown = page.Content!.Create(Room.Object);
        StartRoutine(Reveal(page));
    }

    void ShowScreen(Template screen)
    {
        shown.Alive()?.Destroy();
        Frame.IsActiveSelf = false;
        shown = screen.Create(Screen.Object);
        Connect(shown);
    }

    /// <summary>The menu is laid out when it is drawn for the first time.</summary>
    IEnumerator<Wait> Reveal(GalleryPage page)
    {
        yield return Wait.EndOfFrame;
        EntriesView.Reveal(page.Get<CanvasRect>()!);
    }

    /// <summary>In a whole screen the buttons that lead on to other screens lead to their pages.</summary>
    void Connect(SceneObject screen)
    {
        var buttons = new List<CommonButton>();
        screen.CollectBelow(buttons);
        foreach (var button in buttons)
            if (button.Object.Name == "Back")
                button.SetClick(Leave);
        var groups = new List<ToggleGroup>();
        screen.CollectBelow(groups);
        if (groups.Find(group => group.Object.Name == "Foot") is { } foot)
            foot.Changed = entry => Open(pages.Find(page => page.Object.Name == entry.Object.Name) ?? framed);
    }
}

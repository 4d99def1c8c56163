/*
 * Opens the gallery's pages one by one and fails at the first logged error: pages without a scene
 * are switched on in the menu, the others are reached through GalleryMenu.FirstPage and their
 * scene.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;
using Tessaron.Gallery;

[Collection("game")]
public sealed class GalleryTests : IDisposable
{
    readonly StartedGame game = new();

    public void Dispose()
    {
        // FirstPage is static and would carry the last page over into the next test.
        GalleryMenu.FirstPage = "";
        game.Dispose();
    }

    /// <summary>Pictures, figures, motions and styles are only looked for when they are shown.</summary>
    [Fact]
    public void Every_page_finds_all_that_it_shows()
    {
        GalleryMenu.FirstPage = "";
        Scene.Load("Gallery");
        game.Run(10);
        var menu = Scene.Find<GalleryMenu>()!;
        var pages = new List<GalleryPage>();
        menu.Entries.Object.CollectBelow(pages);
        Assert.True(pages.Count > 10);
        Assert.Distinct(pages.Select(page => page.Object.Name));
        // Copied into plain strings now, because the menu and its pages may be gone once another
        // scene is loaded.
        var scenes = pages.Where(page => page.Scene != "").Select(page => (page.Object.Name, page.Scene)).ToList();
        foreach (var page in pages.Where(page => page.Scene == ""))
        {
            page.Get<Toggle>()!.IsOn = true;
            game.Run(5);
            Assert.True(Log.ErrorCount == 0, $"The page {page.Object.Name} logged an error:\n{LoggedErrors.All}");
        }
        foreach (var (name, scene) in scenes)
        {
            // Has to be set before the scene loads.
            GalleryMenu.FirstPage = name;
            Scene.Load(scene);
            game.Run(50);
            Assert.True(Log.ErrorCount == 0, $"The scene of the page {name} logged an error:\n{LoggedErrors.All}");
        }
    }
}

namespace Tessaron.Tests;

using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>Somebody goes on clicking at one place, whatever comes up there: nothing is paid, and no fight begins.</summary>
[Collection("game")]
public sealed class HastyClickTests : IDisposable
{
    const int Clicks = 6, Pause = 15;

    readonly StartedGame game = new(isKnown: true);

    public void Dispose()
    {
        GalleryMenu.FirstPage = "";
        game.Dispose();
    }

    /// <param name="below">So far below the middle of what is clicked lies the place.</param>
    /// <param name="price">Comes up there.</param>
    /// <param name="way">Leads there.</param>
    [Theory]
    [InlineData("Menu", "Event", "Prices/Key", 0, "OpenQuest/Dialog/Window/Yes", "QuestPage/Keys")]
    [InlineData("Menu", "Event", "QuestPage/PlayStage/Play", 45, "Go")]
    [InlineData("Lobby", "Rivals", "Lanterns/Row/2/Dare", 0, "Start")]
    public void Leads_no_further_than_to_a_price(string scene, string page, string clicked, float below, string price, params string[] way)
    {
        GalleryMenu.FirstPage = page;
        _ = Scene.Load(scene);
        foreach (string path in way)
            game.WaitAndTap(path);
        game.RunUntil(() => ScriptTarget.Find(clicked) != null, 2_000);
        game.Run(60);
        var place = ScriptTarget.Find(clicked)!.Value;
        for (int click = 0; click < Clicks; click++)
        {
            game.Canvas.Tap(place.X, place.Y - below);
            game.Run(Pause);
        }
        game.RunUntil(() => ScriptTarget.Find(price) != null, 60);
    }
}

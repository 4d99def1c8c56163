/*
 * Checks how pictures are requested, shared, handed out and released by ResourceManager. Register
 * calls only queue a name with its callback, StartLoadAll begins the work, and frames must run
 * until the callbacks come. Load calls need no separate start. The callbacks append to one string,
 * so its text shows who was told, how often and in which order.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class ResourceManagerTests : IDisposable
{
    readonly StartedGame game = new();
    readonly TestContent content = new();
    readonly ResourceManager resources = new();
    string heard = "";

    public ResourceManagerTests()
    {
        // The picture measures 8 by 4, and a hundred pixels make one unit, hence the size of 0.08
        // by 0.04 expected below. Of the ticket only the Korean picture is added.
        foreach (string file in new[] { "iconweapon/IconWeapon_000001", "stageselect/Meadow_Front", "stageselect/Meadow_Back", "gachaticket/Ticket_0001_kr" })
            content.Add(file + ".svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 4"><rect width="8" height="4"/></svg>""");
    }

    public void Dispose()
    {
        game.Dispose();
        content.Dispose();
    }

    [Fact]
    public void One_asset_serves_all_who_asked_and_the_end_is_told_once()
    {
        resources.SetCompletedAll(() => heard += "all ");
        resources.RegisterListIconWeapon("IconWeapon_000001", () => heard += "first ");
        resources.RegisterListIconWeapon("IconWeapon_000001", () => heard += "second ");
        game.Run(5);
        // Five frames without a start load nothing, so callers can gather their requests first.
        Assert.Equal("", heard);
        resources.StartLoadAll();
        game.RunUntil(() => heard.Contains("all"));
        // Nothing is queued any more, and the callback for the end has been used up; it mustn't be
        // heard twice.
        resources.StartLoadAll();
        Assert.Equal("first second all ", heard);
        Assert.Equal(new(0.08f, 0.04f), resources.GetIconWeapon("IconWeapon_000001", Vector2.Zero)!.Value.Bounds.Size);

        // A picture that is already there calls back before the method returns, so no frame is run
        // here.
        resources.LoadIconWeapon("IconWeapon_000001", () => heard = "known");
        Assert.Equal("known", heard);
        resources.ReleaseDataIconWeapon("IconWeapon_000001");
        Assert.Null(resources.GetIconWeapon("IconWeapon_000001", Vector2.Zero));
    }

    [Fact]
    public void Everybody_who_waits_for_the_end_hears_of_it_unless_he_has_gone()
    {
        var (staying, leaving) = (new SceneObject("Staying").Add<CanvasRect>(), new SceneObject("Leaving").Add<CanvasRect>());
        resources.SetCompletedAll(() => heard += "replaced ", staying);
        resources.SetCompletedAll(() => heard += "gone ", leaving);
        resources.SetCompletedAll(() => heard += "stranger ");
        // An owner has one place: this callback replaces his earlier one and moves behind the
        // stranger's. Without an owner a callback stands by itself. That of a destroyed owner is
        // dropped.
        resources.SetCompletedAll(() => heard += "staying ", staying);
        leaving.Object.Destroy();
        resources.RegisterListIconWeapon("IconWeapon_000001", null);
        resources.StartLoadAll();
        game.RunUntil(() => heard.Contains("staying"));
        Assert.Equal("stranger staying ", heard);
    }

    [Fact]
    public void Missing_assets_hold_nobody_up()
    {
        int done = 0;
        // No such pictures exist. Each request must still be answered, since a single lost
        // callback would keep the end from coming and leave the caller waiting forever.
        for (int i = 0; i < 250; i++)
            resources.RegisterListItem($"IconItem_{i:000000}", () => done++);
        resources.SetCompletedAll(() => heard += "all ");
        resources.StartLoadAll();
        game.RunUntil(() => heard != "");
        game.Run(5);
        Assert.Equal((250, "all "), (done, heard));
        Assert.Null(resources.GetItem("IconItem_000001", Vector2.Zero));
    }

    [Fact]
    public void Names_have_halves_and_languages()
    {
        // One name stands for two files, Meadow_Front and Meadow_Back, and the callback comes once
        // for both.
        resources.LoadStageSelectAll("Meadow", () => heard += "halves ");
        resources.LoadGachaTicketBanner("Ticket_0001", LocalizeType.Korean, () => heard += "ticket");
        game.RunUntil(() => heard.Contains("ticket"));
        Assert.Equal("halves ticket", heard);
        Assert.True(resources.GetStageSelectAll("Meadow", Vector2.Zero) is { Front: not null, Back: not null });
        Assert.NotNull(resources.GetGachaTicketBanner("Ticket_0001", LocalizeType.Korean, Vector2.Zero));
        // The Korean picture is kept under its language. Asking without one doesn't fall back to
        // it.
        Assert.Null(resources.GetGachaTicketBanner("Ticket_0001", Vector2.Zero));
    }
}

/*
 * Opens the small shop from a head, over the main menu or over a purse made for battle, and checks
 * what it offers and how it goes away. HeaderManager opens it and raises ShopCloseEvent; the shop
 * itself is looked up through Shop, which is null while none is open. The shop fills over several
 * frames, so tests that look inside or leave it wait for IsAllCompleted first.
 */
namespace Tessaron.Tests;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Server;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>The small shop that any head opens over its screen.</summary>
[Collection("game")]
public sealed class QuickShopTests : IDisposable
{
    readonly StartedGame game = new(isKnown: true);

    static HeaderManager Head => CommonBehaviourManager.I.Header!;
    static ShortShopManager? Shop => Scene.Find<ShortShopManager>();

    public void Dispose() => game.Dispose();

    /// <summary>Where gold can't be tapped, none is sold; things are sold where they were asked for.</summary>
    [Theory]
    [InlineData(false, false, 0)]
    [InlineData(true, false, 5)]
    [InlineData(false, true, 0)]
    public void It_sells_what_the_screen_is_for(bool hasGold, bool hasThings, int heapsOfGold)
    {
        game.EnterMenu();
        // Set before the shop opens, as this button decides whether it has gold: five heaps or
        // none.
        Head.GoldBtn.SetClickAble(hasGold);
        int entered = 0, closed = 0;
        Head.ShopCloseEvent += () => closed++;
        if (hasThings)
            Head.OpenItemShop(() => entered++);
        else
            Head.OpenGemShop(() => entered++);
        // The pattern is false for null too, which covers the frames before the shop exists.
        game.RunUntil(() => Shop is { IsAllCompleted: true });
        game.Run(40);
        var page = Shop!.Object.Find("View/Frame")!;
        Assert.Equal(7, page.Find("List/Content/Gem/Rows")!.Children.Count);
        Assert.Equal(heapsOfGold, page.Find("List/Content/Gold/Rows")!.Children.Count);
        // The corners appear as soon as gold or things stand beside the gems; with gems alone the
        // whole group is hidden.
        Assert.Equal((hasGold, hasThings, hasGold || hasThings), (page.Find("Corners/ToGold")!.IsActiveSelf, page.Find("List/Content/Item")!.IsActive, page.Find("Corners")!.IsActive));
        Assert.Equal((1, 0), (entered, closed));
        game.PressBack();
        game.RunUntil(() => closed == 1);
        Assert.Null(Shop);
    }

    /// <summary>As when a climb loses the network and ends at the title.</summary>
    [Fact]
    public void Over_a_battle_it_goes_with_its_scene()
    {
        // No menu is entered here, so this template, which carries ItemPatternBehaviourManager, is
        // created by hand before the purse.
        Template.Find("reward/Road").Create();
        var purse = Template.Find("battle/hud/Purse").Create(game.Canvas.Root).Get<HeaderManager>()!;
        purse.Init(true);
        purse.OpenGemShop(null);
        game.RunUntil(() => Shop is { IsAllCompleted: true });
        using var content = new TestContent();
        // A bare scene with a camera is enough for the change to Splash to finish.
        content.AddTemplate("scenes/Splash", "<Scene><Object name='Camera'><Camera/></Object></Scene>");
        Director.I.Scene.ChangeScene(SceneName.Splash, true);
        game.RunUntil(() => !Scene.IsChanging && Scene.IsLoaded(nameof(SceneName.Splash)));
        Assert.Null(Shop);
    }

    /// <summary>On other screens that leads home; here the climb would be lost.</summary>
    [Fact]
    public void Over_a_battle_its_way_back_may_be_held()
    {
        Template.Find("reward/Road").Create();
        var purse = Template.Find("battle/hud/Purse").Create(game.Canvas.Root).Get<HeaderManager>()!;
        purse.Init(true);
        purse.OpenGemShop(null);
        game.RunUntil(() => Shop is { IsAllCompleted: true });
        game.Run(40);
        var back = ScriptTarget.Find("View/Frame/Back")!.Value;
        game.Canvas.Press(back.X, back.Y);
        // Holding for 90 frames must do nothing; the shop closes on the release.
        game.Run(90);
        Assert.NotNull(Shop);
        game.Canvas.Release(back.X, back.Y);
        game.RunUntil(() => Shop == null);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_that_cannot_be_filled_gives_the_screen_back(bool isByKey)
    {
        game.EnterMenu();
        // The shop's request for items gets an error, so it can't be filled and a dialog comes
        // instead.
        new TestServer(new InsideServers(game.Files.Path)).Answer("item", """{"errCode":50000}""", 400);
        bool isClosed = false;
        Head.ShopCloseEvent += () => isClosed = true;
        Head.OpenItemShop(null);
        game.RunUntil(() => ScriptTarget.Find("Buttons/Button") != null);
        game.Run(30);
        if (isByKey)
            game.PressBack();
        else
            game.Tap("Buttons/Button");
        game.RunUntil(() => isClosed);
        // Gives the dialogs some frames to go after the closing was told.
        game.Run(30);
        Assert.Null(Shop);
        Assert.Null(ScriptTarget.Find("Buttons/Button"));
        // Either of these, left active, would still lie over the screen that was given back.
        Assert.False(Director.I.Dialog.IsActiveLoadingDialog || Director.I.Object.Find("Overlay/Fade")!.IsActive);
    }
}

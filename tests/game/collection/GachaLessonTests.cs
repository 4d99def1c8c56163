/*
 * Checks that the gacha lesson points only at things that are there and can be used, and that it
 * ends where it has nothing to teach. Each test goes through Enter, which writes the player's
 * tickets and the open lesson, leaves the wish for a page in TempData and only then loads the
 * scene, since the lesson starts from these.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gacha;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Util;

[Collection("game")]
public sealed class GachaLessonTests : IDisposable
{
    readonly StartedGame game = new();

    public void Dispose()
    {
        RestClient.ResetJWT(ServerConfig.InvokeUrlKind.Main);
        game.Dispose();
    }

    /// <summary>How many tickets for weapons are left, which ticket pays here, which boughs hang there, what can be tapped then, and whether the lesson is over.</summary>
    [Theory]
    [InlineData(10, ItemKind.None, GachaType.All, "Ticket LessonLine/Line", false)]
    [InlineData(9, ItemKind.None, GachaType.Weapon, "Ticket Single Multi Back", true)]
    [InlineData(10, ItemKind.WeaponGachaTicket, GachaType.Weapon, "Multi LessonLine/Line", false)]
    [InlineData(10, ItemKind.None, GachaType.Character, "Single Multi Back", false)]
    [InlineData(10, ItemKind.SuperRareWeaponConfirmedTicket, GachaType.Weapon, "Single Multi Back", false)]
    public void The_lesson_only_points_at_what_is_there(int tickets, ItemKind paying, GachaType boughs, string tappable, bool isOver)
    {
        Enter(tickets, paying, boughs);
        // The names come out in the order of this array, so the expected text must keep that order
        // too.
        Assert.Equal(tappable, string.Join(' ', new[] { "Ticket", "Single", "Multi", "Back", "LessonLine/Line" }.Where(CanBeTapped)));
        // Enter stored false, so true means that the scene itself closed the lesson. That happens
        // with 9 tickets, one fewer than in the other rows.
        Assert.Equal(isOver, DataStore.Tutorial.GetTutorialData().GachaTutorial);
    }

    /// <summary>A window of another size shows the boughs anew.</summary>
    [Fact]
    public void After_the_finds_a_hand_points_only_at_the_way_back()
    {
        Enter(10, ItemKind.WeaponGachaTicket, GachaType.Weapon);
        // The steps are called directly, so no shake has to be played to get behind the finds.
        GachaTutorialManager.I.Step5();
        GachaTutorialManager.I.Step6();
        ((HeadlessHost)GameLoop.Host).WindowSize = new(1560, 720);
        game.Run(60);
        // Arrows without a tip point at nothing and are not counted. A second hand, left over from
        // before the boughs were shown anew, would fail here.
        Assert.Single(Scene.FindAll<TutorialArrowController>(), hand => hand.Tip != null);
        Assert.True(KeyFocus.LeadsBack);
    }

    [Fact]
    public void From_the_veil_it_gets_dark_without_a_flash()
    {
        Enter(10, ItemKind.None, GachaType.All);
        Assert.True(game.Tap("Ticket"));
        var fade = Director.I.Object.Find("Overlay/Fade")!;
        game.RunUntil(() => fade.IsActive);
        // The fade takes over from the lesson's veil. If it began with a lower alpha than the
        // veil, the screen would be brighter for a moment.
        Assert.InRange(fade.Get<CanvasGroup>()!.Alpha, TutorialPanel.DefaultAlpha, 1);
    }

    /// <summary>The single shake is seen all the time, even where it is of no use.</summary>
    static bool CanBeTapped(string button) =>
        ScriptTarget.Find(button) != null && (button != "Single" || Scene.Find<GachaCorner>()!.Object.GetBelow<GachaSingleButton>()!.IsEnable);

    void Enter(int tickets, ItemKind paying, GachaType boughs)
    {
        var store = Template.Find("weapons/Store").Create(game.Canvas.Root);
        new ServerPlayer(game).Register("Russet");
        store.Destroy();
        // All lessons are done but this one.
        DataStore.Tutorial.SetTutorialData(new(isDone: true) { GachaTutorial = false });
        DataStore.Item.SaveItem(new() { Id = (int)ItemKind.SuperRareWeaponConfirmedTicket, Quantity = 1 });
        DataStore.Item.SaveItem(new() { Id = (int)ItemKind.WeaponGachaTicket, Quantity = tickets });
        Director.I.TempData.Add(TempKey.ToGacha, (boughs, (int)paying, SceneName.MainMenu, MainMenuManager.PageIndex.Shop));
        _ = Scene.Load(nameof(SceneName.Gacha));
        game.RunUntil(() => Scene.Find<GachaCorner>() != null);
        // Gives the lesson a second to set itself up after the corner exists.
        game.Run(60);
    }
}

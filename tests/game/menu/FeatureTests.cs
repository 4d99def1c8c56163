namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using static Tessaron.MainMenu.MainMenuTutorialManager;

[Collection("game")]
public sealed class FeatureTests : IDisposable
{
    readonly StartedGame game = new();
    readonly SceneObject events;

    /// <summary>A menu in which the pages of events, missions and potentials and the corner for sales are there.</summary>
    public FeatureTests()
    {
        game.EnterMenu();
        using (var content = new TestContent())
        {
            content.AddTemplate("Pages", """
                <Object name="Pages" rect="fill">
                  <Object name="Events" rect="fill">
                    <TutorialLockPage feature="event-quest" obj="#Events/Lock" text="#Events/Text" pageAlpha="#Events/Page"/>
                    <Object name="Page"><CanvasGroup/></Object>
                    <Object name="Lock"><Object name="Text"><Label/></Object></Object>
                  </Object>
                  <Object name="Missions" rect="fill">
                    <TutorialLockPage feature="mission" obj="#Missions/Lock" text="#Missions/Text" pageAlpha="#Missions/Page"/>
                    <Object name="Page"><CanvasGroup/></Object>
                    <Object name="Lock"><Object name="Text"><Label/></Object></Object>
                  </Object>
                  <Object name="Potentials" rect="fill">
                    <TutorialLockPage feature="potential-boost" obj="#Potentials/Lock" text="#Potentials/Text" pageAlpha="#Potentials/Page"/>
                    <Object name="Page"><CanvasGroup/></Object>
                    <Object name="Lock"><Object name="Text"><Label/></Object></Object>
                  </Object>
                  <Object name="Sale" rect="fill"><CommonButton/><TutorialLockButton feature="sale" button="#Sale"/></Object>
                </Object>
                """);
            events = Template.Find("Pages").Create(MainMenuManager.I.UnderHeaderParent).Find("Events")!;
        }
        Features.Init();
    }

    static MainMenuTutorialManager Features => MainMenuTutorialManager.I;

    static SceneObject Front => CommonBehaviourManager.I.CanvasFront;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_jump_in_rank_opens_each_feature_once_and_in_order()
    {
        Assert.Equal(("Rank 5", 0f), (events.GetBelow<Label>()!.Text, events.GetBelow<CanvasGroup>()!.Alpha));
        Assert.Empty(Announce());
        DataStore.User.SetUserRank(PunitiveForceRank);
        var opened = Announce();
        Assert.Equal(opened.Order().Distinct(), opened);
        Assert.Empty(new[] { ShowDialog.Mission, ShowDialog.Sale, ShowDialog.EventQuest, ShowDialog.PotentialBoost }.Except(opened));
        Assert.Equal((false, 1f), (events.Find("Lock")!.IsActive, events.GetBelow<CanvasGroup>()!.Alpha));
        Assert.True(DataStore.Tutorial.GetTutorialData() is { MissionDialog: true, SaleOpenDialog: true, EventQuestDialog: true, PotentialBoostOpenDialog: true });
        Assert.Empty(Announce());
    }

    [Fact]
    public void What_isnt_there_yet_stays_locked_and_saves_nothing()
    {
        events.Destroy();
        Scene.Find<Tessaron.MainMenu.Event.EventManager>()!.Object.Destroy();
        game.Run();
        DataStore.User.SetUserRank(PunitiveForceRank);
        Assert.DoesNotContain(ShowDialog.EventQuest, Announce());
        Assert.False(DataStore.Tutorial.GetTutorialData().EventQuestDialog);
    }

    [Fact]
    public void The_way_into_the_first_battle_is_explained_once_and_pointed_at_again()
    {
        Features.CheckAndSetHomeTutorial();
        Assert.False(Features.IsHomeTutorial);
        DataStore.Tutorial.SetTutorialData(new() { DeckTutorial = true, GachaHomeDialog = false });
        Features.Init();
        Features.CheckAndSetHomeTutorial();
        Features.CheckAndSetHomeTutorial();
        var dialog = CommonBehaviourManager.I.CanvasSecond.GetBelow<TutorialMessageDialog>()!;
        Assert.True(DataStore.Tutorial.GetTutorialData().GachaHomeDialog);
        game.PressBack();
        game.Run(5);
        Assert.False(dialog.IsAlive());
        Assert.Equal("Point", PlayArrow!.Get<Animator>()!.Current.Name);
    }

    [Fact]
    public void The_first_tickets_come_once_with_the_gacha()
    {
        for (int i = 0; i < 2; i++)
        {
            using var content = new TestContent();
            content.AddUsual();
            content.AddTemplate("scenes/Gacha", "<Scene/>");
            Features.CheckAndOpenPresentDialog();
        }
        Assert.Equal(DownloadPresent.Quantity, ItemPatternBehaviourManager.I.GetStockCount(ItemType.Ticket, DownloadPresent.Id));
        Assert.True(DataStore.Tutorial.GetTutorialData().GachaPresentDialog);
    }

    static SceneObject? PlayArrow => MainMenuManager.I.HomeManager.Object.GetBelow<TutorialArrowController>()?.Object;

    /// <summary>Reads and closes one dialog after another.</summary>
    List<ShowDialog> Announce()
    {
        List<ShowDialog> opened = [];
        bool isDone = false;
        Features.CheckOpen(() => Features.ShowOpenDialog(() => isDone = true));
        while (!isDone)
        {
            var dialog = Front.GetBelow<CommonDialog>()!;
            string title = dialog.Object.Find("Window/Title/Text")!.Get<Label>()!.Text;
            opened.Add(Enum.GetValues<ShowDialog>().Single(feature => title == TitleOf(feature)));
            game.Run(30);
            dialog.CloseDialog();
            game.Run(30);
        }
        return opened;
    }

    static string TitleOf(ShowDialog feature) => feature == ShowDialog.PunitiveForceQuest
        ? Texts.Find("Tutorial/Tutorial_PunitiveForceQuest_Title_1")!
        : string.Format(Texts.Find("Tutorial/Tutorial_Open_Title")!, Texts.Find($"Tutorial/Tutorial_{feature}_Name"));
}

namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>Somebody goes on clicking at one place, whatever comes up there: nothing is paid, and no fight begins.</summary>
[Collection("game")]
public sealed class HastyClickTests : IDisposable
{
    const int Clicks = 12, Pause = 15;

    /// <summary>The answer that wakes a trait comes up over the upper edge of its lock.</summary>
    const int LockEdge = -26;

    readonly StartedGame game = new(isKnown: true);

    static (long Gems, long Gold) Purse => (DataStore.User.GetTotalGem(), DataStore.User.GetTotalGold());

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
    [InlineData("HeroSheets", "101 5", "Rows/2/Lock", LockEdge, "TraitDialog/Window/Yes")]
    [InlineData("HeroSheets", "101 5", "Card1/Lock", 0, "KnackDialog/Window/Yes", "KnacksTab")]
    [InlineData("HeroSheets", "101 5", "Graft/Notice", 0, "GraftDialog/Window/Up")]
    [InlineData("Friends", "Menu", "Cards/Places", 0, "Places/Window/More/Buy")]
    public void Leads_no_further_than_to_a_price(string scene, string page, string clicked, float below, string price, params string[] way)
    {
        GalleryMenu.FirstPage = page;
        _ = Scene.Load(scene);
        foreach (string path in way)
            game.WaitAndTap(path);
        game.RunUntil(() => ScriptTarget.Find(clicked) != null, 2_000);
        game.Run(60);
        var place = ScriptTarget.Find(clicked)!.Value;
        var purse = Purse;
        GoOnClicking(place.X, place.Y - below);
        game.RunUntil(() => ScriptTarget.Find(price) != null, 60);
        Assert.Equal(purse, Purse);
    }

    /// <summary>The mouse rests over a button while what lies above it is clicked away.</summary>
    /// <param name="way">Leads to what lies above it.</param>
    [Theory]
    [InlineData("DuelEnds", "Win", "Tools/Rematch", "Result/Card/Touched")]
    [InlineData("DuelEnds", "Win", "Tools/Replay", "Result/Card/Touched")]
    [InlineData("HeroSheets", "101 5", "Frame/LevelUp", "Rows/2/Lock", "TraitDialog/Window/Yes")]
    public void Presses_nothing_below_what_has_gone(string scene, string page, string button, params string[] way)
    {
        GalleryMenu.FirstPage = page;
        _ = Scene.Load(scene);
        game.RunUntil(() => ScriptTarget.Find(button) != null, 5_000);
        game.Run(60);
        var place = ScriptTarget.Find(button)!.Value;
        foreach (string path in way)
            game.WaitAndTap(path);
        game.Run(60);
        var purse = Purse;
        GoOnClicking(place.X, place.Y);
        game.RunUntil(() => ScriptTarget.Find(button) != null, 60);
        Assert.Equal(purse, Purse);
    }

    /// <summary>Who strikes in a fight when his hero falls. The time to decide waits for him.</summary>
    /// <param name="way">From one click to the next, since one steers from wherever one presses; null for somebody who wants to pause.</param>
    [Theory]
    [InlineData(0f)]
    [InlineData(60f)]
    [InlineData(null)]
    public void Neither_calls_a_hero_back_nor_gives_him_up(float? way)
    {
        const string Gems = "Revival/Foot/Ways/Gems";
        GalleryMenu.FirstPage = "Revival";
        _ = Scene.Load("Meetings");
        game.RunUntil(() => ScriptTarget.Find(Gems) != null, 5_000);
        var place = ScriptTarget.Find(Gems)!.Value;
        game.WaitAndTap("Revival/Foot/Ways/Video");
        game.RunUntil(() => !Scene.Find<RevivalChoose>()!.Object.IsActive, 5_000);
        var purse = Purse;
        game.Canvas.Tap(place.X, place.Y);
        Scene.Find<BattleManager>()!.uIManager.RevivalChoose();
        for (int stroke = 0; stroke < Clicks; stroke++)
        {
            if (way == null)
                game.PressBack();
            else
                game.Canvas.Tap(place.X + stroke % 4 * way.Value, place.Y);
            game.Run(Pause);
        }
        Assert.Equal((purse, "5"), (Purse, ScriptTarget.FindText("Heart/Seconds")));
        game.WaitAndTap(Gems);
        game.RunUntil(() => purse != Purse, 30);
    }

    /// <summary>Nor does he buy, trade or refuse what comes up then, until he rests.</summary>
    [Theory]
    [InlineData("Meetings", "WanderingMerchant", "Foot/Leave")]
    [InlineData("Meetings", "UnderworldMessenger", "Refusal/No")]
    [InlineData("Exchange", "", "Foot/Keep")]
    public void Answers_nothing_that_comes_up_in_a_fight(string scene, string page, string answer)
    {
        GalleryMenu.FirstPage = page;
        _ = Scene.Load(scene);
        for (int seen = 0, click = 0; seen < Clicks; click++)
        {
            Assert.InRange(click, 0, 1_000);
            game.Canvas.Tap(300 + click % 4 * 60, 300);
            game.Run(Pause);
            Assert.Null(ScriptTarget.Find(answer));
            if (Scene.IsLoaded("Battle") && BattleUtility.I.Time.IsPause)
                seen++;
        }
        game.RunUntil(() => ScriptTarget.Find(answer) != null, 60);
    }

    /// <summary>After some seconds he must have seen it, also if he never rests.</summary>
    [Theory]
    [InlineData(6, 300)]
    [InlineData(18, 300)]
    [InlineData(24, 80)]
    public void Keeps_nobody_from_a_price_for_ever_whatever_his_rhythm(int pause, int mostFrames)
    {
        GalleryMenu.FirstPage = "101 5";
        _ = Scene.Load("HeroSheets");
        game.RunUntil(() => ScriptTarget.Find("Rows/2/Lock") != null, 2_000);
        var place = ScriptTarget.Find("Rows/2/Lock")!.Value;
        for (int frame = 0; !DataStore.Character.GetCharacter(101)!.OpenMagicSkills[2]; frame += pause)
        {
            Assert.InRange(frame, 0, mostFrames);
            game.Canvas.Tap(place.X, place.Y - LockEdge);
            game.Run(pause);
        }
    }

    /// <summary>Whoever knows where the answer comes up, and is fast, isn't taken for somebody who goes on clicking.</summary>
    [Fact]
    public void Hears_a_quick_answer()
    {
        const string Lock = "Rows/2/Lock", Yes = "TraitDialog/Window/Yes";
        GalleryMenu.FirstPage = "101 5";
        _ = Scene.Load("HeroSheets");
        game.WaitAndTap(Lock);
        game.RunUntil(() => ScriptTarget.Find(Yes) != null, 200);
        var answer = ScriptTarget.Find(Yes)!.Value;
        game.WaitAndTap("TraitDialog/Window/No");
        game.WaitAndTap(Lock);
        for (int frame = 0; !DataStore.Character.GetCharacter(101)!.OpenMagicSkills[2]; frame += Pause)
        {
            Assert.InRange(frame, 0, 3 * Pause);
            game.Run(Pause);
            game.Canvas.Tap(answer.X, answer.Y);
        }
    }

    /// <summary>Who closes a card knows what lies below it: while the card still fades, his finger is there already.</summary>
    [Fact]
    public void Hears_whoever_is_faster_than_a_closing_card()
    {
        GalleryMenu.FirstPage = "Win";
        _ = Scene.Load("DuelEnds");
        game.RunUntil(() => ScriptTarget.Find("Tools/Replay") != null, 5_000);
        game.Run(60);
        var place = ScriptTarget.Find("Tools/Replay")!.Value;
        game.WaitAndTap("Result/Card/Touched");
        game.Run(60);
        Assert.True(game.Tap("Window/Anywhere"));
        game.Run(3);
        for (int frame = 0; !Scene.IsChanging; frame++)
        {
            Assert.InRange(frame, 0, 5 * Pause);
            if (frame % Pause == 0)
                game.Canvas.Tap(place.X, place.Y);
            game.Run();
        }
    }

    void GoOnClicking(float x, float y)
    {
        for (int click = 0; click < Clicks; click++)
        {
            game.Canvas.Tap(x, y);
            game.Run(Pause);
        }
    }
}

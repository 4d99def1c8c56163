/*
 * Uses up items in the stock scene and checks what is left of them, which scene follows and in
 * what order the rows stand. Enter saves a stock and calls Load, which replaces the scene and
 * waits for its rows; Tap then hands a row to the scene's manager without going through the
 * canvas. Where the timing of fingers matters, a test taps the canvas itself, frame by frame.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Item.ItemUse;
using Tessaron.Item.ItemUse.ItemStock;
using Tessaron.Util;

[Collection("game")]
public sealed class PantryTests : IDisposable
{
    const int Jam = (int)ItemKind.PowerDrug, Lunch = (int)ItemKind.StaminaRecoveryItem, Ticket = (int)ItemKind.WeaponGachaTicket, Resin = 4, Key = (int)ItemKind.KingProof;

    readonly StartedGame game = new();

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    static UserItemData Stock(int id) => DataStore.Item.GetItem(id)!;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A first tap takes the jar out of the stock (1 to 0) and marks it as in use; a second gives
    /// it back and clears the mark and the end time.
    /// </summary>
    [Fact]
    public void A_jar_is_opened_and_put_back_and_both_last()
    {
        Enter((Jam, 1));
        Tap(Jam);
        Assert.Equal((0, true, 1), (Stock(Jam).Quantity, Stock(Jam).IsUse, Stock(Jam).EndTime));
        Assert.True(Row(Jam).IsUsing);
        Assert.NotNull(Scene.Find<UseItemIcon>());
        Tap(Jam);
        Assert.Equal((1, false, 0), (Stock(Jam).Quantity, Stock(Jam).IsUse, Stock(Jam).EndTime));
        // The icon is looked for only after another frame, whereas the stock has to be right at
        // once.
        game.Run();
        Assert.Null(Scene.Find<UseItemIcon>());
    }

    [Fact]
    public void The_music_of_the_shakes_ends_where_the_player_comes_back_from_them()
    {
        var sound = Director.I.Sound;
        sound.RegisterBgm([BgmDefine.Gacha, BgmDefine.MainMenu]);
        sound.LoadSound();
        // Both pieces must be loaded before the first is played, or the check below could fail for
        // want of music and not because the scene kept the wrong one.
        game.RunUntil(() => sound.IsLoadedBgm(BgmDefine.Gacha) && sound.IsLoadedBgm(BgmDefine.MainMenu));
        sound.PlayMainBgm(BgmDefine.Gacha);
        Enter((Ticket, 1));
        Assert.Equal(BgmDefine.MainMenu, sound.GetBgmPlayer(BgmType.Main).Bgm);
    }

    [Fact]
    public void A_tap_takes_nothing_that_has_gone_meanwhile()
    {
        Enter((Jam, 1));
        // Taken before the jar is removed, so the manager gets an entry that was valid when the
        // row was drawn. Using it must not push the stock below 0, and cancelling must not hand
        // back a jar that was never opened.
        var jam = Road.ItemDataDic[Jam];
        Road.RemoveItemToUser(ItemType.Buff, Jam, 1);
        Scene.Find<ItemStockManager>()!.UseItem(jam);
        Scene.Find<ItemStockManager>()!.CancelUseItem(jam);
        Assert.Equal((0, false), (Stock(Jam).Quantity, Stock(Jam).IsUse));
    }

    [Fact]
    public void Somebody_who_has_eaten_has_a_whole_bar_more()
    {
        DataStore.User.SetUserRank(1);
        Enter((Lunch, 3));
        // Stamina is read as the starting value on the next line, so it has to be initialised
        // first.
        game.RunUntil(() => Director.I.UserCommon.IsStaminaInit);
        int before = Director.I.UserCommon.CurrentStamina;
        Tap(Lunch);
        var question = Scene.Find<ItemUseConfirmationDialog>()!;
        game.Run(60);
        var yes = question.Object.GetBelow<Animator>()!.Object.Find("Yes")!.Get<CommonButton>()!;
        yes.ClickCallback!();
        // The first press may already have cleared the callback, hence the null check. Either way
        // one lunch goes, 3 to 2, and the bar grows by one MaxStamina, not two.
        yes.ClickCallback?.Invoke();
        game.RunUntil(() => !question.IsAlive());
        Assert.Equal((2, before + Director.I.UserCommon.MaxStamina), (Stock(Lunch).Quantity, Director.I.UserCommon.CurrentStamina));
    }

    /// <summary>All but the lunch are spent elsewhere.</summary>
    [Theory]
    [InlineData(Lunch, "No", "ItemStock", 0)]
    [InlineData(Lunch, "Yes", "ItemStock", 1)]
    [InlineData(Ticket, "Yes", "Gacha", 0)]
    [InlineData((int)ItemKind.HpSeed, "Yes", "CharacterSelect", 0)]
    [InlineData(Key, "Yes", "MainMenu", 0)]
    public void Impatient_fingers_answer_a_question_once(int thing, string answer, string leadsTo, int used)
    {
        const int MostFrames = 20_000;
        FirstSteps.Skip();
        FirstSteps.GiveRank();
        foreach (int pause in new[] { 1, 4, 9, 25 })
        {
            // Saves three pieces anew for each pause, so the count expected at the end of a round
            // does not depend on earlier rounds.
            Enter((thing, 3));
            // A scene that is still coming in takes no other in its place.
            game.RunUntil(() => Director.I.UserCommon.IsStaminaInit && !Director.I.Scene.IsSceneChange && !StartedGame.IsCovered, MostFrames);
            game.Run(30);
            Tap(thing);
            var question = Scene.Find<ItemQuestionDialog>()!;
            var button = question.Object.GetBelow<Animator>()!.Object.Find(answer)!.Get<CanvasRect>()!;
            game.RunUntil(() =>
            {
                // Read again before each tap, so that the tap still hits the button if the window
                // moves while it opens or closes.
                var place = button.OnScreen.Center;
                game.Canvas.Tap(place.X, place.Y);
                game.Run(pause);
                // Music and pictures of the next scene come from other threads, when the machine has time for them.
                Thread.Sleep(1);
                return !question.IsAlive();
            }, MostFrames);
            // It has wholly come in when the dark is gone; nobody could leave it before.
            game.RunUntil(() => Scene.IsLoaded(leadsTo) && !StartedGame.IsCovered && !Director.I.Fade.Object.Find("Overlay/Fade")!.IsActiveSelf, MostFrames);
            // Only a lunch answered with Yes is used up here, leaving 3 - 1 = 2; the other cases
            // keep all 3, however often the button was hit.
            Assert.Equal(3 - used, Stock(thing).Quantity);
        }
        // The runner waits for answers that are still being read, and only frames bring them.
        game.RunUntil(() => Background.Count == 0);
    }

    /// <summary>
    /// The stock is saved in another order than the rows are expected in. Only the first five rows
    /// are compared, so nothing is said about where the remaining items stand.
    /// </summary>
    [Fact]
    public void Everything_lies_in_its_order_and_tickets_alone_where_the_gacha_asks()
    {
        Enter((Resin, 0), (Jam, 1), (Lunch, 1), ((int)ItemKind.HpSeedReset, 1), ((int)ItemKind.HpSeed, 1), ((int)ItemKind.LuckSeed, 1), (Ticket, 1));
        Assert.Equal([Lunch, Jam, Ticket, (int)ItemKind.LuckSeed, (int)ItemKind.HpSeed], Rows().Take(5));
        // Left for the next scene to pick up, so it must be set before Load. Load is called alone
        // because the stock stays the same.
        Director.I.TempData.Add(TempKey.ToItemStock, ItemStockManager.ViewType.Ticket);
        Load();
        Assert.Equal([Ticket], Rows());
    }

    void Enter(params (int Id, int Count)[] things)
    {
        DataStore.Item.SaveItemLists([.. things.Select(thing => new UserItemData { Id = thing.Id, Quantity = thing.Count })]);
        Load();
    }

    void Load()
    {
        var before = Scene.Current;
        Director.I.Scene.ChangeScene(SceneName.ItemStock, true);
        // The stock scene often replaces another stock scene. Without comparing with the one
        // before, the wait would end at once on the old rows, and the test would go on with a
        // scene about to vanish.
        game.RunUntil(() => Scene.Current != before && Scene.Find<ItemButton>() is { ItemDataMaster: not null });
    }

    static IEnumerable<int> Rows() => Scene.Find<CommonInfiniteScroll>()!.ItemList.Select(row => row.Get<ItemButton>()!.ItemDataMaster!.Id);

    static ItemButton Row(int id) => Scene.Find<CommonInfiniteScroll>()!.ItemList.Select(row => row.Get<ItemButton>()!).First(row => row.ItemDataMaster!.Id == id);

    static void Tap(int id) => Scene.Find<ItemStockManager>()!.OnClickItem(Row(id));
}

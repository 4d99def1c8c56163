/*
 * Trades a material for jams in the exchange scene and checks the stock, the mission counts and
 * whether a question opens at all. Enter saves the stock and loads the scene, Ask presses the
 * button of the first row, and Answer presses Yes in the dialog this opens, so they are called in
 * that order. One jam costs 5 of the material.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Item.ItemExchange;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

[Collection("game")]
public sealed class MarketTests : IDisposable
{
    const int Fire = 4, Jam = (int)ItemKind.PowerDrug;

    readonly StartedGame game = new();

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    static ItemExchangeConfirmationDialog? Question => Scene.Find<ItemExchangeConfirmationDialog>();

    public void Dispose()
    {
        game.Dispose();
    }

    /// <summary>
    /// Each tap asks for one more, beginning at 2. With 25 resin, three taps reach 4; nine ask for
    /// 10, but only 25 / 5 = 5 can be paid; with room for two more jams it stops at 2.
    /// </summary>
    [Theory]
    [InlineData(25, 0, 3, 4)]
    [InlineData(25, 0, 9, 5)]
    [InlineData(25, Define.MaxItem - 2, 9, 2)]
    public void As_many_are_traded_as_can_be_paid_and_kept(int resin, int jams, int taps, int traded)
    {
        Enter((Fire, resin), (Jam, jams));
        Ask();
        for (int i = 0; i < taps; i++)
            Question!.UpdateCount(2 + i, isInversion: false, isInit: false);
        Answer();
        Assert.Equal((resin - 5 * traded, jams + traded), (Road.GetStockCount(ItemType.Material, Fire), Road.GetStockCount(ItemType.Buff, Jam)));
        Assert.Equal(traded, DataStore.Mission.GetJudgeData(MissionJudge.OnceExchangePowerDrugCount));
    }

    /// <summary>
    /// One resin goes while the question is open, leaving 4 where 5 are needed. The stock must be
    /// checked again on the answer, not only when asking.
    /// </summary>
    [Fact]
    public void Nobody_trades_what_has_gone_since_he_asked()
    {
        Enter((Fire, 5), (Jam, 0));
        Ask();
        Road.RemoveItemToUser(ItemType.Material, Fire, 1);
        Answer();
        Assert.Equal((4, 0, 0), (Road.GetStockCount(ItemType.Material, Fire), Road.GetStockCount(ItemType.Buff, Jam), DataStore.Mission.GetJudgeData(MissionJudge.OnceExchangeItemAllCount)));
    }

    /// <summary>The mouse rests over the answer while what is known of the goods is clicked away.</summary>
    [Fact]
    public void A_click_too_many_on_the_goods_trades_nothing()
    {
        Enter((Fire, 5), (Jam, 0));
        Ask();
        game.Run(60);
        // Noted while the question is in front, because the later clicks go to this spot whatever
        // stands there by then.
        var answer = ScriptTarget.Find("Dialog/Window/Yes")!.Value;
        game.WaitAndTap("Window/What/Goods");
        game.Run(60);
        for (int click = 0; click < 6; click++)
        {
            game.Canvas.Tap(answer.X, answer.Y);
            game.Run(15);
        }
        Assert.Equal(5, Road.GetStockCount(ItemType.Material, Fire));
    }

    /// <summary>
    /// Too little resin disables the button. A full store of jams leaves it enabled, yet pressing
    /// it opens no question; room for a single jam is enough to be asked.
    /// </summary>
    [Theory]
    [InlineData(4, 0, false, false)]
    [InlineData(5, Define.MaxItem, true, false)]
    [InlineData(5, Define.MaxItem - 1, true, true)]
    public void A_row_says_beforehand_what_is_missing(int resin, int jams, bool canBeTapped, bool asks)
    {
        Enter((Fire, resin), (Jam, jams));
        Assert.Equal(canBeTapped, TradeButton().IsEnable);
        if (canBeTapped)
            Ask();
        Assert.Equal(asks, Question != null);
    }

    static CommonButton TradeButton() => Scene.Find<CommonInfiniteScroll>()!.ItemList[0].Object.Find("Trade")!.Get<CommonButton>()!;

    void Enter(params (int Id, int Count)[] things)
    {
        DataStore.Item.SaveItemLists([.. things.Select(thing => new UserItemData { Id = thing.Id, Quantity = thing.Count })]);
        DataStore.Download.UpdateMaster("ExchangeItem.json", ContentTables.ToJson("ExchangeItem.json"));
        Director.I.Scene.ChangeScene(SceneName.ItemExchange, true);
        // The row that Ask presses can be looked up only once the list is initialised.
        game.RunUntil(() => Scene.Find<CommonInfiniteScroll>() is { IsInit: true });
        game.Run(30);
    }

    void Ask()
    {
        TradeButton().ClickCallback!();
        game.Run(60);
    }

    void Answer()
    {
        var yes = Question!.Object.GetBelow<Animator>()!.Object.Find("Yes")!.Get<CommonButton>()!;
        // Pressed twice in the same frame, while the expected stock and mission count allow for
        // one trade only.
        yes.ClickCallback!();
        yes.ClickCallback!();
        game.Run(60);
    }
}

/*
 * Lets the player choose how many times to make one trade and then carries it out. SetData picks
 * the trade by its place in the manager's list, works out the highest multiple and draws the first
 * view; the buttons then move the multiple through UpdateCount, which redraws the costs and the
 * stock. Exchange checks the room again, pays, gives the goods and opens either the result or a
 * tips dialog. The dialog is reused, so SetData has to run before each opening.
 */
namespace Tessaron.Item.ItemExchange;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks how often something is traded, and does it.</summary>
public sealed class ItemExchangeConfirmationDialog : CommonDialog
{
    const int MinCount = 1;

    [Field] ExchangeIconGroup iconGroup;
    [Field] CommonButton okButton;
    [Field] Label stockCountText;
    [Field] CommonLongPressButton countUpButton, countDownButton;
    [Field] TextSizeAdjuster textSize;

    int index, multiple = MinCount, maxCount = MinCount;
    bool isDone;

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    ExchangeItemData Trade => ItemExchangeManager.I.ExchangeItemDataList[index];

    public void SetData(int index)
    {
        this.index = index;
        // The same dialog serves one trade after another, so the mark of the last one has to go,
        // or OK would do nothing.
        isDone = false;
        // The limit comes first, since UpdateCount clamps to it. isInit then forces a redraw even
        // though the multiple is already 1.
        SetMaxCount();
        multiple = MinCount;
        UpdateCount(MinCount, isInversion: false, isInit: true);
    }

    /// <summary>As often as the player can pay for it and keep what it brings.</summary>
    public void SetMaxCount()
    {
        var goods = Trade.ExchangeItem;
        // Whole trades only: with room for 10 and 3 pieces a trade, 3 fit. If a cost takes 5 and
        // the player has 12, the loop lowers that to 2. Goods without a quantity give 0 and avoid
        // a division by zero.
        long most = goods.Quantity > 0 ? Road.GetRoom(goods.Type, goods.Id) / goods.Quantity : 0;
        foreach (var cost in Trade.ItemList)
            if (!Road.CheckIsNonItem(cost))
                most = Math.Min(most, Road.GetStockCount(cost) / cost.Quantity);
        // Goods without a limit and without costs leave long.MaxValue here, so it is cut down
        // before the cast.
        maxCount = (int)Math.Min(most, int.MaxValue);
    }

    /// <param name="isInversion">Whether it goes on from the other end.</param>
    /// <returns>Whether the number has changed.</returns>
    public bool UpdateCount(int count, bool isInversion, bool isInit)
    {
        // With a maximum of 5, going up from 5 leads to 1 if isInversion is set and otherwise
        // stays at 5; going down from 1 leads to 5 or stays at 1.
        int wanted = count < MinCount ? isInversion ? maxCount : MinCount
            : count > maxCount ? isInversion ? MinCount : maxCount
            : count;
        // If not even one trade is possible, maxCount is 0; the view still shows a single trade,
        // with what is missing in red.
        wanted = Math.Max(wanted, MinCount);
        if (wanted == multiple && !isInit)
            return false;
        multiple = wanted;
        foreach (var button in new[] { countUpButton, countDownButton })
            button.IsEnable = maxCount != MinCount;
        RefreshView();
        return true;
    }

    public void RefreshView()
    {
        iconGroup.SetViewData(Trade, false, multiple);
        long stock = Road.GetStockCount(Trade.ExchangeItem);
        stockCountText.Text = ItemPatternBehaviourManager.GetChangeText(stock, stock + (long)Trade.ExchangeItem.Quantity * multiple);
        textSize.Adjust();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        okButton.SetClick(Exchange);
        // A tap runs round from one end to the other, while a long press stops at the end.
        countUpButton.SetClick(() => UpdateCount(multiple + 1, isInversion: true, isInit: false));
        countUpButton.SetLongPress(() => UpdateCount(multiple + 1, isInversion: false, isInit: false));
        countDownButton.SetClick(() => UpdateCount(multiple - 1, isInversion: true, isInit: false));
        countDownButton.SetLongPress(() => UpdateCount(multiple - 1, isInversion: false, isInit: false));
    }

    /// <summary>A second tap does nothing, and neither does the first if something has gone since the dialog opened.</summary>
    void Exchange()
    {
        if (isDone)
            return;
        isDone = true;
        var (trade, times) = (Trade, multiple);
        long count = (long)trade.ExchangeItem.Quantity * times;
        // The room is asked first, so a full stock stops the trade before Pay is called.
        bool isPaid = Road.GetRoom(trade.ExchangeItem.Type, trade.ExchangeItem.Id) >= count && Road.Pay(trade.ItemList, () =>
        {
            Road.AddItemToUser(trade.ExchangeItem.Type, trade.ExchangeItem.Id, count);
            CountForMissions(trade.ExchangeItem, count, times);
        }, times);
        if (isPaid)
            ItemExchangeManager.I.OpenItemExchangeResultDialog(index, times);
        else
            Director.I.Dialog.OpenTipsDialog();
        ItemExchangeManager.I.UpdateView();
        CloseDialog();
    }

    static void CountForMissions(ItemPatternData goods, long count, int times)
    {
        // Gold is counted by the amount won, other trades by how often they were made: 3 trades
        // for 1000 gold each add 3000 here and 3 to the total below.
        if (goods.Type == ItemType.Money)
            DataStore.Mission.SaveJudgeData(MissionJudge.OnceExchangeGoldCount, (int)Math.Min(count, int.MaxValue));
        else if (goods.Type is ItemType.Buff or ItemType.StatusUp && JudgeOf((ItemKind)goods.Id) is { } judge)
            DataStore.Mission.SaveJudgeData(judge, times);
        DataStore.Mission.SaveJudgeData(MissionJudge.OnceExchangeItemAllCount, times);
    }

    /// <summary>Seeds and jams are counted one by one, in the order of their numbers.</summary>
    static MissionJudge? JudgeOf(ItemKind item) => item switch
    {
        >= ItemKind.AttackSeed and <= ItemKind.HpSeed => MissionJudge.OnceExchangeAttackSeedCount + (item - ItemKind.AttackSeed),
        >= ItemKind.PowerDrug and <= ItemKind.TreasureBell => MissionJudge.OnceExchangePowerDrugCount + (item - ItemKind.PowerDrug),
        _ => null,
    };
}

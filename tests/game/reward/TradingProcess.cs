namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>A player who trades, wins and opens jars without end, in a process that can be killed at any moment.</summary>
static class TradingProcess
{
    const int Fortune = 1_000_000_000, Price = 7, Jam = (int)ItemKind.PowerDrug;

    /// <summary>Tells the number of trades once they are saved.</summary>
    public static void Run(string folder)
    {
        GameLoop.Start(new HeadlessHost());
        GameStart.Prepare(folder);
        Director.I.UserCommon.Init();
        var road = Template.Find("reward/Road").Create().Get<ItemPatternBehaviourManager>()!;
        road.Init();
        if (DataStore.User.GetTotalGold() == 0)
            road.AddItemToUser([new(ItemType.Money, 0, Fortune), new(ItemType.Buff, Jam, 1)]);
        for (long trades = road.GetStockCount(ItemType.Special, (int)ItemKind.AlliancePoint); ; Console.WriteLine(++trades))
        {
            road.Pay([new(ItemType.Money, 0, Price)], () => road.AddItemToUser([new(ItemType.Special, (int)ItemKind.AlliancePoint, 1), new(ItemType.Gem, 0, 1), new(ItemType.Character, Define.CharacterStartId, 1)]));
            if (!road.StartBuff(road.ItemDataDic[Jam]))
                road.CancelBuff(road.ItemDataDic[Jam]);
        }
    }

    /// <summary>Tells the number of trades; fails if one was lost or happened by halves.</summary>
    public static long Check(string folder, long reported)
    {
        Storage.Use(folder, Define.SaveFileName.PassWord);
        long trades = DataStore.AllianceBoost.GetAlliancePoint();
        Assert.InRange(trades, reported, reported + 1);
        Assert.Equal((Fortune - Price * trades, trades, trades), (DataStore.User.GetTotalGold(), DataStore.User.GetTotalGem(), (DataStore.Character.GetCharacter(Define.CharacterStartId)?.HaveCount ?? -1) + 1));
        var jam = DataStore.Item.GetItem(Jam)!;
        Assert.Equal(jam.IsUse ? (0, 1) : (1, 0), (jam.Quantity, jam.EndTime));
        return trades;
    }
}

namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A player who buys a revival in each climb and then goes home with a find, without end, in a process that can be killed at any moment.</summary>
static class ClimbingProcess
{
    const int Fortune = 900_000, Gold = 13, Find = 4;

    /// <summary>Tells the number of climbs once they are paid out.</summary>
    public static void Run(string folder)
    {
        GameLoop.Start(new HeadlessHost());
        GameStart.Prepare(folder);
        if (DataStore.User.GetTotalGem() == 0)
            DataStore.User.AddGem(Fortune, PaymentType.Free);
        BattleManager? last = null;
        for (int climbs = DataStore.Item.GetItem(Find)?.Quantity ?? 0; ; Console.WriteLine(++climbs))
        {
            _ = Scene.Load("BattleStart");
            RunUntil(() => Scene.Find<BattleManager>() is { IsPlayBattle: true } found && found != last);
            last = Scene.Find<BattleManager>()!;
            last.uIManager.RevivalChoose();
            var revival = Scene.Find<RevivalChoose>()!;
            RunUntil(() =>
            {
                revival.GemRevival();
                return !revival.Object.IsActive;
            });
            last.PlayerObject.AddMoney(Gold);
            last.PlayerObject.AddTreasureData(new(DropRare.Normal, ItemType.Material, Find, 1, isTreasureBox: true, isGetting: true));
            last.uIManager.ResultStart();
        }
    }

    /// <summary>Fails if a climb was paid out by halves or twice, or gems are gone for nothing.</summary>
    /// <param name="reported">The climbs that were told.</param>
    /// <param name="broken">Revivals in climbs that were killed before their end.</param>
    /// <returns>The same with those of the last one.</returns>
    public static int Check(string folder, int reported, int broken)
    {
        Storage.Use(folder, Define.SaveFileName.PassWord);
        int climbs = DataStore.Item.GetItem(Find)?.Quantity ?? 0;
        var climb = DataStore.Battle.GetSuspendBattleDataCheckIgnore()!;
        Assert.InRange(climbs, reported, reported + 1);
        if (!climb.IsReceiveResultReward)
            broken += climb.RevivalCount;
        Assert.Equal((Gold * climbs, Fortune - RevivalChoose.GetCurrentNeedRevivalGemCount(0) * (climbs + broken)), (DataStore.User.GetTotalGold(), DataStore.User.GetTotalGem()));
        return broken;
    }

    static void RunUntil(Func<bool> condition)
    {
        while (!condition())
            GameLoop.RunFrame();
    }
}

namespace Tessaron.Tests;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>A player who buys gems for money and feeds the medal machine without end, in a process that can be killed at any moment.</summary>
static class ShoppingProcess
{
    const int Medals = 9_000, FirstSeed = 7;

    /// <summary>Tells the number of purchases once their gems are there.</summary>
    public static void Run(string folder)
    {
        GameLoop.Start(new HeadlessHost());
        Prepare(folder);
        if (DataStore.Item.GetItem(MedalDraw.MedalId) == null)
            DataStore.Commit(() =>
            {
                DataStore.User.SetMedalGachaSeed(MedalDraw.SingleCount, FirstSeed);
                ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Material, MedalDraw.MedalId, Medals);
            });
        var machine = new MedalDraw();
        var shop = Director.I.Purchase;
        ((SimulatedStore)Services.Store).Outcome = StoreOutcome.Paid;
        shop.SetGemCallBack(_ => null, PaidGoods.GiveGems);
        shop.StartPurchase(null, null);
        for (int purchases = 0; ; Console.WriteLine(++purchases))
        {
            while (shop.GetAllProducts().Count == 0)
                GameLoop.RunFrame();
            long before = DataStore.User.GetTotalGem();
            shop.Buy(ShopGemItem.ShopGem150);
            while (DataStore.User.GetTotalGem() == before)
                GameLoop.RunFrame();
            machine.Turn(MedalDraw.SingleCount);
        }
    }

    /// <summary>Fails if gems or a prize came twice, or not at all; gives the number of purchases.</summary>
    public static int Check(string folder)
    {
        Storage.Use(folder, Define.SaveFileName.PassWord);
        var store = Storage.OpenNotes("store");
        int paid = store.Get<int>("last"), waiting = store.Keys.Count(key => key.StartsWith("unconfirmed/", StringComparison.Ordinal) && !DataStore.Item.IsPurchaseGiven(key["unconfirmed/".Length..]));
        Assert.InRange(waiting, 0, 1);

        // The machine is turned once more as often, from the same seed.
        int turns = (Medals - DataStore.Item.GetItem(MedalDraw.MedalId)!.Quantity) / MedalDraw.CostUnit, seed = DataStore.User.GetMedalGachaSeed(MedalDraw.SingleCount);
        long gold = DataStore.User.GetTotalGold(), gems = DataStore.User.GetTotalGem();
        DataStore.User.SetMedalGachaSeed(MedalDraw.SingleCount, FirstSeed);
        var machine = new MedalDraw();
        var prizes = Enumerable.Range(0, turns).SelectMany(_ => machine.GetGachaItem(MedalDraw.SingleCount)).ToList();
        Assert.Equal(seed, DataStore.User.GetMedalGachaSeed(MedalDraw.SingleCount));
        Assert.Equal((Sum(ItemType.Money), Sum(ItemType.Gem) + 150 * (paid - waiting)), (gold, gems));
        return paid;

        long Sum(ItemType type) => prizes.Where(prize => prize.Type == type).Sum(prize => (long)prize.Quantity);
    }

    static void Prepare(string folder)
    {
        GameStart.Prepare(folder);
        foreach (string table in ContentTables.FileNames)
            DataStore.Download.UpdateMaster(table, ContentTables.ToJson(table));
        Director.I.UserCommon.Init();
        Template.Find("reward/Road").Create().Get<ItemPatternBehaviourManager>()!.Init();
        Template.Find("heroes/Store").Create();
        CharacterBehaviourManager.I.Init();
    }
}

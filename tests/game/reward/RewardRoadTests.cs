/*
 * Checks that ItemPatternBehaviourManager gives, counts, takes and charges for things of many
 * kinds without losing any or counting wrongly. The constructor starts a game, loads the common
 * user data and creates one road from its template. The tests act through that road and compare
 * its counts with what DataStore and Director hold. xUnit makes a new instance for each case, so
 * no stock passes from one case to the next, and Dispose ends the game.
 */
namespace Tessaron.Tests;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;
using Define = Tessaron.Define.Define;

[Collection("game")]
public sealed class RewardRoadTests : IDisposable
{
    const int Butterknife = 1011, Resin = 4, Jam = (int)ItemKind.PowerDrug, Pass = (int)ItemKind.AdvertisementSkipTicket;

    readonly StartedGame game = new();
    readonly ItemPatternBehaviourManager road;
    /// <summary>
    /// Counts raised events, not things: a gift of seven entries has to raise it by 1.
    /// </summary>
    int stockChanges;

    public RewardRoadTests()
    {
        Director.I.UserCommon.Init();
        road = Template.Find("reward/Road").Create().Get<ItemPatternBehaviourManager>()!;
        road.Init();
        // Attached after Init, so an event raised while loading would not be counted.
        road.StockCountChangedEvent += () => stockChanges++;
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A dialog that isn't in the scene and one that is switched off both give false.
    /// </summary>
    static bool IsTipShown => Scene.Find<TipsDialog>() is { Object.IsActive: true };

    /// <summary>What it is, how many are given, how many are there then, and how many after a thousand were taken.</summary>
    public static TheoryData<ItemType, int, int, long, long, bool> Kinds()
    {
        var cases = new TheoryData<ItemType, int, int, long, long, bool>();
        // Each row runs without and with the weapon and character managers in the scene, and the
        // numbers have to be the same.
        foreach (bool hasStores in new[] { false, true })
        {
            cases.Add(ItemType.Money, 0, 5_000, 5_000, 4_000, hasStores);
            cases.Add(ItemType.Gem, 0, 5_000, 5_000, 4_000, hasStores);
            cases.Add(ItemType.Weapon, Butterknife, 2, 2, 2, hasStores);
            // The first copy creates the character with a count of 0 and only further ones raise
            // it, so 3 given read as 2. TradingProcess.Check adds 1 to HaveCount for the same
            // reason.
            cases.Add(ItemType.Character, Define.CharacterStartId, 3, 2, 2, hasStores);
            cases.Add(ItemType.Material, Resin, 7, 7, 0, hasStores);
            // The stock stops at 9,999, so taking 1,000 leaves 8,999 and not 19,000.
            cases.Add(ItemType.Buff, Jam, 20_000, 9_999, 8_999, hasStores);
            // A second pass is not counted, and a removal of 1,000 leaves the one that is there.
            cases.Add(ItemType.Ticket, Pass, 2, 1, 1, hasStores);
            cases.Add(ItemType.Special, (int)ItemKind.PvpBadge, 2, 2, 2, hasStores);
            cases.Add(ItemType.Special, (int)ItemKind.AlliancePoint, 6, 6, 6, hasStores);
            cases.Add(ItemType.Special, (int)ItemKind.HpSeedReset, 4, 4, 0, hasStores);
            cases.Add(ItemType.Special, 200_099, 4, 0, 0, hasStores);
            cases.Add(ItemType.None, 1, 4, 0, 0, hasStores);
        }
        return cases;
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Everything_is_given_counted_and_taken(ItemType type, int id, int given, long counted, long left, bool hasStores)
    {
        if (hasStores)
            AddStores();
        Assert.Equal(0, road.GetStockCount(type, id));
        road.AddItemToUser(type, id, given);
        // Only a jam cut off at its limit brings up the tip. Characters, passes and unknown ids
        // also count less than was given, but must stay silent.
        Assert.Equal((counted, counted < given && type == ItemType.Buff), (road.GetStockCount(type, id), IsTipShown));
        road.RemoveItemToUser(type, id, 1_000);
        Assert.Equal(left, road.GetStockCount(type, id));
        // Loading again must give the same count, so what the road holds and what was stored have
        // to agree.
        road.Init();
        Assert.Equal(left, road.GetStockCount(type, id));
    }

    [Fact]
    public void A_gift_is_one_change_and_lacks_only_what_no_table_knows()
    {
        // Weapon 99,999 and character 999 are in no table. They are skipped without stopping the
        // entries behind them, and gold adds up over two entries: 100 + 50 = 150.
        road.AddItemToUser([
            new(ItemType.Money, 0, 100), new(ItemType.Weapon, Butterknife, 2), new(ItemType.Weapon, 99_999, 1), new(ItemType.Character, 999, 1),
            new(ItemType.Money, 0, 50), new(ItemType.Buff, Jam, 3), new(ItemType.Material, Resin, 1)]);
        Assert.Equal((150, 2, 3, 1), (DataStore.User.GetTotalGold(), DataStore.Weapon.GetAllList().Count, road.GetStockCount(ItemType.Buff, Jam), stockChanges));
        // Indexes run on without a gap, so the unknown weapon must not use one up.
        Assert.Equal([0, 1], DataStore.Weapon.GetListIndexes());
        Assert.Empty(DataStore.Character.GetCharacterList());
        Assert.Single(DataStore.Weapon.GetWeaponBookIds());
    }

    [Fact]
    public void Nobody_gets_something_for_less_than_it_costs()
    {
        road.AddItemToUser([new(ItemType.Money, 0, 100), new(ItemType.Material, Resin, 5)]);
        // Each entry alone is covered by the 5 in stock, but together they cost 6. Pay has to add
        // up equal things before it compares.
        List<ItemPatternData> twice = [new(ItemType.Material, Resin, 3), new(ItemType.Material, Resin, 3)];
        Assert.False(road.Pay(twice, Fail));
        // The gold would do, 30 of 100, but 3 × 2 = 6 resin is more than 5. One missing part
        // refuses the whole price.
        Assert.False(road.Pay([new(ItemType.Money, 0, 10), new(ItemType.Material, Resin, 2)], Fail, times: 3));
        Assert.False(road.Pay([new(ItemType.Weapon, Butterknife, 1)], Fail));
        // In 32 bits this product wraps round to 1, which 100 gold would cover, so the price has
        // to be worked out without overflow.
        Assert.False(road.Pay([new(ItemType.Money, 0, int.MaxValue)], Fail, times: int.MaxValue));
        // The price is doubled to 100 gold and 4 resin, but the callback runs once: 7 gems and not
        // 14.
        Assert.True(road.Pay([new(ItemType.Money, 0, 50), new(ItemType.Material, Resin, 2)], () => road.AddItemToUser(ItemType.Gem, 0, 7), times: 2));
        Assert.Equal((0, 1, 7), (DataStore.User.GetTotalGold(), road.GetStockCount(ItemType.Material, Resin), DataStore.User.GetTotalGem()));

        // Passed as the callback of each price that can't be paid, so the test fails if Pay runs
        // it after all.
        static void Fail() => Assert.Fail("It isn't paid.");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_breaks_off_leaves_everything_as_it_was(bool hasStores)
    {
        if (hasStores)
            AddStores();
        road.AddItemToUser([new(ItemType.Money, 0, 100), new(ItemType.Material, Resin, 5)]);
        // The exception has to come through Pay, and both the price already taken and the gifts
        // already added are undone. The price uses up all 5 resin, so an entry that fell to zero
        // must come back too.
        Assert.Throws<IOException>(() => road.Pay([new(ItemType.Money, 0, 40), new(ItemType.Material, Resin, 5)], () =>
        {
            road.AddItemToUser([new(ItemType.Weapon, Butterknife, 1), new(ItemType.Character, Define.CharacterStartId, 1), new(ItemType.Buff, Jam, 1)]);
            throw new IOException("The disk is full.");
        }));
        Assert.Equal((100, 5, 0, 0), (Director.I.UserCommon.CurrentGold, road.GetStockCount(ItemType.Material, Resin), road.GetStockCount(ItemType.Buff, Jam), road.GetStockCount(ItemType.Weapon, Butterknife)));
        Assert.Null(DataStore.Character.GetCharacter(Define.CharacterStartId));
        // Read from the store as well as through the road, because both have to be back at the old
        // number.
        Assert.Equal(5, DataStore.Item.GetItem(Resin)!.Quantity);
    }

    [Theory]
    [InlineData(ItemType.Character, Define.CharacterStartId)]
    [InlineData(ItemType.Special, (int)ItemKind.PvpBadge)]
    [InlineData(ItemType.Special, (int)ItemKind.AlliancePoint)]
    public void What_has_no_limit_never_turns_into_less(ItemType type, int id)
    {
        // Two huge entries in one call test the sum within a gift, the second round the sum with
        // the stock. Plain int addition would turn two of them into -2.
        for (int i = 0; i < 2; i++)
            road.AddItemToUser([new(type, id, int.MaxValue), new(type, id, int.MaxValue)]);
        Assert.Equal(int.MaxValue, road.GetStockCount(type, id));
    }

    [Fact]
    public void A_game_killed_at_any_moment_has_all_of_a_trade_or_nothing()
    {
        using var folder = new TemporaryFolder();
        long trades = 0;
        // The rounds go on in one folder, so each starts from what the last kill left behind.
        for (int kill = 0; kill < 4; kill++)
        {
            // The child reports a trade after saving it, so Check accepts a store that is one
            // trade ahead of the report, but none behind it.
            trades = TradingProcess.Check(folder.Path, long.Parse(OtherProcess.Kill("trade", folder.Path, 50 + 70 * kill)));
            game.Files.Restart();
        }
        // Without a trade before the last kill, the checks would have compared only the starting
        // fortune.
        Assert.True(trades > 0);
    }

    [Fact]
    public void A_pass_that_nobody_has_can_not_be_taken()
    {
        road.RemoveItemToUser(ItemType.Ticket, Pass, 1);
        // Null and not a quantity of 0: taking from nothing must not create an entry.
        Assert.Null(DataStore.Item.GetItem(Pass));
    }

    [Fact]
    public void Room_counts_all_weapons_together_and_a_jam_that_is_open()
    {
        road.AddItemToUser(ItemType.Weapon, Butterknife, Define.MaxWeapon - 1);
        road.AddItemToUser(ItemType.Buff, Jam, Define.MaxItem);
        // Together with the next line this imitates an opened jar. It still takes up room, as
        // CancelBuff puts it back: MaxItem - 1 in stock and 1 open leave 0.
        road.UserItemDataDic[Jam].Quantity--;
        road.UserItemDataDic[Jam].IsUse = true;
        // Weapon 1021 has only 1 place left although none is owned, because the limit is shared by
        // all weapon ids.
        Assert.Equal((1, 0, Define.MaxItem), (road.GetRoom(ItemType.Weapon, 1021), road.GetRoom(ItemType.Buff, Jam), road.GetRoom(ItemType.Material, Resin)));
    }

    [Fact]
    public void A_merged_list_keeps_the_order_in_which_things_came()
    {
        // Type and id together make the key, so weapon 7 and material 7 stay apart. Gold ignores
        // the id, and its sum stops at int.MaxValue. A merged entry stands where its first part
        // stood.
        var merged = road.ItemListToMerger([
            new(ItemType.Weapon, 7, 1), new(ItemType.Material, 8, 1), new(ItemType.Material, 7, 2), new(ItemType.Weapon, 7, 1), new(ItemType.Money, 0, 10), new(ItemType.Money, 1, int.MaxValue)]);
        Assert.Equal(
            [(ItemType.Weapon, 7, 2), (ItemType.Material, 8, 1), (ItemType.Material, 7, 2), (ItemType.Money, 0, int.MaxValue)],
            merged.Select(item => (item.Type, item.Id, item.Quantity)));
    }

    /// <summary>Gifts, costs, trades and opened jars in any order and size.</summary>
    [Fact]
    public void Nothing_ever_falls_below_zero_or_rises_above_its_limit()
    {
        // The fixed seed repeats the same draws, so a failure can be run again.
        var random = new Random(1);
        int[] ids = [Resin, Resin + 1, Jam, Jam + 1, (int)ItemKind.HpSeed, Pass];
        for (int i = 0; i < 10_000; i++)
        {
            var things = Enumerable.Range(0, random.Next(1, 4)).Select(_ => Draw()).ToList();
            var before = Snapshot();
            // Asked before the switch, since each action below may change the stock.
            bool isEnough = road.CheckIsEnough(things);
            // Five actions have one number each; 5 and 6 both fall to the payment, which is thus
            // drawn twice as often.
            switch (random.Next(7))
            {
                case 0: road.AddItemToUser(things, (PaymentType)random.Next(2)); break;
                case 1: road.RemoveItemToUser(things); break;
                case 2: road.UseItem([.. things.Where(thing => thing.Type == ItemType.Material).Select(thing => thing.Id)]); break;
                case 3: road.StartBuff(road.ItemDataDic[Jam]); break;
                case 4: road.CancelBuff(road.ItemDataDic[Jam]); break;
                default:
                    Assert.Equal(isEnough, road.Pay(things, () => road.AddItemToUser(ItemType.Buff, Jam, random.Next(100))));
                    if (!isEnough)
                        Assert.Equal(before, Snapshot());
                    break;
            }
            Assert.InRange(DataStore.User.GetTotalGold(), 0, Define.MaxGold);
            Assert.InRange(DataStore.User.GetTotalGem(), 0, Define.MaxGem);
            Assert.All(road.UserItemDataDic.Values, item => Assert.InRange(item.Quantity, 0, item.Id == Pass ? 1 : Define.MaxItem));
        }

        // The random shift spreads amounts over all magnitudes: a shift of 30 leaves 0 or 1, a
        // shift of 0 up to almost int.MaxValue. Evenly drawn numbers would hardly ever be small
        // enough to be paid.
        ItemPatternData Draw() => random.Next(3) switch
        {
            0 => new(ItemType.Money, 0, random.Next() >> random.Next(31)),
            1 => new(ItemType.Gem, 0, random.Next() >> random.Next(31)),
            _ => new(ItemType.Material, ids[random.Next(ids.Length)], random.Next(20_000) >> random.Next(15)),
        };

        // Weapons and characters are left out, as Draw makes none. The items are written whole, so
        // a changed state of an opened jar shows up as well as a changed quantity.
        string Snapshot() => $"{DataStore.User.GetTotalGold()} {DataStore.User.GetTotalGem()} {JsonRecord.Write(new Serialization<UserItemData>(DataStore.Item.GetAllItem()))}";
    }

    static void AddStores()
    {
        new SceneObject("Weapons").Add<WeaponBehaviourManager>().Init();
        new SceneObject("Heroes").Add<CharacterBehaviourManager>().Init();
    }
}

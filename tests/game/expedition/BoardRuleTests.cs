/*
 * Checks the rules of the board on which points buy blocks of a group: prices, forks, swapping the
 * two large blocks for gems, the draw of the next group and what a killed game keeps. The
 * constructor loads the two tables, sets all levels to 0 and fixes both seeds. Place then puts the
 * saved state at a given kind and progress and returns a board built from it. Boards keep their
 * state in DataStore, so the tests build a second AllianceBoard from the same tables to see what
 * was really saved.
 */
namespace Tessaron.Tests;

using Tessaron.AllianceBoost;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class BoardRuleTests : IDisposable
{
    const int None = AllianceGroup.NoneIndex;

    readonly StartedGame game = new();
    readonly ItemPatternBehaviourManager road;
    readonly AllianceTables tables;

    public BoardRuleTests()
    {
        Director.I.UserCommon.Init();
        road = Template.Find("reward/Road").Create().Get<ItemPatternBehaviourManager>()!;
        road.Init();
        // The tables have to be in the store before AllianceTables is built from them below.
        foreach (string table in new[] { "AllianceParameter.json", "AllianceCost.json" })
            DataStore.Download.UpdateMaster(table, ContentTables.ToJson(table));
        tables = new();
        DataStore.AllianceBoost.SaveParameterList(Enum.GetValues<AllianceParameter>().ToDictionary(parameter => parameter, _ => 0));
        // Fixed seeds make the groups drawn in these tests the same on each run.
        DataStore.AllianceBoost.SaveDefaultSeed(1);
        DataStore.AllianceBoost.SaveUniqueSeed(7);
    }

    public void Dispose() => game.Dispose();

    /// <summary>In the kind A the fork is at the end, 8 and 9; in B it is at 5 and 6. Blocks cost 2, 2, 4, 2, 2, then 6 each, 2, 2 and 4.</summary>
    [Theory]
    [InlineData(GroupKind.B, 0, None, 0, 2, true)]
    [InlineData(GroupKind.B, 0, None, 4, 12, true)]
    [InlineData(GroupKind.B, 0, None, 5, 18, true)]
    [InlineData(GroupKind.B, 0, None, 6, 18, true)]
    [InlineData(GroupKind.B, 0, None, 7, 2, false)]
    [InlineData(GroupKind.B, 5, None, 5, 6, true)]
    [InlineData(GroupKind.B, 5, None, 6, 6, true)]
    [InlineData(GroupKind.B, 5, None, 7, 2, false)]
    [InlineData(GroupKind.B, 7, 5, 9, 8, true)]
    [InlineData(GroupKind.A, 0, None, 8, 26, true)]
    [InlineData(GroupKind.A, 0, None, 9, 26, true)]
    [InlineData(GroupKind.A, 8, None, 9, 6, true)]
    public void Blocks_up_to_a_fork_are_offered_together(GroupKind kind, int progress, int got, int chosen, int cost, bool isReachable)
    {
        var board = Place(kind, progress, got);
        DataStore.AllianceBoost.SaveAlliancePoint(cost);
        // Prices add up from the progress to the chosen block: B from 0 to 4 is 2+2+4+2+2 = 12,
        // and 5 or 6 adds one 6, not both. Block 7 lies behind the open fork, so only its own 2 is
        // named and it can't be reached. The stock is exactly the price, which must be enough.
        Assert.Equal(new(cost, isReachable, true), board.GetOffer(chosen));
        DataStore.AllianceBoost.SaveAlliancePoint(cost - 1);
        Assert.Null(board.Open(chosen));
        // One point too few, or an open fork before the block, refuses the whole purchase. A fresh
        // board shows that nothing was saved either.
        Assert.Equal((progress, cost - 1), (new AllianceBoard(tables).Group.Progress, AllianceBoard.StockAp));
    }

    [Fact]
    public void The_lower_side_of_a_fork_closes_the_upper_one()
    {
        var board = Place(GroupKind.B, 5, None);
        DataStore.AllianceBoost.SaveAlliancePoint(10);
        var opening = board.Open(6)!;
        Assert.Equal([6], opening.Indexes);
        // Progress jumps from 5 to 7, past both sides, while only 6 blocks count as taken: the
        // five before and block 6.
        Assert.Equal((7, 6, 5, 6), (board.Group.Progress, board.Group.GotLIndex, board.Group.LeftLIndex, board.Group.TotalGotCount));
        Assert.Equal((0, 1), (AllianceBoard.Levels[board.Group.List[5]], AllianceBoard.Levels[board.Group.List[6]]));
        Assert.False(board.CanReset);
    }

    [Fact]
    public void A_single_large_block_is_no_fork_before_and_after_it_is_taken()
    {
        var levels = AllianceBoard.Levels;
        // With all large ones but the first a level ahead, only the first is due, so the group
        // gets one large block instead of a fork.
        foreach (var large in AllianceDefine.GetParameter(AllianceCategory.Major).Skip(1))
            levels[large] = 1;
        DataStore.AllianceBoost.SaveParameterList(levels);
        DataStore.AllianceBoost.SaveGroupKind(GroupKind.B);
        DataStore.AllianceBoost.SaveAlliancePoint(100);
        var board = new AllianceBoard(tables);
        Assert.Equal((false, false), (board.Group.HasFork, board.CanReset));
        // Without a fork the way to block 7 is free at once, at a price of 20.
        Assert.Equal(new(2 + 2 + 4 + 2 + 2 + 6 + 2, true, true), board.GetOffer(7));
        // Index 6, the empty lower side, is skipped: seven blocks are taken although progress
        // moves to 8.
        Assert.Equal([0, 1, 2, 3, 4, 5, 7], board.Open(7)!.Indexes);
        Assert.Equal((false, 8, 7, None), (board.Group.HasFork, board.Group.Progress, board.Group.TotalGotCount, board.Group.LeftLIndex));
        Assert.False(new AllianceBoard(tables).Group.HasFork);
    }

    [Fact]
    public void Two_other_plums_cost_gems_and_are_never_the_same_two_in_vain()
    {
        var board = new AllianceBoard(tables);
        // One gem short of the price: the swap has to fail and leave the list as it is.
        Director.I.UserCommon.AddGem(AllianceBoard.ResetLGemCount - 1, PaymentType.Free);
        var (before, seed) = (board.Group.List, DataStore.AllianceBoost.GetUniqueSeed());
        Assert.False(board.ResetL());
        Assert.Equal(before, board.Group.List);

        Director.I.UserCommon.AddGem(1, PaymentType.Free);
        Assert.True(board.ResetL());
        Assert.Equal(0, DataStore.User.GetTotalGem());
        Assert.NotEqual(seed, DataStore.AllianceBoost.GetUniqueSeed());
        AllianceParameter[] LargeOf(IReadOnlyList<AllianceParameter> blocks) => [blocks[board.Group.LUp], blocks[board.Group.LDown]];
        // Both pairs are sorted first, so the same two blocks with their sides exchanged would not
        // pass as a change.
        Assert.NotEqual(LargeOf(before).Order(), LargeOf(board.Group.List).Order());
        Assert.Equal(board.Group.List, new AllianceBoard(tables).Group.List);
    }

    /// <summary>Whoever plays for years, in any way and with any number of restarts, pays what was said and gets everything in turn.</summary>
    [Fact]
    public void Three_hundred_boughs_give_everything_in_turn()
    {
        // A group costs 26 in either kind, eight small blocks for 20 and one large for 6, so 300
        // groups need 7,800 and the points can't run out.
        const int Points = 1_000_000, PriceOfBough = 26, Boughs = 300;
        var random = new Random(3);
        DataStore.AllianceBoost.SaveAlliancePoint(Points);
        var board = new AllianceBoard(tables);
        while (board.Group.Number <= Boughs)
        {
            if (random.Next(12) == 0)
            {
                game.Files.Restart();
                var again = new AllianceBoard(tables);
                Assert.Equal(board.Group.List, again.Group.List);
                board = again;
            }
            if (random.Next(20) == 0)
            {
                Director.I.UserCommon.AddGem(AllianceBoard.ResetLGemCount, PaymentType.Free);
                board.ResetL();
            }
            int chosen = random.Next(board.Group.Progress, board.Group.List.Count);
            // Opening the last block already draws the next group and moves the seeds on, so they
            // are copied before it for the repeat below.
            var (unique, common) = (DataStore.AllianceBoost.GetUniqueSeed(), DataStore.AllianceBoost.GetDefaultSeed());
            // Without a fork the lower side is an empty slot and is not chosen. Purchases that are
            // refused or don't finish the group just go on to the next round.
            if (!board.Group.HasFork && chosen == board.Group.LDown || board.Open(chosen) is not { IsGroupFinished: true })
                continue;
            Assert.Equal(board.Group.Number * PriceOfBough, Points - AllianceBoard.StockAp);
            CheckRows();
            var drawn = DataStore.AllianceBoost.GetGroupList();
            // The global generator is set to something else first: the repeated draw must depend
            // on levels, old list and the two seeds alone.
            RandomGenerator.Global.Seed(random.Next());
            Assert.Equal(drawn, new AllianceDraw(AllianceBoard.Levels, board.Group.List).DrawGroup(DataStore.AllianceBoost.GetGroupKind(), tables, ref unique, ref common));
            // The next group is already saved but appears on the board only with this call, and it
            // has to be the same one.
            board.TakeNextGroup();
            Assert.Equal(drawn, board.Group.List);
        }
        Assert.Equal(Boughs, AllianceGroup.LoadHistory().Count);
        // Nine blocks per group, since one side of a fork is left behind: 300 groups make 2,700.
        Assert.Equal(Boughs * 9, DataStore.Mission.GetJudgeData(MissionJudge.OnceAllianceBoostCount));

        static void CheckRows()
        {
            var levels = AllianceBoard.Levels;
            foreach (var category in Enum.GetValues<AllianceCategory>())
            {
                int[] row = [.. AllianceDefine.GetParameter(category).Select(parameter => levels[parameter])];
                // Within a category no block may be more than one level ahead of another, which is
                // what getting them in turn means.
                Assert.InRange(row.Max() - row.Min(), 0, 1);
            }
        }
    }

    /// <summary>A parcel, the last block of a bough, and other plums: whatever save the game is killed at, the next start finds all of it or nothing.</summary>
    [Theory]
    [InlineData(GroupKind.B, 0)]
    [InlineData(GroupKind.B, 7)]
    [InlineData(GroupKind.A, None)]
    public void A_game_killed_at_any_save_has_all_of_it_or_nothing(GroupKind kind, int progress)
    {
        // None as progress marks the case of the swap. Progress 7 lies behind the fork of B, so a
        // taken side, 5, has to go with it.
        var board = Place(kind, Math.Max(0, progress), progress == 7 ? 5 : None);
        DataStore.AllianceBoost.SaveAlliancePoint(50);
        Director.I.UserCommon.AddGem(100, PaymentType.Free);
        using var saves = new SavePoints(game.Files);
        if (progress == None)
            Assert.True(board.ResetL());
        else
            Assert.NotNull(board.Open(progress == 7 ? 9 : 4));
        // The state before and the state after, nothing between. From 7, block 9 finishes the
        // group, so the draw of the next one is part of the same save.
        Assert.Equal(2, saves.Look(Describe).Count);

        // Puts all that a purchase, a gift, a swap or a new group can change into one string, so
        // that a single value saved too early shows up as a third state.
        static string Describe() => string.Join(' ', [
            AllianceBoard.StockAp, AllianceBoard.Levels.Values.Sum(), DataStore.AllianceBoost.GetGroupNumber(), DataStore.AllianceBoost.GetGroupProgress(), DataStore.AllianceBoost.GetGotMajorIndex(),
            DataStore.AllianceBoost.GetGroupHistory().Count, DataStore.AllianceBoost.GetUniqueSeed(), DataStore.AllianceBoost.GetDefaultSeed(), DataStore.User.GetTotalGem(), DataStore.User.GetTotalGold(),
            DataStore.Item.GetAllItem().Sum(item => item.Quantity), DataStore.Mission.GetJudgeData(MissionJudge.OnceAllianceBoostCount), .. DataStore.AllianceBoost.GetGroupList()]);
    }

    /// <summary>The player comes back to a group of this kind.</summary>
    AllianceBoard Place(GroupKind kind, int progress, int got)
    {
        // The discarded board is built for its effect: it draws and saves a group of this kind.
        // Progress and the taken side are then written over it, and the second board reads the
        // result.
        DataStore.AllianceBoost.SaveGroupKind(kind);
        _ = new AllianceBoard(tables);
        DataStore.AllianceBoost.SaveGroupProgress(progress);
        DataStore.AllianceBoost.SaveGotMajorIndex(got);
        return new(tables);
    }
}

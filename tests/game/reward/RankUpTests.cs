/*
 * Shows the rank-up dialog for made-up ranks and checks which gains and gifts it presents and that
 * it reports its end once. The constructor makes the dialog, gives it four ranks and records the
 * quantity of each gift it hands out in presented, while the callbacks given to RankUp count in
 * ends. Frames are run by hand, so each test decides exactly when a tap or the back key arrives.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class RankUpTests : IDisposable
{
    readonly StartedGame game = new();
    readonly RankUpDialog dialog;
    readonly List<int> presented = [];
    int ends;

    public RankUpTests()
    {
        dialog = Template.Find("reward/RankUp").Create(game.Canvas.Root).Get<RankUpDialog>()!;
        // Stamina is 40, 40, 41, 41 because rank / 3 drops the remainder; the potential limit is
        // 6, 12, 18, 18. So rank 3 raises both, and rank 4 raises neither.
        dialog.UserRankDataList = [.. Enumerable.Range(1, 4).Select(rank => new UserRankData { Level = rank, MaxStamina = 40 + rank / 3, PotentialBoostLimit = 6 * Math.Min(rank, 3) })];
        dialog.SetOpenItemDialog(gift => presented.Add(gift.Quantity));
    }

    public void Dispose() => game.Dispose();

    bool IsSeen(string part) => dialog.Object.Find("Body/Gains/" + part)!.IsActive;

    [Theory]
    [InlineData(2)]
    [InlineData(9)]
    [InlineData(25)]
    [InlineData(90)]
    public void However_fast_the_player_taps_all_gifts_are_seen_and_it_ends_once(int framesBetweenTaps)
    {
        // Two more than there is room for on its page.
        dialog.UserRankDataList![1].ItemList = [.. Enumerable.Range(1, 10).Select(count => new ItemPatternData(ItemType.Gem, 0, count))];
        // Index 1 of the list holds rank 2. The gifts have the quantities 1 to 10, so presented
        // shows a lost, repeated or misplaced one.
        dialog.RankUp(2, () => ends++);
        // The run lasts about 900 frames at each speed: 450 taps with a pause of 2, but only 10
        // with a pause of 90. The last taps may fall on a dialog that has already closed.
        for (int frame = 0; frame < 900; frame += framesBetweenTaps)
        {
            game.Canvas.Tap(568, 30);
            game.Run(framesBetweenTaps);
        }
        Assert.Equal(Enumerable.Range(1, 10), presented);
        Assert.Equal((1, false), (ends, dialog.Object.IsActive));
        Assert.Equal((false, true), (StartedGame.IsCovered, Director.I.BackKey.IsEnabled));
    }

    [Fact]
    public void Gifts_are_shown_once_and_one_tap_goes_on()
    {
        dialog.UserRankDataList![1].ItemList = [new(ItemType.Gem, 0, 10), new(ItemType.Money, 0, 20)];
        dialog.RankUp(2, () => ends++);
        // Nobody taps during these frames: the gifts come by themselves, but the dialog stays
        // until the single tap below.
        game.Run(300);
        Assert.Equal([10, 20], presented);
        game.Canvas.Tap(568, 30);
        game.Run(60);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void Whoever_hurries_it_by_a_double_tap_still_sees_the_new_rank()
    {
        dialog.RankUp(2, () => ends++);
        // Waits until the dialog can be seen, so that both taps of the double click meet it.
        game.RunUntil(() => dialog.Object.IsActive);
        game.DoubleClick(new(568, 30));
        game.Run(30);
        Assert.Equal(0, ends);
        game.Canvas.Tap(568, 30);
        game.RunUntil(() => ends > 0);
    }

    [Fact]
    public void Says_only_what_has_changed()
    {
        // Rank 3 lifts the potential limit from 12 to 18, so a boost that had reached 12 can grow
        // again.
        DataStore.PotentialBoost.SavePotentialBoost(new() { Id = 1, Level = 12 });
        dialog.RankUp(3, null);
        game.RunUntil(() => dialog.Object.IsActive);
        Assert.Equal((true, true), (IsSeen("Stamina"), IsSeen("Potentials")));
        // There is still room, and then none ever again.
        foreach (int grown in new[] { 12, 18 })
        {
            // Rank 4 keeps the limit at 18. Neither a boost at 12, with room left, nor one at 18
            // may bring up the line about potentials.
            DataStore.PotentialBoost.SavePotentialBoost(new() { Id = 1, Level = grown });
            dialog.RankUp(4, null);
            game.Run(5);
            Assert.Equal((false, false), (IsSeen("Stamina"), IsSeen("Potentials")));
        }
    }

    [Fact]
    public void Several_ranks_follow_each_other()
    {
        // The second rank is started from within the end callback of the first, so the dialog must
        // be ready to open again by the time it calls back.
        dialog.RankUp(2, () => dialog.RankUp(3, () => ends++));
        // Stops after 20 presses, so a dialog that never ends fails the check below instead of
        // hanging the run.
        for (int i = 0; i < 20 && ends == 0; i++)
        {
            game.PressBack();
            game.Run(30);
        }
        Assert.Equal((1, false), (ends, dialog.Object.IsActive));
    }
}

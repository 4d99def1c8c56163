/*
 * Checks the dialog that compares a stage's best time with its gold, silver and bronze targets,
 * stamps new medals and hands out their gifts. Show fills the dialog, SetAlreadyDirection tells it
 * which medals were stamped before, and OpenDialog starts the show, which the tests drive frame by
 * frame. Taps and close calls at awkward moments must not swallow a gift or leave the screen
 * covered or the back key off. Receive is tested apart from the show: it ties the gifts to the
 * record of the stage.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class TimeAttackTests : IDisposable
{
    const int UnknownItem = 999999;

    readonly StartedGame game = new();
    readonly TimeAttackDialog dialog;
    readonly SharingStandIn sharing = new();

    public TimeAttackTests()
    {
        Services.Sharing = sharing;
        dialog = Template.Find("reward/TimeTargets").Create(game.Canvas.Root).Get<TimeAttackDialog>()!;
    }

    public void Dispose() => game.Dispose();

    /// <summary>Gold for a minute, silver for one and a half, bronze for two.</summary>
    void Show(float bestTime, ClearTimeRewardData? gold = null) => dialog.SetStageData(
        "Steps", 2, "Ripe", Color.White, Color.White, Color.White, gold ?? Target(60, 3), Target(90, 2), Target(120, 1), bestTime);

    static ClearTimeRewardData Target(float time, int gems) => new() { ClearTime = time, Type = ItemType.Gem, Quantity = gems };

    [Theory]
    [InlineData(-1, "")]
    [InlineData(120.5f, "")]
    [InlineData(90, "2 1")]
    [InlineData(3, "3 2 1")]
    public void Owes_a_gift_for_each_time_that_is_beaten_or_equalled(float bestTime, string owed)
    {
        // A time of -1 stands for none and earns nothing. 90 equals the silver target, so it earns
        // silver and bronze, 2 and 1, with the better medal first.
        Show(bestTime);
        Assert.Equal(owed, string.Join(' ', dialog.GetReward(false, false, false).Select(gift => gift.Quantity)));
        Assert.Equal(owed != "", dialog.IsPossibleGetReward(new UserStageData()));
        // The three flags say which gifts were received already; with all set nothing is owed,
        // however good the time.
        Assert.Empty(dialog.GetReward(true, true, true));
    }

    [Fact]
    public void Targets_that_cannot_be_won_are_neither_shown_nor_beaten()
    {
        // A target without a time, without a quantity, or with an item that no table knows. The
        // time of 3 would beat the last two, so only their faulty gift can rule them out.
        foreach (var broken in new[] { Target(0, 3), Target(60, 0), new() { ClearTime = 60, Type = ItemType.Material, Id = UnknownItem, Quantity = 1 } })
        {
            Show(3, broken);
            dialog.GetClearFlag(out bool isGold, out bool isSilver, out _);
            // Silver must still count: one broken target doesn't spoil the others.
            Assert.Equal((false, true, false), (isGold, isSilver, dialog.Object.Find("Window/Gold")!.IsActiveSelf));
        }
    }

    [Theory]
    [InlineData(3)]
    [InlineData(40)]
    public void New_medals_are_stamped_once_then_their_gifts_come(int framesBetweenTaps)
    {
        Show(75.25f);
        // 75.25 beats silver and bronze but not gold. Bronze is marked as stamped, so silver's 2
        // gems are the only gift to come.
        dialog.SetAlreadyDirection(false, false, true);
        dialog.OpenDialog();
        var gift = dialog.Object.Find("Present")!;
        game.RunUntil(() => gift.IsActive);
        Assert.Equal("Gems　×2", gift.GetBelow<UtilCommonItemIcon>()!.ItemName);
        // Steps by the frames actually run, so both tap rhythms get the same limit of about 900
        // frames.
        for (int frame = 0; dialog.Object.IsActive && frame < 900; frame += framesBetweenTaps)
        {
            game.Canvas.Tap(30, 30);
            game.Run(framesBetweenTaps);
        }
        Assert.Equal((false, false, true), (dialog.Object.IsActive, StartedGame.IsCovered, Director.I.BackKey.IsEnabled));

        // Opened again without new flags: the dialog itself has to remember that silver was
        // stamped.
        dialog.OpenDialog();
        game.Run(240);
        Assert.False(gift.IsActive);
    }

    /// <summary>Somebody taps the cross of the dialog in each frame, also between two gifts.</summary>
    [Fact]
    public void Nobody_closes_it_under_its_gifts()
    {
        Show(3);
        dialog.SetAlreadyDirection(false, false, false);
        dialog.OpenDialog();
        var gift = dialog.Object.Find("Present")!;
        // The three gifts differ in quantity and so in name, which lets a set count how many were
        // really seen.
        HashSet<string> seen = [];
        game.RunUntil(() => gift.IsActive);
        for (int frame = 0; dialog.Object.IsActive && frame < 1800; frame++)
        {
            if (gift.IsActive)
                seen.Add(gift.GetBelow<UtilCommonItemIcon>()!.ItemName);
            // The gift itself is closed only now and then, to let the next one come, while the
            // dialog below is told to close in each frame.
            if (gift.IsActive && frame % 60 == 0)
                gift.Get<UtilCommonItemDialog>()!.CloseDialog();
            dialog.CloseDialog();
            game.Run(1);
        }
        Assert.Equal((3, false, false, true), (seen.Count, dialog.Object.IsActive, StartedGame.IsCovered, Director.I.BackKey.IsEnabled));
    }

    /// <summary>The gift goes with its note, also in what the game goes on with.</summary>
    [Fact]
    public void A_gift_that_could_not_be_saved_is_owed_still()
    {
        Director.I.UserCommon.Init();
        var road = Template.Find("reward/Road").Create().Get<ItemPatternBehaviourManager>()!;
        road.Init();
        Show(50, new() { ClearTime = 60, Type = ItemType.Material, Id = 4, Quantity = 1 });
        var record = new UserStageData();
        // The gift is already in the stock when the callback throws. Stock and record both have to
        // go back, or the player could get it twice or lose it.
        Assert.Throws<IOException>(() => dialog.Receive(record, gifts =>
        {
            road.AddItemToUser(gifts);
            throw new IOException("The disk is full.");
        }));
        Assert.Equal((3, 0), (dialog.GetReward(record).Count, road.GetStockCount(ItemType.Material, 4)));
        // Without a callback Receive adds the gifts to the stock itself, and the same record then
        // owes nothing.
        dialog.Receive(record);
        Assert.Equal((0, 1), (dialog.GetReward(record).Count, road.GetStockCount(ItemType.Material, 4)));
    }

    /// <summary>From the moment in which it opens, somebody taps and taps.</summary>
    [Fact]
    public void Impatient_fingers_see_all_gifts()
    {
        for (int pause = 1; pause < 40; pause += 3)
        {
            Show(3);
            // The dialog is used again in each round, so the medals of the round before have to be
            // made new.
            dialog.SetAlreadyDirection(false, false, false);
            dialog.OpenDialog();
            var gift = dialog.Object.Find("Present")!;
            HashSet<string> seen = [];
            game.RunUntil(() =>
            {
                game.Canvas.Tap(30, 30);
                // Looks after each single frame, so a gift shown only briefly between two taps is
                // still noticed.
                for (int frame = 0; frame < pause; frame++)
                {
                    game.Run(1);
                    if (gift.IsActive)
                        seen.Add(gift.GetBelow<UtilCommonItemIcon>()!.ItemName);
                }
                return !dialog.Object.IsActive;
            });
            // The pause is compared with itself only to appear in the message of a failure.
            Assert.Equal((pause, 3, false, true), (pause, seen.Count, StartedGame.IsCovered, Director.I.BackKey.IsEnabled));
        }
    }

    [Fact]
    public void The_best_time_can_be_shared()
    {
        Show(-1);
        dialog.OpenDialog();
        var share = dialog.Object.Find("Window/Share")!;
        Assert.False(share.IsActive);
        Show(75.25f);
        share.Get<CommonButton>()!.ClickCallback!();
        // The text isn't expected right after the click, so frames run until it arrives. 75.25
        // seconds read as 1:15.250.
        game.RunUntil(() => sharing.Text != null);
        Assert.StartsWith("Steps Ripe in 1:15.250!", sharing.Text);
    }
}

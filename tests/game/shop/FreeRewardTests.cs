/*
 * Checks what clips bring in the shop: gems by chance, the gems for five clips, the marks that
 * lead to them and the wait between two clips. Some tests call the manager and then read the
 * screen, another clicks in the dialog with a fake video service. Marks are read as texts after
 * the game has run on, not right after the change.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>What clips bring in the shop.</summary>
[Collection("game")]
public sealed class FreeRewardTests : IDisposable
{
    readonly StartedGame game = new(isKnown: true);

    static AdManager Ads => Director.I.Ad;
    static long Gems => DataStore.User.GetTotalGem();

    static string? Mark(string place) => ScriptTarget.FindText($"{place}/Dot/Text");

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The upper bound belongs to the smaller prize: 33 still gives 10 and 99 still gives 30, while
    /// 33.1 gives 20 and 99.1 gives 500.
    /// </summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(33, 10)]
    [InlineData(33.1f, 20)]
    [InlineData(99, 30)]
    [InlineData(99.1f, 500)]
    [InlineData(100, 500)]
    public void One_clip_in_a_hundred_brings_a_heap_of_gems(float drawn, int gems) => Assert.Equal(gems, FreeGemDialog.ChooseCount(drawn));

    [Fact]
    public void The_Little_Tree_counts_every_clip_and_has_the_gems_for_five()
    {
        game.EnterMenu();
        game.Follow("Foot/Pages/Shop");
        for (int clip = 1; clip <= Define.MaxVideoReward; clip++)
        {
            Ads.IncrementRewardBonusCount();
            Assert.Equal($"{clip}/5", ScriptTarget.FindText("LittleTreeCard/ClipGems/Gauge/Count"));
        }
        // Noted after the clips, so the difference shows just what the tap on the full gauge
        // brings.
        long before = Gems;
        game.Follow("LittleTreeCard/ClipGems");
        Assert.Equal((before + VideoRewardGroup.GemCount, 0), (Gems, DataStore.User.GetRewardBonusCount()));
    }

    [Fact]
    public void Marks_lead_from_Home_to_free_gems_and_gold_until_these_are_taken()
    {
        game.EnterMenu();
        // Gems and gold add one each to the mark of the shop. If it reads 5, there are 3 others,
        // and 4 must stand there once the gems are taken.
        int others = int.Parse(Mark("Foot/Pages/Shop/Notice")!) - 2;
        Assert.Equal(("1", "!", "1", "!"), (Mark("ToGem/Notice"), Mark("FreeGemCard/Able"), Mark("ToGold/Notice"), Mark("FreeGoldCard/Able")));
        Ads.UpdateGetFreeGemTime();
        game.Run(60);
        Assert.Equal((null, null, "1", "!"), (Mark("ToGem/Notice"), Mark("FreeGemCard/Able"), Mark("ToGold/Notice"), Mark("FreeGoldCard/Able")));
        Assert.Equal($"{others + 1}", Mark("Foot/Pages/Shop/Notice"));
    }

    /// <summary>Also while the next clip for gems is hours away.</summary>
    [Fact]
    public void Marks_lead_from_Home_to_the_gems_for_five_clips_until_these_are_taken()
    {
        game.EnterMenu();
        // Starts the wait for the next clip, so that the gem mark seen later comes from the bonus.
        Ads.UpdateGetFreeGemTime();
        game.Run(60);
        int others = int.Parse(Mark("Foot/Pages/Shop/Notice")!);
        for (int clip = 0; clip < Define.MaxVideoReward; clip++)
            Ads.IncrementRewardBonusCount();
        game.Run(60);
        Assert.Equal(($"{others + 1}", "1", "!"), (Mark("Foot/Pages/Shop/Notice"), Mark("ToGem/Notice"), Mark("FreeGemCard/Bonus")));
        game.Follow("Foot/Pages/Shop", "LittleTreeCard/ClipGems");
        game.Run(60);
        Assert.Equal(($"{others}", null, null), (Mark("Foot/Pages/Shop/Notice"), Mark("ToGem/Notice"), Mark("FreeGemCard/Bonus")));
    }

    /// <summary>The machine believed that it was next year.</summary>
    [Fact]
    public void A_clock_that_was_put_back_keeps_nothing_away_for_long()
    {
        game.EnterMenu();
        long now = Director.I.UserCommon.GetNowTime();
        // A plain difference would keep the player waiting for more than a year. The query cuts
        // that to one interval and writes the present time back, which is why the stored time is
        // read after it.
        DataStore.User.SetFreeGemTime(now + 365 * UserCommonManager.UnitDay);
        Assert.Equal(AdManager.GetFreeGemInterval, Ads.GetFreeGemIntervalTime());
        Assert.Equal(now, DataStore.User.GetFreeGemTime());
    }

    [Fact]
    public void Free_gems_come_once_until_their_time_is_over_and_five_clips_bring_a_bonus()
    {
        game.EnterMenu();
        var dialog = Template.Find("shop/FreeGems").Create(CommonBehaviourManager.I.CanvasSecond).Get<FreeGemDialog>()!;
        dialog.OpenDialog();
        Services.Videos = new VideoStandIn(isWatched: false);
        Watch();
        // A clip that wasn't watched starts no wait and adds nothing to the five.
        Assert.Equal((0L, 0), (DataStore.User.GetFreeGemTime(), DataStore.User.GetRewardBonusCount()));

        Services.Videos = new VideoStandIn(isWatched: true);
        long before = Gems;
        Watch();
        Assert.InRange(Gems, before + 10, before + 500);
        Assert.Equal(AdManager.GetFreeGemInterval, Ads.GetFreeGemIntervalTime(), 5L);
        before = Gems;
        // Within the waiting time the click brings nothing, so the clip count stays at 1.
        Watch();
        Assert.Equal((before, 1), (Gems, DataStore.User.GetRewardBonusCount()));

        var clips = dialog.Object.GetBelow<VideoRewardGroup>()!;
        clips.OnClickButton();
        Assert.Equal(before, Gems);
        DataStore.User.SetRewardBonusCount(Define.MaxVideoReward);
        // The first click empties the count, so the second finds 0 and pays nothing.
        clips.OnClickButton();
        clips.OnClickButton();
        Assert.Equal((before + VideoRewardGroup.GemCount, 0), (Gems, DataStore.User.GetRewardBonusCount()));

        void Watch()
        {
            dialog.OnClickVideoButton();
            // The condition has a side effect: each time it is asked it presses the newest dialog,
            // if there is one. It holds as soon as no video is playing, so it also ends if none
            // was started.
            game.RunUntil(() =>
            {
                if (NewestDialog.Find() != null)
                    NewestDialog.Press();
                return !Ads.IsPlayingVideo;
            });
            game.Run(10);
        }
    }
}

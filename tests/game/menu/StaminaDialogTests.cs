/*
 * Tests the dialog in which a player refills stamina, with an item or by watching a clip. The
 * constructor leaves each test with 20 of 40 points and one lunch. The tests call the dialog's
 * methods directly, let the game run on, and read the result from DataStore or from the Watch
 * button.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Tessaron.Util.Header;

[Collection("game")]
public sealed class StaminaDialogTests : IDisposable
{
    const int Lunch = (int)ItemKind.StaminaRecoveryItem, Full = 40;

    readonly StartedGame game = new(isKnown: true);
    readonly StaminaDialog dialog;

    /// <summary>Half of the bar is left.</summary>
    public StaminaDialogTests()
    {
        game.EnterMenu();
        DataStore.Item.SaveItem(new() { Id = Lunch, Quantity = 1 });
        ItemPatternBehaviourManager.I.Init();
        Director.I.UserCommon.SetStamina(Full / 2);
        CommonBehaviourManager.I.Header!.StaminaBar.CheckStamina(Full);
        dialog = CommonBehaviourManager.I.CanvasFront.GetBelow<StaminaDialog>()!;
        game.Run(60);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_lunch_adds_a_full_bar_and_the_next_one_is_missing()
    {
        dialog.StaminaItemRecovery();
        // 20 + 40 = 60: a lunch may lift stamina above the full bar, and using the last one leaves
        // a record with quantity 0, not a missing record.
        Assert.Equal((Full / 2 + Full, 0), (DataStore.User.GetStamina(0), DataStore.Item.GetItem(Lunch)!.Quantity));
        game.Run(60);
        dialog.OpenDialog();
        dialog.StaminaItemRecovery();
        game.Run(60);
        Assert.Equal(Full / 2 + Full, DataStore.User.GetStamina(0));
        Assert.True(game.Tap("Buttons/Button"), "The shop is offered.");
    }

    [Fact]
    public void Six_clips_a_day_refill_the_bar()
    {
        Services.Videos = new VideoStandIn(isWatched: true);
        for (int clip = 1; clip <= StaminaDialog.LimitStaminaAdvertisementCount; clip++)
        {
            Assert.True(Watch().IsEnable);
            dialog.StaminaVideoRecovery();
            game.RunUntil(() => DataStore.User.GetStaminaAdvertisementCount() == clip);
            game.Run(60);
            dialog.OpenDialog();
            game.Run(60);
        }
        // 20 + 6 * 40 = 260. The loop follows the constant but the sum has a plain 6, so a new
        // limit fails here until the sum is changed as well.
        Assert.Equal((Full / 2 + 6 * Full, false), (DataStore.User.GetStamina(0), Watch().IsEnable));
    }

    /// <summary>The last clip was watched while the machine believed that it was next month.</summary>
    [Fact]
    public void After_a_clock_was_put_back_nobody_waits_for_the_next_clip()
    {
        // A wait reckoned from this time alone would keep the button off for 30 days and more.
        DataStore.User.SetStaminaAdvertisementTime(Director.I.UserCommon.GetNowTime() + 30 * UserCommonManager.UnitDay);
        dialog.OpenDialog();
        Assert.True(Watch().IsEnable);
    }

    CommonButton Watch() => dialog.Object.Find("Dialog/Window/Film/Watch")!.Get<CommonButton>()!;
}

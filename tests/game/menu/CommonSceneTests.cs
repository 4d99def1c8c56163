/*
 * Drives the shared dialogs of the menu inside a started game: turning spent stamina into medals,
 * showing news, and asking before the game is left. xunit builds the class anew for each test
 * case, so each begins with its own game and its own scene object. The tests pass time by running
 * frames and then look at the stored user data or at which dialogs are still alive.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

[Collection("game")]
public sealed class CommonSceneTests : IDisposable
{
    readonly StartedGame game = new();
    /// <summary>
    /// Field initialisers run in textual order, so the game is started before the template is
    /// created.
    /// </summary>
    readonly CommonBehaviourManager scene = Template.Find("menu/Common").Create().Get<CommonBehaviourManager>()!;

    public CommonSceneTests()
    {
        scene.Init();
        ItemPatternBehaviourManager.I.Init();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Spent_stamina_becomes_medals_and_what_is_left_counts_on()
    {
        DataStore.User.SetStaminaUsePoint(17);
        // With 0 medals the stored 17 points stay as they are. The next call, with 3 medals and 2
        // points left, stores 2 and adds 3 of material 48.
        scene.StaminaMedalDialog(0, 4, 4);
        Assert.Equal(17, DataStore.User.GetStaminaUsePoint());
        scene.StaminaMedalDialog(3, 2, 2);
        Assert.Equal(2, DataStore.User.GetStaminaUsePoint());
        Assert.Equal(3, ItemPatternBehaviourManager.I.GetStockCount(ItemType.Material, 48));
    }

    /// <summary>What has to be scrolled must not close under the finger.</summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(30, false)]
    public void News_close_by_a_tap_anywhere_unless_they_are_long(int lines, bool closes)
    {
        bool isClosed = false;
        var dialog = scene.CreateAndOpenUnLockMultiDialog(string.Join('\n', Enumerable.Repeat("Look at that!", lines)), "New", () => isClosed = true);
        game.Run(60);
        game.Canvas.Tap(568, 340);
        game.Run(60);
        Assert.Equal(closes, isClosed);
        Assert.Equal(closes, !dialog.IsAlive());
        if (!closes)
            Assert.True(game.Tap("Window/Close"));
        game.Run(60);
        Assert.True(isClosed);
    }

    [Fact]
    public void The_back_key_asks_before_it_leaves_the_game()
    {
        scene.AddAppQuitBackKey(scene.Object);
        game.PressBack();
        game.Run(40);
        Assert.False(GameLoop.IsEnding);
        game.PressBack();
        game.Run(40);
        // The second press has taken the question away instead of confirming it, so a third is
        // needed to bring it back. Until its button 1 is clicked, the game isn't ending.
        Assert.Null(Scene.Find<StandardCommonDialog>());
        game.PressBack();
        game.Run(40);
        // The golden one on the right.
        Scene.Find<StandardCommonDialog>()!.GetButton(1)!.ClickCallback!();
        Assert.True(GameLoop.IsEnding);
    }
}

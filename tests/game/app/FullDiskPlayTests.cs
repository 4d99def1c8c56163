/*
 * Starts a purchase or a climb from the menu on a full disk and ends it by making room or by
 * leaving. Each test then compares two things that belong together, such as stamina spent and a
 * climb that exists, and wants both or neither. The figures from before are taken while there is
 * still room.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>The disk fills up while somebody buys or sets out: who makes room has all of it, who leaves has paid for nothing.</summary>
[Collection("game")]
public sealed class FullDiskPlayTests : IDisposable
{
    readonly StartedGame game = new(isKnown: true);

    public FullDiskPlayTests() => game.EnterMenu();

    public void Dispose() => game.Dispose();

    /// <summary>Once paid, the store owes the gems until they are on the disk.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(1, false)]
    public void Gems_are_paid_for_and_there_or_neither(int savesBefore, bool isLeaving)
    {
        MainMenuManager.I.ToShop();
        game.RunUntil(() => Director.I.Purchase.GetAllProducts().Count > 0);
        game.Run(30);
        long gems = DataStore.User.GetTotalGem();
        ((SimulatedStore)Services.Store).Outcome = StoreOutcome.Paid;
        // The second argument lets that many saves through before the disk is full, which moves
        // the breakdown to a later step of the purchase.
        using var disk = new FullDisk(game, savesBefore);
        Director.I.Purchase.Buy(ShopGemItem.ShopGem150);
        disk.End(isLeaving, () => game.Tap("Window/Close") || game.Tap("TapAnywhere"));
        // Who stays has the gems and nothing is owed. Who leaves has no gems, and they are owed
        // only if one save got through: with 0 not even the note of the purchase was written, with
        // 1 it was.
        Assert.Equal((!isLeaving, isLeaving && savesBefore > 0), (DataStore.User.GetTotalGem() > gems, IsOwed()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_climb_has_begun_and_cost_its_stamina_or_neither(bool isLeaving)
    {
        int stamina = Director.I.UserCommon.CurrentStamina;
        game.Tap("Home/Stage/PlayStage/Play");
        game.RunUntil(() => ScriptTarget.Find("Go") != null);
        game.Run(60);
        using var disk = new FullDisk(game);
        game.Tap("Go");
        disk.End(isLeaving, () => Scene.Find<BattleManager>() is { IsPlayBattle: true });
        // A climb without its cost, or a cost without its climb, would give a mixed pair and fail.
        Assert.Equal((!isLeaving, !isLeaving), (DataStore.User.GetStamina(0) < stamina, DataStore.Battle.GetSuspendBattleDataCheckIgnore() != null));
    }

    /// <summary>
    /// Looks into the store's notes themselves: a key under "unconfirmed/" stands for a purchase
    /// whose goods aren't safely there yet.
    /// </summary>
    static bool IsOwed() => Storage.OpenNotes("store").Keys.Any(key => key.StartsWith("unconfirmed/", StringComparison.Ordinal));
}

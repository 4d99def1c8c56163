/*
 * Checks what the save files hold at each moment of two climbs, as if the game had been killed
 * there. SavePoints watches the files while Climb plays a battle, buys a revival and ends with
 * gold and a find. Look then reads gems, gold, items and the suspended climb for the saved states,
 * and their sequence must match the list. No state may show a payment without its revival or a
 * reward without its mark.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

[Collection("game")]
public sealed class KilledClimbTests : IDisposable
{
    const int Fortune = 900, Gold = 13, Find = 4;

    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Each revival is there if its gems are gone, and a climb that has been paid out is over.</summary>
    [Fact]
    public void A_game_killed_at_any_moment_has_all_of_a_climb_or_nothing()
    {
        int price = RevivalChoose.GetCurrentNeedRevivalGemCount(0);
        // The gems must be there before the watching starts, so that the first state already has
        // all 900.
        DataStore.User.AddGem(Fortune, PaymentType.Free);
        using var saves = new SavePoints(game.Files);
        Climb();
        Climb();
        // The revival count falls back to 0 between the climbs, so the second revival costs the
        // first price again and the gems end at 900 less twice that price.
        Assert.Equal(
            [
                (Fortune, 0, 0, 0, false),
                (Fortune - price, 0, 0, 1, false),
                (Fortune - price, Gold, 1, 1, true),
                (Fortune - price, Gold, 1, 0, false),
                (Fortune - 2 * price, Gold, 1, 1, false),
                (Fortune - 2 * price, 2 * Gold, 2, 1, true),
            ],
            saves.Look(() =>
            {
                // Without a suspended climb the count reads 0 and the mark false, just as for a
                // climb that has only begun.
                var climb = DataStore.Battle.GetSuspendBattleDataCheckIgnore();
                return (DataStore.User.GetTotalGem(), DataStore.User.GetTotalGold(), DataStore.Item.GetItem(Find)?.Quantity ?? 0, climb?.RevivalCount ?? 0, climb?.IsReceiveResultReward ?? false);
            }));
    }

    /// <summary>Buys a revival and goes home with a find.</summary>
    void Climb()
    {
        // The manager of the previous climb can still be found while the scene loads. Waiting for
        // a different one keeps the second climb from acting on the first battle.
        var before = Scene.Find<BattleManager>();
        _ = Scene.Load("BattleStart");
        game.RunUntil(() => Scene.Find<BattleManager>() is { IsPlayBattle: true } found && found != before);
        var battle = Scene.Find<BattleManager>()!;
        battle.uIManager.RevivalChoose();
        var revival = Scene.Find<RevivalChoose>()!;
        // Asks again on each check until the panel has closed. The expected states show that the
        // price is still taken once.
        game.RunUntil(() =>
        {
            revival.GemRevival();
            return !revival.Object.IsActive;
        });
        // Gold and find are added after the revival, so they first turn up in the state that also
        // marks the reward as received.
        battle.PlayerObject.AddMoney(Gold);
        battle.PlayerObject.AddTreasureData(new(DropRare.Normal, ItemType.Material, Find, 1, isTreasureBox: true, isGetting: true));
        battle.uIManager.ResultStart();
    }
}

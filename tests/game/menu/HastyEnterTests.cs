/*
 * Gives the player plenty of everything, leads to a place where something can be bought, traded or
 * used, and strikes Enter 16 times there. Count takes stock once before the strokes and again
 * after each, and no amount may have gone down. Gains are allowed.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Somebody who plays by keys presses Enter again and again, wherever that leads: nothing is paid, used up or thrown away.</summary>
[Collection("game")]
public sealed class HastyEnterTests : IDisposable
{
    const int Strokes = 16, Gems = 5_000, Gold = 1_000_000, Things = 20;

    readonly StartedGame game = new(isKnown: true);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("MainMenu", "Foot/Pages/Shop", "Banners/Shake")]
    [InlineData("MainMenu", "Foot/Pages/Shop", "ToItem")]
    [InlineData("MainMenu", "Foot/Pages/Shop", "ToGold", "Gold/Rows/Card/Buy")]
    [InlineData("ItemExchange", "0/Trade")]
    [InlineData("ItemStock", "0/Use")]
    public void Costs_nothing(string scene, params string[] way)
    {
        game.EnterMenu();
        // The purse and stock are filled so that a purchase or trade wouldn't fail merely for want
        // of means and hide a wrong step.
        Director.I.UserCommon.AddGem(Gems, PaymentType.Free);
        Director.I.UserCommon.AddGold(Gold, PaymentType.Free);
        var road = ItemPatternBehaviourManager.I;
        road.AddItemToUser([.. road.ItemDataDic.Values.Select(item => new ItemPatternData(item.ItemType, item.Id, Things))]);
        // EnterMenu has already led to MainMenu, so only other scenes are loaded.
        if (scene != "MainMenu")
        {
            _ = Scene.Load(scene);
            game.RunUntil(() => !Scene.IsChanging && Scene.IsLoaded(scene));
        }
        game.Follow(way);
        // Counted after the way was followed, so only the strokes are judged.
        var before = Count();
        Strike(Key.Down);
        for (int stroke = 0; stroke < Strokes; stroke++)
        {
            Strike(Key.Enter);
            var now = Count();
            // A kind that has vanished counts as 0, so losing the last one fails as well.
            Assert.All(before, owned => Assert.True(now.GetValueOrDefault(owned.Key) >= owned.Value, owned.Key));
        }
    }

    void Strike(Key key)
    {
        // A stroke is both a key held down and an event. It is let go after one frame, and 60 more
        // let whatever it opened arrive before the next.
        InputFeed.Press(key, true);
        InputFeed.Strike(new(key));
        game.Run();
        InputFeed.Press(key, false);
        game.Run(60);
    }

    static Dictionary<string, long> Count()
    {
        var owned = ItemPatternBehaviourManager.I.UserItemDataDic.ToDictionary(item => $"{item.Key}", item => (long)item.Value.Quantity);
        owned["Gems"] = DataStore.User.GetTotalGem();
        owned["Gold"] = DataStore.User.GetTotalGold();
        // Dummies are left out, so that only weapons the player really has are compared.
        owned["Weapons"] = DataStore.Weapon.GetAllList().Count(weapon => !weapon.IsDummy);
        return owned;
    }
}

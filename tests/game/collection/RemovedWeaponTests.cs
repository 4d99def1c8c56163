/*
 * Follows two weapons in one basket while the table loses the row of one and gets it back. A
 * changed table counts from the next visit to the menu, so EnterMenu comes after each change and
 * before anything is checked.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Weapon;

/// <summary>An update takes a weapon out of the tables that a player has in the basket.</summary>
[Collection("game")]
public sealed class RemovedWeaponTests : IDisposable
{
    const int Removed = 1011, Other = 1031;
    const string Table = "Weapon.json";

    readonly StartedGame game = new(isKnown: true);

    public void Dispose() => game.Dispose();

    [Fact]
    public void It_leaves_the_basket_and_comes_back_with_its_row()
    {
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        var store = WeaponBehaviourManager.I;
        var given = store.CreateWeaponByIdMulti([Removed, Other], false);
        WorkshopVisit.PutIntoBasket(0, given[0]);
        WorkshopVisit.PutIntoBasket(0, given[1]);
        // Kept as text, to be put back unchanged at the end.
        string table = DataStore.Download.GetMaster(Table);
        var rows = JsonRecord.Read<List<WeaponData>>(table);
        DataStore.Download.UpdateMaster(Table, JsonRecord.Write(rows.FindAll(row => row.Id != Removed)));

        game.EnterMenu();
        Assert.False(WeaponBehaviourManager.I.CheckWeaponId(Removed));
        Assert.DoesNotContain(given[0].Index, DataStore.Weapon.GetDeck(0)!.IndexList);
        // The second weapon is the control: only the one without a row may leave.
        Assert.Contains(given[1].Index, DataStore.Weapon.GetDeck(0)!.IndexList);
        foreach (var scene in new[] { SceneName.DeckEdit, SceneName.WeaponTop, SceneName.WeaponPowerUp, SceneName.WeaponOverLimit, SceneName.WeaponSale, SceneName.WeaponBook })
        {
            _ = Scene.Load($"{scene}");
            game.RunUntil(() => !Scene.IsChanging && Scene.IsLoaded($"{scene}"));
            // Sixty frames let each scene work with its weapons; errors on the way show in the log
            // read after the loop.
            game.Run(60);
        }
        Assert.Empty(Log.Errors);

        DataStore.Download.UpdateMaster(Table, table);
        game.EnterMenu();
        // Found by the old index, so the player's weapon was kept while its row was gone.
        Assert.Equal(Removed, WeaponBehaviourManager.I.GetUserWeapon(given[0].Index).WeaponId);
    }
}

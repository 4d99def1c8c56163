/*
 * Checks what a player holds at the outset: the records that NewPlayer.Create makes out of the
 * master tables, and the deck that NewPlayer.FillEmptyDeck arms. The results are read back through
 * the static DataStore, so each test starts a game of its own and disposes of it afterwards.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.MainMenu;

/// <summary>
/// xUnit runs the classes of one collection one after another, which the static stores need.
/// </summary>
[Collection("game")]
public sealed class NewPlayerTests : IDisposable
{
    readonly StartedGame game = new();

    public NewPlayerTests() => Template.Find("weapons/Store").Create();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Begins_with_a_character_twelve_decks_and_the_first_world()
    {
        Assert.False(NewPlayer.Exists);
        DataStore.Download.UpdateMaster("Weapon.json",
            """[{"a":1,"d":1},{"a":100000,"d":5},{"a":100001,"d":1},{"a":100002,"d":2},{"a":100003,"d":7},{"a":100004,"d":3},{"a":101000,"d":1}]""");
        // The row with c 2 stands first as a decoy: the check below wants 7 and 3, which are in
        // the second row.
        DataStore.Download.UpdateMaster("StageName.json", """[{"a":1,"c":2,"u":8},{"a":1,"c":1,"u":7,"v":3}]""");
        NewPlayer.Create();
        game.Files.Restart();

        Assert.True(NewPlayer.Exists);
        Assert.Equal(Define.CharacterStartId, DataStore.Character.GetDeckSelected(11));
        Assert.Equal([100000, 100001, 100002, 100003, 100004], DataStore.Weapon.GetAllList().Select(weapon => weapon.WeaponId));
        Assert.Equal(12, DataStore.Weapon.GetAllDeck().Count);
        // Five weapons with four places each fill the 20 places; rows 1 and 101000 of the table
        // gave no weapon.
        Assert.Equal([1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 4, 4, 4, 4, 0, 0, 0, 0], DataStore.Weapon.GetDeck(11)!.IndexList);
        Assert.True(DataStore.Stage.GetStage(StageKind.NormalStage, 1, 1) is { ResetNumber: 7, TimeResetNumber: 3, ClearCount: 0 });
        Assert.True(DataStore.Tutorial.GetTutorialData() is { GachaTutorial: false, DeckOpenDialog: true });
    }

    [Fact]
    public void Sets_out_with_the_best_weapons_in_a_deck_that_was_empty()
    {
        GalleryPlayer.Create();
        NewPlayer.FillEmptyDeck();
        var deck = DataStore.Weapon.GetDeck(0)!.IndexList.Select(index => DataStore.Weapon.GetList(index)!).ToList();
        // Dummies stand in the places without a weapon, 10 of 20 here, and are dropped before the
        // types are compared.
        var own = deck.FindAll(weapon => !weapon.IsDummy).ConvertAll(weapon => DataStore.Weapon.LoadMaster().Find(row => row.Id == weapon.WeaponId)!);
        Assert.Equal((20, 10), (deck.Count, own.Count));
        Assert.Equal(Enum.GetValues<WeaponType>().Where(type => type != WeaponType.None), own.Select(row => row.WeaponType).Distinct().Order());
        Assert.All(DataStore.Weapon.GetDeck(1)!.IndexList, index => Assert.True(DataStore.Weapon.GetList(index)!.IsDummy));
    }
}

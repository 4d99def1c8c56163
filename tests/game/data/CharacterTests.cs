/*
 * Checks how decks are tied to characters and how older saved records are read. Each test writes
 * raw JSON under the key the store itself uses, then asks DataStore.Character for the result.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;

[Collection("game")]
public sealed class CharacterTests : IDisposable
{
    readonly PlayerFiles files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void Each_deck_has_its_character()
    {
        // Deck numbers are the keys. Neither "x" nor 1.5 is a whole number, so decks 2 and 4 are
        // missing from the list asserted at the end.
        DataStore.SaveData(Define.SaveFileName.CharacterFile, Define.KeyName(UserCharacterKind.DeckSelected), """{"0":101,"2":"x","3":105,"4":1.5}""");
        DataStore.Weapon.SaveDeckIndex(3);
        DataStore.Weapon.SavePvpDeckIndex(5);
        // Deck 5 has no entry, which GetDeckSelected reports as 0, while the PvP getter gives 101,
        // the character of deck 0.
        Assert.Equal((105, 101, 0), (DataStore.Character.GetSelectedCharacterId(),
            DataStore.Character.GetSelectedPvpCharacterId(), DataStore.Character.GetDeckSelected(5)));
        DataStore.Character.SaveSelectedPvpCharacterId(110);
        Assert.Equal([(0, 101), (3, 105), (5, 110)], DataStore.Character.GetDeckSelectedList().Select(deck => (deck.Key, deck.Value)));
    }

    [Fact]
    public void A_record_from_before_technical_attacks_has_them_closed()
    {
        DataStore.SaveData(Define.SaveFileName.CharacterFile, Define.KeyName(UserCharacterKind.CharacterList), """{"target":[{"a":102,"f":[true,false]}]}""");
        var character = DataStore.Character.GetCharacter(102)!;
        Assert.Equal([true, false], character.OpenMagicSkills);
        Assert.Equal([false, false, false], character.OpenTechnicalAttacks);
        Assert.Null(DataStore.Character.GetCharacter(101));
    }
}

/*
 * Gathers the player's decks from DataStore, sends the quest deck to the server and reads the
 * decks of others. SaveDeckInfo collects character, weapons and boosts and passes them to
 * SavePvpDummyDeckInfo, which packs them into two JSON texts; ReadDeck unpacks the same two texts
 * from a reply. The Get methods for slots and for the character are shared with PvpRestClient,
 * which sends them in a form of its own. Writing and reading must therefore change together.
 */
namespace Tessaron.Network;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;

/// <summary>Shows the player's deck to others, and theirs to the player.</summary>
public static class DeckRestClient
{
    /// <summary>Sends the deck with which the player goes on quests.</summary>
    public static void SaveDeckInfo(Action? completed, Action<int>? onError, bool isBackGround)
    {
        // If the selected character isn't stored, FindCharacter gives a new record, and the
        // default Id and Level of that record are sent, not the selected id.
        var character = FindCharacter(DataStore.Character.GetSelectedCharacterId());
        SavePvpDummyDeckInfo(character.Id, character.Level, GetSlotDeckWeapons(), GetSlotPotentialBoosts(), GetSlotAllianceBoosts(), completed, onError, isBackGround);
    }

    public static void GetDeckInfo(string userId, Action<DeckData> completed, Action<int>? onError) =>
        RestClient.DeckApi.GetDeckInfo(userId).Tell(ReadDeck, completed, onError);

    /// <summary>Sends any deck, be it of an opponent that nobody plays.</summary>
    public static void SavePvpDummyDeckInfo(
        int characterId,
        int characterLevel,
        List<DeckWeaponSlot> deckWeaponSlots,
        List<DeckPotentialBoostSlot> deckPotentialBoostSlots,
        List<DeckAllianceBoostSlot> deckAllianceBoostSlots,
        Action? completed,
        Action<int>? onError,
        bool isBackGround)
    {
        // Alliance boosts travel inside the deck text together with the weapons, while potential
        // boosts have a text of their own. ReadDeck relies on this split, and on the same two
        // serialization types.
        string deck = JsonRecord.Write(new DeckSerialization { DeckList = deckWeaponSlots, AllianceBoostSlots = deckAllianceBoostSlots });
        string potentials = JsonRecord.Write(new PotentialBoostSerialization { PotentialBoostList = deckPotentialBoostSlots });
        RestClient.DeckApi.SaveDeckInfo(deck, characterId, characterLevel, potentials, isBackGround).Tell(completed, onError);
    }

    public static List<DeckWeaponSlot> GetSlotDeckWeapons() => ReadWeapons(DataStore.Weapon.GetDeckIndex());

    /// <summary>
    /// Differs from GetSlotDeckWeapons only in the deck index. The boosts have no such pair: quests
    /// and fights use the same ones.
    /// </summary>
    public static List<DeckWeaponSlot> GetPvpSlotDeckWeapons() => ReadWeapons(DataStore.Weapon.GetPvpDeckIndex());

    public static List<DeckPotentialBoostSlot> GetSlotPotentialBoosts() =>
        [.. DataStore.PotentialBoost.GetAllList().Select(boost => new DeckPotentialBoostSlot(boost.Id, boost.Level))];

    public static List<DeckAllianceBoostSlot> GetSlotAllianceBoosts() =>
        [.. DataStore.AllianceBoost.GetParameterList().Select(boost => new DeckAllianceBoostSlot(boost.Key, boost.Value))];

    /// <summary>Who fights other players.</summary>
    public static DeckCharacterData GetPvpDeckCharacterData()
    {
        // Fights have a selected character of their own, apart from the one for quests. Its raised
        // values and opened skills go along, whereas the quest deck carries only id and level.
        var character = FindCharacter(DataStore.Character.GetSelectedPvpCharacterId());
        return new()
        {
            Id = character.Id,
            Level = character.Level,
            OverLimitCount = character.OverLimitCount,
            OpenMagicSkills = character.OpenMagicSkills,
            OpenTechnicalAttacks = character.OpenTechnicalAttacks,
            UpCountHp = character.UpCountHp,
            UpCountMove = character.UpCountMove,
            UpCountJump = character.UpCountJump,
            UpCountJumpSpeed = character.UpCountJumpSpeed,
            UpCountJumpInterval = character.UpCountJumpInterval,
            UpCountAttack = character.UpCountAttack,
            UpCountDefense = character.UpCountDefense,
            UpCountLuck = character.UpCountLuck,
        };
    }

    static UserCharacterData FindCharacter(int id) => DataStore.Character.GetCharacter(id) ?? new();

    /// <summary>
    /// A deck lists weapons by their Index in the player's stock, and the server is sent WeaponId,
    /// level and limit break instead. The place in the list becomes the slot: an IndexList of [7,
    /// 3] puts the weapon with Index 7 in slot 0 and the one with Index 3 in slot 1. A deck that
    /// doesn't exist gives an empty list.
    /// </summary>
    static List<DeckWeaponSlot> ReadWeapons(int deckIndex)
    {
        // Index must be unique in the stock, or ToDictionary throws; WeaponId may repeat, as when
        // the player owns two of a kind.
        var weapons = DataStore.Weapon.GetAllList().ToDictionary(weapon => weapon.Index);
        return
        [
            .. (DataStore.Weapon.GetDeck(deckIndex)?.IndexList ?? []).Select((index, place) =>
            {
                // Each index in the deck must belong to a weapon in the stock, or this lookup
                // throws before any request is made.
                var weapon = weapons[index];
                return new DeckWeaponSlot { SlotIndex = place, WeaponId = weapon.WeaponId, WeaponLevel = weapon.WeaponLevel, LimitBreak = weapon.LimitBreak };
            }),
        ];
    }

    static DeckData ReadDeck(JsonMap reply)
    {
        // The deck and the potentials are JSON texts inside the JSON reply, so each is parsed a
        // second time. The character's id and level are plain numbers beside them.
        var deck = JsonRecord.Read<DeckSerialization>((string)reply["deck"]!);
        var potentials = JsonRecord.Read<PotentialBoostSerialization>((string)reply["potent"]!);
        var character = new DeckCharacterSlot((int)reply.ReadNumber("cid"), (int)reply.ReadNumber("clv"));
        return new(deck.DeckList, character, potentials.PotentialBoostList, deck.AllianceBoostSlots);
    }
}

/*
 * Keeps most of a deck in two JSON texts and turns them into objects on demand. Getters parse
 * anew, so changing a returned list or hero has no effect here until it is assigned back. Setters
 * for parts of Deck go through ChangeDeck; the potential boosts have a text of their own.
 */
namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>A deck as servers keep it: its parts are JSON inside texts, which each look reads and each change writes anew.</summary>
public sealed class PvpDeckData
{
    [JsonKey("deck")] public string Deck = "";
    [JsonKey("cid")] public int CharacterId;
    [JsonKey("clv")] public int CharacterLevel;
    [JsonKey("potent")] public string PotentialBoost = "";

    public int DeckVersion
    {
        get => ReadDeck().DeckVersion;
        set => ChangeDeck(deck => deck.DeckVersion = value);
    }

    public DeckCharacterData DeckCharacterData
    {
        get => ReadDeck().DeckCharacterData;
        set
        {
            // Id and level are repeated outside the JSON; setting those two fields alone leaves
            // the hero in Deck as it was.
            ChangeDeck(deck => deck.DeckCharacterData = value);
            (CharacterId, CharacterLevel) = (value.Id, value.Level);
        }
    }

    public List<DeckWeaponSlot> WeaponSlots
    {
        get => ReadDeck().DeckWeaponList;
        set => ChangeDeck(deck => deck.DeckWeaponList = value);
    }

    public List<DeckAllianceBoostSlot> AllianceBoostSlots
    {
        get => ReadDeck().AllianceBoostList;
        set => ChangeDeck(deck => deck.AllianceBoostList = value);
    }

    public List<DeckPotentialBoostSlot> PotentialBoostSlots
    {
        get => PotentialBoost == "" ? [] : JsonRecord.Read<PotentialBoostSerialization>(PotentialBoost).PotentialBoostList;
        set => PotentialBoost = JsonRecord.Write(new PotentialBoostSerialization { PotentialBoostList = value });
    }

    PvpDeckSerialization ReadDeck() => Deck == "" ? new() : JsonRecord.Read<PvpDeckSerialization>(Deck);

    /// <summary>
    /// Reads the whole deck first, because writing only the changed part would lose the others.
    /// </summary>
    void ChangeDeck(Action<PvpDeckSerialization> change)
    {
        var deck = ReadDeck();
        change(deck);
        Deck = JsonRecord.Write(deck);
    }
}

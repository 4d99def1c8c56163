namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The character of a deck with all that it has learnt.</summary>
public sealed class DeckCharacterData
{
    [JsonKey("id")] public int Id;
    [JsonKey("lv")] public int Level;
    [JsonKey("olc")] public int OverLimitCount;

    /// <summary>Whether each skill is open, in the character's order.</summary>
    [JsonKey("omss")] public List<bool> OpenMagicSkills = [];

    [JsonKey("otas")] public List<bool> OpenTechnicalAttacks = [];

    /// <summary>How often hit points were raised by an item, like the other counts.</summary>
    [JsonKey("uch")] public int UpCountHp;

    [JsonKey("ucm")] public int UpCountMove;
    [JsonKey("ucj")] public int UpCountJump;
    [JsonKey("ucjs")] public int UpCountJumpSpeed;
    [JsonKey("ucji")] public int UpCountJumpInterval;
    [JsonKey("uca")] public int UpCountAttack;
    [JsonKey("ucd")] public int UpCountDefense;
    [JsonKey("ucl")] public int UpCountLuck;
}

/// <summary>A weapon of a deck.</summary>
public sealed class DeckWeaponSlot
{
    /// <summary>Its place in the deck, from 0.</summary>
    [JsonKey("s")] public int SlotIndex;

    /// <summary>The kind of weapon, not the player's own number of it.</summary>
    [JsonKey("i")] public int WeaponId;

    [JsonKey("l")] public int WeaponLevel;
    [JsonKey("b")] public int LimitBreak;
}

/// <summary>An alliance boost, and how many of it the player has.</summary>
public sealed class DeckAllianceBoostSlot
{
    [JsonKey("i")] public AllianceParameter AlianceBoostId;
    [JsonKey("l")] public int AlianceBoostCount;

    public DeckAllianceBoostSlot() { }

    public DeckAllianceBoostSlot(AllianceParameter id, int count) => (AlianceBoostId, AlianceBoostCount) = (id, count);
}

/// <summary>A potential of the player with its level.</summary>
public sealed class DeckPotentialBoostSlot
{
    [JsonKey("i")] public int PotentialBoostId;
    [JsonKey("l")] public int PotentialBoostLevel;

    public DeckPotentialBoostSlot() { }

    public DeckPotentialBoostSlot(int id, int level) => (PotentialBoostId, PotentialBoostLevel) = (id, level);
}

/// <summary>The deck that friends see.</summary>
public sealed class DeckSerialization
{
    [JsonKey("deck")] public List<DeckWeaponSlot> DeckList = [];
    [JsonKey("a")] public List<DeckAllianceBoostSlot> AllianceBoostSlots = [];
}

/// <summary>All potentials of a player.</summary>
public sealed class PotentialBoostSerialization
{
    [JsonKey("potent")] public List<DeckPotentialBoostSlot> PotentialBoostList = [];
}

/// <summary>The character of another player's deck.</summary>
public sealed record DeckCharacterSlot(int CharacterId, int CharacterLevel);

/// <summary>Another player's deck.</summary>
public sealed record DeckData(
    List<DeckWeaponSlot> Weapons, DeckCharacterSlot Character, List<DeckPotentialBoostSlot> PotentialBoost, List<DeckAllianceBoostSlot> AllianceBoostSlots);

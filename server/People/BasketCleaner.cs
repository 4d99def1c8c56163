/*
 * Builds new objects from those received instead of changing them, so a field that isn't copied
 * here falls back to its default. A PvpDeckData holds its deck and potentials as JSON text, which
 * Clean reads, passes through the inner overloads and writes again. Ids are checked against the
 * tables or their enums, and numbers are clamped. An unknown hero is replaced, whereas unknown
 * weapons and boosts are dropped.
 */
namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Makes of what a game has sent a basket that every game can show and fight: known ids, possible levels, twenty slots.</summary>
sealed class BasketCleaner(ServerTables tables)
{
    const int Slots = 20, TopHeroLevel = 100, TopHeroRings = 5, TopSeeds = 10, TopPotential = 999, TopAlliance = 9999;

    /// <summary>
    /// A basket needs some hero, so an unknown id becomes the one players start with.
    /// </summary>
    public int CleanHero(int id) => tables.Rows<CharacterData>().Any(hero => hero.Id == id) ? id : Define.CharacterStartId;

    public int CleanHeroLevel(int level) => Math.Clamp(level, 1, TopHeroLevel);

    public DeckSerialization Clean(DeckSerialization deck) => new() { DeckList = Clean(deck.DeckList), AllianceBoostSlots = Clean(deck.AllianceBoostSlots) };

    /// <summary>
    /// Null entries and undefined ids go first, then the first entry of each id stands, whatever
    /// later ones say. A level of 1200 becomes 999, and -5 becomes 0.
    /// </summary>
    public PotentialBoostSerialization Clean(PotentialBoostSerialization potentials) => new()
    {
        PotentialBoostList = [.. potentials.PotentialBoostList
            .Where(boost => boost != null && Enum.IsDefined((PotentialBoostType)boost.PotentialBoostId))
            .DistinctBy(boost => boost.PotentialBoostId)
            .Select(boost => new DeckPotentialBoostSlot(boost.PotentialBoostId, Math.Clamp(boost.PotentialBoostLevel, 0, TopPotential)))],
    };

    public PvpDeckData Clean(PvpDeckData deck) => new()
    {
        Deck = JsonRecord.Write(Clean(JsonRecord.Read<PvpDeckSerialization>(deck.Deck))),
        CharacterId = CleanHero(deck.CharacterId),
        CharacterLevel = CleanHeroLevel(deck.CharacterLevel),
        PotentialBoost = JsonRecord.Write(Clean(JsonRecord.Read<PotentialBoostSerialization>(deck.PotentialBoost))),
    };

    PvpDeckSerialization Clean(PvpDeckSerialization deck) => new()
    {
        // Games turn away from any other one.
        DeckVersion = PvpUserData.DeckVersion,
        DeckCharacterData = Clean(deck.DeckCharacterData),
        DeckWeaponList = Clean(deck.DeckWeaponList),
        AllianceBoostList = Clean(deck.AllianceBoostList),
    };

    /// <summary>
    /// Take only shortens the two lists of skills and attacks; the entries that remain are passed
    /// on as they came.
    /// </summary>
    DeckCharacterData Clean(DeckCharacterData hero) => new()
    {
        Id = CleanHero(hero.Id),
        Level = CleanHeroLevel(hero.Level),
        OverLimitCount = Math.Clamp(hero.OverLimitCount, 0, TopHeroRings),
        OpenMagicSkills = [.. hero.OpenMagicSkills.Take(Define.CharacterMagicSkillsMaxCount)],
        OpenTechnicalAttacks = [.. hero.OpenTechnicalAttacks.Take(Define.CharacterTechnicalAttacksMaxCount)],
        UpCountHp = CleanSeeds(hero.UpCountHp),
        UpCountMove = CleanSeeds(hero.UpCountMove),
        UpCountJump = CleanSeeds(hero.UpCountJump),
        UpCountJumpSpeed = CleanSeeds(hero.UpCountJumpSpeed),
        UpCountJumpInterval = CleanSeeds(hero.UpCountJumpInterval),
        UpCountAttack = CleanSeeds(hero.UpCountAttack),
        UpCountDefense = CleanSeeds(hero.UpCountDefense),
        UpCountLuck = CleanSeeds(hero.UpCountLuck),
    };

    static int CleanSeeds(int count) => Math.Clamp(count, 0, TopSeeds);

    /// <summary>
    /// The pattern drops null slots too, and the join drops weapons without a row. Only then are
    /// slots grouped, so if slot 3 comes twice, first with an unknown weapon and then with a known
    /// one, the known one stays. Of two known ones the first wins.
    /// </summary>
    List<DeckWeaponSlot> Clean(List<DeckWeaponSlot> slots) =>
    [.. from slot in slots
        where slot is { SlotIndex: >= 0 and < Slots }
        join weapon in tables.Rows<WeaponData>() on slot.WeaponId equals weapon.Id
        group (slot, weapon) by slot.SlotIndex into place
        let first = place.First()
        select new DeckWeaponSlot
        {
            // Math.Clamp throws if its upper bound lies below the lower, hence the inner Max: a
            // weapon with MaxLevel 0 gets level 1. With MaxLevel 50, a sent 80 becomes 50.
            SlotIndex = place.Key,
            WeaponId = first.weapon.Id,
            WeaponLevel = Math.Clamp(first.slot.WeaponLevel, 1, Math.Max(1, first.weapon.MaxLevel)),
            LimitBreak = Math.Clamp(first.slot.LimitBreak, 0, first.weapon.OverLimitMaxCount),
        }];

    /// <summary>
    /// The first entry of an id counts even if a later one is higher: 5 followed by 12000 stays 5,
    /// while 12000 alone becomes 9999.
    /// </summary>
    static List<DeckAllianceBoostSlot> Clean(List<DeckAllianceBoostSlot> boosts) =>
        [.. boosts.Where(boost => boost != null && Enum.IsDefined(boost.AlianceBoostId)).DistinctBy(boost => boost.AlianceBoostId)
            .Select(boost => new DeckAllianceBoostSlot(boost.AlianceBoostId, Math.Clamp(boost.AlianceBoostCount, 0, TopAlliance)))];
}

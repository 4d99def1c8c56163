namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Makes of what a game has sent a basket that every game can show and fight: known ids, possible levels, twenty slots.</summary>
sealed class BasketCleaner(ServerTables tables)
{
    const int Slots = 20, TopHeroLevel = 100, TopHeroRings = 5, TopSeeds = 10, TopPotential = 999, TopAlliance = 9999;

    const int MostKnown = 1000;

    readonly PowerCount power = new(tables);
    readonly Dictionary<(string, int, int, string), (PvpDeckData Deck, int Power)> known = [];
    object? knownFrom;

    public int CleanHero(int id) => tables.Rows<CharacterData>().Any(hero => hero.Id == id) ? id : Define.CharacterStartId;

    public int CleanHeroLevel(int level) => Math.Clamp(level, 1, TopHeroLevel);

    public DeckSerialization Clean(DeckSerialization deck) => new() { DeckList = Clean(deck.DeckList), AllianceBoostSlots = Clean(deck.AllianceBoostSlots) };

    public PotentialBoostSerialization Clean(PotentialBoostSerialization potentials) => new()
    {
        PotentialBoostList = [.. potentials.PotentialBoostList
            .Where(boost => boost != null && Enum.IsDefined((PotentialBoostType)boost.PotentialBoostId))
            .DistinctBy(boost => boost.PotentialBoostId)
            .Select(boost => new DeckPotentialBoostSlot(boost.PotentialBoostId, Math.Clamp(boost.PotentialBoostLevel, 0, TopPotential)))],
    };

    /// <summary>Rankings show the same ones again and again, and reading one takes longer than all else about a player.</summary>
    /// <returns>Also the power of what is in it, which is part of the player's.</returns>
    public (PvpDeckData Deck, int Power) Clean(PvpDeckData deck)
    {
        object from = (tables.Rows<CharacterData>(), tables.Rows<WeaponData>(), tables.Rows<ItemData>(), tables.Rows<AllianceParameterData>());
        if (!from.Equals(knownFrom) || known.Count == MostKnown)
            known.Clear();
        knownFrom = from;
        var sent = (deck.Deck, deck.CharacterId, deck.CharacterLevel, deck.PotentialBoost);
        if (!known.TryGetValue(sent, out var clean))
            known.Add(sent, clean = CleanAnew(deck));
        return clean;
    }

    (PvpDeckData Deck, int Power) CleanAnew(PvpDeckData sent)
    {
        var basket = Clean(JsonRecord.Read<PvpDeckSerialization>(sent.Deck));
        var potentials = Clean(JsonRecord.Read<PotentialBoostSerialization>(sent.PotentialBoost));
        return (new()
        {
            Deck = JsonRecord.Write(basket),
            CharacterId = CleanHero(sent.CharacterId),
            CharacterLevel = CleanHeroLevel(sent.CharacterLevel),
            PotentialBoost = JsonRecord.Write(potentials),
        }, PowerOf(basket, potentials));
    }

    int PowerOf(PvpDeckSerialization basket, PotentialBoostSerialization potentials) =>
        basket.DeckCharacterData is var own && tables.Rows<CharacterData>().FirstOrDefault(hero => hero.Id == own.Id) is { } hero
        ? power.Of(
            hero, (own.Level, own.OverLimitCount), (own.UpCountAttack, own.UpCountHp),
            basket.DeckWeaponList.Select(slot => (slot.WeaponId, slot.WeaponLevel, slot.LimitBreak)), potentials.PotentialBoostList.Sum(boost => boost.PotentialBoostLevel))
            + power.Of(basket.AllianceBoostList)
        : 0;

    PvpDeckSerialization Clean(PvpDeckSerialization deck) => new()
    {
        // Games turn away from any other one, and with enough of them nobody would find a rival.
        DeckVersion = PvpUserData.DeckVersion,
        DeckCharacterData = Clean(deck.DeckCharacterData),
        DeckWeaponList = Clean(deck.DeckWeaponList),
        AllianceBoostList = Clean(deck.AllianceBoostList),
    };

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

    List<DeckWeaponSlot> Clean(List<DeckWeaponSlot> slots) =>
    [.. from slot in slots
        where slot is { SlotIndex: >= 0 and < Slots }
        join weapon in tables.Rows<WeaponData>() on slot.WeaponId equals weapon.Id
        group (slot, weapon) by slot.SlotIndex into place
        let first = place.First()
        select new DeckWeaponSlot
        {
            SlotIndex = place.Key,
            WeaponId = first.weapon.Id,
            WeaponLevel = Math.Clamp(first.slot.WeaponLevel, 1, Math.Max(1, first.weapon.MaxLevel)),
            LimitBreak = Math.Clamp(first.slot.LimitBreak, 0, first.weapon.OverLimitMaxCount),
        }];

    static List<DeckAllianceBoostSlot> Clean(List<DeckAllianceBoostSlot> boosts) =>
        [.. boosts.Where(boost => boost != null && Enum.IsDefined(boost.AlianceBoostId)).DistinctBy(boost => boost.AlianceBoostId)
            .Select(boost => new DeckAllianceBoostSlot(boost.AlianceBoostId, Math.Clamp(boost.AlianceBoostCount, 0, TopAlliance)))];
}

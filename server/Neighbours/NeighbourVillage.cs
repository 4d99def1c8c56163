namespace Tessaron.Server;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Attribute = Tessaron.Define.Attribute;

/// <summary>
/// Twenty neighbours for each class and language, and as many again who take turns with them: nobody who has done well enough to rise
/// stands in the same class in the next league. Each is worked out from the id and the tables, the same on every machine and with new
/// weapons and heroes at once.
/// </summary>
sealed class NeighbourVillage(ServerTables tables)
{
    const int InClass = 20, Classes = 12, Languages = 5, Half = Languages * Classes * InClass;
    const int FirstRank = 9, RanksInClass = 4, WeaponsAtFirst = 10, WeaponsLater = 20;

    /// <summary>How the ids of both halves begin. No player's id begins with 0.</summary>
    const string Firsts = "10";

    static readonly string[] nameLists = ["Japan", "English", "Korea", "Taiwan", "SimplifiedCharacters"];

    readonly Lazy<List<string>[]> names = new(() => [.. nameLists.Select(ReadNames)]);
    readonly Dictionary<int, Neighbour> known = [];
    object? knownFrom;

    public static bool IsNeighbour(string id) => PlaceOf(id) != null;

    /// <summary>Whether it is a neighbour who has no place in this league, since others have their turn.</summary>
    public static bool IsResting(string id, League league) => PlaceOf(id) is { } place && place / Half != HalfIn(league);

    public Neighbour? Find(string id) => PlaceOf(id) is { } place && tables.Rows<CharacterData>().Count > 0 ? Meet(place) : null;

    /// <summary>All who stand in a class in this league, the weakest first. Many names look the same in both Chinese scripts, so these don't follow each other.</summary>
    public static IEnumerable<string> ListIds(PvpClass pvpClass, League league) =>
        from place in Enumerable.Range(0, InClass)
        from language in Enumerable.Range(0, Languages)
        orderby place, language * 3 % Languages
        select IdOf(HalfIn(league) * Half + (language * Classes + ((int)pvpClass - 1)) * InClass + place);

    /// <summary>The first half of those who speak the language, class by class.</summary>
    public IEnumerable<PvpDummyUserData> ListProfiles(LocalizeType language) => tables.Rows<CharacterData>().Count == 0
        ? [] : Enumerable.Range(((int)language - 1) * Classes * InClass, Classes * InClass).Select(place => Meet(place).Profile);

    /// <summary>Somebody who speaks the language and has come about as far.</summary>
    /// <param name="turn">Another number gives another one.</param>
    public static string FindNear(int rank, LocalizeType language, int turn)
    {
        int speech = Math.Clamp((int)language - 1, 0, Languages - 1);
        int pvpClass = Math.Clamp((rank - FirstRank) / RanksInClass, 0, Classes - 1);
        return IdOf((speech * Classes + pvpClass) * InClass + turn * 7 % InClass);
    }

    /// <summary>The highest one in which a basket of this power beats half of the others.</summary>
    public PvpClass ClassOf(int power) => (PvpClass)Enumerable.Range(1, Classes).LastOrDefault(
        pvpClass => Find(IdOf((pvpClass - 1) * InClass + InClass / 2)) is { } middle && middle.BasketPower <= power, (int)PvpClass.Beginner);

    static int HalfIn(League league) => league.Number % Firsts.Length;

    /// <summary>Null for others. Zeros in front of a number would make thousands of friends out of one neighbour.</summary>
    static int? PlaceOf(string id) =>
        id != "" && int.TryParse(id[1..], NumberStyles.None, CultureInfo.InvariantCulture, out int number) && number is > 0 and <= Half
        && Firsts.IndexOf(id[0]) * Half + number - 1 is >= 0 and var place && id == IdOf(place) ? place : null;

    static string IdOf(int place) => string.Create(CultureInfo.InvariantCulture, $"{Firsts[place / Half]}{place % Half + 1:00000000}");

    static List<string> ReadNames(string list) =>
        [.. ((List<object?>)Json.ReadMap(File.ReadAllText(Content.PathOf($"json/randomName{list}.json")))["list"]!).Cast<string>()];

    Neighbour Meet(int place)
    {
        object from = (tables.Rows<CharacterData>(), tables.Rows<CharacterWeaponData>(), tables.Rows<WeaponData>(), tables.Rows<ItemData>(), tables.Rows<NeighbourComment>());
        if (!from.Equals(knownFrom))
            known.Clear();
        knownFrom = from;
        if (!known.TryGetValue(place, out var neighbour))
            known.Add(place, neighbour = Create(place));
        return neighbour;
    }

    Neighbour Create(int place)
    {
        int inClass = place % InClass, pvpClass = place / InClass % Classes, language = place / InClass / Classes % Languages;
        var random = new RandomGenerator(place);
        var growth = new NeighbourGrowth(FirstRank + pvpClass * RanksInClass + inClass * RanksInClass / InClass);
        string comment = tables.Rows<NeighbourComment>().Count == 0
            ? "" : TextIn(tables.Rows<NeighbourComment>()[random.Range(0, tables.Rows<NeighbourComment>().Count)].Comment, (LocalizeType)(language + 1));
        var profile = CreateProfile(place, (PvpClass)(pvpClass + 1), growth, random);
        var hero = tables.Rows<CharacterData>().First(hero => hero.Id == profile.CharacterId);
        var neighbour = new Neighbour(
            IdOf(place), NameOf(names.Value[language], pvpClass, place / Half * InClass + inClass), comment, (LocalizeType)(language + 1), profile,
            [.. hero.TechnicalAttackList.Select(knack => knack.ReleaseLevel <= growth.HeroLevel)]);
        neighbour.BasketPower = new PowerCount(tables).Of(neighbour.Deck);
        profile.CombatPoint = NeighbourGrowth.OwnedWith(neighbour.BasketPower);
        return neighbour;
    }

    /// <summary>Each class begins elsewhere in the list and goes through it in steps, so that nobody there is called like another one.</summary>
    /// <param name="inClass">The second half comes after the first one.</param>
    static string NameOf(List<string> names, int pvpClass, int inClass) => names[(pvpClass * 7 + inClass) % names.Count];

    static string TextIn(LocalText text, LocalizeType language) => language switch
    {
        LocalizeType.Japanese => text.Japanese,
        LocalizeType.Korean => text.Korean,
        LocalizeType.TraditionalChinese => text.TraditionalChinese,
        LocalizeType.SimplifiedChinese => text.SimplifiedChinese,
        _ => text.English,
    };

    PvpDummyUserData CreateProfile(int place, PvpClass pvpClass, NeighbourGrowth growth, RandomGenerator random)
    {
        var hero = ChooseHero(growth, random);
        var attribute = tables.Rows<CharacterWeaponData>().FirstOrDefault(weapon => weapon.Code == hero.Code)?.Attribute ?? Attribute.None;
        var basket = new NeighbourBasket(tables.Rows<WeaponData>(), random);
        return new()
        {
            Id = place,
            Rank = growth.Rank,
            CharacterId = hero.Id,
            CharacterLevel = growth.HeroLevel,
            CharacterLimitBraek = growth.HeroRings,
            AttackSeedCount = growth.Seeds,
            HitPointSeedCount = growth.Seeds,
            LuckSeedCount = growth.Seeds / 2,
            HaveWeaponList = basket.Pack(pvpClass < PvpClass.Gold3 ? WeaponsAtFirst : WeaponsLater, growth, FavouriteOf(hero, random), attribute),
            PotentialHitPoint = growth.Potentials,
            PotentialUniqueAttack = growth.Potentials,
            PotentialWeaponAttack = growth.Potentials,
            PotentialAttackRange = growth.Potentials,
            PotentialLuck = growth.Potentials,
            PotentialRecovery = growth.Potentials,
            PotentialAvoidance = growth.Potentials,
            CharacterOpenSkillList = [.. hero.MagicSkillList.Select(skill => skill.ReleaseLevel <= growth.HeroLevel ? 1 : 0)],
            PvpClass = pvpClass,
        };
    }

    /// <summary>Rare heroes take time to find, and whoever has some leaves the others at home.</summary>
    CharacterData ChooseHero(NeighbourGrowth growth, RandomGenerator random)
    {
        int best = Math.Min((int)Rarity.Legendary, (int)Rarity.Rare + growth.Rank / 13);
        List<CharacterData> likely = [.. tables.Rows<CharacterData>().Where(hero => best - (int)hero.Rarity is 0 or 1)];
        return likely.Count > 0 ? likely[random.Range(0, likely.Count)] : tables.Rows<CharacterData>()[0];
    }

    /// <summary>The kind of weapon that the hero's own traits help.</summary>
    static WeaponType FavouriteOf(CharacterData hero, RandomGenerator random)
    {
        var kinds = Enum.GetValues<WeaponType>();
        var any = kinds[random.Range(1, kinds.Length)];
        return hero.MagicSkillList.Select(skill => Enum.TryParse(skill.TargetWeapon.ToString(), out WeaponType kind) ? kind : WeaponType.None)
            .FirstOrDefault(kind => kind != WeaponType.None, any);
    }
}

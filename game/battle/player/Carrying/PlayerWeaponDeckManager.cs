namespace Tessaron.Battle.Weapon;

using Tessaron.Data;
using Tessaron.Data.Network;

/// <summary>All weapons that came into the battle; offers favour those that were seen least.</summary>
public sealed class PlayerWeaponDeckManager
{
    readonly BattleRandom battleRandom = new();

    /// <summary>Kind by kind.</summary>
    public IReadOnlyList<PlayerWeaponData> PlayerWeaponDeckList { get; private set; } = [];

    public void Set(IEnumerable<PlayerWeaponData> playerWeaponDataList) => PlayerWeaponDeckList = [.. playerWeaponDataList.OrderBy(data => data.WeaponType)];

    /// <summary>The player's own deck. Weapons that the tables don't have stay away.</summary>
    public void Set(IEnumerable<UserWeaponData> userWeaponDataList) =>
        Set(userWeaponDataList.Select((weapon, place) => PlayerWeaponData.Create(weapon, place, isDummy: false)).OfType<PlayerWeaponData>());

    /// <summary>The deck of a match.</summary>
    public void Set(IEnumerable<DeckWeaponSlot> deckWeaponSlots) =>
        Set(deckWeaponSlots.Select(PlayerWeaponData.Create).OfType<PlayerWeaponData>());

    // These need a deck.
    public int MostMaxAppearCount() => PlayerWeaponDeckList.Max(data => data.AppearCount);
    public int MostMinAppearCount() => PlayerWeaponDeckList.Min(data => data.AppearCount);
    public int MostMaxNumber() => PlayerWeaponDeckList.Max(data => data.Number);

    /// <summary>Those that can be offered next: nobody carries them, and no other one was offered less often.</summary>
    public List<PlayerWeaponData> GetMostAppearCountNoneHavePlayerWeaponList(IReadOnlyCollection<PlayerWeaponData> exclusionWeaponDataList)
    {
        var candidates = PlayerWeaponDeckList.Where(data => !data.IsHavePlayer && !exclusionWeaponDataList.Contains(data)).ToList();
        int least = candidates.Count == 0 ? 0 : candidates.Min(data => data.AppearCount);
        return candidates.FindAll(data => data.AppearCount == least);
    }

    /// <summary>One of those by chance. Null when there is none.</summary>
    /// <param name="random">The deck's own stream when null.</param>
    public PlayerWeaponData? GetMostAppearCountNoneHaveRandomPlayerWeapon(IReadOnlyCollection<PlayerWeaponData> exclusionWeaponDataList, BattleRandom? random = null) =>
        GetMostAppearCountNoneHavePlayerWeaponList(exclusionWeaponDataList) is { Count: > 0 } candidates ? (random ?? battleRandom).Select(candidates) : null;

    public PlayerWeaponData? GetMostAppearCountNoneHaveRandomPlayerWeapon(PlayerWeaponData? exclusionWeaponData, BattleRandom? random = null) =>
        GetMostAppearCountNoneHaveRandomPlayerWeapon(exclusionWeaponData == null ? [] : new[] { exclusionWeaponData }, random);

    /// <summary>Only among those that meet the terms.</summary>
    public PlayerWeaponData? GetMostAppearCountNoneHaveRandomPlayerWeapon(Func<PlayerWeaponData, bool> terms, BattleRandom? random = null) =>
        GetMostAppearCountNoneHaveRandomPlayerWeapon([.. PlayerWeaponDeckList.Where(data => !terms(data))], random);

    /// <summary>
    /// Two weapons to choose between, not twins if there is another way. Where the deck runs short, excluded ones come back,
    /// and the last one stands for both.
    /// Null when the hero carries them all.
    /// </summary>
    public (PlayerWeaponData First, PlayerWeaponData Second)? DrawPair(IReadOnlyCollection<PlayerWeaponData> exclusionWeaponDataList, BattleRandom? random = null)
    {
        var first = GetMostAppearCountNoneHaveRandomPlayerWeapon(exclusionWeaponDataList, random)
            ?? GetMostAppearCountNoneHaveRandomPlayerWeapon(exclusionWeaponData: null, random);
        if (first == null)
            return null;
        var twins = PlayerWeaponDeckList.Where(data => data.WeaponData == first.WeaponData && data.Level == first.Level);
        var second = GetMostAppearCountNoneHaveRandomPlayerWeapon([.. exclusionWeaponDataList, .. twins], random)
            ?? GetMostAppearCountNoneHaveRandomPlayerWeapon([.. exclusionWeaponDataList, first], random)
            ?? GetMostAppearCountNoneHaveRandomPlayerWeapon(first, random);
        return (first, second ?? first);
    }

    /// <summary>The pair itself, or another one if the hero has found one of them elsewhere by now. Null when there is none.</summary>
    public (PlayerWeaponData First, PlayerWeaponData Second)? Renew(PlayerWeaponData first, PlayerWeaponData second) =>
        first.IsHavePlayer || second.IsHavePlayer ? DrawPair([]) : (first, second);

    public PlayerWeaponData? Find(Func<PlayerWeaponData, bool> terms) => PlayerWeaponDeckList.FirstOrDefault(terms);

    public PlayerWeaponData? FindWeaponData(int weaponId, int number, int level) =>
        Find(data => data.WeaponData.Id == weaponId && data.Number == number && data.Level == level);

    /// <summary>The one that a saved battle means. It is made anew if it left the deck, and null if it left the tables.</summary>
    public PlayerWeaponData? FindWeaponData(HaveWeaponData haveWeaponData) =>
        FindWeaponData(haveWeaponData.WeaponId, haveWeaponData.Number, haveWeaponData.Level) ?? PlayerWeaponData.Create(haveWeaponData);
}

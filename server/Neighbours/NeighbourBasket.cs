/*
 * Pack picks weapons one by one: Choose scores what is left with Like and takes the best. Only
 * then are they sorted, and the place after sorting sets level and rings. All chance comes from
 * the generator passed in, so the order of draws decides the basket.
 */
namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Attribute = Tessaron.Define.Attribute;

/// <summary>Packs a basket that makes sense: the hero's favourite kind first, then weapons of one attribute or with traits for them all.</summary>
sealed class NeighbourBasket(IReadOnlyList<WeaponData> weapons, RandomGenerator random)
{
    const int Slots = 20, MostOfKind = 4;

    readonly List<WeaponData> found = [.. weapons.Where(weapon => weapon.IsFound())];
    readonly List<WeaponData> twigs = [.. weapons.Where(weapon => weapon.IsTwig())];

    /// <param name="count">So many real weapons; twigs fill the rest.</param>
    public List<HaveWeapon> Pack(int count, NeighbourGrowth growth, WeaponType favourite, Attribute attribute)
    {
        bool likesTraits = random.Range(0, 2) == 0;
        var packed = new List<WeaponData>();
        // The wanted rarity follows the order of picking, not the final place. Choose gives null
        // when nothing fits, which ends the loop early.
        while (packed.Count < count && Choose(packed, weapon => Like(weapon, growth.RarityAt(packed.Count), favourite, attribute, likesTraits)) is { } next)
            packed.Add(next);
        List<HaveWeapon> basket = [.. packed
            .OrderByDescending(weapon => weapon.WeaponType == favourite).ThenByDescending(weapon => weapon.Attribute == attribute).ThenByDescending(weapon => weapon.Rarity)
            .Select((weapon, place) => new HaveWeapon { Id = weapon.Id, Level = growth.WeaponLevel(weapon, place), LimitBreak = growth.WeaponRings(weapon, place) })];
        // Twigs take turns by place; without any, the basket stays shorter than Slots.
        while (basket.Count < Slots && twigs.Count > 0)
            basket.Add(new() { Id = twigs[basket.Count % twigs.Count].Id, Level = 1 });
        return basket;
    }

    WeaponData? Choose(List<WeaponData> packed, Func<WeaponData, float> like) =>
        found.Where(weapon => !packed.Contains(weapon) && packed.Count(other => other.WeaponType == weapon.WeaponType) < MostOfKind).MaxBy(like);

    /// <summary>
    /// One step of rarity costs 2, just what the favourite kind gains: one step off, it scores 0 -
    /// 2 + 2 = 0 before chance, like another kind of the right rarity.
    /// </summary>
    float Like(WeaponData weapon, float rarity, WeaponType favourite, Attribute attribute, bool likesTraits) =>
        random.Range(0f, 1f)
        - 2 * Math.Abs((int)weapon.Rarity - rarity)
        + (weapon.WeaponType == favourite ? 2 : 0)
        + (likesTraits ? weapon.WeaponSkillList.Count(skill => skill.TargetWeapon == MagicSkillTarget.All) : weapon.Attribute == attribute ? 1.5f : 0);
}

/*
 * Builds the list of conditions from which WeaponFilterDialog makes its buttons. Attributes and
 * skills follow a fixed order, which is also the order of their buttons; rarities come from their
 * enum, and the rest are single entries.
 */
namespace Tessaron.MainMenu;

using System.Collections.ObjectModel;
using System.Reflection;
using Tessaron.Define;

/// <summary>All conditions by which lists of weapons can be narrowed.</summary>
public sealed class FilterButtonSettings
{
    /// <summary>
    /// Tells which field of a FilterButtonData counts. The dialog also groups the chosen conditions
    /// by it.
    /// </summary>
    public enum FilterContent { None, Attribute, MagicSkill, Rarity, Level, Limit, Evolution, AbleEvolution }

    /// <summary>The order in which attributes are shown.</summary>
    public static readonly ReadOnlyDictionary<Attribute, int> AttributeSortDic = new(new Dictionary<Attribute, int>
    {
        [Attribute.Fire] = 0,
        [Attribute.Water] = 1,
        [Attribute.Tree] = 2,
        [Attribute.Light] = 3,
        [Attribute.Dark] = 4,
        [Attribute.None] = 5,
    });

    /// <summary>As they are declared: what belongs together stands together there, whatever its number.</summary>
    static readonly MagicSkillType[] skillSortLsit =
    [
        .. typeof(MagicSkillType).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Select(field => (MagicSkillType)field.GetValue(null)!)
            .Where(skill => skill != MagicSkillType.None),
    ];

    /// <summary>
    /// Attribute.None is a condition of its own and stands last, while None is left out for skills
    /// and rarities. Each instance makes new records, but records compare by value, so conditions
    /// from an earlier list are still found in a new one.
    /// </summary>
    public List<FilterButtonData> FilterDataList { get; set; } =
    [
        .. AttributeSortDic.Keys.Select(attribute => new FilterButtonData { filterContent = FilterContent.Attribute, attribute = attribute }),
        .. skillSortLsit.Select(skill => new FilterButtonData { filterContent = FilterContent.MagicSkill, skill = skill }),
        .. Enum.GetValues<Rarity>().Where(rarity => rarity != Rarity.None).Select(rarity => new FilterButtonData { filterContent = FilterContent.Rarity, rarity = rarity }),
        new() { filterContent = FilterContent.Limit },
        new() { filterContent = FilterContent.Evolution, evolution = 0 },
        new() { filterContent = FilterContent.Evolution, evolution = 1 },
        new() { filterContent = FilterContent.AbleEvolution },
    ];
}

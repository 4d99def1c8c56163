namespace Tessaron.Autoplay;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;
using Tessaron.Weapon;
using Tessaron.Weapon.WeaponUp.WeaponOverLimit;
using Tessaron.Weapon.WeaponUp.WeaponPowerUp;
using Define = Tessaron.Define.Define;

/// <summary>What a player who wants to get on thinks of the weapons: which are strong, which will be, and whom food helps most.</summary>
static class WeaponSense
{
    /// <summary>Somebody eats until food helps him only so much of what it would do for the next one.</summary>
    const double Portion = 0.5;

    /// <summary>What a basket is best filled with now.</summary>
    public static List<UserWeaponData> Strongest => ChooseBest(weapon => StrengthOf(FormOf(weapon), weapon.WeaponLevel, weapon.LimitBreak));

    /// <summary>Those that a basket will hold once all have grown. Rarer ones begin small.</summary>
    static List<UserWeaponData> Promising => ChooseBest(weapon => (PromiseOf(weapon), FormOf(weapon).EvolutionCount, weapon.WeaponLevel));

    static WeaponBehaviourManager Store => WeaponBehaviourManager.I;

    /// <summary>Neither carried nor locked.</summary>
    static IEnumerable<UserWeaponData> Idle
    {
        get
        {
            var carried = DataStore.Weapon.GetAllDeck().SelectMany(deck => deck.IndexList).ToHashSet();
            return Store.UserWeaponDataList.Where(weapon => !weapon.IsDummy && !weapon.IsLock && !carried.Contains(weapon.Index));
        }
    }

    /// <summary>The most promising weapon that can take the rings of a twin.</summary>
    public static UserWeaponData? FindHost()
    {
        var families = new WeaponFamilies(Store.WeaponDataList!);
        var twins = Idle.Where(HasRoom).ToList();
        return Promising.Find(host => HasRoom(host) && twins.Exists(twin => twin != host && families.IsTwin(host, twin)));

        static bool HasRoom(UserWeaponData weapon) => !WeaponLimitUpManager.CheckUpLimit(weapon);
    }

    /// <summary>Whom the next meal helps most, how much he should learn by it, and what there is for him, first what is like him. Null when all is eaten or nobody can learn.</summary>
    public static (UserWeaponData Eater, int Hunger, List<UserWeaponData> Food)? FindMeal()
    {
        var promising = Promising;
        var food = Idle.Except(promising).Where(weapon => !FormOf(weapon).IsSalePriceDedicated).ToList();
        var eaters = promising.Where(weapon => GainOf(weapon) > 0).OrderByDescending(GainOf).Take(2).ToList();
        if (food.Count == 0 || eaters.Count == 0)
            return null;
        var (eater, form, level) = (eaters[0], FormOf(eaters[0]), eaters[0].WeaponLevel);
        double least = GainOf(eaters[^1]) * Portion;
        while (level < form.MaxLevel && GainOf(eater.At(level, 0)) >= least)
            level++;
        return (eater, Define.GetLvUpTotalExp(form, level) - eater.Experience,
            [.. food.OrderByDescending(weapon => CountLikenesses(eater, weapon)).Take(WeaponPowerUpManager.MaterialLimitCount)]);
    }

    public static bool IsRipe(UserWeaponData weapon) => weapon.WeaponLevel >= FormOf(weapon).MaxLevel;

    static WeaponData FormOf(UserWeaponData weapon) => Store.GetWeapon(weapon.WeaponId);

    /// <summary>As many as a basket holds.</summary>
    static List<UserWeaponData> ChooseBest<T>(Func<UserWeaponData, T> judge) =>
    [
        .. Store.UserWeaponDataList.Where(weapon => !weapon.IsDummy && FormOf(weapon) is { IsExperienceDedicated: false, IsSalePriceDedicated: false })
            .GroupBy(weapon => FormOf(weapon).WeaponType).SelectMany(kind => kind.OrderByDescending(judge).Take(WeaponBehaviourManager.DeckTypeLimit))
            .OrderByDescending(judge).Take(Store.DeckLimitCount),
    ];

    /// <summary>In plain weapons of its kind: each kind strikes in a rhythm of its own, and all plain ones are worth the same. Shields don't strike.</summary>
    static double StrengthOf(WeaponData form, int level, int rings) => form.WeaponType == WeaponType.Shield ? 0
        : Define.GetWeaponAttack(form, level, rings, digits: 3) / Store.WeaponDataList!.First(row => row.WeaponType == form.WeaponType).BaseAttack;

    /// <summary>When it has taken all its forms and learned everything.</summary>
    static double PromiseOf(UserWeaponData weapon)
    {
        var form = FormOf(weapon);
        while (Store.FindNextForm(form) is { } next)
            form = next;
        return StrengthOf(form, form.MaxLevel, weapon.LimitBreak);
    }

    /// <summary>What food does for it. Who promises more will be carried longer.</summary>
    static double GainOf(UserWeaponData weapon) => GrowthOf(weapon) * Math.Pow(PromiseOf(weapon), 2);

    /// <summary>Strength for each experience: of the next level, or of the whole next form, since that begins smaller.</summary>
    static double GrowthOf(UserWeaponData weapon)
    {
        var (form, level, rings) = (FormOf(weapon), weapon.WeaponLevel, weapon.LimitBreak);
        double now = StrengthOf(form, level, rings);
        if (!IsRipe(weapon))
            return (StrengthOf(form, level + 1, rings) - now) / Define.GetLvUpExp(form.LevelUpBaseExp, form.LvUpExperienceRate, level);
        return Store.FindNextForm(form) is { } next && ItemPatternBehaviourManager.I.CheckIsEnough(form.EvolutionItemList)
            ? (StrengthOf(next, next.MaxLevel, rings) - now) / Define.GetLvUpTotalExp(next, next.MaxLevel)
            : 0;
    }

    static int CountLikenesses(UserWeaponData eater, UserWeaponData food) =>
        (FormOf(eater).WeaponType == FormOf(food).WeaponType ? 1 : 0) + (FormOf(eater).Attribute == FormOf(food).Attribute ? 1 : 0);
}

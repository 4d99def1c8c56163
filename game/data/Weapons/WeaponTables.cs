namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A kind of weapon.</summary>
[Table(MasterKind.Weapon, IsBuiltIn = true)]
public sealed class WeaponData : MasterDataBase
{
    [JsonKey("a")] public int Id;

    /// <summary>A number of its own for each that players collect; none for what only fills empty places of baskets.</summary>
    [JsonKey("b")] public int CollectionId;

    [JsonKey("d")] public WeaponType WeaponType;
    [JsonKey("e")] public Rarity Rarity;
    [JsonKey("f")] public Attribute Attribute;
    [JsonKey("g"), Asset(Define.ResourceLoad.WeaponPath)] public string ImageName = "";
    [JsonKey("h"), Asset(Define.ResourceLoad.IconWeaponPath)] public string IconName = "";

    /// <summary>At level 1, without limit breaks, like the other base values.</summary>
    [JsonKey("ai")] public float BaseAttack;

    [JsonKey("aj")] public float BaseMove;
    [JsonKey("ak")] public float BaseRange;
    [JsonKey("al")] public float BaseCount;
    [JsonKey("am")] public float BaseSalePrice;
    [JsonKey("an")] public float BaseCoolTime;
    [JsonKey("ao")] public float BaseInterval;

    /// <summary>What it is worth as food for another weapon.</summary>
    [JsonKey("ap")] public int BaseExperience;

    [JsonKey("o")] public int MinLevel;
    [JsonKey("p")] public int MaxLevel;

    /// <summary>The spell of a book.</summary>
    [JsonKey("q"), Named<MagicType>] public int MagicPattern;

    /// <summary>Attacks fly through enemies.</summary>
    [JsonKey("r"), Flag(FlagRule.Positive)] public bool EnemyIgnore;

    /// <summary>Attacks fly through walls.</summary>
    [JsonKey("s"), Flag(FlagRule.Positive)] public bool WallIgnore;

    [JsonKey("t")] public List<SettingsWeaponSkill> WeaponSkillList = [];
    [JsonKey("u", "ua", "ub", "uc", "ud")] public LocalText WeaponName = new();
    [JsonKey("v", "va", "vb", "vc", "vd")] public LocalText WeaponDescription = new();

    /// <summary>Nothing reads it: the book makes its pages by series and kind.</summary>
    [JsonKey("w")] public int PageNumber;

    /// <summary>The experience from level 1 to 2.</summary>
    [JsonKey("x")] public int LevelUpBaseExp;

    /// <summary>For each further level the need grows by this share of the first one.</summary>
    [JsonKey("y")] public float LvUpExperienceRate;

    /// <summary>A share of the base attack for each level; shields gain the number itself.</summary>
    [JsonKey("z")] public float LvUpAttackRate;

    /// <summary>Seconds taken off for each level.</summary>
    [JsonKey("aa")] public float LvUpDownCoolTime;

    /// <summary>A share of the attack for each limit break; shields gain the number itself.</summary>
    [JsonKey("ab")] public float OverLimitAttackRate;

    /// <summary>Seconds taken off for each limit break.</summary>
    [JsonKey("ac")] public float OverLimitDownCoolTime;

    [JsonKey("ad")] public int OverLimitMaxCount;

    /// <summary>How many evolutions lie behind it.</summary>
    [JsonKey("ae")] public int EvolutionCount;

    [JsonKey("af"), RowOf<WeaponData>] public int NextEvolution;

    /// <summary>When it first shows in the book.</summary>
    [JsonKey("ag")] public long StartTimeBook;

    [JsonKey("ah")] public List<ItemPatternData> EvolutionItemList = [];

    /// <summary>The book shows weapons above 0, in this order.</summary>
    [JsonKey("aq")] public float SeriesId;

    /// <summary>Good only as food for others.</summary>
    [JsonKey("ar")] public bool IsExperienceDedicated;

    /// <summary>Good only for selling.</summary>
    [JsonKey("at")] public bool IsSalePriceDedicated;

    /// <summary>Belongs behind its attack, which is that of a single shot.</summary>
    public string CountText => BaseCount >= 2 && BaseAttack > 0 ? $" ×{(int)BaseCount}" : "";

    /// <summary>A copy of the weapon with another attack.</summary>
    public WeaponData WithAttack(float attack)
    {
        var copy = (WeaponData)MemberwiseClone();
        copy.BaseAttack = attack;
        return copy;
    }
}

/// <summary>A skill that a weapon has from some level on.</summary>
public sealed class SettingsWeaponSkill
{
    [JsonKey("a"), RowOf<WeaponSkillData>] public int Id;
    [JsonKey("b")] public int SkillLevel;

    /// <summary>The level of the weapon at which it opens.</summary>
    [JsonKey("c")] public int OpenLevel;

    [JsonKey("d")] public MagicSkillTarget TargetWeapon;
}

public static partial class DataStore
{
    public static partial class Weapon
    {
        public static List<WeaponData> LoadMaster() => Master.Load<WeaponData>();
    }
}

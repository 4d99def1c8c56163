namespace Tessaron.Battle.Weapon;

using Tessaron.Battle.Skill;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>One weapon of the battle's deck.</summary>
public sealed class PlayerWeaponData(WeaponData weaponData, int number, int level, bool isDummy, int limitBreak = 0, int experience = 0)
{
    const int MaxCompleteCount = 2;

    int completeCount;
    Action? completeCallback;

    public WeaponData WeaponData { get; } = weaponData;

    /// <summary>Its place in the deck.</summary>
    public int Number { get; } = number;

    public int Level { get; } = level;

    /// <summary>It only fills an empty place of the deck.</summary>
    public bool IsDummy { get; } = isDummy;

    public int LimitBreak { get; } = limitBreak;
    public int Experience { get; } = experience;

    public int Attack { get; } = (int)Define.GetWeaponAttack(weaponData, level, limitBreak, 0);

    /// <summary>How many hits a shield stops.</summary>
    public int Shield { get; } = (int)Define.GetWeaponShield(weaponData, level, limitBreak, 0);

    public float CoolTime { get; } = Define.GetWeaponCoolTime(weaponData, level, limitBreak, 1);

    /// <summary>Those that are open at its level.</summary>
    public IReadOnlyList<MagicSkillData> MagicSkillDataList { get; private set; } = [];

    // Null until they are loaded.
    public Sprite? ImageSprite { get; private set; }
    public Sprite? IconSprite { get; private set; }

    /// <summary>The one in the world while it is carried.</summary>
    public Weapon? Weapon { get; set; }

    /// <summary>How often it was offered; the rarest come first.</summary>
    public int AppearCount { get; set; }

    public bool IsHavePlayer => Weapon != null;
    public string Name => WeaponData.WeaponName;
    public WeaponType WeaponType => WeaponData.WeaponType;
    public Rarity Rarity => WeaponData.Rarity;
    public Attribute Attribute => WeaponData.Attribute;
    public string ImageName => WeaponData.ImageName;
    public string IconName => WeaponData.IconName;
    public float Move => WeaponData.BaseMove;
    public float Range => WeaponData.BaseRange;
    public int Count => (int)WeaponData.BaseCount;
    public string CountText => WeaponData.CountText;
    public float Interval => WeaponData.BaseInterval;
    public int MagicPattern => WeaponData.MagicPattern;
    public bool EnemyIgnore => WeaponData.EnemyIgnore;
    public bool WallIgnore => WeaponData.WallIgnore;

    // Each gives null for a weapon that the tables don't have.

    public static PlayerWeaponData? Create(int id, int number, int level, bool isDummy) =>
        BattleUtility.I.GetWeaponData(id) is { } row ? Create(row, number, level, isDummy) : null;

    /// <param name="level">Brought into the weapon's limits.</param>
    public static PlayerWeaponData Create(WeaponData row, int number, int level, bool isDummy) =>
        new PlayerWeaponData(row, number, InLimits(row, level), isDummy).Prepare();

    /// <summary>One of the player's own.</summary>
    public static PlayerWeaponData? Create(UserWeaponData weapon, int number, bool isDummy) =>
        BattleUtility.I.GetWeaponData(weapon.WeaponId) is { } row
            ? new PlayerWeaponData(row, number, weapon.WeaponLevel, isDummy, weapon.LimitBreak, weapon.Experience).Prepare()
            : null;

    /// <summary>One of a saved battle.</summary>
    public static PlayerWeaponData? Create(HaveWeaponData saved) =>
        BattleUtility.I.GetWeaponData(saved.WeaponId) is { } row
            ? new PlayerWeaponData(row, saved.Number, saved.Level, isDummy: false, saved.LimitBreak, saved.Experience).Prepare()
            : null;

    /// <summary>One of another player's deck.</summary>
    public static PlayerWeaponData? Create(DeckWeaponSlot slot) =>
        BattleUtility.I.GetWeaponData(slot.WeaponId) is { } row
            ? new PlayerWeaponData(row, slot.SlotIndex, InLimits(row, slot.WeaponLevel), isDummy: false, slot.LimitBreak).Prepare()
            : null;

    /// <summary>Called at once when both pictures are there already.</summary>
    public void SetCompleteCallback(Action action)
    {
        if (completeCount < MaxCompleteCount)
            completeCallback += action;
        else
            action();
    }

    /// <summary>How many further weapons it lets the hero carry.</summary>
    public int AddWeaponSlotCount() => MagicSkillDataList.Where(skill => skill.SkillType == SkillType.AddWeaponSlot).Sum(skill => (int)skill.FirstValue);

    /// <summary>For panels that show what the player owns.</summary>
    public UserWeaponData GetUserWeaponData() => new()
    {
        WeaponId = WeaponData.Id,
        WeaponLevel = Level,
        LimitBreak = LimitBreak,
        Experience = Experience,
        IsDummy = IsDummy,
        IsNew = false,
    };

    static int InLimits(WeaponData row, int level) => Math.Max(1, Math.Min(level, row.MaxLevel));

    /// <summary>Opens its skills and loads its pictures.</summary>
    PlayerWeaponData Prepare()
    {
        var hub = BattleUtility.I;
        MagicSkillDataList = [.. WeaponData.WeaponSkillList.Where(slot => slot.OpenLevel <= Level).Select(MagicSkillData.Create).OfType<MagicSkillData>()];
        hub.LoadIconWeapon(IconName, () => Complete(() => IconSprite = hub.GetAssetBundleSprite(IconName)));
        hub.LoadWeapon(ImageName, () => Complete(() => ImageSprite = hub.GetAssetBundleSprite(ImageName)));
        return this;
    }

    void Complete(Action takePicture)
    {
        takePicture();
        if (++completeCount < MaxCompleteCount)
            return;
        completeCallback?.Invoke();
        completeCallback = null;
    }
}

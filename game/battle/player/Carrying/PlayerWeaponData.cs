namespace Tessaron.Battle.Weapon;

using Tessaron.Battle.Skill;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>One weapon of the battle's deck.</summary>
// To come: making it from what the player owns, and loading its pictures.
public sealed class PlayerWeaponData(WeaponData weaponData, int number, int level, bool isDummy)
{
    public WeaponData WeaponData { get; } = weaponData;

    /// <summary>Its place in the deck.</summary>
    public int Number { get; } = number;

    public int Level { get; } = level;
    public bool IsDummy { get; } = isDummy;
    public int Experience { get; private set; }
    public int LimitBreak { get; private set; }
    public string Name => WeaponData.WeaponName;
    public Sprite? ImageSprite { get; private set; }
    public Sprite? IconSprite { get; private set; }
    public int Attack { get; private set; }

    /// <summary>How many hits a shield stops.</summary>
    public int Shield { get; private set; }

    public float CoolTime { get; private set; }
    public IReadOnlyList<MagicSkillData> MagicSkillDataList { get; private set; } = [];

    /// <summary>The one in the world while it is carried.</summary>
    public Weapon? Weapon { get; set; }

    public bool IsHavePlayer => Weapon != null;

    /// <summary>How often it was offered; the rarest come first.</summary>
    public int AppearCount { get; set; }

    public WeaponType WeaponType => WeaponData.WeaponType;
    public Rarity Rarity => WeaponData.Rarity;
    public Attribute Attribute => WeaponData.Attribute;

    /// <summary>Called at once when both pictures are there already.</summary>
    public void SetCompleteCallback(Action action) { }
}

namespace Tessaron.CreateWeapon;

using Tessaron.Battle;
using Tessaron.Battle.Player;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A weapon that a developer makes up: the hero gets it at once, and its row can be copied for the makers' spreadsheet.</summary>
public sealed partial class CreateWeapon : Component
{
    /// <summary>No table has it.</summary>
    const int WeaponId = -100;

    public WeaponType weaponType = WeaponType.Sword;
    public Attribute attribute = Attribute.None;

    /// <summary>Only for the row.</summary>
    public string weaponName = "", remarks = "";

    public Rarity rare = Rarity.Normal;

    /// <summary>The names of the pictures, as in the table of weapons.</summary>
    public string imageTexture = "", iconTexture = "";

    /// <summary>Only for the row.</summary>
    public int baseExperience;

    public int maxLevel = 50;

    /// <summary>Only books cast it.</summary>
    public MagicType magicType = MagicType.Meteor;

    public bool isEnemyIgnore;
    public bool isWallIgnore = true;

    public int level1Attack;
    public float level1MoveTime, level1AttackRange;
    public int level1AttackCount;
    public float level1AttackInterval, level1CoolTime;
    public int level1SalePrice, level1materialExperience;

    // Only for the row.
    public int levelMaxAttack;
    public float levelMaxMoveTime, levelMaxAttackRange;
    public int levelMaxAttackCount;
    public float levelMaxAttackInterval, levelMaxCoolTime;
    public int levelMaxSalePrice, levelMaxmaterialExperience;

    public List<SettingsMagicSkill> settingMagicSkillList = [];

    /// <summary>Of the weapon that the hero gets.</summary>
    public int gettingWeaponLevel;

    PlayerWeaponManager? playerWeaponManager;
    PlayerWeaponDeckManager? playerWeaponDeckManager;
    List<WeaponSkillData>? weaponSkillDataList;

    List<WeaponSkillData> WeaponSkillDataList => weaponSkillDataList ??= DataStore.WeaponSkill.LoadMaster();

    /// <summary>Gives the weapon to the hero, if there is room for it.</summary>
    public void GetWeapon()
    {
        if (!HasPictures())
            return;
        playerWeaponManager ??= Scene.Find<PlayerWeaponManager>()!;
        playerWeaponDeckManager ??= Scene.Find<BaseBattleManager>()!.PlayerWeaponDeckManager;
        gettingWeaponLevel = Math.Min(Math.Max(1, gettingWeaponLevel), maxLevel);
        var row = (BattleUtility.I.GetWeaponData(WeaponId) ?? new()).WithAttack(level1Attack);
        Fill(row);
        row.WeaponSkillList = [];
        foreach (var skill in settingMagicSkillList)
        {
            if (skill.magicSkillType == MagicSkillType.None)
                return;
            row.WeaponSkillList.Add(new() { Id = (int)skill.magicSkillType, SkillLevel = skill.level, OpenLevel = skill.openLevel, TargetWeapon = skill.magicSkillTarget });
        }
        playerWeaponManager.GettingWeapon(PlayerWeaponData.Create(row, playerWeaponDeckManager.MostMaxNumber() + 1, gettingWeaponLevel, isDummy: true));
    }

    bool HasPictures()
    {
        bool isComplete = imageTexture != "" && iconTexture != "";
        if (!isComplete)
            Log.Error("アイコン画像、イメージ画像のいずれかがセットされていません。");
        return isComplete;
    }

    void Fill(WeaponData row)
    {
        (row.Id, row.CollectionId, row.WeaponType, row.Rarity, row.Attribute) = (WeaponId, 1, weaponType, rare, attribute);
        (row.ImageName, row.IconName) = (imageTexture, iconTexture);
        (row.BaseAttack, row.BaseMove, row.BaseRange, row.BaseCount) = (level1Attack, level1MoveTime, level1AttackRange, level1AttackCount);
        (row.BaseSalePrice, row.BaseCoolTime, row.BaseInterval) = (level1SalePrice, level1CoolTime, level1AttackInterval);
        (row.MinLevel, row.MaxLevel) = (1, maxLevel);
        row.MagicPattern = weaponType == WeaponType.Magic ? (int)magicType : 0;
        (row.EnemyIgnore, row.WallIgnore) = (isEnemyIgnore, isWallIgnore);
    }
}

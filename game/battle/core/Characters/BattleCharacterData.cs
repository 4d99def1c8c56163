/*
 * Works out a hero's battle values from an id, a level, over-limits, opened abilities and seeds
 * eaten. The constructors lead to SetData, which looks up the master rows, stores the inputs, and
 * then derives numbers in SetValues and ability lists in SetAbilities. Those results are stored
 * and change only with another SetData, whereas the weapon properties are computed from WeaponData
 * and Level at each read.
 */
namespace Tessaron.Battle;

using Tessaron.Battle.Skill;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>The hero's own values, worked out once before a battle.</summary>
public sealed class BattleCharacterData
{
    /// <summary>
    /// With null nothing is set: the numbers stay 0 and the lists empty, but Data and WeaponData
    /// stay null, so reading a property that goes through them, such as JumpCount or Attribute,
    /// throws.
    /// </summary>
    public BattleCharacterData(UserCharacterData? character)
    {
        if (character is { } user)
            SetData(
                user.Id, user.Level, user.OverLimitCount, user.OpenMagicSkills, user.OpenTechnicalAttacks,
                user.UpCountHp, user.UpCountAttack, user.UpCountLuck);
    }

    public BattleCharacterData(DeckCharacterData character) => SetData(
        character.Id, character.Level, character.OverLimitCount, character.OpenMagicSkills, character.OpenTechnicalAttacks,
        character.UpCountHp, character.UpCountAttack, character.UpCountLuck);

    public BattleCharacterData(
        int id, int level, int overLimit, IReadOnlyList<bool> openMagicSkills, IReadOnlyList<bool> openTechnicalAttacks,
        int upCountHp, int upCountAttack, int upCountLuck) =>
        SetData(id, level, overLimit, openMagicSkills, openTechnicalAttacks, upCountHp, upCountAttack, upCountLuck);

    public CharacterData Data { get; private set; } = null!;
    public CharacterWeaponData WeaponData { get; private set; } = null!;
    public int Id { get; private set; }
    public int Level { get; private set; }
    public int OverLimit { get; private set; }

    /// <summary>For each skill of the character whether the player has opened it; some are open anyway.</summary>
    public IReadOnlyList<bool> OpenMagicSkills { get; private set; } = [];

    public IReadOnlyList<bool> OpenTechnicalAttacks { get; private set; } = [];

    /// <summary>How many seeds it has eaten, like the next two.</summary>
    public int UpCountHp { get; private set; }

    public int UpCountAttack { get; private set; }
    public int UpCountLuck { get; private set; }
    public float MaxHitPoint { get; private set; }
    public float MoveSpeed { get; private set; }
    public float JumpPower { get; private set; }
    public float JumpSpeed { get; private set; }

    /// <summary>Seconds from one jump to the next.</summary>
    public float JumpInterval { get; private set; }

    public float Attack { get; private set; }
    public float Defense { get; private set; }

    /// <summary>1 is much luck.</summary>
    public float Luck { get; private set; }

    public IReadOnlyList<CharacterMagicSkillData> CharacterMagicSkillDataList { get; private set; } = [];
    public IReadOnlyList<MagicSkillData> MagicSkillDataList { get; private set; } = [];
    public IReadOnlyList<TechnicalAttackData> TechnicalAttackDataList { get; private set; } = [];

    public Attribute Attribute => WeaponData.Attribute;
    public int JumpCount => Data.JumpCount;
    /// <summary>
    /// Uses the same factor of 0.05 as AttackRangePotentialBoost, which keeps the two in one unit:
    /// a stored 20 becomes 1.
    /// </summary>
    public float Distance => WeaponData.Distance * 0.1f * 0.5f;
    /// <summary>
    /// The cast drops the fraction, so growth shows only at whole numbers: with base 1 and growth
    /// 0.25, level 4 gives 1.75 and thus 1, level 5 gives 2.
    /// </summary>
    public int AttackCount => (int)(WeaponData.BaseCount + WeaponData.GrowthCount * (Level - 1));
    /// <summary>
    /// Growth is subtracted as an amount per level above the first, not as a percentage as in Grow:
    /// base 2 and growth 0.1 give 1.5 at level 6.
    /// </summary>
    public float CoolTime => WeaponData.BaseCoolTime - WeaponData.GrowthCoolTime * (Level - 1);
    public float MoveTime => WeaponData.BaseMove - WeaponData.GrowthMove * (Level - 1);
    public bool IsEnemyIgnore => WeaponData.EnemyIgnore;
    public bool IsWallIgnore => WeaponData.WallIgnore;
    public bool IsRotate => WeaponData.IsRotate;
    public bool IsExplosion => WeaponData.IsExplosion;
    public SeDefine CharacterVoiceReceiveDamage => Data.CharacterVoiceReceiveDamage;
    public SeDefine CharacterVoiceDead => Data.CharacterVoiceDead;
    public IReadOnlyList<int> SpecialSkillLvList => Data.SpecialSkillLvList;

    public void SetData(
        int id, int level, int overLimit, IReadOnlyList<bool> openMagicSkills, IReadOnlyList<bool> openTechnicalAttacks,
        int upCountHp, int upCountAttack, int upCountLuck)
    {
        // Both rows must exist for the id. A null Data fails in SetValues below, but a null
        // WeaponData shows only when a weapon property is read later.
        Data = BattleUtility.I.GetCharacterData(id)!;
        WeaponData = BattleUtility.I.GetCharacterWeaponData(id)!;
        (Id, Level, OverLimit, OpenMagicSkills, OpenTechnicalAttacks) = (id, level, overLimit, openMagicSkills, openTechnicalAttacks);
        (UpCountHp, UpCountAttack, UpCountLuck) = (upCountHp, upCountAttack, upCountLuck);
        // Has to come after the assignments above, since SetValues and SetAbilities take no
        // arguments and read the stored level, over-limit, seed counts and opened abilities.
        SetValues();
        SetAbilities();
    }

    /// <summary>As menus know it.</summary>
    public UserCharacterData GetUserCharacterData() => new()
    {
        Id = Id,
        Level = Level,
        OverLimitCount = OverLimit,
        OpenMagicSkills = [.. OpenMagicSkills],
        OpenTechnicalAttacks = [.. OpenTechnicalAttacks],
        UpCountHp = UpCountHp,
        UpCountAttack = UpCountAttack,
        UpCountLuck = UpCountLuck,
    };

    void SetValues()
    {
        MaxHitPoint = Define.GetCharacterHp(Data, Level, OverLimit, UpCountHp, ValueOfSeed(ItemKind.HpSeed));
        MoveSpeed = Define.GetCharacterMove(Data, Level, OverLimit);
        JumpPower = Grow(Data.BaseJump, Data.GrowthRateJump, Data.OverLimitRateJump);
        JumpSpeed = Grow(Data.BaseJumpSpeed, Data.GrowthRateJumpSpeed, Data.OverLimitRateJumpSpeed);
        // The rates are negated because a better hero waits less: base 1 with a level rate of 2
        // gives 0.8 at level 11 without over-limits.
        JumpInterval = Grow(Data.BaseJumpInterval, -Data.GrowthRateJumpInterval, -Data.OverLimitRateJumpInterval);
        Attack = Define.GetCharacterAttack(Data, Level, OverLimit, UpCountAttack, ValueOfSeed(ItemKind.AttackSeed));
        Defense = Grow(Data.BaseDefense, Data.GrowthRateDefense, Data.OverLimitRateDefense);
        // Divided so that a computed 100 becomes a Luck of 1; the other values keep their scale.
        Luck = Define.GetCharacterLuck(Data, Level, OverLimit, UpCountLuck, ValueOfSeed(ItemKind.LuckSeed)) / 100;
    }

    void SetAbilities()
    {
        // Define decides from user data which abilities are open, so the stored inputs are packed
        // into that form again, whichever constructor they came from.
        var user = GetUserCharacterData();
        var hub = BattleUtility.I;
        CharacterMagicSkillDataList = Define.GetCharacterOpenMagicSkillList(Data, user);
        // Skills without a master row are dropped here but stay in CharacterMagicSkillDataList, so
        // the two lists may differ in length and mustn't be matched by index.
        MagicSkillDataList =
        [
            .. from skill in CharacterMagicSkillDataList
               let row = hub.GetMagicSkillData((MagicSkillType)skill.MagicSkill)
               where row != null
               select new MagicSkillData(row, skill.MagicSkillLevel, skill.TargetWeapon),
        ];
        // Keeps the order that Define gives, takes the first row with a matching id, and leaves
        // out attacks that have none.
        TechnicalAttackDataList =
        [
            .. from attack in Define.GetCharacterOpenTechnicalAttackList(Data, user)
               let row = hub.TechnicalAttackDataList.FirstOrDefault(row => row.Id == attack.TechnicalAttackId)
               where row != null
               select row,
        ];
    }

    /// <summary>
    /// Rates are percentages, and the two growths multiply instead of adding up. Level 1 and no
    /// over-limit leave the start value as it is. Start 10, 2 per level at level 11 and 10 per
    /// limit at 3 limits give 10 * 1.2 * 1.3 = 15.6.
    /// </summary>
    float Grow(float start, float byLevel, float byLimit) => start * (1 + byLevel * (Level - 1) / 100) * (1 + byLimit * OverLimit / 100);

    /// <summary>
    /// Without an item row a seed is worth 0, whatever number was eaten.
    /// </summary>
    static float ValueOfSeed(ItemKind seed) => BattleUtility.I.GetItemData(seed)?.BuffValue ?? 0;
}

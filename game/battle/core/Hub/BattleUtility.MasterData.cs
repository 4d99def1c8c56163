namespace Tessaron.Battle;

using Tessaron.Data;
using Tessaron.Define;
using SpecialSkillData = Tessaron.Battle.Skill.SpecialSkillData;

// To come: reading the tables, those of enemies in the form in which battles use them.
public sealed partial class BattleUtility
{
    BattleTable<CharacterData> characterDataList = new([], row => row.Id);
    BattleTable<CharacterWeaponData> characterWeaponDataList = new([], row => row.Id);
    BattleTable<EnemyData> enemyDataList = new([], row => row.Id);
    BattleTable<WeaponData> weaponDataList = new([], row => row.Id);
    BattleTable<SkillTypeData> skillTypeDataList = new([], row => row.Id);
    BattleTable<WeaponSkillData> magicSkillDataList = new([], row => row.Id);
    BattleTable<SpecialSkillData> specialSkillDataList = new([], row => (int)row.SpecialSkillType);
    BattleTable<ItemData> itemDataList = new([], row => row.Id);
    BattleTable<UserRankData> userRankDataList = new([], row => row.Level);
    BattleTable<TechnicalAttackData> technicalAttackDataList = new([], row => row.Id);
    List<StageSettingsData> stageSettingsDataList = [];

    public IReadOnlyList<CharacterData> CharacterDataList => characterDataList.Rows;
    public IReadOnlyList<CharacterWeaponData> CharacterWeaponDataList => characterWeaponDataList.Rows;
    public IReadOnlyList<EnemyData> EnemyDataList => enemyDataList.Rows;
    public IReadOnlyList<WeaponData> WeaponDataList => weaponDataList.Rows;
    public IReadOnlyList<SkillTypeData> SkillTypeDataList => skillTypeDataList.Rows;
    public IReadOnlyList<WeaponSkillData> MagicSkillDataList => magicSkillDataList.Rows;
    public IReadOnlyList<SpecialSkillData> SpecialSkillDataList => specialSkillDataList.Rows;
    public IReadOnlyList<ItemData> ItemDataList => itemDataList.Rows;
    public IReadOnlyList<UserRankData> UserRankDataList => userRankDataList.Rows;
    public IReadOnlyList<TechnicalAttackData> TechnicalAttackDataList => technicalAttackDataList.Rows;
    public IReadOnlyList<StageSettingsData> StageSettingsDataList => stageSettingsDataList;

    // Each gives null for a row that the tables don't have.
    public CharacterData? GetCharacterData(int id) => characterDataList.Find(id);
    public CharacterWeaponData? GetCharacterWeaponData(int id) => characterWeaponDataList.Find(id);
    public EnemyData? GetEnemyData(int id) => enemyDataList.Find(id);
    public WeaponData? GetWeaponData(int id) => weaponDataList.Find(id);
    public SkillTypeData? GetSkillTypeData(SkillType skillType) => skillTypeDataList.Find((int)skillType);
    public WeaponSkillData? GetMagicSkillData(MagicSkillType magicSkillType) => magicSkillDataList.Find((int)magicSkillType);
    public SpecialSkillData? GetSpecialSkillData(SpecialSkillType specialSkillType) => specialSkillDataList.Find((int)specialSkillType);
    public ItemData? GetItemData(ItemKind itemKind) => itemDataList.Find((int)itemKind);
    public UserRankData? GetUserRankData(int rank) => userRankDataList.Find(rank);

    /// <summary>What the chests of such floors may hold.</summary>
    public IEnumerable<StageSettingsData> GetStageDropItemData(int patternID) =>
        stageSettingsDataList.Where(row => row.FloorKind == FloorKind.Normal && row.PatternID == patternID);

    public void SetStageSettingData(int worldId, int difficultyLevel, StageKind stageKind) { }

    void SetMasterData() { }
}

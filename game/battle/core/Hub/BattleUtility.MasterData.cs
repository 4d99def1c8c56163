/*
 * Holds the game's master tables in memory for a battle and finds their rows by number.
 * SetMasterData reads them from the data store into one BattleTable each, leaving out skills with
 * unknown numbers and turning enemy moves, attacks, actions and special skills into battle types.
 * It has to run before any of the table lists or getters is used. The settings for treasures are
 * separate: SetStageSettingData picks them for one world, and the list is empty until then.
 */
namespace Tessaron.Battle;

using Tessaron.Data;
using Tessaron.Define;
using EnemyActionData = Tessaron.Battle.Enemy.EnemyActionData;
using EnemyAttackData = Tessaron.Battle.Enemy.EnemyAttackData;
using EnemyMoveData = Tessaron.Battle.Enemy.EnemyMoveData;
using SpecialSkillData = Tessaron.Battle.Skill.SpecialSkillData;

// The tables, read once for each battle.
public sealed partial class BattleUtility
{
    /// <summary>
    /// Filled by SetMasterData and not replaced row by row; the lists and getters below only read
    /// them.
    /// </summary>
    BattleTable<CharacterData> characterDataList;
    BattleTable<CharacterWeaponData> characterWeaponDataList;
    BattleTable<EnemyData> enemyDataList;
    BattleTable<EnemyActionData> enemyActionDataList;
    BattleTable<EnemyAttackData> enemyAttackDataList;
    BattleTable<EnemyMoveData> enemyMoveDataList;
    BattleTable<WeaponData> weaponDataList;
    BattleTable<SkillTypeData> skillTypeDataList;
    BattleTable<WeaponSkillData> magicSkillDataList;
    BattleTable<SpecialSkillData> specialSkillDataList;
    BattleTable<ItemData> itemDataList;
    BattleTable<UserRankData> userRankDataList;
    BattleTable<TechnicalAttackData> technicalAttackDataList;

    /// <summary>
    /// Rows come sorted by the number the table was built with. Rows that share a number all stay
    /// in the list, while the getters find only the first of them.
    /// </summary>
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

    /// <summary>What the treasures of this world may hold.</summary>
    public IReadOnlyList<StageSettingsData> StageSettingsDataList { get; private set; } = [];

    // Each gives null for a row that the tables don't have.
    public CharacterData? GetCharacterData(int id) => characterDataList.Find(id);
    public CharacterWeaponData? GetCharacterWeaponData(int id) => characterWeaponDataList.Find(id);
    public EnemyData? GetEnemyData(int id) => enemyDataList.Find(id);
    public EnemyActionData? GetEnemyActionData(int id) => enemyActionDataList.Find(id);
    public EnemyAttackData? GetEnemyAttackData(int id) => enemyAttackDataList.Find(id);
    public EnemyMoveData? GetEnemyMoveData(int id) => enemyMoveDataList.Find(id);
    public WeaponData? GetWeaponData(int id) => weaponDataList.Find(id);
    /// <summary>
    /// The enum's number is the row's id, so the cast is the whole lookup. Null also comes for a
    /// skill whose row was filtered out in SetMasterData.
    /// </summary>
    public SkillTypeData? GetSkillTypeData(SkillType skillType) => skillTypeDataList.Find((int)skillType);
    public WeaponSkillData? GetMagicSkillData(MagicSkillType magicSkillType) => magicSkillDataList.Find((int)magicSkillType);
    /// <summary>
    /// This table is keyed by the SpecialSkillType of the built object, not by the id of the row it
    /// came from.
    /// </summary>
    public SpecialSkillData? GetSpecialSkillData(SpecialSkillType specialSkillType) => specialSkillDataList.Find((int)specialSkillType);
    public ItemData? GetItemData(ItemKind itemKind) => itemDataList.Find((int)itemKind);
    public UserRankData? GetUserRankData(int rank) => userRankDataList.Find(rank);

    /// <summary>What the chests of such floors may hold.</summary>
    public IEnumerable<StageSettingsData> GetStageDropItemData(int patternID) =>
        StageSettingsDataList.Where(row => row.FloorKind == FloorKind.Normal && row.PatternID == patternID);

    /// <summary>Other kinds of worlds have no settings and change nothing.</summary>
    public void SetStageSettingData(int worldId, int difficultyLevel, StageKind stageKind)
    {
        if (stageKind is not (StageKind.NormalStage or StageKind.EventStage))
            return;
        // Only two kinds get past the check above, so whatever isn't an event here is a normal
        // stage.
        var rows = stageKind == StageKind.EventStage
            ? DataStore.Stage.LoadEventSettingsMaster(worldId)
            : DataStore.Stage.LoadNormalSettingsMaster(worldId);
        // The && binds before the ||: normal floors stay whatever their pattern, those of
        // LuckGoddess only if their pattern equals the difficulty. At difficulty 2, a normal row
        // with pattern 5 stays and a LuckGoddess row with pattern 1 goes. The result replaces the
        // rows of the world set before.
        StageSettingsDataList = rows.FindAll(row =>
            row.FloorKind == FloorKind.Normal || row.FloorKind == FloorKind.LuckGoddess && row.PatternID == difficultyLevel);
    }

    /// <summary>
    /// Order matters here: enemy actions are built from the tables of moves and attacks, so those
    /// two come first.
    /// </summary>
    void SetMasterData()
    {
        characterDataList = new(DataStore.Character.LoadMaster(), row => row.Id);
        // BattleTable runs the query once and keeps its result, so each row is wrapped a single
        // time and every lookup gives the same object.
        enemyMoveDataList = new(DataStore.EnemyMove.LoadMaster().Select(row => new EnemyMoveData(row)), row => row.Id);
        enemyAttackDataList = new(DataStore.EnemyAttack.LoadMaster().Select(row => new EnemyAttackData(row)), row => row.Id);
        // The query runs within this constructor call, which is why both tables passed in must be
        // filled by now.
        enemyActionDataList = new(
            DataStore.EnemyAction.LoadMaster().Select(row => new EnemyActionData(row, enemyMoveDataList, enemyAttackDataList)), row => row.Id);
        enemyDataList = new(DataStore.Enemy.LoadMaster(), row => row.Id);
        weaponDataList = new(DataStore.Weapon.LoadMaster(), row => row.Id);
        characterWeaponDataList = new(DataStore.CharacterWeapon.LoadMaster(), row => row.Id);
        // Battles leave out skills that this version of the game doesn't know.
        skillTypeDataList = new(DataStore.SkillType.LoadMaster().Where(row => Knows<SkillType>(row.Id)), row => row.Id);
        // Both numbers must be known: a skill with a known id is left out too if its skill type
        // isn't.
        magicSkillDataList = new(
            DataStore.WeaponSkill.LoadMaster().Where(row => Knows<MagicSkillType>(row.Id) && Knows<SkillType>(row.SkillTypeId)), row => row.Id);
        // Filtered before the conversion, so SpecialSkillData is never built from a row with an
        // unknown number.
        specialSkillDataList = new(
            DataStore.SpecialSkill.LoadMaster().Where(row => Knows<SpecialSkillType>(row.Id) && Knows<SkillType>(row.SkillTypeId))
                .Select(row => new SpecialSkillData(row)),
            row => (int)row.SpecialSkillType);
        itemDataList = new(DataStore.Item.LoadMaster(), row => row.Id);
        // Keyed by level instead of id, since GetUserRankData is asked by rank.
        userRankDataList = new(DataStore.UserRank.LoadMaster(), row => row.Level);
        technicalAttackDataList = new(DataStore.TechnicalAttack.LoadMaster(), row => row.Id);
    }

    /// <summary>
    /// Enum.ToObject is needed because a generic T can't be cast from int directly. Only numbers
    /// with a named member of the enum count as known.
    /// </summary>
    static bool Knows<T>(int number) where T : struct, Enum => Enum.IsDefined((T)Enum.ToObject(typeof(T), number));
}

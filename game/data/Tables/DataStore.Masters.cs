/*
 * Gives each designers' table a typed loader, grouped in nested classes by subject. The loaders
 * keep no state and hand the work to Master. Where a table exists once, the row type is the only
 * thing passed; the tables of single worlds, events and matches also need a file name pattern from
 * Define.MasterData and a number. A loader's row type and pattern must therefore fit together, and
 * the compiler can't check that they do.
 */
namespace Tessaron.Data;

using Tessaron.Define;

/// <summary>Each table is loaded where the player's data about the same things is kept.</summary>
public static partial class DataStore
{
    /// <summary>The rows of a table that came with the game.</summary>
    public static List<TRow> GetTutorialMaster<TRow>() => Master.LoadBuiltIn<TRow>();

    public static partial class CharacterLevelUp
    {
        /// <summary>
        /// The type argument alone says which table is meant, so two tables of this kind can't
        /// share one row type. The same holds for the other loaders without arguments.
        /// </summary>
        public static List<CharacterLevelUpData> LoadMaster() => Master.Load<CharacterLevelUpData>();
    }

    public static partial class CharacterWeapon
    {
        public static List<CharacterWeaponData> LoadMaster() => Master.Load<CharacterWeaponData>();
    }

    public static partial class Character
    {
        public static List<CharacterData> LoadMaster() => Master.Load<CharacterData>();
    }

    public static partial class CharacterOverLimit
    {
        public static List<CharacterOverLimitData> LoadMaster() => Master.Load<CharacterOverLimitData>();
    }

    public static partial class UserRank
    {
        public static List<UserRankData> LoadMaster() => Master.Load<UserRankData>();
    }

    public static partial class Weapon
    {
        public static List<WeaponData> LoadMaster() => Master.Load<WeaponData>();
    }

    public static partial class WeaponSkill
    {
        public static List<WeaponSkillData> LoadMaster() => Master.Load<WeaponSkillData>();
    }

    public static partial class SkillType
    {
        public static List<SkillTypeData> LoadMaster() => Master.Load<SkillTypeData>();
    }

    public static partial class SpecialSkill
    {
        public static List<SpecialSkillData> LoadMaster() => Master.Load<SpecialSkillData>();
    }

    public static partial class TechnicalAttack
    {
        public static List<TechnicalAttackData> LoadMaster() => Master.Load<TechnicalAttackData>();
    }

    public static partial class Enemy
    {
        public static List<EnemyData> LoadMaster() => Master.Load<EnemyData>();
    }

    public static partial class EnemyAction
    {
        public static List<EnemyActionData> LoadMaster() => Master.Load<EnemyActionData>();
    }

    public static partial class EnemyAttack
    {
        public static List<EnemyAttackData> LoadMaster() => Master.Load<EnemyAttackData>();
    }

    public static partial class EnemyMove
    {
        public static List<EnemyMoveData> LoadMaster() => Master.Load<EnemyMoveData>();
    }

    public static partial class EnemyDetail
    {
        public static List<EnemyDetailData> LoadMaster() => Master.Load<EnemyDetailData>();
    }

    public static partial class Item
    {
        public static List<ItemData> LoadMaster() => Master.Load<ItemData>();
    }

    public static partial class ItemSet
    {
        public static List<ItemSetData> LoadMaster() => Master.Load<ItemSetData>();
    }

    public static partial class ExchangeItem
    {
        public static List<ExchangeItemData> LoadMaster() => Master.Load<ExchangeItemData>();
    }

    public static partial class LoginBonus
    {
        public static List<LoginBonusData> LoadMaster() => Master.Load<LoginBonusData>();
    }

    public static partial class Mission
    {
        public static List<MissionData> LoadMaster() => Master.Load<MissionData>();
    }

    public static partial class PvpReward
    {
        public static List<PvpRewardData> LoadMaster() => Master.Load<PvpRewardData>();
    }

    public static partial class PvpBattle
    {
        /// <summary>
        /// The row type isn't named after the class here: these are preset special skills, not
        /// battles.
        /// </summary>
        public static List<PresetSpecialSkillData> LoadMaster() => Master.Load<PresetSpecialSkillData>();
    }

    public static partial class FreeGacha
    {
        /// <summary>
        /// Items and probabilities are separate tables with separate row types, so the caller has
        /// to load both and bring them together.
        /// </summary>
        public static List<FreeGachaItemData> LoadItemMaster() => Master.Load<FreeGachaItemData>();
        public static List<FreeGachaProbabilityData> LoadProbabilityMaster() => Master.Load<FreeGachaProbabilityData>();
    }

    public static partial class MedalGacha
    {
        public static List<MedalGachaItemData> LoadItemMaster() => Master.Load<MedalGachaItemData>();
        public static List<MedalGachaProbabilityData> LoadProbabilityMaster() => Master.Load<MedalGachaProbabilityData>();
    }

    public static partial class PotentialBoost
    {
        /// <summary>
        /// Three tables belong to the boost, each with its own row type; loading one doesn't bring
        /// the others.
        /// </summary>
        public static List<PotentialBoostData> LoadMaster() => Master.Load<PotentialBoostData>();
        public static List<PotentialBoostStatusData> LoadStatusMaster() => Master.Load<PotentialBoostStatusData>();
        public static List<PotentialBoostGoldData> LoadGoldMaster() => Master.Load<PotentialBoostGoldData>();
    }

    public static partial class AllianceBoost
    {
        public static List<AllianceParameterData> LoadParameterMaster() => Master.Load<AllianceParameterData>();
        public static List<AllianceCostData> LoadCostMaster() => Master.Load<AllianceCostData>();
        /// <summary>
        /// Unlike its neighbours this returns one object instead of a list: the rows are handed to
        /// AllianceDefineSet.From, and that happens again on each call.
        /// </summary>
        public static AllianceDefineSet LoadDefineMaster() => AllianceDefineSet.From(Master.Load<AllianceDefineData>());
    }

    public static partial class Cooperation
    {
        public static List<MasterCooperationAppliData> LoadAppliMaster() => Master.Load<MasterCooperationAppliData>();
        public static List<MasterCooperationMissionData> LoadMissionMaster() => Master.Load<MasterCooperationMissionData>();
    }

    public static partial class StageName
    {
        /// <summary>
        /// Normal, duel and event names have a row type each, so no pattern is needed to tell them
        /// apart, in contrast to the loaders in Stage.
        /// </summary>
        public static List<StageNameData> LoadNormalMaster() => Master.Load<StageNameData>();

        public static List<PvpStageNameData> LoadPvpMaster() => Master.Load<PvpStageNameData>();

        public static List<EventStageNameData> LoadEventMaster() => Master.Load<EventStageNameData>();
    }

    public static partial class Stage
    {
        /// <summary>
        /// StageData describes the rows of both normal and event stages, so the type can't tell
        /// which table is meant and the pattern has to. With stageId 12 the pattern stands for
        /// "StageNormal0012.json".
        /// </summary>
        public static List<StageData> LoadNormalMaster(int stageId) => Master.Load<StageData>(Define.MasterData.StageNormal, stageId);

        /// <summary>
        /// Shares its number with the stage table but is a table of its own: 12 stands for
        /// "StageNormal0012Set.json".
        /// </summary>
        public static List<StageSettingsData> LoadNormalSettingsMaster(int stageId) =>
            Master.Load<StageSettingsData>(Define.MasterData.StageNormalSettings, stageId);

        /// <summary>
        /// The same row type as for normal stages, with the event's pattern. The last argument is
        /// true for the tutorial event alone.
        /// </summary>
        public static List<StageData> LoadEventMaster(int eventId) =>
            Master.Load<StageData>(Define.MasterData.StageEvent, eventId, IsFirstBattle(eventId));

        /// <summary>
        /// Has to pass the same flag as LoadEventMaster, so that the stages and the settings of one
        /// event are asked for in the same way.
        /// </summary>
        public static List<StageSettingsData> LoadEventSettingsMaster(int eventId) =>
            Master.Load<StageSettingsData>(Define.MasterData.StageEventSettings, eventId, IsFirstBattle(eventId));

        /// <summary>
        /// Passes no flag for the tutorial event, unlike the two loaders above.
        /// </summary>
        public static List<StagePunitiveData> LoadPunitiveMaster(int eventId) =>
            Master.Load<StagePunitiveData>(Define.MasterData.StageEventPunitive, eventId);

        /// <summary>
        /// The number is that of a duel world, which is counted apart from stages and events
        /// because its pattern differs.
        /// </summary>
        public static List<PvpWaveData> LoadPvpMaster(int pvpWorldId) => Master.Load<PvpWaveData>(Define.MasterData.StagePvp, pvpWorldId);

        static bool IsFirstBattle(int eventId) => eventId == Define.TutorialEventId;
    }
}

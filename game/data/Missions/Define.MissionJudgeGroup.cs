/*
 * Builds the lookup that tells, for a MissionJudge, which list of missions it belongs to and how a
 * reported value changes its counter. GroupMissionJudges runs once, when the static field is
 * initialised, and fills the dictionary through its local function Add, one call for each pair of
 * type and count type. Code that reports progress, such as SavePotentialBoost with a level, passes
 * only a judge and a value, so the meaning of that value rests on the group chosen here. A judge
 * that is in no group has no entry, and indexing the dictionary with it throws.
 */
namespace Tessaron.Define;

using static Tessaron.Define.MissionJudge;

public static partial class Define
{
    /// <summary>In which list an event counts, and what a reported value does to its counter.</summary>
    public static readonly IReadOnlyDictionary<MissionJudge, (MissionType Type, MissionCountType CountType)> MissionJudgeGroup =
        GroupMissionJudges();

    /// <summary>
    /// Runs inside the static initialisation of Define, so an exception here surfaces as a
    /// TypeInitializationException wherever the class is first used, not at the faulty entry.
    /// </summary>
    static Dictionary<MissionJudge, (MissionType, MissionCountType)> GroupMissionJudges()
    {
        var groups = new Dictionary<MissionJudge, (MissionType, MissionCountType)>();
        // Judges whose reports carry a level or a standing rather than an increase.
        // SavePotentialBoost, for one, reports the whole level: after levels 3 and 4 the counter
        // should stand at 4, where a sum would make it 7.
        Add(MissionType.Once, MissionCountType.UpdateMax,
            OnceRankUp, OnceClearWorld, OnceCharacterLevelUp, OnceCharacterMaxHpUp, OnceCharacterMaxAttackUp,
            OnceCharacterMaxLuckUp, OnceCharacterOpenMagicSkill, OnceWeaponLevelUp, OncePotentialBoostLifeUpCount,
            OncePotentialBoostAttackUpCount, OncePotentialBoostWeaponAttackUpCount, OncePotentialBoostAttackRangeUpCount,
            OncePotentialBoostLuckUpCount, OncePotentialBoostRecoveryAmountUpCount, OncePotentialBoostAvoidanceUpCount,
            OncePotentialBoostDropMoneyUpCount, OncePotentialBoostTreasureAppearanceCount,
            OncePotentialBoostOfflineRewardsUpCount, OncePotentialBoostAllUpCount, OnceMaxCombatPoint, OnceFriendCount,
            OnceCharacterLevel5Count, OnceCharacterLevel10Count, OnceCharacterLevel15Count, OnceCharacterLevel20Count,
            OnceCharacterLevel25Count, OnceCharacterLevel30Count, OnceMaxComboCount, OnceAllianceBoostCount);
        // Judges whose reports are amounts to be summed, so a caller must report only what is new:
        // two reports of 1 make 2.
        Add(MissionType.Once, MissionCountType.Add,
            OnceCharacterGacha, OnceCharacterOverLimit, OnceCharacterPowerUpCount, OnceWeaponGacha, OnceWeaponOverLimit,
            OnceWeaponSale, OnceItemPowerDrugUseCount, OnceItemSpeedDrugUseCount, OnceItemCriticalDrugUseCount,
            OnceItemEversionDrugUseCount, OnceItemManekiNekoUseCount, OnceItemExperienceAmuletUseCount,
            OnceItemTreasureBellUseCount, OnceItemPowerUpUseCount, OnceExchangeAttackSeedCount, OnceExchangeLuckSeedCount,
            OnceExchangeHpSeedCount, OnceExchangePowerDrugCount, OnceExchangeSpeedDrugCount, OnceExchangeCriticalDrugCount,
            OnceExchangeEversionDrugCount, OnceExchangeManekiNekoCount, OnceExchangeExperienceAmuletCount,
            OnceExchangeTreasureBellCount, OnceExchangeItemAllCount, OnceExchangeGoldCount, OnceGetGold,
            OnceWeaponEvolutionCount, OnceTechnicalAttackCount, OncePunitiveForceCount, OncePunitiveForceClearCount);
        // These belong to the Once list but have no counting rule; the entry still gives their
        // type to whoever looks them up.
        Add(MissionType.Once, MissionCountType.None,
            OnceCharacterCount, OnceWeaponCount, OnceWeaponSwordMaxCount, OnceWeaponLargeSwordMaxCount,
            OnceWeaponBombMaxCount, OnceWeaponCaneMaxCount, OnceWeaponMagicMaxCount, OnceWeaponBowMaxCount,
            OnceWeaponSpearMaxCount, OnceWeaponBoomerangMaxCount, OnceWeaponShieldMaxCount, OnceWeaponAllMaxCount);
        // MissionType.Once and MissionCountType.Once are different enums: the first picks the
        // list, the second the counting rule. Only this group has both.
        Add(MissionType.Once, MissionCountType.Once,
            OnceFriendInvite, OnceFriendComment, OnceChangeDeckCount, OnceChangeDeckName, OnceOpenCharacterDetail,
            OnceChangeCharacterCount, OncePlayQuestCount, OnceCompleteWeeklyMission, OnceFollowTwitter, OnceWatchStaffCredit,
            OnceOpenHelpPage, OnceCheckPvpRuleCount, OnceCheckPvpRankingCount, OnceCheckPvpDefenceCount,
            OncePlayPvpFriendBattleCount, OnceOpenOfferwallCount);
        // Daily and weekly judges all use Add, so their reports must be increases too.
        Add(MissionType.Daily, MissionCountType.Add,
            DailyQuestCount, DailyQuestWeaponCount, DailyQuestWeeklyCount, DailyUseStamina, DailyCheckMission,
            DailyPvpVictory, DailyFreeGachaCount, DailyFreeRewardBattleResultCount, DailyGetFreeGemCount,
            DailyGetFreeGoldCount);
        Add(MissionType.Weekly, MissionCountType.Add,
            WeeklyQuestCount, WeeklyQuestWeaponCount, WeeklyQuestWeeklyCount, WeeklyUseStamina, WeeklyCompleteMissionCount,
            WeeklyPvpEntry);
        return groups;

        // The judges come last as a params span, so a group grows by naming one more judge in its
        // call. The function writes into the groups of the enclosing method and returns nothing.
        void Add(MissionType type, MissionCountType countType, params ReadOnlySpan<MissionJudge> judges)
        {
            // Dictionary.Add throws on a key that is already there, so a judge can stand in one
            // group only. The indexer would let a later group silently replace an earlier one.
            foreach (var judge in judges)
                groups.Add(judge, (type, countType));
        }
    }
}

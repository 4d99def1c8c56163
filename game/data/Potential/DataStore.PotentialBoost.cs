/*
 * Keeps the player's potential boosts, a version number and a count of remaining level-ups as
 * separate values of one save file. The boosts are stored as a single list, so changing one means
 * reading the list, altering it and writing it back through SaveAllPotentialBoost.
 * SavePotentialBoost also reports the new level to the missions; the other methods here don't.
 */
namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>The lasting strengths that the player has bought.</summary>
    public static partial class PotentialBoost
    {
        /// <summary>
        /// KeyName is overloaded by enum; UserPotentialBoostKind as type argument picks the
        /// overload that yields the keys of this file.
        /// </summary>
        static readonly SavedValues<UserPotentialBoostKind> values = new(Define.SaveFileName.PotentialBoostFile, Define.KeyName);

        /// <summary>
        /// Which mission counter follows which potential. A potential without an entry is still
        /// saved, but no mission hears of it.
        /// </summary>
        static readonly IReadOnlyDictionary<PotentialBoostType, MissionJudge> judges = new Dictionary<PotentialBoostType, MissionJudge>
        {
            [PotentialBoostType.LifeUp] = MissionJudge.OncePotentialBoostLifeUpCount,
            [PotentialBoostType.AttackUp] = MissionJudge.OncePotentialBoostAttackUpCount,
            [PotentialBoostType.WeaponAttackUp] = MissionJudge.OncePotentialBoostWeaponAttackUpCount,
            [PotentialBoostType.AttackRangeUp] = MissionJudge.OncePotentialBoostAttackRangeUpCount,
            [PotentialBoostType.LuckUp] = MissionJudge.OncePotentialBoostLuckUpCount,
            [PotentialBoostType.RecoveryAmountUp] = MissionJudge.OncePotentialBoostRecoveryAmountUpCount,
            [PotentialBoostType.DropMoneyUp] = MissionJudge.OncePotentialBoostDropMoneyUpCount,
            [PotentialBoostType.TreasureAppearance] = MissionJudge.OncePotentialBoostTreasureAppearanceCount,
            [PotentialBoostType.AvoidanceUp] = MissionJudge.OncePotentialBoostAvoidanceUpCount,
            [PotentialBoostType.OfflineRewardsUp] = MissionJudge.OncePotentialBoostOfflineRewardsUpCount,
        };

        public static List<UserPotentialBoostData> GetAllList() =>
            values.GetList<UserPotentialBoostData>(UserPotentialBoostKind.PotentialBoost);

        /// <summary>
        /// Searches the list by id and gives null if the player has no such boost.
        /// </summary>
        public static UserPotentialBoostData? GetPotentialBoost(int id) => GetAllList().Find(boost => boost.Id == id);

        /// <summary>
        /// Expects the complete new state of the boost, with Level as the total reached and not the
        /// levels just gained.
        /// </summary>
        public static void SavePotentialBoost(UserPotentialBoostData boost)
        {
            // Casting an unknown id to the enum doesn't throw; it just finds no judge. Id 3 with
            // level 4 is WeaponAttackUp and reports 4 to OncePotentialBoostWeaponAttackUpCount.
            if (judges.TryGetValue((PotentialBoostType)boost.Id, out var judge))
                Mission.SaveJudgeData(judge, boost.Level);
            var all = GetAllList();
            // Entries are matched by Id, which therefore has to be unique within the list.
            all.Put([boost], other => other.Id);
            SaveAllPotentialBoost(all);
        }

        /// <summary>
        /// Replaces the whole list: a boost missing from the argument is gone afterwards. Missions
        /// are not told.
        /// </summary>
        public static void SaveAllPotentialBoost(List<UserPotentialBoostData> boosts) =>
            values.SetList(UserPotentialBoostKind.PotentialBoost, boosts);

        /// <summary>
        /// An id that isn't in the list leaves its contents as they were.
        /// </summary>
        public static void DeletePotentialBoost(int id) => SaveAllPotentialBoost(GetAllList().FindAll(boost => boost.Id != id));

        public static void DeleteAllPotentialBoost() => values.Delete(UserPotentialBoostKind.PotentialBoost);

        /// <summary>
        /// 0 stands both for a saved 0 and for no saved version.
        /// </summary>
        public static int GetVersion() => values.Get(UserPotentialBoostKind.Version, 0);
        public static void SaveVersion(int version) => values.Set(UserPotentialBoostKind.Version, version);
        public static void DeleteVersion() => values.Delete(UserPotentialBoostKind.Version);

        public static int GetVersion0_RemainingLevelUpTimes() =>
            values.Get(UserPotentialBoostKind.Version0_RemainingLevelUpTimes, 0);
        public static void SaveVersion0_RemainingLevelUpTimes(int times) =>
            values.Set(UserPotentialBoostKind.Version0_RemainingLevelUpTimes, times);
        public static void DeleteVersion0_RemainingLevelUpTimes() =>
            values.Delete(UserPotentialBoostKind.Version0_RemainingLevelUpTimes);
    }
}

/// <summary>A lasting strength that the player has bought.</summary>
public sealed class UserPotentialBoostData
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public int Level;

    /// <summary>Whether it can be bought.</summary>
    [JsonKey("c")] public bool IsOpen;
}

/*
 * Weighs what a hero has learned against all there is to learn, both in alliance points. Levels,
 * limit breaks and status seeds are summed directly; skills and technical attacks then go slot by
 * slot through Learn, which adds to both totals.
 */
namespace Tessaron.AllianceBoost;

using Tessaron.Character;
using Tessaron.Character.CharacterDetail;
using Tessaron.Data;
using Tessaron.Util;

/// <summary>The alliance points that a hero brings by learning.</summary>
/// <param name="Earned">Those of all that the hero has learned.</param>
/// <param name="Most">Those of all that there is to learn.</param>
public readonly record struct AllianceEarnings(int Earned, int Most)
{
    /// <summary>
    /// Matches the three counts summed below: attack, HP and luck.
    /// </summary>
    const int SeedKinds = 3;

    /// <summary>From 0 to 1.</summary>
    public float Rate => (float)Earned / Most;

    public static AllianceEarnings Of(UserCharacterData user, AllianceDefineSet awards)
    {
        var master = CharacterBehaviourManager.I.GetCharaData(user.Id);
        var limits = CharacterLevelLimitDataManager.I;
        int earned = PointsOfLevels(user.Level) + awards.ApOverLimit * user.OverLimitCount + awards.ApStatusUp * (user.UpCountAttack + user.UpCountHp + user.UpCountLuck);
        int most = PointsOfLevels(limits.MaxLv) + awards.ApOverLimit * limits.GetMaxLimit(master.Rarity)
            + awards.ApStatusUp * CharacterDetailSingleManager.StatusUpMaxTimes * SeedKinds;
        for (int slot = 0; slot < master.MagicSkillList.Count; slot++)
            Learn(master.MagicSkillList[slot].ReleaseLevel, master.MagicSkillList[slot].ReleaseItemList, user.OpenMagicSkills, slot, awards.ApMagicSkillSmall, awards.ApMagicSkillLarge);
        for (int slot = 0; slot < master.TechnicalAttackList.Count; slot++)
            Learn(master.TechnicalAttackList[slot].ReleaseLevel, master.TechnicalAttackList[slot].ReleaseItemList, user.OpenTechnicalAttacks, slot, awards.ApTechnicalAttackSmall, awards.ApTechnicalAttackLarge);
        return new(earned, most);

        // Whole division comes first, so only full intervals count: level 25 with an interval of
        // 10 and 5 points gives 2 * 5 = 10. An interval of 0 gives nothing instead of dividing by
        // zero.
        int PointsOfLevels(int level) => awards.ApLvInterval == 0 ? 0 : level / awards.ApLvInterval * awards.ApLvUp;

        void Learn(int releaseLevel, List<ItemPatternData> cost, List<bool> open, int slot, int small, int large)
        {
            // What a hero can from the start was never learned.
            if (releaseLevel <= 1)
                return;
            // One real item in the cost is enough for the large award; an empty cost gives the
            // small one.
            int points = cost.Exists(item => !ItemPatternBehaviourManager.I.CheckIsNonItem(item)) ? large : small;
            most += points;
            // A slot beyond the end of the hero's list counts as not opened.
            if (open.ElementAtOrDefault(slot))
                earned += points;
        }
    }
}

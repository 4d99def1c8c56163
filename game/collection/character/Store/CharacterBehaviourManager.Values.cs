/*
 * Works out a hero's HP, attack, luck and speed from level, grafts and seeds, and what the hero's
 * own traits add to them. The GetCurrent methods and GetMove pass the record's counts to the
 * formulas in Define; the IncludedMagicSkill methods take that result as the base and send it
 * through IncludeMagicSkill. The master rows must have been read by Init before.
 */
namespace Tessaron.Character;

using Tessaron.Data;
using Tessaron.Define;
using Define = Tessaron.Define.Define;

public sealed partial class CharacterBehaviourManager
{
    Dictionary<int, float>? seedValues;

    /// <summary>The percentage that one seed adds.</summary>
    public float GetSeedValue(SeedStatus status)
    {
        // Read at the first call and kept from then on. The ids of these rows have to match the
        // numbers of ItemKind, by which they are looked up.
        seedValues ??= DataStore.Item.LoadMaster().Where(row => row.ItemType == ItemType.StatusUp).ToDictionary(row => row.Id, row => row.BuffValue);
        // A seed without a row counts as 0.
        return seedValues.GetValueOrDefault((int)(status switch
        {
            SeedStatus.Hp => ItemKind.HpSeed,
            SeedStatus.Attack => ItemKind.AttackSeed,
            _ => ItemKind.LuckSeed,
        }));
    }

    public int GetCurrentHp(UserCharacterData user) =>
        Define.GetCharacterHp(GetCharaData(user.Id), user.Level, user.OverLimitCount, user.UpCountHp, GetSeedValue(SeedStatus.Hp));

    public int GetCurrentAttack(UserCharacterData user) =>
        Define.GetCharacterAttack(GetCharaData(user.Id), user.Level, user.OverLimitCount, user.UpCountAttack, GetSeedValue(SeedStatus.Attack));

    /// <summary>
    /// The cast drops the fraction.
    /// </summary>
    public int GetCurrentLuck(UserCharacterData user) =>
        (int)Define.GetCharacterLuck(GetCharaData(user.Id), user.Level, user.OverLimitCount, user.UpCountLuck, GetSeedValue(SeedStatus.Luck));

    /// <summary>No seed makes anybody faster.</summary>
    public int GetMove(CharacterData master, int lv, int limit) => (int)Define.GetCharacterMove(master, lv, limit);

    public int GetHpIncludedMagicSkill(UserCharacterData user) => IncludeMagicSkill(user, GetCurrentHp(user), MagicSkillType.LifeUp);

    public int GetAttackIncludedMagicSkill(UserCharacterData user) => IncludeMagicSkill(user, GetCurrentAttack(user), MagicSkillType.AttackUp);

    public int GetMoveIncludedMagicSkill(UserCharacterData user) =>
        IncludeMagicSkill(user, GetMove(GetCharaData(user.Id), user.Level, user.OverLimitCount), MagicSkillType.MoveSpeedUp);

    /// <summary>The traits that can raise the hero's own values.</summary>
    public static IEnumerable<CharacterMagicSkillData> FilterStatusMagicSkill(IEnumerable<CharacterMagicSkillData> skills) => skills.Where(skill =>
        skill.TargetWeapon is MagicSkillTarget.CharacterWeapon or MagicSkillTarget.All or MagicSkillTarget.Own or MagicSkillTarget.Only);

    /// <summary>What a trait adds to a value of the hero.</summary>
    public static float GetStatusBonus(WeaponSkillData row, int skillLv, float value)
    {
        // Level 1 gives Value alone. With Value 10 and Rate 5, level 3 gives 10 + 5 * 2 = 20: as a
        // percentage of 200 that adds 40, otherwise plainly 20.
        float bonus = row.Value + row.Rate * (skillLv - 1);
        return row.IsPercent ? bonus * 0.01f * value : bonus;
    }

    /// <summary>Counts traits that are still shut, too: it is what the hero can become.</summary>
    int IncludeMagicSkill(UserCharacterData user, float value, MagicSkillType type)
    {
        float sum = 0;
        // Each bonus is taken from the unraised value, so percentages add up instead of
        // compounding: two of 10 on 100 give 120, not 121. Traits without a row are passed over.
        foreach (var skill in FilterStatusMagicSkill(GetCharaData(user.Id).MagicSkillList))
            if (skill.MagicSkill == (int)type && skillDataDic.GetValueOrDefault(skill.MagicSkill) is { } row)
                sum += GetStatusBonus(row, skill.MagicSkillLevel, value);
        return (int)(value + sum);
    }
}

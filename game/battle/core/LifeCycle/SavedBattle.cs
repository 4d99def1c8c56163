/*
 * Turns living objects of a battle into plain data that BattleManager stores when it saves. The
 * larger ones are built from the smaller: a weapon takes its skills along, a chest its treasure,
 * an orb its two weapons. Values are those at the moment of the call, so a later change needs
 * another save.
 */
namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;

/// <summary>What a saved battle keeps of the objects in it.</summary>
public static class SavedBattle
{
    /// <summary>
    /// The skills come from the caller, since a weapon that isn't in hand has none to offer; an
    /// empty list is fine.
    /// </summary>
    public static HaveWeaponData Saved(this PlayerWeaponData weapon, IEnumerable<SkillController> skills) => new()
    {
        Number = weapon.Number,
        Level = weapon.Level,
        LimitBreak = weapon.LimitBreak,
        Experience = weapon.Experience,
        WeaponId = weapon.WeaponData.Id,
        SkillDataList = [.. skills.Select(Saved)],
    };

    /// <summary>
    /// Whatever a skill lacks becomes None or 0: one without magic data, with ordinary skill data
    /// and another controller than IntactSkillController is kept as None, None, 0.
    /// </summary>
    public static Data.SkillData Saved(this SkillController skill) => new()
    {
        MagicSkillType = skill.MagicSkillData?.MagicSkillType ?? MagicSkillType.None,
        SpecialSkillType = (skill.SkillData as Skill.SpecialSkillData)?.SpecialSkillType ?? SpecialSkillType.None,
        IntactCount = (skill as IntactSkillController)?.IntactCount ?? 0,
    };

    public static BuffData Saved(this BuffManager.BuffController buff) => new()
    {
        BuffTimer = buff.BuffTimer,
        Value = buff.Value,
        BuffType = buff.BuffType,
        BuffSource = buff.BuffSource,
    };

    /// <summary>
    /// The names differ here: AbnormalTime is kept as AbnormalTimer.
    /// </summary>
    public static Data.ConditionData Saved(this ConditionData condition) => new()
    {
        AbnormalEffectTime = condition.AbnormalEffectTime,
        AbnormalTimer = condition.AbnormalTime,
        ConditionType = condition.ConditionType,
        ImmunityLevel = condition.ImmunityLevel,
        Common = condition.Common,
    };

    public static TreasureChestData Saved(this TreasureChest chest) => new()
    {
        PositionX = chest.Object.Position.X,
        PositionY = chest.Object.Position.Y,
        TreasureData = chest.TreasureData.Saved(),
    };

    public static TreasureData Saved(this Item.TreasureData treasure) => new()
    {
        Rare = treasure.Rare,
        ItemType = treasure.ItemType,
        ItemID = treasure.ItemID,
        Quantity = treasure.Quantity,
        IsTreasureBox = treasure.IsTreasureBox,
        IsGetting = treasure.IsGetting,
        IsNewItem = treasure.IsNewItem,
    };

    public static WeaponOrbData Saved(this WeaponOrb orb) => InOrb(orb.PlayerWeaponData1, orb.PlayerWeaponData2, orb.Object.Position);

    /// <summary>
    /// Weapons in an orb are kept without skills. Both may be the same one: a weapon still owed by
    /// an NPC is passed twice, with the gate as its place.
    /// </summary>
    public static WeaponOrbData InOrb(PlayerWeaponData first, PlayerWeaponData second, Vector2 place) => new()
    {
        PositionX = place.X,
        PositionY = place.Y,
        HaveWeaponData1 = first.Saved([]),
        HaveWeaponData2 = second.Saved([]),
    };
}

/*
 * Copies one table row into the record and deck of the logged-in account, then shows both again in
 * the editing panels. The row is looked up before anything is written, so a missing row or a
 * missing deck leaves the account as it was. After that, rank, power, memo, hero, weapons and
 * potentials are replaced together.
 */
namespace Tessaron.CreatePvpDummyUser;

using Tessaron.Data.Network;
using Tessaron.Define;

// Opponents as the tables have them.
public sealed partial class CreatePvpDummyUserManager
{
    /// <summary>Makes the account what a row says; it keeps its id and its name.</summary>
    /// <returns>Whether there is such a row, and an account.</returns>
    public bool SetDummyUserData(int id)
    {
        if (pvpDummyUserDataList.FirstOrDefault(row => row.Id == id) is not { } row || pvpDeckData == null)
            return false;
        (pvpDummyUserSaveData.Rank, pvpDummyUserSaveData.CombatPoint, pvpDummyUserSaveData.Memo) = (row.Rank, row.CombatPoint, $"ID : {row.Id}");
        var hero = pvpDeckData.DeckCharacterData;
        (hero.Id, hero.Level, hero.OverLimitCount) = (row.CharacterId, row.CharacterLevel, row.CharacterLimitBraek);
        (hero.UpCountAttack, hero.UpCountHp, hero.UpCountLuck) = (row.AttackSeedCount, row.HitPointSeedCount, row.LuckSeedCount);
        // Numbers above zero mean open: 1, 0, 2 becomes open, closed, open.
        hero.OpenMagicSkills = [.. row.CharacterOpenSkillList.Select(isOpen => isOpen > 0)];
        // Written back so that the changes reach the deck whether the hero is handed out as a
        // value or as a reference.
        pvpDeckData.DeckCharacterData = hero;
        // The sorting looks weapons up in the table that the weapon panel loads in its Initialize,
        // so that must have run before.
        pvpDeckData.WeaponSlots = weaponEditManager.SortingList(
            [.. row.HaveWeaponList.Select((weapon, place) => new DeckWeaponSlot { SlotIndex = place, WeaponId = weapon.Id, WeaponLevel = weapon.Level, LimitBreak = weapon.LimitBreak })]);
        pvpDeckData.PotentialBoostSlots =
        [
            new((int)PotentialBoostType.LifeUp, row.PotentialHitPoint),
            new((int)PotentialBoostType.AttackUp, row.PotentialUniqueAttack),
            new((int)PotentialBoostType.WeaponAttackUp, row.PotentialWeaponAttack),
            new((int)PotentialBoostType.LuckUp, row.PotentialLuck),
            new((int)PotentialBoostType.RecoveryAmountUp, row.PotentialRecovery),
            new((int)PotentialBoostType.AttackRangeUp, row.PotentialAttackRange),
            new((int)PotentialBoostType.AvoidanceUp, row.PotentialAvoidance),
        ];
        // The panel writes its fields back into the record when it closes, so it must take the new
        // values now or old text would overwrite them.
        userEditManager.SetData(pvpDummyUserSaveData);
        ShowDeck(pvpDeckData);
        return true;
    }
}

namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>The card of another player with all weapons of the basket.</summary>
public sealed class PvpUserDetailDialog : CommonDialog
{
    /// <summary>There is room for no more.</summary>
    const int MostWeapons = 20;

    /// <summary>The first one is the pattern for all others.</summary>
    [Field] List<PvpTopWeaponIcon> pvpTopWeaponIconList;
    [Field] PvpUserBase pvpUserBase;

    IReadOnlyList<WeaponData>? weaponDataList;
    IReadOnlyList<CharacterData>? characterDataList;
    IReadOnlyList<CharacterWeaponData>? characterWeaponDataList;
    IReadOnlyList<WeaponSkillData>? weaponSkillDataList;

    /// <param name="isPractice">Whether the card names the class in place of the player's place in it.</param>
    public void OpenDialog(PvpOtherUserData pvpOtherUserData, bool isPractice)
    {
        OpenDialog();
        pvpUserBase.SetUserData(pvpOtherUserData, isPractice);
        int id = pvpOtherUserData.DeckData.CharacterId;
        var hero = (characterDataList ??= DataStore.Character.LoadMaster()).FirstOrDefault(row => row.Id == id);
        var ownWeapon = (characterWeaponDataList ??= DataStore.CharacterWeapon.LoadMaster()).FirstOrDefault(row => row.Id == id);
        var skills = hero == null ? [] : Define.GetCharacterOpenMagicSkillList(hero, pvpOtherUserData.DeckData.DeckCharacterData.OpenMagicSkills);
        weaponDataList ??= DataStore.Weapon.LoadMaster();
        weaponSkillDataList ??= DataStore.WeaponSkill.LoadMaster();
        pvpTopWeaponIconList.Show([.. pvpOtherUserData.DeckData.WeaponSlots.Take(MostWeapons)], (icon, slot) =>
        {
            icon.Initialize(skills, weaponSkillDataList, ownWeapon ?? new(), weaponDataList, null, null);
            icon.SetDeckWeaponSlotNoneDummy(slot, WeaponSortType.Level);
            icon.CommonButton.IsEnable = false;
        });
    }
}

/*
 * Draws a basket as a row of weapon icons, from either the player's own weapons or the slots of a
 * stored deck. Each Initialize stores one source, clears the other and calls Fill, which hands the
 * base scroll the icon prefab, the number of places and two callbacks. InitializeIcons gives the
 * icons their skills and tap action, and ChangeIcon puts the weapon of an index into an icon.
 * Whether userCharacterData is null tells which source is in use, so both must not be set
 * together.
 */
namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;
using Define = Tessaron.Define.Define;

/// <summary>The weapons of a basket in a row: the player's own one, or one that the server keeps.</summary>
public sealed class PvpTopWeaponIconScroll : CommonInfiniteScroll
{
    [Field] CanvasRect pvpTopWeaponIconPfb;

    /// <summary>Without it, weapons can't be tapped.</summary>
    [Field] WeaponDetailDialog? weaponDetailDialog;

    UserCharacterData? userCharacterData;
    IReadOnlyList<UserWeaponData> userWeaponDataList = [];
    DeckCharacterData? deckCharacterData;
    IReadOnlyList<DeckWeaponSlot> deckWeaponSlotList = [];

    /// <summary>
    /// The master tables are loaded on first use and then kept by this row.
    /// </summary>
    IReadOnlyList<WeaponData>? weaponDataList;
    IReadOnlyList<CharacterData>? characterDataList;
    IReadOnlyList<CharacterWeaponData>? characterWeaponDataList;
    IReadOnlyList<WeaponSkillData>? weaponSkillDataList;

    public IReadOnlyList<WeaponData> WeaponDataList => weaponDataList ??= DataStore.Weapon.LoadMaster();
    public IReadOnlyList<CharacterData> CharacterDataList => characterDataList ??= DataStore.Character.LoadMaster();
    public IReadOnlyList<CharacterWeaponData> CharacterWeaponDataList => characterWeaponDataList ??= DataStore.CharacterWeapon.LoadMaster();
    public IReadOnlyList<WeaponSkillData> WeaponSkillDataList => weaponSkillDataList ??= DataStore.WeaponSkill.LoadMaster();

    public void Initialize(UserCharacterData userCharacterData, IReadOnlyList<UserWeaponData> userWeaponDataList)
    {
        (this.userCharacterData, this.userWeaponDataList, deckCharacterData, deckWeaponSlotList) = (userCharacterData, userWeaponDataList, null, []);
        Fill();
    }

    public void Initialize(DeckCharacterData deckCharacterData, IReadOnlyList<DeckWeaponSlot> deckWeaponSlotList)
    {
        (this.deckCharacterData, this.deckWeaponSlotList, userCharacterData, userWeaponDataList) = (deckCharacterData, deckWeaponSlotList, null, []);
        Fill();
    }

    /// <summary>
    /// The row has as many places as the deck limit, whatever the basket holds. With a limit of 5
    /// and 3 weapons, ChangeIcon hides the icons at indexes 3 and 4.
    /// </summary>
    void Fill() => Init(pvpTopWeaponIconPfb, ChangeIcon, WeaponBehaviourManager.I.DeckLimitCount, InitializeIcons);

    /// <summary>What suits the hero glows.</summary>
    void InitializeIcons(List<CanvasRect> icons)
    {
        int id = userCharacterData?.Id ?? deckCharacterData?.Id ?? 0;
        // Without a dialog, or for a hero missing from either table, the icons get no tap action
        // here; ChangeIcon can still show their weapons.
        if (weaponDetailDialog == null || CharacterDataList.FirstOrDefault(row => row.Id == id) is not { } hero || CharacterWeaponDataList.FirstOrDefault(row => row.Id == id) is not { } weapon)
            return;
        var skills = Define.GetCharacterOpenMagicSkillList(hero, userCharacterData?.OpenMagicSkills ?? deckCharacterData!.OpenMagicSkills);
        foreach (var icon in icons)
            icon.Get<PvpTopWeaponIcon>()!.Initialize(skills, WeaponSkillDataList, weapon, WeaponDataList, Scroll, OpenDetail);
    }

    /// <summary>Baskets of strangers may have fewer places.</summary>
    void ChangeIcon(CanvasRect item, int index)
    {
        var icon = item.Get<PvpTopWeaponIcon>()!;
        // This must come before the setters below, since they hide the icon again if its weapon id
        // is unknown.
        icon.Object.IsActiveSelf = index < (userCharacterData != null ? userWeaponDataList.Count : deckWeaponSlotList.Count);
        if (!icon.Object.IsActiveSelf)
            icon.DataDelete();
        else if (userCharacterData != null)
            icon.SetDeckWeaponSlot(userWeaponDataList[index]);
        else
            icon.SetDeckWeaponSlot(deckWeaponSlotList[index], DataStore.Weapon.GetWeaponSortType());
    }

    void OpenDetail(PvpTopWeaponIcon icon)
    {
        // An icon holds an owned weapon or a stored slot, and after DataDelete neither, so nothing
        // opens. The dialog can't be null here, because InitializeIcons hands out this method only
        // when there is one.
        if (icon.UserWeaponData is { } owned)
            weaponDetailDialog!.SetWeaponData(owned, true, false, true);
        else if (icon.DeckWeaponSlot is { } slot)
            weaponDetailDialog!.SetWeaponData(
                WeaponBehaviourManager.I.GetWeapon(slot.WeaponId), slot.WeaponLevel, 0, slot.LimitBreak,
                slot.WeaponId >= WeaponBehaviourManager.StartIdDummy && slot.WeaponId <= WeaponBehaviourManager.EndIdDummy, true, false, WeaponDetailDialog.LockType.None);
    }
}

/*
 * Lets the player pick twins for a graft from the stock. The first tap sets the target; later ones
 * put a weapon into a free slot or take it out again. What is chosen is held twice, in the slots
 * of materialsArray and in the hub's MaterialsList, and both must change together. The list's
 * order gives each slot its number, while SetEditStatus derives a stock button's marks from the
 * hub.
 */
namespace Tessaron.Weapon.WeaponUp.WeaponOverLimit;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

// The twins: how they are chosen from the stock and taken back.
public sealed partial class WeaponLimitUpManager
{
    /// <summary>One that is still on its way counts as arrived.</summary>
    void OnClickStockWeapon(WeaponButtonStockUp button)
    {
        WeaponCommonManager.I.HideFlyingIcon();
        var weapon = button.UserWeapon!;
        if (targetWeapon.UserWeapon == null)
        {
            AddTargetWeapon(button);
            return;
        }
        // A tap on a chosen weapon takes it out, without the checks that guard the way in.
        if (GetMaterialEquipSlot(weapon) is { } slot)
            RemoveSetWeapon(slot);
        else
        {
            Hub.SelectWeapon.SetSelect(button);
            // The checks run in the order lock, limit, free slot, and the first that fails gives
            // the message. A missing slot is among them, which is why the slot below can't be
            // null.
            if (FindRefusal(weapon) is { } refusal)
            {
                WeaponUpManager.Refuse(refusal);
                return;
            }
            AddMaterialWeapon(button, GetMaterialNullSlot()!);
        }
        SetEditStatus(button);
        SetInfo();
    }

    /// <summary>Null if the weapon may be grafted.</summary>
    string? FindRefusal(UserWeaponData weapon) =>
        weapon.IsLock ? Localization.GetText(LocalizeSheet.MainMenu, "WeaponLockList", 5)
        : CheckUpLimit(tarUpLimit, Store.GetWeapon(weapon.WeaponId).MaxLevel) ? WeaponUpManager.Text(23)
        : GetMaterialNullSlot() == null ? string.Format(WeaponUpManager.Text(14), materialsArray.Length)
        : null;

    /// <summary>Tells why it can't be chosen.</summary>
    void OnClickStockWeaponCover(WeaponButtonStockUp button)
    {
        var weapon = button.UserWeapon!;
        Hub.SelectWeapon.SetSelect(button);
        // A cover also lies on weapons that fail CheckId; if none of these cases fits, the weapon
        // is only selected.
        if (weapon.LimitBreak >= MaxLimit)
            WeaponUpManager.Refuse(WeaponUpManager.Text(27));
        else if (Store.GetWeapon(weapon.WeaponId).MaxLevel == 1)
            WeaponUpManager.Refuse(WeaponUpManager.Text(28));
        else if (weapon == targetWeapon.UserWeapon)
            WeaponUpManager.Refuse(WeaponUpManager.Text(31));
    }

    /// <summary>A weapon that is locked is no longer grafted.</summary>
    void OnClickStockWeaponLock(WeaponButtonStockUp button)
    {
        button.SwitchLock();
        Hub.SelectWeapon.SetSelect(button);
        // A weapon outside the slots needs nothing more. One inside is taken out without a look at
        // the new lock state, since tapping and auto-adding both turn locked weapons away.
        if (GetMaterialEquipSlot(button.UserWeapon!) is not { } slot)
            return;
        RemoveSetWeapon(slot);
        SetEditStatus(button);
    }

    void InitStockButton(WeaponButtonStockUp button) => button.SetWeaponButtonClick(OnClickStockWeapon, OnClickStockWeaponLock, OnClickStockWeaponCover);

    void InfoChangeStock(WeaponButtonStockUp button, int scrollIndex)
    {
        // The button may have shown another weapon before, so its marks are worked out anew.
        button.SetWeaponData(Hub.Stock.WeaponList![scrollIndex], scrollIndex);
        SetEditStatus(button);
    }

    void SetEditStatus(WeaponButtonStockUp button)
    {
        if (button.UserWeapon is not { } weapon)
            return;
        bool isChosen = Hub.FindMaterialIndex(button) >= 0;
        button.SetEdited(isChosen);
        if (isChosen)
        {
            Hub.AddMaterials(button);
            // Counts from 1 for the player: the twin at index 0 shows 1.
            button.SetEditIndex(Hub.FindMaterialIndex(button) + 1);
        }
        // A chosen weapon is never covered. With a target, the cover goes on the target itself and
        // on weapons that can't be grafted onto it; without one, on those that CheckUpLimit
        // reports.
        button.SetCover(!isChosen && (targetWeapon.UserWeapon is { } target ? weapon == target || !CheckId(target, weapon) : CheckUpLimit(weapon)));
    }

    WeaponButtonMaterial? GetMaterialNullSlot() => Array.Find(materialsArray, slot => slot.UserWeapon == null);

    WeaponButtonMaterial? GetMaterialEquipSlot(UserWeaponData weapon) => Array.FindLast(materialsArray, slot => slot.UserWeapon == weapon);

    void AddMaterialWeapon(WeaponButtonStockUp button, WeaponButtonMaterial slot)
    {
        var weapon = button.UserWeapon!;
        // The slot is taken before the icon flies, so a quick second tap finds the next free one.
        // The weapon becomes visible in it only on arrival.
        slot.SetWeaponDataOnly(weapon);
        Hub.AddMaterials(button);
        var icon = WeaponCommonManager.I.WeaponAnimaIcon;
        icon.SetWeapon(weapon);
        icon.MoveTo(() =>
        {
            // The slot may have been emptied or given to another weapon during the flight.
            if (slot.UserWeapon != weapon)
                return;
            Arrive(slot);
        }, button.Middle, slot.Position);
    }

    void RemoveSetWeapon(WeaponButtonSet slot)
    {
        if (slot.UserWeapon is not { } weapon)
            return;
        // The weapon was read out beforehand, because the icon, the button and the hub still need
        // it after the slot is cleared.
        slot.ClearWeapon();
        var icon = WeaponCommonManager.I.WeaponAnimaIcon;
        icon.SetWeapon(weapon);
        icon.MoveOut(slot.Position);
        // The remembered button may show another weapon by now, whose mark must stay.
        if (Hub.EditedBtnDic.TryGetValue(weapon, out var button) && button.UserWeapon == weapon)
            button.SetEdited(false);
        Hub.RemoveMaterials(weapon);
        // Must follow the removal from the hub, so that later twins move up: without the second of
        // three, the third shows 2.
        SetMaterialsNumber();
        SetInfo();
    }

    void Arrive(WeaponButtonMaterial slot)
    {
        slot.ViewWeapon();
        slot.PlayBoyoyonAnime();
        SetMaterialsNumber();
    }

    void SetMaterialsNumber()
    {
        // All are renumbered after a change, since a slot's offset depends on the count: the
        // second twin lies 15 lower when there are two, but 7.5 when there are three.
        for (int i = 0; i < Hub.MaterialsList.Count; i++)
            GetMaterialEquipSlot(Hub.MaterialsList[i])?.SetMaterialNumber(i);
    }

    /// <summary>Fills the places with twins that nobody would miss, as long as the weapon can take more rings.</summary>
    void OnClickAutoAdd()
    {
        WeaponCommonManager.I.HideFlyingIcon();
        var target = targetWeapon.UserWeapon!;
        int before = Hub.MaterialsList.Count;
        // The filter is evaluated as the loop advances, so it sees the twins added so far.
        foreach (var weapon in Hub.Stock.WeaponList!.Where(MayGraft))
        {
            if (GetMaterialNullSlot() is not { } slot || CheckUpLimit(tarUpLimit, Store.GetWeapon(target.WeaponId).MaxLevel))
                break;
            slot.SetWeaponDataOnly(weapon);
            Hub.AddMaterialList(weapon);
            Arrive(slot);
            // Runs for each twin, before the next pass checks tarUpLimit again.
            SetInfo();
        }
        if (Hub.MaterialsList.Count == before)
            WeaponUpManager.Refuse(WeaponUpManager.Text(16));
        // Weapons were taken from the list and not from buttons, so the marks of the buttons are
        // brought up to date here.
        foreach (var button in Hub.Stock.WeaponBtnList)
            SetEditStatus(button);

        // Stricter than a tap, which may still choose a weapon that is in EditInDeckList.
        bool MayGraft(UserWeaponData weapon) =>
            weapon != target && CheckId(target, weapon) && !CheckUpLimit(weapon) && !weapon.IsLock
            && !Hub.MaterialsList.Contains(weapon) && !Hub.EditInDeckList.Contains(weapon.Index);
    }

    void OnClickReset()
    {
        WeaponCommonManager.I.HideFlyingIcon();
        Clear();
        SetInfo();
    }

    /// <summary>
    /// Empties the hub's list and the slots together; targetWeapon isn't cleared here.
    /// </summary>
    void Clear()
    {
        Hub.SelectWeapon.ClearSelected();
        Hub.ClearMaterials();
        foreach (var slot in materialsArray)
            slot.ClearWeapon();
        Hub.Stock.ResetInfo();
    }
}

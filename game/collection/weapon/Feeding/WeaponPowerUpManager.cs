/*
 * Runs the screen on which one weapon is fed with others or evolves. A click on the stock makes
 * the first weapon the target and later ones food. targetWeapon holds the weapon that grows,
 * Hub.MaterialsList the food, and both are read again by SetExpBar, which forecasts the level and
 * sets the buttons. A new target goes through ShowTarget instead, which picks the feeding or the
 * evolution view. OnStarted wires the dialogs and buttons and ends in an empty screen; from then
 * on the confirmation dialog leads to PowerUp and its result dialog.
 */
namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Lets a weapon grow: others are fed to it, and at its highest level it may take another form.</summary>
public sealed partial class WeaponPowerUpManager : Component
{
    /// <summary>
    /// Decides what a click on the stock means: under PowerUp it adds food, under Evolution it puts
    /// another weapon in the target's place. SetExpBar switches back to PowerUp.
    /// </summary>
    public enum Status { PowerUp, Evolution }

    /// <summary>So many weapons are eaten at once.</summary>
    public static readonly int MaterialLimitCount = 20;

    static readonly SeDefine[] SeList =
        [SeDefine.WeaponLevelUp, SeDefine.BigButtonOK, SeDefine.WeaponEvolution, SeDefine.WeaponEvolutionFanfare, SeDefine.WeaponEvolutionDrop];

    [Field] WeaponPowerUpDialog confirmateDialogPowerUp;
    [Field] WeaponPowerUpResultDialog resultDialogPowerUp;
    [Field] WeaponAutoDialogUp autoDialog;
    [Field] WeaponInfoGroup infoGroup;

    /// <summary>The weapon that grows.</summary>
    [Field] WeaponButtonSet targetWeapon;
    [Field] CommonButton removeButton;

    /// <summary>
    /// getExpText shows the whole worth of the food, even what is lost beyond the highest level. If
    /// food worth 500 leaves 120 over there, it says 500 while plusExp is 380.
    /// </summary>
    [Field] Label selectCount, selectLimitCount, getExpText, lvMaxText;
    [Field] WeaponLvChangeGaugeBar upExpImage;
    [Field] WeaponStatusChangeGroup statusGroup;

    /// <summary>Say what to do: without a weapon that grows, and without any to choose from.</summary>
    [Field] SceneObject noneTips, noneWeaponTips;

    /// <summary>Only seen with a weapon that grows; the last one holds what feeding alone needs.</summary>
    [Field] SceneObject infoHideGroup, powerUpHideGroup, powerUpGroup;

    Status currentStatus;

    static WeaponUpManager Hub => WeaponUpManager.I;
    static WeaponBehaviourManager Store => WeaponBehaviourManager.I;

    /// <summary>
    /// Takes all food back but keeps the weapon that grows. Init and Save empty the target's place
    /// before they call this, so that SetExpBar then shows the screen without a weapon.
    /// </summary>
    public void OnClickReset()
    {
        Hub.SelectWeapon.ClearSelected();
        Hub.ClearMaterials();
        Hub.Stock.ResetInfo();
        SetExpBar();
    }

    /// <summary>The first weapon grows, the others are food. One that is food already is taken back.</summary>
    public void OnClickStockWeapon(WeaponButtonStockUp button)
    {
        // One that is still on its way has arrived by now.
        WeaponCommonManager.I.HideFlyingIcon();
        var weapon = button.UserWeapon!;
        // FindRefusal isn't asked here: a lock keeps a weapon from being eaten, not from growing.
        if (targetWeapon.UserWeapon == null)
        {
            AddTargetWeapon(button);
            return;
        }
        // Tested before FindRefusal, so that food can still be taken back when the limit is
        // reached or the forecast is already at the highest level.
        if (Hub.MaterialsList.Contains(weapon))
            Hub.RemoveMaterials(weapon);
        else
        {
            Hub.SelectWeapon.SetSelect(button);
            if (FindRefusal(weapon) is { } refusal)
            {
                WeaponUpManager.Refuse(refusal);
                return;
            }
            // A target at its highest level doesn't block this way, because FindRefusal heeds
            // isMax only under Status.PowerUp.
            if (currentStatus == Status.Evolution)
            {
                AddTargetWeapon(button);
                return;
            }
            Hub.AddMaterials(button);
        }
        // With food chosen, SetExpBar leaves the marks of the stock alone, so the clicked button
        // is marked here. It goes through all buttons itself only when there is no food or no
        // target.
        SetEditStatus(button);
        SetExpBar();
    }

    /// <summary>Tells why it can't be chosen.</summary>
    public void OnClickStockWeaponCover(WeaponButtonStockUp button)
    {
        Hub.SelectWeapon.SetSelect(button);
        var weapon = button.UserWeapon!;
        // Has to come first: a weapon at level 1 of 1 passes CheckMaxLv too and would get the
        // wrong text.
        if (Store.GetWeapon(weapon.WeaponId).MaxLevel == 1)
            WeaponUpManager.Refuse(WeaponUpManager.Text(30));
        else if (CheckMaxLv(weapon))
            WeaponUpManager.Refuse(WeaponUpManager.Text(29));
        else if (weapon == targetWeapon.UserWeapon)
            WeaponUpManager.Refuse(WeaponUpManager.Text(32));
    }

    public void OnClickStockWeaponLock(WeaponButtonStockUp button)
    {
        var weapon = button.UserWeapon!;
        button.SwitchLock();
        Hub.SelectWeapon.SetSelect(button);
        // Only food changes the forecast. A weapon whose lock is switched leaves the food, just as
        // FindRefusal keeps locked ones from entering it.
        if (!Hub.MaterialsList.Contains(weapon))
            return;
        Hub.RemoveMaterials(weapon);
        SetEditStatus(button);
        SetExpBar();
    }

    public void OnClickTargetWeapon(WeaponButtonSet slot) => Hub.SelectWeapon.SetSelect(slot);

    /// <summary>The weapon flies to its place, and only there it is looked at.</summary>
    public void AddTargetWeapon(WeaponButtonStockUp button)
    {
        var weapon = button.UserWeapon!;
        button.SetCover(true);
        // The place holds the weapon at once, though its picture waits for the icon. A click
        // during the flight therefore finds a target and doesn't choose a second one.
        targetWeapon.SetWeaponDataOnly(weapon);
        Hub.SelectWeapon.SetSelect(button);
        var icon = WeaponCommonManager.I.WeaponAnimaIcon;
        icon.SetWeapon(weapon);
        icon.MoveTo(() =>
        {
            // The target may have been removed or replaced during the flight; the late arrival
            // must not show the old weapon then.
            if (targetWeapon.UserWeapon != weapon)
                return;
            ShowTarget(weapon);
            targetWeapon.ViewWeapon();
            infoGroup.SetWeaponData(Store.GetWeapon(weapon.WeaponId), weapon);
            targetWeapon.PlayBoyoyonAnime();
        }, button.Middle, targetWeapon.Position);
    }

    public void RemoveTargetWeapon(WeaponButtonSet slot)
    {
        if (slot.UserWeapon is not { } weapon)
            return;
        // Emptied before SetExpBar runs, which then sets level, gain and isMax back. The weapon is
        // kept in a local variable because the icon still needs it.
        slot.ClearWeapon();
        var icon = WeaponCommonManager.I.WeaponAnimaIcon;
        icon.SetWeapon(weapon);
        icon.MoveOut(slot.Position);
        Hub.SelectWeapon.ClearSelected();
        // The food can't outlast the target: its worth depends on how well it matches that weapon,
        // and CountMatches fails without one.
        Hub.ClearMaterials();
        SetExpBar();
    }

    public void InitStockButton(WeaponButtonStockUp button) => button.SetWeaponButtonClick(OnClickStockWeapon, OnClickStockWeaponLock, OnClickStockWeaponCover);

    /// <summary>
    /// Number, tick and cover belong to the weapon and not to the button, so they are set anew
    /// whenever a button gets another entry of the list.
    /// </summary>
    public void InfoChangeStock(WeaponButtonStockUp button, int scrollIndex)
    {
        button.SetWeaponData(Hub.Stock.WeaponList![scrollIndex], scrollIndex);
        SetEditStatus(button);
    }

    /// <summary>Marks a weapon of the stock as food, with its number, or as one that can't be chosen now.</summary>
    public void SetEditStatus(WeaponButtonStockUp button)
    {
        if (button.UserWeapon is not { } weapon)
            return;
        bool isChosen = Hub.MaterialsList.Contains(weapon);
        button.SetEdited(isChosen);
        if (isChosen)
        {
            // OnClickAutoAdd enters weapons without their buttons. The button is handed over here,
            // before its index is asked for.
            Hub.AddMaterials(button);
            // The index counts from 0, the number shown from 1: the first food bears a 1.
            button.SetEditIndex(Hub.FindMaterialIndex(button) + 1);
        }
        bool isTarget = weapon == targetWeapon.UserWeapon, isChoiceOfTarget = currentStatus == Status.Evolution || targetWeapon.UserWeapon == null;
        // Food is never covered, and the target always is unless it is food. Others are covered
        // only while a target is being chosen, and only if they can neither gain levels nor pass
        // CheckMaxEvo as unfinished. While food is being chosen, a full-grown weapon stays open,
        // since it can still be eaten.
        button.SetCover(!isChosen && (isTarget || isChoiceOfTarget && CheckMaxLv(weapon) && CheckMaxEvo(weapon)));
    }

    /// <summary>
    /// A level above the highest counts as reached too.
    /// </summary>
    public bool CheckMaxLv(int lv, int id) => lv >= Store.GetWeapon(id).MaxLevel;

    public bool CheckMaxLv(UserWeaponData weapon) => CheckMaxLv(weapon.WeaponLevel, weapon.WeaponId);

    protected override void OnStarted()
    {
        confirmateDialogPowerUp.Init(() =>
        {
            // Feeding waits until the confirmation dialog has closed, so that the result dialog
            // doesn't open over it.
            confirmateDialogPowerUp.SetCloseAction(() =>
            {
                // Taken off before feeding. Otherwise closing the dialog next time without
                // confirming would feed the weapon again, and that also holds if PowerUp throws.
                confirmateDialogPowerUp.SetCloseAction(null);
                var (weapon, beforeLv, beforeExp) = PowerUp();
                resultDialogPowerUp.SetDataAndOpen(weapon, beforeLv, beforeExp);
            });
            confirmateDialogPowerUp.CloseDialog();
        });
        confirmateDialogEvolution.Init(Evolution);
        targetWeapon.Init(OnClickTargetWeapon, RemoveTargetWeapon);
        selectLimitCount.Text = ToText(MaterialLimitCount);
        Init();
        Hub.Init(SeList);
    }

    static string ToText(int value) => Thousands.Write(value);

    static string Text(string key, int index) => Localization.GetText(LocalizeSheet.MainMenu, key, index);

    void Init()
    {
        Hub.Stock.SetPageAction(InfoChangeStock, InitStockButton);
        Hub.Stock.SetSortAction(() =>
        {
            if (targetWeapon.UserWeapon != null)
                targetWeapon.RefreshWeapon();
            // Only an empty list brings the tip; one that is still null doesn't.
            noneWeaponTips.IsActiveSelf = Hub.Stock.WeaponList is { Count: 0 };
        });
        WeaponCommonManager.I.Lock.Init(Hub.Stock.SetLockMode);
        autoDialog.Init(OnClickAutoAdd);
        Hub.AutoBtn.SetClick(autoDialog.OpenDialog);
        Hub.ResetBtn.SetClick(OnClickReset);
        // Weapon and level are read at the click, not now. ShowFed lights this button only if
        // plusExp is above 0, so there is a target by then.
        Hub.OkBtn.SetClick(() => confirmateDialogPowerUp.SetDataAndOpen(targetWeapon.UserWeapon!, tarUpLv));
        evolutionButton.Button.SetClick(OpenEvolution);
        removeButton.SetClick(() => RemoveTargetWeapon(targetWeapon));
        // Must come before OnClickReset, whose SetExpBar looks at this place.
        targetWeapon.ClearWeapon();
        OnClickReset();
    }

    /// <summary>When saving fails, the player's weapons are read afresh. Then none of those on the screen is chosen any more.</summary>
    void Save(Action change)
    {
        try
        {
            change();
        }
        catch
        {
            // Emptied first, so that the reset doesn't work out a forecast for a weapon object
            // that is no longer the player's.
            targetWeapon.ClearWeapon();
            OnClickReset();
            // Passed on so that PowerUp stops here: it shows no new level, and the result dialog
            // isn't opened.
            throw;
        }
    }

    /// <summary>Null if the weapon may be eaten.</summary>
    string? FindRefusal(UserWeaponData weapon) =>
        weapon.IsLock ? Text("WeaponLockList", 4)
        : Hub.MaterialsList.Count >= MaterialLimitCount ? string.Format(CultureInfo.InvariantCulture, WeaponUpManager.Text(14), MaterialLimitCount)
        : isMax && currentStatus == Status.PowerUp ? WeaponUpManager.Text(22)
        : null;

    /// <summary>Feeding or evolving: what is next for the weapon.</summary>
    void ShowTarget(UserWeaponData weapon)
    {
        // Both are needed for the evolution view. A full-grown weapon that can't evolve goes to
        // SetExpBar, which shows its gauge full.
        if (CheckMaxLv(weapon) && CheckCanEvo(weapon))
            SetEvolutionView();
        else
            SetExpBar();
    }

    /// <summary>
    /// Covers just the buttons in WeaponBtnList; SetEditStatus passes over those without a weapon.
    /// </summary>
    void ShowMarks()
    {
        foreach (var button in Hub.Stock.WeaponBtnList)
            SetEditStatus(button);
    }
}

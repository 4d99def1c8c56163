namespace Tessaron.Weapon.WeaponUp.WeaponOverLimit;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Grafts twins of a weapon onto it, which gives it rings. Costs nothing but the twins.</summary>
public sealed partial class WeaponLimitUpManager : Component
{
    /// <summary>Rings that a weapon can have.</summary>
    public const int MaxLimit = 10;

    static readonly SeDefine[] SeList = [SeDefine.WeaponLimitBreak, SeDefine.BigButtonOK];

    [Field] WeaponLimitUpDialog confirmateDialog;
    [Field] WeaponInfoGroup infoGroup;
    [Field] WeaponButtonSet targetWeapon;
    [Field] CommonButton removeButton;
    [Field] WeaponButtonMaterial[] materialsArray;
    [Field] LimitCountGrounp limitCountGrounp;
    [Field] WeaponStatusChangeGroup statusGroup;

    /// <summary>Seen without a weapon that grows, and with one.</summary>
    [Field] SceneObject noneTips, infoHideGroup;

    /// <summary>Seen when no weapon in the list can get a ring.</summary>
    [Field] SceneObject canNotOverLimitTips;

    /// <summary>Fills the room below a short list of twins, until one of them is looked at.</summary>
    [Field] SceneObject adviser;

    [Field] int adviserRoom;

    WeaponFamilies families;

    /// <summary>The rings that the weapon will have.</summary>
    int tarUpLimit;

    /// <summary>Whether some rings of the twins are lost.</summary>
    bool isLimitOver;

    static WeaponUpManager Hub => WeaponUpManager.I;
    static WeaponBehaviourManager Store => WeaponBehaviourManager.I;

    /// <summary>A weapon with all its rings takes no more, and one that has no levels takes none.</summary>
    public static bool CheckUpLimit(int limit, int maxLv) => limit >= MaxLimit || maxLv == 1;

    public static bool CheckUpLimit(UserWeaponData weapon) => CheckUpLimit(weapon.LimitBreak, Store.GetWeapon(weapon.WeaponId).MaxLevel);

    /// <summary>Whether the one can be grafted onto the other.</summary>
    public bool CheckId(UserWeaponData target, UserWeaponData material) => families.IsTwin(target, material);

    /// <summary>Grafts the chosen twins at once, all or none. The weapon also takes over the most experienced one's level.</summary>
    /// <returns>The weapon, with the level and the rings that it had.</returns>
    public (UserWeaponData Weapon, int BeforeLv, int BeforeLimit) LimitUp()
    {
        var target = targetWeapon.UserWeapon!;
        var (beforeLv, beforeLimit) = (target.WeaponLevel, target.LimitBreak);
        try
        {
            Hub.DeleteWeapon(() =>
            {
                var best = FindMostExperienced(target);
                (target.LimitBreak, target.WeaponLevel, target.Experience) = (tarUpLimit, best.WeaponLevel, best.Experience);
                DataStore.Mission.SaveJudgeData(MissionJudge.OnceWeaponOverLimit, 1);
                DataStore.Weapon.AddWeaponBookId(target.WeaponId, Store.GetAttack(target), target.WeaponLevel, target.LimitBreak);
                Director.I.UserCommon.SetCombatPoint();
            });
        }
        catch
        {
            // The player's weapons were read afresh: none of those on the screen is one of them.
            RemoveTargetWeapon(targetWeapon);
            throw;
        }
        foreach (var slot in materialsArray)
            slot.ClearWeapon();
        SetInfo();
        return (target, beforeLv, beforeLimit);
    }

    protected override void OnStarted()
    {
        Store.SetWeaponData();
        families = new(Store.WeaponDataList!);
        confirmateDialog.Init(LimitUp);
        targetWeapon.Init(OnClickSetWeapon, RemoveTargetWeapon);
        foreach (var slot in materialsArray)
            slot.Init(OnClickSetWeapon, RemoveSetWeapon);
        Init();
        Hub.Init(SeList);
    }

    protected override void OnFrame() =>
        adviser.IsActiveSelf = targetWeapon.UserWeapon != null && Hub.SelectWeapon.UserWeapon == null && Hub.Stock.WeaponList?.Count <= adviserRoom;

    /// <summary>The weapon itself, or one of the chosen twins.</summary>
    static UserWeaponData FindMostExperienced(UserWeaponData target) => Hub.MaterialsList.Append(target).MaxBy(weapon => weapon.Experience)!;

    static void OnClickSetWeapon(WeaponButtonSet slot) => Hub.SelectWeapon.SetSelect(slot);

    void Init()
    {
        var stock = Hub.Stock;
        stock.SetPageAction(InfoChangeStock, InitStockButton);
        stock.SetSortAction(OnStockChanged);
        WeaponCommonManager.I.Lock.Init(stock.SetLockMode);
        stock.filterAddConditions = weapons => families.FindTargets([.. weapons], CheckUpLimit);
        Hub.AutoBtn.SetClick(OnClickAutoAdd);
        Hub.ResetBtn.SetClick(OnClickReset);
        Hub.OkBtn.SetClick(() => confirmateDialog.SetDataAndOpen(targetWeapon.UserWeapon!, FindMostExperienced(targetWeapon.UserWeapon!).WeaponLevel, tarUpLimit, isLimitOver));
        removeButton.SetClick(() => RemoveTargetWeapon(targetWeapon));
        targetWeapon.ClearWeapon();
        OnClickReset();
    }

    /// <summary>With a weapon that grows, the list holds it and its twins; the filters, the wheel and the order wait.</summary>
    List<UserWeaponData> SameWeaponFilterAction()
    {
        var target = targetWeapon.UserWeapon!;
        List<UserWeaponData> twins = [target, .. Store.UserWeaponDataList.Where(weapon => weapon != target && !weapon.IsDummy && CheckId(target, weapon))];
        if (twins.Count == 1 && !confirmateDialog.Object.IsActive)
            WeaponUpManager.Refuse(WeaponUpManager.Text(33));
        return twins;
    }

    void OnStockChanged()
    {
        if (targetWeapon.UserWeapon != null)
            targetWeapon.RefreshWeapon();
        foreach (var slot in materialsArray.Where(slot => slot.UserWeapon != null))
            slot.RefreshWeapon();
        canNotOverLimitTips.IsActiveSelf = Hub.Stock.WeaponList is null or { Count: 0 };
    }

    void AddTargetWeapon(WeaponButtonStockUp button)
    {
        var weapon = button.UserWeapon!;
        targetWeapon.SetWeaponDataOnly(weapon);
        var icon = WeaponCommonManager.I.WeaponAnimaIcon;
        icon.SetWeapon(weapon);
        icon.MoveTo(() =>
        {
            SetInfo();
            if (targetWeapon.UserWeapon != weapon)
                return;
            targetWeapon.ViewWeapon();
            infoGroup.SetWeaponData(Store.GetWeapon(weapon.WeaponId), weapon);
            targetWeapon.PlayBoyoyonAnime();
        }, button.Middle, targetWeapon.Position);
        Hub.Stock.filterOverwriteConditions = SameWeaponFilterAction;
        Hub.Stock.FilterListUp();
    }

    void RemoveTargetWeapon(WeaponButtonSet slot)
    {
        if (slot.UserWeapon is not { } weapon)
            return;
        slot.ClearWeapon();
        var icon = WeaponCommonManager.I.WeaponAnimaIcon;
        icon.SetWeapon(weapon);
        icon.MoveOut(slot.Position);
        Hub.Stock.filterOverwriteConditions = null;
        SetInfo();
        Hub.Stock.FilterListUp();
    }

    /// <summary>Shows what the chosen twins would bring.</summary>
    void SetInfo()
    {
        var target = targetWeapon.UserWeapon;
        Hub.AutoBtn.Object.IsActiveSelf = infoHideGroup.IsActiveSelf = target != null;
        noneTips.IsActiveSelf = target == null;
        if (target == null)
        {
            Clear();
            (isLimitOver, tarUpLimit, Hub.OkBtn.Object.IsActiveSelf) = (false, 0, false);
            statusGroup.ResetStatus();
            limitCountGrounp.ResetLimitOverCount();
            return;
        }
        var row = Store.GetWeapon(target.WeaponId);
        int limit = target.LimitBreak + Hub.MaterialsList.Sum(weapon => weapon.LimitBreak + 1);
        (isLimitOver, tarUpLimit) = (limit > MaxLimit, Math.Min(limit, MaxLimit));
        bool isChosen = Hub.MaterialsList.Count > 0;
        Hub.OkBtn.Object.IsActiveSelf = isChosen;
        statusGroup.SetStatus(row, target.WeaponLevel, target.LimitBreak, FindMostExperienced(target).WeaponLevel, tarUpLimit);
        if (isChosen)
            limitCountGrounp.SetLimitOverCount(target.LimitBreak, tarUpLimit);
        else
            limitCountGrounp.SetLimitOverCount(target.LimitBreak);
    }
}

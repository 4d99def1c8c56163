namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

public partial class WeaponPowerUpManager
{
    /// <summary>The level to which the food raises the weapon, as the gauge shows it. 0 without a weapon.</summary>
    int tarUpLv;

    /// <summary>The experience that it gains. What goes beyond its highest level is lost.</summary>
    int plusExp;

    /// <summary>Whether it reaches its highest level.</summary>
    bool isMax;

    /// <summary>Works out what the weapon would become, and lets the gauge run there.</summary>
    public void SetExpBar()
    {
        currentStatus = Status.PowerUp;
        var target = targetWeapon.UserWeapon;
        Hub.OkBtn.Object.IsActiveSelf = false;
        Hub.AutoBtn.Object.IsActiveSelf = Hub.ResetBtn.Object.IsActiveSelf = target != null && !CheckMaxLv(target);
        selectCount.Text = ToText(Hub.MaterialsList.Count);
        noneTips.IsActiveSelf = target == null;
        infoHideGroup.IsActiveSelf = powerUpHideGroup.IsActiveSelf = target != null;
        powerUpGroup.IsActiveSelf = true;
        evolutionGroup.IsActiveSelf = evolutionTips.Object.IsActiveSelf = evolutionButton.Obj.IsActiveSelf = false;
        if (target == null)
            ShowNothing();
        else if (Hub.MaterialsList.Count == 0)
            ShowUnfed(target, Store.GetWeapon(target.WeaponId));
        else
            ShowFed(target, Store.GetWeapon(target.WeaponId));
    }

    /// <summary>A weapon of the same kind or attribute feeds better.</summary>
    public int GetMaterialExp(UserWeaponData material)
    {
        var food = Store.GetWeapon(material.WeaponId);
        int levels = material.WeaponLevel - 1;
        int exp = Define.Round(food.LvUpExperienceRate * food.LevelUpBaseExp * (levels * levels) * 0.5f + food.BaseExperience);
        return CountMatches(food) switch
        {
            2 => Define.Round(1.5f * exp),
            1 => Define.Round(1.25f * exp),
            _ => exp,
        };
    }

    /// <summary>Adds as many weapons as it takes: plain ones first, and among them those that feed best. What is locked or in a deck stays.</summary>
    /// <param name="weapons">Those that may be chosen.</param>
    public void OnClickAutoAdd(IEnumerable<UserWeaponData> weapons)
    {
        var target = targetWeapon.UserWeapon!;
        var attribute = Store.GetWeapon(target.WeaponId).Attribute;
        var candidates = weapons
            .Where(weapon => weapon != target && !weapon.IsLock && !Hub.EditInDeckList.Contains(weapon.Index) && !Hub.MaterialsList.Contains(weapon))
            .Select(weapon => (Weapon: weapon, Row: Store.GetWeapon(weapon.WeaponId)))
            .OrderBy(food => food.Row.Rarity).ThenByDescending(food => CountMatches(food.Row)).ThenByDescending(food => food.Row.Attribute == attribute)
            .Select(food => food.Weapon).ToList();
        int before = Hub.MaterialsList.Count;
        foreach (var weapon in candidates)
        {
            if (Hub.MaterialsList.Count >= MaterialLimitCount || Foresee(target).IsMax)
                break;
            Hub.AddMaterialList(weapon);
        }
        if (Hub.MaterialsList.Count == before)
        {
            WeaponUpManager.Refuse(WeaponUpManager.Text(16));
            return;
        }
        ShowMarks();
        SetExpBar();
    }

    /// <summary>Feeds the weapon. All of it is saved at one stroke.</summary>
    public (UserWeaponData Weapon, int BeforeLv, int BeforeExp) PowerUp()
    {
        var target = targetWeapon.UserWeapon!;
        var (beforeLv, beforeExp) = (target.WeaponLevel, target.Experience);
        Save(() => Hub.DeleteWeapon(() =>
        {
            (target.WeaponLevel, target.Experience) = (tarUpLv, beforeExp + plusExp);
            DataStore.Mission.SaveJudgeData(MissionJudge.OnceWeaponLevelUp, tarUpLv);
            EnterBook(target);
        }));
        (tarUpLv, plusExp) = (0, 0);
        ShowTarget(target);
        if (CheckMaxLv(target) && !CheckCanEvo(target))
            ShowLastForm(target);
        return (target, beforeLv, beforeExp);
    }

    static int ExpOf(WeaponData row, int level) => Define.GetLvUpExp(row.LevelUpBaseExp, row.LvUpExperienceRate, level);

    static void EnterBook(UserWeaponData weapon)
    {
        DataStore.Weapon.AddWeaponBookId(weapon.WeaponId, Store.GetAttack(weapon), weapon.WeaponLevel, weapon.LimitBreak);
        Director.I.UserCommon.SetCombatPoint();
    }

    /// <summary>In how much the food is like the weapon: kind and attribute.</summary>
    int CountMatches(WeaponData food)
    {
        var row = Store.GetWeapon(targetWeapon.UserWeapon!.WeaponId);
        return (food.WeaponType == row.WeaponType ? 1 : 0) + (food.Attribute == row.Attribute ? 1 : 0);
    }

    void ShowNothing()
    {
        (plusExp, tarUpLv, isMax) = (0, 0, false);
        getExpText.Text = "0";
        upExpImage.ResetBar();
        statusGroup.ResetStatus();
        ShowMarks();
    }

    void ShowUnfed(UserWeaponData target, WeaponData row)
    {
        int level = target.WeaponLevel;
        float exp = Store.GetNowExp(target.Experience, level, row), full = ExpOf(row, level);
        isMax = CheckMaxLv(target);
        if (isMax)
            upExpImage.SetBar(target, full, full);
        else if (plusExp != 0)
            upExpImage.StartLvUpAnimation(target, row, tarUpLv, target.Experience + plusExp, level - tarUpLv, -plusExp, full - exp);
        else
            upExpImage.SetBar(target, exp, full);
        (plusExp, tarUpLv) = (0, level);
        getExpText.Text = "0";
        lvMaxText.Text = ToText(row.MaxLevel);
        statusGroup.SetStatus(row, level, target.LimitBreak);
        ShowMarks();
    }

    void ShowFed(UserWeaponData target, WeaponData row)
    {
        var (shownLv, shownExp) = (tarUpLv, plusExp);
        (tarUpLv, plusExp, isMax, float missing) = Foresee(target);
        getExpText.Text = ToText(Hub.MaterialsList.Sum(GetMaterialExp));
        statusGroup.SetStatus(row, target.WeaponLevel, target.LimitBreak, tarUpLv, target.LimitBreak);
        upExpImage.StartLvUpAnimation(target, row, shownLv, target.Experience + shownExp, tarUpLv - shownLv, plusExp - shownExp, missing);
        Hub.OkBtn.Object.IsActiveSelf = plusExp > 0;
    }

    /// <summary>What the chosen food makes of the weapon, and what is missing to the next level then.</summary>
    (int Level, int Gain, bool IsMax, float Missing) Foresee(UserWeaponData target)
    {
        var row = Store.GetWeapon(target.WeaponId);
        int level = target.WeaponLevel, gain = Hub.MaterialsList.Sum(GetMaterialExp), exp = gain + Store.GetNowExp(target.Experience, level, row);
        while (level < row.MaxLevel && exp >= ExpOf(row, level))
            exp -= ExpOf(row, level++);
        bool isFull = level >= row.MaxLevel;
        return (level, isFull ? gain - exp : gain, isFull, ExpOf(row, level) - exp);
    }
}

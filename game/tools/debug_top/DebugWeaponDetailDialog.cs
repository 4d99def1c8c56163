/*
 * Fills a dialog with the numbers of one owned weapon. Init takes the weapon, looks up its table
 * row and the skill words, and then calls the Set and Show methods, which read those fields
 * instead of taking arguments. Attack and cool time are computed twice, for this level and the
 * next, and GetUpText turns the difference into a coloured note. The picture is the exception: it
 * arrives later through a callback.
 */
namespace Tessaron.DebugUtil.MainMenu.DebugWeaponDetails;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;
using Define = Tessaron.Define.Define;

/// <summary>Shows every number of a weapon, and what each will be at the next level.</summary>
public sealed partial class DebugWeaponDetailDialog : CommonDialog
{
    const string RarePath = "RareList", WeaponTypePath = "WeaponTypeList", WeaponStatusPath = "WeaponStatusList", WeaponMagicPatternPath = "MagicList";
    const string SkillTarPath = "MagicSkillTargetList", CommonPath = "CommonList", DetailPath = "WeaponDetaliList";

    /// <summary>
    /// {0} is the colour, {1} the sign and {2} the size of the change. A rise of 12 becomes
    /// (&lt;color=#00FF00&gt;+12&lt;/color&gt;).
    /// </summary>
    const string ColorNum = "#00FF00", UpFormat = "(<color={0}>{1}{2}</color>)";

    /// <summary>Shields count hits in place of an attack.</summary>
    const int AttackTerm = 2, ShieldTerm = 7;

    [Field] Label nameText, rareText, typeText;
    [Field] Image weaponImage;

    /// <summary>How often its limit was broken.</summary>
    [Field] SceneObject limitObj;
    [Field] Label limitText;

    [Field] Label lvText, lvMaxText, expText, expMaxText;
    [Field] ProgressBar expBar;
    [Field] Label atkNameText, atkText, atkUpText;

    /// <summary>Rows that only some kinds of weapons have.</summary>
    [Field] SceneObject rangeGroup, countGroup, magicGroup;
    [Field] Label rangeText, countText, magicText;

    [Field] Label coolText, coolUpText, moveText, enemyIgnoreText, wallIgnoreText, salePriceText, magicSkillText;

    /// <summary>
    /// Empty objects stand here until Init runs, so that the methods don't meet null.
    /// </summary>
    IReadOnlyList<WeaponSkillData> weaponSkillDataList = [];
    UserWeaponData userWeapon = new();
    WeaponData weaponData = new();

    static WeaponBehaviourManager Store => WeaponBehaviourManager.I;

    /// <summary>
    /// At the highest level the next one is still computed, but GetUpText hides the result by this
    /// test.
    /// </summary>
    bool IsLevelLeft => userWeapon.WeaponLevel < weaponData.MaxLevel;

    public void Init(UserWeaponData userWeapon)
    {
        // These three assignments must come first, as everything below reads them.
        this.userWeapon = userWeapon;
        weaponData = Store.GetWeapon(userWeapon.WeaponId);
        weaponSkillDataList = DataStore.WeaponSkill.LoadMaster();
        typeText.Text = GetWeaponTypeText();
        nameText.Text = Store.GetWeaponName(userWeapon.WeaponId);
        SetSprite();
        SetRare();
        SetLimit();
        SetLayout();
        SetSale();
        ShowLevel();
        ShowAttack();
        ShowCoolTime();
        // Range, count and magic are filled in even when SetLayout has hidden their rows.
        rangeText.Text = ToText(Define.Round(weaponData.BaseRange, 1));
        countText.Text = ToText(Define.Round(weaponData.BaseCount));
        moveText.Text = ToText(Define.Round(weaponData.BaseMove, 1));
        magicText.Text = GetMagicPattern();
        enemyIgnoreText.Text = GetBoolText(weaponData.EnemyIgnore ? 1 : 0);
        wallIgnoreText.Text = GetBoolText(weaponData.WallIgnore ? 1 : 0);
        magicSkillText.Text = GetAllMagicSkill();
    }

    /// <summary>
    /// The number of the enum value is the place in the text list, so the order of WeaponType and
    /// that of the list must agree. SetRare relies on the same for Rarity.
    /// </summary>
    public string GetWeaponTypeText() => Localization.GetText(LocalizeSheet.Define, WeaponTypePath, (int)weaponData.WeaponType);

    public string GetMagicPattern() => Localization.GetText(LocalizeSheet.Define, WeaponMagicPatternPath, weaponData.MagicPattern);

    /// <summary>
    /// Takes 0 for no and 1 for yes. GetAllMagicSkill uses entry 0 of the same list when a weapon
    /// has no skills.
    /// </summary>
    public string GetBoolText(int value) => Localization.GetText(LocalizeSheet.Common, CommonPath, value);

    /// <summary>It may show another weapon when the picture comes.</summary>
    public void SetSprite()
    {
        // The name is kept in a local variable, so the callback can compare what was asked for
        // with what the dialog shows by then. Without the test, a slow load could put an old
        // picture on a newer weapon, or touch a dialog that is gone.
        string picture = weaponData.ImageName;
        var resources = Director.I.Resource;
        resources.LoadWeapon(picture, () =>
        {
            if (!this.IsAlive() || weaponData.ImageName != picture)
                return;
            weaponImage.Sprite = resources.GetWeapon(picture, new(0.5f));
            weaponImage.SetNativeSize();
        });
    }

    public void SetRare() => rareText.Text = Localization.GetText(LocalizeSheet.Define, RarePath, (int)weaponData.Rarity);

    public void SetLimit()
    {
        limitObj.IsActiveSelf = userWeapon.LimitBreak != 0;
        limitText.Text = $"+{ToText(userWeapon.LimitBreak)}";
    }

    /// <summary>
    /// Magic weapons show all three rows; a type that isn't named here, such as a shield, shows
    /// none.
    /// </summary>
    public void SetLayout()
    {
        var type = weaponData.WeaponType;
        rangeGroup.IsActiveSelf = type is WeaponType.LargeSword or WeaponType.Bomb or WeaponType.Magic;
        countGroup.IsActiveSelf = type is WeaponType.Cane or WeaponType.Bow or WeaponType.Magic;
        magicGroup.IsActiveSelf = type == WeaponType.Magic;
    }

    /// <summary>What only fills a place can't be sold.</summary>
    public void SetSale()
    {
        // For a dummy the label keeps the text it had.
        if (!userWeapon.IsDummy)
            salePriceText.Text = ToText(Store.GetPrice(userWeapon));
    }

    void ShowLevel()
    {
        int level = userWeapon.WeaponLevel;
        int needed = Define.GetLvUpExp(weaponData.LevelUpBaseExp, weaponData.LvUpExperienceRate, level);
        int now = Store.GetNowExp(userWeapon.Experience, level, weaponData);
        (lvText.Text, lvMaxText.Text) = (ToText(level), ToText(weaponData.MaxLevel));
        (expText.Text, expMaxText.Text) = (ToText(now), ToText(needed));
        // The cast prevents integer division: 30 of 120 gives 0.25 and not 0. A needed value of 0
        // gives an empty bar instead of a division by zero, and experience beyond what is needed
        // stops at 1.
        expBar.Value = needed > 0 ? Math.Clamp(now / (float)needed, 0, 1) : 0;
    }

    void ShowAttack()
    {
        // The next level is computed with the same LimitBreak, so the difference comes from the
        // level alone.
        int now = Store.GetAttack(userWeapon), next = Store.GetAttack(weaponData, userWeapon.WeaponLevel + 1, userWeapon.LimitBreak);
        atkNameText.Text = Localization.GetText(LocalizeSheet.Common, DetailPath, weaponData.WeaponType == WeaponType.Shield ? ShieldTerm : AttackTerm);
        atkText.Text = ToText(now);
        atkUpText.Text = GetUpText(next - now);
    }

    void ShowCoolTime()
    {
        float now = GetCoolTime(userWeapon.WeaponLevel);
        coolText.Text = ToText(now);
        // Both times already have one digit, but subtracting floats can leave a tail, so the
        // difference is rounded again: from 2.5 to 2.3 shows -0.2.
        coolUpText.Text = GetUpText(Define.Round(GetCoolTime(userWeapon.WeaponLevel + 1) - now, 1));
    }

    float GetCoolTime(int level) => Define.GetWeaponCoolTime(weaponData, level, userWeapon.LimitBreak, digits: 1);

    /// <summary>
    /// The sign is written by hand and the size taken without it, so a fall isn't given two signs.
    /// A shorter cool time appears in the same colour as a higher attack.
    /// </summary>
    string GetUpText(float change) => change != 0 && IsLevelLeft
        ? string.Format(CultureInfo.InvariantCulture, UpFormat, ColorNum, change > 0 ? "+" : "-", Math.Abs(change))
        : "";

    /// <summary>
    /// A fixed culture keeps the decimal point the same on each device.
    /// </summary>
    static string ToText(float value) => value.ToString(CultureInfo.InvariantCulture);
}

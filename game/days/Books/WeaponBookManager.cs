/*
 * Fills the book of weapons and runs the dialog that shows a weapon either new or full-grown. At
 * the start it loads the pages that WeaponBookOrder has arranged and the player's entries, then
 * hands functions over both to BookReward and BookPages. Both must be loaded before that, since
 * the two read them while being initialized. A tap on an icon opens the dialog at level 1, and its
 * button switches between the two states.
 */
namespace Tessaron.Book;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>The book of weapons: all there are, and how many of them the player has ever had.</summary>
public sealed class WeaponBookManager : Component
{
    /// <summary>Gems are due after so many weapons.</summary>
    public const int RewardConditionsWeaponCount = 10;

    /// <summary>Of the button that changes between a new weapon and a full-grown one, by what is shown.</summary>
    static readonly Color minStatusButtonColor = new ByteColor(166, 255, 76), minStatusTextColor = new ByteColor(17, 15, 23),
        maxStatusButtonColor = new ByteColor(128, 255, 255), maxStatusTextColor = new ByteColor(15, 20, 77);

    [Field] BookPages pages;
    [Field] BookReward reward;
    [Field] CommonButton backButton;
    [Field] Label allCompleteRatingText;

    /// <summary>What all weapons of the page have in common.</summary>
    [Field] Label typeText;
    [Field] Image typeIcon;

    [Field] List<WeaponBookIcon> topLineWeaponBookIconList, bottomLineWeaponBookIconList;

    [Field] WeaponDetailDialog weaponDetailDialog;
    [Field] CommonButton changeStatusButton;
    [Field] Label changeStatusText;

    /// <summary>
    /// Page 1 is at index 0.
    /// </summary>
    List<List<WeaponData>> weaponBookDataList = [];
    /// <summary>
    /// Keyed by weapon Id. An entry alone marks a weapon as had, and its limit is used for the
    /// full-grown view.
    /// </summary>
    Dictionary<int, UserWeaponBookData> userWeaponBookDataList = [];
    /// <summary>
    /// What the dialog shows now; Show keeps it in step with the button's look.
    /// </summary>
    bool isDialogStatusMax;

    static WeaponBehaviourManager Store => WeaponBehaviourManager.I;

    protected override void OnStarted()
    {
        BookScene.Begin(Object, backButton);
        Store.Init();
        weaponBookDataList = WeaponBookOrder.GetPages(DataStore.Weapon.LoadMaster(), Director.I.UserCommon.GetNowTime());
        // ToDictionary throws if two entries share an Id, so each weapon may have just one.
        userWeaponBookDataList = DataStore.Weapon.GetWeaponBookDatas().ToDictionary(entry => entry.Id);
        allCompleteRatingText.Text = BookPages.Rate(userWeaponBookDataList.Count, weaponBookDataList.Sum(page => page.Count));
        // Set once for all pages: the weapon is read from the icon at the tap, after the page has
        // filled it.
        foreach (var icon in topLineWeaponBookIconList.Concat(bottomLineWeaponBookIconList))
            icon.CommonButton.SetClick(() => SetDataWeaponDetailDialogLevel1(icon.WeaponData));
        changeStatusButton.SetClick(OnClickChangeStatusButton);
        reward.Initialize(
            RewardConditionsWeaponCount, () => userWeaponBookDataList.Count, DataStore.Weapon.GetWeaponBookReward, DataStore.Weapon.SaveWeaponBookReward);
        // While the dialog is active, flicks are ignored. With no pages at all BookPages still
        // opens page 1.
        pages.Initialize(weaponBookDataList.Count, Count, SetWeaponStatus, () => weaponDetailDialog.Object.IsActive);
    }

    /// <summary>
    /// Pages count from 1. A page outside the list is empty instead of an error, which an empty
    /// book needs for its page 1.
    /// </summary>
    List<WeaponData> FindPage(int page) => weaponBookDataList.ElementAtOrDefault(page - 1) ?? [];

    (int Owned, int Count) Count(int page)
    {
        var weapons = FindPage(page);
        return (weapons.Count(weapon => userWeaponBookDataList.ContainsKey(weapon.Id)), weapons.Count);
    }

    void SetWeaponStatus(int page)
    {
        var weapons = FindPage(page);
        // Without a one-line limit even a short page is split: 5 weapons stand as 3 above and 2
        // below, a single one above.
        BookScene.Fill(topLineWeaponBookIconList, bottomLineWeaponBookIconList, weapons,
            (icon, weapon) => icon.SetWeaponData(weapon, userWeaponBookDataList.ContainsKey(weapon.Id)));
        // A page can mix types, as WeaponBookOrder may join the rest of one type to the page
        // before. An empty page has 0 types and counts as mixed too, which keeps weapons[0] from
        // being read there.
        bool isOneType = weapons.Select(weapon => weapon.WeaponType).Distinct().Count() == 1;
        typeText.Text = isOneType
            ? Localization.GetText(LocalizeSheet.Define, "WeaponTypeList", (int)weapons[0].WeaponType) : Localization.GetText(LocalizeSheet.MainMenu, "Book_Mixed");
        typeIcon.Object.IsActiveSelf = isOneType;
        if (isOneType)
            typeIcon.Sprite = Store.GetTypeImage(weapons[0].WeaponType);
    }

    void SetDataWeaponDetailDialogLevel1(WeaponData weapon) => Show(weapon, isMax: false, level: 1, experience: 0, limitBreak: 0);

    /// <summary>With the most rings that the player has ever given it.</summary>
    void SetDataWeaponDetailDialogLevelMax(WeaponData weapon) =>
        Show(weapon, isMax: true, weapon.MaxLevel, int.MaxValue, userWeaponBookDataList.GetValueOrDefault(weapon.Id)?.Limit ?? 0);

    /// <summary>
    /// Both views pass through here, so values, flag, colours and caption change together. The
    /// full-grown view comes with the weapon's highest level, int.MaxValue as experience and the
    /// limit from the player's entry, or 0 without one.
    /// </summary>
    void Show(WeaponData weapon, bool isMax, int level, int experience, int limitBreak)
    {
        weaponDetailDialog.SetWeaponData(weapon, level, experience, limitBreak, isDummy: false, blackCavar: true, isResources: false, WeaponDetailDialog.LockType.None);
        isDialogStatusMax = isMax;
        changeStatusButton.SetColor(isMax ? maxStatusButtonColor : minStatusButtonColor);
        changeStatusText.Color = isMax ? maxStatusTextColor : minStatusTextColor;
        changeStatusText.Text = Localization.GetText(LocalizeSheet.MainMenu, "BookList", isMax ? 7 : 6);
    }

    /// <summary>
    /// Takes the weapon back from the dialog, so it has to have been shown there first. Show flips
    /// the flag, and the next tap goes the other way.
    /// </summary>
    void OnClickChangeStatusButton()
    {
        if (isDialogStatusMax)
            SetDataWeaponDetailDialogLevel1(weaponDetailDialog.WeaponData);
        else
            SetDataWeaponDetailDialogLevelMax(weaponDetailDialog.WeaponData);
    }
}

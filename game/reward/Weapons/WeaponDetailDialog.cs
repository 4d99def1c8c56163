/*
 * Shows a weapon's details and runs the dialog's opening and closing. The overloads of
 * SetWeaponData lead from a player's weapon or an id to the one that takes the table's row, which
 * fills all fields and requests the pictures. Open runs only when these have arrived, and
 * InputPause spans the wait. Close starts the animation, and Leave waits for its end before it
 * switches the object off and tells the caller. The weapon's values are kept in properties, which
 * the methods that draw it read.
 */
namespace Tessaron.Util;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Weapon;
using Define = Tessaron.Define.Define;

/// <summary>All about a weapon: one of the player's, or how one of the tables would be.</summary>
public sealed partial class WeaponDetailDialog : Component
{
    /// <summary>
    /// Both must match the names in the animator: the switch that opens it, and the state in which
    /// it has finished closing.
    /// </summary>
    const string AnimationBoolNameIsOpen = "isOpen", AnimationNameNone = "None";

    /// <summary>How dark it gets behind the dialog.</summary>
    const float VeilAlpha = 0.3f;

    const float AttributeAlpha = 0.75f;

    static readonly Color lockColor = new ByteColor(242, 242, 73), unlockColor = new ByteColor(230, 234, 242);

    [Field] Image backgroundBlack;
    [Field] Animator animator;
    [Field] WeaponBaseIcon weaponIcon;

    /// <summary>Behind the weapon, in the colour of its attribute.</summary>
    [Field] Image weaponAttrabuteBackImage;

    [Field] Label nameText, rareFrameText, nowLevelText, maxLevelText;
    [Field] ProgressBar expGauge;
    [Field] ParameterList weaponParameterList;

    /// <summary>Seen when the weapon can become another one by now.</summary>
    [Field] SceneObject evolutionNew;
    [Field] Label evolutionNewText;

    /// <summary>What that will take, long before the weapon is ready for it.</summary>
    [Field] List<CommonItemIcon> evolutionCost;

    [Field] CommonButton lockButton, closeButton;
    [Field] Image lockImage;
    [Field] Sprite lockSprite, unlockSprite;

    /// <summary>
    /// Empty until Initialize has run, which takes a filled list of weapons as the sign that the
    /// tables are read.
    /// </summary>
    IReadOnlyList<WeaponData> weaponDataList = [];
    IReadOnlyList<WeaponSkillData> weaponSkillDataList = [];
    IReadOnlyList<ItemData> itemDataList = [];
    Action? closeCallback;
    Routine? closing;
    /// <summary>
    /// Held while pictures load and while the dialog closes; ended by Open, or when the object is
    /// disabled or destroyed.
    /// </summary>
    InputPause pause;

    /// <summary>What the lock on it shows; None for a weapon that can't be locked.</summary>
    public enum LockType { None, Lock, Unlock }

    public WeaponData WeaponData { get; private set; } = new();
    public int WeaponLevel { get; private set; }
    public int Experience { get; private set; }
    public int LimitBreak { get; private set; }

    /// <summary>Whether it only fills a place of a deck.</summary>
    public bool IsDummy { get; private set; }

    /// <param name="blackCavar">Whether all behind it turns darker.</param>
    /// <param name="isResources">Whether its pictures come with the program.</param>
    /// <param name="isLockAllow">Whether the weapon shows its lock, which a tap turns.</param>
    public void SetWeaponData(UserWeaponData userWeaponData, bool blackCavar, bool isResources, bool isLockAllow)
    {
        SetWeaponData(
            userWeaponData.WeaponId, userWeaponData.WeaponLevel, userWeaponData.Experience, userWeaponData.LimitBreak, userWeaponData.IsDummy, blackCavar, isResources,
            isLockAllow ? LockOf(userWeaponData) : LockType.None);
        // Set at each showing, because Close takes the action away. The overloads with a LockType
        // only show the lock and give it no action.
        lockButton.SetClick(() =>
        {
            // Changes the caller's own object, so its lists see the new state; it is saved before
            // the lock is drawn anew.
            userWeaponData.IsLock = !userWeaponData.IsLock;
            DataStore.Weapon.SaveList(userWeaponData);
            ShowLock(LockOf(userWeaponData));
        });
    }

    public void SetWeaponData(int weaponId, int weaponLevel, int experience, int limitBreak, bool isDummy, bool blackCavar, bool isResources, LockType lockType)
    {
        Initialize();
        if (weaponDataList.FirstOrDefault(weapon => weapon.Id == weaponId) is { } weapon)
            SetWeaponData(weapon, weaponLevel, experience, limitBreak, isDummy, blackCavar, isResources, lockType);
        else
            Log.Warning($"No table knows the weapon {weaponId}.");
    }

    public void SetWeaponData(WeaponData weaponData, int weaponLevel, int experience, int limitBreak, bool isDummy, bool blackCavar, bool isResources, LockType lockType)
    {
        // Callers may enter here directly, and ShowSkills and ShowEvolution need the tables. A
        // second call costs nothing.
        Initialize();
        // If the dialog is still closing, Leave would otherwise switch it off after the new weapon
        // has been filled in.
        closing?.Stop();
        (WeaponData, WeaponLevel, Experience, LimitBreak, IsDummy) = (weaponData, weaponLevel, experience, limitBreak, isDummy);
        Director.I.BackKey.AddKeyCallback(Object, Close, true);
        pause.HoldBackKey();
        ShowLock(lockType);
        backgroundBlack.Color = backgroundBlack.Color.WithAlpha(blackCavar ? VeilAlpha : 0);
        weaponIcon.SetWeaponData(weaponData, weaponLevel, limitBreak, WeaponSortType.Level);
        weaponIcon.SetIcon(isResources, weaponData);
        weaponAttrabuteBackImage.Color = ColorDefine.GetAttributeColor(weaponData.Attribute).WithAlpha(AttributeAlpha);
        rareFrameText.ShowRarity(weaponData.Rarity, weaponData.EvolutionCount);
        ShowStatus();
        ShowSkills(isResources);
        // Comes after the icon and the traits have registered their pictures, and before the
        // start, so that Open is in place however soon loading ends.
        Director.I.Resource.SetCompletedAll(Open, this);
        Director.I.Resource.StartLoadAll();
    }

    public void Close()
    {
        // A second tap during the animation must not start Leave twice, or the caller would be
        // told twice.
        if (closing is { IsRunning: true })
            return;
        // Nothing here ends this pause; that happens in OnDisabled, once Leave switches the object
        // off.
        pause.HoldBackKey();
        lockButton.SetClick(null);
        animator.SetBool(AnimationBoolNameIsOpen, false);
        closing = StartRoutine(Leave());
    }

    public void SetCloseAction(Action? action) => closeCallback = action;

    /// <summary>Reads the tables, once.</summary>
    public void Initialize()
    {
        if (weaponDataList.Count > 0)
            return;
        weaponDataList = DataStore.Weapon.LoadMaster();
        weaponSkillDataList = DataStore.WeaponSkill.LoadMaster();
        itemDataList = DataStore.Item.LoadMaster();
    }

    protected override void OnCreated() => closeButton.SetClick(Close);

    protected override void OnDisabled() => pause.End();

    protected override void OnDestroyed() => pause.End();

    /// <summary>All pictures are there.</summary>
    void Open()
    {
        pause.End();
        // If another weapon is set while the dialog is open, only its contents change, without
        // animation or sound.
        if (Object.IsActiveSelf && animator.GetBool(AnimationBoolNameIsOpen))
            return;
        Object.SiblingIndex = int.MaxValue;
        Object.IsActiveSelf = true;
        animator.SetBool(AnimationBoolNameIsOpen, true);
        Director.I.Sound.PlaySe(SeDefine.OpenDialog);
    }

    IEnumerator<Wait> Leave()
    {
        // The object must stay active until then, or the closing animation would be cut off.
        while (!animator.Current.Is(AnimationNameNone))
            yield return Wait.NextFrame;
        Object.IsActiveSelf = false;
        Director.I.BackKey.RemoveKeyCallback(Object);
        Director.I.Sound.PlaySe(SeDefine.CloseDialog);
        // Last of all, so that the caller finds the dialog gone and may show it again from here.
        closeCallback?.Invoke();
    }

    void ShowLock(LockType lockType)
    {
        // None hides the whole button, so the sprite set below doesn't matter then.
        lockButton.Object.IsActiveSelf = lockType != LockType.None;
        (lockImage.Sprite, lockImage.Color) = lockType == LockType.Lock ? (lockSprite, lockColor) : (unlockSprite, unlockColor);
    }

    void ShowStatus()
    {
        int most = WeaponData.MaxLevel;
        nameText.Text = WeaponData.WeaponName;
        nowLevelText.Text = WeaponLevel.ToString(CultureInfo.InvariantCulture);
        // The highest level is marked by a colour of its own.
        nowLevelText.Color = WeaponLevel == most ? ColorDefine.HSVToRGB(60, 70, 100, 100) : Color.White;
        maxLevelText.Text = most.ToString(CultureInfo.InvariantCulture);
        // Experience is a running total, so what the present level took is subtracted first. With
        // 350 in total, 300 for this level and 200 for the step, the bar stands at 0.25. At the
        // highest level it is simply full.
        expGauge.Value = WeaponLevel == most ? 1
            : (Experience - Define.GetLvUpTotalExp(WeaponData, WeaponLevel)) / (float)Define.GetLvUpExp(WeaponData.LevelUpBaseExp, WeaponData.LvUpExperienceRate, WeaponLevel);
        weaponParameterList.Show(Define.DescribeWeapon(WeaponData, WeaponLevel, LimitBreak));
        ShowEvolution();
    }

    /// <summary>Some forms come out later than the weapon itself.</summary>
    void ShowEvolution()
    {
        // Zero means that there is no further form; an id missing from the table is treated alike.
        var next = WeaponData.NextEvolution == 0 ? null : weaponDataList.FirstOrDefault(weapon => weapon.Id == WeaponData.NextEvolution);
        // Only the sign waits for the start time. The text and the cost below are filled in even
        // for a form still to come.
        evolutionNew.IsActiveSelf = next != null && next.StartTimeBook < Director.I.UserCommon.GetNowTime();
        if (next == null)
            return;
        evolutionNewText.Text = NextForm.Describe(next, markColor: "#C42B52");
        // The number of icons is fixed. With three icons and two items the third gets null and is
        // hidden; items beyond the icons aren't shown.
        for (int i = 0; i < evolutionCost.Count; i++)
            ShowCost(evolutionCost[i], WeaponData.EvolutionItemList.ElementAtOrDefault(i));
    }

    void ShowCost(CommonItemIcon icon, ItemPatternData? item)
    {
        icon.SetActive(item != null);
        if (item == null)
            return;
        // An item that the table lacks keeps its place and quantity, with an empty icon name.
        icon.SetImageByTypePath(item.Type, itemDataList.FirstOrDefault(row => row.Id == item.Id)?.IconName ?? "");
        icon.SetCountViewOne(item.Quantity, "{0}");
    }

    static LockType LockOf(UserWeaponData weapon) => weapon.IsLock ? LockType.Lock : LockType.Unlock;
}

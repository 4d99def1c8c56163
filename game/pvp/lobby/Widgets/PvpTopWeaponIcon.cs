namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A weapon of a basket: one of the player's, or one in a basket that the server keeps. Empty places stay pale.</summary>
public sealed class PvpTopWeaponIcon : WeaponBaseIcon
{
    /// <summary>Placeholders have ids between these two.</summary>
    public const int DummyWeaponId = 100000, SpecialWeaponId = 101000;

    public const float NormalAlpha = 1, DefaultAlpha = 0.5f;

    [Field] CommonScrollButton commonButton;
    [Field] CanvasGroup canvasGroup;

    /// <summary>Whether placeholders look like weapons.</summary>
    bool isNoneDummy;

    string weaponName = "";
    WeaponData? weaponData;
    IReadOnlyList<WeaponData>? weaponDataList;

    public CommonScrollButton CommonButton => commonButton;

    /// <summary>What is shown; at most one of them is there.</summary>
    public UserWeaponData? UserWeaponData { get; private set; }
    public DeckWeaponSlot? DeckWeaponSlot { get; private set; }

    IReadOnlyList<WeaponData> WeaponDataList => weaponDataList ??= DataStore.Weapon.LoadMaster();

    /// <param name="characterWeaponData">The hero's own weapon: what suits it glows.</param>
    /// <param name="scroll">The row that it belongs to, if any.</param>
    public void Initialize(
        IReadOnlyList<CharacterMagicSkillData> magicSkillList, IReadOnlyList<WeaponSkillData> skillDataList, CharacterWeaponData characterWeaponData,
        IReadOnlyList<WeaponData> weaponDataList, ScrollView? scroll, Action<PvpTopWeaponIcon>? detailAction)
    {
        commonButton.SetScroll(scroll);
        commonButton.SetClick(() => detailAction?.Invoke(this));
        Initialize(magicSkillList, skillDataList, characterWeaponData);
        this.weaponDataList = weaponDataList;
        if (weaponData != null)
            SetAttribureTypeMatch(weaponData);
    }

    public void SetDeckWeaponSlot(UserWeaponData userWeaponData)
    {
        (UserWeaponData, DeckWeaponSlot, isNoneDummy) = (userWeaponData, null, false);
        Show(userWeaponData.WeaponId, userWeaponData.WeaponLevel, userWeaponData.LimitBreak, DataStore.Weapon.GetWeaponSortType());
    }

    public void SetDeckWeaponSlot(DeckWeaponSlot deckWeaponSlot, WeaponSortType weaponSortType) => Show(deckWeaponSlot, weaponSortType, false);

    /// <summary>Shows placeholders like weapons, too.</summary>
    public void SetDeckWeaponSlotNoneDummy(DeckWeaponSlot deckWeaponSlot, WeaponSortType weaponSortType)
    {
        Show(deckWeaponSlot, weaponSortType, true);
        commonButton.IsEnable = true;
    }

    public void DataDelete() => (UserWeaponData, DeckWeaponSlot) = (null, null);

    public override void SetWeaponData(WeaponData weaponData, int weaponLevel, int limitBreak, WeaponSortType weaponViewType)
    {
        base.SetWeaponData(weaponData, weaponLevel, limitBreak, weaponViewType);
        bool isPlaceholder = weaponData.Id is > DummyWeaponId and < SpecialWeaponId && !isNoneDummy;
        if (isPlaceholder)
            statusText.Object.IsActiveSelf = limitBadge.IsActiveSelf = false;
        levelText.Object.IsActiveSelf = !isPlaceholder;
        canvasGroup.Alpha = isPlaceholder ? DefaultAlpha : NormalAlpha;
        commonButton.IsEnable = !isPlaceholder;
        SetIcon(false, weaponData);
    }

    /// <summary>Comes at once. A picture that was asked for before is no longer wanted.</summary>
    public override void SetIcon(bool isResources, WeaponData weaponData)
    {
        string name = weaponName = weaponData.IconName;
        SetLoading(true);
        Director.I.Resource.LoadIconWeapon(name, () =>
        {
            if (!this.IsAlive() || name != weaponName)
                return;
            SetLoading(false);
            weaponIcon.Sprite = Director.I.Resource.GetIconWeapon(name, new(0.5f), isResources);
        }, isResources);
    }

    void Show(DeckWeaponSlot slot, WeaponSortType sortType, bool isNoneDummy)
    {
        (UserWeaponData, DeckWeaponSlot, this.isNoneDummy) = (null, slot, isNoneDummy);
        Show(slot.WeaponId, slot.WeaponLevel, slot.LimitBreak, sortType);
    }

    void Show(int id, int level, int limitBreak, WeaponSortType sortType)
    {
        weaponData = WeaponDataList.FirstOrDefault(weapon => weapon.Id == id);
        Object.IsActiveSelf = weaponData != null;
        // A newer version of the game may know weapons that this one doesn't.
        if (weaponData != null)
            SetWeaponData(weaponData, level, limitBreak, sortType);
    }
}

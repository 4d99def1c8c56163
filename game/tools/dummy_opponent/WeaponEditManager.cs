/*
 * Edits the weapon slots of a deck through a button for each slot, an id field and two sliders.
 * SetData puts the deck's slots on the buttons and selects the first; from then on the sliders and
 * the id field write straight into the selected slot, and SetSkillIcon and SetWeaponStatus redraw
 * its details. Sorting makes a new list of the same slot objects, which the deck receives only
 * when Commit accepts it. Initialize comes first, as it loads the tables that the other steps
 * search.
 */
namespace Tessaron.CreatePvpDummyUser;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Tools;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>The basket of an opponent. The deck changes when the panel closes, and that it does only with at most four weapons of each kind.</summary>
public sealed class WeaponEditManager : Component
{
    /// <summary>Between them are the ids of weapons that only fill empty places.</summary>
    public const int DummyWeaponId = 100000, SpecialWeaponId = 101000;

    const int MostOfKind = 4;

    /// <summary>
    /// The position in the list is the sort key, and Commit checks the limit for these kinds.
    /// </summary>
    public static readonly IReadOnlyList<WeaponType> WeaponSort =
    [
        WeaponType.Sword, WeaponType.LargeSword, WeaponType.Spear, WeaponType.Cane, WeaponType.Bow, WeaponType.Boomerang, WeaponType.Bomb, WeaponType.Magic, WeaponType.Shield,
    ];

    public static readonly IReadOnlyList<WeaponType> DummyWeaponSort = [WeaponType.Spear, WeaponType.Shield, WeaponType.LargeSword, WeaponType.Bow, WeaponType.Sword];

    static readonly string[] magics = ["なし", "メテオ", "サンダー", "フリーズ", "ダブルボール"];

    [Field] Button backButton, sortButton;
    [Field] DeckWeaponSlotButton[] deckWeaponSlotButtonList;
    [Field] TextField idInputField;
    [Field] Button weaponSelectButton;
    [Field] Slider weaponLevelSlider, weaponLimitSlider;

    /// <summary>The first one is copied for weapons with more traits.</summary>
    [Field] List<Image> weaponMagicSkillIconList;

    [Field] Label levelText, limitText, weaponTypeText, attackText, shieldText, coolTimeText, magicText;

    /// <summary>The name of the picture that each shall show.</summary>
    readonly Dictionary<Image, string> skillIcons = [];

    List<DeckWeaponSlot> deckWeaponSlotList = [];
    DeckWeaponSlotButton? selectWeaponSlot;
    PvpDeckData pvpDeckData = new();
    IReadOnlyList<WeaponData> weaponDataList = [];
    IReadOnlyList<WeaponSkillData> weaponSkillDataList = [];

    public void Initialize(Action? onClose)
    {
        (weaponDataList, weaponSkillDataList) = (DataStore.Weapon.LoadMaster(), DataStore.WeaponSkill.LoadMaster());
        backButton.Clicked = () => Commit(onClose);
        sortButton.Clicked = () =>
        {
            // The buttons are filled again in the new order, so the selected button may now stand
            // for another slot; selecting the first one brings the details back in line.
            SetDeckWeaponSlotList(SortingList(deckWeaponSlotList));
            SetSelectWeapon(deckWeaponSlotButtonList[0]);
        };
        foreach (var button in deckWeaponSlotButtonList)
            button.Initialize(() => SetSelectWeapon(button));
        weaponSelectButton.Clicked = ChangeWeapon;
        Bind(weaponLevelSlider, levelText, "Lv.", (slot, value) => slot.WeaponLevel = value);
        Bind(weaponLimitSlider, limitText, "Limit.", (slot, value) => slot.LimitBreak = value);
    }

    public void SetData(PvpDeckData pvpDeckData)
    {
        this.pvpDeckData = pvpDeckData;
        SetDeckWeaponSlotList(pvpDeckData.WeaponSlots);
        SetSelectWeapon(deckWeaponSlotButtonList[0]);
    }

    public void SetDeckWeaponSlotList(List<DeckWeaponSlot> deckWeaponSlotList)
    {
        this.deckWeaponSlotList = deckWeaponSlotList;
        // Paired by place, and Zip ends with the shorter list: with 20 slots and 25 buttons, the
        // first 20 buttons are set.
        foreach (var (button, slot) in deckWeaponSlotButtonList.Zip(deckWeaponSlotList))
            button.SetWeaponSlot(slot);
    }

    public void SetSelectWeapon(DeckWeaponSlotButton selectWeaponSlot)
    {
        // The selected button is the one that can't be pressed. The old one is released first, so
        // selecting the same button twice still leaves it locked.
        this.selectWeaponSlot?.Button.IsUsable = true;
        this.selectWeaponSlot = selectWeaponSlot;
        selectWeaponSlot.Button.IsUsable = false;
        SetSkillIcon();
        // The selection must have changed by now: the slider handlers store into the selected
        // slot, and in the other order this slot's level could end up in the previous one.
        weaponLevelSlider.Value = selectWeaponSlot.DeckWeaponSlot.WeaponLevel;
        weaponLimitSlider.Value = selectWeaponSlot.DeckWeaponSlot.LimitBreak;
        SetWeaponStatus();
    }

    public void SetSkillIcon()
    {
        if (selectWeaponSlot is not { WeaponData.WeaponSkillList: var skills })
            return;
        // Grows the icons to the number of skills and never removes any. After a weapon with three
        // skills, one with a single skill reuses the first icon and hides the other two.
        while (weaponMagicSkillIconList.Count < skills.Count)
            weaponMagicSkillIconList.Add(weaponMagicSkillIconList[0].Copy(weaponMagicSkillIconList[0].Object.Parent));
        foreach (var (place, image) in weaponMagicSkillIconList.Index())
        {
            image.Object.IsActiveSelf = place < skills.Count;
            if (place < skills.Count)
                ShowIcon(image, weaponSkillDataList.FirstOrDefault(row => row.Id == skills[place].Id)?.IconName ?? "");
        }
    }

    public void SetWeaponStatus()
    {
        if (selectWeaponSlot is not { WeaponData: var row, DeckWeaponSlot: { WeaponLevel: var level, LimitBreak: var rings } })
            return;
        // Attack and shield exclude each other: a shield shows attack 0, and any other kind shows
        // shield 0.
        bool isShield = row.WeaponType == WeaponType.Shield;
        weaponTypeText.Text = Localization.GetText(LocalizeSheet.Define, "WeaponTypeList", (int)row.WeaponType);
        attackText.Text = Write(isShield ? 0 : Define.GetWeaponAttack(row, level, rings, 0));
        shieldText.Text = Write(isShield ? Define.GetWeaponShield(row, level, rings, 0) : 0);
        coolTimeText.Text = Write(Define.GetWeaponCoolTime(row, level, rings, 1));
        // The pattern is the index, so 2 gives the third name. A pattern outside the list, or a
        // weapon that isn't magic, gives the first.
        magicText.Text = row.WeaponType == WeaponType.Magic ? magics.ElementAtOrDefault(row.MagicPattern) ?? magics[0] : magics[0];
        // Hides skills that the level hasn't reached: one that opens at 50 is hidden at 49.
        // SetSkillIcon switches on an icon for each skill, so this has to run after it.
        foreach (var (skill, image) in row.WeaponSkillList.Zip(weaponMagicSkillIconList))
            image.Object.IsActiveSelf = level >= skill.OpenLevel;
    }

    /// <summary>Real weapons first, then by kind, rarity and strength. What is equal stays in its order.</summary>
    public List<DeckWeaponSlot> SortingList(List<DeckWeaponSlot> deckWeaponSlotList)
    {
        // False sorts before true, which puts real weapons first. Both bounds are exclusive, so
        // 100001 to 100999 count as fillers. The slots themselves aren't changed, and their
        // SlotIndex stays until Commit.
        return [.. from slot in deckWeaponSlotList
                   let row = FindRow(slot.WeaponId)
                   let isDummy = slot.WeaponId is > DummyWeaponId and < SpecialWeaponId
                   orderby isDummy, PlaceOf(row.WeaponType, isDummy ? DummyWeaponSort : WeaponSort), row.Rarity descending, AttackOf(row, slot) descending
                   select slot];

        // A kind that is missing from the order gives -1 and so comes before the listed ones.
        static int PlaceOf(WeaponType type, IReadOnlyList<WeaponType> order) => order.ToList().IndexOf(type);

        // Level 1 counts as the plain base. With base 100, rate 0.1 and level 11 the first part is
        // 200; with a limit rate of 0.2 and limit break 2 it is multiplied by 1.4, which gives
        // 280.
        static float AttackOf(WeaponData row, DeckWeaponSlot slot) =>
            (row.BaseAttack + row.BaseAttack * row.LvUpAttackRate * (slot.WeaponLevel - 1)) * (row.OverLimitAttackRate * slot.LimitBreak + 1);
    }

    static string Write(float value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Stores before redrawing, because SetWeaponStatus reads the level and limit break from the
    /// slot. With nothing selected, only the caption changes.
    /// </summary>
    void Bind(Slider slider, Label caption, string prefix, Action<DeckWeaponSlot, int> store) => slider.Changed = value =>
    {
        caption.Text = prefix + Write(value);
        if (selectWeaponSlot != null)
            store(selectWeaponSlot.DeckWeaponSlot, (int)value);
        SetWeaponStatus();
    };

    void ShowIcon(Image image, string name)
    {
        // Remembers the latest request for this image. If another weapon is chosen while a picture
        // is still loading, the callback of the earlier request finds a different name and leaves
        // the image alone.
        skillIcons[image] = name;
        Director.I.Resource.LoadMagicSkill(name, () =>
        {
            if (image.IsAlive() && skillIcons[image] == name)
                image.Sprite = Director.I.Resource.GetMagicSkill(name, new(0.5f));
        });
    }

    void ChangeWeapon()
    {
        // Text without a number is ignored, and an id that the table lacks only brings up a
        // notice; in both cases the slot keeps its weapon.
        if (ToolText.Read(idInputField.Text) is { } id)
        {
            if (weaponDataList.Any(row => row.Id == id))
                selectWeaponSlot?.SetWeaponId(id);
            else
                ToolDialogs.Note("マスターデータに存在しません");
        }
        SetSkillIcon();
        SetWeaponStatus();
    }

    void Commit(Action? onClose)
    {
        // A fifth weapon of one kind stops the closing: the panel stays open, the places aren't
        // renumbered and onClose isn't called. Fillers count by the kind in their row too.
        if (WeaponSort.Any(type => deckWeaponSlotList.Count(slot => FindRow(slot.WeaponId).WeaponType == type) > MostOfKind))
        {
            ToolDialogs.Note("同じ武器種類の武器が5本以上ある武器種類があります。");
            return;
        }
        // Sorting moves slots without renumbering them, so the places are set to 0, 1, 2 and so on
        // in list order here.
        foreach (var (place, slot) in deckWeaponSlotList.Index())
            slot.SlotIndex = place;
        pvpDeckData.WeaponSlots = deckWeaponSlotList;
        Object.IsActiveSelf = false;
        onClose?.Invoke();
    }

    /// <summary>
    /// An unknown id gives an empty row, so sorting and counting need no null test.
    /// </summary>
    WeaponData FindRow(int id) => weaponDataList.FirstOrDefault(row => row.Id == id) ?? new();
}

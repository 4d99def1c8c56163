/*
 * Lets the player tick conditions and filters weapons by those that are confirmed. Init builds the
 * buttons and has to run first. Ticks change only tempUsingFilterDataList, which OpenDialog fills
 * from UsingFilterDataList; confirming copies it back and calls filterCallback.
 * GetFilterWeaponList and the count read the confirmed list alone, so closing without confirming
 * changes nothing.
 */
namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using static Tessaron.MainMenu.FilterButtonSettings;

/// <summary>Narrows the lists of weapons of a screen. What is ticked counts once it is confirmed.</summary>
public sealed class WeaponFilterDialog : CommonDialog
{
    [Field] ScrollView scroll;
    [Field] CommonButton resetBtn, okBtn;
    [Field] SceneObject attributeParent, skillParent;
    [Field] WeaponFilterCheckButton buttonPfb;

    /// <summary>
    /// A button's position here is the index that its check box reports, so the order must not
    /// change after Init.
    /// </summary>
    readonly List<WeaponFilterCheckButton> buttonList = [];

    /// <summary>What counts if the player chooses nothing.</summary>
    readonly List<FilterButtonData> defaultFilterDataList = [];

    /// <summary>
    /// Null until Init has run, which is how a second call is recognised.
    /// </summary>
    List<FilterButtonData>? filterDataList;

    /// <summary>What is ticked while the dialog is open.</summary>
    List<FilterButtonData> tempUsingFilterDataList = [];

    Action? filterCallback;

    public List<FilterButtonData> UsingFilterDataList { get; private set; } = [];

    /// <summary>Builds the dialog, once.</summary>
    public void Init()
    {
        if (filterDataList != null)
            return;
        filterDataList = new FilterButtonSettings().FilterDataList;
        // Overwrites what was confirmed. SetUsingFilterDataList therefore belongs after Init;
        // before it there are no buttons to match either, and the result would be empty.
        UsingFilterDataList = [.. defaultFilterDataList];
        resetBtn.SetClick(OnClickReset);
        okBtn.SetClick(OnClickFilterButton);
        // Only attributes and skills get buttons here. Conditions of other kinds can't be ticked,
        // and SetUsingFilterDataList drops them.
        AddButtons(FilterContent.Attribute, attributeParent);
        AddButtons(FilterContent.MagicSkill, skillParent);
        for (int i = 0; i < buttonList.Count; i++)
            buttonList[i].CheckBox.SetClick(i, OnClickFilterButton);
        ShowTicks(UsingFilterDataList);
    }

    public override void OpenDialog()
    {
        base.OpenDialog();
        scroll.Enabled = true;
        // A copy, so that ticks don't touch the confirmed list. Ticks left from a visit without
        // confirmation are lost here.
        tempUsingFilterDataList = [.. UsingFilterDataList];
        ShowTicks(tempUsingFilterDataList);
    }

    public override void CloseDialog()
    {
        base.CloseDialog();
        scroll.Enabled = false;
    }

    /// <summary>
    /// Adds a condition only if it is missing. So none stands twice, one Remove is enough to untick
    /// it, and GetFilterCount counts it once.
    /// </summary>
    public void OnClickFilterButton(bool isOn, int buttonIndex)
    {
        var data = buttonList[buttonIndex].ButtonData;
        if (!isOn)
            tempUsingFilterDataList.Remove(data);
        else if (!tempUsingFilterDataList.Contains(data))
            tempUsingFilterDataList.Add(data);
    }

    /// <summary>
    /// Clears the ticks only. The lists on the screen stay narrowed until the player confirms.
    /// </summary>
    public void OnClickReset()
    {
        tempUsingFilterDataList = [.. defaultFilterDataList];
        ShowTicks(tempUsingFilterDataList);
    }

    /// <summary>Confirms. The list that hears of it closes the dialog.</summary>
    public void OnClickFilterButton()
    {
        // Must be set before the callback, which may filter by it at once. The copy keeps later
        // ticks out.
        UsingFilterDataList = [.. tempUsingFilterDataList];
        filterCallback?.Invoke();
    }

    public void SetFilterOkButtonAction(Action? callback) => filterCallback = callback;

    /// <summary>Takes over the conditions of an earlier visit, as far as there are buttons for them.</summary>
    public void SetUsingFilterDataList(List<FilterButtonData> list) =>
        UsingFilterDataList = [.. buttonList.Select(button => button.ButtonData).Where(list.Contains)];

    public bool GetFilterIsOn() => GetFilterCount() != 0;

    /// <summary>
    /// Conditions beyond the default, which is empty: with Fire and one skill confirmed it is 2.
    /// </summary>
    public int GetFilterCount() => UsingFilterDataList.Count - defaultFilterDataList.Count;

    /// <summary>Conditions of one kind are alternatives; kinds restrict each other. Placeholders never stay.</summary>
    public IEnumerable<UserWeaponData> GetFilterWeaponList(IEnumerable<UserWeaponData> weapons)
    {
        var store = WeaponBehaviourManager.I;
        // A lookup gives an empty group for a kind that wasn't chosen, so the sets below need no
        // check. An empty set means no restriction.
        var conditions = UsingFilterDataList.ToLookup(data => data.filterContent);
        var rarities = conditions[FilterContent.Rarity].Select(data => data.rarity).ToHashSet();
        var attributes = conditions[FilterContent.Attribute].Select(data => data.attribute).ToHashSet();
        var skills = conditions[FilterContent.MagicSkill].Select(data => (int)data.skill).ToHashSet();
        bool isLimit = conditions[FilterContent.Limit].Any(), isReady = conditions[FilterContent.AbleEvolution].Any();
        // Restricts only if exactly one of the two is chosen. Both together allow every weapon,
        // just like neither.
        int? evolution = conditions[FilterContent.Evolution].ToList() is [{ evolution: 0 or 1 } only] ? only.evolution : null;
        // Runs only when the result is enumerated, but with the conditions as they were at the
        // call. Placeholders are dropped before their row is looked up.
        return weapons.Where(weapon => !weapon.IsDummy && IsWanted(weapon, store.GetWeapon(weapon.WeaponId)));

        // Every line must hold. Evolution counts are cut to 0 or 1, so a weapon that evolved 3
        // times matches the condition 1. For skills, one match among those of the weapon is
        // enough.
        bool IsWanted(UserWeaponData weapon, WeaponData row) =>
            (rarities.Count == 0 || rarities.Contains(row.Rarity))
            && (!isLimit || weapon.LimitBreak > 0)
            && (evolution == null || evolution == Math.Min(1, row.EvolutionCount))
            && (!isReady || CheckCanEvo(weapon))
            && (attributes.Count == 0 || attributes.Contains(row.Attribute))
            && (skills.Count == 0 || row.WeaponSkillList.Exists(skill => skills.Contains(skill.Id)));
    }

    /// <summary>Whether the weapon has grown up and its next form is there. What that costs doesn't matter.</summary>
    public bool CheckCanEvo(UserWeaponData userWeapon)
    {
        var store = WeaponBehaviourManager.I;
        var row = store.GetWeapon(userWeapon.WeaponId);
        // The next form is looked up only for a weapon at its highest level.
        return userWeapon.WeaponLevel == row.MaxLevel && store.FindNextForm(row) != null;
    }

    /// <summary>
    /// Appends to buttonList, so the order of the calls in Init decides the indices. filterDataList
    /// must be set by then.
    /// </summary>
    void AddButtons(FilterContent content, SceneObject parent)
    {
        foreach (var data in filterDataList!.Where(data => data.filterContent == content))
        {
            var button = buttonPfb.Copy(parent);
            button.SetData(data);
            buttonList.Add(button);
        }
    }

    /// <summary>
    /// Compares conditions by value, so it doesn't matter which list the records come from.
    /// </summary>
    void ShowTicks(List<FilterButtonData> chosen)
    {
        foreach (var button in buttonList)
            button.CheckBox.SetOnOff(chosen.Contains(button.ButtonData));
    }
}

/*
 * Lets the player tick conditions and hands the matching weapons of the stock, sorted, to the
 * callback given to Init. Init builds the conditions and must run before OpenDialog, which picks
 * the default ones out of them by index. Each tick adds or removes a condition in
 * usingFilterDataList, and SortRefineList reads that list once OK has been pressed and the dialog
 * closes.
 */
namespace Tessaron.Weapon.WeaponUp;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using static Tessaron.MainMenu.FilterButtonSettings;

/// <summary>Asks what may be chosen automatically. Plain weapons come first.</summary>
public class WeaponAutoDialogUp : CommonDialog
{
    /// <summary>Ticked at each opening: Normal and Rare, of level 1, without rings and in their first form.</summary>
    static readonly int[] DefaultConditions = [0, 1, 5, 6, 7];

    /// <summary>One for each condition.</summary>
    [Field] List<SelectCheckBox> buttonList;

    [Field] CommonButton okBtn;

    readonly List<FilterButtonData> usingFilterDataList = [];
    IReadOnlyList<FilterButtonData> conditionsLsit = [];

    /// <param name="filterCallback">Gets the weapons that may be chosen, those to be chosen first in front.</param>
    public void Init(Action<IEnumerable<UserWeaponData>> filterCallback)
    {
        conditionsLsit = CreatFilterConditions();
        for (int i = 0; i < buttonList.Count; i++)
            buttonList[i].SetClick(i, OnClickFilterButton);
        okBtn.SetClick(() =>
        {
            // Only OK sets this action, so closing the dialog in another way hands over nothing.
            SetCloseAction(() => filterCallback(SortRefineList()));
            CloseDialog();
        });
    }

    public override void OpenDialog()
    {
        base.OpenDialog();
        // Drops the action that an earlier OK left behind; otherwise a later cancel would choose
        // weapons again.
        SetCloseAction(null);
        usingFilterDataList.Clear();
        usingFilterDataList.AddRange(DefaultConditions.Select(index => conditionsLsit[index]));
        for (int i = 0; i < buttonList.Count; i++)
            buttonList[i].SetOnOff(DefaultConditions.Contains(i));
    }

    public void OnClickFilterButton(bool isOn, int buttonIndex)
    {
        var condition = conditionsLsit[buttonIndex];
        // Removing first keeps a condition from standing in the list twice if its button reports
        // "on" again, as it may after the defaults were filled in.
        usingFilterDataList.Remove(condition);
        if (isOn)
            usingFilterDataList.Add(condition);
    }

    /// <summary>Of the weapons that the stock shows now.</summary>
    public IEnumerable<UserWeaponData> SortRefineList()
    {
        var store = WeaponBehaviourManager.I;
        // The ticks are grouped here at once, while the query below runs only when the result is
        // enumerated.
        var ticked = usingFilterDataList.ToLookup(condition => condition.filterContent);
        // A stock without a list counts as empty. Rarity outweighs level in the order: with the
        // level unticked, a Normal weapon of level 3 comes before a Rare one of level 1.
        return (WeaponUpManager.I.Stock.WeaponList ?? [])
            .Select(weapon => (User: weapon, Master: store.GetWeapon(weapon.WeaponId)))
            .Where(weapon =>
                IsOneOf(FilterContent.Rarity, condition => condition.rarity == weapon.Master.Rarity)
                && IsOneOf(FilterContent.Level, condition => condition.lv == weapon.User.WeaponLevel)
                && IsOneOf(FilterContent.Limit, _ => weapon.User.LimitBreak == 0)
                && IsOneOf(FilterContent.Evolution, condition => condition.evolution == weapon.Master.EvolutionCount))
            .OrderBy(weapon => weapon.Master.Rarity).ThenBy(weapon => weapon.User.WeaponLevel)
            .ThenBy(weapon => weapon.User.LimitBreak).ThenBy(weapon => store.GetPrice(weapon.User))
            .Select(weapon => weapon.User);

        // Ticks of one kind widen the choice, different kinds narrow it, and a kind without a tick
        // doesn't restrict. With Normal, Rare and level 1 ticked, a weapon must be of either
        // rarity and of level 1.
        bool IsOneOf(FilterContent content, Func<FilterButtonData, bool> isMet) => !ticked.Contains(content) || ticked[content].Any(isMet);
    }

    /// <summary>
    /// The order is fixed by DefaultConditions and by the order of buttonList. Five rarities take 0
    /// to 4, then come level at 5, limit at 6 and evolution at 7; one more rarity would shift the
    /// last three.
    /// </summary>
    static List<FilterButtonData> CreatFilterConditions() =>
    [
        .. Enum.GetValues<Rarity>().Where(rarity => rarity != Rarity.None).Select(rarity => new FilterButtonData { filterContent = FilterContent.Rarity, rarity = rarity }),
        new() { filterContent = FilterContent.Level, lv = 1 },
        new() { filterContent = FilterContent.Limit },
        new() { filterContent = FilterContent.Evolution, evolution = 0 },
    ];
}

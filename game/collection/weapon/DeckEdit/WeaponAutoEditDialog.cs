namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using static Tessaron.MainMenu.FilterButtonSettings;

/// <summary>Offers to fill the deck: with the best weapons of all, or of one attribute.</summary>
public class WeaponAutoEditDialog : CommonDialog
{
    /// <summary>One for each condition.</summary>
    [Field] List<ImageSelectionButton> buttonList;

    IReadOnlyList<FilterButtonData> conditionsLsit = [];
    Action<List<UserWeaponData>>? filterCallback;

    /// <param name="filterCallback">Gets the weapons that may come in.</param>
    public void Init(Action<List<UserWeaponData>>? filterCallback)
    {
        this.filterCallback = filterCallback;
        conditionsLsit =
        [
            new(), .. AttributeSortDic.Keys.Select(attribute => new FilterButtonData { filterContent = FilterContent.Attribute, attribute = attribute }),
        ];
        for (int i = 0; i < buttonList.Count; i++)
            buttonList[i].Init(i, OnClickButton);
    }

    public override void OpenDialog()
    {
        IsBakckey = DeckEditTutorialManager.I.Tutorial == null;
        base.OpenDialog();
        SetCloseAction(null);
    }

    /// <summary>Fills the deck as soon as the dialog has gone.</summary>
    public void OnClickButton(int buttonIndex)
    {
        var condition = conditionsLsit[buttonIndex];
        SetCloseAction(() => filterCallback?.Invoke(FindCandidates(condition)));
        CloseDialog();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetOpenAction(() => DeckEditTutorialManager.I.Tutorial?.Step4());
    }

    /// <summary>Only what the list shows now.</summary>
    static List<UserWeaponData> FindCandidates(FilterButtonData condition) => (WeaponDeckManager.I.Stock.WeaponList ?? []).FindAll(weapon =>
        condition.filterContent == FilterContent.None || WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId).Attribute == condition.attribute);
}

/*
 * Wires the page's controls once, at the start, so that taps show a choice with no stored data
 * behind it. Grouped buttons get their index and a shared callback, which turns others off and the
 * chosen one on; corners and tabs go through Connect, columns and orders through methods of their
 * own. The remaining controls pass a tap straight to a neighbour or a label.
 */
namespace Tessaron.Gallery;

using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>Buttons of which one is chosen, and what else a tap switches.</summary>
public sealed class ChoicePage : Component
{
    public List<CommonSelectionButton> Corners, Tabs;
    public List<StretcSelectionButton> Columns;
    public List<ToggleButton> Toggles;
    public List<ImageSelectionButton> Orders;
    public List<LanguageButton> Languages;
    public SortFilterButton Order;
    public SelectCheckBox Filter;
    public SingleClickButton Once;
    public GrayScaleButton Gray;
    public CheckBox Affordable;
    public IdInputFieldGroup Id;
    public Label IdText;

    int clicks;

    protected override void OnStarted()
    {
        Connect(Corners);
        Connect(Tabs);
        for (int i = 0; i < Columns.Count; i++)
            Columns[i].Init(i, ChooseColumn);
        Columns[0].SetOn();
        for (int i = 0; i < Orders.Count; i++)
            Orders[i].Init(i, ChooseOrder);
        // Takes the same path as a tap, so the page starts with the first order on; an empty list
        // would throw here.
        ChooseOrder(0);
        foreach (var language in Languages)
        {
            // Compares by LocalizeType, so one tap sets the chosen language active and the others
            // inactive in a single pass.
            language.SetClick(type => Languages.ForEach(other => other.SetActive(other.LocalizeType == type)));
            language.SetActive(language == Languages[0]);
        }
        Toggles[0].SetClick(() => Toggles[1].SetTurnOff());
        Toggles[1].SetClick(() => Toggles[0].SetTurnOff());
        Toggles[0].SetOn();
        Toggles[1].SetOff();
        Filter.SetClick(0, (isOn, _) => Order.SetSprite(isOn));
        // Counts up before it writes, so the first tap shows "Once: 1".
        Once.SetClick(() => Once.SetText($"Once: {++clicks}"));
        Affordable.SetClick(isOn => Gray.SetGrayEnabled(!isOn));
        Id.SetCompleteCallBack(id => IdText.Text = $"{id} is whole.", () => IdText.Text = "Nine signs, please.");
    }

    static void Connect(List<CommonSelectionButton> buttons)
    {
        for (int i = 0; i < buttons.Count; i++)
            buttons[i].Init(i, Choose);
        buttons[0].ClickAction();

        // Holds on to the list of its own Connect call, so a tap among the corners leaves the tabs
        // alone. Turning all off has to come first, or the chosen button would go dark again.
        void Choose(int chosen)
        {
            foreach (var button in buttons)
                button.SetOff();
            buttons[chosen].SetOn();
        }
    }

    void ChooseColumn(int chosen)
    {
        foreach (var button in Columns)
            if (!button.IsEnable)
                button.SetOff();
        Columns[chosen].SetOn();
    }

    void ChooseOrder(int chosen)
    {
        foreach (var button in Orders)
            button.SetOff();
        Orders[chosen].SetOn();
    }
}

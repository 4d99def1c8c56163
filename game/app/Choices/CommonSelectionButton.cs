namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>One of several choices, such as a tab. The chosen one shows it by its colour and takes no more taps.</summary>
public class CommonSelectionButton : CommonScrollButton
{
    public static readonly Color DefaultOnColor = ColorDefine.ChosenButton;
    public static readonly Color DefaultOffColor = ColorDefine.OtherChoiceButton;
    public static readonly Color DefaultDisableColor = ColorDefine.ClosedChoiceButton;

    /// <summary>Seen only while it is chosen, or only while it isn't.</summary>
    [Field] SceneObject? onLook, offLook;

    Choice choice;
    bool isOut;
    Color onColor = DefaultOnColor, offColor = DefaultOffColor, disableColor = DefaultDisableColor;

    /// <param name="name">Null leaves the caption of the template.</param>
    /// <param name="onColor">Like the others: clear for the usual one.</param>
    public void Init(int buttonIndex, Action<int>? clickIdCallback, string? name = null, Color onColor = default, Color offColor = default, Color disableColor = default)
    {
        choice = new(buttonIndex, clickIdCallback);
        this.onColor = Choose(onColor, this.onColor);
        this.offColor = Choose(offColor, this.offColor);
        this.disableColor = Choose(disableColor, this.disableColor);
        if (name != null)
            SetName(name);
        SetClick(ClickAction);
        SetOff();
    }

    /// <summary>What a tap does; also chooses from code.</summary>
    public void ClickAction() => choice.Make();

    public virtual void SetOn() => Show(onColor, isOn: true);

    public virtual void SetOff() => Show(offColor);

    public void SetBtnDisable() => Show(disableColor, isOut: true);

    public void SetName(string name) => SetText(name);

    public void SetOnColor(Color color) => onColor = color;

    public void SetOffColor(Color color) => offColor = color;

    public void SetDisableColor(Color color) => disableColor = color;

    protected override bool LooksDisabled => isOut;

    void Show(Color color, bool isOn = false, bool isOut = false)
    {
        this.isOut = isOut;
        if (onLook.IsAlive())
            onLook.IsActiveSelf = isOn;
        if (offLook.IsAlive())
            offLook.IsActiveSelf = !isOn;
        SetColor(color);
        IsEnable = !isOn && !isOut;
    }

    static Color Choose(Color wanted, Color usual) => wanted == Color.Clear ? usual : wanted;
}

/*
 * Lets a new player type a name or draw a random one. Each change of the field recolours the two
 * buttons, and TakeName either refuses the name and stays open, or stores it, calls back and
 * closes. The word lists are loaded in OnCreated, before either button can use them.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks a new player for a name and saves it.</summary>
public sealed class UserNameDialog : CommonDialog
{
    /// <summary>In Shift_JIS, where wide letters count two.</summary>
    public const int MaxNameByte = 24;

    [Field] CommonButton okButton, randomButton;
    [Field] TextField inputField;

    readonly TabooWordCheck tabooWordCheck = new();
    readonly ChooseRandomName chooseRandomName = new();
    Action? completedCallBack;

    bool IsBlank => TextRules.IsBlank(inputField.Text);

    public void Init(Action? completedCallBack) => this.completedCallBack = completedCallBack;

    protected override void OnCreated()
    {
        base.OnCreated();
        IsBakckey = false;
        tabooWordCheck.Init();
        chooseRandomName.Init();
        PublicLine.Restrict(inputField, MaxNameByte);
        // Added with += so that handlers already on the field stay.
        inputField.Changed += _ => ShowWayOn();
        okButton.SetClick(TakeName);
        var language = DataStore.User.GetLocalize();
        randomButton.SetClick(() =>
        {
            // Has to be read before the field is filled, as it would be false afterwards. Only the
            // first draw moves the focus to OK; whoever draws again stays on the random button.
            bool isFirst = IsBlank;
            inputField.Text = chooseRandomName.GetRandomName(inputField.Text, language);
            if (isFirst)
                KeyFocus.GoTo(okButton.Object);
        });
        SetCloseAction(Object.Destroy);
    }

    /// <summary>Small children only tap gold: without a name that is the button that thinks of one.</summary>
    void ShowWayOn()
    {
        randomButton.SetColor(IsBlank ? ColorDefine.YesButton : ColorDefine.DefaultButton);
        okButton.SetColor(IsBlank ? ColorDefine.DefaultButton : ColorDefine.YesButton);
    }

    void TakeName()
    {
        string name = inputField.Text;
        // The field is emptied on refusal, which makes the random button the highlighted one
        // again.
        if (IsBlank || tabooWordCheck.IsMatch(name))
        {
            inputField.Text = "";
            Director.I.Dialog.OpenDialog(null, Localization.GetText(LocalizeSheet.MainMenu, "AccountCreate", 3), Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null);
            return;
        }
        // Stored before the callback, which can therefore read the new name.
        DataStore.User.SetUserName(name);
        completedCallBack?.Invoke();
        CloseDialog();
    }
}

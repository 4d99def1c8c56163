/*
 * Lets a new player choose a language or open the dialog that takes over an existing account. Init
 * marks the current language, a tap on a language button switches texts and mark together, and the
 * change button hands the marked language to the callback and closes. The marks on the buttons are
 * the only record of the choice.
 */
namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The first question to a new player. Who has an account already can bring it from another device.</summary>
public sealed class TutorialLanguageDialog : CommonDialog
{
    [Field] List<LanguageButton> languageButtonList;
    [Field] CommonButton languageChangeButton, modelChangeInputButton;
    [Field] ModelChangeInputDialog modelChangeInputDialogPfb;
    [Field] SceneObject modelChangeInputDialogParent;

    ModelChangeInputDialog? modelChangeInputDialog;
    Action<LocalizeType>? completedCallBack;

    /// <param name="completedCallBack">Gets the language; storing it is left to the caller.</param>
    public void Init(Action<LocalizeType> completedCallBack, LocalizeType currentLanguage)
    {
        this.completedCallBack = completedCallBack;
        // Goes the same way as a tap, so texts and marks agree from the start.
        OnClickLanguageButton(currentLanguage);
    }

    /// <summary>The dialog speaks it at once.</summary>
    public void OnClickLanguageButton(LocalizeType type)
    {
        Texts.Language = Define.Localize(type);
        foreach (var button in languageButtonList)
            button.SetActive(button.LocalizeType == type);
    }

    public void OnClickLanguageChangeButton()
    {
        // Reads the choice back from the marks. If no button is active, as when the current
        // language has none, English is reported.
        completedCallBack?.Invoke(languageButtonList.Find(button => button.IsActive)?.LocalizeType ?? LocalizeType.English);
        CloseDialog();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        IsBakckey = false;
        foreach (var button in languageButtonList)
            button.SetClick(OnClickLanguageButton);
        languageChangeButton.SetClick(OnClickLanguageChangeButton);
        modelChangeInputButton.SetClick(BringAccount);
        SetCloseAction(Object.Destroy);
    }

    void BringAccount()
    {
        // The copy is made at the first request and used again while it lives; OpenDialog empties
        // its fields each time.
        if (!modelChangeInputDialog.IsAlive())
            modelChangeInputDialog = modelChangeInputDialogPfb.Copy(modelChangeInputDialogParent);
        modelChangeInputDialog.OpenDialog();
    }
}

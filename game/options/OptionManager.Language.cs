/*
 * Lets the player mark a language in a dialog and takes it over once the server has accepted it.
 * The choice is held by the buttons alone: one method activates the matching LanguageButton, and
 * OnClickLanguageChangeButton looks for the active one. Local data and texts change in the success
 * callback, so a failed request leaves the old language in place.
 */
namespace Tessaron.Option;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Util;

// The language of the game, in which friends see the player's name, too.
public sealed partial class OptionManager
{
    [Field] CommonButton languageButton, languageChangeButton;
    [Field] CommonDialog languageDialog;
    [Field] List<LanguageButton> languageButtonList;

    void BindLanguage()
    {
        languageButton.SetClick(OnClickLanguageButton);
        foreach (var button in languageButtonList)
            button.SetClick(OnClickLanguageButton);
        languageChangeButton.SetClick(OnClickLanguageChangeButton);
    }

    void OnClickLanguageButton()
    {
        OnClickLanguageButton(DataStore.User.GetLocalize());
        languageDialog.OpenDialog();
    }

    void OnClickLanguageButton(LocalizeType localizeType)
    {
        languageButtonList.ForEach(button => button.SetActive(button.LocalizeType == localizeType));
        languageChangeButton.IsEnable = localizeType != DataStore.User.GetLocalize();
    }

    void OnClickLanguageChangeButton()
    {
        // English stands in when no button is active, as when the stored language has none in the
        // list.
        var chosen = languageButtonList.Find(button => button.IsActive)?.LocalizeType ?? LocalizeType.English;
        if (chosen == DataStore.User.GetLocalize())
            return;
        UserRestClient.UpdateLocalizeType(chosen, () =>
        {
            DataStore.User.SetLocalize(chosen);
            Texts.Language = Define.Localize(chosen);
            // Marks the language again now that it is stored, which disables the change button.
            OnClickLanguageButton(chosen);
        }, OpenErrorDialog);
    }
}

/*
 * Shows the player's name and icon and lets the name be changed. OnClickNameChange checks the
 * text, sends it to the server, and then has ChangePvpUserName refresh the duel data if there is
 * an entry. Only when that chain has completed does TakeName store the name and update what is on
 * the screen. Errors from any of the requests end in OpenErrorDialog.
 */
namespace Tessaron.Option;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Util;

// The name by which others know the player.
public sealed partial class OptionManager
{
    [Field] CommonButton userNameButton, nameChangeButton, randomNameChangeButton;
    [Field] CommonDialog userNameDialog;
    [Field] TextField userNameInpuField;

    /// <summary>The face of the hero whom the player has chosen.</summary>
    [Field] CharacterIcon userIcon;

    readonly TabooWordCheck tabooWordCheck = new();
    readonly ChooseRandomName chooseRandomName = new();

    void BindName()
    {
        // Both helpers need their Init before the dialog's buttons can use them.
        tabooWordCheck.Init();
        chooseRandomName.Init();
        userNameButton.SetText(DataStore.User.GetUserName());
        userNameButton.SetClick(OnClickUserNameButton);
        int hero = DataStore.Character.GetSelectedCharacterId();
        // When the table has no row for the chosen hero, the icon stays as it is.
        if (DataStore.Character.LoadMaster().Find(row => row.Id == hero) is { } row)
            userIcon.SetSpriteByPath(row.IconName);
        PublicLine.Restrict(userNameInpuField, UserNameDialog.MaxNameByte);
        nameChangeButton.SetClick(OnClickNameChange);
        // A random name only fills the field; it is sent like a typed one, with the change button.
        randomNameChangeButton.SetClick(() =>
            userNameInpuField.Text = chooseRandomName.GetRandomName(userNameInpuField.Text, DataStore.User.GetLocalize()));
    }

    void OnClickUserNameButton()
    {
        // Filled anew on each opening, so that an abandoned edit doesn't come back.
        userNameInpuField.Text = DataStore.User.GetUserName();
        userNameDialog.OpenDialog();
    }

    void OnClickNameChange()
    {
        string name = userNameInpuField.Text;
        // Refused before BeginLoading, so there is no loading dialog to end on this path.
        if (TextRules.IsBlank(name) || tabooWordCheck.IsMatch(name))
        {
            TellOfName("AccountCreate", 3);
            return;
        }
        // Stays up for the whole chain, which takes from one to four requests; TakeName ends it on
        // success.
        BeginLoading();
        UserRestClient.ChangeUserName(name, () => ChangePvpUserName(() => TakeName(name), OpenErrorDialog), OpenErrorDialog);
    }

    /// <summary>Lets the duels know the new name, if the player is in the present league.</summary>
    static void ChangePvpUserName(Action onComplete, Action<int> onError)
    {
        // Missing duel data counts like not having entered: there is nothing to refresh, and the
        // change goes on as a success.
        if (DataStore.PvpBattle.GetPvpData() is not { IsPvpEntry: true })
        {
            onComplete();
            return;
        }
        PvpRestClient.GetPvpOwnData(own => PvpRestClient.GetPvpLeagueData(own.PvpClassType, league => Refresh(own, league), onError), onError);

        void Refresh(PvpOwnUserData own, PvpLeagueData league)
        {
            // Different tokens or an order below 1 mean that there is no entry in the present
            // league, so the update is left out. Otherwise class and points go back just as they
            // were fetched.
            if (own.UpdateToken != league.UpdateToken || own.ClassOrder < 1)
                onComplete();
            else
                PvpRestClient.UpdatePvpOwnData(own.PvpClassType, own.BattlePoint, isRefreshToken: false, onComplete, onError);
        }
    }

    void TakeName(string name)
    {
        DataStore.User.SetUserName(name);
        userNameButton.SetText(name);
        CommonBehaviourManager.I.Header!.UserInfoTag.SetInfoView();
        Director.I.Dialog.EndLoading();
        TellOfName("OptionList", 22);
    }

    static void TellOfName(string key, int index) => Director.I.Dialog.OpenDialog(
        Localization.GetText(LocalizeSheet.MainMenu, "OptionList", 2), Localization.GetText(LocalizeSheet.MainMenu, key, index),
        Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null);
}

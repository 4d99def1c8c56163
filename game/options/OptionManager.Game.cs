/*
 * Connects two buttons of the settings with their dialogs. BindGame sets the handlers when the
 * sheet is built, and a click just opens the dialog; no setting is read or stored here.
 */
namespace Tessaron.Option;

using Tessaron.Engine;
using Tessaron.Util;

// How the game sounds and is steered.
public sealed partial class OptionManager
{
    [Field] CommonButton soundButton, battleButtonSettingButton;
    [Field] SoundDialog soundDialog;
    [Field] BattleButtonSettingDialog battleButtonSettingDialog;

    void BindGame()
    {
        soundButton.SetClick(OnClickSoundButton);
        battleButtonSettingButton.SetClick(OnClickBattleButtonSettingButton);
    }

    void OnClickSoundButton() => soundDialog.OpenDialog();

    void OnClickBattleButtonSettingButton() => battleButtonSettingDialog.OpenDialog();
}

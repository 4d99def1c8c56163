namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Chooses on which side the jump button stands, if there is one. Only OK keeps the choice.</summary>
public sealed class BattleButtonSettingDialog : CommonDialog
{
    [Field] SettingChoice controllerSettingType;
    [Field] CommonButton oKButton;

    public override void OpenDialog()
    {
        controllerSettingType.Value = (int)DataStore.Battle.GetControllerSetting();
        base.OpenDialog();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        oKButton.SetClick(() =>
        {
            DataStore.Battle.SaveControllerSetting((ControllerSettingType)controllerSettingType.Value);
            CloseDialog();
        });
    }
}

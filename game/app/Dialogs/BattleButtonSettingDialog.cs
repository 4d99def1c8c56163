namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Chooses on which side the jump button stands, if there is one. Only OK keeps the choice.</summary>
public sealed class BattleButtonSettingDialog : CommonDialog
{
    [Field] CommonButton rightJumpSettingButton, leftJumpSettingButton, noneFixSettingButton, oKButton;

    /// <summary>Each is seen while its choice is taken.</summary>
    [Field] SceneObject rightJumpSettingMark, leftJumpSettingMark, noneFixSettingMark;

    ControllerSettingType controllerSettingType;

    public override void OpenDialog()
    {
        Choose(DataStore.Battle.GetControllerSetting());
        base.OpenDialog();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        rightJumpSettingButton.SetClick(() => Choose(ControllerSettingType.JumpRight));
        leftJumpSettingButton.SetClick(() => Choose(ControllerSettingType.JumpLeft));
        noneFixSettingButton.SetClick(() => Choose(ControllerSettingType.Hide));
        oKButton.SetClick(() =>
        {
            DataStore.Battle.SaveControllerSetting(controllerSettingType);
            CloseDialog();
        });
    }

    void Choose(ControllerSettingType choice)
    {
        controllerSettingType = choice;
        rightJumpSettingMark.IsActiveSelf = choice == ControllerSettingType.JumpRight;
        leftJumpSettingMark.IsActiveSelf = choice == ControllerSettingType.JumpLeft;
        noneFixSettingMark.IsActiveSelf = choice == ControllerSettingType.Hide;
    }
}

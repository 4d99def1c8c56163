/*
 * Edits the battle settings on a working copy: OpenDialog fills the controls from
 * DataStore.Battle, the player changes them, and the OK button calls Save before it closes the
 * dialog. SetDisplayOption chooses which options can be seen, but loading and saving cover all of
 * them regardless.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>How a battle sounds, what it shows and where its buttons stand. Sounds change at once, all else when the battle goes on; only OK keeps any of it.</summary>
public sealed class BattleOptionDialog : CommonDialog
{
    [Field] SliderButton playTimeButton, enemyTagButton;
    [Field] VolumeSliders volumes;
    [Field] SettingChoice controllerSettingType, technicalAttackSettingType;
    [Field] CommonButton oKButton;

    // Each of these is left out where it has no use.
    [Field] SceneObject playTimeOptionObject, soundOptionObject, controllerOptionObject, enemyTagOptionObject, technicalAttackOptionObject;

    /// <summary>
    /// Hold the two switches until Save; OpenDialog overwrites them, so changes without OK are gone
    /// when it opens next.
    /// </summary>
    bool isDisplayPlayTime, isDisplayEnemyTag;

    /// <summary>
    /// Each option is one bit, so they can be combined: PlayTime | Sound is 3 and hides the other
    /// three.
    /// </summary>
    [Flags]
    public enum OptionType
    {
        PlayTime = 1,
        Sound = 2,
        Controll = 4,
        EnemyTag = 8,
        TechnicalAttackButton = 16,
        All = PlayTime | Sound | Controll | EnemyTag | TechnicalAttackButton,
    }

    public void SetDisplayOption(OptionType optionType)
    {
        playTimeOptionObject.IsActiveSelf = optionType.HasFlag(OptionType.PlayTime);
        soundOptionObject.IsActiveSelf = optionType.HasFlag(OptionType.Sound);
        controllerOptionObject.IsActiveSelf = optionType.HasFlag(OptionType.Controll);
        enemyTagOptionObject.IsActiveSelf = optionType.HasFlag(OptionType.EnemyTag);
        technicalAttackOptionObject.IsActiveSelf = optionType.HasFlag(OptionType.TechnicalAttackButton);
    }

    public override void OpenDialog()
    {
        base.OpenDialog();
        volumes.Load();
        // The field is set along with the button, so that Save writes the stored value back when
        // the player doesn't touch it.
        playTimeButton.Initialize(isDisplayPlayTime = DataStore.Battle.IsPlayTimeDisplay());
        enemyTagButton.Initialize(isDisplayEnemyTag = DataStore.Battle.IsEnemyTagDisplay());
        // Value carries the number of the enum member, which Save casts back, so the choices must
        // keep to the enum's numbering.
        controllerSettingType.Value = (int)DataStore.Battle.GetControllerSetting();
        technicalAttackSettingType.Value = (int)DataStore.Battle.GetTechnicalAttackButtonSetting();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        playTimeButton.OnChanged(isOn => isDisplayPlayTime = isOn);
        enemyTagButton.OnChanged(isOn => isDisplayEnemyTag = isOn);
        oKButton.SetClick(() =>
        {
            Save();
            CloseDialog();
        });
    }

    void Save()
    {
        DataStore.Battle.SaveControllerSetting((ControllerSettingType)controllerSettingType.Value);
        DataStore.Battle.SaveTechnicalAttackButtonSetting((TechnicalAttackButtonSettingType)technicalAttackSettingType.Value);
        DataStore.Battle.SavePlayTimeDisplay(isDisplayPlayTime);
        DataStore.Battle.SaveEnemyTagDisplay(isDisplayEnemyTag);
        VolumeSliders.SaveSound();
    }
}

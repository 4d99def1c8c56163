/*
 * Checks when the settings dialogs apply a choice and when they store it. A choice passes through
 * up to three places: the control in the dialog, the sound manager that makes it heard, and the
 * DataStore that keeps it. The sound dialog stores on closing or when the game loses focus,
 * whereas the dialogs for battles store only on OK. Tests open a dialog from its template, work
 * its controls directly and compare the places.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

[Collection("game")]
public sealed class SettingDialogTests : IDisposable
{
    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Volumes_are_heard_at_once_and_kept_when_the_dialog_closes_or_the_player_leaves()
    {
        // Stored before the dialog opens, because opening fills the sliders from the store.
        // Sliders run in hundredths, so 0.4 shows as 40.
        DataStore.User.SetSeVolume(0.4f);
        var dialog = Open<SoundDialog>("app/SoundDialog");
        var effects = SliderOf("Se");
        Assert.Equal((40, 0.4f), (effects.Value, Director.I.Sound.SeVolume));
        effects.Value = 70;
        SliderOf("Bgm").Value = 20;
        dialog.Object.Find("Dialog/Window/Space/Switch")!.Get<SliderButton>()!.OnClick();
        Assert.Equal((0.7f, 0.2f, false), (Director.I.Sound.SeVolume, Director.I.Sound.BgmVolume, Director.I.Sound.IsSound3d));
        // The store still has the old values although the new ones are already heard. Dragging a
        // slider therefore doesn't write at each step.
        Assert.Equal((0.4f, true), (DataStore.User.GetSeVolume(), DataStore.User.GetSound3D()));
        SceneHooks.Focus(false);
        Assert.Equal((0.7f, 0.2f, false), (DataStore.User.GetSeVolume(), DataStore.User.GetBgmVolume(), DataStore.User.GetSound3D()));
        // Silence is a value like any other: 0 has to be stored and not taken for a missing
        // setting.
        effects.Value = 0;
        dialog.CloseDialog();
        Assert.Equal(0, DataStore.User.GetSeVolume());

        Slider SliderOf(string row) => dialog.Object.Find($"Dialog/Window/{row}/Slider")!.Get<Slider>()!;
    }

    [Fact]
    public void Effects_say_how_loud_they_are_when_their_slider_is_let_go()
    {
        var sound = Director.I.Sound;
        sound.LoadCommonSound();
        game.RunUntil(() => sound.IsLoadedSE(SeDefine.ButtonOK));
        var slider = Open<SoundDialog>("app/SoundDialog").Object.Find("Dialog/Window/Se/Slider")!.Get<Slider>()!;
        // Ends whatever opening the dialog may have started, so that a player found playing later
        // can only come from the slider.
        sound.StopSe();
        slider.Value = 30;
        // Moving the slider is silent. The sample comes once, on letting go, and already at the
        // new volume of 0.3.
        Assert.DoesNotContain(sound.SeSoundPlayers, player => player.IsPlaying);
        slider.OnPointerUp(new());
        Assert.Equal(0.3f, Assert.Single(sound.SeSoundPlayers, player => player.IsPlaying).GetVolume());
    }

    [Fact]
    public void Only_OK_keeps_the_place_of_the_jump_button()
    {
        var dialog = Open<BattleButtonSettingDialog>("app/JumpButtonDialog");
        Click("Left");
        Click("Close");
        // Lets the closing run its course before the same dialog is opened again.
        game.Run(60);
        Assert.Equal(ControllerSettingType.Hide, DataStore.Battle.GetControllerSetting());

        dialog.OpenDialog();
        // Opening reads the store again, so the abandoned choice of Left is gone. The stored Hide
        // is shown as None.
        Assert.Equal((true, false), (IsChosen("None"), IsChosen("Left")));
        Click("Left");
        Assert.Equal((false, true), (IsChosen("None"), IsChosen("Left")));
        Click("Ok");
        Assert.Equal(ControllerSettingType.JumpLeft, DataStore.Battle.GetControllerSetting());

        void Click(string name) => Find(name).Get<CommonButton>()!.ClickCallback!();
        bool IsChosen(string name) => Find($"{name}/Chosen").IsActiveSelf;
        SceneObject Find(string name) => dialog.Object.Find($"Dialog/Window/{name}")!;
    }

    [Fact]
    public void Settings_of_battles_are_heard_at_once_and_only_OK_keeps_them()
    {
        // Neither of these two can be changed in this dialog as opened here. They are set to
        // recognisable values, so that an OK which wrote defaults for them would show.
        DataStore.Battle.SaveControllerSetting(ControllerSettingType.PadLeft);
        DataStore.Battle.SavePlayTimeDisplay(false);
        var dialog = Open<BattleOptionDialog>("battle/pause/Options");
        dialog.SetDisplayOption(BattleOptionDialog.OptionType.Sound);
        Assert.False(Find("PlayTime").IsActive);
        Change();
        Click("Close");
        game.Run(60);
        // Close stores nothing, but what is heard stays at 0.37 for now. It is the next opening
        // that brings the sound back to the stored values.
        Assert.Equal((0.37f, false), (Director.I.Sound.BgmVolume, Director.I.Sound.IsSound3d));
        Assert.Equal((1, true, true), (DataStore.User.GetBgmVolume(), DataStore.User.GetSound3D(), DataStore.Battle.IsEnemyTagDisplay()));

        dialog.OpenDialog();
        Assert.Equal((1, true), (Director.I.Sound.BgmVolume, Director.I.Sound.IsSound3d));
        // The same changes are made once more, because reopening has put the controls back; the
        // switches are toggled, so their starting point matters.
        Change();
        Click("Ok");
        Assert.Equal((0.37f, false, false), (DataStore.User.GetBgmVolume(), DataStore.User.GetSound3D(), DataStore.Battle.IsEnemyTagDisplay()));
        // What wasn't touched stays as it was, even if it isn't offered.
        Assert.Equal((ControllerSettingType.PadLeft, false), (DataStore.Battle.GetControllerSetting(), DataStore.Battle.IsPlayTimeDisplay()));
        Assert.Equal(TechnicalAttackButtonSettingType.Left, DataStore.Battle.GetTechnicalAttackButtonSetting());

        void Change()
        {
            Find("Rows/Sounds/Bgm/Slider").Get<Slider>()!.Value = 37;
            Find("Rows/Sounds/Space/Switch").Get<SliderButton>()!.OnClick();
            Find("Rows/EnemyTags/Switch").Get<SliderButton>()!.OnClick();
            Click("Knacks/Left");
        }
        void Click(string name) => Find(name).Get<CommonButton>()!.ClickCallback!();
        // Buttons lie directly in the window and settings among its rows, so both places are tried
        // in turn.
        SceneObject Find(string name) => dialog.Object.Find($"Window/{name}") ?? dialog.Object.Find($"Window/Rows/{name}")!;
    }

    /// <summary>
    /// The frames after OpenDialog let the opening finish before a test touches the controls. The
    /// dialog hangs below the canvas of the game, so it ends with it.
    /// </summary>
    T Open<T>(string template) where T : CommonDialog
    {
        var dialog = Template.Find(template).Create(game.Canvas.Root).Get<T>()!;
        dialog.OpenDialog();
        game.Run(60);
        return dialog;
    }
}

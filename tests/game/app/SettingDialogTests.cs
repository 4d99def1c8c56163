namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class SettingDialogTests : IDisposable
{
    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Volumes_are_heard_at_once_and_kept_when_the_dialog_closes_or_the_player_leaves()
    {
        DataStore.User.SetSeVolume(0.4f);
        var dialog = Open<SoundDialog>("app/SoundDialog");
        var effects = SliderOf("Se");
        Assert.Equal((40, 0.4f), (effects.Value, Director.I.Sound.SeVolume));
        effects.Value = 70;
        SliderOf("Bgm").Value = 20;
        Assert.Equal((0.7f, 0.2f), (Director.I.Sound.SeVolume, Director.I.Sound.BgmVolume));
        Assert.Equal(0.4f, DataStore.User.GetSeVolume());
        SceneHooks.Focus(false);
        Assert.Equal((0.7f, 0.2f), (DataStore.User.GetSeVolume(), DataStore.User.GetBgmVolume()));
        effects.Value = 0;
        dialog.CloseDialog();
        Assert.Equal(0, DataStore.User.GetSeVolume());

        Slider SliderOf(string row) => dialog.Object.Find($"Dialog/Window/{row}/Slider")!.Get<Slider>()!;
    }

    [Fact]
    public void Only_OK_keeps_the_place_of_the_jump_button()
    {
        var dialog = Open<BattleButtonSettingDialog>("app/JumpButtonDialog");
        Click("Left");
        Click("Close");
        game.Run(60);
        Assert.Equal(ControllerSettingType.Hide, DataStore.Battle.GetControllerSetting());

        dialog.OpenDialog();
        Assert.Equal((true, false), (IsChosen("None"), IsChosen("Left")));
        Click("Left");
        Assert.Equal((false, true), (IsChosen("None"), IsChosen("Left")));
        Click("Ok");
        Assert.Equal(ControllerSettingType.JumpLeft, DataStore.Battle.GetControllerSetting());

        void Click(string name) => Find(name).Get<CommonButton>()!.ClickCallback!();
        bool IsChosen(string name) => Find($"{name}/Chosen").IsActiveSelf;
        SceneObject Find(string name) => dialog.Object.Find($"Dialog/Window/{name}")!;
    }

    T Open<T>(string template) where T : CommonDialog
    {
        var dialog = Template.Find(template).Create(game.Canvas.Root).Get<T>()!;
        dialog.OpenDialog();
        game.Run(60);
        return dialog;
    }
}

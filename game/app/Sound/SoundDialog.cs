namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Sets how loud music and effects are. It is heard at once and kept when the dialog closes.</summary>
public sealed class SoundDialog : CommonDialog
{
    const string RateTemplate = "{0}%";

    /// <summary>From 0 to 100.</summary>
    [Field] Slider seSlider, bgmSlider;

    [Field] Label seRateText, bgmRateText;

    public override void OpenDialog()
    {
        base.OpenDialog();
        seSlider.Value = DataStore.User.GetSeVolume() * 100;
        bgmSlider.Value = DataStore.User.GetBgmVolume() * 100;
        ChangeSe(seSlider.Value);
        ChangeBgm(bgmSlider.Value);
    }

    public override void CloseDialog()
    {
        base.CloseDialog();
        Save();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        seSlider.Changed = ChangeSe;
        bgmSlider.Changed = ChangeBgm;
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused)
            Save();
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            Save();
    }

    void ChangeSe(float value)
    {
        seRateText.Text = string.Format(RateTemplate, value);
        Director.I.Sound.SetSeVolume(value / 100);
    }

    void ChangeBgm(float value)
    {
        bgmRateText.Text = string.Format(RateTemplate, value);
        Director.I.Sound.SetBgmVolume(value / 100);
    }

    void Save()
    {
        if (!Object.IsActive)
            return;
        var sound = Director.I.Sound;
        DataStore.User.SetSeVolume(sound.SeVolume);
        DataStore.User.SetBgmVolume(sound.BgmVolume);
        DataStore.User.SetSound3D(sound.IsSound3d);
    }
}

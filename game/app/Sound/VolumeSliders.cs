namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>
/// How loud music and effects are, on sliders from 0 to 100, and whether effects are heard from where they are. Every move is heard at
/// once; the dialog around them decides when it is kept.
/// </summary>
public sealed class VolumeSliders : Component
{
    const string PercentValueText = "{0}%";
    const float SoundRate = 100;

    [Field] Slider seSlider, bgmSlider;
    [Field] Label seRateText, bgmRateText;
    [Field] SliderButton slider3dSoundButton;

    /// <summary>Goes back to what was kept.</summary>
    public void Load()
    {
        seSlider.Value = DataStore.User.GetSeVolume() * SoundRate;
        bgmSlider.Value = DataStore.User.GetBgmVolume() * SoundRate;
        OnSeValueChanged(seSlider.Value);
        OnBgmValueChanged(bgmSlider.Value);
        OnSound3DValueChanged(DataStore.User.GetSound3D());
        slider3dSoundButton.Initialize(Director.I.Sound.IsSound3d);
    }

    /// <summary>The game sounds as the player has set it.</summary>
    public static void LoadSound()
    {
        var sound = Director.I.Sound;
        sound.SetSeVolume(DataStore.User.GetSeVolume());
        sound.SetBgmVolume(DataStore.User.GetBgmVolume());
        sound.IsSound3d = DataStore.User.GetSound3D();
    }

    /// <summary>Keeps what is heard now.</summary>
    public static void SaveSound()
    {
        var sound = Director.I.Sound;
        DataStore.User.SetSeVolume(sound.SeVolume);
        DataStore.User.SetBgmVolume(sound.BgmVolume);
        DataStore.User.SetSound3D(sound.IsSound3d);
    }

    protected override void OnCreated()
    {
        seSlider.Changed = OnSeValueChanged;
        bgmSlider.Changed = OnBgmValueChanged;
        slider3dSoundButton.OnChanged(OnSound3DValueChanged);
        // Music is heard anyway.
        seSlider.LetGo = static () => Director.I.Sound.PlaySe(SeDefine.ButtonOK);
    }

    void OnSeValueChanged(float value)
    {
        seRateText.Text = string.Format(PercentValueText, value);
        Director.I.Sound.SetSeVolume(value / SoundRate);
    }

    void OnBgmValueChanged(float value)
    {
        bgmRateText.Text = string.Format(PercentValueText, value);
        Director.I.Sound.SetBgmVolume(value / SoundRate);
    }

    static void OnSound3DValueChanged(bool isOn) => Director.I.Sound.IsSound3d = isOn;
}

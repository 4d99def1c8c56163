namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Shows the logo behind a white panel that opens and closes, then leads to the main menu; so does a tap or any key.</summary>
public sealed class SplashManager : Component
{
    /// <summary>Seconds in which the panel opens, stays open, closes and turns black.</summary>
    public const float WhiteInTime = 1, LogoViewTime = 0.4f, WhiteOutTime = 0.4f, ChangeColorTime = 0.4f;

    const byte Opaque = 255;

    [Field] Image imgFadePanel;

    /// <summary>Covers the whole scene.</summary>
    [Field] Button tapArea;

    [Field] SoundClip jingle;
    [Field] SoundEmitter speaker;

    byte r, g, b;
    float volume = 1;

    public void OnClick()
    {
        tapArea.Enabled = false;
        StopRoutines();
        Director.I.Fade.FadeOut(ToMainMenu, FadeManager.FadeTime, true);
    }

    public void SetFadePanelInit(byte r, byte g, byte b, byte a)
    {
        (this.r, this.g, this.b) = (r, g, b);
        imgFadePanel.Color = new ByteColor(r, g, b, a);
    }

    protected override void OnCreated()
    {
        Director.I.Fade.FadeIn(null, 0);
        Director.I.BackKey.SetEnabled(true);
        Director.I.Overlay.SetEnableCover(false);
        Director.I.TempData.Remove(TempKey.IsLogin);
        tapArea.Clicked = OnClick;
        try
        {
            ReadPlayer();
        }
        catch (InvalidDataException)
        {
            // The player has been told that a file is damaged, and the main menu will say it again.
        }
    }

    protected override void OnStarted()
    {
        Scene.Prepare(nameof(SceneName.MainMenu));
        StartRoutine(Begin());
    }

    protected override void OnFrame()
    {
        if (tapArea.Enabled && Input.Device == InputDevice.Keys && Input.LastPress == Time.UnscaledNow)
            OnClick();
    }

    void ReadPlayer()
    {
        Director.I.TempData.Add(TempKey.UserId, DataStore.User.GetId());
        volume = DataStore.User.GetSeVolume();
        if (DataStore.UserFlag.GetFileDownloadedStatus())
            LoadSounds();
    }

    /// <summary>Those of the main menu, which then needn't wait for them.</summary>
    static void LoadSounds()
    {
        Director.I.Sound.RegisterSe(SoundManager.CommonSeList);
        Director.I.Sound.RegisterBgm(BgmDefine.MainMenu);
        Director.I.Sound.LoadSound();
    }

    static void ToMainMenu() => Director.I.Scene.ChangeScene(SceneName.MainMenu, true);

    IEnumerator<Wait> Begin()
    {
        SetFadePanelInit(Opaque, Opaque, Opaque, Opaque);
        // Who comes back to the title brings the music of another place.
        Director.I.Sound.StopMainBgm();
        speaker.Voice.Volume = volume;
        speaker.Play(jingle);
        yield return Wait.NextFrame;
        SplashAnime1();
    }

    void SplashAnime1() => Tween.Start(this, Opaque, 0, WhiteInTime, SetFadePanelAlpha, SplashAnime2);

    void SplashAnime2() => Tween.Start(this, 0, Opaque, WhiteOutTime, SetFadePanelAlpha, SplashAnime3, LogoViewTime);

    void SplashAnime3() => Tween.Start(this, Opaque, 0, ChangeColorTime, SetFadePanelColor, ToMainMenu);

    void SetFadePanelAlpha(float value) => imgFadePanel.Color = new ByteColor(r, g, b, (byte)Rounding.HalfToEven(value));

    void SetFadePanelColor(float value) => imgFadePanel.Color = Color.Lerp(Palette.Read("ink"), Color.White, value / Opaque);
}

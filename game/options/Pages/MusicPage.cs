namespace Tessaron.Option;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A page over the settings with music of its own. While it is there, the display stays on.</summary>
public abstract class MusicPage : Component
{
    [Field] CommonButton backButton;

    readonly BgmDefine music;
    readonly bool isLoop;
    bool wasAwake;

    protected MusicPage(BgmDefine music, bool isLoop) => (this.music, this.isLoop) = (music, isLoop);

    /// <summary>What comes after it, and then brings its own music and its own light; the settings are there by themselves.</summary>
    public Action? Next { get; set; }

    protected bool IsClosed { get; private set; }

    protected void StartMusic()
    {
        var sound = Director.I.Sound;
        sound.RegisterBgm(music);
        sound.LoadSound(() =>
        {
            // Whoever has left by now hears the menu's again.
            if (this.IsAlive() && !IsClosed)
                sound.PlayMainBgm(music, isLoop: isLoop);
        });
    }

    protected void TakeBackKey()
    {
        Director.I.BackKey.AddKeyCallback(Object, OnClose, true);
        backButton.SetClick(OnClose);
    }

    protected override void OnCreated() => (wasAwake, GameLoop.Host.StaysAwake) = (GameLoop.Host.StaysAwake, true);

    protected override void OnDestroyed() => GameLoop.Host.StaysAwake = wasAwake;

    protected void OnClose()
    {
        IsClosed = true;
        Director.I.BackKey.RemoveKeyCallback(Object);
        backButton.Enabled = false;
        Director.I.Fade.FadeOut(Leave, FadeManager.FadeTime, isMark: true);
    }

    void Leave()
    {
        var sound = Director.I.Sound;
        if (sound.IsLoadedBgm(music))
            sound.ClearBgm(music);
        Object.Destroy();
        if (Next != null)
        {
            Next();
            return;
        }
        sound.PlayMainBgm(BgmDefine.MainMenu);
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
    }
}

/*
 * Plays music on two channels with one SoundPlayer each, so a new piece replaces the old one on
 * its own channel and leaves the other alone. The methods for Main and Sub only choose the
 * channel. Starts end in FadeInBgm, which needs a loaded clip; PlayMainBgmSoon loads it first.
 * Stopping, pausing and time scale go through Find, so naming a piece spares a channel that has
 * another one, while a volume fade takes whatever its channel plays. OnCreated must have filled
 * bgmSoundPlayers before a channel is used.
 */
namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

public sealed partial class SoundManager
{
    /// <summary>
    /// The enum's value is the index, Main 0 and Sub 1, so a further channel needs a higher
    /// MaxBgmCount too.
    /// </summary>
    public SoundPlayer GetBgmPlayer(BgmType bgmType) => bgmSoundPlayers[(int)bgmType];

    public void PlayMainBgm(BgmDefine bgm, float delayTime = 0, bool isLoop = true, float timeScale = 1, Action? completed = null) =>
        FadeInBgm(BgmType.Main, bgm, 0, delayTime, isLoop, timeScale, completed);

    public void PlaySubBgm(BgmDefine bgm, float delayTime = 0, bool isLoop = true, float timeScale = 1, Action? completed = null) =>
        FadeInBgm(BgmType.Sub, bgm, 0, delayTime, isLoop, timeScale, completed);

    public void FadeInMainBgm(BgmDefine bgm, float fadeTime = DefaultFadeTime, float delayTime = 0, bool isLoop = true, float timeScale = 1, Action? completed = null) =>
        FadeInBgm(BgmType.Main, bgm, fadeTime, delayTime, isLoop, timeScale, completed);

    public void FadeInSubBgm(BgmDefine bgm, float fadeTime = DefaultFadeTime, float delayTime = 0, bool isLoop = true, float timeScale = 1, Action? completed = null) =>
        FadeInBgm(BgmType.Sub, bgm, fadeTime, delayTime, isLoop, timeScale, completed);

    /// <summary>Loads the music of a screen if need be. Whoever has left that by then doesn't hear it any more.</summary>
    public void PlayMainBgmSoon(BgmDefine bgm, Component screen)
    {
        if (IsLoadedBgm(bgm))
        {
            PlayMainBgm(bgm);
            return;
        }
        RegisterBgm(bgm);
        // Waits for all sounds registered so far, effects included. If this piece can't be loaded
        // the callback still runs, and FadeInBgm then finds no clip and leaves the channel as it
        // is.
        LoadSound(() =>
        {
            // Checked when loading ends, not when it was asked for. During a change the old screen
            // may still be alive, so IsAlive alone would let its music start on the way out.
            if (screen.IsAlive() && !Director.I.Scene.IsSceneChange)
                PlayMainBgm(bgm);
        });
    }

    /// <summary>Goes on undisturbed if the channel plays this piece already.</summary>
    public void FadeInBgm(BgmType bgmType, BgmDefine bgm, float fadeTime, float delayTime = 0, bool isLoop = true, float timeScale = 1, Action? completed = null)
    {
        var player = GetBgmPlayer(bgmType);
        // Both checks come before Stop, so a piece that isn't loaded doesn't silence the one that
        // plays. On either return, completed is dropped, and a piece that goes on keeps its old
        // loop and time scale.
        if (bgmAudioClips.Find(bgm) is not { } clip || player.Bgm == bgm && player.IsPlaying)
            return;
        // The old piece ends here at once; fadeTime only shapes the start of the new one.
        player.Stop();
        player.FadeInPlay(clip, BgmVolume, 1, SoundType.Bgm, bgm, fadeTime, delayTime, isLoop, timeScale, completed);
    }

    /// <summary>
    /// Naming a piece lets a caller end its own music without cutting off another that has since
    /// taken the channel.
    /// </summary>
    public void StopMainBgm(BgmDefine bgm = BgmDefine.None) => FadeOutBgm(BgmType.Main, bgm, 0);
    public void StopSubBgm(BgmDefine bgm = BgmDefine.None) => FadeOutBgm(BgmType.Sub, bgm, 0);
    public void FadeOutMainBgm(BgmDefine bgm = BgmDefine.None, float fadeTime = DefaultFadeTime) => FadeOutBgm(BgmType.Main, bgm, fadeTime);
    public void FadeOutSubBgm(BgmDefine bgm = BgmDefine.None, float fadeTime = DefaultFadeTime) => FadeOutBgm(BgmType.Sub, bgm, fadeTime);

    public void FadeOutBgm(BgmType bgmType, BgmDefine bgm = BgmDefine.None, float fadeTime = DefaultFadeTime) => Find(bgmType, bgm)?.FadeOutStop(fadeTime);

    public void FadeVolumeMainBgm(float endVolume, float fadeTime = DefaultFadeTime, float delayTime = 0) => FadeVolumeBgm(BgmType.Main, endVolume, fadeTime, delayTime);
    public void FadeVolumeSubBgm(float endVolume, float fadeTime = DefaultFadeTime, float delayTime = 0) => FadeVolumeBgm(BgmType.Sub, endVolume, fadeTime, delayTime);

    public void FadeVolumeBgm(BgmType bgmType, float endVolume, float fadeTime = DefaultFadeTime, float delayTime = 0)
    {
        // The aim is clamped, so 1.5 becomes 1 and -0.2 becomes 0. A channel that isn't playing
        // ignores the call, and nothing is kept for its next piece.
        if (GetBgmPlayer(bgmType) is { IsPlaying: true } player)
            player.Fade(fadeTime, Math.Clamp(endVolume, 0, 1), delayTime);
    }

    public void PauseMainBgm(BgmDefine bgm = BgmDefine.None) => PauseBgm(BgmType.Main, bgm);
    public void PauseSubBgm(BgmDefine bgm = BgmDefine.None) => PauseBgm(BgmType.Sub, bgm);
    public void PauseBgm(BgmType bgmType, BgmDefine bgm = BgmDefine.None) => Find(bgmType, bgm)?.Pause();

    public void UnPauseMainBgm(BgmDefine bgm = BgmDefine.None) => UnPauseBgm(BgmType.Main, bgm);
    public void UnPauseSubBgm(BgmDefine bgm = BgmDefine.None) => UnPauseBgm(BgmType.Sub, bgm);
    public void UnPauseBgm(BgmType bgmType, BgmDefine bgm = BgmDefine.None) => Find(bgmType, bgm)?.UnPause();

    /// <summary>
    /// Without arguments it brings whatever the channel has back to a scale of 1.
    /// </summary>
    public void SetTimeScaleMainBgm(float timeScale = 1, BgmDefine bgm = BgmDefine.None) => SetTimeScaleBgm(BgmType.Main, timeScale, bgm);
    public void SetTimeScaleSubBgm(float timeScale = 1, BgmDefine bgm = BgmDefine.None) => SetTimeScaleBgm(BgmType.Sub, timeScale, bgm);

    /// <summary>Times as fast, and as high.</summary>
    public void SetTimeScaleBgm(BgmType bgmType, float timeScale = 1, BgmDefine bgm = BgmDefine.None) => Find(bgmType, bgm)?.SetTimeScale(timeScale);

    /// <summary>The channel's player if it plays this piece; None means any.</summary>
    SoundPlayer? Find(BgmType bgmType, BgmDefine bgm) =>
        GetBgmPlayer(bgmType) is var player && (bgm == BgmDefine.None || player.Bgm == bgm) ? player : null;
}

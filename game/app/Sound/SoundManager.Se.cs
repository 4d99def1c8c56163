/*
 * Starts effects and steers the running ones in two pools, seSoundPlayers for usual effects and
 * se3DSoundPlayers for those that follow a scene object. Starts end in Play, which finds the clip,
 * checks the limit per frame and only then takes a player. The limit is counted in sameSeCount,
 * shared by both pools and emptied by OnFrame. Operations on running effects choose a pool and
 * hand it to a static helper, which reaches the matching players through ForEach. Clips must be
 * loaded and OnCreated must have made the pools beforehand.
 */
namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <remarks>
/// Operations on running effects mean all of them for None. Those that end in 3D act on placed effects; while these are
/// switched off, such effects play, stop and pause among the usual ones.
/// </remarks>
public sealed partial class SoundManager
{
    /// <summary>
    /// Read at each call. An effect started before IsSound3d changes stays in its old pool, where
    /// calls through this property no longer reach it.
    /// </summary>
    SoundPool PlacedSe => IsSound3d ? se3DSoundPlayers : seSoundPlayers;

    /// <param name="index">Which player to take when all are busy; the first is the oldest.</param>
    /// <param name="isLimit">Whether it counts among the few that may start in one frame.</param>
    /// <returns>Null when it isn't heard.</returns>
    public SoundPlayer? PlaySe(SeDefine seType, float delayTime = 0, bool isLoop = false, float timeScale = 1, Action? completed = null, int index = 0, bool isLimit = true) =>
        FadeInSe(seType, 0, delayTime, isLoop, timeScale, completed, index, isLimit);

    public SoundPlayer? FadeInSe(
        SeDefine seType, float fadeTime = DefaultFadeTime, float delayTime = 0, bool isLoop = false, float timeScale = 1, Action? completed = null, int index = 0, bool isLimit = true) =>
        Play(seSoundPlayers, SoundType.Se, seType, null, fadeTime, delayTime, isLoop, timeScale, completed, index, isLimit);

    /// <param name="transform">Whom the sound follows.</param>
    public SoundPlayer? PlaySe3D(
        SeDefine seType, SceneObject? transform, float delayTime = 0, bool isLoop = false, float timeScale = 1, Action? completed = null, int index = 0, bool isLimit = true) =>
        IsSound3d
            ? FadeInSe3D(seType, transform, 0, delayTime, isLoop, timeScale, completed, index, isLimit)
            : FadeInSe(seType, 0, delayTime, isLoop, timeScale, completed, index, isLimit);

    /// <summary>
    /// Uses the 3D pool whatever IsSound3d says; only PlaySe3D turns to the usual pool, and then
    /// drops the object to follow.
    /// </summary>
    public SoundPlayer? FadeInSe3D(
        SeDefine seType, SceneObject? transform, float fadeTime = DefaultFadeTime, float delayTime = 0, bool isLoop = false, float timeScale = 1, Action? completed = null, int index = 0, bool isLimit = true) =>
        Play(se3DSoundPlayers, SoundType.Se3D, seType, transform, fadeTime, delayTime, isLoop, timeScale, completed, index, isLimit);

    /// <summary>
    /// Stops at once, as the default fade time of FadeOutSe is 0, unlike the fades that default to
    /// DefaultFadeTime.
    /// </summary>
    public void StopSe(SeDefine se = SeDefine.None) => FadeOutSe(se);
    /// <summary>
    /// While 3D is off this works on the usual pool, so None stops the usual effects as well.
    /// </summary>
    public void StopSe3D(SeDefine se = SeDefine.None) => FadeOut(PlacedSe, se, 0);
    public void FadeOutSe(SeDefine se = SeDefine.None, float fadeTime = 0) => FadeOut(seSoundPlayers, se, fadeTime);
    /// <summary>
    /// Unlike StopSe3D, stays with the 3D pool even while IsSound3d is off.
    /// </summary>
    public void FadeOutSe3D(SeDefine se = SeDefine.None, float fadeTime = 0) => FadeOut(se3DSoundPlayers, se, fadeTime);

    public void FadeVolumeSe(float endVolume, SeDefine se = SeDefine.None, float fadeTime = DefaultFadeTime, float delayTime = 0) =>
        FadeVolume(seSoundPlayers, endVolume, se, fadeTime, delayTime);

    public void FadeVolumeSe3D(float endVolume, SeDefine se = SeDefine.None, float fadeTime = DefaultFadeTime, float delayTime = 0) =>
        FadeVolume(se3DSoundPlayers, endVolume, se, fadeTime, delayTime);

    public void PauseSe(SeDefine se = SeDefine.None) => SetPause(seSoundPlayers, se, true);
    public void PauseSe3D(SeDefine se = SeDefine.None) => SetPause(PlacedSe, se, true);
    public void UnPauseSe(SeDefine se = SeDefine.None) => SetPause(seSoundPlayers, se, false);
    public void UnPauseSe3D(SeDefine se = SeDefine.None) => SetPause(PlacedSe, se, false);
    public void SetTimeScaleSe(float timeScale = 1, SeDefine se = SeDefine.None) => SetTimeScale(seSoundPlayers, se, timeScale);
    public void SetTimeScaleSe3D(float timeScale = 1, SeDefine se = SeDefine.None) => SetTimeScale(PlacedSe, se, timeScale);

    SoundPlayer? Play(
        SoundPool pool, SoundType type, SeDefine seType, SceneObject? follow, float fadeTime, float delayTime, bool isLoop, float timeScale, Action? completed, int index, bool isLimit)
    {
        // The order matters: an effect without a clip doesn't use up a start, and with isLimit
        // false MayStart isn't asked, so such a start is neither refused nor counted. When null is
        // returned, completed isn't called.
        if (seAudioClips.Find(seType) is not { } clip || isLimit && !MayStart(seType))
            return null;
        // Taken only once the start is certain, since a full pool stops a running effect to free a
        // player.
        var player = pool.Take(index);
        player.FadeInPlay(clip, SeVolume, 1, type, seType, fadeTime, delayTime, isLoop, timeScale, completed, follow);
        return player;
    }

    bool MayStart(SeDefine seType)
    {
        // An effect not yet started in this frame counts as 0. The first two starts find 0 and 1
        // and pass; the third finds 2 and is refused without being counted.
        int count = sameSeCount.GetValueOrDefault(seType);
        if (count >= MaxSameSeCount)
            return false;
        sameSeCount[seType] = count + 1;
        return true;
    }

    /// <summary>
    /// The fade time is handed through ForEach because a static lambda can't capture it; this
    /// spares a closure at each call. The helpers below do the same.
    /// </summary>
    static void FadeOut(SoundPool pool, SeDefine se, float fadeTime) =>
        pool.ForEach(se, fadeTime, static (player, fadeTime) => player.FadeOutStop(fadeTime));

    /// <summary>
    /// Several values travel as one tuple. The volume is clamped as for music, so 2 becomes 1.
    /// </summary>
    static void FadeVolume(SoundPool pool, float endVolume, SeDefine se, float fadeTime, float delayTime) =>
        pool.ForEach(se, (endVolume, fadeTime, delayTime), static (player, to) => player.Fade(to.fadeTime, Math.Clamp(to.endVolume, 0, 1), to.delayTime));

    static void SetPause(SoundPool pool, SeDefine se, bool isPause) => pool.ForEach(se, isPause, static (player, isPause) =>
    {
        if (isPause)
            player.Pause();
        else
            player.UnPause();
    });

    static void SetTimeScale(SoundPool pool, SeDefine se, float timeScale) =>
        pool.ForEach(se, timeScale, static (player, timeScale) => player.SetTimeScale(timeScale));
}

/*
 * Drives one SoundVoice through start, fade, pause and end. Init has to hand over the voice before
 * a sound is started. Starting, Fade and FadeOutStop set the target loudness and go through
 * BeginFade; OnFrame then moves the fade on until EndFade settles the state. A one-shot whose
 * voice has run out goes through End, which calls the completion callback and then Stop. Reset
 * brings State back to Stop, by which SoundPool recognises a free player.
 */
namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Plays one sound at a time. Its loudness is that of the player's settings times that of its last fade. Runs on real time.</summary>
public sealed class SoundPlayer : Component
{
    [Field] Adulation adulation;

    SoundVoice audioSource = null!;
    float volume = 1, volumeRate = 1;
    float fadeStart, fadeTime, fadeElapsed, delay;
    bool isFading, isOneShot, hasBegun;
    Action? stopCallback, completedCallback;

    public SoundState State { get; private set; }
    public SoundType Type { get; private set; }
    public SoundId Sound { get; private set; }
    public BgmDefine Bgm => Sound.Bgm;
    public SeDefine Se => Sound.Se;
    public bool IsPause { get; private set; }
    public bool IsPlaying => State is SoundState.Play or SoundState.FadeIn;

    /// <summary>How far into its sound it is, in seconds.</summary>
    public double Elapsed => audioSource.Position;

    /// <summary>How loud it is at this moment.</summary>
    public float GetVolume() => audioSource.Volume;

    float Loudness => Math.Clamp(volume * volumeRate, 0, 1);

    public void Init(SoundVoice source)
    {
        audioSource = source;
        audioSource.Volume = 0;
        State = SoundState.Stop;
    }

    /// <param name="callback">Called when a sound that doesn't loop has ended by itself.</param>
    /// <param name="adulationTrans">From where a placed sound is heard.</param>
    public void FadeInPlay(
        SoundClip clip, float mainVolume, float endVolume, SoundType type, SoundId sound, float fadeTime, float delayTime,
        bool isLoop = false, float timeScale = 1, Action? callback = null, SceneObject? adulationTrans = null)
    {
        audioSource.Stop();
        (audioSource.Clip, audioSource.IsLooping, audioSource.Speed, audioSource.Volume) = (clip, isLoop, timeScale, 0);
        (volume, volumeRate) = (mainVolume, endVolume);
        (Type, Sound, IsPause, hasBegun) = (type, sound, false, false);
        (isOneShot, completedCallback) = (!isLoop, callback);
        // Place reads Type, so that is set above. BeginFade comes last because it takes its
        // starting level from the voice, here 0.
        Place(adulationTrans);
        BeginFade(SoundState.FadeIn, fadeTime, delayTime);
    }

    public void Play(
        SoundClip clip, float mainVolume, float endVolume, SoundType type, SoundId sound,
        bool isLoop = false, float timeScale = 1, Action? callback = null, SceneObject? constraintTrans = null) =>
        FadeInPlay(clip, mainVolume, endVolume, type, sound, 0, 0, isLoop, timeScale, callback, constraintTrans);

    /// <summary>To a share of its loudness.</summary>
    public void Fade(float fadeTime, float endVolume, float delayTime)
    {
        if (State == SoundState.Stop)
            return;
        // The state becomes FadeIn even when endVolume is lower, so IsPlaying stays true and
        // EndFade leads back to Play.
        volumeRate = endVolume;
        BeginFade(SoundState.FadeIn, fadeTime, delayTime);
    }

    public void FadeOutStop(float fadeTime)
    {
        if (State == SoundState.Stop)
            return;
        volumeRate = 0;
        BeginFade(SoundState.FadeOut, fadeTime, 0);
    }

    public void Stop()
    {
        var stopped = stopCallback;
        // Cleared before the call, so a callback that itself calls Stop isn't called again. Reset
        // follows it, so the callback can still read Sound and Type.
        stopCallback = null;
        stopped?.Invoke();
        Reset();
    }

    public void Reset()
    {
        audioSource.Stop();
        audioSource.Speed = 1;
        (State, Type, Sound) = (SoundState.Stop, SoundType.None, default);
        (volume, volumeRate, delay) = (0, 0, 0);
        (isFading, isOneShot, IsPause) = (false, false, false);
    }

    public void SetVolume(float volume)
    {
        this.volume = volume;
        // During a fade, MoveFade picks up the new volume with its next step; setting it here
        // would make the loudness jump.
        if (State == SoundState.Play)
            audioSource.Volume = Loudness;
    }

    public void Pause()
    {
        IsPause = true;
        audioSource.Pause();
    }

    public void UnPause()
    {
        IsPause = false;
        audioSource.Resume();
    }

    public void SetTimeScale(float timeScale) => audioSource.Speed = timeScale;

    /// <summary>Called once, when the sound is cut off or has ended; not when it was faded out.</summary>
    public void SetStopCallback(Action? callback) => stopCallback = callback;

    protected override void OnFrame()
    {
        if (isFading)
            MoveFade(Time.UnscaledDelta);
        // A fade-out that finished just above has cleared isOneShot through Reset and doesn't get
        // here. Without hasBegun, a sound still waiting for its delay would count as ended.
        if (isOneShot && hasBegun && !IsPause && !audioSource.IsPlaying)
            End();
    }

    protected override void OnAfterFrame()
    {
        if (Type == SoundType.Se3D)
            audioSource.Place = Position;
    }

    protected override void OnDestroyed() => audioSource?.Dispose();

    void Place(SceneObject? target)
    {
        audioSource.Place = null;
        if (Type != SoundType.Se3D)
            return;
        if (target.IsAlive())
            adulation.SetAdulationTransform(target);
        // Without a living target the sound is placed at zero.
        Position = target.Alive()?.Position ?? Vector2.Zero;
        audioSource.Place = Position;
    }

    /// <summary>
    /// Starts from the level heard now, so a fade that replaces another goes on without a jump.
    /// Callers set volume and volumeRate first, as MoveFade(0) may already finish the fade.
    /// </summary>
    void BeginFade(SoundState state, float time, float delayTime)
    {
        State = state;
        (fadeStart, fadeTime, fadeElapsed, delay) = (audioSource.Volume, time, 0, delayTime);
        isFading = true;
        MoveFade(0);
    }

    /// <summary>What takes no time is done within the call that begins it, even while the sound is paused.</summary>
    void MoveFade(float seconds)
    {
        // A fade time of 0 is over at once, which also keeps the division below from dividing by
        // 0.
        bool isOver = delay <= 0 && fadeElapsed >= fadeTime;
        if (IsPause && !isOver)
            return;
        if (delay > 0)
        {
            delay -= seconds;
            return;
        }
        // From 0 to a target of 0.8 * 0.5 = 0.4 in 2 seconds, 1 second gives 0.2. Time is added
        // afterwards, so the step after fadeTime is reached sets the exact target.
        audioSource.Volume = isOver ? Loudness : Math.Clamp(fadeStart + (volume * volumeRate - fadeStart) * fadeElapsed / fadeTime, 0, 1);
        if (!hasBegun)
            audioSource.Play();
        hasBegun = true;
        fadeElapsed += seconds;
        if (isOver)
            EndFade();
    }

    void EndFade()
    {
        isFading = false;
        if (State == SoundState.FadeOut)
            Reset();
        else
            State = SoundState.Play;
    }

    /// <summary>
    /// The completion callback runs before the stop callback, while Sound still names what has
    /// ended.
    /// </summary>
    void End()
    {
        var completed = completedCallback;
        isOneShot = false;
        completed?.Invoke();
        Stop();
    }
}

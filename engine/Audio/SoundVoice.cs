namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Plays one clip at a time.</summary>
public sealed class SoundVoice : IDisposable
{
    const float Near = 5;
    const float Far = 20;
    /// <summary>How much of a placed sound moves to its side; the rest is heard on both.</summary>
    const float Sidewards = .7f;
    const float SlowestSpeed = .01f;

    enum State { Stopped, Playing, Paused }

    readonly SoundMixer mixer;
    readonly SoundGroup group;
    State state;
    TakeReader reader;
    double wait;
    StereoGain heard;
    Fade fade = new(1);
    bool endsWithFade;
    float speed = 1;

    internal SoundVoice(SoundMixer mixer, SoundGroup group) => (this.mixer, this.group) = (mixer, group);

    /// <summary>What the next <see cref="Play"/> plays.</summary>
    public SoundClip? Clip { get; set; }

    /// <summary>The next <see cref="Play"/> goes on until it is stopped.</summary>
    public bool IsLooping { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>Times as fast, and as high.</summary>
    public float Speed { get => speed; set => speed = Math.Max(value, SlowestSpeed); }

    /// <summary>Where it sounds in the world: softer from 5 units on, silent from 20 on. Null is everywhere.</summary>
    public Vector2? Place { get; set; }

    /// <summary>False as soon as a clip that doesn't loop has ended, and while it is paused.</summary>
    public bool IsPlaying => state == State.Playing;

    /// <summary>How far into its clip it is, in seconds. A loop goes back to where it repeats.</summary>
    public double Position
    {
        get
        {
            lock (mixer.Gate)
                return reader.Frame / SoundClip.SampleRate;
        }
    }

    /// <summary>Begins the clip, also when it plays already.</summary>
    public void Play(float delay = 0, float fadeIn = 0)
    {
        lock (mixer.Gate)
        {
            Cut();
            if (Clip == null)
                return;
            reader = new(Clip.NextTake(), IsLooping);
            wait = delay * SoundClip.SampleRate;
            fade = new(fadeIn > 0 ? 0 : 1);
            fade.Begin(1, fadeIn);
            endsWithFade = false;
            // A loop begins while its last round still sounds: without a short rise that would click.
            heard = group == SoundGroup.Bgm ? default : Loudness();
            state = State.Playing;
        }
    }

    public void Stop(float fadeOut = 0)
    {
        lock (mixer.Gate)
        {
            if (fadeOut <= 0 || state != State.Playing)
            {
                Cut();
                return;
            }
            fade.Begin(0, fadeOut);
            endsWithFade = true;
        }
    }

    public void Pause()
    {
        lock (mixer.Gate)
        {
            if (state != State.Playing)
                return;
            Cut();
            (state, heard) = (State.Paused, default);
        }
    }

    public void Resume()
    {
        lock (mixer.Gate)
            if (state == State.Paused)
                state = State.Playing;
    }

    public void Dispose()
    {
        Stop();
        mixer.Remove(this);
    }

    internal void Mix(Span<float> block)
    {
        if (!MoveOn(block.Length / 2))
            return;
        var next = Loudness();
        reader.Add(block, speed, heard, next);
        heard = next;
        EndIfDone();
    }

    internal void Skip(double frames)
    {
        if (!MoveOn(frames))
            return;
        reader.Skip(frames * speed);
        EndIfDone();
    }

    /// <summary>Moves delay and fade on; false while nothing sounds.</summary>
    bool MoveOn(double frames)
    {
        if (state != State.Playing)
            return false;
        if (wait > 0)
        {
            wait -= frames;
            return false;
        }
        fade.MoveOn((float)frames / SoundClip.SampleRate);
        return true;
    }

    void EndIfDone()
    {
        if (reader.IsAtEnd || endsWithFade && fade.IsDone)
            state = State.Stopped;
    }

    void Cut()
    {
        // What nobody has heard yet needs no end: seventy pieces of gold that begin in one frame would add up to a bang.
        if (state == State.Playing && wait <= 0 && reader.Frame > 0)
        {
            if (group == SoundGroup.Bgm)
                mixer.EndMusic(reader, speed, heard);
            else
                mixer.FadeOut(reader, speed, heard);
        }
        state = State.Stopped;
    }

    StereoGain Loudness()
    {
        float volume = Math.Clamp(Volume, 0, 1) * fade.Level * mixer.GetVolume(group);
        float pan = 0;
        if (Place is { } place && mixer.Listener is { } listener)
        {
            var way = place - listener;
            float distance = way.Length();
            volume *= Math.Clamp((Far - distance) / (Far - Near), 0, 1);
            pan = way.X / Math.Max(distance, Near) * Sidewards;
        }
        return StereoGain.Of(0, Math.Clamp(pan, -1, 1)) * volume;
    }
}

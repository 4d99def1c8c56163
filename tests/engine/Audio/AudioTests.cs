/*
 * Checks playing, loading and hearing of sounds without a device. The game's frames move emitters,
 * listeners and loads along, while the tests pull samples from Audio.Mixer themselves and judge
 * them by their peak. Mixer and log are static, hence the collection "game".
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public sealed class AudioTests : IDisposable
{
    readonly RunningGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void SoundsRunOnByTheGamesClockWithoutADevice()
    {
        var clip = Load("SE0013")!;
        var emitter = new SceneObject().Add<SoundEmitter>();
        emitter.Play(clip);

        int frames = 0;
        for (; emitter.Voice.IsPlaying; frames++)
            game.Run();
        Assert.Equal(clip.Seconds, frames * Time.FullStep, .05f);
    }

    [Fact]
    public void WhatCannotBeLoadedIsNullAndLogged()
    {
        // Errors are counted even while the log is off. The count and the switch are static, so
        // both are put back for later tests.
        Log.Enabled = false;
        Assert.Null(Load("nothing"));
        Assert.Equal(1, Log.ErrorCount);
        Log.Enabled = true;
        Log.ResetErrors();
    }

    /// <summary>
    /// The right listener was added last and hears the sound beside it. Switching the left one off
    /// and on makes it the latest, and 20 units away nothing arrives until the emitter moves over.
    /// </summary>
    [Fact]
    public void TheListenerThatWasSwitchedOnLastHears()
    {
        var left = Listener(-10);
        var right = Listener(10);
        var emitter = new SceneObject { Position = new(10, 0) }.Add<SoundEmitter>();
        emitter.IsPlaced = true;
        emitter.Play(SoundClip.Make("x", _ => "loud -20\nwave sine\namp 1 1/3000"));

        Assert.InRange(Peak(), .05f, 1);
        right.Enabled = false;
        left.Enabled = false;
        left.Enabled = true;
        game.Run();
        // The first block after a change may still carry the former loudness, so it is mixed and
        // dropped.
        Peak();
        Assert.Equal(0, Peak());

        emitter.Object.Position = new(-10, 0);
        game.Run();
        Peak();
        Assert.InRange(Peak(), .05f, 1);
        emitter.Object.Destroy();
        Peak();
        Assert.Equal(0, Peak());
    }

    [Fact]
    public void BehindAMinimisedWindowNothingIsHeard()
    {
        new SceneObject().Add<SoundEmitter>().Play(SoundClip.Make("x", _ => "loud -20\nwave sine\namp 1 1/3000"));
        foreach (bool isAway in new[] { true, false })
        {
            InputFeed.Pause(isAway);
            game.Run();
            Audio.Mixer.Mix(new float[SoundClip.SampleRate]);
            Assert.Equal(isAway, Peak() == 0);
        }
    }

    /// <summary>
    /// The task is not awaited: its continuation sets clip during the two frames. If it has not run
    /// by then, the result is null, just as for a failed load.
    /// </summary>
    SoundClip? Load(string name)
    {
        SoundClip? clip = null;
        _ = Wait();
        game.Run(2);
        return clip;

        async Task Wait() => clip = await Audio.Load(name);
    }

    static SoundListener Listener(float x) => new SceneObject { Position = new(x, 0) }.Add<SoundListener>();

    static float Peak()
    {
        var samples = new float[2000];
        Audio.Mixer.Mix(samples);
        return Samples.Peak(samples);
    }
}

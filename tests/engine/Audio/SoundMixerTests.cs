/*
 * Plays small clips through a mixer without any device and judges the numbers that come out:
 * loudness, the largest step between neighbouring samples, or how often a wave turns. `Start` puts
 * a clip on a new voice, and `Mix` draws the next frames, so time moves on only when a test mixes
 * or skips. `Loudness` mixes too, which makes the order of calls the timeline of a test. xUnit
 * builds a new instance for each case, so no voices are left over.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

public class SoundMixerTests
{
    /// <summary>
    /// In frames. The tests rely on recipe times being milliseconds, so that a tone of 1/150 ends
    /// midway through its second tenth.
    /// </summary>
    const int Tenth = SoundClip.SampleRate / 10;

    readonly SoundMixer mixer = new();

    [Fact]
    public void PlayersEndWithTheirClipUnlessTheyLoop()
    {
        var once = Start(Tone("amp 1 1/150"));
        var looping = Start(Tone("amp 1 1/150"), voice => voice.IsLooping = true);

        Assert.True(Loudness(Tenth) > .1f && once.IsPlaying);
        Mix(Tenth);
        Assert.False(once.IsPlaying);
        Assert.True(Loudness(Tenth) > .05f && looping.IsPlaying);
        looping.Stop();
        Mix(Tenth);
        Assert.False(looping.IsPlaying);
        Assert.Equal(0, Loudness(Tenth));
    }

    [Theory]
    [InlineData("")]
    [InlineData("chorus 9\n")]
    public void LoopsGoOnFromTheirLoopPointWithoutAStep(string stereo)
    {
        var clip = Clip($"loud -20\ntempo 600\nplay A loop B\nsound a\nwave sine\n{stereo}pitch 300\namp 0 1/9 hold 0~9\npart A\na | A4 - - - |\npart B\na | A4 - - - |");
        Start(clip, voice => voice.IsLooping = true);

        // Five times the length passes the loop point several times. The lower limit below shows
        // that something sounded, so silence can't pass as smooth.
        var heard = Mix((int)(clip.Seconds * 5 * SoundClip.SampleRate));
        float largest = 0;
        for (int i = 2; i < heard.Length; i++)
            largest = Math.Max(largest, Math.Abs(heard[i] - heard[i - 2]));

        Assert.InRange(largest, .001f, .02f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(.5f)]
    [InlineData(1.5f)]
    public void SpeedMovesPitchAndLength(float speed)
    {
        var voice = Start(Tone("amp 1 1/300"), voice => voice.Speed = speed);

        var heard = Mix(Tenth);
        int turns = 0;
        for (int i = 2; i < heard.Length; i += 2)
            turns += heard[i - 2] < 0 && heard[i] >= 0 ? 1 : 0;
        // 440 turns a second make 44 in a tenth, 66 at speed 1.5 and 22 at .5; the 2 allows for
        // turns cut off at the edges.
        Assert.Equal(44 * speed, turns, 2f);
        // Leads to 500 frames before the expected end, which comes after two tenths at speed 1.5;
        // the 1000 frames below then reach 500 past it.
        Mix((int)(Tenth * 3 / speed) - Tenth - 500);
        Assert.True(voice.IsPlaying);
        Mix(1000);
        Assert.False(voice.IsPlaying);
    }

    [Fact]
    public void StoppingAndPausingNeverClicks()
    {
        var voice = Start(Tone("amp 1 1/900"));
        float usual = LargestStep(Mix(Tenth));

        // The order matters, as each cut works on the state the last one left, such as `Resume`
        // after `Pause`. A wave cut off at its crest would step by its whole height, far more than
        // a sine's usual step.
        foreach (Action cut in new Action[] { voice.Pause, voice.Resume, () => voice.Play(), () => voice.Volume = .2f, () => voice.Stop() })
        {
            cut();
            Assert.InRange(LargestStep(Mix(Tenth)), 0, usual * 1.5f);
        }
    }

    /// <summary>Its first samples hold the last notes of the round before.</summary>
    [Fact]
    public void MusicBeginsWithoutAClick()
    {
        var voice = mixer.CreateVoice(SoundGroup.Bgm);
        voice.Clip = Clip("loud -20\nplay loop A\nsound a\nwave sine\npitch 440.1\namp 0 1/90 hold 0~90\npart A\na | A4 - - - |");
        voice.IsLooping = true;
        voice.Play();

        float first = LargestStep(Mix(Tenth));
        Assert.InRange(first, .001f, LargestStep(Mix(Tenth)) * 1.5f);
    }

    [Fact]
    public void PausedSoundsWaitAndDelayedOnesToo()
    {
        var voice = mixer.CreateVoice(SoundGroup.Se);
        voice.Clip = Tone("amp 1 1/200");
        voice.Play(delay: .1f);
        // The delay is one tenth, so this stops 300 frames before the sound begins, and the voice
        // must count as playing while it waits.
        Assert.Equal(0, Loudness(Tenth - 300));
        Assert.True(voice.IsPlaying);
        Assert.True(Loudness(Tenth) > .05f);

        voice.Pause();
        // Five tenths outlast the 200 ms clip: had the pause not held its place, nothing would be
        // left to resume.
        Mix(Tenth * 5);
        Assert.Equal(0, Loudness(Tenth));
        Assert.False(voice.IsPlaying);

        voice.Resume();
        Assert.True(Loudness(Tenth / 2) > .05f && voice.IsPlaying);
    }

    [Fact]
    public void WhoRestsGoesOnFromTheSamePlace()
    {
        var voice = Start(Tone("amp 1 1/900"));
        float usual = LargestStep(Mix(Tenth));

        mixer.IsResting = true;
        Assert.InRange(LargestStep(Mix(Tenth * 3)), 0, usual * 1.5f);
        // Two seconds outlast the 900 ms clip, so it must stand still meanwhile. The other
        // stretches add up to at most 800 ms, which leaves it playing at the end.
        Assert.Equal(0, Loudness(Tenth * 20));
        mixer.IsResting = false;
        Assert.InRange(LargestStep(Mix(Tenth * 3)), 0, usual * 1.5f);
        Assert.True(Loudness(Tenth) > .05f && voice.IsPlaying);
    }

    [Fact]
    public void FadesAndGroupsChangeTheLoudness()
    {
        var voice = Start(Tone("amp 1 1/3000"));
        float full = Loudness(Tenth);

        mixer.SetVolume(SoundGroup.Bgm, 0);
        Assert.Equal(full, Loudness(Tenth), .01f);
        mixer.SetVolume(SoundGroup.Se, .5f);
        Mix(Tenth);
        Assert.Equal(full / 2, Loudness(Tenth), .01f);
        voice.Stop(fadeOut: .2f);
        Mix(Tenth);
        Assert.True(voice.IsPlaying);
        Mix(Tenth + 500);
        Assert.False(voice.IsPlaying);
    }

    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(4, 1, 1)]
    [InlineData(-12.5f, .5f, -1)]
    [InlineData(20, 0, 0)]
    public void PlacedSoundsAreSofterFurtherAwayAndMoveToTheirSide(float x, float expected, int side)
    {
        mixer.Listener = new(100, 7);
        Start(Tone("amp 1 1/3000"), voice => voice.Place = new Vector2(100 + x, 7));
        float placed = Loudness(Tenth);
        var heard = Mix(Tenth);

        var near = new SoundMixerTests();
        near.Start(Tone("amp 1 1/3000"));
        Assert.Equal(expected, placed / near.Loudness(Tenth), .03f);
        // Odd samples are the right side and even ones the left, so a positive difference means
        // right. With no distance or no sound there is no side to tell.
        if (x != 0 && expected > 0)
            Assert.Equal(side, Math.Sign(heard.Where((_, i) => i % 2 == 1).Max() - heard.Where((_, i) => i % 2 == 0).Max()));
    }

    [Fact]
    public void NothingEverClips()
    {
        var clip = Tone("amp 1 1/400");
        for (int i = 0; i < 42; i++)
        {
            Start(clip);
            Assert.InRange(Mix(400).Max(Math.Abs), 0, 1);
        }
    }

    [Fact]
    public void WhatBeginsAgainAtOnceIsHeardOnce()
    {
        var voice = Start(Tone("amp 1 1/400"));
        float once = Mix(400).Max(Math.Abs);

        for (int i = 0; i < 70; i++)
            voice.Play();
        // The tolerance is `once` itself, so up to twice the height passes, but not a pile of
        // tones added up.
        Assert.Equal(once, Mix(400).Max(Math.Abs), once);
    }

    [Fact]
    public void MixingAllocatesNothing()
    {
        for (int i = 0; i < 42; i++)
            Start(Tone("amp 1 1/900"), voice => voice.IsLooping = true);
        var samples = new float[2048];
        mixer.Mix(samples);

        Assert.Equal(0, Allocations.InSteady(() =>
        {
            for (int i = 0; i < 20; i++)
                mixer.Mix(samples);
        }));
    }

    [Fact]
    public void VariationsNeverComeTwiceRunning()
    {
        var clip = Clip("loud -20\ntakes 0 1 2\nwave sine\namp 1 1/50");
        // Were the three takes drawn freely, the 59 neighbouring pairs would all differ with a
        // chance of (2/3)^59, next to nothing.
        var takes = Enumerable.Range(0, 60).Select(_ => clip.NextTake()).ToArray();

        Assert.Equal(3, takes.Distinct().Count());
        Assert.All(takes.Zip(takes.Skip(1)), pair => Assert.NotSame(pair.First, pair.Second));
    }

    [Theory]
    [InlineData("loud -20\nwave sine\namp 1 1/700\nat 100")]
    [InlineData("loud -20\nplay loop A\nsound a\nwave sine\namp 1 hold 0~90\npart A\na | A4 C5 |")]
    public void WithoutADeviceSoundsLastAsLong(string recipe)
    {
        var heard = Clip(recipe);
        var silent = SoundClip.Make("x", _ => recipe, isSilent: true);
        Assert.Equal(heard.Seconds, silent.Seconds, .05f);

        var voice = Start(silent);
        // The two lengths may differ by .05 s, so .1 s before and after the heard clip's end lie
        // on either side of the silent one's.
        mixer.Skip(heard.Seconds - .1);
        Assert.True(voice.IsPlaying);
        mixer.Skip(.2);
        Assert.False(voice.IsPlaying);
    }

    [Fact]
    public void WhatEndedBeforeTheDeviceAnsweredIsNotHeard()
    {
        var voice = Start(Tone("amp 1 1/900"));
        mixer.Skip(.1);
        voice.Stop();
        mixer.Skip(.1);
        Assert.Equal(0, Loudness(Tenth));
    }

    static SoundClip Clip(string recipe) => SoundClip.Make("x", _ => recipe);

    static SoundClip Tone(string loudness) => Clip("loud -20\nwave sine\npitch 440\n" + loudness);

    SoundVoice Start(SoundClip clip, Action<SoundVoice>? prepare = null)
    {
        var voice = mixer.CreateVoice(SoundGroup.Se);
        voice.Clip = clip;
        // Comes before `Play`, so that speed, loop and place hold from the first sample.
        prepare?.Invoke(voice);
        voice.Play();
        return voice;
    }

    float[] Mix(int frames)
    {
        var samples = new float[frames * 2];
        mixer.Mix(samples);
        return samples;
    }

    /// <summary>Of both sides together, so that moving a sound aside leaves it the same.</summary>
    float Loudness(int frames) => MathF.Sqrt(Mix(frames).Sum(sample => sample * sample) / frames);

    static float LargestStep(float[] samples)
    {
        float largest = 0;
        // Left and right samples take turns, so the one before on the same side lies two back.
        for (int i = 2; i < samples.Length; i++)
            largest = Math.Max(largest, Math.Abs(samples[i] - samples[i - 2]));
        return largest;
    }
}

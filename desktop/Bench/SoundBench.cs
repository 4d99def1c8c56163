namespace Tessaron.Desktop;

using Tessaron.Engine;

/// <summary>All players at once, and a piece of music made from its recipe.</summary>
sealed class SoundBench
{
    const int Players = 42, Tracks = 13;

    readonly SoundMixer mixer = new();
    readonly float[] second = new float[SoundClip.SampleRate * 2];
    readonly SoundClip music;

    public SoundBench()
    {
        music = MakeMusic();
        for (int i = 0; i < Players; i++)
        {
            var voice = mixer.CreateVoice(SoundGroup.Se);
            (voice.Clip, voice.IsLooping, voice.Speed) = (music, true, i % 2 == 0 ? 1 : 1.1f);
            voice.Play();
        }
    }

    public IEnumerable<Measurement> Measurements =>
    [
        new($"a second of {Players} players", () => mixer.Mix(second), AddUp),
        new("84 s of music made from its recipe", () => MakeMusic(), TurnAsManySines),
    ];

    static SoundClip MakeMusic() => SoundClip.Make("BGM0008", name => File.ReadAllText(Content.PathOf($"sound/{name}.txt")));

    /// <summary>What nobody can do without: each sample of each player times its loudness.</summary>
    void AddUp()
    {
        for (int player = 0; player < Players; player++)
            for (int i = 0; i < second.Length; i++)
                second[i] = second[i] * .5f + i * .001f;
    }

    /// <summary>One sine for each sample of each instrument.</summary>
    void TurnAsManySines()
    {
        for (int track = 0; track < Tracks; track++)
            for (int i = 0; i < music.Seconds * SoundClip.SampleRate; i++)
                second[i & 0xFFFF] += MathF.Sin(i * .01f);
    }
}

namespace Tessaron.Ads;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>A few seconds without words about a world. Its motion says what is seen when, and calls the methods below.</summary>
public sealed class Trailer : Component
{
    const string StrikeMotion = "Attack_End", RestMotion = "Wait";

    [Field] Figure boss;
    [Field] SoundEmitter music;

    /// <summary>The tune, whose blows fall on the cuts.</summary>
    [Field] string tune = "";

    public event Action? Ended;

    public void Strike()
    {
        var motion = boss.Player.Set(StrikeMotion, isLoop: false);
        motion.Completed += _ => boss.Player.Set(RestMotion, isLoop: true);
    }

    public void End() => Ended?.Invoke();

    /// <summary>The game's own players are silent meanwhile, but not for somebody who wants to hear nothing.</summary>
    public void Play(SoundClip? clip)
    {
        if (clip == null)
            return;
        music.Voice.Volume = Math.Max(DataStore.User.GetBgmVolume(), DataStore.User.GetSeVolume());
        music.Play(clip);
    }

    public Task<SoundClip?> LoadTune() => Audio.Load(tune);
}

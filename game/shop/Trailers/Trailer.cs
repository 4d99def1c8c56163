namespace Tessaron.Ads;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>A few seconds without words about a world. Its motion says what is seen when, and calls the methods below.</summary>
public sealed class Trailer : Component
{
    const string StrikeMotion = "Attack_End", RestMotion = "Wait";

    [Field] Figure boss;
    [Field] SoundEmitter speaker;

    /// <summary>Its blows fall on the cuts.</summary>
    [Field] SoundClip tune;

    public event Action? Ended;

    public void Strike()
    {
        var motion = boss.Player.Set(StrikeMotion, isLoop: false);
        motion.Completed += _ => boss.Player.Set(RestMotion, isLoop: true);
    }

    public void End() => Ended?.Invoke();

    protected override void OnStarted()
    {
        // The game's own players are silent meanwhile, but somebody who wants to hear nothing doesn't hear this either.
        speaker.Voice.Volume = Math.Max(DataStore.User.GetBgmVolume(), DataStore.User.GetSeVolume());
        speaker.Play(tune);
    }
}

namespace Tessaron.Engine;

/// <summary>Plays nothing; sounds run on by the game's clock.</summary>
sealed class SilentDevice : IAudioDevice
{
    SoundMixer? playing;

    public bool IsSilent => true;

    public void Start(SoundMixer mixer) => playing = mixer;

    public void Advance(double seconds) => playing?.Skip(seconds);

    public void Dispose() => playing = null;
}

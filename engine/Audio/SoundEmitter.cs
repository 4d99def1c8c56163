namespace Tessaron.Engine;

/// <summary>A player that belongs to an object, and sounds from its place if asked to.</summary>
public sealed class SoundEmitter : Component
{
    public SoundGroup Group;

    /// <summary>Heard from where the object is, as far as it is from the listener.</summary>
    public bool IsPlaced;

    public SoundVoice Voice { get; private set; } = null!;

    public void Play(SoundClip clip, float delay = 0, float fadeIn = 0)
    {
        Follow();
        Voice.Clip = clip;
        Voice.Play(delay, fadeIn);
    }

    protected internal override void OnCreated() => Voice = Audio.Mixer.CreateVoice(Group);

    protected internal override void OnAfterFrame() => Follow();

    protected internal override void OnDestroyed() => Voice.Dispose();

    void Follow() => Voice.Place = IsPlaced ? Position : null;
}

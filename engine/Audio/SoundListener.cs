namespace Tessaron.Engine;

/// <summary>Placed sounds are heard from this object. Of several, the one that was switched on last listens.</summary>
public sealed class SoundListener : Component
{
    static SoundListener? current;

    protected internal override void OnEnabled()
    {
        current = this;
        Audio.Mixer.Listener = Position;
    }

    protected internal override void OnAfterFrame()
    {
        if (current == this)
            Audio.Mixer.Listener = Position;
    }

    protected internal override void OnDisabled()
    {
        if (current != this)
            return;
        current = null;
        Audio.Mixer.Listener = null;
    }
}

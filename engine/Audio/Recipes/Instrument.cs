namespace Tessaron.Engine;

/// <summary>A sound of a recipe: layers that are played together.</summary>
sealed class Instrument
{
    public float Gain { get; set; }
    public float Pan { get; set; }
    public float Room { get; set; }
    public float EchoTime { get; set; }
    public float EchoKeeps { get; set; }
    public List<SoundLayer> Layers { get; private set; } = [];

    public bool IsStereo => Layers.Exists(layer => layer.IsStereo);

    public Instrument Copy()
    {
        var copy = (Instrument)MemberwiseClone();
        copy.Layers = [.. Layers];
        return copy;
    }

    /// <summary>How often the sound comes until its echo has faded.</summary>
    public int Repeats => EchoKeeps > 0 ? 1 + (int)(Math.Log(.02) / Math.Log(EchoKeeps)) : 1;
}

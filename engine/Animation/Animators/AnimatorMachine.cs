namespace Tessaron.Engine;

/// <summary>What all animators of one kind share: the layers with their states, as a file in content/animators describes them.</summary>
public sealed class AnimatorMachine
{
    /// <summary>Stands in for one that isn't there.</summary>
    internal static readonly AnimatorMachine Still = new([new("Base Layer", [new(Motion.Missing("None"), [])], [])]);

    static readonly Dictionary<string, AnimatorMachine?> known = [];

    AnimatorMachine(AnimatorStates[] layers) => Layers = layers;

    internal AnimatorStates[] Layers { get; }

    /// <summary>Null when there is no file of this name.</summary>
    /// <exception cref="FormatException">Names file and line of a fault.</exception>
    public static AnimatorMachine? Find(string name)
    {
        if (known.TryGetValue(name, out var machine))
            return machine;
        string file = Content.PathOf($"animators/{name}.json");
        return File.Exists(file) ? Add(name, File.ReadAllBytes(file)) : known[name] = null;
    }

    /// <summary>Makes a machine known that stands in no file.</summary>
    public static AnimatorMachine Add(string name, ReadOnlySpan<byte> text)
    {
        var machine = new AnimatorMachine(MotionReader.ReadStates(text, name + ".json"));
        known[name] = machine;
        return machine;
    }
}

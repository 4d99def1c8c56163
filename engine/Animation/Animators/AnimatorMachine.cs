namespace Tessaron.Engine;

/// <summary>What all animators of one kind share: the layers with their states, as a file in content/animators describes them.</summary>
public sealed class AnimatorMachine
{
    /// <summary>Stands in for one that isn't there.</summary>
    internal static readonly AnimatorMachine Still = new("", [new("Base Layer", [new(Motion.Missing("None"), [])], [])]);

    static readonly Dictionary<string, AnimatorMachine> known = [];

    AnimatorMachine(string name, AnimatorStates[] layers) => (Name, Layers) = (name, layers);

    public string Name { get; }

    internal AnimatorStates[] Layers { get; }

    /// <summary>Makes all machines of a folder known by their file names.</summary>
    /// <exception cref="FormatException">Names file and line of a fault.</exception>
    public static void LoadAll(string folder)
    {
        foreach (string file in Directory.EnumerateFiles(folder, "*.json"))
            Add(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file));
    }

    public static AnimatorMachine Add(string name, ReadOnlySpan<byte> text) =>
        known[name] = new(name, MotionReader.ReadStates(text, name + ".json"));

    public static AnimatorMachine? Find(string name) => known.GetValueOrDefault(name);
}

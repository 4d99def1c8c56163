namespace Tessaron.Engine;

/// <summary>The layers on which colliders lie, and which of them meet. The game names them; 0 is "Default" and meets nothing.</summary>
public sealed class PhysicsLayers
{
    /// <summary>A mask has one bit for each.</summary>
    public const int Most = 32;

    readonly int[] meeting = new int[Most];
    string[] names = ["Default"];

    /// <summary>Takes the place of all layers before. Whom a layer meets, meets it, too.</summary>
    public void Define(params (string Name, string[] Meets)[] layers)
    {
        names = ["Default", .. layers.Select(layer => layer.Name)];
        Array.Clear(meeting);
        foreach (var (name, meets) in layers)
            foreach (string other in meets)
                LetMeet(Read(name), Read(other));
    }

    public void LetMeet(int layer, int other)
    {
        meeting[layer] |= MaskOf(other);
        meeting[other] |= MaskOf(layer);
    }

    /// <summary>-1 for an unknown name.</summary>
    public int Find(string name) => Array.IndexOf(names, name);

    /// <exception cref="FormatException">There is no such layer.</exception>
    public int Read(string name) =>
        Find(name) is >= 0 and var layer ? layer : throw new FormatException($"There is no layer \"{name}\"; there are {string.Join(", ", names)}.");

    /// <param name="list">Names with commas between them.</param>
    /// <exception cref="FormatException">One of them is unknown.</exception>
    public LayerMask ReadMask(string list)
    {
        int mask = 0;
        foreach (string name in list.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            mask |= MaskOf(Read(name));
        return mask;
    }

    /// <summary>Empty for an unknown number.</summary>
    public string NameOf(int layer) => layer >= 0 && layer < names.Length ? names[layer] : "";

    /// <summary>All layers that this one meets.</summary>
    public int MetBy(int layer) => meeting[layer];

    public static int MaskOf(int layer) => 1 << layer;

    internal static bool Has(int mask, int layer) => (mask >> layer & 1) != 0;
}

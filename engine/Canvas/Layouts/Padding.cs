namespace Tessaron.Engine;

/// <summary>Room kept free at the edges, in canvas units.</summary>
public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public Padding(float all) : this(all, all, all, all) { }

    /// <summary>From one number for all edges, two for the sides and the ends, or four.</summary>
    internal static Padding Read(float[] numbers) => numbers switch
    {
        [var all] => new(all),
        [var sides, var ends] => new(sides, ends, sides, ends),
        [var left, var top, var right, var bottom] => new(left, top, right, bottom),
        _ => throw new FormatException(),
    };

    public float Width => Left + Right;
    public float Height => Top + Bottom;
}

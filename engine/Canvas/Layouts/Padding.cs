namespace Tessaron.Engine;

/// <summary>Room kept free at the edges, in canvas units.</summary>
public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public Padding(float all) : this(all, all, all, all) { }

    public Padding(float sides, float ends) : this(sides, ends, sides, ends) { }

    public float Width => Left + Right;
    public float Height => Top + Bottom;
}

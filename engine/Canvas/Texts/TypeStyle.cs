namespace Tessaron.Engine;

/// <summary>How one kind of text looks: a title, a value, a note.</summary>
public sealed record TypeStyle
{
    public const string Display = "display", Reading = "reading";

    /// <summary>Of the letters, in canvas units.</summary>
    public float Size { get; init; } = 22;

    /// <summary>The display font is fattened by a stroke of its own colour.</summary>
    public string Font { get; init; } = Reading;

    public Color Color { get; init; } = Color.Black;

    /// <summary>Of the line round the letters; null for none.</summary>
    public Color? Outline { get; init; }

    /// <summary>From one line to the next, in sizes.</summary>
    public float LineHeight { get; init; } = 1.35f;

    /// <summary>Whether a text that stays too long after shrinking goes on in the next line; otherwise it scrolls.</summary>
    public bool Wraps { get; init; }

    /// <summary>Numbers that count don't tremble: each digit has a cell of the same width.</summary>
    public bool EqualDigits { get; init; }
}

namespace Tessaron.Define;

using System.Globalization;
using System.Numerics;

/// <summary>Makes the outlines of map chips from classes of shapes. In the texts a letter stands for each chip of a set.</summary>
sealed class ChipOutlines
{
    const float Size = 64;

    /// <summary>How far a bough rises above the diagonal.</summary>
    const float BoughTop = 5;

    /// <summary>From the lower left corner over the surface to the lower right one.</summary>
    static readonly Dictionary<char, Vector2[]> slopes = new()
    {
        ['/'] = [new(0, 0), new(64, 64), new(64, 0)],
        ['\\'] = [new(0, 0), new(0, 64), new(64, 0)],
        // Two chips to a chip's height: up, then down.
        ['a'] = [new(0, 0), new(64, 32), new(64, 0)],
        ['b'] = [new(0, 0), new(0, 32), new(64, 64), new(64, 0)],
        ['c'] = [new(0, 0), new(0, 64), new(64, 32), new(64, 0)],
        ['d'] = [new(0, 0), new(0, 32), new(64, 0)],
        // A chip to two chips' height.
        ['e'] = [new(32, 0), new(64, 64), new(64, 0)],
        ['f'] = [new(0, 0), new(32, 64), new(64, 64), new(64, 0)],
        ['g'] = [new(0, 0), new(0, 64), new(32, 64), new(64, 0)],
        ['h'] = [new(0, 0), new(0, 64), new(32, 0)],
        // A mound, half a chip high.
        ['i'] = [new(0, 0), new(64, 16), new(64, 0)],
        ['j'] = [new(0, 0), new(0, 16), new(64, 32), new(64, 0)],
        ['k'] = [new(0, 0), new(0, 32), new(64, 16), new(64, 0)],
        ['m'] = [new(0, 0), new(0, 16), new(64, 0)],
    };

    /// <summary>Level surfaces: whole ones, ends, halves and lower ones.</summary>
    static readonly Dictionary<char, (float From, float To, float Height)> ledges = new()
    {
        ['-'] = (0, 64, 64),
        ['L'] = (11, 64, 64),
        ['R'] = (0, 53, 64),
        ['I'] = (11, 53, 64),
        ['l'] = (0, 32, 64),
        ['r'] = (32, 64, 64),
        ['='] = (0, 64, 32),
        ['_'] = (0, 64, 16),
    };

    public Dictionary<string, Vector2[]> Solid { get; } = [];
    public Dictionary<string, Vector2[]> Platforms { get; } = [];

    /// <summary>Chips that are solid all over; only as platforms they differ.</summary>
    public void AddLedges(int set, string letters)
    {
        for (int i = 0; i < letters.Length; i++)
        {
            var (from, to, height) = ledges[letters[i]];
            Platforms[KeyOf(set, i + 1)] = SkinOf(new(from, height), new(to, height));
        }
    }

    public void AddSlopes(int set, string letters)
    {
        for (int i = 0; i < letters.Length; i++)
        {
            var outline = slopes[letters[i]];
            Solid[KeyOf(set, i + 1)] = outline;
            Platforms[KeyOf(set, i + 1)] = SkinOf(SurfaceOf(outline));
        }
    }

    /// <summary>Slopes upside down. As platforms they are level.</summary>
    public void AddCeilings(int set, string letters)
    {
        for (int i = 0; i < letters.Length; i++)
            if (letters[i] != ' ')
            {
                Solid[KeyOf(set, i + 1)] = Mirrored(slopes[letters[i]], static point => point with { Y = Size - point.Y });
                Platforms[KeyOf(set, i + 1)] = SkinOf(new(0, Size), new(Size, Size));
            }
    }

    /// <summary>
    /// A bough leads from corner to corner through many chips: 2 is its middle and 4 its end; 1 is what it cuts from the chip
    /// above, 3 from the chip beside it.
    /// </summary>
    /// <param name="below">How thick it is below the diagonal.</param>
    public void AddBough(int set, float below, bool isFalling)
    {
        Vector2 foot = new(0, BoughTop), top = new(Size - BoughTop, Size), end = new(32, 32 + BoughTop);
        Add(1, [new(top.X, 0), new(Size, BoughTop), new(Size, 0)], [new(top.X, 0), new(Size, BoughTop)]);
        Add(2, [new(Size, Size - below), new(below, 0), new(0, 0), foot, top, new(Size, Size)], [foot, top]);
        Add(3, [new(0, Size - below), new(below, Size), new(0, Size)], []);
        Add(4, [new(0, 0), foot, end, new(end.X, end.X - below), new(below, 0)], [foot, end]);

        void Add(int chip, Vector2[] outline, Vector2[] surface)
        {
            Solid[KeyOf(set, chip)] = isFalling ? Mirrored(outline, Aside) : outline;
            if (surface.Length > 0)
                Platforms[KeyOf(set, chip)] = SkinOf(isFalling ? [Aside(surface[1]), Aside(surface[0])] : surface);
        }
    }

    static string KeyOf(int set, int chip) => (set * 100 + chip).ToString("00000", CultureInfo.InvariantCulture);

    static Vector2 Aside(Vector2 point) => point with { X = Size - point.X };

    /// <summary>Goes round in the same direction as before.</summary>
    static Vector2[] Mirrored(Vector2[] outline, Func<Vector2, Vector2> mirror) =>
        [mirror(outline[0]), .. outline.Skip(1).Reverse().Select(mirror)];

    /// <summary>Without the upright sides.</summary>
    static ReadOnlySpan<Vector2> SurfaceOf(ReadOnlySpan<Vector2> outline)
    {
        int start = outline[0].X == outline[1].X ? 1 : 0, end = outline[^1].X == outline[^2].X ? 1 : 0;
        return outline[start..^end];
    }

    /// <summary>One pixel deep, as far as the chip reaches.</summary>
    static Vector2[] SkinOf(params ReadOnlySpan<Vector2> surface)
    {
        var skin = new List<Vector2> { Lowered(surface[0], surface[1]) };
        skin.AddRange(surface);
        skin.Add(Lowered(surface[^1], surface[^2]));
        for (int i = surface.Length - 2; i > 0; i--)
            skin.Add(surface[i] - Vector2.UnitY);
        return [.. skin];
    }

    /// <summary>The point a pixel below; at the bottom it goes along with the surface.</summary>
    static Vector2 Lowered(Vector2 point, Vector2 next) =>
        point.Y >= 1 ? point - Vector2.UnitY : new(point.X + (next.X - point.X) / (next.Y - point.Y), 0);
}

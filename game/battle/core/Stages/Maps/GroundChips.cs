namespace Tessaron.CreateStage;

/// <summary>Chooses the pictures of the ground by what lies round each cell, so that everything joins.</summary>
sealed class GroundChips(StageMap map, MapLegend legend)
{
    public const char Empty = ' ', Ground = '#', Platform = '=', Water = '~', Rising = '/', Falling = '\\';

    const string PlatformMiddle = "platform-middle";

    static readonly string[] fills = ["fill", "fill", "fill", "fill", "fill-knot", "fill-curl", "fill-pebbles"];

    static readonly string[] tops = ["top", "top-2"];

    /// <summary>As many as the world has: "platform-middle", "platform-middle-2" and so on.</summary>
    readonly string[] middles =
        [PlatformMiddle, .. Enumerable.Range(2, 8).Select(number => $"{PlatformMiddle}-{number}").TakeWhile(name => legend.FindChip(name) != null)];

    /// <summary>By the open sides: 1 above, 2 at the right, 4 below, 8 at the left.</summary>
    static readonly string[] edges =
    [
        "fill", "top", "right", "top-right", "bottom", "slab", "bottom-right", "slab-right",
        "left", "top-left", "post", "post-top", "bottom-left", "slab-left", "post-bottom", "block",
    ];

    enum Side { Above = 1, Right = 2, Below = 4, Left = 8 }

    /// <summary>Null for a cell without solid ground.</summary>
    public string? Choose(int x, int y)
    {
        if (IsSlope(map[x, y]))
            return ChooseSlope(x, y);
        if (!IsFull(x, y))
            return null;
        if (IsSlope(map[x, y + 1]) && ChooseSlope(x, y + 1) is var slope && !slope.StartsWith("ceiling", StringComparison.Ordinal))
            return (FindOpenSides(x, y) & ~(int)Side.Below) == 0 ? slope + "-under" : throw map.Fault(x, y, "Below a slope the ground must go on to both sides.");
        return FindOpenSides(x, y) switch
        {
            // What is found in the wood never lies side by side.
            0 => (x + 2 * y) % 3 == 0 ? Vary(fills, x, y) : "fill",
            (int)Side.Above => Vary(tops, x, y),
            var open => edges[open],
        };
    }

    /// <summary>
    /// What lies over the picture of the ground: its corners where open sides of its neighbours meet, and the lower edge below a slope.
    /// </summary>
    public string? ChooseCorners(int x, int y)
    {
        if (!IsFull(x, y))
            return null;
        if (IsSlope(map[x, y + 1]))
            return Closes(x, y - 1, Side.Above) ? null : "corners/below";
        var corners = new List<string>();
        foreach (var (name, dx, dy) in ((string, int, int)[])[("nw", -1, 1), ("ne", 1, 1), ("sw", -1, -1), ("se", 1, -1)])
            if (Closes(x + dx, y, dx < 0 ? Side.Right : Side.Left) && Closes(x, y + dy, dy < 0 ? Side.Above : Side.Below)
                && !IsFull(x + dx, y + dy) && !IsSlope(map[x + dx, y + dy]))
                corners.Add(name);
        return corners.Count == 0 ? null : "corners/" + string.Join('-', corners);
    }

    public string ChoosePlatform(int x, int y)
    {
        bool goesOnLeft = map[x - 1, y] == Platform || IsFull(x - 1, y), goesOnRight = map[x + 1, y] == Platform || IsFull(x + 1, y);
        return goesOnLeft ? goesOnRight ? Vary(middles, x, y) : "platform-right" : goesOnRight ? "platform-left" : "platform";
    }

    /// <summary>Chooses one for a cell: always the same one there, but without a pattern that one would see.</summary>
    public static T Vary<T>(IReadOnlyList<T> choices, int x, int y) => choices[(int)(Scatter(x, y) % (uint)choices.Count)];

    public static uint Scatter(int x, int y)
    {
        uint mixed = (uint)x * 0x9E3779B1 + (uint)y * 0x85EBCA77;
        mixed = (mixed ^ mixed >> 16) * 0x7FEB352D;
        mixed = (mixed ^ mixed >> 15) * 0x846CA68B;
        return mixed ^ mixed >> 16;
    }

    static bool IsSlope(char sign) => sign is Rising or Falling;

    /// <summary>Solid all over.</summary>
    bool IsFull(int x, int y) => map[x, y] == Ground || legend[map[x, y]]?.IsWall == true;

    int FindOpenSides(int x, int y)
    {
        int open = 0;
        if (!Closes(x, y + 1, Side.Below))
            open |= (int)Side.Above;
        if (!Closes(x + 1, y, Side.Left))
            open |= (int)Side.Right;
        if (!Closes(x, y - 1, Side.Above))
            open |= (int)Side.Below;
        if (!Closes(x - 1, y, Side.Right))
            open |= (int)Side.Left;
        return open;
    }

    /// <summary>Whether a cell is solid along the whole of its side.</summary>
    bool Closes(int x, int y, Side side)
    {
        if (!IsSlope(map[x, y]))
            return IsFull(x, y);
        bool isCeiling = IsCeiling(x, y), isRising = map[x, y] == Rising;
        // Where two chips make one slope, only the higher one reaches the side.
        bool isLowPart = !isCeiling && map[x + (isRising ? 1 : -1), y] == map[x, y];
        return side switch
        {
            Side.Below => !isCeiling,
            Side.Above => isCeiling,
            Side.Right => isRising != isCeiling && !isLowPart,
            _ => isRising == isCeiling && !isLowPart,
        };
    }

    /// <summary>Nothing holds up the lowest row, though the ground counts as going on below the map.</summary>
    bool IsCeiling(int x, int y) => IsFull(x, y + 1) && (y == 0 || !IsFull(x, y - 1));

    string ChooseSlope(int x, int y)
    {
        char sign = map[x, y];
        bool isLonger = map[x - 1, y] == sign || map[x + 1, y] == sign;
        if (IsCeiling(x, y))
            return isLonger ? throw map.Fault(x, y, "A ceiling slopes by one chip only.") : sign == Rising ? "ceiling-right" : "ceiling-left";
        if (!IsFull(x, y - 1))
            throw map.Fault(x, y, "A slope needs ground below it, or above it for a ceiling.");
        if (map[x - 1, y] == sign && map[x + 1, y] == sign)
            throw map.Fault(x, y, "A slope rises by one chip over one or two.");
        if (!isLonger)
            return sign == Rising ? "slope-up" : "slope-down";
        bool isFirst = map[x + 1, y] == sign;
        return sign == Rising ? isFirst ? "ramp-up-low" : "ramp-up-high" : isFirst ? "ramp-down-high" : "ramp-down-low";
    }
}

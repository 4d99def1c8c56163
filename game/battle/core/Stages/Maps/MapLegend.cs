namespace Tessaron.CreateStage;

using System.Globalization;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Tells what the signs of a world's maps stand for, and which numbers its chips have.</summary>
sealed class MapLegend
{
    /// <summary>For all worlds, and for one of them.</summary>
    const string Common = "stages/signs.csv", OfWorld = "stages/signs.{0:0000}.csv";

    const string Chips = "tiles/assets.csv", ChipStart = "BattleStage_{0:0000}_";

    /// <summary>Their folder below that of the chips.</summary>
    const string Decorations = "decor/";

    static readonly string[] decorations = ["Behind", "Before", "Wall", "Platform"];

    readonly Dictionary<char, MapSign> signs = [];
    readonly Dictionary<string, int> chips = [];

    /// <param name="world">One without signs of its own looks like the first.</param>
    /// <exception cref="TableException">A table has a mistake.</exception>
    public MapLegend(int world)
    {
        PictureNumber = StageMapCompiler.FindPictures(world);
        string start = string.Format(CultureInfo.InvariantCulture, ChipStart, PictureNumber);
        foreach (var row in Open(Chips).Rows)
            if (row.Cells[0].StartsWith(start, StringComparison.Ordinal))
                chips[Path.ChangeExtension(row.Cells[1], null)] = int.Parse(row.Cells[0].AsSpan(start.Length), CultureInfo.InvariantCulture);
        Read(Open(Common));
        Read(Open(FileOf(PictureNumber)));
    }

    /// <summary>Of the set of chips.</summary>
    public int PictureNumber { get; }

    /// <summary>What grows on moss by itself.</summary>
    public List<MapSign> Wild { get; } = [];

    /// <summary>Null for a sign that stands for nothing.</summary>
    public MapSign? this[char sign] => signs.GetValueOrDefault(sign);

    /// <summary>Null when the world has no such picture.</summary>
    public int? FindChip(string picture) => chips.TryGetValue(picture, out int number) ? number : null;

    public static string FileOf(int world) => string.Format(CultureInfo.InvariantCulture, OfWorld, world);

    static TextTable Open(string file) => new(file, File.ReadAllText(Content.PathOf(file)));

    void Read(TextTable table)
    {
        int sign = table.PlaceOf("Sign"), kind = table.PlaceOf("Kind"), turn = table.PlaceOf("Turn");
        int numbers = table.PlaceOf("Numbers"), pictures = table.PlaceOf("Pictures");
        foreach (var row in table.Rows)
        {
            if (row.Cells[sign].Length > 1)
                throw table.Fault(row.Line, $"\"{row.Cells[sign]}\" is more than one sign.");
            if (!decorations.Contains(row.Cells[kind]) && row.Cells[kind] != "Enemy" && !Enum.TryParse<GimmickType>(row.Cells[kind], out _))
                throw table.Fault(row.Line, $"There is no kind \"{row.Cells[kind]}\".");
            var read = new MapSign(
                row.Cells[sign].FirstOrDefault(), row.Cells[kind], row.Cells[turn] == "" ? null : (int)Numbers(row.Cells[turn])[0], Numbers(row.Cells[numbers]),
                [.. row.Cells[pictures].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => Decorations + name)]);
            if (read.Pictures.FirstOrDefault(picture => FindChip(picture) == null) is { } unknown)
                throw table.Fault(row.Line, $"The world has no chip \"{unknown}\".");
            if (read.Sign == default)
                Wild.Add(read);
            else if (!signs.TryAdd(read.Sign, read))
                throw table.Fault(row.Line, $"\"{read.Sign}\" stands for something else already.");

            float[] Numbers(string cell)
            {
                try
                {
                    return [.. cell.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
                }
                catch (FormatException)
                {
                    throw table.Fault(row.Line, $"\"{cell}\" holds something that is no number.");
                }
            }
        }
    }
}

namespace Tessaron.CreateStage;

using System.Globalization;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Tells what the signs of a world's or a quest's maps stand for, and which numbers its chips have.</summary>
sealed class MapLegend
{
    /// <summary>For all maps, for those of a world, and for those of a quest.</summary>
    const string Common = "stages/signs.csv", OfWorld = "stages/signs.{0:0000}.csv", OfQuest = "stages/signs.quest.{0:0000}.csv";

    const string Tiles = "tiles/", Chips = "assets.csv", ChipStart = "BattleStage_{0:0000}_";

    /// <summary>Folders below that of the chips: what fills a cell or two, and what is larger.</summary>
    const string Decorations = "decor/", Props = "props/";

    /// <summary>The kind of the row with which a quest chooses its chips: their number, and their folder in place of a picture.</summary>
    const string ChipKind = "Chips";

    static readonly string[] decorations = ["Behind", "Before", "Wall", "Platform"];

    readonly Dictionary<char, MapSign> signs = [];
    readonly Dictionary<string, int> chips = [];

    /// <param name="number">Of the world or quest. One without signs of its own looks like the first world, and quests know its signs, too.</param>
    /// <exception cref="TableException">A table has a mistake.</exception>
    public MapLegend(int number, bool isQuest = false)
    {
        string own = FileOf(isQuest ? OfQuest : OfWorld, number);
        bool hasOwn = File.Exists(Content.PathOf(own));
        PictureNumber = hasOwn && !isQuest ? number : 1;
        string folder = Tiles;
        if (hasOwn && isQuest)
            (PictureNumber, folder) = ChooseChips(Open(own));
        ReadChips(folder);
        Read(Open(Common));
        Read(Open(FileOf(OfWorld, isQuest ? 1 : PictureNumber)));
        if (hasOwn && isQuest)
            Read(Open(own));
    }

    /// <summary>Of the set of chips.</summary>
    public int PictureNumber { get; }

    /// <summary>What grows on moss by itself.</summary>
    public List<MapSign> Wild { get; } = [];

    /// <summary>Null for a sign that stands for nothing.</summary>
    public MapSign? this[char sign] => signs.GetValueOrDefault(sign);

    /// <summary>Null when the world has no such picture.</summary>
    public int? FindChip(string picture) => chips.TryGetValue(picture, out int number) ? number : null;

    static string FileOf(string pattern, int number) => string.Format(CultureInfo.InvariantCulture, pattern, number);

    static TextTable Open(string file) => new(file, File.ReadAllText(Content.PathOf(file)));

    static (int Number, string Folder) ChooseChips(TextTable table)
    {
        int kind = table.PlaceOf("Kind"), numbers = table.PlaceOf("Numbers"), pictures = table.PlaceOf("Pictures");
        foreach (var row in table.Rows)
            if (row.Cells[kind] == ChipKind)
                return (int.Parse(row.Cells[numbers], CultureInfo.InvariantCulture), $"{Tiles}{row.Cells[pictures]}/");
        throw table.Fault(1, $"No row of the kind \"{ChipKind}\" says what the ground looks like.");
    }

    void ReadChips(string folder)
    {
        string start = string.Format(CultureInfo.InvariantCulture, ChipStart, PictureNumber);
        foreach (var row in Open(folder + Chips).Rows)
            if (row.Cells[0].StartsWith(start, StringComparison.Ordinal))
                chips[Path.ChangeExtension(row.Cells[1], null)] = int.Parse(row.Cells[0].AsSpan(start.Length), CultureInfo.InvariantCulture);
    }

    /// <summary>What a table says goes before what others have said.</summary>
    void Read(TextTable table)
    {
        var own = new HashSet<char>();
        int sign = table.PlaceOf("Sign"), kind = table.PlaceOf("Kind"), turn = table.PlaceOf("Turn");
        int numbers = table.PlaceOf("Numbers"), pictures = table.PlaceOf("Pictures");
        foreach (var row in table.Rows)
        {
            if (row.Cells[kind] == ChipKind)
                continue;
            if (row.Cells[sign].Length > 1)
                throw table.Fault(row.Line, $"\"{row.Cells[sign]}\" is more than one sign.");
            if (!decorations.Contains(row.Cells[kind]) && row.Cells[kind] != "Enemy" && !Enum.TryParse<GimmickType>(row.Cells[kind], out _))
                throw table.Fault(row.Line, $"There is no kind \"{row.Cells[kind]}\".");
            var read = new MapSign(
                row.Cells[sign].FirstOrDefault(), row.Cells[kind], row.Cells[turn] == "" ? null : (int)Numbers(row.Cells[turn])[0], Numbers(row.Cells[numbers]),
                [.. row.Cells[pictures].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => (FindChip(Props + name) == null ? Decorations : Props) + name)]);
            if (read.Pictures.FirstOrDefault(picture => FindChip(picture) == null) is { } unknown)
                throw table.Fault(row.Line, $"The world has no chip \"{unknown}\".");
            if (read.Sign == default)
                Wild.Add(read);
            else if (own.Add(read.Sign))
                signs[read.Sign] = read;
            else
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

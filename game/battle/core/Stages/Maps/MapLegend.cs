namespace Tessaron.CreateStage;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Tells what the signs of a world's or a quest's maps stand for, and which numbers its chips have.</summary>
sealed class MapLegend
{
    const int FirstWorld = 1;

    /// <summary>For all maps, for those of a world, for those of a quest, and for all duels.</summary>
    const string Common = "stages/signs.csv", OfWorld = "stages/signs.{0:0000}.csv", OfQuest = "stages/signs.quest.{0:0000}.csv", OfDuels = "stages/signs.duel.csv";

    const string Tiles = "tiles/", Chips = "assets.csv", ChipStart = "BattleStage_{0:0000}_";

    /// <summary>Folders below that of the chips: what fills a cell or two, what is larger, and what is as large as the screen.</summary>
    static readonly string[] decorationFolders = ["decor/", "props/", "landmarks/"];

    /// <summary>The kind of the row with which a world or a quest chooses its chips: their number, and their folder in place of a picture.</summary>
    const string ChipKind = "Chips";

    static readonly string[] decorations = ["Behind", "Before", "Wall", "Platform"];

    /// <summary>What is neither a picture nor a gimmick.</summary>
    static readonly string[] others = [MapSign.Enemy, MapSign.WayPoint];

    readonly Dictionary<char, MapSign> signs = [];
    readonly Dictionary<string, int> chips = [];
    string chipTable = "";

    /// <param name="number">
    /// Of the world or quest; duels are held in worlds. One that chooses no chips looks like the first world, and quests know its signs, too.
    /// </param>
    /// <exception cref="TableException">A table has a mistake.</exception>
    public MapLegend(int number, StageKind kind = StageKind.NormalStage)
    {
        bool isQuest = kind == StageKind.EventStage;
        string file = FileOf(isQuest ? OfQuest : OfWorld, number);
        var own = File.Exists(Content.PathOf(file)) ? Open(file) : null;
        (PictureNumber, string folder) = ChooseChips(own);
        ReadChips(folder);
        Read(Open(Common));
        if (isQuest || own == null)
            Read(Open(FileOf(OfWorld, FirstWorld)), isBorrowed: true);
        if (own != null)
            Read(own);
        if (kind == StageKind.PvpStage)
            Read(Open(OfDuels));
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

    static (int Number, string Folder) ChooseChips(TextTable? table)
    {
        if (table == null)
            return (FirstWorld, Tiles);
        int kind = table.PlaceOf("Kind"), numbers = table.PlaceOf("Numbers"), pictures = table.PlaceOf("Pictures");
        foreach (var row in table.Rows)
            if (row.Cells[kind] == ChipKind)
                return (int.Parse(row.Cells[numbers], CultureInfo.InvariantCulture), $"{Tiles}{row.Cells[pictures]}/");
        return (FirstWorld, Tiles);
    }

    /// <summary>The folder in which it lies goes before its name.</summary>
    string FindDecoration(string name) => (Array.Find(decorationFolders, folder => FindChip(folder + name) != null) ?? decorationFolders[0]) + name;

    void ReadChips(string folder)
    {
        string start = string.Format(CultureInfo.InvariantCulture, ChipStart, PictureNumber);
        chipTable = folder + Chips;
        foreach (var row in Open(chipTable).Rows)
            if (row.Cells[0].StartsWith(start, StringComparison.Ordinal))
                chips[Path.ChangeExtension(row.Cells[1], null)] = int.Parse(row.Cells[0].AsSpan(start.Length), CultureInfo.InvariantCulture);
    }

    /// <summary>What a table says goes before what others have said.</summary>
    /// <param name="isBorrowed">It was written for other chips: signs whose pictures are missing here stand for nothing.</param>
    void Read(TextTable table, bool isBorrowed = false)
    {
        var own = new HashSet<char>();
        int sign = table.PlaceOf("Sign"), kind = table.PlaceOf("Kind"), turn = table.PlaceOf("Turn");
        int numbers = table.PlaceOf("Numbers"), pictures = table.PlaceOf("Pictures");
        int? angle = table.Columns.Contains("Angle") ? table.PlaceOf("Angle") : null;
        foreach (var row in table.Rows)
        {
            if (row.Cells[kind] == ChipKind)
                continue;
            if (row.Cells[sign].Length > 1)
                throw table.Fault(row.Line, $"\"{row.Cells[sign]}\" is more than one sign.");
            if (!decorations.Contains(row.Cells[kind]) && !others.Contains(row.Cells[kind]) && !Enum.TryParse<GimmickType>(row.Cells[kind], out _))
                throw table.Fault(row.Line, $"There is no kind \"{row.Cells[kind]}\".");
            var read = new MapSign(
                row.Cells[sign].FirstOrDefault(), row.Cells[kind], row.Cells[turn] == "" ? null : (int)Numbers(row.Cells[turn])[0], Numbers(row.Cells[numbers]),
                [.. row.Cells[pictures].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(FindDecoration)],
                angle is { } place ? Numbers(row.Cells[place]).FirstOrDefault() : 0);
            string? unknown = read.Pictures.FirstOrDefault(picture => FindChip(picture) == null);
            if (unknown != null && isBorrowed)
                continue;
            if (unknown != null)
                throw table.Fault(row.Line, $"{chipTable} has no row for a picture \"{Path.GetFileName(unknown)}\".");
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

namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>
/// The figures of enemies in the colours of a match: red for those who fight the watched side, and a deep blue for the others, which
/// is darker, too, for eyes that don't tell the two apart.
/// </summary>
sealed class EnemyLivery
{
    const string Table = "figures/liveries.csv";

    /// <summary>What changes its colour, by the names of the figures.</summary>
    static readonly Lazy<Dictionary<string, string>> ramps = new(ReadTable);

    /// <summary>Keeps what was drawn until the match is over.</summary>
    readonly List<Task<FigureData>> drawn = [];

    /// <summary>Draws them beside the running game.</summary>
    /// <param name="models">As the tables call them.</param>
    public Task Load(IEnumerable<string> models)
    {
        foreach (string name in models.Select(FigureKit.FindName).OfType<string>())
            foreach (var side in (MemberType[])[MemberType.MatchPlayer, MemberType.Player])
                if (FindDye(name, side) is { } dye)
                    drawn.Add(FigureKit.Load(name, dye: dye));
        return Task.WhenAll(drawn);
    }

    /// <param name="side">As it is shown: what fights the watched side belongs to the other one.</param>
    public static void PutOn(EnlargementSkeletonAnimation figure, MemberType side)
    {
        string name = Path.GetFileNameWithoutExtension(figure.Data.Name);
        figure.MeshRenderer.Dyed = FindDye(name, side) is { } dye ? FigureKit.Find(name, dye: dye) : null;
    }

    /// <summary>Null for a figure that has no other colours.</summary>
    internal static Dye? FindDye(string figure, MemberType side) => !ramps.Value.TryGetValue(figure, out string? changing) ? null
        : side == MemberType.MatchPlayer ? new(changing, "red") : new(changing, "blue", IsDeep: true);

    static Dictionary<string, string> ReadTable()
    {
        var table = new TextTable(Table, File.ReadAllText(Content.PathOf(Table)));
        int figure = table.PlaceOf("Figure"), changing = table.PlaceOf("Ramps");
        return table.Rows.ToDictionary(row => row.Cells[figure], row => row.Cells[changing]);
    }
}

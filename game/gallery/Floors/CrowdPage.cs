namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The foes that each world brings, side by side before its sky, and below in black, where each must still be told from all others.</summary>
public sealed class CrowdPage : Component
{
    const int FoesOfWorld = 100, MostInRow = 12;

    public RecyclingList List;

    protected override void OnStarted()
    {
        var skies = new TextTable("backgrounds/assets.csv", File.ReadAllText(Content.PathOf("backgrounds/assets.csv")))
            .Rows.ToDictionary(row => row.Cells[0], row => $"backgrounds/{Path.GetFileNameWithoutExtension(row.Cells[1])}");
        var known = new HashSet<string>();
        var rows = ContentTables.Read<EnemyData>("EnemyStatus.json")
            .GroupBy(foe => foe.Id / FoesOfWorld)
            .Select(foes => (Floors: ContentTables.Read<StageData>($"StageNormal{foes.Key:0000}.json"), Foes: foes))
            .Where(world => world.Floors.Count > 0)
            .OrderBy(world => world.Foes.Key)
            .SelectMany(world => Split([.. world.Foes.Select(foe => foe.ModelName).Where(known.Add)]).Select(models => (Sky: skies[world.Floors[0].BackGroundName], Models: models)))
            .ToArray();
        List.Fill(rows.Length, (row, index) => row.Get<CrowdRow>()!.Show(rows[index].Sky, rows[index].Models));
    }

    /// <summary>Into rows of about the same length.</summary>
    static IEnumerable<string[]> Split(string[] models)
    {
        int rows = (models.Length + MostInRow - 1) / MostInRow;
        return models.Chunk((models.Length + rows - 1) / rows);
    }
}

namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The foes of each world side by side before its sky, and below in black, where each must still be told from all others.</summary>
public sealed class CrowdPage : Component
{
    const int FoesOfWorld = 100;

    public RecyclingList List;

    protected override void OnStarted()
    {
        var skies = new TextTable("backgrounds/assets.csv", File.ReadAllText(Content.PathOf("backgrounds/assets.csv")))
            .Rows.ToDictionary(row => row.Cells[0], row => $"backgrounds/{Path.GetFileNameWithoutExtension(row.Cells[1])}");
        var worlds = ContentTables.Read<EnemyData>("EnemyStatus.json")
            .GroupBy(foe => foe.Id / FoesOfWorld)
            .Select(foes => (Floors: ContentTables.Read<StageData>($"StageNormal{foes.Key:0000}.json"), Foes: foes))
            .Where(world => world.Floors.Count > 0)
            .OrderBy(world => world.Foes.Key)
            .Select(world => (Sky: skies[world.Floors[0].BackGroundName], Models: world.Foes.Select(foe => foe.ModelName).Distinct().ToArray()))
            .ToArray();
        List.Fill(worlds.Length, (row, index) => row.Get<CrowdRow>()!.Show(worlds[index].Sky, worlds[index].Models));
    }
}

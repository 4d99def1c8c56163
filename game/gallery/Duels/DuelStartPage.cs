namespace Tessaron.Gallery;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>
/// Leads straight into a duel against one's own basket, with the designers' tables as they are now. "DuelStart/22" is held on map 22,
/// "DuelStart/22.5" with what somebody has who comes to world 5.
/// </summary>
public sealed class DuelStartPage : Component
{
    const int UsualWorld = 3;

    protected override void OnStarted()
    {
        if (!FreshTables.Take())
            return;
        int[] wanted = [.. GalleryMenu.FirstPage.Split('.').Select(word => int.TryParse(word, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        bool isNew = !NewPlayer.Exists;
        GalleryPlayer.Create();
        if (isNew)
            Veteran.Grow(wanted.ElementAtOrDefault(1) is > 0 and var world ? world : UsualWorld);
        GalleryDuel.Begin(FindStage(wanted[0]));
    }

    /// <summary>The stage to which the map belongs; any other number leads to the first one, on one of its maps.</summary>
    static PvpStageNameData FindStage(int map)
    {
        var stages = DataStore.StageName.LoadPvpMaster();
        if (stages.Find(row => row.StageIdList.Contains(map)) is not { } stage)
            return stages[0];
        var copy = JsonRecord.Read<PvpStageNameData>(JsonRecord.Write(stage));
        copy.StageIdList = [map];
        return copy;
    }
}

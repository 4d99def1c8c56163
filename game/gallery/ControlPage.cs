namespace Tessaron.Gallery;

using Tessaron.Engine;

/// <summary>Fills the long list and the drop-down of the page with all controls.</summary>
public sealed class ControlPage : Component
{
    const int RowCount = 10_000;

    static readonly string[] worlds = ["Rootlands", "Mossy Steps", "Barkback Ridge", "Lantern Boughs", "Windfall", "Crown"];

    public RecyclingList List;
    public DropDown Worlds;

    protected override void OnStarted()
    {
        Worlds.SetOptions(worlds);
        List.Fill(RowCount, static (cell, index) => cell.Object.GetBelow<Label>()!.Text = $"Seed {index + 1}");
    }
}

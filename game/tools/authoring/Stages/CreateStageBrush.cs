/*
 * Keeps the chosen chip and layer, and paints that chip along a line between two places. Show
 * fills the list from the chips that the stage has loaded, so it must be called again after they
 * change. Paint turns places into cells and leaves the drawing to the stage's PaintCell.
 */
namespace Tessaron.CreateStage;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Chooses what is painted on which layer: any chip, water, or nothing, which erases.</summary>
public sealed class CreateStageBrush : Component
{
    static readonly TileType[] layers = [TileType.Normal, TileType.Platform, TileType.NoHit, TileType.Water, TileType.NotIgnore, TileType.NoHit2];

    public DropDown Layers;
    public RecyclingList Chips;

    int[] numbers = [];
    int chosen = StageLoader.NoneId;

    /// <summary>Null while things are moved and not cells painted.</summary>
    [Derived]
    public TileType? Layer
    {
        // The first choice, 0, stands for no layer, so the places in the array are shifted by one:
        // Platform, at index 1, is choice 2.
        get => Layers.Choice == 0 ? null : layers[Layers.Choice - 1];
        set => Layers.Choice = value is { } layer ? Array.IndexOf(layers, layer) + 1 : 0;
    }

    public void Show(CreateStage stage)
    {
        numbers = [StageLoader.NoneId, StageLoader.WaterNumber, .. stage.Chips];
        Chips.Fill(numbers.Length, (cell, index) =>
        {
            // Cells are used again for other indexes, so everything that depends on the number is
            // set anew here.
            int number = numbers[index];
            cell.Object.Name = $"Chip{number}";
            cell.Object.Find("On")!.IsActiveSelf = number == chosen;
            var picture = cell.Object.Find("Picture")!;
            picture.IsActiveSelf = number != StageLoader.NoneId;
            cell.Object.Find("None")!.IsActiveSelf = !picture.IsActiveSelf;
            picture.Get<Image>()!.Sprite = stage.FindChip(TileType.Normal, number)?.Picture;
            cell.Get<Button>()!.Clicked = () =>
            {
                chosen = number;
                // Fills the cells again, which moves the On mark to the new choice.
                Chips.Refresh();
            };
        });
    }

    /// <summary>Paints all cells on the way from one place to another, however fast it was gone.</summary>
    public void Paint(CreateStage stage, Vector2 from, Vector2 to)
    {
        if (Layer is not { } layer)
            return;
        var size = stage.normalTiles[0].CellSize;
        var way = Vector2.Abs((to - from) / size);
        // At least two steps to each cell: over three cells it is 1 + 6 = 7. The added one keeps
        // the division below from being by zero when both places are the same.
        int steps = 1 + (int)MathF.Ceiling(2 * MathF.Max(way.X, way.Y));
        for (int i = 0; i <= steps; i++)
        {
            var cell = Vector2.Lerp(from, to, (float)i / steps) / size;
            // Floor and not a bare cast, which would put -0.3 into cell 0 instead of -1.
            stage.PaintCell(layer, (int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Y), chosen);
        }
    }

    protected override void OnCreated() => Layers.SetOptions(["Things", .. layers.Select(layer => layer.ToString())]);
}

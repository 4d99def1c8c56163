/*
 * Draws one row of foes twice: in colour on the ground at a common scale, and below as silhouettes
 * of equal height with their names. Show measures each figure with BoxOf, works out scale and gaps
 * from the boxes, and lets Add create both copies. The row remembers its models in shown, so being
 * asked for the same ones again costs nothing and does not restart their motions.
 */
namespace Tessaron.Gallery;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The foes of one world: at the same scale before its sky, and as black shapes that are all equally high.</summary>
public sealed class CrowdRow : Component
{
    const float ShapeHeight = 48, Margin = 24, NameGap = 10, NameHeight = 22;

    /// <summary>
    /// One material is shared by the silhouettes of all rows.
    /// </summary>
    static readonly WidgetMaterial black = new() { Silhouette = Color.Parse("2B1840") };

    public Image Sky;
    public CanvasRect Ground, Shapes;
    public Template Foe, Shape;

    string[] shown = [];

    public void Show(string sky, string[] models)
    {
        // Only the models are compared; the same models with another sky would keep the old sky.
        if (models.SequenceEqual(shown))
            return;
        shown = models;
        Sky.Piece = sky;
        Clear(Ground);
        Clear(Shapes);
        var foes = models.Select(model => FigureKit.FindAsset(model)!).ToArray();
        var boxes = Array.ConvertAll(foes, BoxOf);
        float width = Ground.Size.X - 2 * Margin, gaps = Margin * (foes.Length - 1);
        // The tighter of two limits wins: all widths plus the least gaps must fit across, and the
        // highest Top must fit the ground.
        float scale = MathF.Min((width - gaps) / boxes.Sum(box => box.Width), Ground.Size.Y / boxes.Max(box => box.Top));
        // What is left over is shared evenly, with half a gap at either end. On a ground 600 wide,
        // three boxes of 504 in all at scale 1 leave 552 - 504 = 48, so gap is 16 and left starts
        // at 24 + 8 = 32.
        float gap = (width - scale * boxes.Sum(box => box.Width)) / foes.Length, left = Margin + gap / 2;
        var names = ContentTables.Read<EnemyDetailData>("EnemyData.json");
        for (int i = 0; i < foes.Length; i++)
        {
            float middle = left + scale * boxes[i].Width / 2, place = Shapes.Size.X / foes.Length;
            Add(Foe, Ground, foes[i], boxes[i], middle, scale, "Wait");
            // Who sleeps above is awake below.
            string motion = foes[i].GetLength("Wake") == null ? "Wait" : "Run";
            // Each silhouette stands in the middle of an equal slice, and its own scale makes it
            // 48 high: a box of 96 is halved, one of 24 doubled.
            var shape = Add(Shape, Shapes, foes[i], boxes[i], (i + 0.5f) * place, ShapeHeight / boxes[i].Height, motion);
            shape.Find("Figure")!.Get<CanvasFigure>()!.Material = black;
            var name = shape.GetBelow<Label>()!;
            name.Object.Get<CanvasRect>()!.SizeDelta = new(place - NameGap, NameHeight);
            name.Text = names.Find(row => row.Id == UserCommonManager.GetEnemySkeletonId(models[i]))?.EnemyName ?? "";
            left += scale * boxes[i].Width + gap;
        }
    }

    static void Clear(CanvasRect room)
    {
        // Copied first, because destroying a child may change the list being walked.
        foreach (var old in room.Object.Children.ToArray())
            old.Destroy();
    }

    /// <summary>
    /// The figure's offset is multiplied by the scale because it moves the figure within its
    /// unscaled parent: a box centred on X = 10 with its bottom at -4 gives (-20, 8) at scale 2.
    /// </summary>
    static SceneObject Add(Template template, CanvasRect room, FigureData data, Rect box, float middle, float scale, string motion)
    {
        var foe = template.Create(room.Object);
        foe.Get<CanvasRect>()!.Offset = new(middle, 0);
        var figure = foe.Find("Figure")!;
        // Its feet, or what hangs lowest of it, stand on the ground.
        figure.Get<CanvasRect>()!.Offset = new Vector2(-box.Center.X, -box.Y) * scale;
        figure.LocalScale = new(scale);
        figure.Get<Figure>()!.Data = data;
        figure.Get<Figure>()!.Player.Set(motion, isLoop: true);
        return foe;
    }

    /// <summary>Around all of its art at rest, y upwards.</summary>
    static Rect BoxOf(FigureData foe)
    {
        var shapes = foe.Sprites.Select(sprite => sprite.Shape).ToArray();
        // The art counts y downwards, so its greatest Top is the lowest point and changes sign:
        // shapes from Y = -50 to Top = 10 give a bottom of -10 and a height of 50 + 10 = 60.
        float left = shapes.Min(shape => shape.X), bottom = -shapes.Max(shape => shape.Top);
        return new(left, bottom, shapes.Max(shape => shape.Right) - left, -shapes.Min(shape => shape.Y) - bottom);
    }
}

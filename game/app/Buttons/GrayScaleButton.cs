namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Turns a button and all that is drawn on it grey while it can't be used.</summary>
public sealed class GrayScaleButton : Component
{
    /// <summary>No grey is brighter than this.</summary>
    public const float LowestGray = 0.75f;

    [Field] CommonButton button;
    [Field] SceneObject obj;

    /// <summary>These change their colour; of the outlined ones only the line round the letters.</summary>
    [Field] List<Image> grayImages = [];
    [Field] List<Label> grayTexts = [], grayOutlines = [];
    [Field] List<CanvasFigure> graySkeletons = [];

    [Field] List<GradationController> gradations = [];

    /// <summary>These get a material each, or all the same one if there is only one.</summary>
    [Field] List<Image> matImages = [];
    [Field] List<Label> matTexts = [];
    [Field] List<CanvasFigure> matSkeletons = [];
    [Field] List<WidgetMaterial> imageMaterials = [], textMaterials = [], skeletonMaterials = [];

    readonly Dictionary<Widget, (Color Normal, Color Gray)> colors = [];
    readonly Dictionary<Label, (Color Normal, Color Gray)> outlineColors = [];

    public CommonButton Button => button;
    public SceneObject Obj => obj;

    /// <summary>Takes the present colours for the usual ones.</summary>
    public void Init()
    {
        colors.Clear();
        outlineColors.Clear();
        foreach (var widget in (IEnumerable<Widget>)[.. grayImages, .. grayTexts, .. graySkeletons])
            colors[widget] = (widget.Color, widget.Color.ToGray(LowestGray));
        foreach (var text in grayOutlines)
            outlineColors[text] = (text.OutlineColor, text.OutlineColor.ToGray(LowestGray));
    }

    public void SetGrayEnabled(bool isGray)
    {
        button.IsEnable = !isGray;
        foreach (var gradation in gradations)
            gradation.Enabled = !isGray;
        foreach (var (widget, (normal, gray)) in colors)
            widget.Color = isGray ? gray : normal;
        foreach (var (text, (normal, gray)) in outlineColors)
            text.OutlineColor = isGray ? gray : normal;
        Dress(matImages, imageMaterials, isGray);
        Dress(matTexts, textMaterials, isGray);
        Dress(matSkeletons, skeletonMaterials, isGray);
    }

    protected override void OnCreated() => Init();

    static void Dress<T>(List<T> widgets, List<WidgetMaterial> materials, bool isGray) where T : Widget
    {
        for (int i = 0; i < widgets.Count; i++)
            widgets[i].Material = !isGray ? null : materials[materials.Count < 2 ? 0 : i];
    }
}

namespace Tessaron.MainMenu;

using System.Numerics;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A boss at home: the figure between the two halves of its place. A mark shows until they are loaded.</summary>
public sealed class EnemySkeletonGraphicView : Component
{
    const string Motion = "Wait";

    [Field] CanvasFigure skeleton;
    [Field] SceneObject? loadingSkeleton;

    /// <summary>The boss may look out of a window, which has a place of its own.</summary>
    [Field] CanvasRect skeletonTrs, maskTrs;

    [Field] Image backGroundBack, backGroundFront;

    /// <summary>What else belongs to the place, and pales along with it.</summary>
    [Field] List<Image> surroundings = [];

    readonly LatePicture figure = new(), place = new();
    WidgetMaterial? skeletonDefaultMaterial;

    /// <param name="name">Of the model; empty for one that isn't known yet.</param>
    public void SetSkeleton(string name, float bossRate, float bossX, float bossY, float maskRate, float maskX, float maskY)
    {
        var resources = Director.I.Resource;
        figure.Request(name, skeleton, loadingSkeleton, resources.LoadEnemy, false, () =>
        {
            SetSkeleton(resources.GetEnemy(name), bossRate, bossX, bossY, maskRate, maskX, maskY);
            return true;
        });
    }

    public void SetSkeleton(FigureData? data, float bossRate, float bossX, float bossY, float maskRate, float maskX, float maskY)
    {
        SetLoading(false);
        if (data == null)
            return;
        skeleton.Object.IsActiveSelf = true;
        skeleton.Figure.Data = data;
        skeleton.Figure.Player.Set(Motion, true);
        Place(maskTrs, maskRate, maskX, maskY);
        Place(skeletonTrs, bossRate, bossX, bossY);
    }

    /// <param name="name">What its two pictures have in common.</param>
    public void SetBackGround(string name)
    {
        var resources = Director.I.Resource;
        backGroundFront.Object.IsActiveSelf = false;
        place.Request(name, backGroundBack, loadingSkeleton, (path, completed, _) => resources.LoadStageSelectAll(path, completed), false, () =>
        {
            var (front, back) = resources.GetStageSelectAll(name, new(0.5f));
            SetBackGround(back, front);
            return true;
        });
    }

    public void SetBackGround(Sprite? back, Sprite? front)
    {
        SetLoading(false);
        Show(backGroundBack, back);
        Show(backGroundFront, front);
    }

    public void SetSkeletonMaterial(WidgetMaterial? material) => skeleton.Material = material;

    public void ResetSkeletonMaterial() => skeleton.Material = skeletonDefaultMaterial;

    public void SetBackMaterial(WidgetMaterial? material)
    {
        backGroundBack.Material = backGroundFront.Material = material;
        surroundings.ForEach(picture => picture.Material = material);
    }

    public void SetAllColor(Color color)
    {
        skeleton.Color = backGroundBack.Color = backGroundFront.Color = color;
        surroundings.ForEach(picture => picture.Color = color);
    }

    protected override void OnCreated() => skeletonDefaultMaterial = skeleton.Material;

    void SetLoading(bool isLoading)
    {
        if (loadingSkeleton.IsAlive())
            loadingSkeleton.IsActiveSelf = isLoading;
    }

    static void Show(Image image, Sprite? sprite)
    {
        image.Object.IsActiveSelf = true;
        image.Sprite = sprite;
    }

    static void Place(CanvasRect rect, float rate, float x, float y)
    {
        rect.Object.LocalScale = new(rate);
        rect.Offset = new Vector2(x, y);
    }
}

namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>
/// One layer of what is seen behind the stage. It fills the screen, and its picture glides past as the camera moves. A picture
/// that is higher than the screen also glides down while the camera climbs.
/// </summary>
public sealed class BackgroundScroll : Component
{
    public SpriteRenderer background;

    /// <summary>By which share of its width the picture moves for each unit that the followed position moves.</summary>
    public float scrollSpeed = 0.1f;

    /// <summary>Followed from the start; the camera when null.</summary>
    public SceneObject? targetTransform;

    /// <summary>What the names of this layer's pictures end with.</summary>
    public string ending = "";

    /// <summary>The layers before this one. They do whatever this one is told.</summary>
    public List<BackgroundScroll> nearerLayers = [];

    float grayAmount;

    /// <summary>How many times as large as it was drawn the picture is.</summary>
    float enlargement = 1;

    Vector2 screenSize;

    /// <summary>The name of what is shown.</summary>
    public string TextureName { get; private set; } = "";

    [Derived] public Reference<Vector2> TargetPosition { get; private set; } = new();

    /// <summary>How gray it turns with the stage.</summary>
    [Derived]
    public float GrayAmount
    {
        get => grayAmount;
        set
        {
            if (grayAmount == value)
                return;
            background.Values.GrayAmount = grayAmount = value;
            foreach (var layer in nearerLayers)
                layer.GrayAmount = value;
        }
    }

    static Vector2 CameraPosition => Camera.Main?.Object.Place.Drawn.Origin ?? default;

    public void ChangeTargetPosition(Reference<Vector2> targetPosition)
    {
        TargetPosition = targetPosition;
        foreach (var layer in nearerLayers)
            layer.ChangeTargetPosition(targetPosition);
    }

    /// <summary>Loads pictures and shows them on all layers, in place of those before.</summary>
    public void Show(string name, Action completed)
    {
        var hub = BattleUtility.I;
        BackgroundScroll[] layers = [this, .. nearerLayers];
        int missing = layers.Length;
        foreach (var layer in layers)
            hub.LoadStageBackGround(name + layer.ending, () =>
            {
                if (layer.TextureName != "")
                    hub.ReleaseDataStageBackGround(layer.TextureName + layer.ending);
                layer.TextureName = name;
                layer.SetTexture(hub.GetStageBackGround(name + layer.ending));
                if (--missing == 0)
                    completed();
            });
    }

    public void SetTexture(Texture? texture)
    {
        background.Sprite = texture == null ? null : new(texture, new Vector2(0.5f));
        SetSize();
    }

    /// <summary>
    /// Fits it to the floor: never larger than the screen or the stage, and cropped rather than stretched. In windows that are wider
    /// than the picture it grows, or there would be two moons in the sky.
    /// </summary>
    public void SetSize()
    {
        screenSize = BattleUtility.I.ScreenRectToWorldPosition.Size;
        if (background.Sprite is { } picture)
        {
            var shown = screenSize;
            if (BattleUtility.I.Stage.NormalCollider2D is { HasShape: true } ground)
                shown = Vector2.Min(shown, ground.Bounds.Size);
            enlargement = Math.Max(1, shown.X / picture.Bounds.Width);
            var whole = picture.Bounds.Size * enlargement;
            background.Size = shown = Vector2.Min(shown, whole);
            background.TextureScale = shown / whole;
        }
        foreach (var layer in nearerLayers)
            layer.SetSize();
    }

    protected override void OnCreated() =>
        TargetPosition.SetReference(() => targetTransform?.Place.Drawn.Origin ?? CameraPosition);

    /// <summary>The camera has moved by now, and everything goes by the place at which it is drawn: otherwise the picture would tremble.</summary>
    protected override void OnAfterFrame()
    {
        if (screenSize != BattleUtility.I.ScreenRectToWorldPosition.Size)
            SetSize();
        Object.Position = CameraPosition;
        background.TextureOffset = new(TargetPosition.Value.X * scrollSpeed / enlargement, Climb() * (1 - background.TextureScale.Y));
    }

    protected override void OnDestroyed() => TargetPosition.ClearReference();

    /// <summary>From 0 with the camera at the foot of the stage to 1 at its top. The more it has grown, the more it hides its foot, not what stands in its sky.</summary>
    float Climb() => 1 - (1 - CameraHeight()) / (enlargement * enlargement);

    static float CameraHeight()
    {
        if (BattleUtility.I.Stage.NormalCollider2D is not { HasShape: true } ground)
            return 0;
        float room = ground.Bounds.Size.Y - BattleUtility.I.ScreenRectToWorldPosition.Height;
        return room > 0 ? Math.Clamp((CameraPosition.Y - ground.Bounds.Center.Y) / room + 0.5f, 0, 1) : 0;
    }
}

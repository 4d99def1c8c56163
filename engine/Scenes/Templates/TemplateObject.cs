namespace Tessaron.Engine;

using System.Numerics;

/// <summary>One object of a template, ready to be made.</summary>
sealed class TemplateObject
{
    /// <summary>What can be written on an object, or on the use of a template.</summary>
    public static readonly string[] Attributes = ["name", "rect", "pivot", "active", "position", "rotation", "scale", "layer", "tag"];

    public required string Name;
    /// <summary>Among the template's objects; -1 for one without.</summary>
    public required int Parent;
    public bool IsActive = true;
    public string Tag = "";
    public int Layer;
    public Vector2 Position;
    public float Rotation;
    public Vector2 Scale = Vector2.One;

    /// <summary>Of its <see cref="CanvasRect"/>, which is then its first component.</summary>
    public CanvasPlace? Rect;

    public List<TemplateComponent> Components { get; } = [];

    public SceneObject Make(SceneObject? parent, Scene? scene)
    {
        var made = new SceneObject(Name, parent, parent?.Scene ?? scene ?? Scene.Current) { IsBuilding = true, Tag = Tag, Layer = Layer, IsActiveSelf = IsActive };
        var place = made.Place;
        (place.LocalPosition, place.LocalRotation, place.LocalScale) = (Position, Rotation, Scale);
        return made;
    }

    public Component[] MakeComponents(SceneObject owner)
    {
        var made = new Component[Components.Count];
        for (int i = 0; i < made.Length; i++)
            made[i] = Components[i].Make(owner);
        Rect?.Apply((CanvasRect)made[0]);
        return made;
    }
}

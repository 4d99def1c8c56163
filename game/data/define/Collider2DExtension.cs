namespace Tessaron.Util;

using Tessaron.Engine;

public static class Collider2DExtension
{
    /// <summary>The object that a touched collider belongs to: that of its body, if it has one.</summary>
    public static SceneObject MainObject(this Collider collider) => collider.Body?.Object ?? collider.Object;
}

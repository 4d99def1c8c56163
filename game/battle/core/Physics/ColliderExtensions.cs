namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Engine;

public static class PolygonCollider2DExtension
{
    /// <summary>The mean of the corners in the world; the origin where there are none.</summary>
    public static Vector2 CenterPosition(this PolygonCollider? collider)
    {
        if (collider == null || collider.Points.Length == 0)
            return Vector2.Zero;
        var place = collider.Object.Place;
        return Affine.From(place.Position, place.Rotation, Vector2.One).Apply(collider.Middle() * place.Scale);
    }

    /// <summary>The same where the object is drawn, between two steps. There must be corners.</summary>
    public static Vector2 DrawnCenter(this PolygonCollider collider) => collider.Object.Place.Drawn.Apply(collider.Middle());

    /// <summary>What the corners cover in the world, as if the object weren't turned and the collider had no offset.</summary>
    public static Rect GetRect(this PolygonCollider collider)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var point in collider.Points)
        {
            var scaled = point * collider.Object.Place.Scale;
            (min, max) = (Vector2.Min(min, scaled), Vector2.Max(max, scaled));
        }
        return Rect.FromCorners(min + collider.Object.Position, max + collider.Object.Position);
    }

    static Vector2 Middle(this PolygonCollider collider)
    {
        var sum = Vector2.Zero;
        foreach (var point in collider.Points)
            sum += point;
        return collider.Offset + sum / collider.Points.Length;
    }
}

public static class Collider2DExtension
{
    /// <summary>The object that a touched collider belongs to: that of its body, if it has one.</summary>
    public static SceneObject MainObject(this Collider collider) => collider.Body?.Object ?? collider.Object;
}

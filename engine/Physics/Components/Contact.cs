namespace Tessaron.Engine;

/// <summary>Two solid colliders that touch, as one of them is told.</summary>
public readonly record struct Contact(Collider Collider, Collider Other)
{
    /// <summary>None once they have parted.</summary>
    public void GetPoints(List<ContactPoint> found) => Collider.GetContactsWith(Other, found);
}

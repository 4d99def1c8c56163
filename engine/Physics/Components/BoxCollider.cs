namespace Tessaron.Engine;

using System.Numerics;

public class BoxCollider : BodyCollider
{
    Vector2 size;

    public BoxCollider() => Size = Vector2.One;

    /// <summary>In the object's own measure. A box without a width touches nobody.</summary>
    public Vector2 Size
    {
        get => size;
        set
        {
            size = value;
            Reshape();
        }
    }

    private protected override void Reshape() => Shape.SetBox(Offset, size);
}

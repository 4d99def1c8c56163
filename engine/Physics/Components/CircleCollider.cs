namespace Tessaron.Engine;

public class CircleCollider : BodyCollider
{
    float radius;

    public CircleCollider() => Radius = 0.5f;

    /// <summary>In the object's own measure; the larger scale counts.</summary>
    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            Reshape();
        }
    }

    private protected override void Reshape() => Shape.SetCircle(Offset, radius);
}

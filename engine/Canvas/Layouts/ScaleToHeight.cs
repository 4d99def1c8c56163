namespace Tessaron.Engine;

/// <summary>Covers its parent with what is drawn for a certain height: a higher parent enlarges it, a wider one shows more.</summary>
public sealed class ScaleToHeight : Component
{
    public float Height = Canvas.ReferenceSize.Y;

    CanvasRect? parent;

    protected internal override void OnCreated()
    {
        parent = Get<CanvasRect>()?.Parent;
        if (parent == null)
            return;
        parent.Resized += Fit;
        Fit();
    }

    protected internal override void OnDestroyed()
    {
        if (parent != null)
            parent.Resized -= Fit;
    }

    void Fit()
    {
        float scale = MathF.Max(1, parent!.Size.Y / Height);
        Object.LocalScale = new(scale);
        Get<CanvasRect>()!.Size = parent.Size / scale;
    }
}

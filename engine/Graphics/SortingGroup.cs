namespace Tessaron.Engine;

/// <summary>
/// Keeps all renderers here and below together, such as a weapon and its aura: others come before or after all of them.
/// Among themselves they keep their own order.
/// </summary>
public sealed class SortingGroup : Renderer
{
    internal DrawingList Members { get; } = new();

    protected internal override void OnEnabled() => Drawing.Regroup(Object);

    protected internal override void OnDisabled() => Drawing.Regroup(Object);

    protected internal override void Draw(SpriteBatch batch) => Members.Draw(batch);
}

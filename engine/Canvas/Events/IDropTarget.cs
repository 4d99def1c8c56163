namespace Tessaron.Engine;

/// <summary>A component on which dragged things can be let go.</summary>
public interface IDropTarget
{
    void OnDrop(PointerEvent pointer);
}

namespace Tessaron.Engine;

/// <summary>A component that follows a finger. It can pass each call on to another one, such as the scroll view around it.</summary>
public interface IDraggable
{
    /// <summary>A finger went down and may begin to drag.</summary>
    void OnInitializePotentialDrag(PointerEvent pointer);

    void OnBeginDrag(PointerEvent pointer);

    void OnDrag(PointerEvent pointer);

    void OnEndDrag(PointerEvent pointer);
}

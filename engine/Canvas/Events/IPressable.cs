namespace Tessaron.Engine;

/// <summary>A component to which a finger can be put.</summary>
public interface IPressable
{
    /// <summary>The mouse came over it, or the finger that pressed it is back.</summary>
    void OnPointerEnter(PointerEvent pointer) { }

    /// <summary>Comes at once when the finger slides off, and when something else takes over its drag.</summary>
    void OnPointerExit(PointerEvent pointer);

    void OnPointerDown(PointerEvent pointer);

    /// <summary>The finger that went down here goes up, wherever it is by now.</summary>
    void OnPointerUp(PointerEvent pointer);
}

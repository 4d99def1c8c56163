namespace Tessaron.Engine;

/// <summary>A component that acts when a finger goes down and up on it.</summary>
public interface IClickable
{
    void OnPointerClick(PointerEvent pointer);
}

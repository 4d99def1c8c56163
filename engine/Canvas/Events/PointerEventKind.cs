namespace Tessaron.Engine;

/// <summary>What a pointer can do to an object.</summary>
public enum PointerEventKind { Enter, Exit, Down, Up, Click, PotentialDrag, BeginDrag, Drag, EndDrag, Drop }

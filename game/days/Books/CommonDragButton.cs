namespace Tessaron.Book;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A button on a page: a flick that begins on it turns the page and clicks nothing.</summary>
public sealed class CommonDragButton : CommonScrollButton
{
    [Field] FlickController eventTrigger;

    protected override IDraggable? DragTarget => eventTrigger.IsAlive() ? eventTrigger : null;
}

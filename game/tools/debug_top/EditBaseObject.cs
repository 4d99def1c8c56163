namespace Tessaron.DebugUtil.DebugTop;

using Tessaron.Engine;

/// <summary>A page on which a saved game is changed.</summary>
public class EditBaseObject : Component
{
    public virtual void Open() => Object.IsActiveSelf = true;

    public virtual void Close() => Object.IsActiveSelf = false;
}

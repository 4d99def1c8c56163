namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>What a thing is good for, and how many there are.</summary>
public sealed class ItemDetailDialog : CommonDialog
{
    public SceneObject Obj => obj;
}

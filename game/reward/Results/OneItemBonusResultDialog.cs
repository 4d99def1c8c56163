namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>One thing that was won, or several after each other.</summary>
public sealed class OneItemBonusResultDialog : CommonDialog
{
    public SceneObject Obj => obj;
}

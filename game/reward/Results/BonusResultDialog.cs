namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>What was won, as a list.</summary>
public sealed class BonusResultDialog : CommonDialog
{
    public SceneObject Obj => obj;
}

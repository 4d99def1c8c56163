namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>One thing that was bought.</summary>
public sealed class BuyResultDialog : CommonDialog
{
    public SceneObject Obj => obj;
}

namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Several things that were bought at once.</summary>
public sealed class MultiBuyResultDialog : CommonDialog
{
    public SceneObject Obj => obj;
}

namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>A bought pack that brings something every day; the first part comes when it closes.</summary>
public sealed class BuyResultDialogDailyPack : CommonDialog
{
    public SceneObject Obj => obj;
}

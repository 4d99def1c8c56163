namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks in one line for the next step of a lesson, and cheers when it is done.</summary>
public sealed class TutorialSimpleMessage : Component
{
    [Field] SceneObject obj;
    [Field] CanvasRect trs;

    /// <summary>Bears the line.</summary>
    [Field] CommonButton button;

    [Field] Figure clearSkeleton;

    public CommonButton Button => button;
    public CanvasRect Trs => trs;

    public void SetActive(bool isActive) => obj.IsActiveSelf = isActive;

    public void SetClear()
    {
        throw new NotImplementedException();
    }

    public void HideClear() => clearSkeleton.Object.IsActiveSelf = false;
}

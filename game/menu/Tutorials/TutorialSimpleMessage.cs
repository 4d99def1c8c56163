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

    /// <summary>Its animator begins each time it is shown.</summary>
    [Field] SceneObject clear;

    public CommonButton Button => button;
    public CanvasRect Trs => trs;

    public void SetActive(bool isActive) => obj.IsActiveSelf = isActive;

    public void SetClear()
    {
        HideClear();
        clear.IsActiveSelf = true;
        Director.I.Sound.PlaySe(SeDefine.TutorialClear);
    }

    public void HideClear() => clear.IsActiveSelf = false;

    protected override void OnCreated()
    {
        Director.I.Sound.RegisterSe(SeDefine.TutorialClear);
        Director.I.Sound.LoadSound();
    }
}

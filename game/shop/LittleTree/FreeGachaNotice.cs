namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Leads to the Little Tree, and is seen only while it is awake.</summary>
public sealed class FreeGachaNotice : Component
{
    [Field] CommonButton button;
    [Field] SceneObject obj;

    protected override void OnStarted() => button.SetClick(MainMenuManager.I.ToFreeGachaShop);

    protected override void OnFrame()
    {
        bool isAwake = MainMenuTutorialManager.I.CheckFreeGachaCompleted() && Director.I.Ad.GetFreeGachaIntervalTime() < 1;
        if (obj.IsActiveSelf != isAwake)
            obj.IsActiveSelf = isAwake;
    }
}

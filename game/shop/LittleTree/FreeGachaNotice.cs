namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Leads to the Little Tree, and is seen only while it is awake.</summary>
public sealed class FreeGachaNotice : Component
{
    [Field] CommonButton button;
    [Field] SceneObject obj;

    long shownAt;

    protected override void OnStarted() => button.SetClick(() => MainMenuManager.I.ToFreeGachaShop());

    /// <summary>Looks once a second, as soon as the time is known.</summary>
    protected override void OnFrame()
    {
        long now = Director.I.UserCommon.GetNowTime();
        if (now == shownAt || MainMenuTutorialManager.IsNull)
            return;
        shownAt = now;
        obj.IsActiveSelf = MainMenuTutorialManager.I.CheckFreeGachaCompleted() && Director.I.Ad.GetFreeGachaIntervalTime() < 1;
    }
}

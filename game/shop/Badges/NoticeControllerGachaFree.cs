namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Network;

/// <summary>Lights while the free gacha can be drawn.</summary>
public sealed class NoticeControllerGachaFree : NoticeController
{
    /// <summary>Seen with the mark.</summary>
    [Field] SceneObject? objSub;

    /// <summary>Asks the game server anew.</summary>
    public void Init()
    {
        Show(false);
        AppRestClient.GetGachaEventHeld(
            held =>
            {
                if (held.IsFreeGacha)
                    UserRestClient.GetFreeGachaCountDown(seconds => Show(seconds == 0), Report, isBackGround: true);
            },
            Report, isBackGround: true);
    }

    /// <summary>The screen may have gone meanwhile.</summary>
    void Show(bool isFree)
    {
        if (!this.IsAlive())
            return;
        if (isFree != IsActive())
            MainMenuTutorialManager.I.SetShopNotice(isFree);
        SetActive(isFree);
        if (objSub.IsAlive())
            objSub.IsActiveSelf = isFree;
    }
}

namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Introduces the Little Tree, which then drops its first gifts for nothing.</summary>
public sealed class FreeGachaTutorialManager : SingletonComponent<FreeGachaTutorialManager>
{
    /// <summary>Seconds for the cheer.</summary>
    public const float CompleteWaitTime = 1;

    const string Line = "FreeGacha_Simple_1";

    [Field] TutorialGuide guide;

    CommonScrollButton freeGachaButton;

    /// <param name="toFreeGacha">Brings the tree into view, and then calls <see cref="Step3"/>.</param>
    public void StartTutorial(CommonScrollButton freeGachaButton, Action toFreeGacha)
    {
        this.freeGachaButton = freeGachaButton;
        MainMenuTutorialManager.I.SetShopNotice(false);
        guide.Explain("FreeGacha_Title_1", "FreeGacha_Description_1", () =>
        {
            // Whoever left the page on the way would be shown a button that he can't reach.
            guide.Cover();
            toFreeGacha();
        });
    }

    public void Step3() => guide.PointAt(Line, null, freeGachaButton);

    /// <summary>The player stands before the tree.</summary>
    /// <param name="videoButton">Makes it drop its gifts.</param>
    public void Step5(CommonButton videoButton) => guide.PointAt(null, guide.HideLine, videoButton);

    /// <summary>All gifts were seen: the page goes back up to the boughs, which had to make room for the tree.</summary>
    public void Step8()
    {
        guide.Complete(CompleteWaitTime);
        ShopManager.I.SetCheckInCorner(ShopManager.CornerIndex.Gacha);
    }
}

namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Leads newcomers with their ten tickets to the boughs. The way there ends in another scene, and with it this guide.</summary>
public sealed class ToGachaTutorial : Component
{
    const string Line = "Gacha_Simple_1";

    [Field] TutorialGuide guide;

    CommonScrollButton shopButton, gachaButton;

    public void StartTutorial(CommonScrollButton shopButton, CommonScrollButton gachaButton)
    {
        (this.shopButton, this.gachaButton) = (shopButton, gachaButton);
        guide.Explain("Gacha_Title_1", "Gacha_Description_1", Step2);
    }

    public void Step2()
    {
        if (MainMenuManager.I.NowPage == MainMenuManager.PageIndex.Shop)
            Step4();
        else
            guide.PointAt(Line, null, shopButton);
    }

    /// <summary>The player sees the shop.</summary>
    public void Step4() => guide.PointAt(Line, null, gachaButton);
}

/*
 * Shows one class with emblem, colours and name, and tints its back according to the class on
 * display. Initialize comes before SetBackColor, which compares with the PvpClass stored there.
 */
namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A class that can be chosen.</summary>
public sealed class ChangeRankingButton : CommonButton
{
    [Field] Image backImage, classIcon;
    [Field] Label classText;
    [Field] GradationController gradationController;

    public PvpClass PvpClass { get; private set; }

    public void Initialize(PvpClass pvpClass, Sprite sprite)
    {
        PvpClass = pvpClass;
        classIcon.Sprite = sprite;
        ColorDefine.PvpClassTypeGradation(gradationController, pvpClass);
        // English needs a gap between the name of the class and the small word after it; other
        // languages join them directly.
        string space = DataStore.User.GetLocalize() == LocalizeType.English ? " " : "";
        classText.Text =
            $"{Localization.GetText(LocalizeSheet.Define, "PvpClassList", (int)pvpClass)}<size=19>{space}{Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", 39)}</size>";
    }

    /// <summary>The class that is shown stands out.</summary>
    public void SetBackColor(PvpClass nowClass) => backImage.Color = PvpClass == nowClass ? PvpBonusContent.BackColorOwnClass : PvpBonusContent.BackColorNoneOwnClass;
}

namespace Tessaron.Define;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What the colours do to widgets.</summary>
public static class ColorDefineExtension
{
    static readonly Color ink = Palette.Read("ink");

    extension(ColorDefine)
    {
        /// <summary>Gives the name of a league its colours.</summary>
        public static void PvpClassTypeGradation(GradationController gradationController, PvpClass pvpClass)
        {
            var (top, bottom) = ColorDefine.GetPvpClassColor(pvpClass);
            gradationController.SetColor(top, bottom);
        }

        /// <summary>Gives a price or an amount the colour that tells whether the player has as much. Red can't be read on the usual dark outline.</summary>
        public static void ShowEnough(Label amount, bool isEnough)
        {
            amount.Color = isEnough ? ColorDefine.EnoughColor : ColorDefine.NotEnoughColor;
            amount.OutlineColor = isEnough ? ink : Color.White;
        }
    }
}

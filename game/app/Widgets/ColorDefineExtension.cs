namespace Tessaron.Define;

using Tessaron.Util;

/// <summary>What the colours do to widgets.</summary>
public static class ColorDefineExtension
{
    extension(ColorDefine)
    {
        /// <summary>Gives the name of a league its colours.</summary>
        public static void PvpClassTypeGradation(GradationController gradationController, PvpClass pvpClass)
        {
            var (top, bottom) = ColorDefine.GetPvpClassColor(pvpClass);
            gradationController.SetColor(top, bottom);
        }
    }
}

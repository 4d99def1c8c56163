namespace Tessaron.Define;

using Tessaron.Engine;

public static partial class Define
{
    /// <summary>The usable width of the screen, measured in canvases.</summary>
    public static float GetCanvasScaleX() => GameLoop.Host.SafeArea.Width / CanvasSize.X;

    /// <summary>The usable height of the screen, measured in canvases.</summary>
    public static float GetCanvasScaleY() => GameLoop.Host.SafeArea.Height / CanvasSize.Y;

    /// <summary>Keeps effects moving while the battle stands still; called once a frame.</summary>
    public static void ShaderTimeUpdate() => ShaderValues.UnscaleTime = (float)Time.UnscaledNow;
}

namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Lets a pattern roll by.</summary>
public sealed class RollImageAnimator : Component
{
    [Field] float rollSpeed = 1;

    /// <summary>Shares of the pattern a second: x upwards, y to the side.</summary>
    [Field] float vectorX, vectorY;

    [Field] Image image;

    protected override void OnFrame()
    {
        float way = rollSpeed * Time.Delta;
        var shown = image.TextureRect;
        image.TextureRect = shown with { X = shown.X + vectorY * way, Y = shown.Y + vectorX * way };
    }
}

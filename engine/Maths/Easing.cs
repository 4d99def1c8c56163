namespace Tessaron.Engine;

/// <summary>Comes to a goal ever more slowly, and at any frame rate alike.</summary>
public static class Easing
{
    /// <summary>How much of the way that is left is done in this time.</summary>
    /// <param name="haste">Shares of it in a second.</param>
    public static float Share(float haste, float seconds) => 1 - MathF.Exp(-haste * seconds);
}

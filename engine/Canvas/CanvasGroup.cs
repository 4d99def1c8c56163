namespace Tessaron.Engine;

/// <summary>Makes its object and all below transparent together, or lets taps through them.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha = 1;

    /// <summary>Off, taps reach what lies behind.</summary>
    public bool TakesTaps = true;

    /// <summary>The groups above don't count here: one button can work on a blocked screen.</summary>
    public bool IgnoresParents;
}

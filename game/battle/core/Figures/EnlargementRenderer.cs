namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>Grays and flashes whatever is drawn.</summary>
// To come: finding the renderer by itself.
public class EnlargementRenderer : Component
{
    public Renderer customRenderer;

    [Derived] public float GrayAmount { get => customRenderer.Values.GrayAmount; set => customRenderer.Values.GrayAmount = value; }
    [Derived] public bool IsFlash { get => customRenderer.Values.IsFlash; set => customRenderer.Values.IsFlash = value; }
    [Derived] public float FlashAmount { get => customRenderer.Values.FlashAmount; set => customRenderer.Values.FlashAmount = value; }

    public void Clear() => (GrayAmount, IsFlash) = (0, false);
}

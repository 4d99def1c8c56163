namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>Grays and flashes whatever is drawn, and is switched on and off with it.</summary>
public class EnlargementRenderer : Component
{
    /// <summary>The one on its own object, unless it is told another.</summary>
    public Renderer customRenderer;

    [Derived] public float GrayAmount { get => customRenderer.Values.GrayAmount; set => customRenderer.Values.GrayAmount = value; }
    [Derived] public bool IsFlash { get => customRenderer.Values.IsFlash; set => customRenderer.Values.IsFlash = value; }
    [Derived] public float FlashAmount { get => customRenderer.Values.FlashAmount; set => customRenderer.Values.FlashAmount = value; }

    public void Clear() => (GrayAmount, IsFlash) = (0, false);

    protected override void OnCreated()
    {
        customRenderer ??= Get<Renderer>()!;
        customRenderer.Enabled = Enabled;
    }

    protected override void OnEnabled() => customRenderer.Enabled = true;

    protected override void OnDisabled() => customRenderer.Enabled = false;
}

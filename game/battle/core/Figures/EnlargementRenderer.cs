namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>Grays and flashes whatever is drawn, and is switched on and off with it.</summary>
public class EnlargementRenderer : Component
{
    /// <summary>The one on its own object, unless it is told another.</summary>
    public Renderer customRenderer;

    /// <summary>Also before its created hook has run.</summary>
    public Renderer Renderer => customRenderer ??= Get<Renderer>()!;

    [Derived] public float GrayAmount { get => Renderer.Values.GrayAmount; set => Renderer.Values.GrayAmount = value; }
    [Derived] public bool IsFlash { get => Renderer.Values.IsFlash; set => Renderer.Values.IsFlash = value; }
    [Derived] public float FlashAmount { get => Renderer.Values.FlashAmount; set => Renderer.Values.FlashAmount = value; }

    public void Clear() => (GrayAmount, IsFlash) = (0, false);

    protected override void OnCreated() => Renderer.Enabled = Enabled;

    protected override void OnEnabled() => Renderer.Enabled = true;

    protected override void OnDisabled() => Renderer.Enabled = false;
}

namespace Tessaron.Engine;

/// <summary>A choice of layers, one bit for each. Templates write their names: "Ground, Platform".</summary>
public readonly record struct LayerMask(int Bits)
{
    public static implicit operator LayerMask(int bits) => new(bits);

    public static implicit operator int(LayerMask mask) => mask.Bits;
}

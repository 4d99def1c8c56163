namespace Tessaron.Engine;

/// <summary>Masks have one bit for each layer.</summary>
static class Masks
{
    public static uint Of(int layer) => 1u << layer;

    public static bool Has(uint mask, int layer) => (mask >> layer & 1) != 0;
}

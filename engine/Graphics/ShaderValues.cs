namespace Tessaron.Engine;

/// <summary>What the shader does to the colours of one object.</summary>
public sealed class ShaderValues
{
    /// <summary>One clock for all objects, which the game sets while the battle stands still.</summary>
    public static float UnscaleTime { get; set; }

    /// <summary>0 leaves the colours, 1 takes them away.</summary>
    public float GrayAmount { get; set; }

    /// <summary>Whether the flash is seen.</summary>
    public bool IsFlash { get; set; }

    /// <summary>How white the picture flashes.</summary>
    public float FlashAmount { get; set; }

    /// <summary>Covers the picture.</summary>
    public Color EffectColor { get; set; } = Color.Black;

    /// <summary>How far <see cref="EffectColor"/> covers it, from 0 to 1.</summary>
    public float EffectAmount { get; set; }

    /// <summary>In the form in which vertices carry them.</summary>
    public Effects Effects => new(
        Byte(GrayAmount), IsFlash ? Byte(FlashAmount) : (byte)0, Byte(EffectAmount * EffectColor.A),
        Byte(EffectColor.R), Byte(EffectColor.G), Byte(EffectColor.B));

    /// <summary>Back to the picture's own colours, for objects that are used again.</summary>
    public void Clear() =>
        (GrayAmount, IsFlash, FlashAmount, EffectColor, EffectAmount) = (0, false, 0, Color.Black, 0);

    static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}

namespace Tessaron.Engine;

/// <summary>What the shader does to the colours of one object. Data and animations reach the values by their names.</summary>
public sealed class ShaderValues
{
    /// <summary>"_UnscaleTime": one clock for all objects, which the game sets while the battle stands still.</summary>
    public static float UnscaleTime { get; set; }

    /// <summary>"_GrayAmount": 0 leaves the colours, 1 takes them away.</summary>
    public float GrayAmount { get; set; }

    /// <summary>"_IsFlash": whether the flash is seen.</summary>
    public bool IsFlash { get; set; }

    /// <summary>"_FlashAmount": how white the picture flashes.</summary>
    public float FlashAmount { get; set; }

    /// <summary>"_EffectColor": covers the picture by <see cref="EffectAmount"/>.</summary>
    public Color EffectColor { get; set; } = Color.Black;

    /// <summary>"_EffectAmount".</summary>
    public float EffectAmount { get; set; }

    /// <summary>The numbers by name; a switch is on above 0.</summary>
    /// <exception cref="ArgumentException">The shader has no such number.</exception>
    public float this[string name]
    {
        get => name switch
        {
            "_GrayAmount" => GrayAmount,
            "_IsFlash" => IsFlash ? 1 : 0,
            "_FlashAmount" => FlashAmount,
            "_EffectAmount" => EffectAmount,
            "_UnscaleTime" => UnscaleTime,
            _ => throw Unknown(name),
        };
        set
        {
            switch (name)
            {
                case "_GrayAmount": GrayAmount = value; break;
                case "_IsFlash": IsFlash = value > 0; break;
                case "_FlashAmount": FlashAmount = value; break;
                case "_EffectAmount": EffectAmount = value; break;
                case "_UnscaleTime": UnscaleTime = value; break;
                default: throw Unknown(name);
            }
        }
    }

    /// <summary>In the form in which vertices carry them.</summary>
    public Effects Effects => new(
        Byte(GrayAmount), IsFlash ? Byte(FlashAmount) : (byte)0, Byte(EffectAmount * EffectColor.A),
        Byte(EffectColor.R), Byte(EffectColor.G), Byte(EffectColor.B));

    /// <summary>Back to the picture's own colours, for objects that are used again.</summary>
    public void Clear() =>
        (GrayAmount, IsFlash, FlashAmount, EffectColor, EffectAmount) = (0, false, 0, Color.Black, 0);

    static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);

    static ArgumentException Unknown(string name) => new($"The shader has no number \"{name}\".");
}

namespace Tessaron.Engine;

/// <summary>A colour in bytes, with straight alpha.</summary>
public readonly record struct ByteColor(byte R, byte G, byte B, byte A = 255)
{
    /// <summary>Each part is clamped and rounded, halves to the even number.</summary>
    public static implicit operator ByteColor(Color color) =>
        new(Rounding.ToByte(color.R), Rounding.ToByte(color.G), Rounding.ToByte(color.B), Rounding.ToByte(color.A));

    public static implicit operator Color(ByteColor color) => new(color.R / 255f, color.G / 255f, color.B / 255f, color.A / 255f);

    /// <summary>The form in which vertices carry colours.</summary>
    internal uint Premultiply() => Multiply(R) | Multiply(G) << 8 | Multiply(B) << 16 | (uint)A << 24;

    internal static ByteColor Unpremultiply(uint color)
    {
        uint alpha = color >> 24;
        return new(Divide(color), Divide(color >> 8), Divide(color >> 16), (byte)alpha);

        byte Divide(uint part) => alpha == 0 ? (byte)0 : (byte)Math.Min(255, ((part & 0xFF) * 255 + alpha / 2) / alpha);
    }

    uint Multiply(byte part) => ((uint)part * A + 127) / 255;
}

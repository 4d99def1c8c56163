namespace Tessaron.Engine;

using System.Runtime.InteropServices;

/// <summary>What the shader does to a picture's colours, in bytes: 0 nothing, 255 in full.</summary>
/// <param name="Gray">How grey it turns.</param>
/// <param name="Flash">How white it flashes.</param>
/// <param name="Amount">How far it takes on the colour that follows.</param>
[StructLayout(LayoutKind.Sequential, Pack = 1, Size = 8)]
public readonly record struct Effects(byte Gray, byte Flash = 0, byte Amount = 0, byte Red = 0, byte Green = 0, byte Blue = 0)
{
    /// <summary>Leaves nothing of a picture but its shape.</summary>
    public static Effects Paint(Color color) => new(0, 0, 255, (byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255));
}

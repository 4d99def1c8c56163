namespace Tessaron.Engine;

/// <summary>What the player does with fingers, mouse and keys.</summary>
public static partial class Input
{
    /// <summary>Delivers what the host has gathered since the last frame.</summary>
    internal static void Deliver() { }
}

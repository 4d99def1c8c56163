namespace Tessaron.Engine;

/// <summary>Hands a picture and a text to whatever the player tells friends with.</summary>
public interface ISharing
{
    /// <summary>Whether the player sees by himself what becomes of them; otherwise the game says it.</summary>
    bool IsSeen { get; }

    /// <summary>False when the player thinks better of it.</summary>
    Task<bool> Share(string? text, PixelImage? picture);
}

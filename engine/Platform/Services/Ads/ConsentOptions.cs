namespace Tessaron.Engine;

/// <summary>Whether the game has to offer a way to change one's consent.</summary>
public enum ConsentOptions { Unknown, NotRequired, Required }

namespace Tessaron.Define;

/// <summary>The layers of a stage map.</summary>
public enum TileType
{
    Normal,
    /// <summary>Carries units, but lets them pass from below and on demand.</summary>
    Platform,
    MagicPlatfrom,
    NoHit,
    Water,
    /// <summary>Ground that stops even what ignores walls.</summary>
    NotIgnore,
    NoHit2,
}

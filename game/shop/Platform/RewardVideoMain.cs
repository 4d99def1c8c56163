namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Plays rewarded videos.</summary>
public sealed class RewardVideoMain : Component
{
    public bool IsPlayingVideo { get; private set; }
}

namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>The door to rewarded videos.</summary>
public sealed class AdManager : Component
{
    public RewardVideoMain videoMain;
}

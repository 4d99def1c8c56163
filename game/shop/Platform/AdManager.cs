namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>The door to rewarded videos.</summary>
// To come: playing them. Now there is never one.
public sealed class AdManager : Component
{
    public RewardVideoMain videoMain;

    /// <param name="completed">It was watched to its end.</param>
    public void PlayVideo(Action completed, Action failed) => failed();
}

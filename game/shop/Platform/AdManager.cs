namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The door to rewarded videos.</summary>
public sealed class AdManager : Component
{
    public RewardVideoMain videoMain;

    /// <param name="completed">It was watched to its end, or the player has bought the right to skip it.</param>
    public void PlayVideo(Action? completed, Action? failed)
    {
        if (DataStore.User.GetAdvertisementSkip())
            completed?.Invoke();
        else
            videoMain.PlayVideo(completed, failed);
    }
}

namespace Tessaron.Util;

using Tessaron.Ads;
using Tessaron.Data;
using Tessaron.Engine;
using com.qorv.Ads;

/// <summary>The one door to rewarded videos and advertisers' offers, and the clocks of the rewards that videos bring.</summary>
public sealed partial class AdManager : Component
{
    public RewardVideoMain videoMain;
    public OfferwallMain offerwallMain;

    AdPlatform adPlatform = AdPlatform.None;

    public event Action? OnRewardBonusCountChanged;

    /// <summary>Whoever stops when the game is left has to go on then.</summary>
    public bool IsPlayingVideo => videoMain.IsPlayingVideo;

    /// <summary>As the server names it; used from <see cref="InitReward"/> on.</summary>
    public void SetAdPlatform(AdPlatform platform) => adPlatform = platform;

    public void InitReward() => videoMain.SetAdPlatform(adPlatform);

    /// <param name="completed">It was watched to its end, or the player has bought the right to skip it.</param>
    public void PlayVideo(Action? completed, Action? failed) => videoMain.PlayVideo(completed, failed);

    /// <summary>Another video was watched towards the bonus.</summary>
    public void IncrementRewardBonusCount()
    {
        DataStore.User.IncrementRewardBonusCount();
        OnRewardBonusCountChanged?.Invoke();
    }

    public void ClearRewardBonusCount()
    {
        DataStore.User.SetRewardBonusCount(0);
        OnRewardBonusCountChanged?.Invoke();
    }
}

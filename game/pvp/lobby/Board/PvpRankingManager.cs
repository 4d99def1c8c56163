namespace Tessaron.PvpTop;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The players of a class in their order, in this league or the last one.</summary>
public sealed class PvpRankingManager : Component
{
    public void Initialize(Action backButtonCallback, Action<PvpOtherUserData> detailButtonClickCallback, Action changeNowRankingAction, Action changeLastRankingAction) { }

    /// <param name="isTopRanking">Whether the class is the highest that can be chosen.</param>
    public void OpenScene(IReadOnlyList<PvpOtherUserData> pvpOtherUserDataList, PvpClass pvpClass, bool isLast, bool isTopRanking) { }

    /// <summary>The same board once more.</summary>
    public void ReSceneOpen() { }
}

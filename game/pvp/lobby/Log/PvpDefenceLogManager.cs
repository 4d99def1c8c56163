namespace Tessaron.PvpTop;

using Tessaron.Data.Network;
using Tessaron.Engine;

/// <summary>Who has attacked the player's basket, with replays.</summary>
public sealed class PvpDefenceLogManager : Component
{
    public IReadOnlyList<PvpOtherUserDataLog> PvpOtherUserDataLogList { get; private set; } = [];

    public void Initialize(Action backButtonCallback, Action<PvpOtherUserData> detailButtonClickCallback) { }

    public void OpenScene(IReadOnlyList<PvpOtherUserDataLog> pvpOtherUserDataLogList) => SetPvpOtherUserDataList(pvpOtherUserDataLogList);

    public void SetPvpOtherUserDataList(IReadOnlyList<PvpOtherUserDataLog> pvpOtherUserDataLogList) => PvpOtherUserDataLogList = pvpOtherUserDataLogList;
}

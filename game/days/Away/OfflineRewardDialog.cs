namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Util;

/// <summary>What has gathered while the player was away.</summary>
public sealed class OfflineRewardDialog : CommonDialog
{
    public void Init() => throw new NotImplementedException();
    public UserOffLineData DecisionOfflineReward(UserPotentialBoostData? offlineBoostUserData) => throw new NotImplementedException();
    public void SetOnceCloseAction(Action? action) => throw new NotImplementedException();
}

namespace Tessaron.Cooperation;

using Tessaron.Data;
using Tessaron.Network;

/// <summary>Tells our other games what a climb has achieved for them, while the player looks at its result.</summary>
public sealed class CooperationBackgroundManager : CooperationManageBase
{
    /// <summary>Whoever has never been on a visit has no account there, and their news wait.</summary>
    public Task UpdateCooperationAchievement_Background() => Follow(async () =>
    {
        RestClient.CooperationApi.Init(DataStore.User.GetId());
        string password = DataStore.Cooperation.GetCooperationPassword();
        if (password != "" && await ApiCooperationLogin(password, isBackground: true))
            await ApiUpdateAchievement(isBackground: true);
    });
}

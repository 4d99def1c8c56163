/*
 * Checks that an achievement is told apart by its id and its type together, and that adding it
 * again leaves the stored one as it is.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;

[Collection("game")]
public sealed class CooperationTests : IDisposable
{
    readonly PlayerFiles files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void A_mission_is_achieved_once_for_each_type()
    {
        DataStore.Cooperation.AddCooperationAchievement(7, CooperationMissionType.Special);
        var missions = DataStore.Cooperation.GetCooperationAchievementList();
        missions[0].IsSend = true;
        DataStore.Cooperation.SetCooperationAchievementList(missions);
        // Adding the same pair again must keep the entry with IsSend true; a fresh one would have
        // it false, as the daily entry for the same id 7 shows.
        DataStore.Cooperation.AddCooperationAchievement(7, CooperationMissionType.Special);
        DataStore.Cooperation.AddCooperationAchievement(7, CooperationMissionType.Repeat_Daily);
        Assert.Equal([(CooperationMissionType.Special, true), (CooperationMissionType.Repeat_Daily, false)],
            DataStore.Cooperation.GetCooperationAchievementList().Select(mission => (mission.Type, mission.IsSend)));
    }
}

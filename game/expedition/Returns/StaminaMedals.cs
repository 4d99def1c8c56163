namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>Turns spent stamina into medals, but for what parties that are still away hold.</summary>
static class StaminaMedals
{
    /// <param name="questOf">Null for one that is no more.</param>
    public static void Take(Func<UserPunitiveForceData, EventStageNameData?> questOf)
    {
        int held = DataStore.PunitiveForce.GetPunitiveList().Where(party => party.IsSortie).Sum(party => questOf(party)?.Stamina ?? 0);
        int points = Math.Max(DataStore.User.GetStaminaUsePoint() - held, 0), rest = points % Define.PointChangeConditions;
        CommonBehaviourManager.I.StaminaMedalDialog(points / Define.PointChangeConditions, rest, held + rest);
    }
}

namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The page of missions.</summary>
public sealed class MissionManager : Component
{
    public void Init() => throw new NotImplementedException();
    public void UpdateData() => throw new NotImplementedException();
    public void ResetDaily() => throw new NotImplementedException();
    public void ResetWeekly() => throw new NotImplementedException();
    public bool CheckAbleAccept() => throw new NotImplementedException();
    public int GetMissionAchieveValue(MissionData mission) => throw new NotImplementedException();
}

namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>All worlds side by side, to choose one.</summary>
public sealed class MainStageSelectManager : Component
{
    public void Init(Action closeCallback) => throw new NotImplementedException();

    public void OnOpen(
        int nowDiff, IReadOnlyDictionary<(int Id, int Difficulty), StageNameData> stageNameDic,
        IReadOnlyDictionary<(int Id, int Difficulty), UserStageData> userStageDataDic, IReadOnlyDictionary<int, EnemyData> enemyDic) => throw new NotImplementedException();

    public void OnClose() => throw new NotImplementedException();
}

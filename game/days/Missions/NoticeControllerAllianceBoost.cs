namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>Says that the alliance board is new, or that the player can buy its next block.</summary>
public sealed class NoticeControllerAllianceBoost : NoticeController
{
    /// <summary>Things of all groups cost the same.</summary>
    const int ItemGroup = 1;

    readonly Dictionary<AllianceParameter, AllianceParameterData> dataDic = [];
    readonly Dictionary<int, AllianceCostData> costDic = [];

    /// <summary>Reads the tables; before the first <see cref="CheckData"/>.</summary>
    public void Init()
    {
        foreach (var row in DataStore.AllianceBoost.LoadParameterMaster())
            dataDic[row.Id] = row;
        foreach (var row in DataStore.AllianceBoost.LoadCostMaster())
            costDic[row.GroupCount] = row;
    }

    /// <summary>Shows the mark if there is a reason. Each call that finds one counts it again.</summary>
    /// <returns>Whether the next block can be bought.</returns>
    public bool CheckData()
    {
        var lessons = DataStore.Tutorial.GetTutorialData();
        if (!lessons.AllianceBoostOpenDialog)
        {
            SetActive(false);
            return false;
        }
        if (!lessons.AllianceBoostTutorial)
            Count(isMore: true);
        if (FindNextCost() is not { } cost || DataStore.AllianceBoost.GetAlliancePoint() < cost)
            return false;
        Count(isMore: true);
        return true;
    }

    /// <summary>Null if there is no next block.</summary>
    int? FindNextCost()
    {
        var blocks = DataStore.AllianceBoost.GetGroupList();
        int progress = DataStore.AllianceBoost.GetGroupProgress();
        if (blocks.Count > 0 && progress >= blocks.Count)
            return null;
        var next = blocks.Count == 0 ? AllianceParameter.GemS : blocks[progress];
        if (!dataDic.TryGetValue(next, out var block))
            return null;
        int group = block.Type == AllianceType.Item ? ItemGroup : DataStore.AllianceBoost.GetGroupNumber();
        var cost = costDic.GetValueOrDefault(group) ?? costDic.GetValueOrDefault(costDic.Count - 1);
        return block.Size switch
        {
            AllianceSize.L => cost?.Major,
            AllianceSize.M => cost?.Middle,
            _ => cost?.Minor,
        };
    }
}

namespace Tessaron.MainMenu;

using Tessaron.AllianceBoost;
using Tessaron.Data;
using Tessaron.Define;

/// <summary>Says that the alliance board is new, or that the player can buy its next block.</summary>
public sealed class NoticeControllerAllianceBoost : NoticeController
{
    AllianceTables tables = null!;

    /// <summary>Reads the tables; before the first <see cref="CheckData"/>.</summary>
    public void Init() => tables = new();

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
        return tables.FindCost(next, DataStore.AllianceBoost.GetGroupNumber());
    }
}

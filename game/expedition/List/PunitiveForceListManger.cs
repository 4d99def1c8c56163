namespace Tessaron.PunitiveForce;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>All parties that are away, the first one to come home on top.</summary>
public sealed class PunitiveForceListManger : Component
{
    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect tplRow;
    [Field] PunitiveForceSortieAfterDialog afterDialog;

    /// <summary>Seen when nobody is away.</summary>
    [Field] SceneObject noneTips;

    Dictionary<(int Id, int Difficulty), EventStageNameData> eventDic = [];
    List<UserPunitiveForceData> punitiveList = [];

    public void Init()
    {
        eventDic = DataStore.StageName.LoadEventMaster().ToDictionary(quest => (quest.Id, quest.DifficultyLevel));
        ResetData();
        scroll.Init(tplRow, InfoChange, punitiveList.Count, InitRow);
        afterDialog.Init(ResetCount);
    }

    /// <summary>Whoever is on the way to a quest that is no more waits until the main menu calls them home.</summary>
    public void ResetData()
    {
        punitiveList = [.. DataStore.PunitiveForce.GetPunitiveList()
            .Where(party => party.IsSortie && eventDic.ContainsKey((party.Id, party.Difficulty))).OrderBy(party => party.ReturnTime)];
        noneTips.IsActiveSelf = punitiveList.Count == 0;
    }

    public void ResetCount()
    {
        ResetData();
        scroll.ResetCount(punitiveList.Count);
    }

    public void InitRow(List<CanvasRect> items)
    {
        foreach (var item in items)
            item.Get<PunitiveForceQuestRow>()!.Init(scroll.Scroll);
    }

    public void InfoChange(CanvasRect item, int index)
    {
        var party = punitiveList[index];
        var row = item.Get<PunitiveForceQuestRow>()!;
        row.SetData(eventDic[(party.Id, party.Difficulty)], party, afterDialog.SetDataAndOpen);
        row.SetFirst(index == 0);
    }
}

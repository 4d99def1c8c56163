namespace Tessaron.Battle.Gimmick;

using Tessaron.CreateStage;
using Tessaron.Engine;

/// <summary>Places what stands on a floor beside enemies.</summary>
// To come: making hazards.
public class BaseGimmickManager : Component
{
    protected readonly List<GimmickObject> gimmickObjectList = [];
    protected bool isGimmickAction = true;

    public event Action? OnRemoveGimmickCallback;

    public IReadOnlyList<GimmickObject> GimmickObjectList => gimmickObjectList;

    /// <summary>Kind by kind, since each orb looks at what those before it offer.</summary>
    public void GenerateGimmick(IReadOnlyList<SetGimmickData> gimmickDataList, FloorData floorData)
    {
        foreach (var record in gimmickDataList.OrderBy(record => record.GimmickType))
            if (GimmickSetting(record, floorData) is { } gimmick)
                AddGimmickObject(gimmick);
    }

    /// <summary>Null for what needs no object of its own.</summary>
    public virtual GimmickObject? GimmickSetting(SetGimmickData gimmickData, FloorData floorData) => null;

    public void AddGimmickObject(GimmickObject gimmick)
    {
        if (gimmickObjectList.Contains(gimmick))
            return;
        gimmick.DestroyCallback += RemoveGimmickObject;
        gimmick.Object.SetParent(Object);
        gimmickObjectList.Add(gimmick);
    }

    public void RemoveGimmickObject(GimmickObject gimmick)
    {
        gimmickObjectList.Remove(gimmick);
        OnRemoveGimmickCallback?.Invoke();
    }

    public virtual void ObjectFixedUpdate()
    {
        for (int i = gimmickObjectList.Count - 1; i >= 0; i--)
            if (gimmickObjectList[i].IsRunning)
                gimmickObjectList[i].ObjectFixedUpdate();
    }

    public virtual void SetGimmickAction(bool isAction)
    {
        isGimmickAction = isAction;
        foreach (var gimmick in gimmickObjectList)
            gimmick.Enabled = isAction;
    }

    public virtual void RemoveAllGimmickObject()
    {
        for (int i = gimmickObjectList.Count - 1; i >= 0; i--)
            gimmickObjectList[i].Destroy();
    }
}

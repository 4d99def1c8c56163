namespace Tessaron.Battle.Gimmick;

using Tessaron.CreateStage;
using Tessaron.Engine;

/// <summary>Places what stands on a floor beside enemies.</summary>
// To come: making hazards.
public class BaseGimmickManager : Component
{
    protected readonly List<GimmickObject> gimmickObjectList = [];

    public IReadOnlyList<GimmickObject> GimmickObjectList => gimmickObjectList;

    public void GenerateGimmick(IReadOnlyList<SetGimmickData> gimmickDataList, FloorData floorData) { }

    public virtual void ObjectFixedUpdate() { }

    public virtual void SetGimmickAction(bool isAction) { }

    public virtual void RemoveAllGimmickObject() { }
}

namespace Tessaron.CreateStage;

using Tessaron.Engine;

/// <summary>Places the points of the ways that opponents go.</summary>
public sealed class CreateAutoPosition : Component
{
    public SceneObject AutoPositionTemplate;
    public ObjectRoot Root;

    /// <summary>The name of the next one.</summary>
    public int NameCount = 1;

    public SceneObject InstantiateAutoPosition(string autoPositionName, string relationObject)
    {
        var point = AutoPositionTemplate.Copy(Root.Object);
        (point.IsActiveSelf, point.LocalPosition, point.Name) = (true, default, autoPositionName);
        Root.AddObject(point);
        point.Add<SetAutoPositionComponent>().Data = new() { ObjectName = autoPositionName, RelationObject = relationObject };
        return point;
    }

    public void CreateAutoPositionObject(IReadOnlyList<SetAutoPositionData> setAutoPositionDatas)
    {
        foreach (var data in setAutoPositionDatas)
            InstantiateAutoPosition(data.ObjectName, data.RelationObject).Position = new(data.PosX, data.PosY);
        foreach (var point in Root.Living.Select(item => item.Get<SetAutoPositionComponent>()).OfType<SetAutoPositionComponent>())
            foreach (string name in point.Data.RelationNames)
                if (Root.Living.FirstOrDefault(other => other.Name == name) is { } other)
                    point.GetPositionObjects.Add(other);
    }
}

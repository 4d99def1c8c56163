namespace Tessaron.CreateStage;

using System.Globalization;
using Tessaron.Engine;

/// <summary>Places the points of the ways that opponents go.</summary>
public sealed class CreateAutoPosition : Component
{
    public SceneObject AutoPositionTemplate;
    public ObjectRoot Root;

    /// <summary>The name of the next one.</summary>
    public int NameCount = 1;

    /// <summary>The next number that no point has: with two of one name the floor couldn't be written.</summary>
    public string TakeName()
    {
        string name;
        do
            name = (NameCount++).ToString(CultureInfo.InvariantCulture);
        while (Root.Living.Any(point => point.Name == name));
        return name;
    }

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

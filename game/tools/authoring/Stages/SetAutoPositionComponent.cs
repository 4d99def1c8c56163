/*
 * Keeps the outgoing links of one way point as live objects and turns them into text only when
 * Update fills the record. Link edits the lists of both ends, so two points linked through it are
 * joined in one direction at most.
 */
namespace Tessaron.CreateStage;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Lets a placed way point know its record and where it leads.</summary>
public sealed class SetAutoPositionComponent : Component, IInspected
{
    public SetAutoPositionData Data { get; internal set; } = new();

    /// <summary>
    /// May still hold destroyed points, so readers filter with IsAlive.
    /// </summary>
    public List<SceneObject> GetPositionObjects { get; } = [];

    /// <summary>The names of those that there still are.</summary>
    public string GetObjectsText => string.Join(',', GetPositionObjects.Where(other => other.IsAlive()).Select(other => other.Name));

    public IEnumerable<InspectedValue> InspectedValues =>
    [
        new("Name", typeof(string), () => Object.Name, name => Object.Name = (string)name!),
        new("Position", typeof(Vector2), () => Position, place => Position = (Vector2)place!),
        InspectedValue.Button("Unlink all", GetPositionObjects.Clear),
    ];

    /// <summary>Leads there, or no longer.</summary>
    public void Link(SceneObject other)
    {
        // The single | makes both removals run. If B leads to A, A.Link(B) only removes that link,
        // and a second call makes A lead to B.
        bool wasLinked = GetPositionObjects.Remove(other) | other.Get<SetAutoPositionComponent>()!.GetPositionObjects.Remove(Object);
        if (!wasLinked && other != Object)
            GetPositionObjects.Add(other);
    }

    internal SetAutoPositionData Update()
    {
        (Data.PosX, Data.PosY, Data.ObjectName, Data.RelationObject) = (Position.X, Position.Y, Object.Name, GetObjectsText);
        return Data;
    }
}

/*
 * Collects objects through AddObject, skips destroyed ones when Living is read, and empties both
 * the list and the scene children in DeleteAllObject.
 */
namespace Tessaron.CreateStage;

using Tessaron.Engine;

/// <summary>Holds all placed things of one kind.</summary>
public sealed class ObjectRoot : Component
{
    public List<SceneObject> ObjectList { get; } = [];

    /// <summary>Those that weren't deleted.</summary>
    public IEnumerable<SceneObject> Living => ObjectList.Where(item => item.IsAlive());

    public void AddObject(SceneObject item) => ObjectList.Add(item);

    public void DeleteAllObject()
    {
        foreach (var item in Living.ToArray())
            item.Destroy();
        ObjectList.Clear();
        // Takes children that were never added to the list too; it relies on Destroy removing the
        // child from Children at once.
        while (Object.Children.Count > 0)
            Object.Children[0].Destroy();
    }
}

/*
 * Copies a tree of objects in two passes that share the map from each original to its copy. Make
 * first builds all objects and components with their members still unfilled; only then does Fill
 * carry the members over, so a reference to something later in the tree already finds its copy.
 * The caller must end with SceneObject.FinishBuilding, which runs the hooks.
 */
namespace Tessaron.Engine;

using System.Collections;

/// <summary>Copies objects with all below them. Members that point to one of these point to its copy in the copy.</summary>
sealed class ObjectCopier
{
    readonly Dictionary<LiveObject, LiveObject> copies = [];

    /// <summary>The hooks of the copy haven't run yet.</summary>
    public static SceneObject Copy(SceneObject original, SceneObject? parent)
    {
        var copier = new ObjectCopier();
        var copy = copier.Make(original, parent);
        foreach (var (from, to) in copier.copies)
            if (to is Component component)
                copier.Fill((Component)from, component);
        return copy;
    }

    SceneObject Make(SceneObject original, SceneObject? parent)
    {
        // IsBuilding has to be set before components are added, or Add would run their created
        // hooks on unfilled members.
        var copy = new SceneObject(original.Name, parent) { IsBuilding = true, Tag = original.Tag, Layer = original.Layer, IsActiveSelf = original.IsActiveSelf };
        var (from, to) = (original.Place, copy.Place);
        (to.LocalPosition, to.LocalRotation, to.LocalScale) = (from.LocalPosition, from.LocalRotation, from.LocalScale);
        copies.Add(original, copy);
        foreach (var component in original.Components)
            copies.Add(component, copy.Add(ComponentType.Of(component.GetType()).Create()));
        foreach (var child in original.Children)
            Make(child, copy);
        return copy;
    }

    void Fill(Component original, Component copy)
    {
        foreach (var member in ComponentType.Of(original.GetType()).Copied)
        {
            var value = member.Get(original);
            if (!Equals(value, member.Get(copy)))
                member.Set(copy, Translate(value, member));
        }
    }

    /// <summary>
    /// Arrays and lists are built anew, so copy and original don't share one. From [own child,
    /// outside object] comes [the child's copy, the same outside object]; other values are passed
    /// on as they are.
    /// </summary>
    object? Translate(object? value, ComponentMember member)
    {
        if (value == null || member.ListElement == null)
            return value is LiveObject item ? Find(item) : value;
        var items = (IList)value;
        var array = Array.CreateInstance(member.ListElement, items.Count);
        for (int i = 0; i < items.Count; i++)
            array.SetValue(items[i] is LiveObject element ? Find(element) : items[i], i);
        return member.Type.IsArray ? array : Activator.CreateInstance(typeof(List<>).MakeGenericType(member.ListElement), array);
    }

    LiveObject Find(LiveObject item) => copies.GetValueOrDefault(item, item);
}

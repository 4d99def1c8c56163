namespace Tessaron.Engine;

using System.Globalization;
using System.Reflection;

/// <summary>A value of a component's public member, for which a script waits.</summary>
sealed class ScriptState
{
    readonly Type type;
    readonly Func<object, object?> read;
    readonly string value;

    /// <exception cref="FormatException">There is no such component or member.</exception>
    public ScriptState(string component, string member, string value)
    {
        type = ComponentTypes.Find(component) is [var found] ? found : throw new FormatException($"There is no component \"{component}\", or several.");
        read = type.GetMember(member) switch
        {
            [PropertyInfo property] => property.GetValue,
            [FieldInfo field] => field.GetValue,
            _ => throw new FormatException($"{component} has no public value \"{member}\"."),
        };
        this.value = value;
    }

    /// <summary>Whether such a component stands in a loaded scene, and has the value.</summary>
    public bool IsReached =>
        (Find(Scene.Current.Roots) ?? Find(Scene.Lasting.Roots)) is { } found && Convert.ToString(read(found), CultureInfo.InvariantCulture) == value;

    Component? Find(IReadOnlyList<SceneObject> among)
    {
        foreach (var item in among)
            if ((item.Components.FirstOrDefault(type.IsInstanceOfType) ?? Find(item.Children)) is { } found)
                return found;
        return null;
    }
}

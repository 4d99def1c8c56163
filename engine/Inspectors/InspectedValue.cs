namespace Tessaron.Engine;

using System.Collections;

/// <summary>One thing that an <see cref="Inspector"/> shows by its name and lets one change.</summary>
/// <param name="get">Gives a plain value, a list, or a record whose own fields are shown below the name.</param>
public sealed class InspectedValue(string name, Type type, Func<object?> get, Action<object?> set)
{
    public string Name { get; } = name;
    public Type Type { get; } = type;

    /// <summary>For a button with this name among the values.</summary>
    public Action? Run { get; private init; }

    internal bool IsText => Run == null && ValueReader.CanWrite(Type);

    /// <summary>All that a value can be, where that is known.</summary>
    internal string[] Choices => Type.IsEnum ? Enum.GetNames(Type) : [];

    internal object? Value { get => get(); set => set(value); }

    public static InspectedValue Button(string name, Action run) => new(name, typeof(void), () => null, _ => { }) { Run = run };

    /// <summary>What an object tells, or else its public fields and properties as far as an inspector can show them.</summary>
    public static IEnumerable<InspectedValue> Of(object owner) => owner is IInspected own ? own.InspectedValues : FieldsOf(owner);

    /// <summary>For objects that have something to add to their fields.</summary>
    public static IEnumerable<InspectedValue> FieldsOf(object owner) =>
        from member in ComponentType.Of(owner.GetType()).Members
        where member.Name != nameof(Component.Enabled) && IsShown(member.Type)
        select new InspectedValue(member.Name, member.Type, () => member.Get(owner), value => member.Set(owner, value));

    /// <summary>Scenes, assets and callbacks aren't typed in.</summary>
    static bool IsShown(Type type) =>
        ValueReader.CanWrite(type)
        || (type.IsAssignableTo(typeof(IList)) ? !type.IsArray && IsShown(type.GenericTypeArguments[0]) : type.GetConstructor([]) != null)
        && !type.IsAssignableTo(typeof(LiveObject)) && !type.IsAssignableTo(typeof(IAsset));
}

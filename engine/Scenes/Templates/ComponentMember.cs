namespace Tessaron.Engine;

using System.Reflection;

/// <summary>A field or property of a component that templates may fill.</summary>
sealed class ComponentMember
{
    readonly Action<object, object?> set;

    ComponentMember(MemberInfo member, Type type, Action<object, object?> set)
    {
        this.set = set;
        (Name, Type) = (member.Name, type);
        Term = member.GetCustomAttribute<LocalizedAttribute>()?.Term;
    }

    public string Name { get; }
    public Type Type { get; }

    /// <summary>The member that takes the name of a localized text in place of the text.</summary>
    public string? Term { get; }

    public void Set(Component component, object? value) => set(component, value);

    /// <summary>Null for what isn't meant for templates.</summary>
    public static ComponentMember? Of(MemberInfo member) => member switch
    {
        FieldInfo { IsInitOnly: false } field when field.IsPublic || field.IsDefined(typeof(FieldAttribute)) => new(field, field.FieldType, field.SetValue),
        PropertyInfo { SetMethod.IsPublic: true } property when property.GetIndexParameters().Length == 0 => new(property, property.PropertyType, property.SetValue),
        _ => null,
    };
}

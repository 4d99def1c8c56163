namespace Tessaron.Engine;

using System.Reflection;

/// <summary>A field or property that templates and inspectors may fill.</summary>
sealed class ComponentMember
{
    readonly Func<object, object?> get;
    readonly Action<object, object?> set;

    ComponentMember(MemberInfo member, Type type, Func<object, object?> get, Action<object, object?> set)
    {
        (this.get, this.set) = (get, set);
        (Name, Type) = (member.Name, type);
        Term = member.GetCustomAttribute<LocalizedAttribute>()?.Term;
        ListElement = ListElementOf(type);
        IsCopied = IsValue(ListElement ?? type);
    }

    public string Name { get; }
    public Type Type { get; }

    /// <summary>Null for what is no list.</summary>
    public Type? ListElement { get; }

    /// <summary>The member that takes the name of a localized text in place of the text.</summary>
    public string? Term { get; }

    /// <summary>Whether a copy of the component takes it over; callbacks and data that code brings stay with the original.</summary>
    public bool IsCopied { get; }

    public object? Get(object owner) => get(owner);

    public void Set(object owner, object? value) => set(owner, value);

    /// <summary>Null for what isn't meant for templates.</summary>
    public static ComponentMember? Of(MemberInfo member) => member switch
    {
        FieldInfo { IsInitOnly: false } field when field.IsPublic || field.IsDefined(typeof(FieldAttribute)) =>
            new(field, field.FieldType, field.GetValue, field.SetValue),
        PropertyInfo { SetMethod.IsPublic: true, GetMethod.IsStatic: false } property when IsFilled(property) =>
            new(property, property.PropertyType, property.GetValue, property.SetValue),
        _ => null,
    };

    static bool IsFilled(PropertyInfo property) =>
        property.GetIndexParameters().Length == 0 && !property.IsDefined(typeof(DerivedAttribute));

    static bool IsValue(Type type) =>
        type.IsValueType || type.IsInterface || ValueReader.Knows(type) || type.IsAssignableTo(typeof(LiveObject)) || type.IsAssignableTo(typeof(IAsset));

    internal static Type? ListElementOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.IsAssignableFrom(typeof(List<>).MakeGenericType(type.GenericTypeArguments[0])) ? type.GenericTypeArguments[0]
        : null;
}

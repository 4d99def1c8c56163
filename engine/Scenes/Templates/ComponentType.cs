namespace Tessaron.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>What templates can do with one type of components, and inspectors with any type.</summary>
sealed class ComponentType
{
    static readonly ConcurrentDictionary<Type, ComponentType> known = new();

    readonly Dictionary<string, ComponentMember> members = [];
    readonly ComponentMember[] copied;

    ComponentType(Type type)
    {
        Type = type;
        // Members of a derived type hide those that they are named after.
        for (var at = type; at != null && at != typeof(Component); at = at.BaseType)
            foreach (var member in at.GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (ComponentMember.Of(member) is { } found)
                    members.TryAdd(member.Name, found);
        if (type.IsAssignableTo(typeof(Component)))
            members.TryAdd(nameof(Component.Enabled), ComponentMember.Of(typeof(Component).GetProperty(nameof(Component.Enabled))!)!);
        copied = [.. members.Values.Where(member => member.IsCopied)];
    }

    public Type Type { get; }

    public Component Create() => (Component)Activator.CreateInstance(Type)!;

    public IEnumerable<string> MemberNames => members.Keys;

    /// <summary>Fields stand in the order in which they were written.</summary>
    public IEnumerable<ComponentMember> Members => members.Values;

    public static ComponentType Of(Type type) => known.GetOrAdd(type, static t => new(t));

    /// <summary>What a copy takes over from its original.</summary>
    public ReadOnlySpan<ComponentMember> Copied => copied;

    /// <summary>By its name, whose first letter may be small.</summary>
    public ComponentMember? Find(string name) =>
        members.TryGetValue(name, out var member) || members.TryGetValue(char.ToUpperInvariant(name[0]) + name[1..], out member) ? member : null;
}

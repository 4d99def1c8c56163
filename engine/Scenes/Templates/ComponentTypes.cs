namespace Tessaron.Engine;

using System.Reflection;

/// <summary>Finds the types of components by name in all loaded parts of the program.</summary>
static class ComponentTypes
{
    static readonly Lock gate = new();
    static readonly HashSet<Assembly> searched = [];
    static readonly Dictionary<string, List<Type>> types = [];

    /// <summary>By simple or full name; several when the simple name isn't enough.</summary>
    public static IReadOnlyList<Type> Find(string name)
    {
        lock (gate)
        {
            if (!types.ContainsKey(name))
                Search();
            return types.TryGetValue(name, out var found) ? found : [];
        }
    }

    /// <summary>Whether the one type of components is a more special kind of the other.</summary>
    public static bool IsKindOf(string name, string other) => Find(name) is [var type] && Find(other) is [var general] && type.IsSubclassOf(general);

    static void Search()
    {
        string engine = typeof(Component).Assembly.GetName().Name!;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (assembly == typeof(Component).Assembly || assembly.GetReferencedAssemblies().Any(other => other.Name == engine))
                if (searched.Add(assembly))
                    foreach (var type in assembly.GetTypes())
                        if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.IsGenericTypeDefinition)
                            Add(type);
    }

    static void Add(Type type)
    {
        Add(type.Name, type);
        if (type.FullName != type.Name)
            Add(type.FullName!, type);
    }

    static void Add(string name, Type type)
    {
        if (!types.TryGetValue(name, out var same))
            types[name] = same = [];
        same.Add(type);
    }
}

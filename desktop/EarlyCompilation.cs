namespace Tessaron.Desktop;

using System.Reflection;
using System.Runtime.CompilerServices;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Compiles the game's code before it is needed, beside the running game: the first sight of a screen would stutter otherwise.</summary>
static class EarlyCompilation
{
    const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    static readonly Assembly[] assemblies = [typeof(Director).Assembly, typeof(DataStore).Assembly, typeof(GameLoop).Assembly];

    /// <summary>Once the first picture stands, which mustn't come later for it.</summary>
    public static void Begin() => MainThread.Post(() => MainThread.Post(new Thread(Run) { IsBackground = true, Name = nameof(EarlyCompilation) }.Start));

    static void Run()
    {
        foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes()).Where(type => !type.ContainsGenericParameters))
            foreach (var method in type.GetMethods(All).Concat<MethodBase>(type.GetConstructors(All)))
                if (!method.ContainsGenericParameters && method.GetMethodBody() != null)
                    RuntimeHelpers.PrepareMethod(method.MethodHandle);
        // The first reply of each kind and the first look at each table have their readers made.
        foreach (var type in typeof(DataStore).Assembly.GetExportedTypes())
            if (type.Namespace == typeof(MessageData).Namespace && type.GetConstructor([]) != null)
                JsonRecord.Read(type, "{}");
            else if (type.IsDefined(typeof(TableAttribute)))
                JsonRecord.Read(typeof(List<>).MakeGenericType(type), "[{}]");
    }
}

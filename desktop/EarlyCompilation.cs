namespace Tessaron.Desktop;

using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime.CompilerServices;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Compiles the game's code before it is needed, beside the running game: the first sight of a screen would stutter otherwise.</summary>
static class EarlyCompilation
{
    /// <summary>From the first picture to Home on a slow machine, which has enough to do by then.</summary>
    static readonly TimeSpan wayHome = TimeSpan.FromSeconds(10);

    static readonly Assembly[] assemblies = [typeof(Director).Assembly, typeof(DataStore).Assembly, typeof(GameLoop).Assembly];

    public static bool IsRunning { get; private set; }

    /// <summary>Once the first picture stands, which mustn't come later for it.</summary>
    public static void Begin() => MainThread.Post(() => MainThread.Post(new Thread(Run) { IsBackground = true, Name = nameof(EarlyCompilation) }.Start));

    /// <summary>Without it the game only stutters.</summary>
    static void Run()
    {
        try
        {
            // On the first start nothing else prepares the way.
            if (RememberedCode.HasNotes)
                Thread.Sleep(wayHome);
            IsRunning = true;
            RememberedCode.Pause();
            Compile();
        }
        catch (Exception fault)
        {
            Log.Error(fault);
        }
        IsRunning = false;
    }

    static void Compile()
    {
        foreach (var assembly in assemblies)
            CompileAll(assembly);
        foreach (var type in typeof(DataStore).Assembly.GetExportedTypes())
            if (type is { IsAbstract: false, ContainsGenericParameters: false } && type.GetConstructor([]) != null && type.GetFields().Length > 0)
                ReadAndWrite(type);
        foreach (var method in assemblies.SelectMany(CalledGenerics.In).DistinctBy(method => method.MethodHandle.Value))
            Compile(method.MethodHandle, CalledGenerics.ArgumentsOf(method));
    }

    /// <summary>What can be compiled without knowing its caller. Whoever asks types for their methods makes them remember the answers, which are megabytes.</summary>
    static unsafe void CompileAll(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out byte* blob, out int length))
            return;
        var reader = new MetadataReader(blob, length);
        foreach (var handle in reader.MethodDefinitions)
            if (reader.GetMethodDefinition(handle) is { RelativeVirtualAddress: not 0 } method && method.GetGenericParameters().Count == 0
                && reader.GetTypeDefinition(method.GetDeclaringType()).GetGenericParameters().Count == 0)
                Compile(assembly.ManifestModule.ModuleHandle.ResolveMethodHandle(MetadataTokens.GetToken(handle)), []);
    }

    static void Compile(RuntimeMethodHandle method, RuntimeTypeHandle[] arguments)
    {
        // The runtime passes over what implements an interface, unless it has been asked where it lies.
        method.GetFunctionPointer();
        RuntimeHelpers.PrepareMethod(method, arguments);
    }

    /// <summary>The first table, reply or saved value of a kind would have its readers and writers made.</summary>
    static void ReadAndWrite(Type record)
    {
        string text = JsonRecord.Write(Activator.CreateInstance(record)!);
        JsonRecord.Read(record, text);
        JsonRecord.Read(typeof(List<>).MakeGenericType(record), $"[{text}]");
        var saved = typeof(Serialization<>).MakeGenericType(record);
        JsonRecord.Write(JsonRecord.Read(saved, "{}"));
    }
}

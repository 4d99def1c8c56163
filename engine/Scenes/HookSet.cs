namespace Tessaron.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>Which hooks a component type overrides, and in which order its instances run.</summary>
sealed record HookSet(int Order, bool Step, bool Frame, bool Animate, bool AfterFrame, bool Start)
{
    static readonly ConcurrentDictionary<Type, HookSet> known = new();

    public static HookSet Of(Type type) => known.GetOrAdd(type, static t => new(
        t.GetCustomAttribute<ExecutionOrderAttribute>(inherit: true)?.Order ?? 0,
        Overrides(t, nameof(Component.OnStep)),
        Overrides(t, nameof(Component.OnFrame)),
        Overrides(t, nameof(Component.OnAnimate)),
        Overrides(t, nameof(Component.OnAfterFrame)),
        Overrides(t, nameof(Component.OnStarted))));

    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}

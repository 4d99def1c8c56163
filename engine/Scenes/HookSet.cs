/*
 * Looks up by reflection which of Component's empty hooks a type replaces and caches the answer
 * per type, so that SceneHooks puts an instance only into the walks it needs.
 */
namespace Tessaron.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>Which hooks a component type overrides, and in which order its instances run.</summary>
sealed record HookSet(int Order, bool Step, bool Frame, bool Animate, bool AfterFrame, bool Start, bool Touch)
{
    static readonly ConcurrentDictionary<Type, HookSet> known = new();

    static readonly string[] touchHooks =
    [
        nameof(Component.OnTriggerEnter), nameof(Component.OnTriggerStay), nameof(Component.OnTriggerExit),
        nameof(Component.OnContactEnter), nameof(Component.OnContactStay), nameof(Component.OnContactExit),
    ];

    public static HookSet Of(Type type) => known.GetOrAdd(type, static t => new(
        t.GetCustomAttribute<ExecutionOrderAttribute>(inherit: true)?.Order ?? 0,
        Overrides(t, nameof(Component.OnStep)),
        Overrides(t, nameof(Component.OnFrame)),
        Overrides(t, nameof(Component.OnAnimate)),
        Overrides(t, nameof(Component.OnAfterFrame)),
        Overrides(t, nameof(Component.OnStarted)),
        touchHooks.Any(hook => Overrides(t, hook))));

    /// <summary>
    /// The lookup yields the most derived version, so an override inherited from a class between
    /// Component and the type counts too. Hook names must stay without overloads: a search by name
    /// alone throws when several match.
    /// </summary>
    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}

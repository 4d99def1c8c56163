namespace Tessaron.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>Calls methods of an object's components by name, as the events of its motions ask.</summary>
static class AnimatorCalls
{
    static readonly ConcurrentDictionary<(Type, string), MethodInfo?> methods = new();

    /// <summary>Whether a component of the object has such a method, without parameters or with one number.</summary>
    public static bool IsKnown(SceneObject target, string name) => Find(target, name).Method != null;

    public static void Call(SceneObject target, in MotionEvent called)
    {
        var (component, method) = Find(target, called.Name);
        if (method == null)
            return;
        var parameters = method.GetParameters();
        object?[] values = parameters.Length == 0 ? []
            : parameters[0].ParameterType == typeof(int) ? [(int)(called.Number ?? 0)]
            : [called.Number ?? 0];
        Guard.Run((component, method, values), static call =>
            call.method.Invoke(call.component, BindingFlags.DoNotWrapExceptions, null, call.values, null));
    }

    static (Component? Component, MethodInfo? Method) Find(SceneObject target, string name)
    {
        foreach (var component in target.Components)
            if (methods.GetOrAdd((component.GetType(), name), Find) is { } method)
                return (component, method);
        return default;
    }

    static MethodInfo? Find((Type Type, string Name) key)
    {
        foreach (var method in key.Type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            if (method.Name == key.Name && Array.TrueForAll(method.GetParameters(), IsNumber))
                return method;
        return null;

        static bool IsNumber(ParameterInfo parameter) => parameter.Position == 0
            && (parameter.ParameterType == typeof(int) || parameter.ParameterType == typeof(float));
    }
}

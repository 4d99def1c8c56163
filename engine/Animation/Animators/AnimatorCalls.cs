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
        float number = called.Number ?? 0;
        // Invoked by reflection, each method would have to be compiled anew in the middle of a motion.
        Guard.Run(
            method.GetParameters() is not [var parameter] ? method.CreateDelegate<Action>(component)
                : parameter.ParameterType == typeof(int) ? Bind(method.CreateDelegate<Action<int>>(component), (int)number)
                : Bind(method.CreateDelegate<Action<float>>(component), number),
            static call => call());
    }

    static Action Bind<T>(Action<T> call, T value) => () => call(value);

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
            if (method.Name == key.Name && method.ReturnType == typeof(void) && Array.TrueForAll(method.GetParameters(), IsNumber))
                return method;
        return null;

        static bool IsNumber(ParameterInfo parameter) => parameter.Position == 0
            && (parameter.ParameterType == typeof(int) || parameter.ParameterType == typeof(float));
    }
}

/*
 * Sorts running components into one list per kind of hook, which the loop then walks.
 * Component.RefreshRunning calls Add and Remove whenever a component starts or stops running; as
 * its HookSet is fixed, Remove looks in the same lists that Add used. Focus and pause search the
 * scenes' trees instead.
 */
namespace Tessaron.Engine;

/// <summary>Calls the hooks of all running components; the loop says when.</summary>
static class SceneHooks
{
    /// <summary>
    /// The number is the component's slot in LastWalks, so it must differ for each list and stay
    /// below HookList.Kinds. With a shared slot, walk 7 of one list would make walk 7 of the other
    /// skip the component.
    /// </summary>
    static readonly HookList steps = new(0, static c => c.OnStep());
    static readonly HookList frames = new(1, static c => c.OnFrame());
    static readonly HookList animations = new(2, static c => c.OnAnimate());
    static readonly HookList afterFrames = new(3, static c => c.OnAfterFrame());
    static readonly Queue<Component> waitingToStart = new();

    public static void Add(Component component)
    {
        if (component.Hooks.Start && !component.IsStarted)
            waitingToStart.Enqueue(component);
        if (component is Renderer renderer) Drawing.Add(renderer);
        if (component.Hooks.Step) steps.Add(component);
        if (component.Hooks.Frame) frames.Add(component);
        if (component.Hooks.Animate) animations.Add(component);
        if (component.Hooks.AfterFrame) afterFrames.Add(component);
    }

    public static void Remove(Component component)
    {
        if (component is Renderer renderer) Drawing.Remove(renderer);
        if (component.Hooks.Step) steps.Remove(component);
        if (component.Hooks.Frame) frames.Remove(component);
        if (component.Hooks.Animate) animations.Remove(component);
        if (component.Hooks.AfterFrame) afterFrames.Remove(component);
    }

    /// <summary>For those that have no other hook; the others start right before their first one.</summary>
    public static void Start()
    {
        // Entries may be out of date, because Remove leaves the queue alone: Component.Start
        // ignores what has started already or no longer runs. What a started hook switches on is
        // queued and started in this same loop.
        while (waitingToStart.TryDequeue(out var component))
            component.Start();
    }

    public static void Step() => steps.Walk();
    public static void Frame() => frames.Walk();
    public static void Animate() => animations.Walk();
    public static void AfterFrame() => afterFrames.Walk();

    public static void Focus(bool focused) => ForAll(component => component.OnFocus(focused));
    public static void Pause(bool paused) => ForAll(component => component.OnPause(paused));

    /// <summary>Rare events go to all running components, without lists of their own.</summary>
    static void ForAll(Action<Component> hook)
    {
        // Collected before the first call, so hooks may change the tree; IsRunning is asked again
        // right before each call.
        var all = new List<Component>();
        foreach (var root in Scene.Lasting.Roots.Concat(Scene.Current.Roots))
            root.CollectBelow(all);
        foreach (var component in all)
            if (component.IsRunning)
                Guard.Run(component, hook);
    }
}

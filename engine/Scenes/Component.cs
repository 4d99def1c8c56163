namespace Tessaron.Engine;

using System.Numerics;
using R3;

/// <summary>
/// Behaviour that sits on a <see cref="SceneObject"/>. Templates fill its public fields before the first hook runs.
/// Only the hooks that a type overrides cost anything.
/// </summary>
public abstract class Component : LiveObject
{
    bool enabled = true;
    CancellationTokenSource? lifetime;
    List<Routine>? routines;

    /// <summary>The object it sits on; set before any hook runs and never changed.</summary>
    public SceneObject Object { get; internal set; } = null!;

    /// <summary>Its own switch. Off, it gets no hooks but the destroyed one; routines go on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            RefreshRunning();
        }
    }

    /// <summary>Enabled on an active object.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Cancelled when the component is destroyed; for awaited work.</summary>
    public CancellationToken Lifetime => (lifetime ??= IsDestroyed ? Cancelled() : new()).Token;

    internal HookSet Hooks { get; }
    internal long Serial { get; } = ++lastSerial;
    internal WalkNumbers LastWalks;
    internal List<Routine> Routines => routines ??= [];
    internal bool HasRoutines => routines is { Count: > 0 };
    internal bool IsCreated { get; private set; }
    internal bool IsStarted { get; private set; }

    static long lastSerial;

    protected Component() => Hooks = HookSet.Of(GetType());

    // Hooks, in the order of a component's life. A name says when it runs, not what to do.

    /// <summary>Once, when the object is made, even if it is inactive.</summary>
    protected internal virtual void OnCreated() { }
    /// <summary>At each switching on.</summary>
    protected internal virtual void OnEnabled() { }
    /// <summary>Once, before its first frame or step; may start routines.</summary>
    protected internal virtual void OnStarted() { }
    /// <summary>In each physics step, before the simulation.</summary>
    protected internal virtual void OnStep() { }
    /// <summary>After the simulation of a step: a trigger and another collider touch, and one of them is of this object or of the body on it.</summary>
    protected internal virtual void OnTriggerEnter(Collider other) { }
    /// <summary>In each further step, also at rest.</summary>
    protected internal virtual void OnTriggerStay(Collider other) { }
    /// <summary>They have parted, or one of them was switched off or destroyed.</summary>
    protected internal virtual void OnTriggerExit(Collider other) { }
    /// <summary>After the simulation of a step: two solid colliders touch, and one of them is of this object or of the body on it.</summary>
    protected internal virtual void OnContactEnter(Contact contact) { }
    protected internal virtual void OnContactStay(Contact contact) { }
    protected internal virtual void OnContactExit(Contact contact) { }
    protected internal virtual void OnFrame() { }
    /// <summary>After the frame hooks and routines: animators and figures move on here.</summary>
    protected internal virtual void OnAnimate() { }
    protected internal virtual void OnAfterFrame() { }
    /// <summary>The window lost (false) or gained (true) the focus.</summary>
    protected internal virtual void OnFocus(bool focused) { }
    protected internal virtual void OnPause(bool paused) { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }

    /// <summary>Runs the first part at once; ends with the object's activity or this component.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Engine.Routines.Start(this, steps);

    public void StopRoutines() => Engine.Routines.StopAll(this);

    /// <summary>For awaited work: goes on when the condition holds, which is asked once a frame. Cancelled when the component is destroyed.</summary>
    public Task Until(Func<bool> condition) => Observable.EveryUpdate().FirstAsync(_ => condition(), Lifetime);

    /// <summary>Removes the component alone.</summary>
    public void Destroy()
    {
        Enabled = false;
        if (IsDestroyed)
            return;
        Object.Detach(this);
        Die();
    }

    public T? Get<T>() where T : class => Object.Get<T>();

    public Vector2 Position
    {
        get => Object.Position;
        set => Object.Position = value;
    }

    internal void Create()
    {
        if (IsCreated || IsDestroyed)
            return;
        IsCreated = true;
        Guard.Run(this, static c => c.OnCreated());
    }

    internal void Start()
    {
        if (IsStarted || !IsRunning)
            return;
        IsStarted = true;
        Guard.Run(this, static c => c.OnStarted());
    }

    /// <summary>Compares what it should be with what it is, and runs the hook between them.</summary>
    internal void RefreshRunning()
    {
        bool shouldRun = enabled && IsCreated && !IsDestroyed && Object.IsActive;
        if (shouldRun == IsRunning)
            return;
        IsRunning = shouldRun;
        if (shouldRun)
        {
            SceneHooks.Add(this);
            Guard.Run(this, static c => c.OnEnabled());
        }
        else
        {
            SceneHooks.Remove(this);
            Guard.Run(this, static c => c.OnDisabled());
        }
    }

    /// <summary>The last hooks; the object has let go of it or is dying itself.</summary>
    internal void Die()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        RefreshRunning();
        StopRoutines();
        if (lifetime != null)
            Guard.Run(lifetime, static source => source.Cancel());
        if (IsCreated)
            Guard.Run(this, static c => c.OnDestroyed());
    }

    static CancellationTokenSource Cancelled()
    {
        var source = new CancellationTokenSource();
        source.Cancel();
        return source;
    }
}

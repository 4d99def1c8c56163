namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>Tells others what a collider that isn't theirs touches. It switches itself off, with its collider, while nobody listens.</summary>
public sealed class Notice : Component
{
    /// <summary>The one on its own object, unless it is told another.</summary>
    public Collider collider2d;

    Action<Collider>? onTriggerEnter, onTriggerStay, onTriggerExit;
    Action<Contact>? onCollisionEnter, onCollisionStay, onCollisionExit;

    public Collider Collider2D => collider2d;

    bool HasListeners =>
        onTriggerEnter != null || onTriggerStay != null || onTriggerExit != null || onCollisionEnter != null || onCollisionStay != null || onCollisionExit != null;

    public void PutOnTriggerEnter(Action<Collider> callMethod) => Put(ref onTriggerEnter, callMethod);
    public void PutOnTriggerStay(Action<Collider> callMethod) => Put(ref onTriggerStay, callMethod);
    public void PutOnTriggerExit(Action<Collider> callMethod) => Put(ref onTriggerExit, callMethod);
    public void PutOnCollisionEnter(Action<Contact> callMethod) => Put(ref onCollisionEnter, callMethod);
    public void PutOnCollisionStay(Action<Contact> callMethod) => Put(ref onCollisionStay, callMethod);
    public void PutOnCollisionExit(Action<Contact> callMethod) => Put(ref onCollisionExit, callMethod);

    /// <summary>Whoever listens stays.</summary>
    public void SetEnabled(bool isEnabled)
    {
        if (collider2d.IsAlive())
            collider2d.Enabled = isEnabled;
        Enabled = isEnabled;
    }

    /// <summary>Forgets all who listen; to be called when its object is taken back.</summary>
    public void Clear()
    {
        onTriggerEnter = onTriggerStay = onTriggerExit = null;
        onCollisionEnter = onCollisionStay = onCollisionExit = null;
        SetEnabled(false);
    }

    /// <summary>Switches off what nobody needs; never on.</summary>
    public void EnableCheck()
    {
        if (!HasListeners)
            SetEnabled(false);
    }

    protected override void OnCreated() => collider2d ??= Get<Collider>()!;

    protected override void OnStep() => EnableCheck();

    protected override void OnTriggerEnter(Collider other) => onTriggerEnter?.Invoke(other);
    protected override void OnTriggerStay(Collider other) => onTriggerStay?.Invoke(other);
    protected override void OnTriggerExit(Collider other) => onTriggerExit?.Invoke(other);
    protected override void OnContactEnter(Contact contact) => onCollisionEnter?.Invoke(contact);
    protected override void OnContactStay(Contact contact) => onCollisionStay?.Invoke(contact);
    protected override void OnContactExit(Contact contact) => onCollisionExit?.Invoke(contact);

    protected override void OnDestroyed() => Clear();

    void Put<T>(ref Action<T>? listeners, Action<T> callMethod)
    {
        listeners += callMethod;
        SetEnabled(true);
    }
}

/*
 * Turns the world's touch events into hook calls on components. Deliver takes the events in order
 * and tells each side about the other; Tell gathers the receivers, then calls the trigger or
 * contact hook of each through Guard. The list of receivers is shared by all calls, so one
 * delivery must not start within another; ScenePhysics sees to that by refusing a simulation from
 * a hook.
 */
namespace Tessaron.Engine;

/// <summary>
/// Tells the components of both sides of a touch: first those on the collider's own object, then those on its body's.
/// Who was switched off by somebody told before hears nothing more.
/// </summary>
sealed class TouchReports
{
    readonly List<Component> receivers = [];

    public void Deliver(IReadOnlyList<PhysicsEvent> events)
    {
        for (int i = 0; i < events.Count; i++)
        {
            var report = events[i];
            Collider first = (Collider)report.First.Owner!, second = (Collider)report.Second.Owner!;
            Tell(report, first, second);
            Tell(report, second, first);
        }
    }

    void Tell(in PhysicsEvent report, Collider collider, Collider other)
    {
        receivers.Clear();
        AddReceivers(collider.Object);
        // A body on the collider's own object is left out, since its components are already listed
        // and would be told twice.
        if (collider.Body is { } body && body.Object != collider.Object)
            AddReceivers(body.Object);
        foreach (var receiver in receivers)
        {
            receiver.Start();
            if (!receiver.IsRunning)
                continue;
            // The state goes along in a tuple because a lambda can't capture an in parameter;
            // being static, it makes no closure for each call either.
            if (report.IsSolid)
                Guard.Run((receiver, report.Kind, Contact: new Contact(collider, other)), static told => Tell(told.receiver, told.Kind, told.Contact));
            else
                Guard.Run((receiver, report.Kind, other), static told => Tell(told.receiver, told.Kind, told.other));
        }
    }

    void AddReceivers(SceneObject item)
    {
        for (int i = 0; i < item.Components.Count; i++)
            if (item.Components[i].Hooks.Touch)
                receivers.Add(item.Components[i]);
    }

    static void Tell(Component receiver, PhysicsEventKind kind, Collider other)
    {
        switch (kind)
        {
            case PhysicsEventKind.Enter: receiver.OnTriggerEnter(other); break;
            case PhysicsEventKind.Stay: receiver.OnTriggerStay(other); break;
            // Any kind but Enter and Stay counts as an exit.
            default: receiver.OnTriggerExit(other); break;
        }
    }

    static void Tell(Component receiver, PhysicsEventKind kind, Contact contact)
    {
        switch (kind)
        {
            case PhysicsEventKind.Enter: receiver.OnContactEnter(contact); break;
            case PhysicsEventKind.Stay: receiver.OnContactStay(contact); break;
            default: receiver.OnContactExit(contact); break;
        }
    }
}

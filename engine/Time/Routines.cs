namespace Tessaron.Engine;

/// <summary>All running routines by what they wait for, each list in the order in which the waits began.</summary>
static class Routines
{
    static readonly List<Routine> frameWaits = [], stepWaits = [], drawnWaits = [];
    static readonly List<Routine> due = [];

    public static Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.Object.IsActive || owner.IsDestroyed)
        {
            Log.Warning($"\"{owner.Object.Name}\" is inactive and can't start a routine.");
            routine.Stop();
            return routine;
        }
        owner.Routines.RemoveAll(static ended => !ended.IsRunning);
        owner.Routines.Add(routine);
        Advance(routine);
        return routine;
    }

    public static void StopAll(Component owner)
    {
        if (!owner.HasRoutines)
            return;
        foreach (var routine in owner.Routines)
            routine.Stop();
        owner.Routines.Clear();
    }

    public static void StopAll(SceneObject owner)
    {
        for (int i = 0; i < owner.Components.Count; i++)
            StopAll(owner.Components[i]);
    }

    public static void Frame()
    {
        Take(frameWaits, static routine => routine.Wait.IsOver);
        AdvanceDue();
    }

    /// <summary>
    /// Components ordered before all others come first: they may simulate by hand, and what that sets off still belongs to this step.
    /// A wait that begins here lasts until the end of the next step.
    /// </summary>
    public static void EndStep()
    {
        Take(stepWaits, static routine => IsFirst(routine));
        AdvanceDue();
        Take(stepWaits, static routine => !IsFirst(routine));
        AdvanceDue();
    }

    public static void EndFrame()
    {
        Take(drawnWaits, static _ => true);
        AdvanceDue();
    }

    static bool IsFirst(Routine routine) => routine.Owner.Hooks.Order == int.MinValue;

    static void Advance(Routine routine)
    {
        routine.Advance();
        if (!routine.IsRunning)
            return;
        var list = routine.Wait.IsEndOfStep ? stepWaits : routine.Wait.IsEndOfFrame ? drawnWaits : frameWaits;
        list.Add(routine);
    }

    /// <summary>Moves what is ready from a list to <see cref="due"/> and drops what was stopped.</summary>
    static void Take(List<Routine> waits, Func<Routine, bool> isReady)
    {
        int kept = 0;
        int count = waits.Count;
        for (int i = 0; i < count; i++)
        {
            var routine = waits[i];
            if (!routine.IsRunning)
                continue;
            if (IsReady(routine, isReady))
                due.Add(routine);
            else
                waits[kept++] = routine;
        }
        waits.RemoveRange(kept, count - kept);
    }

    /// <summary>A condition that fails ends its routine, not the frame.</summary>
    static bool IsReady(Routine routine, Func<Routine, bool> isReady)
    {
        try
        {
            return isReady(routine);
        }
        catch (Exception exception)
        {
            Log.Error(exception);
            routine.Stop();
            return false;
        }
    }

    static void AdvanceDue()
    {
        for (int i = 0; i < due.Count; i++)
            Advance(due[i]);
        due.Clear();
    }
}

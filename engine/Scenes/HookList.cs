namespace Tessaron.Engine;

using System.Runtime.CompilerServices;

/// <summary>
/// The running components that have one kind of hook, by execution order, then creation.
/// Whatever starts to run during a walk is reached by that same walk, at its place if that still comes, else at the end;
/// but nothing is called twice.
/// </summary>
sealed class HookList(int kind, Action<Component> hook)
{
    public const int Kinds = 4;

    readonly List<Component> items = [];
    readonly List<Component> late = [];
    int current = -1;
    int walk;

    public void Add(Component component)
    {
        int place = PlaceOf(component);
        items.Insert(place, component);
        if (place > current)
            return;
        current++;
        late.Add(component);
    }

    public void Remove(Component component)
    {
        int place = PlaceOf(component);
        if (place == items.Count || items[place] != component)
            return;
        items.RemoveAt(place);
        if (place <= current)
            current--;
    }

    public void Walk()
    {
        walk++;
        for (current = 0; current < items.Count; current++)
            Call(items[current]);
        for (int i = 0; i < late.Count; i++)
            Call(late[i]);
        late.Clear();
        current = -1;
    }

    void Call(Component component)
    {
        if (component.LastWalks[kind] == walk)
            return;
        component.LastWalks[kind] = walk;
        component.Start();
        if (component.IsRunning)
            Guard.Run(component, hook);
    }

    int PlaceOf(Component component)
    {
        int low = 0, high = items.Count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (IsBefore(items[middle], component))
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }

    static bool IsBefore(Component a, Component b) =>
        a.Hooks.Order != b.Hooks.Order ? a.Hooks.Order < b.Hooks.Order : a.Serial < b.Serial;
}

/// <summary>The walk in which a component was called last, for each kind of hook.</summary>
[InlineArray(HookList.Kinds)]
struct WalkNumbers
{
    int first;
}

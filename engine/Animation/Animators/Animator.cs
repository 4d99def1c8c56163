namespace Tessaron.Engine;

/// <summary>
/// Moves its object and those below by a small machine of named states, which code steers by bools, triggers and jumps.
/// </summary>
public sealed class Animator : Component
{
    /// <summary>The name of its <see cref="AnimatorMachine"/>.</summary>
    public string States = "";

    public AnimationClock Clock = AnimationClock.Unscaled;
    public AnimationPace Pace = AnimationPace.EachFrame;

    /// <summary>0 holds the picture and the state.</summary>
    public float Speed = 1;

    readonly HashSet<string> bools = [], triggers = [];
    AnimatorTargets? targets;
    AnimatorLayer[]? layers;
    bool beginsAfresh;

    /// <summary>The current state of the first layer.</summary>
    public PlayingState Current => Layers[0].Current;

    AnimatorLayer[] Layers => layers ??= CreateLayers();

    public PlayingState GetCurrent(int layer) => Layers[layer].Current;

    public bool GetBool(string name) => bools.Contains(name);

    public void SetBool(string name, bool value)
    {
        if (value)
            bools.Add(name);
        else
            bools.Remove(name);
    }

    /// <summary>Stays set until a transition has used it.</summary>
    public void SetTrigger(string name) => triggers.Add(name);

    /// <summary>Makes a state current at once, whatever the transitions say.</summary>
    /// <param name="state">With or without its layer in front, as in "Base Layer.Stay".</param>
    /// <param name="time">Where to begin: 0 at its start, 1 at its end, where only events that lie exactly there are called.</param>
    /// <param name="layer">Where to look for it; -1 looks in all.</param>
    public void Play(string state, float time = 0, int layer = -1)
    {
        beginsAfresh &= !Object.IsActive;
        bool isFound = false;
        for (int i = 0; i < Layers.Length; i++)
            if ((layer < 0 || layer == i) && Layers[i].Find(NameWithin(Layers[i], state)) is { } found)
            {
                Layers[i].Play(found, time);
                isFound = true;
            }
        if (isFound)
        {
            // What opens after this frame's animators moved would be seen for one picture as it is at its end.
            if (IsRunning)
                Show();
            return;
        }
        Log.Error($"\"{Object.Name}\" can't play \"{state}\": the animator \"{States}\" has no such state.");
        var missed = Layers[Math.Clamp(layer, 0, Layers.Length - 1)];
        missed.PlayMissing(NameWithin(missed, state));
    }

    /// <summary>Seconds that a state lasts; 0 when there is none of this name.</summary>
    public float GetLength(string state)
    {
        foreach (var layer in Layers)
            if (layer.Find(NameWithin(layer, state)) is { } found)
                return found.Motion.Seconds;
        return 0;
    }

    /// <summary>Lets time pass, also while it is switched off. 0 seconds show a state just played and call what lies there.</summary>
    public void Advance(float seconds)
    {
        if (Speed != 0)
        {
            long ticks = Ticks.From((double)seconds * Speed);
            foreach (var layer in Layers)
                layer.Advance(ticks);
        }
        Show();
    }

    protected internal override void OnCreated()
    {
        foreach (var layer in AnimatorMachine.Find(States)?.Layers ?? [])
            foreach (var called in layer.All.SelectMany(state => state.Motion.Events))
                if (!AnimatorCalls.IsKnown(Object, called.Name))
                    Log.Error($"\"{Object.Name}\" has no component with the method \"{called.Name}\" that the animator \"{States}\" calls.");
    }

    /// <summary>Only with its object does it begin afresh. Switched off alone and on again, it goes on with what was played meanwhile.</summary>
    protected internal override void OnEnabled()
    {
        if (beginsAfresh)
        {
            beginsAfresh = false;
            bools.Clear();
            triggers.Clear();
            foreach (var layer in Layers)
                layer.Restart();
        }
        Show();
    }

    protected internal override void OnDisabled() => beginsAfresh |= !Object.IsActive;

    protected internal override void OnStep()
    {
        if (Pace == AnimationPace.EachStep)
            Advance(Clock.Delta());
    }

    protected internal override void OnAnimate()
    {
        if (Pace == AnimationPace.EachFrame)
            Advance(Clock.Delta());
    }

    protected internal override void OnDestroyed() => targets?.Release();

    internal bool Holds(AnimatorCondition condition) =>
        condition.IsOff ? !bools.Contains(condition.Name!) : bools.Contains(condition.Name!) || triggers.Contains(condition.Name!);

    internal void UseTriggers(AnimatorCondition[] conditions)
    {
        foreach (var condition in conditions)
            if (condition.Name != null)
                triggers.Remove(condition.Name);
    }

    internal void Call(in MotionEvent called) => AnimatorCalls.Call(Object, called);

    void Show()
    {
        foreach (var layer in Layers)
            if (layer.NeedsShowing)
            {
                targets!.Show(Layers);
                return;
            }
    }

    static string NameWithin(AnimatorLayer layer, string state)
    {
        int length = layer.Name.Length;
        return length < state.Length && state[length] == '.' && state.StartsWith(layer.Name, StringComparison.Ordinal) ? state[(length + 1)..] : state;
    }

    AnimatorLayer[] CreateLayers()
    {
        var machine = AnimatorMachine.Find(States);
        if (machine == null)
        {
            Log.Error($"\"{Object.Name}\" asks for the animator \"{States}\", which doesn't exist.");
            machine = AnimatorMachine.Still;
        }
        targets = new(Object);
        return Array.ConvertAll(machine.Layers, states => new AnimatorLayer(this, states, targets.Find));
    }
}

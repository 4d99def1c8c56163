namespace Tessaron.Engine;

/// <summary>One layer of a running animator: its current state and the time in it.</summary>
sealed class AnimatorLayer : IMotionListener
{
    readonly Animator animator;
    readonly AnimatorStates states;
    readonly Func<string, int> findTarget;
    readonly Dictionary<AnimatorState, BoundMotion> motions = [];
    AnimatorState state = null!;
    Playhead head;
    int entries;
    bool wasSeen;

    /// <param name="findTarget">The index of an object by its path, or -1.</param>
    public AnimatorLayer(Animator animator, AnimatorStates states, Func<string, int> findTarget)
    {
        (this.animator, this.states, this.findTarget) = (animator, states, findTarget);
        foreach (var each in states.All)
            Bind(each);
        Restart();
    }

    public string Name => states.Name;

    public PlayingState Current => new(Name, state.Name, (float)((double)head.Elapsed / state.Motion.Length), state.Motion.Seconds);

    /// <summary>Whether its picture may have changed since it was shown.</summary>
    public bool NeedsShowing { get; private set; }

    public AnimatorState? Find(string name) => states.Find(name);

    public void Restart() => Enter(states.Entry);

    /// <param name="time">In lengths of the state.</param>
    public void Play(AnimatorState next, float time)
    {
        Enter(next);
        head.Elapsed = (long)Math.Round((double)time * next.Motion.Length);
    }

    /// <summary>Somebody may wait for the end of a state that doesn't exist, so a moment of rest takes its place.</summary>
    public void PlayMissing(string name)
    {
        var missing = new AnimatorState(Motion.Missing(name), []);
        Bind(missing);
        Enter(missing);
    }

    /// <summary>
    /// Moves on by one transition at most: code that waits for a state looks once a frame,
    /// so each one stays for at least a whole frame.
    /// </summary>
    public void Advance(long ticks)
    {
        int entriesBefore = entries;
        bool maySwitch = wasSeen && ticks != 0;
        wasSeen |= ticks != 0;
        NeedsShowing |= head.IsLoop || head.Elapsed < state.Motion.Length || ticks < 0;
        head.Advance(ticks, this);
        if (!maySwitch || entries != entriesBefore || FindTransition() is not { } next)
            return;
        animator.UseTriggers(next.Conditions);
        Enter(states.Find(next.Target)!);
        wasSeen = true;
    }

    public void Show(Span<Pose> poses)
    {
        motions[state].Apply(head.Moment, poses);
        NeedsShowing = false;
    }

    bool IMotionListener.OnCalled(in MotionEvent called)
    {
        int entriesBefore = entries;
        animator.Call(called);
        return entries == entriesBefore;
    }

    bool IMotionListener.OnCompleted() => true;

    AnimatorTransition? FindTransition() => FindOpen(states.FromAny) ?? FindOpen(state.Transitions);

    AnimatorTransition? FindOpen(AnimatorTransition[] transitions)
    {
        foreach (var transition in transitions)
            if (IsOpen(transition))
                return transition;
        return null;
    }

    bool IsOpen(AnimatorTransition transition)
    {
        foreach (var condition in transition.Conditions)
            if (!(condition.Name == null ? head.Elapsed >= state.Motion.Length : animator.Holds(condition)))
                return false;
        return true;
    }

    void Bind(AnimatorState each) => motions.Add(each, new(each.Motion, findTarget));

    void Enter(AnimatorState next)
    {
        state = next;
        head = new(next.Motion, next.Motion.IsLoop);
        wasSeen = false;
        NeedsShowing = true;
        entries++;
    }
}

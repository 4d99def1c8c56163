namespace Tessaron.Engine;

/// <summary>One layer of an animator: states of which one is current at a time.</summary>
sealed class AnimatorStates
{
    /// <summary>In place of a state's name: transitions that are open in every state.</summary>
    public const string Any = "Any";

    /// <summary>Every state lasts for a while, also one in which nothing moves.</summary>
    public const long DefaultLength = TimeSpan.TicksPerSecond;

    readonly Dictionary<string, AnimatorState> byName;

    /// <param name="states">The first one is where the layer begins.</param>
    public AnimatorStates(string name, AnimatorState[] states, AnimatorTransition[] fromAny)
    {
        (Name, All, FromAny) = (name, states, fromAny);
        if (states.Length == 0)
            throw new FormatException($"the layer \"{name}\" needs a state");
        byName = states.ToDictionary(state => state.Name);
        foreach (var transition in states.SelectMany(state => state.Transitions).Concat(fromAny))
            if (!byName.ContainsKey(transition.Target))
                throw new FormatException($"the layer \"{name}\" has no state \"{transition.Target}\"");
    }

    public string Name { get; }
    public AnimatorState[] All { get; }
    public AnimatorTransition[] FromAny { get; }
    public AnimatorState Entry => All[0];

    public AnimatorState? Find(string state) => byName.GetValueOrDefault(state);
}

namespace Tessaron.Engine;

/// <summary>The current state of one layer of an animator, at the moment when it was asked for.</summary>
/// <param name="Time">In lengths of the state: 0 at its start, 1 at its end, and on.</param>
/// <param name="Length">In seconds.</param>
public readonly record struct PlayingState(string Layer, string Name, float Time, float Length)
{
    /// <param name="name">With or without the layer in front, as in "Base Layer.Stay".</param>
    public bool Is(string name) => name == Name
        || (name.Length == Layer.Length + 1 + Name.Length && name[Layer.Length] == '.'
            && name.StartsWith(Layer, StringComparison.Ordinal) && name.EndsWith(Name, StringComparison.Ordinal));
}

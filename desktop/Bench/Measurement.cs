namespace Tessaron.Desktop;

/// <summary>A piece of work as our code does it, and the same work done with the bare library.</summary>
sealed record Measurement(string Name, Action Ours, Action Bare)
{
    /// <summary>How often it is done at least; the time in the middle counts.</summary>
    public int Least { get; init; } = 20;

    /// <summary>Done before each time, and not measured.</summary>
    public Action Prepare { get; init; } = static () => { };

    /// <summary>What our time goes into, where it is much longer.</summary>
    public string? Reason { get; init; }
}

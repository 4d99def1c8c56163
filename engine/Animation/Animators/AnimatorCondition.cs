namespace Tessaron.Engine;

/// <summary>What a transition waits for.</summary>
/// <param name="Name">A bool or a trigger; null for the end of the state.</param>
/// <param name="IsOff">Whether the bool must be off.</param>
readonly record struct AnimatorCondition(string? Name, bool IsOff)
{
    /// <summary>Reads "end", "isOpen" or "!isOpen".</summary>
    public static AnimatorCondition Parse(string text) => text switch
    {
        "end" => new(null, false),
        ['!', .. var name] => new(name, true),
        _ => new(text, false),
    };
}

namespace Tessaron.Engine;

/// <summary>A line of an <see cref="Inspector"/>: a plain value, a button, or the heading of a list or record.</summary>
/// <param name="Path">The names of all headings above it, and its own.</param>
sealed record InspectorLine(InspectedValue Value, string Path, int Depth)
{
    /// <summary>Puts one more into the list that it heads.</summary>
    public Action? Add { get; init; }

    /// <summary>Takes it out of its list.</summary>
    public Action? Remove { get; init; }

    /// <summary>What was typed last, if it was no such value.</summary>
    public string? Refused { get; private set; }

    public bool IsHeading => !Value.IsText && Value.Run == null;

    public string Text => Refused ?? (Value.Value is { } value ? ValueReader.Write(value) : "");

    /// <returns>Whether the value is another one now.</returns>
    public bool TrySet(string text)
    {
        Refused = null;
        try
        {
            object next = ValueReader.Read(Value.Type, text);
            if (next.Equals(Value.Value))
                return false;
            Value.Value = next;
            return true;
        }
        catch (FormatException)
        {
            Refused = text;
            return false;
        }
    }

    /// <summary>Goes on to the next value that there is, or back.</summary>
    public bool Step(int by)
    {
        string[] choices = Value.Choices;
        int now = Array.IndexOf(choices, Text);
        return TrySet(choices[((now < 0 && by < 0 ? 0 : now) + by + choices.Length) % choices.Length]);
    }
}

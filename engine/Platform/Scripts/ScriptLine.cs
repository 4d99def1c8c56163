namespace Tessaron.Engine;

using System.Numerics;

/// <summary>One thing that a script does.</summary>
/// <param name="Number">Its line in the file, for messages.</param>
/// <param name="Source">What stands there.</param>
sealed record ScriptLine(int Number, string Source, ScriptTime Time, ScriptAction Action)
{
    public Key Key { get; init; }
    public int Finger { get; init; }
    public Vector2 From { get; init; }
    public Vector2 To { get; init; }
    public double Seconds { get; init; }
    public string Text { get; init; } = "";

    /// <summary>Signs at the beginning that aren't typed.</summary>
    public int Skipped { get; init; }

    /// <summary>What to wait for; null when the text names a scene.</summary>
    public ScriptState? State { get; init; }
}

enum ScriptAction { Press, Release, Strike, Type, TypeShown, Touch, Move, End, Tap, TapObject, Drag, Wait, Sleep, Picture, Close }

enum ScriptClock { Start, PreviousLine, Steps }

/// <summary>When a line is due: seconds since the start or since the line before, or the number of a physics step.</summary>
readonly record struct ScriptTime(ScriptClock Clock, double Amount);

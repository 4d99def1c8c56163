namespace Tessaron.Engine;

using System.Numerics;

/// <summary>One thing that a script does.</summary>
/// <param name="Number">Its line in the file, for messages.</param>
sealed record ScriptLine(int Number, ScriptTime Time, ScriptAction Action)
{
    public Key Key { get; init; }
    public int Finger { get; init; }
    public Vector2 From { get; init; }
    public Vector2 To { get; init; }
    public double Seconds { get; init; }
    public string Text { get; init; } = "";
}

enum ScriptAction { Press, Release, Type, Touch, Move, End, Tap, TapObject, Drag }

enum ScriptClock { Start, PreviousLine, Steps }

/// <summary>When a line is due: seconds since the start or since the line before, or the number of a physics step.</summary>
readonly record struct ScriptTime(ScriptClock Clock, double Amount);

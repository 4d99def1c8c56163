/*
 * Turns the text of a script into the list of ScriptLine that InputScript plays. Read cuts off
 * comments and hands the rest to ReadLine as a ScriptWords, which is used up from left to right:
 * the time, the action, then what that action needs. Since taking a word shortens the one
 * remaining string, the order of the calls is the grammar. Faults are thrown as a FormatException,
 * to which Read adds the script's name and line number. The list is complete before it is
 * returned, so a fault in the last line shows before the first one plays.
 */
namespace Tessaron.Engine;

using System.Globalization;
using System.Numerics;

/// <summary>Understands the text of an <see cref="InputScript"/>.</summary>
static class ScriptReader
{
    /// <exception cref="FormatException">Names the file, the line and what is wrong there.</exception>
    public static List<ScriptLine> Read(string name, IEnumerable<string> lines)
    {
        var script = new List<ScriptLine>();
        int number = 0;
        foreach (string line in lines)
        {
            // Counted before empty lines are skipped, so that messages give the line as an editor
            // shows it.
            number++;
            // A # ends the line even within a text: "type A#1" types only "A".
            string source = line.Split('#')[0].Trim();
            var words = new ScriptWords(source);
            if (words.AreOver)
                continue;
            try
            {
                script.Add(ReadLine(number, source, words));
            }
            catch (FormatException mistake)
            {
                throw new FormatException($"{name}:{number}: {mistake.Message}");
            }
        }
        return script;
    }

    static ScriptLine ReadLine(int number, string source, ScriptWords words)
    {
        var time = ReadTime(words);
        string what = words.Next("what happens");
        ScriptLine Line(ScriptAction action) => new(number, source, time, action);
        // Initializers run as written, so they must stand in the order of the words. The guard
        // with Skip uses up the "@" if it is there and otherwise takes nothing, so the plain
        // "type" has to come after it. "tap 568 320" is a position because a number comes next;
        // "tap Window/Close" falls through to the object.
        var line = what switch
        {
            "press" => Line(ScriptAction.Press) with { Key = words.Key() },
            "release" => Line(ScriptAction.Release) with { Key = words.Key() },
            "key" => Line(ScriptAction.Strike) with { Key = words.Key(), Text = words.AreOver ? "" : words.Rest() },
            "type" when words.Skip("@") => Line(ScriptAction.TypeShown) with { Text = words.Next("the path of a text"), Skipped = words.AreOver ? 0 : (int)words.Number("how many signs to skip") },
            "type" => Line(ScriptAction.Type) with { Text = words.Rest() },
            "touch" => Line(ScriptAction.Touch) with { Finger = words.Finger(), To = words.Position() },
            "move" => Line(ScriptAction.Move) with { Finger = words.Finger(), To = words.Position() },
            "end" => Line(ScriptAction.End) with { Finger = words.Finger() },
            "tap" when words.IsNumberNext => Line(ScriptAction.Tap) with { To = words.Position() },
            "tap" => Line(ScriptAction.TapObject) with { Text = words.Rest() },
            "drag" => Line(ScriptAction.Drag) with { From = words.Position(), To = words.Position(), Seconds = words.Number("seconds") },
            "wait" => ReadWait(Line(ScriptAction.Wait), words),
            "sleep" => Line(ScriptAction.Sleep) with { Seconds = words.Hours() * 3600 },
            "picture" => Line(ScriptAction.Picture) with { Text = words.Rest() },
            "close" => Line(ScriptAction.Close),
            _ => throw new FormatException($"\"{what}\" is none of press, release, key, type, touch, move, end, tap, drag, wait, sleep, picture and close."),
        };
        // What the action didn't take is a mistake: "press Right now" fails with "now".
        if (!words.AreOver)
            throw new FormatException($"\"{words.Rest()}\" is too much.");
        return line;
    }

    static ScriptLine ReadWait(ScriptLine line, ScriptWords words)
    {
        string goal = words.Next("a scene or a component's member");
        // Exactly one dot makes it a member, anything else a scene. ScriptState compares the text
        // exactly, so waiting for false takes "False", with a capital.
        return goal.Split('.') is [var component, var member]
            ? line with { State = new(component, member, words.AreOver ? bool.TrueString : words.Rest()) }
            : line with { Text = goal };
    }

    static ScriptTime ReadTime(ScriptWords words)
    {
        if (words.Skip("step"))
            return new(ScriptClock.Steps, words.Number("the number of a step"));
        return words.Skip("+") ? new(ScriptClock.PreviousLine, words.Number("seconds")) : new(ScriptClock.Start, words.Number("a time"));
    }
}

/// <summary>The words of a line that haven't been understood yet.</summary>
sealed class ScriptWords(string line)
{
    /// <summary>Some ten years.</summary>
    const int MostHours = 87_600;

    /// <summary>
    /// Doesn't begin with white space, as Read trims the line and each cut trims what remains; so
    /// it is empty just when no word is left.
    /// </summary>
    string left = line;

    public bool AreOver => left == "";

    public bool IsNumberNext => TryParse(First, out _);

    string First => left.Split(' ', 2)[0];

    public string Next(string expected)
    {
        if (AreOver)
            throw new FormatException($"After this comes {expected}.");
        string word = First;
        left = left[word.Length..].TrimStart();
        return word;
    }

    /// <summary>Whether this stood here.</summary>
    public bool Skip(string start)
    {
        // Compares signs, not whole words: "+0.5" leaves "0.5".
        if (!left.StartsWith(start, StringComparison.Ordinal))
            return false;
        left = left[start.Length..].TrimStart();
        return true;
    }

    public string Rest()
    {
        string rest = AreOver ? throw new FormatException("After this comes a text.") : left;
        left = "";
        return rest;
    }

    public double Number(string expected) =>
        TryParse(Next(expected), out double number) ? number : throw new FormatException($"Here should stand {expected}.");

    /// <summary>No calendar goes on for ever.</summary>
    public double Hours() =>
        Number("hours") is <= MostHours and var hours ? hours : throw new FormatException($"Nobody sleeps longer than {MostHours} hours.");

    /// <summary>
    /// A fraction is cut off: 1.9 gives finger 1.
    /// </summary>
    public int Finger() => (int)Number("the number of a finger");

    public Vector2 Position() => new((float)Number("a position"), (float)Number("the second part of the position"));

    public Key Key()
    {
        string name = Next("a key");
        // Enum.TryParse takes numbers, too, and "3" would become Up, hence the check for a digit.
        // Engine.Key is written out because this method hides the enum's name.
        return Enum.TryParse(name, ignoreCase: true, out Key key) && key != Engine.Key.None && !char.IsDigit(name[0])
            ? key
            : throw new FormatException($"There is no key \"{name}\"; there are {string.Join(", ", Enum.GetNames<Key>().Skip(1))}.");
    }

    /// <summary>
    /// Takes no sign, exponent or thousands separator, so "-1" and "1e3" are refused; the decimal
    /// point is the same on all systems.
    /// </summary>
    static bool TryParse(string word, out double number) =>
        double.TryParse(word, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out number);
}

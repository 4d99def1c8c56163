/*
 * Splits the cell once, on construction, into a queue that the reader empties from the front:
 * NextIs looks ahead, Take removes, and End raises a FormatException if words are left.
 */
namespace Tessaron.Data;

using System.Text.RegularExpressions;

/// <summary>The words of a cell, one after the other. Parentheses and semicolons are words of their own.</summary>
sealed partial class CellWords(string cell)
{
    readonly Queue<string> words = new(Word.Matches(cell).Select(match => match.Value));

    public bool AreOver => words.Count == 0;

    public bool NextIs(string word) => words.TryPeek(out string? next) && next == word;

    public string Take() => words.TryDequeue(out string? word) ? word : throw new FormatException("Something is missing at the end.");

    public void Take(string word)
    {
        if (!NextIs(word))
            throw new FormatException(AreOver ? $"\"{word}\" is missing at the end." : $"\"{word}\" is missing before \"{words.Peek()}\".");
        words.Dequeue();
    }

    public void End()
    {
        if (!AreOver)
            throw new FormatException($"\"{words.Peek()}\" is too much.");
    }

    /// <summary>
    /// White space only separates and is dropped: "a(1; 2)" gives "a", "(", "1", ";", "2" and ")".
    /// </summary>
    [GeneratedRegex(@"[();]|[^\s();]+")]
    private static partial Regex Word { get; }
}

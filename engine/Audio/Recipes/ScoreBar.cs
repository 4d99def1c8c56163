/*
 * Divides a bar into notes whose starts and lengths are shares of the bar, from 0 to 1. Share
 * gives each group from Group the same time and calls itself for groups that hold more than one
 * word. The read function decides which words are allowed, so bars of notes and bars of chord
 * names use the same division.
 */
namespace Tessaron.Engine;

readonly record struct ScoreBarNote(ScoreWord Word, double Start, double Length);

/// <summary>A bar of one instrument. Its words share the time, those in [ ] share one word's, and so do the signs of x..x.</summary>
sealed record ScoreBar(ScoreBarNote[] Notes)
{
    public static ScoreBar Read(RecipeLine line, ReadOnlySpan<string> words, Func<string, ScoreWord?> read)
    {
        var notes = new List<ScoreBarNote>();
        Share(line, words, 0, 1, read, notes);
        return new([.. notes]);
    }

    static void Share(RecipeLine line, ReadOnlySpan<string> words, double start, double span,
        Func<string, ScoreWord?> read, List<ScoreBarNote> notes)
    {
        var groups = Group(line, words);
        if (groups.Count == 0)
            throw line.Fail("a bar or a [ ] is empty");
        // "x [x x] -" gives starts of 0, 1/3, 1/2 and 2/3, and lengths of 1/3, 1/6, 1/6 and 1/3.
        double each = span / groups.Count;
        foreach (string[] group in groups)
        {
            // An empty [ ] goes down too and fails there. The rhythm test catches "[x..x]", a
            // group of one word that still has to be split.
            if (group.Length != 1 || IsRhythm(group[0]))
                Share(line, group, start, each, read, notes);
            else
                notes.Add(new(read(group[0]) ?? throw line.Fail($"'{group[0]}' can't be played"), start, each));
            start += each;
        }
    }

    /// <summary>The parts that get the same time: single words, or the words of a group.</summary>
    static List<string[]> Group(RecipeLine line, ReadOnlySpan<string> words)
    {
        var groups = new List<string[]>();
        for (int i = 0; i < words.Length; i++)
        {
            if (!words[i].StartsWith('['))
            {
                groups.Add(IsRhythm(words[i]) ? [.. words[i].Select(sign => sign.ToString())] : [words[i]]);
                continue;
            }
            // Looks for the word that closes the group, which may be the same one, as in "[x]".
            int last = i;
            while (last < words.Length && !words[last].EndsWith(']'))
                last++;
            if (last == words.Length)
                throw line.Fail("a [ has no ]");
            groups.Add([.. string.Join(' ', words[i..(last + 1)].ToArray())[1..^1].Split(' ', StringSplitOptions.RemoveEmptyEntries)]);
            i = last;
        }
        return groups;
    }

    /// <summary>
    /// A single sign is no rhythm, which ends the recursion.
    /// </summary>
    static bool IsRhythm(string word) => word.Length > 1 && word.All(sign => sign is 'x' or 'X' or 'o' or '.' or '-');
}

namespace Tessaron.Engine;

using System.Globalization;
using System.Text;

/// <summary>A line of text that is being written: its caret, what is chosen, and the keys that change them.</summary>
sealed class TextEdit
{
    public string Text { get; private set; } = "";

    /// <summary>Where typed text goes in.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of what is chosen.</summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public string Chosen => Text[Start..End];

    /// <summary>Puts the caret behind the text. Where only the end is cut off, it stays.</summary>
    public void Set(string text)
    {
        int place = Text.StartsWith(text, StringComparison.Ordinal) ? Caret : text.Length;
        Text = text;
        MoveTo(place);
    }

    /// <param name="chooses">Whether what lies between is chosen; otherwise nothing is.</param>
    public void MoveTo(int place, bool chooses = false)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!chooses)
            Anchor = Caret;
    }

    public void ChooseAll() => (Anchor, Caret) = (0, Text.Length);

    /// <summary>The text as it would be with these letters in place of what is chosen.</summary>
    public string With(string letters) => string.Concat(Text.AsSpan(0, Start), letters, Text.AsSpan(End));

    /// <summary>Takes the place of what is chosen.</summary>
    public void Insert(string text)
    {
        int end = Start + text.Length;
        Text = With(text);
        MoveTo(end);
    }

    /// <summary>False when the key means nothing here.</summary>
    public bool Obey(in KeyStroke stroke)
    {
        switch (stroke.Key)
        {
            case Key.Left: Step(stroke, Start, Before(Caret, stroke.WithControl)); return true;
            case Key.Right: Step(stroke, End, After(Caret, stroke.WithControl)); return true;
            case Key.Home or Key.Up: MoveTo(0, stroke.WithShift); return true;
            case Key.End or Key.Down: MoveTo(Text.Length, stroke.WithShift); return true;
            case Key.Backspace: Delete(Before(Caret, stroke.WithControl)); return true;
            case Key.Delete: Delete(After(Caret, stroke.WithControl)); return true;
            case Key.A when stroke.WithControl: ChooseAll(); return true;
            default: return false;
        }
    }

    /// <summary>An arrow key leaves what is chosen at that side.</summary>
    void Step(in KeyStroke stroke, int side, int next) => MoveTo(stroke.WithShift || Start == End ? next : side, stroke.WithShift);

    void Delete(int upTo)
    {
        if (Start == End)
            Anchor = upTo;
        Insert("");
    }

    /// <summary>What the player takes for one sign can be several characters long.</summary>
    int After(int place, bool wholeWord)
    {
        do
            place += place < Text.Length ? StringInfo.GetNextTextElementLength(Text, place) : 0;
        while (wholeWord && place < Text.Length && !IsStartOfWord(place));
        return place;
    }

    int Before(int place, bool wholeWord)
    {
        do
        {
            int before = 0;
            for (int next = 0; next < place; next = After(next, false))
                before = next;
            place = before;
        }
        while (wholeWord && place > 0 && !IsStartOfWord(place));
        return place;
    }

    bool IsStartOfWord(int place) => IsWord(place) && !IsWord(place - 1);

    bool IsWord(int place) => Rune.TryGetRuneAt(Text, place, out var rune) ? Rune.IsLetterOrDigit(rune) : char.IsLetterOrDigit(Text[place]);
}

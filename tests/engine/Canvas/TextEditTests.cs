/*
 * Checks what keys do to text, caret and selection in a TextEdit. Each case writes its state as
 * one string with markers, which the test turns into positions and Write turns back for the
 * comparison.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

public class TextEditTests
{
    /// <summary>The caret is written as "|", the other end of what is chosen as "^".</summary>
    [Theory]
    [InlineData("ab|", "Left", "a|b")]
    [InlineData("a|b", "Left Left", "|ab")]
    [InlineData("ab👨‍👩‍👧|", "Left", "ab|👨‍👩‍👧")]
    [InlineData("ab👨‍👩‍👧|c", "Backspace", "ab|c")]
    [InlineData("|ab", "Delete", "|b")]
    [InlineData("a|bc", "+Right +Right", "a^bc|")]
    [InlineData("a^bc|d", "Left", "a|bcd")]
    [InlineData("a^bc|d", "Right", "abc|d")]
    [InlineData("a^bc|d", "Backspace", "a|d")]
    [InlineData("one two|", "*Left *Left", "|one two")]
    [InlineData("one two|", "*Backspace", "one |")]
    [InlineData("one| two", "*A Delete", "|")]
    [InlineData("ab|", "+Home", "|ab^")]
    public void Keys_edit_as_everywhere(string before, string keys, string after)
    {
        var edit = new TextEdit();
        edit.Set(before.Replace("|", "").Replace("^", ""));
        int caret = before.IndexOf('|'), anchor = before.IndexOf('^');
        // A marker that stands behind the other one is counted one too far. In "a^bc|d" the caret
        // is found at 4 but belongs at 3.
        if (anchor >= 0)
            edit.MoveTo(anchor > caret ? anchor - 1 : anchor);
        edit.MoveTo(anchor >= 0 && anchor < caret ? caret - 1 : caret, chooses: anchor >= 0);
        // A leading + stands for Shift and * for Control.
        foreach (string key in keys.Split(' '))
            edit.Obey(new(Enum.Parse<Key>(key.TrimStart('+', '*')), WithShift: key[0] == '+', WithControl: key[0] == '*'));
        Assert.Equal(after, Write(edit));
    }

    static string Write(TextEdit edit)
    {
        string text = edit.Text.Insert(edit.Caret, "|");
        // The caret's marker is already in the text, so an anchor behind it moves on by one.
        return edit.Anchor == edit.Caret ? text : text.Insert(edit.Anchor > edit.Caret ? edit.Anchor + 1 : edit.Anchor, "^");
    }
}

namespace Tessaron.Engine;

using System.Text;

/// <summary>
/// A line that the player writes. Tapping it begins, Enter or a tap elsewhere ends the writing. Escape brings the old text back;
/// on an unchanged line it does what it does everywhere.
/// </summary>
public class TextField : Control, IDraggable
{
    const float BlinkTime = 0.5f;

    readonly TextEdit edit = new();
    string textBefore = "";
    double writesSince;

    /// <summary>Shows the text. Its object should be cut by a <see cref="Mask"/>: it grows with the text and moves along with the caret.</summary>
    public Label? Label;

    /// <summary>Seen while there is no text.</summary>
    public SceneObject? Hint;

    /// <summary>The line at which the next letter goes in; a sibling of the label.</summary>
    public CanvasRect? Caret;

    /// <summary>Lies behind the letters that are chosen or unfinished; a sibling of the label.</summary>
    public CanvasRect? Marker;

    /// <summary>The longest text in characters; 0 for any length.</summary>
    public int Limit;

    /// <summary>Gets the text, a place in it and a character that shall go there; returns the one to put in, or 0 for none.</summary>
    public Func<string, int, char, char>? Filter { get; set; }

    /// <summary>Called at each change, also by code.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Called when the writing ends.</summary>
    public Action<string>? Ended { get; set; }

    public string Text
    {
        get => edit.Text;
        set
        {
            if (edit.Text == value)
                return;
            SetQuietly(value);
            Changed?.Invoke(edit.Text);
        }
    }

    public bool IsWriting { get; private set; }

    /// <summary>Whether the text is what it was when the writing began.</summary>
    internal bool IsUnchanged => edit.Text == textBefore && Input.Composition == "";

    float Room => Label?.Rect.Parent?.Size.X ?? 0;

    /// <summary>Sets the text without calling <see cref="Changed"/>.</summary>
    public void SetQuietly(string text)
    {
        edit.Set(text);
        Refresh();
    }

    /// <summary>All typed and pasted text comes through here.</summary>
    public virtual void Append(string text)
    {
        var accepted = new StringBuilder();
        int room = Limit > 0 ? Limit - edit.Text.Length + edit.Chosen.Length : int.MaxValue;
        foreach (var character in text.EnumerateRunes())
            if (!Rune.IsControl(character) && Accept(character, edit.Start + accepted.Length) is { } added && added.Length <= room - accepted.Length)
                accepted.Append(added);
        if (accepted.Length > 0)
            edit.Insert(accepted.ToString());
    }

    /// <summary>Shows the text as it is now; otherwise that happens before the next picture.</summary>
    public void Refresh()
    {
        if (Hint.IsAlive())
            Hint.IsActiveSelf = edit.Text == "" && !IsWriting;
        if (!Label.IsAlive())
            return;
        Label.IsPlain = true;
        var (text, first, last, place) = (edit.Text, edit.Start, edit.End, edit.Caret);
        if (IsWriting && Input.Composition is not "" and var unfinished)
        {
            text = edit.With(unfinished);
            last = place = first + unfinished.Length;
        }
        Label.Text = text;
        // Whoever only reads begins at the beginning.
        float caret = IsWriting ? Label.WidthOf(place) : 0;
        var rect = Label.Rect;
        float width = MathF.Max(Room, Label.PreferredWidth + 4);
        // The caret stays in sight, and no room is left empty that the text could fill.
        float shift = MathF.Max(-caret, MathF.Min(rect.Offset.X + rect.Rect.X, Room - 4 - caret));
        shift = Math.Clamp(shift, Room - width, 0);
        rect.Size = rect.Size with { X = width };
        rect.Offset = rect.Offset with { X = shift - rect.Rect.X };
        Place(Caret, shift + caret, 3, IsWriting && (Time.UnscaledNow - writesSince) % (2 * BlinkTime) < BlinkTime);
        if (IsWriting && Caret.IsAlive())
            Input.TypingPlace = Caret.OnScreen;
        float start = Label.WidthOf(first);
        Place(Marker, shift + start, Label.WidthOf(last) - start, IsWriting && first != last);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsWriting)
            return;
        // Or they would go along with the caret.
        TakeUnfinished();
        MoveCaret(pointer, chooses: false);
    }

    void IDraggable.OnInitializePotentialDrag(PointerEvent pointer) { }

    void IDraggable.OnBeginDrag(PointerEvent pointer) { }

    void IDraggable.OnDrag(PointerEvent pointer) => MoveCaret(pointer, chooses: true);

    void IDraggable.OnEndDrag(PointerEvent pointer) { }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Refresh();
    }

    protected internal override void OnFrame()
    {
        if (!IsWriting)
            return;
        TakeStrokes();
        // Behind another window the input method forgets them.
        if (!Input.HasFocus)
            TakeUnfinished();
        Refresh();
    }

    /// <summary>A field that is full hands on the writing, and the rest of the strokes with it.</summary>
    internal static void TakeStrokes()
    {
        while (Selected is TextField field && Input.Strokes.TryDequeue(out var stroke))
            field.Take(stroke);
    }

    /// <summary>What is typed next takes the place of the text.</summary>
    protected void ChooseAll() => edit.ChooseAll();

    protected override void OnSelected(bool selected)
    {
        IsWriting = Input.IsTyping = selected;
        writesSince = Time.UnscaledNow;
        if (selected)
            textBefore = edit.Text;
        else
        {
            TakeUnfinished();
            edit.MoveTo(edit.Caret);
        }
        Refresh();
        if (!selected)
            Ended?.Invoke(edit.Text);
    }

    /// <summary>Whoever presses a button right after the last letter means what is seen: in Korean, each letter waits for the next one.</summary>
    void TakeUnfinished()
    {
        if (Input.Composition == "")
            return;
        Append(Input.Composition);
        Input.Composition = "";
        Changed?.Invoke(edit.Text);
    }

    void Take(in KeyStroke stroke)
    {
        bool isEnd = stroke.Key is Key.Enter or Key.Escape, isDone = stroke.Key == Key.Enter && edit.Text != "";
        string before = edit.Text;
        if (stroke.Key == Key.Escape)
        {
            Input.Composition = "";
            edit.Set(textBefore);
        }
        else if (!isEnd)
            Obey(stroke);
        if (edit.Text != before)
            Changed?.Invoke(edit.Text);
        if (isEnd && IsWriting)
            Select(null);
        if (isDone)
            KeyFocus.GoOn();
    }

    void Obey(in KeyStroke stroke)
    {
        writesSince = Time.UnscaledNow;
        if (stroke.Key == Key.None)
            Append(stroke.Character.ToString());
        else if (!edit.Obey(stroke) && stroke.WithControl)
            UseClipboard(stroke.Key);
    }

    void UseClipboard(Key key)
    {
        if (key == Key.V)
            Append(GameLoop.Host.Clipboard);
        else if (key is Key.C or Key.X && edit.Chosen.Length > 0)
        {
            GameLoop.Host.Clipboard = edit.Chosen;
            if (key == Key.X)
                edit.Insert("");
        }
    }

    string? Accept(Rune character, int place)
    {
        string text = character.ToString();
        if (Filter == null)
            return text;
        // Half a character is worth nothing, so either all of it goes in or none.
        char[] accepted = text.Select((half, i) => Filter(edit.Text, place + i, half)).ToArray();
        return accepted.Contains('\0') ? null : new(accepted);
    }

    void MoveCaret(PointerEvent pointer, bool chooses)
    {
        if (!Label.IsAlive())
            return;
        float x = Label.Rect.FromScreen(pointer.Position).X - Label.Rect.Rect.X;
        edit.MoveTo(Label.CharacterAt(x), chooses);
        writesSince = Time.UnscaledNow;
        Refresh();
    }

    static void Place(CanvasRect? rect, float x, float width, bool isSeen)
    {
        if (!rect.IsAlive())
            return;
        rect.Object.IsActiveSelf = isSeen;
        rect.Size = rect.Size with { X = width };
        rect.Offset = rect.Offset with { X = x - rect.Rect.X };
    }
}

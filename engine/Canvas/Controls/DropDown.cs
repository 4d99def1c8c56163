namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Chooses one of several texts from a list that opens under it, or over it where the window ends.</summary>
public class DropDown : Control, IClickable
{
    readonly List<string> options = [];
    int choice;

    /// <summary>How far the list was moved to stay within the window.</summary>
    Vector2 lift;

    /// <summary>Shows what is chosen.</summary>
    public Label? Caption;

    /// <summary>Seen while it is open. Behind the list it holds a <see cref="Button"/> over the whole screen that closes it.</summary>
    public SceneObject? Popup;

    /// <summary>The options; each cell is a <see cref="Button"/> with a <see cref="Label"/>.</summary>
    public RecyclingList? List;

    public Button? Closer;

    public IReadOnlyList<string> Options => options;

    /// <summary>The place of the chosen option, kept among those that there are. Calls <see cref="Changed"/> when it really changes.</summary>
    public int Choice
    {
        get => choice;
        set
        {
            int next = Math.Clamp(value, 0, Math.Max(0, options.Count - 1));
            bool isNew = next != choice;
            choice = next;
            ShowChoice();
            if (isNew)
                Changed?.Invoke(next);
        }
    }

    public Action<int>? Changed { get; set; }

    /// <summary>Replaces all options and chooses the first, without calling <see cref="Changed"/>.</summary>
    public void SetOptions(IEnumerable<string> texts)
    {
        options.Clear();
        options.AddRange(texts);
        choice = 0;
        ShowChoice();
    }

    public void Open()
    {
        if (!Popup.IsAlive())
            return;
        Popup.IsActiveSelf = true;
        Lift();
        if (Closer.IsAlive())
            Closer.Clicked = Close;
        List?.Fill(options.Count, ShowOption);
        List?.ScrollTo(choice);
    }

    public void Close()
    {
        if (Popup.IsAlive())
            Popup.IsActiveSelf = false;
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable)
            Open();
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }

    void Lift()
    {
        if (Popup!.Get<CanvasRect>() is not { } rect)
            return;
        rect.Offset -= lift;
        lift = new(0, MathF.Max(0, -rect.OnScreen.Y / Canvas.PixelsPerUnit));
        rect.Offset += lift;
    }

    void ShowChoice()
    {
        if (Caption.IsAlive())
            Caption.Text = choice < options.Count ? options[choice] : "";
    }

    void ShowOption(CanvasRect cell, int index)
    {
        if (cell.Object.GetBelow<Label>() is { } label)
            label.Text = options[index];
        if (cell.Object.GetBelow<Button>() is { } button)
            button.Clicked = () =>
            {
                Close();
                Choice = index;
            };
    }
}

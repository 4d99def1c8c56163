/*
 * Binds one reusable cell to whichever line it is given. OnCreated measures the layout and wires
 * the controls once, so it has to run before Show, which picks the controls that suit the line.
 * Follow then copies the current value into them on each frame. Input goes the other way, through
 * Change or Run to the line and then to the inspector, which makes its lines anew.
 */
namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Shows a line of an <see cref="Inspector"/>, whatever kind it is. Its object has the name of the value.</summary>
public sealed class InspectorRow : Component
{
    const float Indent = 14;

    /// <summary>What the arrows need at the end of a field, and the buttons at that of a heading.</summary>
    const float ArrowRoom = 64, ButtonRoom = 50;

    const float TextGap = 4, SmallestSize = 12;

    static readonly Color refusedColor = Color.Parse("C42B52");

    public Label Name = null!;
    public TextField Field = null!;
    public Toggle Check = null!;

    /// <summary>Lead through all that a value can be.</summary>
    public Button Previous = null!, Next = null!;

    public Button Heading = null!, Operation = null!, Add = null!, Remove = null!;
    public SceneObject Open = null!, Folded = null!;
    public Label OperationName = null!;

    /// <summary>Room at either side of a name, and of the text in a field.</summary>
    Vector2 nameMargins, textMargins;

    /// <summary>Of a field whose text isn't long.</summary>
    float fieldWidth, usualSize;

    Color usualColor;
    Inspector inspector = null!;
    InspectorLine? line;

    protected internal override void OnCreated()
    {
        usualColor = Field.Label!.Color;
        (nameMargins, textMargins) = (MarginsOf(Name.Rect), MarginsOf(Field.Label.Rect.Parent!));
        (fieldWidth, usualSize) = (Field.Get<CanvasRect>()!.Size.X, Field.Label.Size);
        // The callbacks look up the line when they fire, so this wiring serves every line that the
        // cell shows later.
        Field.Changed = text => Change(line!.TrySet(text));
        Check.Changed = isOn => Change(line!.TrySet(ValueReader.Write(isOn)));
        Previous.Clicked = () => Change(line!.Step(-1));
        Next.Clicked = () => Change(line!.Step(1));
        Heading.Clicked = () => inspector.Fold(line!.Path);
        Operation.Clicked = () => Run(line!.Value.Run!);
        Add.Clicked = () => Run(line!.Add!);
        Remove.Clicked = () => Run(line!.Remove!);
    }

    internal void Show(Inspector inspector, InspectorLine next)
    {
        this.inspector = inspector;
        // The same path means the same value in a line made anew, so typing may go on. For another
        // path the selection goes while the old line is still bound.
        if (next.Path != line?.Path && Field.IsWriting)
            Control.Select(null);
        line = next;
        var value = next.Value;
        bool isCheck = value.Type == typeof(bool), isChoice = value.Choices.Length > 0;
        (Object.Name, Name.Text, OperationName.Text) = (value.Name, value.Name, value.Name);
        SetMargins(Name.Rect, new(nameMargins.X + next.Depth * Indent, next.IsHeading && next.Remove == null ? ButtonRoom : nameMargins.Y));
        SetMargins(Field.Label!.Rect.Parent!, isChoice ? textMargins with { Y = ArrowRoom } : textMargins);
        Name.Object.IsActiveSelf = value.Run == null;
        Field.Object.IsActiveSelf = value.IsText && !isCheck;
        Check.Object.IsActiveSelf = isCheck;
        Previous.Object.IsActiveSelf = Next.Object.IsActiveSelf = isChoice;
        Heading.Object.IsActiveSelf = next.IsHeading;
        Open.IsActiveSelf = next.IsHeading && !inspector.IsFolded(next.Path);
        Folded.IsActiveSelf = next.IsHeading && !Open.IsActiveSelf;
        Operation.Object.IsActiveSelf = value.Run != null;
        Add.Object.IsActiveSelf = next.Add != null;
        Remove.Object.IsActiveSelf = next.Remove != null;
        foreach (var control in (Control[])[Field, Check, Previous, Next, Operation, Add, Remove])
            control.IsUsable = !inspector.IsLocked;
        Follow();
        // Needed even if Follow has just fitted the field: the name, its indent or the remove
        // button may differ while the text is the same.
        FitField();
    }

    /// <summary>Shows the value as it is now, unless somebody is typing.</summary>
    internal void Follow()
    {
        if (line is not { Value.IsText: true })
            return;
        if (Check.Object.IsActiveSelf)
        {
            if (line.Value.Value is bool isOn && isOn != Check.IsOn)
                Check.SetQuietly(isOn);
            return;
        }
        // A refused text comes back from the line as its text, so it stays in the field instead of
        // giving way to the value.
        if (!Field.IsWriting && line.Text is var text && text != Field.Text)
        {
            Field.SetQuietly(text);
            FitField();
        }
        var color = line.Refused == null ? usualColor : refusedColor;
        if (Field.Label!.Color != color)
            Field.Label.Color = color;
    }

    /// <summary>A long text takes the room that a short name leaves, and smaller letters where that isn't enough.</summary>
    void FitField()
    {
        if (!Field.Object.IsActiveSelf || Field.IsWriting)
            return;
        var (field, text) = (Field.Get<CanvasRect>()!, Field.Label!);
        // The width is measured at the usual size, or an earlier shrinking would count twice.
        text.Size = usualSize;
        var margins = MarginsOf(text.Rect.Parent!);
        float needed = text.PreferredWidth + 2 * TextGap;
        float free = Remove.Object.IsActiveSelf ? fieldWidth : Get<CanvasRect>()!.Size.X - Name.Rect.Offset.X - Name.PreferredWidth - 3 * TextGap;
        // With a field of 100, margins of 6 and 6, 150 needed and 130 free, the width is 130 and
        // the letters shrink to 118/150 of their size, but not below the smallest. The inner
        // maximum keeps the upper bound from falling below the lower one, where Clamp would throw.
        float width = Math.Clamp(margins.X + needed + margins.Y, fieldWidth, MathF.Max(fieldWidth, free));
        field.Size = field.Size with { X = width };
        text.Size = MathF.Max(SmallestSize, usualSize * MathF.Min(1, (width - margins.X - margins.Y) / needed));
        Field.Refresh();
    }

    /// <summary>
    /// An offset of 10 and a size delta of -30 give margins of 10 and 20; SetMargins turns them
    /// back into the same two numbers.
    /// </summary>
    static Vector2 MarginsOf(CanvasRect rect) => new(rect.Offset.X, -rect.SizeDelta.X - rect.Offset.X);

    static void SetMargins(CanvasRect rect, Vector2 margins) =>
        (rect.Offset, rect.SizeDelta) = (rect.Offset with { X = margins.X }, rect.SizeDelta with { X = -margins.X - margins.Y });

    void Run(Action change)
    {
        change();
        inspector.Tell();
    }

    /// <summary>
    /// Follow comes first to show a refusal at once, as the inspector isn't told of one. Telling
    /// comes last because it can bind this row to another line.
    /// </summary>
    void Change(bool isNew)
    {
        Follow();
        if (isNew)
            inspector.Tell();
    }
}

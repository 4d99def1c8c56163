/*
 * Draws a whole number, a level or two numbers with a colon as textured quads. The SetNumber and
 * SetColonNumber overloads and LerpNumber all end in the SetNumber with four parameters, which
 * stores the values and calls Arrange if anything differs. Arrange fills the SignRow from the last
 * digit to the first and calls Redraw; BuildMesh then only places and scales the finished row.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A number in drawn digits, which all have the same width: it can count in each frame without trembling.</summary>
public sealed class Number : Widget
{
    const int CommaInterval = 3, ColonPlace = 2, ColonMinNumberCount = 4;

    readonly SignRow row = new();

    [Field] int nowNumber;
    [Field] NumberStandard numberStandard;
    [Field] NumberKind numberKind;

    /// <summary>Added after each digit.</summary>
    [Field] float numberSpace;

    [Field] float scale = 1;

    /// <summary>Smaller numbers get zeros in front.</summary>
    [Field] int leastDigits = 1;

    public int NowNumber => nowNumber;
    public float TotalWidth => row.Width * scale;
    public CanvasGroup? CanvasGroup => Get<CanvasGroup>();
    public CanvasRect RectTransform => Rect;

    public void SetNumber(int number) => SetNumber(number, numberStandard, numberKind, numberSpace);

    public void SetNumber(int number, NumberStandard standard) => SetNumber(number, standard, numberKind, numberSpace);

    public void SetNumber(int number, NumberStandard standard, NumberKind kind) => SetNumber(number, standard, kind, numberSpace);

    public void SetNumber(int number, NumberStandard standard, NumberKind kind, float space)
    {
        if ((number, standard, kind, space) == (nowNumber, numberStandard, numberKind, numberSpace))
            return;
        (nowNumber, numberStandard, numberKind, numberSpace) = (number, standard, kind, space);
        Arrange();
    }

    /// <summary>Two numbers with a colon between them.</summary>
    public void SetColonNumber(int leftNumber, int rightNumber) => SetColonNumber(leftNumber, rightNumber, numberStandard, numberSpace);

    /// <summary>
    /// Packs both into one number: 3 and 7 become 307, drawn as 03:07. The right number must stay
    /// below 100, or its hundreds are added to the left one.
    /// </summary>
    public void SetColonNumber(int leftNumber, int rightNumber, NumberStandard standard, float space) =>
        SetNumber(leftNumber * 100 + rightNumber, standard, NumberKind.Colon, space);

    public void SetLeastDigits(int leastDigits)
    {
        if (leastDigits == this.leastDigits)
            return;
        this.leastDigits = leastDigits;
        Arrange();
    }

    public void SetColor(Color color) => Color = color;

    public void LerpColor(Color firstColor, Color secondColor, float rate) => Color = Color.Lerp(firstColor, secondColor, rate);

    /// <summary>
    /// The fraction is cut off, not rounded: from 10 to 20 at a rate of 0.37 it shows 13.
    /// </summary>
    public void LerpNumber(int firstNumber, int secondNumber, float rate) =>
        SetNumber((int)(firstNumber + (secondNumber - firstNumber) * Math.Clamp(rate, 0, 1)));

    public void SetScale(float scale)
    {
        this.scale = scale;
        // The row holds a space that was divided by the old scale, so it must be laid out again.
        Arrange();
    }

    public override string ToString() => row.ToString();

    /// <summary>
    /// SetNumber returns early for values equal to the fields, so the first row has to be made
    /// here.
    /// </summary>
    protected override void OnCreated() => Arrange();

    protected override void BuildMesh(CanvasMesh mesh)
    {
        if (row.Width == 0 || mesh.Use(PieceKit.Find(SignRow.Sheet)!.Picture, scale) is not { } sheet)
            return;
        var room = Rect.Rect;
        // The right edge of the row, from which the quads reach to the left with negative X.
        float end = numberStandard switch
        {
            NumberStandard.Left => room.X + TotalWidth,
            NumberStandard.Right => room.Right,
            _ => room.Center.X + TotalWidth / 2,
        };
        // Only the faces take the color; the outlines stay white but share its alpha, so both fade
        // together.
        uint face = SpriteBatch.Premultiply(Color), line = SpriteBatch.Premultiply(Color.White.WithAlpha(Color.A));
        foreach (var (shape, part, isFace) in row.Quads)
            mesh.AddQuad(
                new(end + shape.X * scale, room.Center.Y + shape.Y * scale, shape.Width * scale, shape.Height * scale),
                new(sheet.X + part.X * sheet.Width, sheet.Y + part.Y * sheet.Height, part.Width * sheet.Width, part.Height * sheet.Height),
                isFace ? face : line);
    }

    void Arrange()
    {
        // BuildMesh multiplies by the scale later, so a space of 4 at scale 0.5 goes in as 8 and
        // comes out as 4.
        row.Begin(scale > 0 ? numberSpace / scale : 0);
        // A negative number gets no digits, except with a colon, where it shows as 00:00.
        if (nowNumber >= 0 || numberKind == NumberKind.Colon)
            AddDigits(Math.Max(nowNumber, 0));
        // Added last to stand leftmost, in front of the digits.
        if (numberKind == NumberKind.Level)
            row.Add(NumberSign.Level);
        row.End();
        if (Get<LayoutElement>() is { } room)
            (room.LeastWidth, room.LeastHeight) = (TotalWidth, SignRow.Height * scale);
        Redraw();
    }

    void AddDigits(int left)
    {
        int least = numberKind == NumberKind.Colon ? ColonMinNumberCount : leastDigits;
        // Place 0 is drawn even for 0. With commas, 1234 adds 4, 3, 2, a comma and 1, which reads
        // 1,234; with three least digits, 7 reads 007.
        for (int place = 0; place == 0 || left > 0 || place < least; place++, left /= 10)
        {
            if (numberKind == NumberKind.Comma && place > 0 && place % CommaInterval == 0)
                row.Add(NumberSign.Comma);
            if (numberKind == NumberKind.Colon && place == ColonPlace)
                row.Add(NumberSign.Colon);
            row.AddDigit(left % 10);
        }
    }
}

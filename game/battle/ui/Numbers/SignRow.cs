namespace Tessaron.Battle.UI;

using System.Globalization;
using System.Runtime.InteropServices;

/// <summary>Signs side by side, from the right to the left. All outlines lie behind all faces, so that close signs don't cut each other.</summary>
sealed class SignRow
{
    /// <summary>The sheet: outlines above, faces below.</summary>
    public const string Sheet = "digits";

    /// <summary>Of a cell.</summary>
    public const float Height = 44;

    const float SheetWidth = 718, UsualCell = 32, LevelCell = 44, MissCell = 98;

    readonly List<SignQuad> quads = [];
    readonly List<NumberSign> signs = [];
    float space;

    public float Width { get; private set; }

    /// <summary>Outlines first.</summary>
    public ReadOnlySpan<SignQuad> Quads => CollectionsMarshal.AsSpan(quads);

    /// <param name="space">Added to the room of each digit.</param>
    public void Begin(float space)
    {
        this.space = space;
        Width = 0;
        signs.Clear();
    }

    /// <summary>Goes to the left of all others.</summary>
    public void Add(NumberSign sign)
    {
        signs.Add(sign);
        Width += RoomOf(sign);
    }

    public void AddDigit(int digit) => Add((NumberSign)digit);

    public void End()
    {
        quads.Clear();
        AddLayer(isFace: false);
        AddLayer(isFace: true);
    }

    /// <summary>As one reads it.</summary>
    public override string ToString() => string.Concat(signs.AsEnumerable().Reverse().Select(static sign => sign switch
    {
        <= NumberSign.Nine => ((int)sign).ToString(CultureInfo.InvariantCulture),
        NumberSign.Level => "Lv",
        NumberSign.Miss => "MISS",
        _ => ",/+-x:↓↑"[sign - NumberSign.Comma].ToString(),
    }));

    void AddLayer(bool isFace)
    {
        float x = 0;
        foreach (var sign in signs)
        {
            float room = RoomOf(sign), cell = CellOf(sign);
            quads.Add(new(
                new(x - (room + cell) / 2, -Height / 2, cell, Height), new(StartOf(sign) / SheetWidth, isFace ? 0.5f : 0, cell / SheetWidth, 0.5f), isFace));
            x -= room;
        }
    }

    float RoomOf(NumberSign sign) => sign switch
    {
        <= NumberSign.Nine => 23 + space,
        NumberSign.Comma or NumberSign.Colon => 12,
        NumberSign.Level => 33,
        NumberSign.Miss => 92,
        _ => 22,
    };

    static float CellOf(NumberSign sign) => sign switch
    {
        NumberSign.Level => LevelCell,
        NumberSign.Miss => MissCell,
        _ => UsualCell,
    };

    static float StartOf(NumberSign sign) => sign == NumberSign.Miss ? (int)NumberSign.Level * UsualCell + LevelCell : (int)sign * UsualCell;
}

namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A number that pops out of a unit, rises and is gone after a second of battle.</summary>
public sealed class DamageNotation : Renderer
{
    const float MoveTime = 1, ChangeTime = 0.4f;

    /// <summary>Of the sheet: a hit that hurts is as large as the numbers on the screen.</summary>
    const float PixelsPerUnit = 78;

    /// <summary>Of the sheet: two numbers side by side mustn't look like one.</summary>
    const float Gap = 10;

    /// <summary>How white the upper edge of a coloured number is.</summary>
    const float Glint = 0.6f;

    /// <summary>How much of its way it has gone for most of its time.</summary>
    const float RestShare = 0.9f;

    /// <summary>Where it goes when others are in its place, in its own size; the first free one counts. Among too many it stays.</summary>
    static readonly Vector2[] ways = [Vector2.Zero, new(0, 1), new(-1, 0), new(1, 0), new(-1, 1), new(1, 1), new(0, 2), new(-1, 2), new(1, 2), new(0, 3)];

    readonly SignRow row = new();

    [Field] Sprite digits;

    // Over the time since it appeared: its way, its size and how clear it is.
    [Field] Curve moveCurve, scaleCurve, alphaCurve;

    DamageNotationData data;

    /// <summary>It begins so far from the middle of its unit.</summary>
    Vector2 aside;
    int nowDamage = -1;
    float moveStopWatch;

    Vector2 HalfSize => new Vector2(row.Width + Gap, SignRow.Height) / PixelsPerUnit / 2 * data.Scale;

    /// <summary>What it takes up for most of its time.</summary>
    internal Rect RestPlace => FindRest(Vector2.Zero);

    public void SetData(in DamageNotationData data)
    {
        this.data = data;
        moveStopWatch = 0;
        if (data.IsMiss)
            SetMiss();
        else
            SetNumber(data.StartDamage, isForced: true);
        aside = BattleUtility.I.HeroRoom.KeepClear(data.StartPosition, HalfSize) - data.StartPosition;
        Move();
        Object.IsActiveSelf = true;
    }

    /// <summary>Goes where it can be read, and the others, too.</summary>
    /// <param name="others">All that may be shown at the same time.</param>
    public void StandClear(IReadOnlyList<DamageNotation> others) => aside += FindWay(others) * 2 * HalfSize;

    public void SetOrderLayer(int order) => Order = order;

    public override string ToString() => row.ToString();

    protected override void OnFrame()
    {
        moveStopWatch += BattleUtility.I.Time.DeltaTime;
        if (moveStopWatch >= MoveTime)
        {
            Object.IsActiveSelf = false;
            return;
        }
        if (!data.IsMiss)
            SetNumber((int)(data.StartDamage + (data.EndDamage - data.StartDamage) * Math.Min((double)moveStopWatch / ChangeTime, 1)), isForced: false);
        Move();
    }

    protected override void Draw(SpriteBatch batch)
    {
        var place = Object.Place.Drawn;
        place = Affine.Shift(BattleUtility.I.HeroRoom.KeepClear(place.Origin + aside, HalfSize) - place.Origin) * place;
        var color = data.Color.WithAlpha(data.Color.A * alphaCurve.At(moveStopWatch));
        uint lower = SpriteBatch.Premultiply(color), upper = SpriteBatch.Premultiply(Color.Lerp(color, Color.White.WithAlpha(color.A), Glint));
        uint line = SpriteBatch.Premultiply(Color.White.WithAlpha(color.A));
        float middle = row.Width / 2;
        foreach (var (shape, part, isFace) in row.Quads)
        {
            var corners = batch.TakeQuad(digits.Texture);
            Write(ref corners[0], shape.X, shape.Top, part.X, part.Y, isFace ? upper : line);
            Write(ref corners[1], shape.Right, shape.Top, part.Right, part.Y, isFace ? upper : line);
            Write(ref corners[2], shape.Right, shape.Y, part.Right, part.Top, isFace ? lower : line);
            Write(ref corners[3], shape.X, shape.Y, part.X, part.Top, isFace ? lower : line);
        }

        void Write(ref Vertex corner, float x, float y, float partX, float partY, uint tint) => corner = new()
        {
            Position = place.Apply(new Vector2(x + middle, y) / PixelsPerUnit),
            TexturePlace = new(partX, partY),
            Color = tint,
        };
    }

    Vector2 FindWay(IReadOnlyList<DamageNotation> others)
    {
        foreach (var way in ways)
            if (!IsTaken(FindRest(way), others))
                return way;
        return Vector2.Zero;
    }

    Rect FindRest(Vector2 way)
    {
        var half = HalfSize;
        var middle = BattleUtility.I.HeroRoom.KeepClear(data.StartPosition + aside + way * 2 * half + data.MoveAmount * RestShare, half);
        return Rect.FromCorners(middle - half, middle + half);
    }

    bool IsTaken(Rect place, IReadOnlyList<DamageNotation> others)
    {
        for (int i = 0; i < others.Count; i++)
            if (others[i] != this && others[i].Object.IsActiveSelf && others[i].RestPlace.Intersect(place) is { Width: > 0, Height: > 0 })
                return true;
        return false;
    }

    void SetMiss()
    {
        row.Begin(space: 0);
        row.Add(NumberSign.Miss);
        row.End();
    }

    void SetNumber(int damage, bool isForced)
    {
        damage = Math.Max(damage, 1);
        if (damage == nowDamage && !isForced)
            return;
        nowDamage = damage;
        row.Begin(space: 0);
        if (data.StartDamage != data.EndDamage)
            row.Add(data.EndDamage < data.StartDamage ? NumberSign.Down : NumberSign.Up);
        for (int left = damage; left > 0; left /= 10)
            row.AddDigit(left % 10);
        if (data.ValueSign != ValueSign.None)
            row.Add(data.ValueSign == ValueSign.Plus ? NumberSign.Plus : NumberSign.Minus);
        row.End();
    }

    void Move()
    {
        Position = data.StartPosition + data.MoveAmount * moveCurve.At(moveStopWatch);
        Object.LocalScale = new(data.Scale * scaleCurve.At(moveStopWatch));
    }
}

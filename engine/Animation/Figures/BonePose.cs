namespace Tessaron.Engine;

using System.Numerics;

/// <summary>How a bone stands at a moment, seen from its place in the drawing.</summary>
struct BonePose
{
    public Vector2 Move;
    /// <summary>Degrees, clockwise.</summary>
    public float Turn;
    public Vector2 Scale;
    public Color Color;

    public static BonePose AtRest(in Bone bone) => new() { Scale = Vector2.One, Color = new(1, 1, 1, bone.Alpha) };

    /// <summary>On the way from one pose to another; a turn takes the shorter side.</summary>
    public static BonePose Mix(in BonePose from, in BonePose to, float share)
    {
        float turn = to.Turn - from.Turn;
        turn -= 360 * MathF.Round(turn / 360);
        return new()
        {
            Move = from.Move + (to.Move - from.Move) * share,
            Turn = from.Turn + turn * share,
            Scale = from.Scale + (to.Scale - from.Scale) * share,
            Color = Color.Lerp(from.Color, to.Color, share),
        };
    }
}

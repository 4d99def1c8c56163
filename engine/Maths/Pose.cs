namespace Tessaron.Engine;

using System.Numerics;

/// <summary>How far an animation takes a thing from where it rests.</summary>
/// <param name="Turn">Degrees from the x towards the y axis.</param>
/// <param name="Color">Multiplied with the colours of the thing and of all that hangs on it.</param>
public record struct Pose(Vector2 Move, float Turn, Vector2 Scale, Color Color)
{
    public static readonly Pose Rest = new(default, 0, Vector2.One, Color.White);

    /// <summary>On the way from one pose to another; a turn takes the shorter side. What vanishes is gone at once: halfway, two faces would be seen.</summary>
    public static Pose Mix(in Pose from, in Pose to, float share)
    {
        float turn = to.Turn - from.Turn;
        turn -= 360 * MathF.Round(turn / 360);
        return new(from.Move + (to.Move - from.Move) * share, from.Turn + turn * share,
            from.Scale + (to.Scale - from.Scale) * share, Color.Lerp(from.Color, to.Color, share) with { A = to.Color.A });
    }
}

namespace Tessaron.Engine;

using System.Numerics;
using static Vectors;

/// <summary>Moves dynamic bodies out of the solid things that they met.</summary>
static class PushOut
{
    const int Rounds = 5;

    /// <summary>Bodies that got deep into each other part over several steps, so that nobody is seen to jump.</summary>
    const float LongestShove = 0.15f;

    public static void Run(List<SolidTouch> touches)
    {
        for (int round = 0; round < Rounds; round++)
        {
            foreach (var touch in touches)
                if (!IsAgainstFixed(touch))
                    Part(touch, byMass: round == 0);
            // What stands fast has the last word, so that nobody ends in a wall because of a neighbour.
            foreach (var touch in touches)
                if (IsAgainstFixed(touch))
                    PushFromFixed(touch);
        }
        foreach (var touch in touches)
        {
            touch.Body.TakePush();
            touch.OtherBody?.TakePush();
        }
        touches.RemoveAll(static touch => !touch.Meeting.IsTouch);
        foreach (var touch in touches)
        {
            touch.Body.LoseSpeedInto(touch.Meeting.Normal);
            touch.OtherBody?.LoseSpeedInto(-touch.Meeting.Normal);
        }
    }

    static bool IsAgainstFixed(in SolidTouch touch) => !IsDynamic(touch.Body) || !IsDynamic(touch.OtherBody);

    static bool IsDynamic(PhysicsBody? body) => body is { Kind: BodyKind.Dynamic };

    /// <summary>The lighter one gives way more. What it couldn't give, because it has a wall behind it, both must.</summary>
    static void Part(in SolidTouch touch, bool byMass)
    {
        var (body, other, normal) = (touch.Body, touch.OtherBody!, touch.Meeting.Normal);
        float depth = touch.Meeting.Depth - Dot(normal, body.Push - other.Push);
        if (depth <= 0)
            return;
        float share = byMass ? other.Mass / (body.Mass + other.Mass) : 0.5f;
        body.Push = Shorten(body.Push + normal * (depth * share));
        other.Push = Shorten(other.Push - normal * (depth * (1 - share)));
    }

    static void PushFromFixed(in SolidTouch touch)
    {
        var normal = touch.Meeting.Normal;
        if (IsDynamic(touch.Body))
            touch.Body.Push += normal * MathF.Max(0, touch.Meeting.Depth - Dot(normal, touch.Body.Push));
        else if (IsDynamic(touch.OtherBody))
            touch.OtherBody!.Push -= normal * MathF.Max(0, touch.Meeting.Depth + Dot(normal, touch.OtherBody.Push));
    }

    static Vector2 Shorten(Vector2 push)
    {
        float length = Length(push);
        return length > LongestShove ? push * (LongestShove / length) : push;
    }
}

/*
 * Moves one coin along a curve and then removes it. Init starts the flight, whose end calls OnEnd;
 * that hides the coin and destroys the object, at once or after a last animation. Disabling the
 * object stops the flight and destroys it as well.
 */
namespace Tessaron.MainMenu;

using System.Numerics;
using Tessaron.Engine;

/// <summary>A coin that leaps up and flies to where it is counted.</summary>
public sealed class OffLineAnime : Component
{
    const float LeastLeap = 1.5f, MostFurther = 1.5f;

    /// <summary>Degrees: it leaps to one side.</summary>
    const int FirstAngle = 95, Angles = 180;

    [Field] Image coin;

    /// <summary>What is seen of it at its end.</summary>
    [Field] Animator? disappear;

    Routine? flight;

    /// <param name="flyTime">In seconds.</param>
    public void Init(Place target, float flyTime)
    {
        var random = RandomGenerator.Global;
        // The upper bound isn't drawn, so this is 95 to 274 degrees. At 95 the leap is nearly all
        // along X, at 180 all along negative Y.
        float angle = float.DegreesToRadians(random.Range(0, Angles) + FirstAngle);
        float right = random.Range(0, MostFurther) + LeastLeap, up = random.Range(0, MostFurther) + LeastLeap;
        var leap = new Vector2(right * MathF.Sin(angle), up * MathF.Cos(angle));
        var start = Object.Position;
        var way = new Bezier(false, start, leap, Vector2.Zero, target.Position + new Vector2(random.Range(-0.5f, 0.5f), random.Range(-0.2f, 0.2f)));
        // The sine makes the coin slow down towards the target: at a quarter of pi it is already
        // 0.71.
        flight = Tween.Start(this, 0, MathF.PI / 2, flyTime, time => Object.Position = way.GetPointAtTime(MathF.Sin(time)), OnEnd);
    }

    /// <summary>It never stays behind.</summary>
    protected override void OnDisabled()
    {
        flight?.Stop();
        Object.Destroy();
    }

    void OnEnd()
    {
        coin.Enabled = false;
        if (disappear.IsAlive())
            StartRoutine(Disappear(disappear));
        else
            Object.Destroy();
    }

    IEnumerator<Wait> Disappear(Animator animator)
    {
        animator.Object.IsActiveSelf = true;
        yield return Wait.NextFrame;
        // The animator must reach the state "Stay"; until then the object remains.
        while (!animator.Current.Is("Stay"))
            yield return Wait.NextFrame;
        Object.Destroy();
    }
}

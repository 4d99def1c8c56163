/*
 * Moves a level evenly to its goal, however unequal the time steps.
 */
namespace Tessaron.Engine;

/// <summary>A level that moves straight to a goal.</summary>
struct Fade(float level)
{
    float goal = level;
    float secondsLeft;

    public float Level { get; private set; } = level;
    public readonly bool IsDone => secondsLeft <= 0;

    public void Begin(float newGoal, float seconds)
    {
        (goal, secondsLeft) = (newGoal, seconds);
        // Zero seconds reach the goal at once.
        MoveOn(0);
    }

    public void MoveOn(float seconds)
    {
        // With 2 s left, a step of .5 s covers a quarter of the remaining way.
        Level = seconds >= secondsLeft ? goal : Level + (goal - Level) * seconds / secondsLeft;
        secondsLeft -= seconds;
    }
}

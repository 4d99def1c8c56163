namespace Tessaron.Autoplay;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Engine;

/// <summary>Steers a hero along the runs, jumps and drops that lead somewhere.</summary>
sealed class Walker(Hands hands)
{
    /// <summary>Steps for which a key is held at least.</summary>
    const int KeyPress = 3;

    const int LongestTry = 200, LongestApproach = 40;

    /// <summary>How exactly he stands before he jumps, and how far off he may land.</summary>
    const float Exactness = 0.05f, NearEnough = 0.6f;

    const float FailureCost = 3;

    readonly Queue<FloorWays.Step> steps = [];
    long begun, lastPress, approachEnd;
    int jumpsLeft;
    bool isBegun, wasThrown;

    public bool IsBusy => steps.Count > 0;

    /// <summary>In the middle of a jump there is nothing to decide.</summary>
    public bool IsBetweenSteps => IsBusy && !isBegun;

    public void Stop() => steps.Clear();

    public void Begin(List<FloorWays.Step> way)
    {
        steps.Clear();
        foreach (var step in way)
            steps.Enqueue(step);
        Prepare();
    }

    public void Advance(PlayerObject hero)
    {
        if (!steps.TryPeek(out var step) || !isBegun && !IsReady(hero, step))
            return;
        if (!isBegun)
            (isBegun, wasThrown, begun, jumpsLeft, lastPress) = (true, false, Time.StepNumber, step.Way.Jumps, long.MinValue / 2);
        wasThrown |= step.IsThrown && hero.IsHitback;
        long passed = Time.StepNumber - begun;
        if (passed > LongestTry || hero.IsGround && (step.IsThrown ? wasThrown && !hero.IsHitback : HasArrived(hero, step, passed)))
        {
            End(hero, step);
            return;
        }
        // Until the next step he still stands there.
        if (jumpsLeft == step.Way.Jumps ? jumpsLeft > 0 : jumpsLeft > 0 && hero.VelocityY <= 0 && Time.StepNumber > lastPress)
        {
            lastPress = Time.StepNumber;
            jumpsLeft--;
        }
        bool isPressed = Time.StepNumber - lastPress < KeyPress;
        hands.Steer(wasThrown ? step.Way.Air : passed >= step.Way.Turn ? step.Way.Direction : 0, isPressed ? 1 : step.Way.IsDrop && passed < KeyPress ? -1 : 0);
    }

    static bool HasArrived(PlayerObject hero, FloorWays.Step step, long passed) =>
        step.Way.IsRun ? (hero.Position.X - step.To.Position.X) * step.Way.Direction >= -Exactness : passed > KeyPress;

    void Prepare() => (isBegun, approachEnd) = (false, Time.StepNumber + LongestApproach);

    /// <summary>Jumps begin at the very place from which they were tried, with a full gauge.</summary>
    bool IsReady(PlayerObject hero, FloorWays.Step step)
    {
        if (step.Way.IsRun || Time.StepNumber > approachEnd)
            return true;
        float way = step.From.Position.X - hero.Position.X;
        bool isThere = Math.Abs(way) <= Exactness;
        hands.Steer(isThere ? 0 : Math.Sign(way));
        return isThere && hero.JumpCount >= step.Way.Jumps;
    }

    /// <summary>What goes wrong is tried again only when nothing else leads there.</summary>
    void End(PlayerObject hero, FloorWays.Step step)
    {
        steps.Dequeue();
        Prepare();
        if (Vector2.Distance(hero.Position, step.To.Position) <= NearEnough)
            return;
        step.Cost += FailureCost;
        Stop();
    }
}

namespace Tessaron.Pvp.Proof;

using Tessaron.Engine;

/// <summary>All that happens round a duel and mustn't count in it: quick, slow and uneven frames, pauses at any moment and in the first count, and a replay's pace.</summary>
public sealed class Disturbance(HeadlessHost host, int seed)
{
    static readonly double[] frames = [0.007, 0.017, 0.02, 0.033, 0.1];

    readonly RandomGenerator random = new(seed);
    int untilChange, untilPause = 200, untilGoOn;
    bool isUneven, isCountDisturbed;

    /// <summary>Before each frame.</summary>
    public void Frame(PvpManager? duel)
    {
        if (untilChange-- <= 0)
            (untilChange, isUneven, host.FrameSeconds) = (random.Range(50, 1000), random.Range(0, 3) == 0, frames[random.Range(0, frames.Length)]);
        if (isUneven)
            host.FrameSeconds = random.Range(0.001f, 0.12f);
        if (duel == null || duel.uIManager.IsResult)
            return;
        if (duel.uIManager.IsPause)
        {
            if (untilGoOn-- == 0)
                duel.uIManager.Pause.Restart();
        }
        else if (untilPause-- <= 0 || !isCountDisturbed && duel.startCountDown.IsCountDown)
        {
            isCountDisturbed |= duel.startCountDown.IsCountDown;
            (untilPause, untilGoOn) = (random.Range(20, 3000), random.Range(5, 60));
            duel.ApplicationPause();
            if (duel.IsReplay)
                BattleTime.SetTimeScale(duel.Object, random.Range(1, 4));
        }
    }

    static Battle.TimeManager BattleTime => Battle.BattleUtility.I.Time;
}

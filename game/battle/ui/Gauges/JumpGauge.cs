/*
 * Colours and fills a Gauge by the last counts it was given: GaugeUpdate stores them, OnFrame
 * moves the flicker on, and both redraw through Show.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Engine;

/// <summary>How many jumps are left. When there are none it flickers until there is one again.</summary>
public sealed class JumpGauge : Component
{
    public static readonly Color PossibleColor = new ByteColor(51, 187, 255);
    public static readonly Color ImpossibleColor = new(1, 0, 0);

    const float SignSpan = 0.1f;

    public Gauge jumpGauge;

    bool isPossibleJump = true;
    float maxJumpCount, nowJumpCount, signTimer;

    public void GaugeUpdate(float maxJumpCount, float nowJumpCount, bool isPossibleJump)
    {
        (this.maxJumpCount, this.nowJumpCount) = (maxJumpCount, nowJumpCount);
        // Only the change to impossible restarts the timer, so red comes at once and repeated
        // calls don't disturb the rhythm.
        if (this.isPossibleJump && !isPossibleJump)
            signTimer = 0;
        this.isPossibleJump = isPossibleJump;
        Show();
    }

    protected override void OnFrame()
    {
        signTimer = (signTimer + Time.Delta) % (2 * SignSpan);
        Show();
    }

    void Show()
    {
        bool isSign = !isPossibleJump && signTimer < SignSpan;
        jumpGauge.GaugeColorUpdate(isSign ? ImpossibleColor : PossibleColor);
        // A bar without jumps would be empty and its red unseen, so it is drawn full.
        if (isSign)
            jumpGauge.GaugeUpdate(1, 1);
        else
            jumpGauge.GaugeUpdate(maxJumpCount, nowJumpCount);
    }
}

/*
 * Checks that a noted correction of a hero's position is held back while time runs slowly and
 * carried out at normal speed. Load hands over the notes and Apply gets the current moment; both
 * use the same Moment, so the time scale alone makes the difference.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Pvp.Replay;

[Collection("game")]
public sealed class CorrectionTests : IDisposable
{
    const int Moment = 9000;

    readonly PracticeDuel duel = new();
    readonly Corrections corrections;

    public CorrectionTests()
    {
        duel.Calm();
        duel.Face();
        duel.Run(20);
        corrections = new(duel.Manager.playerManager, duel.Manager.enemyManager);
    }

    public void Dispose() => duel.Dispose();

    /// <summary>Only what touches something is noted. In slow motion several steps have the same moment, so it may be a later one's.</summary>
    [Fact]
    public void A_correction_waits_for_its_step()
    {
        duel.Rival.SetStartPoint(new(1, duel.Rival.Position.Y + 2));
        duel.Run(2);
        // Noted positions are in hundredths: 300 and 500 put the rival at 3 and 5.
        corrections.Load([new() { PvpGameTime = Moment, UnitType = UnitType.Player, UnitNumber = (int)MemberType.MatchPlayer, Position = new(300, 500) }]);
        BattleUtility.I.Time.SetTimeScale(duel.Manager.Object, 0.2f);
        corrections.Apply(Moment);
        Assert.Equal(1, duel.Rival.Position.X);

        BattleUtility.I.Time.ResetTimeScale(duel.Manager.Object);
        // The first call must have kept the correction, or nothing would be left to apply here.
        corrections.Apply(Moment);
        Assert.Equal(new(3, 5), duel.Rival.Position);
    }
}

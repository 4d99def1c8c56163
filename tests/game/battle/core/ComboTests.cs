/*
 * Feeds hits to a ComboManager with pauses between them and checks when the combo grows, ends and
 * stands still. Pass runs the battle's time and calls combo.Update itself after each frame, so
 * both must go on together.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;

[Collection("game")]
public sealed class ComboTests : IDisposable
{
    readonly StartedBattle battle = new();
    readonly ComboManager combo = new();

    public void Dispose() => battle.Dispose();

    [Fact]
    public void Hits_must_follow_each_other_closely()
    {
        string told = "";
        combo.Initialize(null!, new(() => 0.2f));
        combo.OnComboResetCallback += () => told += "over ";
        // The pauses of 1.9 seconds keep the combo and the one of 2.1 ends it at 3, so the last
        // hit starts again at 1.
        foreach (float pause in new[] { 1.9f, 1.9f, 2.1f, 1 })
        {
            combo.OnHitAttack(new(null!));
            told += combo.ComboCount + " ";
            Pass(pause);
        }
        combo.OnHitAttack(new(new AttackRelay.AdditionAttack(null!, new())));
        Assert.Equal("1 2 3 over 1 ", told);
        Assert.Equal((1, 3), (combo.ComboCount, combo.MaxCombo));
        battle.Hub.Time.SetTimeScale(0);
        Pass(5);
        Assert.Equal(1, combo.ComboCount);
    }

    /// <summary>Each frame runs one step.</summary>
    void Pass(float seconds)
    {
        for (int step = 0; step < seconds / 0.02f; step++)
        {
            battle.Run();
            combo.Update();
        }
    }
}

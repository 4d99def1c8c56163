/*
 * Plays whole climbs in a running game and reports the slowest frames of the pause and the result
 * screen, and the time of the payout. The constructor creates the player and the weapons, and
 * Lines then calls Climb, which loads a battle, opens the pause twice, adds finds and runs frames
 * until the result has ended. The limits in the lines are printed and not enforced.
 */
namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>The pause and the end of a climb for an account with as many weapons as a player can keep.</summary>
sealed class ResultBench : IDisposable
{
    const int Climbs = 3, Finds = 12, FramesOfPause = 30;

    /// <summary>
    /// Field initialisers run before the constructor's body, so the game exists when the templates
    /// and the player are created.
    /// </summary>
    readonly PassingGame game = new();

    public ResultBench()
    {
        Template.Find("weapons/Store").Create();
        NewPlayer.Create();
        // Leaves space for the twelve finds of the first climb.
        BasketBench.GiveWeapons(Define.MaxWeapon - Finds);
    }

    public IEnumerable<string> Lines
    {
        get
        {
            // The first climb warms the code up. Of the others the best counts: other programs disturb.
            Climb();
            // ToList runs the climbs once. Without it each Min below would play all three again.
            // Each line takes its own minimum, so the four may come from different climbs.
            var climbs = Enumerable.Range(0, Climbs).Select(_ => Climb()).ToList();
            yield return Tell("the slowest frame while a pause opens", climbs.Min(climb => climb.FirstPause), 8);
            yield return Tell("  and while it opens again", climbs.Min(climb => climb.Pause), 8);
            yield return Tell("a climb is paid out beside 1,800 weapons", climbs.Min(climb => climb.Settlement), 16);
            yield return Tell("  the slowest frame of its result", climbs.Min(climb => climb.Result), 16);
        }
    }

    public void Dispose() => game.Dispose();

    static string Tell(string name, double milliseconds, int most) =>
        string.Create(CultureInfo.InvariantCulture, $"{name,-44}{milliseconds,9:0.##} ms  (at most {most} ms)");

    static (double FirstPause, double Pause, double Settlement, double Result) Climb()
    {
        var last = Scene.Find<BattleManager>();
        _ = Scene.Load("BattleStart");
        // The manager of the climb before can still be found while the new scene loads, so it has
        // to be a different one, and already in play.
        while (Scene.Find<BattleManager>() is not { IsPlayBattle: true } found || found == last)
            GameLoop.RunFrame();
        var battle = Scene.Find<BattleManager>()!;
        // The condition does the work: weapons are drawn and handed over until no pair comes or
        // one is not accepted.
        while (battle.PlayerWeaponDeckManager.DrawPair([]) is var (next, _) && battle.PlayerObject.PlayerWeaponManager.GettingWeapon(next)) { }
        for (int frame = 0; frame < FramesOfPause; frame++)
            GameLoop.RunFrame();
        var (firstPause, pause) = (OpenPause(battle.uIManager), OpenPause(battle.uIManager));
        for (int i = 0; i < Finds; i++)
            battle.PlayerObject.AddTreasureData(new(DropRare.Normal, ItemType.Weapon, BattleUtility.I.WeaponDataList[i].Id, 1, isTreasureBox: true, isGetting: true));
        double settlement = Bench.Time(battle.uIManager.ResultStart), result = 0;
        while (Scene.Find<Result>() is not { ResultPhaseStatus: ResultPhase.End })
            result = Math.Max(result, Bench.Time(GameLoop.RunFrame));
        return (firstPause, pause, settlement, result);
    }

    static double OpenPause(UIManager screen)
    {
        // The call and the frame after it are timed as one, so work that PauseStart leaves to that
        // frame counts too.
        double slowest = Bench.Time(() =>
        {
            screen.Pause.PauseStart();
            GameLoop.RunFrame();
        });
        for (int frame = 0; frame < FramesOfPause; frame++)
            slowest = Math.Max(slowest, Bench.Time(GameLoop.RunFrame));
        // Closing is not timed, but has to finish so that the next pause opens from running play.
        screen.Pause.Restart();
        while (screen.IsPause)
            GameLoop.RunFrame();
        return slowest;
    }
}

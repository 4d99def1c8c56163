/*
 * Plays a real battle frame by frame with ten weapons and sets its time beside that of the physics
 * alone. The constructor loads the battle, gives the weapons and plays long enough to warm up.
 * Play then does one second of battle for Measurement and notes the fastest one for Factor. Panel
 * and CrowdMeasurement go on in the same battle, so what one leaves behind is there for the next.
 */
namespace Tessaron.Desktop;

using System.Diagnostics;
using System.Globalization;
using Tessaron.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>A second of a real battle, played without a window as fast as it goes, beside the physics of its steps alone.</summary>
sealed class BattleBench : IDisposable
{
    const int StepsInSecond = 50, Weapons = 10, SecondsToWarmUp = 300;

    readonly PassingGame game = new();
    readonly BattleCrowd crowd;
    readonly int world;
    /// <summary>
    /// In seconds of real time for one second of battle. Play lowers it, also while warming up.
    /// </summary>
    double fastest = double.MaxValue;

    public BattleBench(int world)
    {
        this.world = world;
        GalleryMenu.FirstPage = $"{world}";
        _ = Scene.Load("BattleStart");
        // The pattern also fails while no manager is there, so this waits for the scene and for
        // the start of play alike.
        while (Scene.Find<BattleManager>() is not { IsPlayBattle: true })
            GameLoop.RunFrame();
        var battle = Scene.Find<BattleManager>()!;
        crowd = new(battle, world);
        foreach (var weapon in battle.PlayerWeaponDeckManager.PlayerWeaponDeckList.Take(Weapons))
            battle.PlayerObject.PlayerWeaponManager.GettingWeapon(weapon);
        // 300 seconds of 50 steps make 15,000 frames before anything is reported.
        for (int second = 0; second < SecondsToWarmUp; second++)
            Play();
    }

    public Measurement Measurement => new("a second of battle with ten weapons", Play, () =>
    {
        for (int step = 0; step < StepsInSecond; step++)
            Physics.Simulate(Time.FullStep);
    });

    /// <summary>The fullest moment of a battle. It never gets empty again.</summary>
    public Measurement CrowdMeasurement => new($"{BattleCrowd.Enemies} enemies and {BattleCrowd.Shots} shots in world {world}", GameLoop.RunFrame, () => Physics.Simulate(Time.FullStep))
    {
        Least = 1000,
        Prepare = crowd.Fill,
    };

    /// <summary>To be asked after the measurement.</summary>
    public string Factor => string.Create(CultureInfo.InvariantCulture, $"{"  so battles run without a window",-44}{1 / fastest,9:0} times as fast");

    /// <summary>The slowest frame while the ring is full and two more weapons are offered.</summary>
    public string Panel
    {
        get
        {
            var battle = Scene.Find<BattleManager>()!;
            var exchange = battle.uIManager.WeaponExchange;
            var (first, second) = battle.PlayerWeaponDeckManager.DrawPair([])!.Value;
            double slowest = 0;
            // The first time the code warms up.
            for (int time = 0; time < 2; time++)
            {
                // Assigned rather than compared, so the second round drops what the first one
                // found. The frame in which the choice starts is timed together with the call.
                slowest = Bench.Time(() =>
                {
                    exchange.ChooseStart(first, second, static _ => { });
                    GameLoop.RunFrame();
                });
                // A further 50 frames count as well, because the panel may still be opening.
                for (int frame = 0; frame < StepsInSecond; frame++)
                    slowest = Math.Max(slowest, Bench.Time(GameLoop.RunFrame));
                // Closes the panel and lets 50 frames pass, so the next round opens it afresh.
                exchange.Cancel();
                for (int frame = 0; frame < StepsInSecond; frame++)
                    GameLoop.RunFrame();
            }
            return string.Create(CultureInfo.InvariantCulture, $"{"the slowest frame while a panel opens",-44}{slowest,9:0.##} ms  (at most 8 ms)");
        }
    }

    public void Dispose() => game.Dispose();

    /// <summary>Runs to and fro.</summary>
    void Play()
    {
        double start = Stopwatch.GetTimestamp();
        for (int step = 0; step < StepsInSecond; step++)
        {
            // True at steps 0 and 25: first right is held and left let go, then the other way
            // round, so the hero ends about where he began.
            if (step % (StepsInSecond / 2) == 0)
            {
                InputFeed.Press(Key.Right, step == 0);
                InputFeed.Press(Key.Left, step != 0);
            }
            GameLoop.RunFrame();
        }
        // A second played in 0.01 seconds makes Factor tell 100 times.
        fastest = Math.Min(fastest, (Stopwatch.GetTimestamp() - start) / Stopwatch.Frequency);
    }
}

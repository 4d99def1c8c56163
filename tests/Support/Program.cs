/*
 * Chooses by the command words whether to run the tests or one piece of work that a test wants
 * done in a separate process. The test runs turn their outcome into the exit code, while all other
 * work ends with 0 unless it throws. What such work finds out therefore has to travel through its
 * output or the folder it was given.
 */
namespace Tessaron.Tests;

using System.Globalization;
using Tessaron.Desktop;

/// <summary>Runs the tests. Some need a process of their own, to kill it or to imitate another machine.</summary>
static class Program
{
    static int Main(string[] words)
    {
        // Each pattern fits only its exact number of words: "save" without a folder matches no
        // case and falls through to the 0 at the end.
        switch (words)
        {
            case ["all", var program]:
                return new TestRun(program).Run() ? 0 : 1;
            case ["--hammer", var number, var program]:
                var played = ScriptedPlay.Hammer(program, int.Parse(number, CultureInfo.InvariantCulture));
                // No fault means null, which prints the line of a passed run and gives exit code
                // 0.
                Console.WriteLine(played.Fault ?? "1 passed, 0 failed");
                return played.Fault == null ? 0 : 1;
            case ["classes"]:
                ClassRunner.Serve();
                break;
            case ["save", var folder]:
                SavingProcess.Run(folder);
                break;
            case ["trade", var folder]:
                TradingProcess.Run(folder);
                break;
            case ["shop", var folder]:
                ShoppingProcess.Run(folder);
                break;
            case ["serve", var folder]:
                ServingProcess.Run(folder);
                break;
            case ["rich", var folder]:
                ReturningProcess.GrowRich(folder);
                break;
            case ["return", var folder]:
                ReturningProcess.Look(folder);
                break;
            case ["duel", var folder]:
                RecordedDuel.RepeatSaved(folder);
                break;
            case ["live", var date]:
                DayCount.Run(Options.Read(["--days", "1", "--date", date]));
                break;
            case ["crowd"]:
                Console.Write(new CrowdScene().Run(CrowdScene.Steps));
                break;
            case ["meadow"]:
                Console.Write(MeadowScene.Run());
                break;
        }
        return 0;
    }
}

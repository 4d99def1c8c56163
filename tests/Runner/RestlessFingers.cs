namespace Tessaron.Tests;

using System.Globalization;
using Tessaron.Engine;

/// <summary>Writes scripts of somebody who strikes keys and taps at random, far too fast, through whatever opens.</summary>
static class RestlessFingers
{
    /// <summary>Of the game.</summary>
    const double Seconds = 300;

    static readonly Key[] arrows = [Key.Left, Key.Right, Key.Up, Key.Down], keys = [.. Enum.GetValues<Key>().Skip(1)];

    /// <param name="number">Stands for one such script.</param>
    public static IEnumerable<string> Write(int number)
    {
        var chance = new Random(number);
        // Some have no mouse, and some are faster than others.
        double taps = chance.Next(2) * chance.NextDouble() / 2, rest = 0.1 + 0.6 * chance.NextDouble();
        for (double time = 0; time < Seconds; time += rest)
            if (chance.NextDouble() < taps)
                yield return $"+{Pause(rest)} tap {chance.Next(1136)} {chance.Next(640)}";
            else
            {
                var key = chance.Next(10) switch
                {
                    < 5 => Key.Enter,
                    < 8 => arrows[chance.Next(arrows.Length)],
                    8 => Key.Escape,
                    _ => keys[chance.Next(keys.Length)],
                };
                // Each second one stays down.
                yield return $"+{Pause(rest / 2)} press {key}";
                yield return $"+{Pause(rest / 2 * chance.Next(2))} release {key}";
            }
        yield return "+0 close";

        string Pause(double usual) => (2 * usual * chance.NextDouble()).ToString("0.00", CultureInfo.InvariantCulture);
    }
}

namespace Tessaron.Autoplay;

/// <summary>One thing that keys do: a run, a jump or a drop.</summary>
/// <param name="Direction">-1 to the left, 1 to the right, 0 for neither.</param>
/// <param name="Turn">The step of the jump in which it begins to move that way.</param>
/// <param name="Jumps">The second one comes when the first is at its highest.</param>
/// <param name="Air">Where he steers while a pad throws him.</param>
readonly record struct Way(int Direction, int Turn = 0, int Jumps = 0, int Air = 0)
{
    /// <summary>Steps until a jump is at its highest.</summary>
    const int Rise = 22;

    public static readonly Way Drop = new(0);

    public static readonly Way[] All =
    [
        new(-1), new(1), Drop, new(0, 0, 1), new(0, 0, 2), new(-1, 0, 1), new(1, 0, 1), new(-1, 0, 2), new(1, 0, 2), new(-1, Rise / 2, 1), new(1, Rise / 2, 1),
        new(-1, Rise, 1), new(1, Rise, 1), new(-1, Rise, 2), new(1, Rise, 2), new(-1, 2 * Rise, 2), new(1, 2 * Rise, 2),
    ];

    public bool IsDrop => Jumps == 0 && Direction == 0;
    public bool IsRun => Jumps == 0 && Direction != 0;
}

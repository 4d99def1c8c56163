namespace Tessaron.Server;

/// <summary>
/// In it everything is answered that needs the file or the tables, one call after the other. Players and strangers come by turns:
/// neither crowd keeps the other one waiting.
/// </summary>
sealed class CommonTurn
{
    readonly Turns turn = new(1);

    /// <summary>The next one is always ready.</summary>
    readonly Turns players = new(2), strangers = new(2);

    long nameless;

    public Task<T> Take<T>(string player, Func<T> work) => players.Take(player, () => turn.Take(nameof(players), work));

    /// <param name="row">
    /// In which strangers wait for each other; null for what takes less than a millisecond. Anybody could lengthen the row of those
    /// who ask the same, or of whomever they name.
    /// </param>
    public Task<T> TakeAsStranger<T>(string? row, Func<T> work) =>
        strangers.Take(row ?? $"{Interlocked.Increment(ref nameless)}", () => turn.Take(nameof(strangers), work));
}

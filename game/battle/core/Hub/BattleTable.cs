namespace Tessaron.Battle;

/// <summary>The rows of one table for the length of a battle, by their numbers.</summary>
public sealed class BattleTable<TRow> where TRow : class
{
    readonly Dictionary<int, TRow> byId = [];

    /// <param name="id">Of two rows with the same one the first is found.</param>
    public BattleTable(IEnumerable<TRow> rows, Func<TRow, int> id)
    {
        Rows = [.. rows.OrderBy(id)];
        foreach (var row in Rows)
            byId.TryAdd(id(row), row);
    }

    public IReadOnlyList<TRow> Rows { get; }

    public TRow? Find(int id) => byId.GetValueOrDefault(id);
}

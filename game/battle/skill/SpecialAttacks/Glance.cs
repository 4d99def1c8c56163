namespace Tessaron.Battle.SpecialAttack;

/// <summary>
/// Until it is disposed, questions about special attacks use none of them up. All that only shows or measures a fight asks this way,
/// so that the fight goes on as if nobody had looked.
/// </summary>
public readonly ref struct Glance
{
    static int open;

    public Glance() => open++;

    internal static bool IsOpen => open > 0;

    public void Dispose() => open--;
}

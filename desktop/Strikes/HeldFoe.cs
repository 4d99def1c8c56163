namespace Tessaron.Desktop;

using Tessaron.Battle.Enemy;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>A foe that does nothing and is held in its place until it is let go.</summary>
sealed class HeldFoe : IDisposable
{
    /// <summary>A Bilberry, a Burl and a boss.</summary>
    public static readonly int[] Kinds = [101, 103, 107];

    readonly ArenaPage arena;
    readonly FoePlace place;
    readonly double start;

    public HeldFoe(ArenaPage arena, FoePlace place, int id)
    {
        (this.arena, this.place, start) = (arena, place, Time.Now);
        arena.Foes.SetEnemyAction(false);
        Foe = (BattleEnemyObject)arena.Foes.GenerateEnemy(id, 1, isIncrease: false, foe => foe.Position = place.At(arena, 0))[0];
        arena.Stepping += Hold;
        while (!Foe.IsAppearance)
            GameLoop.RunFrame();
        // Otherwise it falls faster and faster between two holds.
        Foe.IsSky = place.Height > 0;
        start = Time.Now;
    }

    public BattleEnemyObject Foe { get; }

    public void Dispose()
    {
        arena.Stepping -= Hold;
        arena.Foes.AllDestroy();
    }

    void Hold() => Foe.Position = place.At(arena, Time.Now - start);
}

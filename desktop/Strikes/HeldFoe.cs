namespace Tessaron.Desktop;

using Tessaron.Battle.Enemy;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>A foe that does nothing and is held in its place until it is let go.</summary>
sealed class HeldFoe : IDisposable
{
    const double Appearance = 5;

    readonly ArenaPage arena;
    readonly FoePlace place;
    readonly double start;

    public HeldFoe(ArenaPage arena, FoePlace place, int id)
    {
        (this.arena, this.place) = (arena, place);
        arena.Foes.SetEnemyAction(false);
        Foe = (BattleEnemyObject)arena.Foes.GenerateEnemy(id, 1, isIncrease: false, foe => foe.Position = place.At(arena, 0))[0];
        for (double end = Time.Now + Appearance; !Foe.IsAppearance && Time.Now < end;)
            GameLoop.RunFrame();
        // Otherwise it falls a little faster in each step.
        Foe.IsSky = place.Height > 0;
        start = Time.Now;
        arena.Stepping += Hold;
    }

    public BattleEnemyObject Foe { get; }

    public void Dispose()
    {
        arena.Stepping -= Hold;
        arena.Foes.AllDestroy();
    }

    void Hold() => Foe.Position = place.At(arena, Time.Now - start);
}

namespace Tessaron.Desktop;

using System.Numerics;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>What a hero does while foes attack him.</summary>
/// <param name="Steer">Where he wants to go now.</param>
sealed record HeroWay(string Name, Func<ArenaPage, Vector2> Steer)
{
    /// <summary>So far he runs to either side.</summary>
    const float RunWidth = 2;

    /// <summary>From body to body.</summary>
    const float CloseRange = 0.1f;

    public static readonly HeroWay Stands = new("stands", static _ => Vector2.Zero), StaysClose = new("stays close", StayClose);

    public static readonly HeroWay[] All = [Stands, StaysClose, new("runs", RunToAndFro), new("jumps", static arena => new(0, arena.Hero.IsGround ? 1 : 0))];

    static Vector2 StayClose(ArenaPage arena)
    {
        if (arena.Foes.EnemyList is not [var foe, ..])
            return Vector2.Zero;
        Bounds foeBody = foe.Collider.Bounds, body = arena.Hero.PolygonCollider2D.Bounds;
        return new(foeBody.Min.X > body.Max.X + CloseRange ? 1 : foeBody.Max.X < body.Min.X - CloseRange ? -1 : 0, 0);
    }

    static Vector2 RunToAndFro(ArenaPage arena)
    {
        var hero = arena.Hero;
        float way = hero.Position.X > RunWidth ? -1 : hero.Position.X < -RunWidth ? 1 : hero.Direction;
        return new(way, 0);
    }
}

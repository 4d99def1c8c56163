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

    /// <summary>Seconds of a wind-up in which he runs, and how far from the middle of the room he runs past the foe in place of away.</summary>
    const float SideStep = 0.6f, WallWidth = 4;

    public static readonly HeroWay Stands = new("stands", static _ => Vector2.Zero), StaysClose = new("stays close", StayClose), StepsAside = new("steps aside", StepAside);

    public static readonly HeroWay[] All = [Stands, StaysClose, new("runs", RunToAndFro), new("jumps", static arena => new(0, arena.Hero.IsGround ? 1 : 0)), StepsAside];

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

    /// <summary>Runs as soon as a foe winds up, and stands again before it strikes.</summary>
    static Vector2 StepAside(ArenaPage arena)
    {
        if (arena.Foes.EnemyList is not [{ IsAttackStayAction: true, SkeletonAnimation.FirstItem: { MotionTime: < SideStep } windUp } foe, ..])
            return Vector2.Zero;
        var hero = arena.Hero;
        if (windUp.MotionTime > Time.FullStep)
            return new(hero.Direction, 0);
        float away = hero.Position.X < foe.Position.X ? -1 : 1;
        return new(hero.Position.X * away > WallWidth ? -away : away, 1);
    }
}
